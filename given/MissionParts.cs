/*
 * Opens the private counters, letters, time limit and item of three mission types for reading and
 * writing. The extension members return refs from the accessors in each Private class, so an
 * assignment lands directly in the mission's field and runs none of the mission's own logic.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

internal static class GivenMissionRun
{
    extension(MissionRun run)
    {
        // Separate from PassedCount: writing one counter leaves the other as it was.
        internal ref int CurrentDoneCount => ref Private.ProgressTowardsTarget(run);
        internal ref int PassedCount => ref Private.passedObjectCount(run);
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<ProgressTowardsTarget>k__BackingField")] public static extern ref int ProgressTowardsTarget(MissionRun owner);
        [UnsafeAccessor(Field)] public static extern ref int passedObjectCount(MissionRun owner);
    }
}

internal static class GivenWordMission
{
    extension(WordMission mission)
    {
        // The ref is to the array field, so a caller can replace the whole array as well as change
        // single letters.
        internal ref WordLetter[] CurrentLetters => ref Private.letters(mission);
        internal ref double TimeLimitSeconds => ref Private.SecondsToFindWord(mission);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref WordLetter[] letters(WordMission owner);
        [UnsafeAccessor(Field, Name = "<SecondsToFindWord>k__BackingField")] public static extern ref double SecondsToFindWord(WordMission owner);
    }
}

internal static class GivenBringBackMission
{
    extension(BringBackMission mission)
    {
        // May be null, and assigning null only clears the reference; it does nothing to the scene
        // object itself.
        internal ref SceneObject? Item => ref Private.lostItem(mission);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject? lostItem(BringBackMission owner);
    }
}
