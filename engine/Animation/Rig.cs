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
    internal Rig(Rig original, CopyMap copies)
    {
        ClipFile = original.ClipFile;
        joints = Array.ConvertAll(original.joints, joint => new Joint(joint, copies));
    }

    internal ClipFile ClipFile { get; }

    /// <summary>Sets the pose of one animated object, relative to its rest pose.</summary>
    internal void SetPose(int objectIndex, AnimatedProperties animatedProperties, in JointPose pose) =>
        joints[objectIndex].ApplyPose(animatedProperties, pose);

    /// <summary>Updates the rest poses of objects that other code has moved since the last animation step.</summary>
    internal void UpdateRestPose()
    {
        foreach (Joint joint in joints) joint.UpdateRestPose();
    }

    /// <summary>Restores the rest pose of all objects that the clip animates, or of all objects if no clip is given.</summary>
    internal void ResetPose(AnimationClip? clip = null)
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
        for (SceneObject? ancestor = joint.Object; ancestor is not null; ancestor = ancestor.Parent)
            if (ancestor.Name == rootBoneName) return true;
        return false;
    });

    private sealed class Joint
    {
        private Transform restTransform;
        private Transform appliedTransform;

        internal Joint(SceneObject? sceneObject)
        {
            Object = sceneObject;
            restTransform = appliedTransform = Transform.ReadFrom(sceneObject);
        }

        internal Joint(Joint original, CopyMap copies)
        {
            Object = original.Object is null ? null : copies.GetCopy(original.Object);
            restTransform = original.restTransform;
            appliedTransform = original.appliedTransform;
        }

        internal SceneObject? Object { get; }

        internal void UpdateRestPose()
        {
            Transform currentTransform = Transform.ReadFrom(Object);
            if (currentTransform.Position != appliedTransform.Position) restTransform.Position = currentTransform.Position;
            if (currentTransform.Rotation != appliedTransform.Rotation) restTransform.Rotation = currentTransform.Rotation;
            if (currentTransform.Scale != appliedTransform.Scale) restTransform.Scale = currentTransform.Scale;
            if (currentTransform.Tint != appliedTransform.Tint) restTransform.Tint = currentTransform.Tint;
            appliedTransform = currentTransform;
        }

        internal void ApplyPose(AnimatedProperties animatedProperties, in JointPose pose)
        {
            if (Object is null || Object.IsDestroyed) return;
            if ((animatedProperties & AnimatedProperties.PositionAndRotation) != 0)
            {
                appliedTransform.Position = restTransform.Position + pose.Position;
                appliedTransform.Rotation = restTransform.Rotation * pose.Rotation;
                Object.Teleport(appliedTransform.Position, appliedTransform.Rotation);
            }
            if ((animatedProperties & AnimatedProperties.Scale) != 0) Object.LocalScale = appliedTransform.Scale = restTransform.Scale * pose.Scale;
            if ((animatedProperties & AnimatedProperties.Tint) != 0)
                Transform.SetTint(Object, appliedTransform.Tint = restTransform.Tint * pose.Tint);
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
