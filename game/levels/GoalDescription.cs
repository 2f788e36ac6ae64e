using System.Globalization;
using static Game.Constants;

namespace Game;

/// <summary>The text and the picture that describe the goal of the current run in its dialog.</summary>
internal sealed class GoalDescription(Run run)
{
    private const string NoPictureMarker = "Null";

    private string picturePath = null!; // set at the start of each mission and race

    /// <summary>The text of the goal. Set at the start of each mission and race.</summary>
    public string Text { get; private set; } = null!;

    /// <summary>Whether the goal has a picture, for example of a ball. Otherwise the dialog shows the robber or a word.</summary>
    public bool HasPicture => picturePath != NoPictureMarker;

    /// <summary>Stores the text and the picture for the current mission.</summary>
    public void UpdateForMission()
    {
        picturePath = NoPictureMarker;
        if (run.IsRace && run.IsMissionOfType(MissionType.Catch)) return;
        Text = GetGoalText(run.Mission, run.LevelIndex, Texts.CollectTheseObjects, "\n") ?? Text;
        picturePath = GetPicturePath(run.Mission, run.LevelIndex, run.IsLesson) ?? NoPictureMarker;
    }

    public void UpdateForChaseRace() => Text = Texts.CatchRobber;

    /// <summary>Stores the text and the picture for a race in which the racers jump, slide, throw or kick.</summary>
    public void UpdateForChallengeRace(string goalText, string goalPicturePath) => (Text, picturePath) = (goalText, goalPicturePath);

    /// <summary>Returns the sentence that describes the goal, or null if there is none.</summary>
    /// <param name="collectionGoalText">The sentence for missions in which the hero collects one kind of item.</param>
    /// <param name="targetNumberPrefix">The text before the time or distance limit of a catch.</param>
    public static string? GetGoalText(Mission level, int levelIndex, string collectionGoalText, string targetNumberPrefix) => level.Type switch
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

    /// <summary>Returns the path of the picture that shows the goal, or null if there is none.</summary>
    private static string? GetPicturePath(Mission level, int levelIndex, bool isLesson) => level.Type switch
    {
        MissionType.Collection => GamePictures.GetPicturePath(level.CollectionItemType),
        MissionType.MultipleCollection => GamePictures.GetPicturePath((CollectionItemType)level.GetItemDetail(0, ItemDetail.Kind)),
        MissionType.BringBack => GamePictures.GetPicturePath(level.BringBackItemType),
        MissionType.Challenge => level.ChallengeType switch
        {
            ChallengeType.Kick => BallPicturePath,
            ChallengeType.Throw => BottlePicturePath,
            ChallengeType.Jump => JumpPicturePath,
            ChallengeType.Slide => SlidePicturePath,
            _ => null,
        },
        _ when isLesson => levelIndex switch { Lesson.ThrowLevelIndex => BottlePicturePath, Lesson.KickLevelIndex => BallPicturePath, _ => null },
        _ => null,
    };
}
