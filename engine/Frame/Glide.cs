using System.Numerics;

namespace Engine;

/// <summary>
/// What moves in fixed steps, 50 a second, is interpolated, drawn between its last two places,
/// or it would stutter in a picture that comes 60 times a second.
/// </summary>
public static class Glide
{
    private static readonly Dictionary<SceneObject, Move> moves = [];
    private static readonly List<SceneObject> still = [];
    private static bool inFixedStep;

    /// <summary>Shows everything at its place between two steps. The window calls it before it draws.</summary>
    public static void ToPicture()
    {
        float part = Frame.BetweenSteps;
        foreach ((SceneObject moving, Move move) in moves)
            moving.Pose(
                Vector3.Lerp(move.FromPosition, move.ToPosition, part),
                Quaternion.Slerp(move.FromRotation, move.ToRotation, part));
    }

    /// <summary>Puts everything back to where the game knows it.</summary>
    public static void ToTruth()
    {
        foreach ((SceneObject moving, Move move) in moves) moving.Pose(move.ToPosition, move.ToRotation);
    }

    /// <summary>Where the picture will show an object. A camera asks for it that rides behind something moved in fixed steps.</summary>
    public static Vector3 PlaceInPicture(SceneObject moving)
    {
        if (!moves.TryGetValue(moving, out Move move)) return moving.Position;
        Vector3 between = Vector3.Lerp(move.FromPosition, move.ToPosition, Frame.BetweenSteps);
        return moving.Parent is { } parent ? Vector3.Transform(between, parent.ToWorld) : between;
    }

    internal static void BeforeMove(SceneObject moving)
    {
        if (inFixedStep)
        {
            if (!moves.TryGetValue(moving, out Move move) || !move.ThisStep)
                moves[moving] = new(moving.LocalPosition, moving.LocalRotation, default, default, true);
        }
        // Moved by a frame step or a jump: it is drawn where it is.
        else if (moves.Count > 0) moves.Remove(moving);
    }

    internal static void Begin()
    {
        still.Clear();
        foreach ((SceneObject moving, Move move) in moves)
            if (!move.ThisStep || moving.Gone) still.Add(moving);
        foreach (SceneObject at in still) moves.Remove(at);
        foreach (SceneObject moving in moves.Keys) moves[moving] = moves[moving] with { ThisStep = false };
        inFixedStep = true;
    }

    internal static void End()
    {
        inFixedStep = false;
        foreach ((SceneObject moving, Move move) in moves)
            moves[moving] = move.ThisStep
                ? move with { ToPosition = moving.LocalPosition, ToRotation = moving.LocalRotation }
                : move with { FromPosition = moving.LocalPosition, FromRotation = moving.LocalRotation };
    }

    internal static void Fresh()
    {
        moves.Clear();
        inFixedStep = false;
    }

    private readonly record struct Move(
        Vector3 FromPosition, Quaternion FromRotation, Vector3 ToPosition, Quaternion ToRotation, bool ThisStep);
}
