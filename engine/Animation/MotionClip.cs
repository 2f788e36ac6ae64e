using System.Numerics;

namespace Engine;

/// <summary>How something stands apart from its rest: a bone, a gate, a button.</summary>
internal struct Posture
{
    internal Vector3 At;
    internal Quaternion Turn;
    internal Vector3 Scale;

    /// <summary>Multiplies the colour of widgets and materials; the last part is the cover.</summary>
    internal Vector4 Tint;

    internal static Posture Rest => new() { Turn = Quaternion.Identity, Scale = Vector3.One, Tint = Vector4.One };

    internal static Posture Between(in Posture a, in Posture b, float part) => new()
    {
        At = Vector3.Lerp(a.At, b.At, part),
        Turn = Quaternion.Lerp(a.Turn, b.Turn, part),
        Scale = Vector3.Lerp(a.Scale, b.Scale, part),
        Tint = Vector4.Lerp(a.Tint, b.Tint, part),
    };

    /// <summary>This one in addition to another.</summary>
    internal readonly Posture Over(in Posture under) => new()
    {
        At = under.At + At,
        Turn = Turn * under.Turn,
        Scale = under.Scale * Scale,
        Tint = under.Tint * Tint,
    };

    /// <summary>The same on the other side of the body.</summary>
    internal readonly Posture Mirrored => this with { At = ModelFile.Mirrored(At), Turn = ModelFile.Mirrored(Turn) };
}

/// <summary>What a clip changes on a thing.</summary>
[Flags]
internal enum Aspect { None = 0, Place = 1, Scale = 2, Tint = 4 }

/// <summary>How one thing moves through a clip: values in even steps from start to end, or a single one where nothing changes.</summary>
internal sealed class Track
{
    internal Vector3[] Moves { get; init; } = [];
    internal Quaternion[] Turns { get; init; } = [];
    internal Vector3[] Scales { get; init; } = [];
    internal Vector4[] Tints { get; init; } = [];

    internal Aspect Changes =>
        (Moves.Length + Turns.Length > 0 ? Aspect.Place : 0) | (Scales.Length > 0 ? Aspect.Scale : 0) | (Tints.Length > 0 ? Aspect.Tint : 0);

    /// <summary>The posture at a part of the clip, 0 to 1.</summary>
    internal void Read(float part, out Posture posture)
    {
        posture = Posture.Rest;
        if (Turns.Length > 0) posture.Turn = Find(Turns, part, out int turn, out float turned) ? Turns[turn] : Quaternion.Lerp(Turns[turn], Turns[turn + 1], turned);
        if (Moves.Length > 0) posture.At = Find(Moves, part, out int move, out float moved) ? Moves[move] : Vector3.Lerp(Moves[move], Moves[move + 1], moved);
        if (Scales.Length > 0) posture.Scale = Find(Scales, part, out int scale, out float scaled) ? Scales[scale] : Vector3.Lerp(Scales[scale], Scales[scale + 1], scaled);
        if (Tints.Length > 0) posture.Tint = Find(Tints, part, out int tint, out float tinted) ? Tints[tint] : Vector4.Lerp(Tints[tint], Tints[tint + 1], tinted);
    }

    // True at the end of the row, where no next value follows.
    private static bool Find<T>(T[] row, float part, out int at, out float beyond)
    {
        float exact = part * (row.Length - 1);
        at = Math.Clamp((int)exact, 0, row.Length - 1);
        beyond = exact - at;
        return at == row.Length - 1;
    }
}

/// <summary>A method that a clip calls by its name, with one argument at most.</summary>
internal sealed record ClipCall(string Method, string? Argument, float At) : IMoment;

/// <summary>Something that happens at a time of a clip, in seconds.</summary>
internal interface IMoment
{
    float At { get; }
}

/// <summary>A piece of motion. Everybody who plays it shares it.</summary>
internal sealed class MotionClip
{
    internal required string Name { get; init; }

    /// <summary>Seconds at normal speed.</summary>
    internal required float Length { get; init; }

    internal bool Loops { get; init; }

    /// <summary>One for each target of the clip's file; null for what it leaves at rest.</summary>
    internal required Track?[] Tracks { get; init; }

    /// <summary>How the clip carries the whole figure along.</summary>
    internal Track? Root { get; init; }

    /// <summary>In the order of their moments.</summary>
    internal ClipCall[] Calls { get; init; } = [];

    /// <summary>Which part of the clip shows at a time, 0 to 1.</summary>
    internal float PartAt(double time, bool loops) =>
        (float)(loops ? time / Length % 1 : Math.Clamp(time / Length, 0, 1));

    /// <summary>
    /// Tells of all that came by after the time `from`, up to and including `to`, in its order; in a loop once a turn.
    /// Ends as soon as the answer is no: the clip plays no longer.
    /// </summary>
    internal void Pass<TMoment, THost>(
        TMoment[] moments, double from, double to, bool loops, THost host, Func<THost, TMoment, bool> tell) where TMoment : IMoment
    {
        if (moments.Length == 0) return;
        double first = loops ? Math.Floor(from / Length) : 0, last = loops ? Math.Floor(to / Length) : 0;
        for (double turn = first; turn <= last; turn++)
        {
            double after = turn == first ? from - turn * Length : -1, until = to - turn * Length;
            foreach (TMoment moment in moments)
                if (after < moment.At && moment.At <= until && !tell(host, moment)) return;
        }
    }
}
