/*
 * Sets up and refreshes the HUD of a race, whose layout depends on whether Hero is in a chase, a
 * word race or another mission. ShowRaceDisplay runs once Hero's mission and the list of racers
 * are known: it turns widgets on or off and resets texts. UpdateRaceDisplay then refreshes the
 * values each frame, and branches by the same kinds of race. Both find the rank through
 * RaceRankWidget, which picks the widget that belongs to the current layout.
 */
using Engine;

namespace Game;

// The HUD during a race: the player's rank and score, the remaining time, and the distance to the robber.
public sealed partial class GameView
{
    /// <summary>The text widgets for letters and points that fly to the HUD during a race.</summary>
    internal static SceneObject[] RaceFlyingLetters = [];

    internal static readonly Color RaceTimeWarningColor = new(1, 0.25f, 0.2f);

    private static readonly CachedText<int> raceRankText = new(), raceItemsText = new();

    private static RaceDisplay RaceDisplay => Hero.RaceDisplay;

    /// <summary>Whether the HUD shows rank and time below its header. Chases and word races need the header for other texts.</summary>
    private static bool IsRaceTimeBelowHeader => Hero.IsInChase || Hero.CurrentMissionType == MissionType.Word;

    /// <summary>
    /// Looked up at each call, so the result follows Hero's current mission. Callers shouldn't keep
    /// it from one race to the next.
    /// </summary>
    internal static Text RaceTimeText => IsRaceTimeBelowHeader
        ? RaceDisplay.Time.GetWidget<Text>("Text_Time")
        : RaceDisplay.GetHeaderWidget<Text>("OneObjParent/Image_Time/Text_Time");

    /// <summary>
    /// Both possible results need the children "Pos_Text" for the rank and "Tot_Text" for the
    /// number of racers.
    /// </summary>
    private static SceneObject RaceRankWidget => IsRaceTimeBelowHeader
        ? RaceDisplay.Rank
        : RaceDisplay.Header.GetWidget("OneObjParent");

    // ---- At the start

    /// <summary>Shows the widgets for this kind of race, and hides the others.</summary>
    internal static void ShowRaceDisplay(Picture? goalPicture)
    {
        RaceDisplay display = RaceDisplay;
        bool isChase = Hero.IsInChase;
        // A chase takes precedence over the mission type, so at most one of isChase and isWordRace
        // is true. Together they match IsRaceTimeBelowHeader, so the rank and time widgets
        // activated below are the ones that RaceTimeText and RaceRankWidget return.
        bool isWordRace = !isChase && Hero.CurrentMissionType == MissionType.Word;
        bool isChallenge = Hero.IsMissionOfType(MissionType.Challenge);
        bool hasRobber = isChase || Hero.CurrentChallenge is ChallengeType.Kick or ChallengeType.Throw;

        display.Rank.IsActive = display.Time.IsActive = isChase || isWordRace;
        display.Score.IsActive = isChase;
        display.RobberMap.IsActive = hasRobber;
        display.Coins.IsActive = isChase || isChallenge;
        display.BringBackMap.IsActive = false;
        Widget coin = display.Coins.Get<Widget>()!;
        // Only X depends on the kind of race; Y keeps its value.
        coin.AnchoredPosition = coin.AnchoredPosition with { X = isChase ? 32 : -32 };

        SetHeaderGroupVisible("Image_Head", isChase || isWordRace);
        SetHeaderGroupVisible("HeroPar", isChase);
        SetHeaderGroupVisible("AIPar", isChase);
        SetHeaderGroupVisible("One_Obj", !isChase && !isWordRace);
        // In these races the rank and time are inside OneObjParent, so hiding it would hide them
        // too.
        SetHeaderGroupVisible("OneObjParent", !isChase && !isWordRace);
        SetHeaderGroupVisible("Word_Text", isWordRace);

        SceneObject panel = Multiplayer.RaceDisplayPanel;
        panel.GetWidget("GameEndTime").IsActive = false;
        for (int letter = 0; letter < 4; letter++) panel.GetWidget($"Char_{letter}").IsActive = false;
        coin.Object.GetWidget<Text>("CoinCnt_Text").Value = display.GetHeaderWidget<Text>("One_Obj/1Obj1_Text").Value = "0";
        display.GetHeaderWidget<Image>("One_Obj/1Obj1_Image").Picture = goalPicture;
        foreach (SceneObject bar in display.GroupScores.Children) bar.GetWidget<Image>("Goal").Picture = goalPicture;
        // Written only at the start; UpdateRaceDisplay refreshes just the rank beside it.
        RaceRankWidget.GetWidget<Text>("Tot_Text").Value = $"{RaceConnection.Racers.Count}";
        RaceTimeText.Color = Color.White;
        if (isWordRace) ShowRaceWords();

        // A static local function can't capture the local variable display, so it goes through the
        // property.
        static void SetHeaderGroupVisible(string groupName, bool isVisible) =>
            RaceDisplay.Header.GetWidget(groupName).IsActive = isVisible;
    }

    private static void ShowRaceWords()
    {
        RaceDisplay.GetHeaderWidget<Text>("Word_Text/Word_Score").Value = "0";
        // Hero's method has the same name; without "Hero." this method would call itself
        // endlessly.
        Hero.ShowRaceWords();
    }

    // ---- Each frame

    internal static void UpdateRaceDisplay()
    {
        // Tied racers have the same SharedRank, so the HUD can show 1 for several players at once.
        foreach (Racer player in RaceConnection.Racers)
            if (player.IsLocal) raceRankText.ShowIfChanged(RaceRankWidget.GetWidget<Text>("Pos_Text"), player.SharedRank);

        // A chase is tested first, whatever the mission type. A word race matches neither branch,
        // so only its rank is updated here.
        if (Hero.IsInChase) UpdateRaceChaseDisplay();
        else if (Hero.CurrentMissionType is MissionType.Challenge or MissionType.Collection)
        {
            raceItemsText.ShowIfChanged(RaceDisplay.GetHeaderWidget<Text>("One_Obj/1Obj1_Text"), Hero.DoneCount);
            // Collection races end here, because ShowRaceDisplay shows the coins only in chases
            // and challenges.
            if (Hero.CurrentMissionType == MissionType.Collection) return;
            UpdateRaceCoinDisplay();
            if (Hero.CurrentChallenge is ChallengeType.Kick or ChallengeType.Throw) UpdateRaceRobberMap();
        }
    }

    private static void UpdateRaceChaseDisplay()
    {
        UpdateRaceRobberMap();
        UpdateRaceCoinDisplay();
        RaceDisplay.Score.GetWidget<Text>("Score_Text").Value = Hero.RunScore.DisplayedPoints;
        // The cast drops the fraction: an energy of 0.476 gives 47, and anything below 0.01 gives
        // 0 although the bar still has a sliver left.
        heroEnergyText.ShowIfChanged(RaceDisplay.GetHeaderWidget<Text>("HeroPar/HeroHealth_Text"), (int)(HeroEnergy * 100));
        robberEnergyText.ShowIfChanged(RaceDisplay.GetHeaderWidget<Text>("AIPar/AIHealth_Text"), (int)(RobberEnergy * 100));
        RaceDisplay.GetHeaderWidget<Image>("HeroPar/Hero_HealthPar").FillAmount = HeroEnergy;
        RaceDisplay.GetHeaderWidget<Image>("AIPar/AI_HealthPar").FillAmount = RobberEnergy;
        RaceDisplay.GetHeaderWidget<Text>("HeroPar/Hero_Text").Value = PlayerNameOrYou;
        // An index outside the list gives an empty name instead of an exception.
        RaceDisplay.GetHeaderWidget<Text>("AIPar/AI_Text").Value = Hero.RobberData.ElementAtOrDefault(Hero.RobberIndex)?.Name ?? "";
    }

    private static void UpdateRaceCoinDisplay() =>
        coinCountText.ShowIfChanged(RaceDisplay.Coins.GetWidget<Text>("CoinCnt_Text"), Hero.RunScore.CoinCount);

    /// <summary>
    /// Used by chases and by the challenges Kick and Throw, the same cases in which ShowRaceDisplay
    /// activates the map.
    /// </summary>
    private static void UpdateRaceRobberMap()
    {
        SceneObject map = RaceDisplay.RobberMap;
        Image robber = map.GetWidget<Image>("AIObj");
        robber.AnchoredPosition = GetSmallMapPosition(RobberDegrees);
        robber.Picture = Hero.RobberFaces.ElementAtOrDefault(Hero.RobberIndex);
        map.GetWidget<Image>("HeroFace").Picture = HeroFacePicture;
        distanceText.ShowIfChanged(map.GetWidget<Text>("Text_Dist"), GetTenthsOfMeter(SmallMapDistance));
    }

    /// <summary>Returns the widget that shows the score of a group of racers. Group 0 has the lowest score.</summary>
    internal static SceneObject GetGroupScoreWidget(int groupIndex) => RaceDisplay.GroupScores.Children[groupIndex];
}
