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

    internal static JointPose AtRest => new() { Rotation = Quaternion.Identity, Scale = Vector3.One, Tint = Vector4.One };

    internal static JointPose Lerp(in JointPose a, in JointPose b, float fraction) => new()
    {
        Position = Vector3.Lerp(a.Position, b.Position, fraction),
        Rotation = Quaternion.Lerp(a.Rotation, b.Rotation, fraction),
        Scale = Vector3.Lerp(a.Scale, b.Scale, fraction),
        Tint = Vector4.Lerp(a.Tint, b.Tint, fraction),
    };

    /// <summary>Returns the sum of both poses, for an animation that is added to another one.</summary>
    internal readonly JointPose AddTo(in JointPose basePose) => new()
    {
        Position = basePose.Position + Position,
        Rotation = Rotation * basePose.Rotation,
        Scale = basePose.Scale * Scale,
        Tint = basePose.Tint * Tint,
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
        (Positions.Length + Rotations.Length > 0 ? AnimatedProperties.PositionAndRotation : 0)
        | (Scales.Length > 0 ? AnimatedProperties.Scale : 0)
        | (Tints.Length > 0 ? AnimatedProperties.Tint : 0);

    /// <summary>Calculates the pose at a progress of the clip from 0 to 1.</summary>
    internal void SamplePose(float progress, out JointPose pose)
    {
        pose = JointPose.AtRest;
        if (Rotations.Length > 0) pose.Rotation = SampleValue(Rotations, progress, Quaternion.Lerp);
        if (Positions.Length > 0) pose.Position = SampleValue(Positions, progress, Vector3.Lerp);
        if (Scales.Length > 0) pose.Scale = SampleValue(Scales, progress, Vector3.Lerp);
        if (Tints.Length > 0) pose.Tint = SampleValue(Tints, progress, Vector4.Lerp);
    }

    private static T SampleValue<T>(T[] values, float progress, Func<T, T, float, T> interpolate)
    {
        float exactIndex = progress * (values.Length - 1);
        int index = Math.Clamp((int)exactIndex, 0, values.Length - 1);
        return index == values.Length - 1 ? values[index] : interpolate(values[index], values[index + 1], exactIndex - index);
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

    /// <summary>One track for each of the <see cref="ClipFile.TargetNames"/>. Null for an object that the clip leaves at rest.</summary>
    internal required AnimationTrack?[] Tracks { get; init; }

    /// <summary>The motion of the whole figure (root motion).</summary>
    internal AnimationTrack? RootMotion { get; init; }

    /// <summary>The method calls, sorted by time.</summary>
    internal ClipMethodCall[] MethodCalls { get; init; } = [];

    /// <summary>Returns the progress of the clip after a time in seconds: 0 at its start, 1 at its end.</summary>
    internal float GetProgress(double playedSeconds, bool loops) =>
        (float)(loops ? playedSeconds / DurationSeconds % 1 : Math.Clamp(playedSeconds / DurationSeconds, 0, 1));

    /// <summary>
    /// Raises the events that lie after `fromTime`, up to and including `toTime`, in their order. Events at the start of the clip are raised as soon as its
    /// time advances. If the clip loops, all events are raised in each repetition. Stops as soon as the callback returns false, which means that the clip
    /// is no longer played.
    /// </summary>
    internal void RaiseEvents<TEvent, TContext>(
        TEvent[] events, double fromTime, double toTime, bool loops, TContext context, Func<TContext, TEvent, bool> raiseEvent) where TEvent : ITimedEvent
    {
        if (events.Length == 0 || toTime <= fromTime) return;
        double firstRepetition = loops ? Math.Floor(fromTime / DurationSeconds) : 0;
        double lastRepetition = loops ? Math.Floor(toTime / DurationSeconds) : 0;
        for (double repetition = firstRepetition; repetition <= lastRepetition; repetition++)
        {
            double startTime = repetition * DurationSeconds;
            double after = repetition == firstRepetition && fromTime > 0 ? fromTime - startTime : -1;
            double until = toTime - startTime;
            foreach (TEvent timedEvent in events)
                if (after < timedEvent.Time && timedEvent.Time <= until && !raiseEvent(context, timedEvent)) return;
        }
    }
}
