using System.Globalization;
using static Game.Constants;

namespace Game;

/// <summary>The text and the picture that describe the goal of a mission in its dialog.</summary>
internal static class GoalDescription
{
    /// <summary>Returns the sentence that describes the goal, or null if there is none.</summary>
    /// <param name="collectionText">The sentence for missions in which the hero collects one kind of item.</param>
    /// <param name="numberPrefix">The text before the time or distance limit of a catch.</param>
    public static string? GetText(Mission level, int levelIndex, string collectionText, string numberPrefix) => level.Type switch
    {
        MissionType.Collection => collectionText,
        MissionType.MultipleCollection => CollectTheseObjects,
        MissionType.Word => FindWord,
        MissionType.BringBack => Hero.GetTranslation(level.BringBackItemType.ToString()),
        MissionType.Challenge => level.ChallengeType switch
        {
            ChallengeType.Kick => InsertTarget(KickBalls, "2", level),
            ChallengeType.Throw => InsertTarget(RequestedThrowables.BottleGoalTexts[levelIndex % 7], "2", level),
            ChallengeType.Jump => InsertTarget(JumpHurdles, "99", level),
            ChallengeType.Slide => InsertTarget(SlideObstacles, "99", level),
            _ => null,
        },
        MissionType.Catch => level.CatchingMode switch
        {
            CatchingMode.Time => InsertTarget(Hero.GetTranslation("CatchRobInSec"), "999", level, numberPrefix),
            CatchingMode.Distance => InsertTarget(Hero.GetTranslation("CatchRobInMts"), "999", level, numberPrefix),
            CatchingMode.EnergyLeft => CatchRobber,
            _ => null,
        },
        _ => levelIndex switch
        {
            Lesson.ChaseIndex => LearnChase,
            Lesson.ThrowIndex => ThrowBottles,
            Lesson.KickIndex => KickBalls,
            Lesson.CatchRobberIndex => CatchRobber,
            _ => null,
        },
    };

    // Replaces the placeholder in a translated sentence by the target of the mission, such as a number of items or seconds.
    private static string InsertTarget(string sentence, string placeholder, Mission level, string numberPrefix = "") =>
        sentence.Replace(placeholder, numberPrefix + level.Target.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);

    /// <summary>Returns the path of the picture that shows the goal, or null if there is none.</summary>
    public static string? GetPicturePath(Mission level, int levelIndex, bool isLesson) => level.Type switch
    {
        MissionType.Collection => Hero.CollectionItemPicturePaths[(int)level.CollectionItemType],
        MissionType.MultipleCollection => Hero.CollectionItemPicturePaths[level.GetItemDetail(0, ItemDetail.Kind)],
        MissionType.BringBack => Hero.BringBackItemPicturePaths[(int)level.BringBackItemType],
        MissionType.Challenge => level.ChallengeType switch
        {
            ChallengeType.Kick => BallPicturePath,
            ChallengeType.Throw => BottlePicturePath,
            ChallengeType.Jump => JumpPicturePath,
            ChallengeType.Slide => SlidePicturePath,
            _ => null,
        },
        _ when isLesson => levelIndex switch { Lesson.ThrowIndex => BottlePicturePath, Lesson.KickIndex => BallPicturePath, _ => null },
        _ => null,
    };
}
