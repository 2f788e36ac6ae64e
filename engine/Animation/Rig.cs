using System.Numerics;

namespace Engine;

/// <summary>The objects that the clips of one file animate, for example the bones of one figure, and the rest pose of each of them.</summary>
internal sealed class Rig
{
    private readonly Joint[] joints;

    internal Rig(SceneObject root, ClipFile clips)
    {
        ClipFile = clips;
        joints = new Joint[clips.TargetNames.Length];
        for (int i = 0; i < joints.Length; i++)
        {
            string name = clips.TargetNames[i];
            joints[i] = new(name.Length == 0 ? root : root.FindChild(name) ?? root.FindDescendant(name));
        }
    }

    /// <summary>
    /// Creates the rig of a copied object. The rest pose is taken from the original's rig, because the original may be in any pose.
    /// </summary>
    internal Rig(Rig original, CopyMap copies)
    {
        ClipFile = original.ClipFile;
        joints = Array.ConvertAll(original.joints, joint => new Joint(joint, copies));
    }

    internal ClipFile ClipFile { get; }

    /// <summary>Sets the pose of one target, relative to its rest pose.</summary>
    internal void SetPose(int target, AnimatedProperties properties, in JointPose posture) => joints[target].ApplyPose(properties, posture);

    /// <summary>Updates the rest pose of those targets that other code has moved since a clip last moved them.</summary>
    internal void UpdateRestPose()
    {
        foreach (Joint joint in joints) joint.UpdateRestPose();
    }

    /// <summary>Resets everything that the given clip has changed, or all clips if none is given.</summary>
    internal void ResetPose(AnimationClip? clip = null)
    {
        JointPose rest = JointPose.Rest;
        for (int i = 0; i < joints.Length; i++)
            joints[i].ApplyPose(clip is null ? ClipFile.AnimatedProperties[i] : clip.Tracks[i]?.AnimatedProperties ?? AnimatedProperties.None, rest);
    }

    /// <summary>Returns for each target whether it is the given bone or lies below it.</summary>
    internal bool[] AreTargetsBelow(string bone) => Array.ConvertAll(joints, joint =>
    {
        for (SceneObject? current = joint.Object; current is not null; current = current.Parent)
            if (current.Name == bone) return true;
        return false;
    });

    private sealed class Joint
    {
        private Transform restTransform;
        private Transform lastTransform;

        internal Joint(SceneObject? moved)
        {
            Object = moved;
            restTransform = lastTransform = Transform.ReadFrom(moved);
        }

        internal Joint(Joint original, CopyMap copies)
        {
            Object = original.Object is null ? null : copies.GetCopy(original.Object);
            restTransform = original.restTransform;
            lastTransform = original.lastTransform;
        }

        internal SceneObject? Object { get; }

        internal void UpdateRestPose()
        {
            Transform now = Transform.ReadFrom(Object);
            if (now.Position != lastTransform.Position) restTransform.Position = now.Position;
            if (now.Rotation != lastTransform.Rotation) restTransform.Rotation = now.Rotation;
            if (now.Scale != lastTransform.Scale) restTransform.Scale = now.Scale;
            if (now.Tint != lastTransform.Tint) restTransform.Tint = now.Tint;
            lastTransform = now;
        }

        internal void ApplyPose(AnimatedProperties properties, in JointPose posture)
        {
            if (Object is null || Object.IsDestroyed) return;
            if ((properties & AnimatedProperties.PositionAndRotation) != 0)
            {
                lastTransform.Position = restTransform.Position + posture.Position;
                lastTransform.Rotation = restTransform.Rotation * posture.Rotation;
                Object.Teleport(lastTransform.Position, lastTransform.Rotation);
            }
            if ((properties & AnimatedProperties.Scale) != 0) Object.LocalScale = lastTransform.Scale = restTransform.Scale * posture.Scale;
            if ((properties & AnimatedProperties.Tint) != 0) Transform.SetTint(Object, lastTransform.Tint = restTransform.Tint * posture.Tint);
        }
    }

    private struct Transform
    {
        internal Vector3 Position;
        internal Quaternion Rotation;
        internal Vector3 Scale;
        internal Vector4 Tint;

        internal static Transform ReadFrom(SceneObject? target) => target is null ? default : new()
        {
            Position = target.LocalPosition,
            Rotation = target.LocalRotation,
            Scale = target.LocalScale,
            Tint = target.Get<Widget>() is { } widget ? widget.Color.RgbaVector with { W = widget.Alpha }
                : target.Get<MeshRenderer>()?.Material.Color.RgbaVector ?? Vector4.One,
        };

        internal static void SetTint(SceneObject target, Vector4 tint)
        {
            var color = new Color(tint.X, tint.Y, tint.Z, tint.W);
            if (target.Get<Widget>() is { } widget)
            {
                widget.Color = color with { A = widget.Color.A };
                widget.Alpha = color.A;
            }
            else if (target.Get<MeshRenderer>() is { } renderer) renderer.Material.Color = color;
        }
    }
}
