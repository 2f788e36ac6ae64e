using static Game.Constants;
using static Game.ScreenConstants;

namespace Game;

/// <summary>The text and the picture that describe the goal of a run in its dialog. Each run has its own instance.</summary>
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
        Text = GoalText.Get(run.Mission, run.LevelIndex, Texts.CollectTheseObjects, "\n") ?? Text;
        picturePath = GetPicturePath(run.Mission, run.LevelIndex, run.IsLesson) ?? NoPictureMarker;
    }

    public void UpdateForChaseRace() => Text = Texts.CatchRobber;

    /// <summary>Stores the text and the picture for a race in which the racers jump, slide, throw or kick.</summary>
    public void UpdateForChallengeRace(string goalText, string goalPicturePath) => (Text, picturePath) = (goalText, goalPicturePath);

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
