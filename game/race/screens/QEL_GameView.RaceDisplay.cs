using Engine;

namespace Game;

// The HUD during a race: the player's rank and score, the remaining time, and the distance to the robber.
public sealed partial class QEL_GameView
{
    /// <summary>The text widgets for letters and points that fly to the HUD during a race.</summary>
    public static SceneObject[] MP_WordFindingPickupText = [];

    internal static readonly Color RaceTimeWarningColor = new(1, 0.25f, 0.2f);

    private static readonly CachedText<int> raceRankText = new(), raceItemsText = new();

    private static MP_GameCanvasData RaceDisplay => pHero.pMP_GameCanvasData;

    /// <summary>Whether the HUD shows rank and time below its header. Chases and word races need the header for other texts.</summary>
    private static bool IsRaceTimeBelowHeader => pHero.IsInChase || pHero.CurrentMissionType == MissionTypes.MT_WordFinding;

    internal static Text RaceTimeText => IsRaceTimeBelowHeader
        ? RaceDisplay.obj_GameCanvas_Image_Time.GetWidget<Text>("Text_Time")
        : RaceDisplay.GetHeaderWidget<Text>("OneObjParent/Image_Time/Text_Time");

    private static SceneObject RaceRankWidget => IsRaceTimeBelowHeader
        ? RaceDisplay.obj_GameCanvas_Image_Pos
        : RaceDisplay.obj_GameCanvas_Image_ObjHead.GetWidget("OneObjParent");

    // ---- At the start

    /// <summary>Shows the widgets for this kind of race, and hides the others.</summary>
    internal static void ShowRaceDisplay(Picture? goalPicture)
    {
        MP_GameCanvasData display = RaceDisplay;
        bool isChase = pHero.IsInChase;
        bool isWordRace = !isChase && pHero.CurrentMissionType == MissionTypes.MT_WordFinding;
        bool isChallenge = pHero.IsMissionOfType(MissionTypes.MT_Challenges);
        bool hasRobber = isChase || pHero.CurrentChallenge is ChallengesTypes.CT_Kick or ChallengesTypes.CT_Throw;

        display.obj_GameCanvas_Image_Pos.IsActive = display.obj_GameCanvas_Image_Time.IsActive = isChase || isWordRace;
        display.obj_GameCanvas_Image_Score.IsActive = isChase;
        display.obj_GameCanvas_AI_MapObj.IsActive = hasRobber;
        display.obj_GameCanvas_Image_Coin.IsActive = isChase || isChallenge;
        display.obj_GameCanvas_BB_MapObj.IsActive = false;
        Widget coin = display.obj_GameCanvas_Image_Coin.Get<Widget>()!;
        coin.AnchoredPosition = coin.AnchoredPosition with { X = isChase ? 32 : -32 };

        SetHeaderGroupVisible("Image_Head", isChase || isWordRace);
        SetHeaderGroupVisible("HeroPar", isChase);
        SetHeaderGroupVisible("AIPar", isChase);
        SetHeaderGroupVisible("One_Obj", !isChase && !isWordRace);
        SetHeaderGroupVisible("OneObjParent", !isChase && !isWordRace);
        SetHeaderGroupVisible("Word_Text", isWordRace);

        SceneObject panel = pMultiplayerManager.MP_Game_canvas;
        panel.GetWidget("GameEndTime").IsActive = false;
        for (int letter = 0; letter < 4; letter++) panel.GetWidget($"Char_{letter}").IsActive = false;
        coin.Object.GetWidget<Text>("CoinCnt_Text").Value = display.GetHeaderWidget<Text>("One_Obj/1Obj1_Text").Value = "0";
        display.GetHeaderWidget<Image>("One_Obj/1Obj1_Image").Picture = goalPicture;
        foreach (SceneObject bar in display.obj_GameCanvas_Image_Rank.Children) bar.GetWidget<Image>("Goal").Picture = goalPicture;
        RaceRankWidget.GetWidget<Text>("Tot_Text").Value = $"{QEL_MP_NetworkManager.players.Count}";
        RaceTimeText.Color = Color.White;
        if (isWordRace) ShowRaceWords();

        static void SetHeaderGroupVisible(string groupName, bool isVisible) =>
            RaceDisplay.obj_GameCanvas_Image_ObjHead.GetWidget(groupName).IsActive = isVisible;
    }

    private static void ShowRaceWords()
    {
        RaceDisplay.GetHeaderWidget<Text>("Word_Text/Word_Score").Value = "0";
        pHero.MP_FillWord();
    }

    // ---- Each frame

    public static void MP_draw_GameScreen()
    {
        foreach (playerInfo player in QEL_MP_NetworkManager.players)
            if (player.isLocalPlayer) raceRankText.ShowIfChanged(RaceRankWidget.GetWidget<Text>("Pos_Text"), player.playerGroupRank);

        if (pHero.IsInChase) UpdateRaceChaseDisplay();
        else if (pHero.CurrentMissionType is MissionTypes.MT_Challenges or MissionTypes.MT_Collection)
        {
            raceItemsText.ShowIfChanged(RaceDisplay.GetHeaderWidget<Text>("One_Obj/1Obj1_Text"), pHero.nCollectedItemCount);
            if (pHero.CurrentMissionType == MissionTypes.MT_Collection) return;
            UpdateRaceCoinDisplay();
            if (pHero.CurrentChallenge is ChallengesTypes.CT_Kick or ChallengesTypes.CT_Throw) UpdateRaceRobberMap();
        }
    }

    private static void UpdateRaceChaseDisplay()
    {
        UpdateRaceRobberMap();
        UpdateRaceCoinDisplay();
        RaceDisplay.obj_GameCanvas_Image_Score.GetWidget<Text>("Score_Text").Value = pHero.sDispChaseScore;
        heroEnergyText.ShowIfChanged(RaceDisplay.GetHeaderWidget<Text>("HeroPar/HeroHealth_Text"), (int)(nHealth_hero * 100));
        robberEnergyText.ShowIfChanged(RaceDisplay.GetHeaderWidget<Text>("AIPar/AIHealth_Text"), (int)(nHelath_Enemy * 100));
        RaceDisplay.GetHeaderWidget<Image>("HeroPar/Hero_HealthPar").FillAmount = nHealth_hero;
        RaceDisplay.GetHeaderWidget<Image>("AIPar/AI_HealthPar").FillAmount = nHelath_Enemy;
        RaceDisplay.GetHeaderWidget<Text>("HeroPar/Hero_Text").Value = PlayerNameOrYou;
        RaceDisplay.GetHeaderWidget<Text>("AIPar/AI_Text").Value = pHero.pAIPlayerData.ElementAtOrDefault(pHero.nAIPlayerIndex)?.Name ?? "";
    }

    private static void UpdateRaceCoinDisplay() =>
        coinCountText.ShowIfChanged(RaceDisplay.obj_GameCanvas_Image_Coin.GetWidget<Text>("CoinCnt_Text"), QEL_Constants.nNoOfCollectedCoins);

    private static void UpdateRaceRobberMap()
    {
        SceneObject map = RaceDisplay.obj_GameCanvas_AI_MapObj;
        Image robber = map.GetWidget<Image>("AIObj");
        robber.AnchoredPosition = GetSmallMapPosition(enemyAngle);
        robber.Picture = pHero.enemyFaceSprite.ElementAtOrDefault(pHero.nAIPlayerIndex);
        map.GetWidget<Image>("HeroFace").Picture = HeroFacePicture;
        distanceText.ShowIfChanged(map.GetWidget<Text>("Text_Dist"), GetTenthsOfMeter(fDirMapDist));
    }

    /// <summary>Returns the widget that shows the score of a group of racers. Group 0 has the lowest score.</summary>
    internal static SceneObject GetGroupScoreWidget(int groupIndex) => RaceDisplay.obj_GameCanvas_Image_Rank.Children[groupIndex];
}
