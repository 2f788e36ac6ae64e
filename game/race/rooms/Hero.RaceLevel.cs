using System.Text.RegularExpressions;
using Engine;

namespace Game;

// Race levels: creates the level of a race and shows its goal.
public sealed partial class Hero
{
    private const int LetterSlotsPerWord = 7;

    private static readonly Color missingLetterColor = new(0.83137256f, 0.6627451f, 0.37254903f), foundLetterColor = new(0.45f, 1, 0.3f);

#nullable disable annotations
    public RaceDisplay RaceDisplay;
#nullable restore annotations

    internal void PrepareRace(int level)
    {
        GameView.RandomNumbers.BeginRace();
        PrepareRun(level);
        PrepareRaceDisplay();
    }

    /// <summary>Creates the mission data for the current race level.</summary>
    internal void LoadRaceLevel()
    {
        LevelKind kind = LevelSequence.GetRaceLevelKind(LevelIndex);
        Mission = LevelIndex < LevelSequence.FirstRaceCount ? LevelGenerator.GetStarterRaceLevel(kind) : LevelGenerator.GenerateRaceLevel(kind);
        StartStreets.ChooseStreetFor(Mission, HeroPath.WaypointCounts);
        Mission.ResetResults();
        Mission.SpeedFactor = 1;
        ApplyRobberData();
        ReportMission(LevelIndex, CurrentMissionType.GetReportedName(), Mission.FailedRunCount);
    }

    /// <summary>Prepares the HUD of the race, with a picture of its goal.</summary>
    internal void PrepareRaceDisplay()
    {
        Picture? goalPicture = IsInChase ? ChaseIcon : CurrentMissionType switch
        {
            MissionType.Collection => GoalItemPicture,
            MissionType.Word => wordIcon,
            MissionType.Challenge => SetGoalTextAndGetPicture(),
            _ => null,
        };
        GameView.ShowRaceDisplay(goalPicture);
    }

    // Sets the goal text of a race, and returns the picture for it. The text contains no number, because the racer with the most jumps, slides,
    // throws or kicks wins.
    private Picture? SetGoalTextAndGetPicture()
    {
        (string goalText, string pictureName, Picture? picture) = Mission.ChallengeType switch
        {
            ChallengeType.Kick => (RemoveGoalNumber(Constants.KickBalls, "2"), Constants.BallPicturePath, BallPictures[RequestedThrowables.BallKind]),
            ChallengeType.Throw => (RemoveGoalNumber(RequestedThrowables.BottleGoalTexts[RequestedThrowables.BottleKind], "2"),
                Constants.BottlePicturePath, ThrowablePictures[RequestedThrowables.BottleKind]),
            ChallengeType.Slide => (RemoveGoalNumber(Constants.SlideObstacles, "99"), Constants.SlidePicturePath, SlideIcon),
            _ => (RemoveGoalNumber(Constants.JumpHurdles, "99"), Constants.JumpPicturePath, JumpIcon),
        };
        GameView.GoalText = goalText;
        GameView.GoalPictureName = pictureName;
        return picture;

        static string RemoveGoalNumber(string goalSentence, string number) =>
            RemoveNumber(goalSentence, number, GameView.Languages[GameView.LanguageIndex]);
    }

    /// <summary>
    /// Removes the number from a text, so that "Jump over 99 obstacles" becomes "Jump over obstacles". French needs an article instead. In Japanese,
    /// the counter word is removed too.
    /// </summary>
    internal static string RemoveNumber(string sentence, string number, string language) =>
        Regex.Replace(sentence, $"{number}[本個回]?", language == "French" ? "des" : "").Replace("  ", " ", StringComparison.Ordinal);

    // ---- Words whose letters the player has to find

    private Text GetLetterWidget(int wordIndex, int slotIndex) =>
        RaceDisplay.GetHeaderWidget<Text>($"Word_Text/Word{wordIndex + 1}/Char_{slotIndex}");

    /// <summary>
    /// Shows the five words that the player has to complete in a word race. Each letter has its own slot. The first word is aligned to the right, the
    /// third one to the left, and the others are centred.
    /// </summary>
    internal void ShowRaceWords()
    {
        for (int wordIndex = 0; wordIndex < GameView.RaceData.IsWordFound.Length; wordIndex++)
        {
            string letters = Mission.RaceWords.ElementAtOrDefault(wordIndex) ?? "";
            int firstSlot = wordIndex switch { 0 => LetterSlotsPerWord - letters.Length, 2 => 0, _ => (LetterSlotsPerWord - letters.Length) / 2 };
            for (int slotIndex = 0; slotIndex < LetterSlotsPerWord; slotIndex++)
            {
                Text text = GetLetterWidget(wordIndex, slotIndex);
                text.Value = slotIndex >= firstSlot && slotIndex - firstSlot < letters.Length ? letters[slotIndex - firstSlot].ToString() : "";
                text.Color = missingLetterColor;
                RaceDisplay.GetHeaderWidget<Image>($"Word_Text/Word{wordIndex + 1}/Tile{slotIndex}").IsEnabled = text.Value.Length > 0;
            }
        }
    }
}
