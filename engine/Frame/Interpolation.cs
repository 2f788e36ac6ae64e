using System.Numerics;

namespace Engine;

/// <summary>
/// Interpolates objects that move in fixed steps between their last two positions. There are 50 steps but usually 60 frames a second,
/// so without it their motion would stutter.
/// </summary>
public static class Interpolation
{
    private static readonly Dictionary<SceneObject, InterpolatedMove> moves = [];
    private static readonly List<SceneObject> unmoved = [];
    private static bool inFixedStep;

    /// <summary>Moves all such objects to their interpolated place. The window calls it before it draws.</summary>
    public static void ApplyInterpolation()
    {
        float fraction = Frame.StepFraction;
        foreach ((SceneObject moving, InterpolatedMove move) in moves)
            moving.Teleport(
                Vector3.Lerp(move.FromPosition, move.ToPosition, fraction),
                Quaternion.Slerp(move.FromRotation, move.ToRotation, fraction));
    }

    /// <summary>Moves them back to their real place. The window calls it after it has drawn.</summary>
    public static void RestoreRealPlaces()
    {
        foreach ((SceneObject moving, InterpolatedMove move) in moves) moving.Teleport(move.ToPosition, move.ToRotation);
    }

    /// <summary>Returns the position at which an object will be drawn. Needed by cameras that follow an object moved in fixed steps.</summary>
    public static Vector3 GetDrawnPosition(SceneObject moving)
    {
        if (!moves.TryGetValue(moving, out InterpolatedMove move)) return moving.Position;
        Vector3 between = Vector3.Lerp(move.FromPosition, move.ToPosition, Frame.StepFraction);
        return moving.Parent is { } parent ? Vector3.Transform(between, parent.ToWorld) : between;
    }

    /// <summary>Stores the old place of an object that is about to move.</summary>
    internal static void BeforeMove(SceneObject moving)
    {
        if (inFixedStep)
        {
            if (!moves.TryGetValue(moving, out InterpolatedMove move) || !move.ThisStep)
                moves[moving] = new(moving.LocalPosition, moving.LocalRotation, default, default, true);
        }
        // Moved outside of the fixed steps: it is drawn at its real place.
        else if (moves.Count > 0) moves.Remove(moving);
    }

    /// <summary>Begins a fixed step, and removes the objects that didn't move in the last one.</summary>
    internal static void BeginStep()
    {
        unmoved.Clear();
        foreach ((SceneObject moving, InterpolatedMove move) in moves)
            if (!move.ThisStep || moving.IsDestroyed) unmoved.Add(moving);
        foreach (SceneObject item in unmoved) moves.Remove(item);
        foreach (SceneObject moving in moves.Keys) moves[moving] = moves[moving] with { ThisStep = false };
        inFixedStep = true;
    }

    /// <summary>Ends a fixed step, and stores the new places.</summary>
    internal static void EndStep()
    {
        inFixedStep = false;
        foreach ((SceneObject moving, InterpolatedMove move) in moves)
            moves[moving] = move.ThisStep
                ? move with { ToPosition = moving.LocalPosition, ToRotation = moving.LocalRotation }
                : move with { FromPosition = moving.LocalPosition, FromRotation = moving.LocalRotation };
    }

    internal static void Reset()
    {
        moves.Clear();
        inFixedStep = false;
    }

    private readonly record struct InterpolatedMove(
        Vector3 FromPosition, Quaternion FromRotation, Vector3 ToPosition, Quaternion ToRotation, bool ThisStep);
}
