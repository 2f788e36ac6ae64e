using System.Numerics;

namespace Engine;

/// <summary>The objects that a clip file animates, such as the bones of a figure, with their rest poses.</summary>
internal sealed class Rig
{
    private readonly Joint[] joints;

    internal Rig(SceneObject root, ClipFile clipFile)
    {
        ClipFile = clipFile;
        joints = new Joint[clipFile.AnimatedObjectNames.Length];
        for (int i = 0; i < joints.Length; i++)
        {
            string name = clipFile.AnimatedObjectNames[i];
            joints[i] = new(name.Length == 0 ? root : root.FindChild(name) ?? root.FindDescendant(name));
        }
    }

    /// <summary>
    /// Creates the rig for a copied figure. The rest pose comes from the original's rig, because the figure may be copied in any pose.
    /// </summary>
    internal Rig(Rig original, CopyMap copiesByOriginal)
    {
        ClipFile = original.ClipFile;
        joints = Array.ConvertAll(original.joints, joint => new Joint(joint, copiesByOriginal));
    }

    internal ClipFile ClipFile { get; }

    /// <summary>Sets the pose of one animated object, relative to its rest pose.</summary>
    internal void SetPose(int objectIndex, AnimatedProperties animatedProperties, in JointPose pose) =>
        joints[objectIndex].ApplyPose(animatedProperties, pose);

    /// <summary>Updates the rest poses of objects that other code has moved since the last animation step.</summary>
    internal void UpdateRestPosesFromScene()
    {
        foreach (Joint joint in joints) joint.UpdateRestPose();
    }

    /// <summary>Restores the rest pose of all objects that the clip animates, or of all objects if no clip is given.</summary>
    internal void RestoreRestPose(AnimationClip? clip = null)
    {
        JointPose restPose = JointPose.RestPose;
        for (int i = 0; i < joints.Length; i++)
        {
            AnimatedProperties clipProperties = clip is null
                ? ClipFile.AnimatedPropertiesByObjectIndex[i] : clip.TracksByObjectIndex[i]?.AnimatedProperties ?? AnimatedProperties.None;
            joints[i].ApplyPose(clipProperties, restPose);
        }
    }

    /// <summary>Returns one value for each animated object: true for the given bone and all bones below it.</summary>
    internal bool[] GetBoneSubtreeMask(string rootBoneName) => Array.ConvertAll(joints, joint =>
    {
        for (SceneObject? ancestor = joint.AnimatedObject; ancestor is not null; ancestor = ancestor.Parent)
            if (ancestor.Name == rootBoneName) return true;
        return false;
    });

    private sealed class Joint
    {
        private Transform restTransform;
        private Transform lastAppliedTransform;

        internal Joint(SceneObject? sceneObject)
        {
            AnimatedObject = sceneObject;
            restTransform = lastAppliedTransform = Transform.ReadFrom(sceneObject);
        }

        internal Joint(Joint original, CopyMap copiesByOriginal)
        {
            AnimatedObject = original.AnimatedObject is null ? null : copiesByOriginal.GetCopy(original.AnimatedObject);
            restTransform = original.restTransform;
            lastAppliedTransform = original.lastAppliedTransform;
        }

        internal SceneObject? AnimatedObject { get; }

        internal void UpdateRestPose()
        {
            Transform currentTransform = Transform.ReadFrom(AnimatedObject);
            if (currentTransform.Position != lastAppliedTransform.Position) restTransform.Position = currentTransform.Position;
            if (currentTransform.Rotation != lastAppliedTransform.Rotation) restTransform.Rotation = currentTransform.Rotation;
            if (currentTransform.Scale != lastAppliedTransform.Scale) restTransform.Scale = currentTransform.Scale;
            if (currentTransform.Tint != lastAppliedTransform.Tint) restTransform.Tint = currentTransform.Tint;
            lastAppliedTransform = currentTransform;
        }

        internal void ApplyPose(AnimatedProperties animatedProperties, in JointPose pose)
        {
            if (AnimatedObject is null || AnimatedObject.IsDestroyed) return;
            if ((animatedProperties & AnimatedProperties.PositionAndRotation) != 0)
            {
                lastAppliedTransform.Position = restTransform.Position + pose.Position;
                lastAppliedTransform.Rotation = restTransform.Rotation * pose.Rotation;
                AnimatedObject.Teleport(lastAppliedTransform.Position, lastAppliedTransform.Rotation);
            }
            if ((animatedProperties & AnimatedProperties.Scale) != 0)
                AnimatedObject.LocalScale = lastAppliedTransform.Scale = restTransform.Scale * pose.Scale;
            if ((animatedProperties & AnimatedProperties.Tint) != 0)
                Transform.SetTint(AnimatedObject, lastAppliedTransform.Tint = restTransform.Tint * pose.Tint);
        }
    }

    private struct Transform
    {
        internal Vector3 Position;
        internal Quaternion Rotation;
        internal Vector3 Scale;
        internal Vector4 Tint;

        internal static Transform ReadFrom(SceneObject? sceneObject) => sceneObject is null ? default : new()
        {
            Position = sceneObject.LocalPosition,
            Rotation = sceneObject.LocalRotation,
            Scale = sceneObject.LocalScale,
            Tint = sceneObject.Get<Widget>() is { } widget ? widget.Color.RgbaVector with { W = widget.Alpha }
                : sceneObject.Get<MeshRenderer>()?.Material.Color.RgbaVector ?? Vector4.One,
        };

        internal static void SetTint(SceneObject sceneObject, Vector4 tint)
        {
            var color = new Color(tint.X, tint.Y, tint.Z, tint.W);
            if (sceneObject.Get<Widget>() is { } widget)
            {
                widget.Color = color with { A = widget.Color.A };
                widget.Alpha = color.A;
            }
            else if (sceneObject.Get<MeshRenderer>() is { } renderer) renderer.Material.Color = color;
        }
    }
}
