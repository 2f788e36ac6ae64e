using System.Numerics;

namespace Engine;

/// <summary>The things that clips move on one object, and how each of them stands at rest.</summary>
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
            joints[i] = new(name.Length == 0 ? root : root.Child(name) ?? root.Search(name));
        }
    }

    /// <summary>The rig of a copy. The original may stand in any posture, but its rest is known.</summary>
    internal Rig(Rig original, Twins twins)
    {
        Clips = original.Clips;
        joints = Array.ConvertAll(original.joints, joint => new Joint(joint, twins));
    }

    internal ClipFile Clips { get; }

    /// <summary>Moves one thing away from its rest.</summary>
    internal void Put(int target, Aspect what, in Posture posture) => joints[target].Put(what, posture);

    /// <summary>Where somebody else has moved a thing since, that is its new rest.</summary>
    internal void Settle()
    {
        foreach (Joint joint in joints) joint.Settle();
    }

    /// <summary>Takes back what one clip has changed, or all of them.</summary>
    internal void GoToRest(MotionClip? by = null)
    {
        Posture rest = Posture.Rest;
        for (int i = 0; i < joints.Length; i++)
            joints[i].Put(by is null ? Clips.Changes[i] : by.Tracks[i]?.Changes ?? Aspect.None, rest);
    }

    /// <summary>Which targets hang below a bone, or are it.</summary>
    internal bool[] From(string bone) => Array.ConvertAll(joints, joint =>
    {
        for (SceneObject? at = joint.Object; at is not null; at = at.Parent)
            if (at.Name == bone) return true;
        return false;
    });

    private sealed class Joint
    {
        private Place rest;
        private Place last;

        internal Joint(SceneObject? moved)
        {
            Object = moved;
            rest = last = Place.Of(moved);
        }

        internal Joint(Joint original, Twins twins)
        {
            Object = original.Object is null ? null : twins.Of(original.Object);
            (rest, last) = (original.rest, original.last);
        }

        internal SceneObject? Object { get; }

        internal void Settle()
        {
            Place now = Place.Of(Object);
            if (now.At != last.At) rest.At = now.At;
            if (now.Turn != last.Turn) rest.Turn = now.Turn;
            if (now.Scale != last.Scale) rest.Scale = now.Scale;
            if (now.Tint != last.Tint) rest.Tint = now.Tint;
            last = now;
        }

        internal void Put(Aspect what, in Posture posture)
        {
            if (Object is null || Object.Gone) return;
            if ((what & Aspect.Place) != 0)
            {
                last.At = rest.At + posture.At;
                last.Turn = rest.Turn * posture.Turn;
                Object.Pose(last.At, last.Turn);
            }
            if ((what & Aspect.Scale) != 0) Object.LocalScale = last.Scale = rest.Scale * posture.Scale;
            if ((what & Aspect.Tint) != 0) Place.Paint(Object, last.Tint = rest.Tint * posture.Tint);
        }
    }

    private struct Place
    {
        internal Vector3 At;
        internal Quaternion Turn;
        internal Vector3 Scale;
        internal Vector4 Tint;

        internal static Place Of(SceneObject? thing) => thing is null ? default : new()
        {
            At = thing.LocalPosition,
            Turn = thing.LocalRotation,
            Scale = thing.LocalScale,
            Tint = thing.Get<Widget>() is { } widget ? widget.Color.Vector with { W = widget.Alpha }
                : thing.Get<MeshView>()?.Material.Color.Vector ?? Vector4.One,
        };

        internal static void Paint(SceneObject thing, Vector4 tint)
        {
            var color = new Color(tint.X, tint.Y, tint.Z, tint.W);
            if (thing.Get<Widget>() is { } widget) (widget.Color, widget.Alpha) = (color with { A = widget.Color.A }, color.A);
            else if (thing.Get<MeshView>() is { } view) view.Material.Color = color;
        }
    }
}
