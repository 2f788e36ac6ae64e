using System.Numerics;

namespace Engine;

/// <summary>The objects that clips animate below one object, and the rest pose of each of them.</summary>
internal sealed class Rig
{
    private readonly Joint[] joints;

    internal Rig(SceneObject root, ClipFile clips)
    {
        Clips = clips;
        joints = new Joint[clips.Targets.Length];
        for (int i = 0; i < joints.Length; i++)
        {
            string name = clips.Targets[i];
            joints[i] = new(name.Length == 0 ? root : root.FindChild(name) ?? root.FindDescendant(name));
        }
    }

    /// <summary>Creates the rig of a copied object. The original may be in any pose, but its rest pose is known.</summary>
    internal Rig(Rig original, CopyMap copies)
    {
        Clips = original.Clips;
        joints = Array.ConvertAll(original.joints, joint => new Joint(joint, copies));
    }

    internal ClipFile Clips { get; }

    /// <summary>Sets the pose of one target, relative to its rest pose.</summary>
    internal void SetPose(int target, AnimatedProperty properties, in JointPose posture) => joints[target].Put(properties, posture);

    /// <summary>Updates the rest pose of those targets that other code has moved since the last call.</summary>
    internal void UpdateRestPose()
    {
        foreach (Joint joint in joints) joint.Settle();
    }

    /// <summary>Resets everything that one clip has changed, or that all clips have changed.</summary>
    internal void ResetPose(AnimationClip? clip = null)
    {
        JointPose rest = JointPose.Rest;
        for (int i = 0; i < joints.Length; i++)
            joints[i].Put(clip is null ? Clips.Changes[i] : clip.Tracks[i]?.Changes ?? AnimatedProperty.None, rest);
    }

    /// <summary>Returns for each target whether it is the given bone or lies below it.</summary>
    internal bool[] FindTargetsBelow(string bone) => Array.ConvertAll(joints, joint =>
    {
        for (SceneObject? current = joint.Object; current is not null; current = current.Parent)
            if (current.Name == bone) return true;
        return false;
    });

    private sealed class Joint
    {
        private Transform rest;
        private Transform last;

        internal Joint(SceneObject? moved)
        {
            Object = moved;
            rest = last = Transform.Of(moved);
        }

        internal Joint(Joint original, CopyMap copies)
        {
            Object = original.Object is null ? null : copies.CopyOf(original.Object);
            (rest, last) = (original.rest, original.last);
        }

        internal SceneObject? Object { get; }

        internal void Settle()
        {
            Transform now = Transform.Of(Object);
            if (now.At != last.At) rest.At = now.At;
            if (now.Turn != last.Turn) rest.Turn = now.Turn;
            if (now.Scale != last.Scale) rest.Scale = now.Scale;
            if (now.Tint != last.Tint) rest.Tint = now.Tint;
            last = now;
        }

        internal void Put(AnimatedProperty properties, in JointPose posture)
        {
            if (Object is null || Object.IsDestroyed) return;
            if ((properties & AnimatedProperty.Place) != 0)
            {
                last.At = rest.At + posture.Position;
                last.Turn = rest.Turn * posture.Rotation;
                Object.Teleport(last.At, last.Turn);
            }
            if ((properties & AnimatedProperty.Scale) != 0) Object.LocalScale = last.Scale = rest.Scale * posture.Scale;
            if ((properties & AnimatedProperty.Tint) != 0) Transform.Paint(Object, last.Tint = rest.Tint * posture.Tint);
        }
    }

    private struct Transform
    {
        internal Vector3 At;
        internal Quaternion Turn;
        internal Vector3 Scale;
        internal Vector4 Tint;

        internal static Transform Of(SceneObject? target) => target is null ? default : new()
        {
            At = target.LocalPosition,
            Turn = target.LocalRotation,
            Scale = target.LocalScale,
            Tint = target.Get<Widget>() is { } widget ? widget.Color.Vector with { W = widget.Alpha }
                : target.Get<MeshRenderer>()?.Material.Color.Vector ?? Vector4.One,
        };

        internal static void Paint(SceneObject target, Vector4 tint)
        {
            var color = new Color(tint.X, tint.Y, tint.Z, tint.W);
            if (target.Get<Widget>() is { } widget) (widget.Color, widget.Alpha) = (color with { A = widget.Color.A }, color.A);
            else if (target.Get<MeshRenderer>() is { } view) view.Material.Color = color;
        }
    }
}
