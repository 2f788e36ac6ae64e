using System.Numerics;

namespace Engine;

/// <summary>The pose of an animated object, such as a bone, a gate or a button, relative to its rest pose.</summary>
internal struct JointPose
{
    internal Vector3 Position;
    internal Quaternion Rotation;
    internal Vector3 Scale;

    /// <summary>The colour factor of widgets and materials: red, green, blue and opacity.</summary>
    internal Vector4 Tint;

    internal static JointPose RestPose => new() { Rotation = Quaternion.Identity, Scale = Vector3.One, Tint = Vector4.One };

    internal static JointPose Lerp(in JointPose a, in JointPose b, float fraction) => new()
    {
        Position = Vector3.Lerp(a.Position, b.Position, fraction),
        Rotation = Quaternion.Lerp(a.Rotation, b.Rotation, fraction),
        Scale = Vector3.Lerp(a.Scale, b.Scale, fraction),
        Tint = Vector4.Lerp(a.Tint, b.Tint, fraction),
    };

    /// <summary>Adds this pose to a base pose (additive animation).</summary>
    internal readonly JointPose AddTo(in JointPose basePose) => new()
    {
        Position = basePose.Position + Position,
        Rotation = Rotation * basePose.Rotation,
        Scale = basePose.Scale * Scale,
        Tint = basePose.Tint * Tint,
    };

    /// <summary>This pose, mirrored to the other side of the body.</summary>
    internal readonly JointPose Mirrored => this with { Position = ModelFile.MirrorX(Position), Rotation = ModelFile.MirrorX(Rotation) };
}

/// <summary>Flags for the properties of an object that a clip animates.</summary>
[Flags]
internal enum AnimatedProperties { None = 0, PositionAndRotation = 1, Scale = 2, Tint = 4 }

/// <summary>The animation of one object in a clip. Each property has values at equal time intervals, or a single value if it is constant.</summary>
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

    /// <summary>Calculates the pose at a progress from 0 (start of the clip) to 1 (end).</summary>
    internal void SamplePose(float progress, out JointPose pose)
    {
        pose = JointPose.RestPose;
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

/// <summary>An event in a clip that calls a method by its name, with an optional argument.</summary>
internal sealed record ClipMethodCall(string MethodName, string? Argument, float Time) : ITimedEvent;

/// <summary>An event at a certain time of a clip, in seconds.</summary>
internal interface ITimedEvent
{
    float Time { get; }
}

/// <summary>An animation clip, shared by all objects that play it.</summary>
internal sealed class AnimationClip
{
    internal required string Name { get; init; }

    /// <summary>The duration at normal playback speed.</summary>
    internal required float DurationSeconds { get; init; }

    internal bool Loops { get; init; }

    /// <summary>One track for each name in <see cref="ClipFile.AnimatedObjectNames"/>. Null for an object that the clip doesn't animate.</summary>
    internal required AnimationTrack?[] Tracks { get; init; }

    /// <summary>The movement of the whole figure (root motion). Null if the clip contains none.</summary>
    internal AnimationTrack? RootMotion { get; init; }

    /// <summary>The method calls, sorted by time.</summary>
    internal ClipMethodCall[] MethodCalls { get; init; } = [];

    /// <summary>Converts a playing time to the progress of the clip: 0 at its start, 1 at its end.</summary>
    internal float GetProgress(double playedSeconds, bool loops) =>
        (float)(loops ? playedSeconds / DurationSeconds % 1 : Math.Clamp(playedSeconds / DurationSeconds, 0, 1));

    /// <summary>
    /// Raises the events after `fromTime`, up to and including `toTime`, in order. A looping clip raises them again in each repetition. Stops when
    /// the callback returns false, because the event has then ended the clip.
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
            // Playing from the start also raises the events at time 0.
            double after = repetition == firstRepetition && fromTime > 0 ? fromTime - startTime : -1;
            double until = toTime - startTime;
            foreach (TEvent timedEvent in events)
                if (after < timedEvent.Time && timedEvent.Time <= until && !raiseEvent(context, timedEvent)) return;
        }
    }
}
