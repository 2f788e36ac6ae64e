using System.Globalization;

namespace Game;

/// <summary>The sentence that describes the goal of a mission.</summary>
internal static class GoalText
{
    /// <summary>Returns the sentence that describes the goal, or null if there is none.</summary>
    /// <param name="collectionGoalText">The sentence for missions in which the hero collects one kind of item.</param>
    /// <param name="targetNumberPrefix">The text before the time or distance limit of a catch.</param>
    public static string? Get(Mission level, int levelIndex, string collectionGoalText, string targetNumberPrefix) => level.Type switch
    {
        MissionType.Collection => collectionGoalText,
        MissionType.MultipleCollection => Texts.CollectTheseObjects,
        MissionType.Word => Texts.FindWord,
        MissionType.BringBack => Texts.Get(level.BringBackItemType.ToString()),
        MissionType.Challenge => level.ChallengeType switch
        {
            ChallengeType.Kick => InsertTargetNumber(Texts.HitRobberWithBalls, "2", level),
            ChallengeType.Throw => InsertTargetNumber(RequestedThrowables.BottleGoalTexts[levelIndex % ThrowableKind.Bottles.Length], "2", level),
            ChallengeType.Jump => InsertTargetNumber(Texts.JumpOverObstaclesTemplate, "99", level),
            ChallengeType.Slide => InsertTargetNumber(Texts.SlideUnderObstaclesTemplate, "99", level),
            _ => null,
        },
        MissionType.Catch => level.CatchingMode switch
        {
            CatchingMode.Time => InsertTargetNumber(Texts.CatchRobberInSecondsTemplate, "999", level, targetNumberPrefix),
            CatchingMode.Distance => InsertTargetNumber(Texts.CatchRobberInMetersTemplate, "999", level, targetNumberPrefix),
            CatchingMode.EnergyLeft => Texts.CatchRobber,
            _ => null,
        },
        _ => levelIndex switch
        {
            Lesson.ChaseLevelIndex => Texts.LearnChase,
            Lesson.ThrowLevelIndex => Texts.HitRobberWithBottles,
            Lesson.KickLevelIndex => Texts.HitRobberWithBalls,
            Lesson.CatchRobberLevelIndex => Texts.CatchRobber,
            _ => null,
        },
    };

    // Replaces the placeholder in a translated sentence by the target of the mission, such as a number of items or seconds.
    private static string InsertTargetNumber(string sentence, string numberPlaceholder, Mission level, string targetNumberPrefix = "") =>
        sentence.Replace(numberPlaceholder, targetNumberPrefix + level.Target.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
}
