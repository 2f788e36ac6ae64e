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
        internal ref int Obstacle => ref Private.ObstaclePercent(chances);
        internal ref int Attacker => ref Private.AttackerPercent(chances);
        internal ref int Coin => ref Private.CoinPercent(chances);
        internal ref int Item => ref Private.ItemPercent(chances);
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<AttackerPercent>k__BackingField")] public static extern ref int AttackerPercent(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<CoinPercent>k__BackingField")] public static extern ref int CoinPercent(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<ItemPercent>k__BackingField")] public static extern ref int ItemPercent(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<ObstaclePercent>k__BackingField")] public static extern ref int ObstaclePercent(SpawnChances owner);
    }
}

internal static class GivenObjectsAhead
{
    extension(ObjectsAhead ahead)
    {
        internal ref int StreetIndex => ref Private.streetIndex(ahead);
        internal ref List<StreetObject> Objects => ref Private.StreetObjects(ahead);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int streetIndex(ObjectsAhead owner);
        [UnsafeAccessor(Field, Name = "<StreetObjects>k__BackingField")]
        public static extern ref List<StreetObject> StreetObjects(ObjectsAhead owner);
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
