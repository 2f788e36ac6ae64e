using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenRobberHits
{
    extension(RobberHits hits)
    {
        internal void BottleHittedCrackAnimation(Collider col) =>
            Private.BreakThrownObject(hits, (col.Object.FindInParents<Body>() ?? (Component)col).Object);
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
        internal static float HitEffectLength => RobberPace.HitEffectSeconds;
    }
}

internal static class GivenRobberTurns
{
    extension(RobberTurns turns)
    {
        internal static float MaxDistanceForUTurn => RobberTurns.MaxHeroDistanceForUTurn;
    }
}
