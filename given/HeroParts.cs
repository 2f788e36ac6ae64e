/*
 * Adds members to HeroActions and HeroRoute that reach private state through UnsafeAccessor
 * methods. The runtime binds these by exact member name, so renaming a target breaks the call only
 * when it runs.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenHeroActions
{
    extension(HeroActions actions)
    {
        // Writes the backing field directly, so no setter code of the property runs.
        internal StreetObjectKind ReachedObjectKindState { set => Private.ReachedObjectKind(actions) = value; }
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<ReachedObjectKind>k__BackingField")]
        public static extern ref StreetObjectKind ReachedObjectKind(HeroActions owner);
    }
}

internal static class GivenHeroRoute
{
    extension(HeroRoute route)
    {
        // Looks up the current street index in the hero path, turns it into the distance to the
        // wall and returns the runner's answer for that distance.
        internal bool MoveInDeadEnd() =>
            Private.run(route).Runner.MoveTowardsDeadEndWall(Private.GetDistanceToDeadEndWall(route, Private.get_HeroPath(route).CurrentStreetIndex));
    }

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern RunnerPath get_HeroPath(HeroRoute owner);
        [UnsafeAccessor(Method)] public static extern float GetDistanceToDeadEndWall(HeroRoute owner, int streetIndex);
        /// <summary>
        /// This is the field in which the class keeps its captured primary constructor parameter.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<run>P")] public static extern ref Run run(HeroRoute owner);
    }
}
