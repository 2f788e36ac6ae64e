using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// The display during a race: the player's rank and score, the remaining time, the names of the racers, and the distance to the robber.
/// </summary>
public sealed partial class RaceDisplay(SceneObject panel, RaceManager raceManager)
{
    private const int LetterSlotsPerWord = 7;
    private const float LetterSlotWidth = 22, WordMargin = 5; // as in `content/panels/MP_Game_Canvas.panel`

    private static readonly Color missingLetterColor = new(0.83137256f, 0.6627451f, 0.37254903f), foundLetterColor = new(0.45f, 1, 0.3f);
    private static readonly Color lastSecondsColor = new(1, 0.25f, 0.2f);

    private readonly SceneObject rankDisplay = panel.GetWidget("Image_Position"), timeDisplay = panel.GetWidget("Image_Time"), scoreDisplay = panel.GetWidget("Image_Score");
    private readonly SceneObject robberMap = panel.GetWidget("AI_MapObj"), bringBackMap = panel.GetWidget("BB_MapObj");
    private readonly SceneObject coinDisplay = panel.GetWidget("Image_Coin"), header = panel.GetWidget("Image_ObjHead");
    private readonly SceneObject racerList = panel.GetWidget("playerlist"), groupScoreContainer = panel.GetWidget("Image_Rank");

    // The last entry isn't used.
    private readonly SceneObject[] flyingLetters = [.. Enumerable.Range(0, 4).Select(letter => panel.GetWidget($"Char_{letter}")), null!];

    private readonly CachedText<int> rankText = new(), itemCountText = new(), coinCountText = new();
    private readonly CachedText<int> heroEnergyText = new(NumberFormat.FormatPercent), robberEnergyText = new(NumberFormat.FormatPercent);
    private readonly CachedText<int> distanceText = new(NumberFormat.FormatTenthsOfMeter);
    private readonly CachedText<int> secondsLeftText = new(static seconds => RemainingTime.FormatMinutesAndSecondsWithoutHours(seconds));

    private Run Run => raceManager.Run;
    private bool IsWordRace => !Run.IsChase && Run.MissionType == MissionType.Word;

    /// <summary>Whether rank and time are below the header. Chases and word races need the header for other texts.</summary>
    private bool IsTimeBelowHeader => Run.IsChase || Run.MissionType == MissionType.Word;

    private Text TimeText => IsTimeBelowHeader ? timeDisplay.GetWidget<Text>("Text_Time") : GetHeaderWidget<Text>("OneObjParent/Image_Time/Text_Time");

    private SceneObject RankWidget => IsTimeBelowHeader ? rankDisplay : header.GetWidget("OneObjParent");

    private T GetHeaderWidget<T>(string path) where T : class => header.GetWidget<T>(path);

    // ---- At the start

    /// <summary>Shows the widgets for this kind of race, and hides the others.</summary>
    internal void ShowWidgetsForRaceKind(Picture? goalPicture)
    {
        bool isChase = Run.IsChase, isWordRace = IsWordRace;
        bool isChallenge = Run.IsMissionOfType(MissionType.Challenge);
        bool hasRobber = isChase || Run.Challenge is ChallengeType.Kick or ChallengeType.Throw;

        rankDisplay.IsActive = timeDisplay.IsActive = isChase || isWordRace;
        scoreDisplay.IsActive = isChase;
        robberMap.IsActive = hasRobber;
        coinDisplay.IsActive = isChase || isChallenge;
        bringBackMap.IsActive = false;
        Widget coin = coinDisplay.Get<Widget>()!;
        coin.AnchoredPosition = coin.AnchoredPosition with { X = isChase ? 32 : -32 };

        SetHeaderGroupVisible("Image_Head", isChase || isWordRace);
        SetHeaderGroupVisible("HeroPar", isChase);
        SetHeaderGroupVisible("AIPar", isChase);
        SetHeaderGroupVisible("One_Obj", !isChase && !isWordRace);
        SetHeaderGroupVisible("OneObjParent", !isChase && !isWordRace);
        SetHeaderGroupVisible("Word_Text", isWordRace);

        panel.GetWidget("GameEndTime").IsActive = false;
        for (int letter = 0; letter < 4; letter++) flyingLetters[letter].IsActive = false;
        coinDisplay.GetWidget<Text>("CoinCnt_Text").Value = GetHeaderWidget<Text>("One_Obj/1Obj1_Text").Value = "0";
        GetHeaderWidget<Image>("One_Obj/1Obj1_Image").Picture = goalPicture;
        foreach (SceneObject bar in groupScoreContainer.Children) bar.GetWidget<Image>("Goal").Picture = goalPicture;
        RankWidget.GetWidget<Text>("Tot_Text").Value = $"{raceManager.Racers.Count}";
        TimeText.Color = Color.White;
        if (isWordRace)
        {
            GetHeaderWidget<Text>("Word_Text/Word_Score").Value = "0";
            ShowWords();
        }

        void SetHeaderGroupVisible(string groupName, bool isVisible) => header.GetWidget(groupName).IsActive = isVisible;
    }

    // ---- Each frame

    internal void Update()
    {
        foreach (Racer racer in raceManager.Racers)
            if (racer.IsLocal) rankText.ShowIfChanged(RankWidget.GetWidget<Text>("Pos_Text"), racer.RankWithTies);

        if (Run.IsChase) UpdateChaseDisplay();
        else if (Run.MissionType is MissionType.Challenge or MissionType.Collection)
        {
            itemCountText.ShowIfChanged(GetHeaderWidget<Text>("One_Obj/1Obj1_Text"), Run.MissionProgress.ProgressTowardsTarget);
            if (Run.MissionType == MissionType.Collection) return;
            UpdateCoinCount();
            if (Run.Challenge is ChallengeType.Kick or ChallengeType.Throw) UpdateRobberMap();
        }
    }

    private void UpdateChaseDisplay()
    {
        UpdateRobberMap();
        UpdateCoinCount();
        scoreDisplay.GetWidget<Text>("Score_Text").Value = Run.Score.DisplayedPoints;
        heroEnergyText.ShowIfChanged(GetHeaderWidget<Text>("HeroPar/HeroHealth_Text"), (int)(Run.Energy.DisplayedLevel * 100));
        robberEnergyText.ShowIfChanged(GetHeaderWidget<Text>("AIPar/AIHealth_Text"), (int)(Run.Robber.EnergyLevel * 100));
        GetHeaderWidget<Image>("HeroPar/Hero_HealthPar").FillAmount = Run.Energy.DisplayedLevel;
        GetHeaderWidget<Image>("AIPar/AI_HealthPar").FillAmount = Run.Robber.EnergyLevel;
        GetHeaderWidget<Text>("HeroPar/Hero_Text").Value = Run.Profile.NickName.ChosenNameOrYou;
        GetHeaderWidget<Text>("AIPar/AI_Text").Value = Run.Town.Robbers.Profiles.ElementAtOrDefault(Run.RobberIndex)?.Name ?? "";
    }

    private void UpdateCoinCount() => coinCountText.ShowIfChanged(coinDisplay.GetWidget<Text>("CoinCnt_Text"), Run.Score.CoinCount);

    private void UpdateRobberMap()
    {
        Image robber = robberMap.GetWidget<Image>("AIObj");
        robber.AnchoredPosition = SmallMap.GetPosition(Run.TargetDirection.RobberDegrees);
        robber.Picture = Run.Town.Robbers.Faces.ElementAtOrDefault(Run.RobberIndex);
        robberMap.GetWidget<Image>("HeroFace").Picture = Run.Hero.Characters.CurrentFace;
        distanceText.ShowIfChanged(robberMap.GetWidget<Text>("Text_Dist"), Run.TargetDirection.DistanceInTenthsOfMeter);
    }

    /// <summary>Shows the remaining time. In the last seconds, a large number and a sound accompany it.</summary>
    internal void ShowSecondsLeft(int seconds)
    {
        Text text = TimeText;
        if (!secondsLeftText.ShowIfChanged(text, seconds) || seconds is <= 0 or >= RaceController.FinalCountdownSeconds) return;

        text.Color = lastSecondsColor;
        text.Object.Get<ClipPlayer>()?.Play();
        SceneObject largeNumber = panel.GetWidget("GameEndTime");
        largeNumber.Get<Text>()!.Value = text.Value[^1..];
        largeNumber.IsActive = true;
        largeNumber.Get<ClipPlayer>()!.Play();
        Run.Sounds.Play("beep", 0.6f);
    }

    // ---- Points and coins

    /// <summary>The widget to which the text "+1" flies when the player gets a point.</summary>
    internal Widget PointCounterWidget => GetHeaderWidget<Widget>("One_Obj/1Obj1_Text");

    internal void AnimatePointCounter() => GetHeaderWidget<ClipPlayer>("One_Obj/1Obj1_Image").Play();

    /// <summary>The widget to which collected coins fly. Null if this race shows no coins.</summary>
    internal Widget? CoinCounterWidget => coinDisplay.IsVisible ? coinDisplay.GetWidget<Widget>("Coin") : null;

    internal void AnimateCoinCounter() => coinDisplay.Get<ClipPlayer>()!.Play();

    // ---- Words whose letters the player has to find

    /// <summary>The widgets of the letters that fly to the words.</summary>
    internal IReadOnlyList<SceneObject> FlyingLetters => flyingLetters;

    /// <summary>
    /// Shows the five words that the player has to complete in a word race. Each letter has its own slot. Programs that use the old names (given/)
    /// expect the first word in the last slots, the third one in the first slots, and the others in the middle. Therefore the lines are moved, so that
    /// all words begin below each other.
    /// </summary>
    internal void ShowWords()
    {
        int emptyColumnCount = LetterSlotsPerWord - Run.Mission.RaceWords.Max(static word => word?.Length ?? 0);
        Widget plate = GetHeaderWidget<Widget>("Word_Text/Plate");
        plate.Size = plate.Size with { X = (LetterSlotsPerWord - emptyColumnCount) * LetterSlotWidth + 2 * WordMargin };
        for (int wordIndex = 0; wordIndex < RaceScore.WordCount; wordIndex++)
        {
            string letters = Run.Mission.RaceWords.ElementAtOrDefault(wordIndex) ?? "";
            int firstSlot = wordIndex switch { 0 => LetterSlotsPerWord - letters.Length, 2 => 0, _ => (LetterSlotsPerWord - letters.Length) / 2 };
            Widget line = GetHeaderWidget<Widget>($"Word_Text/Word{wordIndex + 1}");
            line.AnchoredPosition = line.AnchoredPosition with { X = (emptyColumnCount - firstSlot) * LetterSlotWidth - WordMargin };
            for (int slotIndex = 0; slotIndex < LetterSlotsPerWord; slotIndex++)
            {
                Text text = GetLetterText(wordIndex, slotIndex);
                text.Value = slotIndex >= firstSlot && slotIndex - firstSlot < letters.Length ? letters[slotIndex - firstSlot].ToString() : "";
                text.Color = missingLetterColor;
                GetHeaderWidget<Image>($"Word_Text/Word{wordIndex + 1}/Tile{slotIndex}").IsEnabled = text.Value.Length > 0;
            }
        }
    }

    private Text GetLetterText(int wordIndex, int slotIndex) => GetHeaderWidget<Text>($"Word_Text/Word{wordIndex + 1}/Char_{slotIndex}");

    /// <summary>Marks a letter of a word as found, and returns its widget.</summary>
    internal Text MarkLetterAsFound(int wordIndex, int letterIndex)
    {
        int firstSlot = Enumerable.Range(0, LetterSlotsPerWord).First(slotIndex => GetLetterText(wordIndex, slotIndex).Value.Length > 0);
        Text letter = GetLetterText(wordIndex, firstSlot + letterIndex);
        letter.Color = foundLetterColor;
        return letter;
    }

    internal void ShowLetterPoints(int points) => GetHeaderWidget<Text>("Word_Text/Word_Score").Value = $"{points}";

    // ---- The racers

    /// <summary>The lines with the names of the racers. Each line has the seat number of its racer as its name.</summary>
    internal IReadOnlyList<SceneObject> RacerNameLines => racerList.Children;

    internal Text GetRacerNameText(Racer racer) => racerList.GetWidget<Text>(racer.SeatNumber.ToString(CultureInfo.InvariantCulture));

    internal void HideRacerNames()
    {
        foreach (SceneObject line in RacerNameLines) line.IsActive = false;
    }

    /// <summary>Returns the widget that shows the score of a group of racers. Group 0 has the lowest score.</summary>
    internal SceneObject GetGroupScoreObject(int groupIndex) => groupScoreContainer.Children[groupIndex];
}
