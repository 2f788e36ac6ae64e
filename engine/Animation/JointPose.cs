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
    internal readonly JointPose AddToBasePose(in JointPose basePose) => new()
    {
        Position = basePose.Position + Position,
        Rotation = Rotation * basePose.Rotation,
        Scale = basePose.Scale * Scale,
        Tint = basePose.Tint * Tint,
    };

    /// <summary>This pose, mirrored to the other side of the body.</summary>
    internal readonly JointPose Mirrored => this with { Position = ModelFile.MirrorX(Position), Rotation = ModelFile.MirrorX(Rotation) };
}
