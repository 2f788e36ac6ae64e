/*
 * Adds members to three parts of the robber: hits, pace and turns. The hit member breaks a thrown
 * object through a private method of RobberHits and then sets its scale; the other two pass on
 * static values under another name.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenRobberHits
{
    extension(RobberHits hits)
    {
        internal void BottleHittedCrackAnimation(Collider col)
        {
            // The collider may sit on a child, so the nearest Body found through the parents
            // decides which object breaks. Without one, the collider's own object is used.
            SceneObject thrownObject = (col.Object.FindInParents<Body>() ?? (Component)col).Object;
            Private.BreakThrownObject(hits, thrownObject);
            // A kind that is unknown or has no broken prefab keeps its scale. A vase gets 0.007,
            // 0.007, 0.004, and another kind gets 0.01 on all axes.
            if (ThrowableKind.Of(thrownObject) is { BrokenPrefabPath: not null } kind)
                thrownObject.LocalScale = kind.Id == ThrowableKind.VaseId ? new(0.007f, 0.007f, 0.004f) : new(0.01f);
        }
    }

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern void BreakThrownObject(RobberHits owner, SceneObject thrownObject);
    }
}

internal static class GivenRobberPace
{
    extension(RobberPace pace)
    {
        internal static float HitEffectLength => RobberPace.HitSlowdownSeconds;
    }
}

internal static class GivenRobberTurns
{
    extension(RobberTurns turns)
    {
        internal static float MaxDistanceForUTurn => RobberTurns.MaxHeroDistanceForUTurn;
    }
}
