/*
 * Gives the game read and write access to private state of DailyChallengeList and
 * UnlockedFeatures. Each extension member forwards to an extern in a nested Private class, which
 * the runtime binds to the real member by name. A renamed target therefore still compiles and
 * fails only when the accessor is first called.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenDailyChallengeList
{
    extension(DailyChallengeList list)
    {
        internal ref List<DailyChallenge> List => ref Private.challenges(list);
        internal ref bool UsesTable => ref Private.usesPredefinedChallenges(list);
        // Runs the list's own storing method. Writing through the refs above does not call it, so
        // a change made there needs this call to be stored.
        internal void Save() => Private.StoreListAndSave(list);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref List<DailyChallenge> challenges(DailyChallengeList owner);
        [UnsafeAccessor(Method)] public static extern void StoreListAndSave(DailyChallengeList owner);
        [UnsafeAccessor(Field)] public static extern ref bool usesPredefinedChallenges(DailyChallengeList owner);
    }
}

internal static class GivenUnlockedFeatures
{
    extension(UnlockedFeatures features)
    {
        internal ref bool AreMissionsNewState => ref Private.AreMissionsMarkedAsNew(features);
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<AreMissionsMarkedAsNew>k__BackingField")] public static extern ref bool AreMissionsMarkedAsNew(UnlockedFeatures owner);
    }
}
