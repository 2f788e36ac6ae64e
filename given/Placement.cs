using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenPowerUpPlacer
{
    extension(PowerUpPlacer placer)
    {
        internal ref float LastChaseTime => ref Private.lastChasePowerUpTime(placer);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref float lastChasePowerUpTime(PowerUpPlacer owner);
    }
}

internal static class GivenLetterPlacer
{
    extension(LetterPlacer placer)
    {
        internal ref float LastNeededLetterTime => ref Private.lastNeededLetterTime(placer);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref float lastNeededLetterTime(LetterPlacer owner);
    }
}

internal static class GivenSpawnChances
{
    extension(SpawnChances chances)
    {
        internal ref int Obstacle => ref Private.obstaclePercent(chances);
        internal ref int Attacker => ref Private.attackerPercent(chances);
        internal ref int Coin => ref Private.coinPercent(chances);
        internal ref int Item => ref Private.itemPercent(chances);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int attackerPercent(SpawnChances owner);
        [UnsafeAccessor(Field)] public static extern ref int coinPercent(SpawnChances owner);
        [UnsafeAccessor(Field)] public static extern ref int itemPercent(SpawnChances owner);
        [UnsafeAccessor(Field)] public static extern ref int obstaclePercent(SpawnChances owner);
    }
}

internal static class GivenObjectsAhead
{
    extension(ObjectsAhead ahead)
    {
        internal ref int StreetIndex => ref Private.streetIndex(ahead);
        internal ref List<StreetObject> Objects => ref Private.streetObjects(ahead);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int streetIndex(ObjectsAhead owner);
        [UnsafeAccessor(Field)] public static extern ref List<StreetObject> streetObjects(ObjectsAhead owner);
    }
}

internal static class GivenShownObstacles
{
    extension(ShownObstacles obstacles)
    {
        internal ref List<SceneObject> Objects => ref Private.sceneObjects(obstacles);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> sceneObjects(ShownObstacles owner);
    }
}
