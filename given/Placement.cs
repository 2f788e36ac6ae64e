/*
 * Opens private state of the objects that place and show things on the street: the last chase
 * time, spawn chances, street objects ahead and shown obstacles. Each extension member returns a
 * ref obtained from a Private accessor, so reads see the current value and writes take effect at
 * once. No checks or follow-up work of the owning class run on such a write.
 */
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

internal static class GivenSpawnChances
{
    extension(SpawnChances chances)
    {
        // The four chances are independent fields. Nothing here limits a value or keeps their sum
        // within a total, so a caller that changes one must keep the set consistent.
        internal ref int Obstacle => ref Private.ObstacleChancePercent(chances);
        internal ref int Attacker => ref Private.AttackerChancePercent(chances);
        internal ref int Coin => ref Private.CoinChancePercent(chances);
        internal ref int Item => ref Private.ItemChancePercent(chances);
    }

    private static class Private
    {
        /// <summary>
        /// These are auto-properties, so the accessor must name the backing field; the plain
        /// property name would not be found as a field.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<AttackerChancePercent>k__BackingField")] public static extern ref int AttackerChancePercent(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<CoinChancePercent>k__BackingField")] public static extern ref int CoinChancePercent(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<ItemChancePercent>k__BackingField")] public static extern ref int ItemChancePercent(SpawnChances owner);
        [UnsafeAccessor(Field, Name = "<ObstacleChancePercent>k__BackingField")] public static extern ref int ObstacleChancePercent(SpawnChances owner);
    }
}

internal static class GivenObjectsAhead
{
    extension(ObjectsAhead ahead)
    {
        // Setting the index does not rebuild Objects, and changing Objects does not move the
        // index.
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
        // Replacing or clearing the list changes only the list; the scene objects that were in it
        // are not hidden or removed by that.
        internal ref List<SceneObject> Objects => ref Private.sceneObjects(obstacles);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> sceneObjects(ShownObstacles owner);
    }
}
