using System.Globalization;
using static Game.Constants;

namespace Game;

// The text and the picture that show the goal of a mission.
public sealed partial class Hero
{
    private void UpdateGoalDisplay()
    {
        ShowGoalPictures();
        if (IsInChase)
        {
            if (IsInRace) GameView.GoalText = CatchRobber;
            return;
        }
        if (IsMissionOfType(MissionType.Catch) && IsInRace) return;
        GameView.GoalText = GetGoalText(Mission, LevelIndex, CollectTheseObjects, "\n") ?? GameView.GoalText;
        GameView.GoalPictureName = GetGoalPictureName() ?? GameView.GoalPictureName;
    }

    /// <summary>Returns the sentence that describes the goal in the mission dialog, or null if there is none.</summary>
    private static string? GetGoalText(
        Mission level, int levelIndex, string collectionGoalText, string numberPrefix) => level.Type switch
        {
            MissionType.Collection => collectionGoalText,
            MissionType.MultipleCollection => CollectTheseObjects,
            MissionType.Word => FindWord,
            MissionType.BringBack => GetTranslation(level.BringBackItemType.ToString()),
            MissionType.Challenge => level.ChallengeType switch
            {
                ChallengeType.Kick => InsertTargetCount(Constants.KickBalls, "2", level),
                ChallengeType.Throw => InsertTargetCount(RequestedThrowables.BottleGoalTexts[levelIndex % 7], "2", level),
                ChallengeType.Jump => InsertTargetCount(JumpHurdles, "99", level),
                ChallengeType.Slide => InsertTargetCount(SlideObstacles, "99", level),
                _ => null,
            },
            MissionType.Catch => level.CatchingMode switch
            {
                CatchingMode.Time => InsertTargetCount(GetTranslation("CatchRobInSec"), "999", level, numberPrefix),
                CatchingMode.Distance => InsertTargetCount(GetTranslation("CatchRobInMts"), "999", level, numberPrefix),
                CatchingMode.EnergyLeft => CatchRobber,
                _ => null,
            },
            _ => levelIndex switch
            {
                Lesson.ChaseIndex => LearnChase,
                Lesson.ThrowIndex => ThrowBottles,
                Lesson.KickIndex => Constants.KickBalls,
                Lesson.CatchRobberIndex => CatchRobber,
                _ => null,
            },
        };

    private static string GetTranslation(string key) => Translator?.GetText(key) ?? "";

    // Replaces the placeholder in a translated sentence by the target of the mission, such as a number of items or seconds.
    private static string InsertTargetCount(string sentence, string placeholder, Mission level, string numberPrefix = "") =>
        sentence.Replace(placeholder, numberPrefix + level.Target.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);

    private string? GetGoalPictureName() => CurrentMissionType switch
    {
        MissionType.Collection => CollectionItemPicturePaths[(int)Mission.CollectionItemType],
        MissionType.MultipleCollection => CollectionItemPicturePaths[Mission.GetItemDetail(0, ItemDetail.Kind)],
        MissionType.BringBack => BringBackItemPicturePaths[(int)Mission.BringBackItemType],
        MissionType.Challenge => Mission.ChallengeType switch
        {
            ChallengeType.Kick => BallPicturePath,
            ChallengeType.Throw => BottlePicturePath,
            ChallengeType.Jump => JumpPicturePath,
            ChallengeType.Slide => SlidePicturePath,
            _ => null,
        },
        _ when IsInLesson => LevelIndex switch { Lesson.ThrowIndex => BottlePicturePath, Lesson.KickIndex => BallPicturePath, _ => null },
        _ => null,
    };
}
