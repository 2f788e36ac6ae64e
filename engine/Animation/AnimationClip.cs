using System.Numerics;

namespace Engine;

/// <summary>The pose of an animated object, such as a bone, a gate or a button, relative to its rest pose.</summary>
internal struct JointPose
{
    internal Vector3 Position;
    internal Quaternion Rotation;
    internal Vector3 Scale;

    /// <summary>Multiplies the colour of widgets and materials. The fourth component is the opacity.</summary>
    internal Vector4 Tint;

    internal static JointPose Rest => new() { Rotation = Quaternion.Identity, Scale = Vector3.One, Tint = Vector4.One };

    internal static JointPose Lerp(in JointPose a, in JointPose b, float part) => new()
    {
        Position = Vector3.Lerp(a.Position, b.Position, part),
        Rotation = Quaternion.Lerp(a.Rotation, b.Rotation, part),
        Scale = Vector3.Lerp(a.Scale, b.Scale, part),
        Tint = Vector4.Lerp(a.Tint, b.Tint, part),
    };

    /// <summary>Returns this pose in addition to another one.</summary>
    internal readonly JointPose AddTo(in JointPose under) => new()
    {
        Position = under.Position + Position,
        Rotation = Rotation * under.Rotation,
        Scale = under.Scale * Scale,
        Tint = under.Tint * Tint,
    };

    /// <summary>The same pose for the other side of the body.</summary>
    internal readonly JointPose Mirrored => this with { Position = ModelFile.MirrorX(Position), Rotation = ModelFile.MirrorX(Rotation) };
}

/// <summary>The properties of an object that a clip changes.</summary>
[Flags]
internal enum AnimatedProperties { None = 0, PositionAndRotation = 1, Scale = 2, Tint = 4 }

/// <summary>The motion of one object in a clip: values at equal intervals from start to end, or a single one if nothing changes.</summary>
internal sealed class AnimationTrack
{
    internal Vector3[] Positions { get; init; } = [];
    internal Quaternion[] Rotations { get; init; } = [];
    internal Vector3[] Scales { get; init; } = [];
    internal Vector4[] Tints { get; init; } = [];

    internal AnimatedProperties AnimatedProperties =>
        (Positions.Length + Rotations.Length > 0 ? AnimatedProperties.PositionAndRotation : 0) | (Scales.Length > 0 ? AnimatedProperties.Scale : 0) | (Tints.Length > 0 ? AnimatedProperties.Tint : 0);

    /// <summary>Returns the pose at a point of the clip, from 0 to 1.</summary>
    internal void SamplePose(float part, out JointPose posture)
    {
        posture = JointPose.Rest;
        if (Rotations.Length > 0) posture.Rotation = IsAtEnd(Rotations, part, out int turn, out float turned) ? Rotations[turn] : Quaternion.Lerp(Rotations[turn], Rotations[turn + 1], turned);
        if (Positions.Length > 0) posture.Position = IsAtEnd(Positions, part, out int move, out float moved) ? Positions[move] : Vector3.Lerp(Positions[move], Positions[move + 1], moved);
        if (Scales.Length > 0) posture.Scale = IsAtEnd(Scales, part, out int scale, out float scaled) ? Scales[scale] : Vector3.Lerp(Scales[scale], Scales[scale + 1], scaled);
        if (Tints.Length > 0) posture.Tint = IsAtEnd(Tints, part, out int tint, out float tinted) ? Tints[tint] : Vector4.Lerp(Tints[tint], Tints[tint + 1], tinted);
    }

    // Returns true at the end of the array, where there is no next value to interpolate with.
    private static bool IsAtEnd<T>(T[] values, float part, out int index, out float remainder)
    {
        float exact = part * (values.Length - 1);
        index = Math.Clamp((int)exact, 0, values.Length - 1);
        remainder = exact - index;
        return index == values.Length - 1;
    }
}

/// <summary>A method that a clip calls by its name, with one argument at most.</summary>
internal sealed record ClipMethodCall(string MethodName, string? Argument, float Time) : ITimedEvent;

/// <summary>Something that happens at a certain time of a clip, in seconds.</summary>
internal interface ITimedEvent
{
    float Time { get; }
}

/// <summary>An animation clip. All objects that play it share it.</summary>
internal sealed class AnimationClip
{
    internal required string Name { get; init; }

    /// <summary>The length in seconds at normal speed.</summary>
    internal required float DurationSeconds { get; init; }

    internal bool Loops { get; init; }

    /// <summary>One track for each target of the clip's file. Null if the clip leaves the target at rest.</summary>
    internal required AnimationTrack?[] Tracks { get; init; }

    /// <summary>The motion of the whole figure (root motion).</summary>
    internal AnimationTrack? RootMotion { get; init; }

    /// <summary>The method calls, sorted by time.</summary>
    internal ClipMethodCall[] MethodCalls { get; init; } = [];

    /// <summary>Returns the point of the clip that is shown at a time, from 0 to 1.</summary>
    internal float GetProgress(double time, bool loops) =>
        (float)(loops ? time / DurationSeconds % 1 : Math.Clamp(time / DurationSeconds, 0, 1));

    /// <summary>
    /// Reports everything that happens after the time `from`, up to and including `to`, in order. In a loop it is reported once per repetition.
    /// Stops as soon as the callback returns false, which means that the clip is no longer played.
    /// </summary>
    internal void RaiseEvents<TMoment, THost>(
        TMoment[] moments, double from, double to, bool loops, THost host, Func<THost, TMoment, bool> report) where TMoment : ITimedEvent
    {
        if (moments.Length == 0) return;
        double first = loops ? Math.Floor(from / DurationSeconds) : 0, last = loops ? Math.Floor(to / DurationSeconds) : 0;
        for (double turn = first; turn <= last; turn++)
        {
            double after = turn == first ? from - turn * DurationSeconds : -1, until = to - turn * DurationSeconds;
            foreach (TMoment moment in moments)
                if (after < moment.Time && moment.Time <= until && !report(host, moment)) return;
        }
    }
}
