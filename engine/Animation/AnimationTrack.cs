using System.Numerics;

namespace Engine;

/// <summary>Flags for the properties of an object that a clip animates.</summary>
[Flags]
internal enum AnimatedProperties { None = 0, PositionAndRotation = 1, Scale = 2, Tint = 4 }

/// <summary>The animation of one object in a clip. Each property has values at equal time intervals, or a single value if it is constant.</summary>
internal sealed class AnimationTrack
{
    internal Vector3[] PositionSamples { get; init; } = [];
    internal Quaternion[] RotationSamples { get; init; } = [];
    internal Vector3[] ScaleSamples { get; init; } = [];
    internal Vector4[] TintSamples { get; init; } = [];

    internal AnimatedProperties AnimatedProperties =>
        (PositionSamples.Length + RotationSamples.Length > 0 ? AnimatedProperties.PositionAndRotation : 0)
        | (ScaleSamples.Length > 0 ? AnimatedProperties.Scale : 0)
        | (TintSamples.Length > 0 ? AnimatedProperties.Tint : 0);

    /// <summary>Calculates the pose at a progress from 0 (start of the clip) to 1 (end).</summary>
    internal void SamplePose(float progress, out JointPose pose)
    {
        pose = JointPose.RestPose;
        if (RotationSamples.Length > 0) pose.Rotation = SampleValue(RotationSamples, progress, Quaternion.Lerp);
        if (PositionSamples.Length > 0) pose.Position = SampleValue(PositionSamples, progress, Vector3.Lerp);
        if (ScaleSamples.Length > 0) pose.Scale = SampleValue(ScaleSamples, progress, Vector3.Lerp);
        if (TintSamples.Length > 0) pose.Tint = SampleValue(TintSamples, progress, Vector4.Lerp);
    }

    private static T SampleValue<T>(T[] values, float progress, Func<T, T, float, T> interpolate)
    {
        float exactIndex = progress * (values.Length - 1);
        int index = Math.Clamp((int)exactIndex, 0, values.Length - 1);
        return index == values.Length - 1 ? values[index] : interpolate(values[index], values[index + 1], exactIndex - index);
    }
}
