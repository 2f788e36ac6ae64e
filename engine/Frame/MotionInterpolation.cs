using System.Numerics;

namespace Engine;

/// <summary>
/// Interpolates objects that move in fixed steps between their last two positions. Otherwise they would stutter, because there are 50 steps but
/// usually 60 frames a second.
/// </summary>
public static class MotionInterpolation
{
    private static readonly Dictionary<SceneObject, InterpolatedMove> movesByObject = [];
    private static readonly List<SceneObject> objectsToStopInterpolating = [];
    private static bool isInFixedStep;

    /// <summary>Moves objects to their interpolated positions. The window calls this before it draws.</summary>
    public static void ApplyInterpolatedTransforms()
    {
        float fraction = Frame.FixedStepProgress;
        foreach ((SceneObject sceneObject, InterpolatedMove move) in movesByObject)
            sceneObject.Teleport(
                Vector3.Lerp(move.FromPosition, move.ToPosition, fraction),
                Quaternion.Slerp(move.FromRotation, move.ToRotation, fraction));
    }

    /// <summary>Moves objects back to their real positions. The window calls this after it has drawn.</summary>
    public static void RestoreActualTransforms()
    {
        foreach ((SceneObject sceneObject, InterpolatedMove move) in movesByObject) sceneObject.Teleport(move.ToPosition, move.ToRotation);
    }

    /// <summary>Returns the interpolated position of an object, for cameras that follow it.</summary>
    public static Vector3 GetInterpolatedPosition(SceneObject sceneObject)
    {
        if (!movesByObject.TryGetValue(sceneObject, out InterpolatedMove move)) return sceneObject.Position;
        Vector3 localPosition = Vector3.Lerp(move.FromPosition, move.ToPosition, Frame.FixedStepProgress);
        return sceneObject.Parent is { } parent ? Vector3.Transform(localPosition, parent.LocalToWorldMatrix) : localPosition;
    }

    /// <summary>Stores the position and rotation of an object that is about to move.</summary>
    internal static void StoreTransformBeforeMove(SceneObject sceneObject)
    {
        if (isInFixedStep)
        {
            if (!movesByObject.TryGetValue(sceneObject, out InterpolatedMove move) || !move.MovedInThisStep)
                movesByObject[sceneObject] = new(sceneObject.LocalPosition, sceneObject.LocalRotation, default, default, true);
        }
        // Movements outside of the fixed steps aren't interpolated.
        else if (movesByObject.Count > 0) movesByObject.Remove(sceneObject);
    }

    /// <summary>Begins a fixed step. Objects that didn't move in the last one are no longer interpolated.</summary>
    internal static void BeginFixedStep()
    {
        objectsToStopInterpolating.Clear();
        foreach ((SceneObject moving, InterpolatedMove move) in movesByObject)
            if (!move.MovedInThisStep || moving.IsDestroyed) objectsToStopInterpolating.Add(moving);
        foreach (SceneObject unmoved in objectsToStopInterpolating) movesByObject.Remove(unmoved);
        foreach (SceneObject moving in movesByObject.Keys) movesByObject[moving] = movesByObject[moving] with { MovedInThisStep = false };
        isInFixedStep = true;
    }

    /// <summary>Ends a fixed step, and stores the new positions and rotations.</summary>
    internal static void EndFixedStep()
    {
        isInFixedStep = false;
        foreach ((SceneObject sceneObject, InterpolatedMove move) in movesByObject)
            movesByObject[sceneObject] = move.MovedInThisStep
                ? move with { ToPosition = sceneObject.LocalPosition, ToRotation = sceneObject.LocalRotation }
                : move with { FromPosition = sceneObject.LocalPosition, FromRotation = sceneObject.LocalRotation };
    }

    internal static void DiscardStoredMoves()
    {
        movesByObject.Clear();
        isInFixedStep = false;
    }

    private readonly record struct InterpolatedMove(
        Vector3 FromPosition, Quaternion FromRotation, Vector3 ToPosition, Quaternion ToRotation, bool MovedInThisStep);
}
