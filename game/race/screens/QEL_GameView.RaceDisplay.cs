using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// The display during a race: the player's rank and score, the distance to the robber, and the remaining time.
public sealed partial class QEL_GameView
{
    private const float RaceMapRadius = 22, DegreesToRadians = 3.14f / 180;

    /// <summary>The widgets that show collected letters and points while they fly to their place in the display.</summary>
    public static SceneObject[] MP_WordFindingPickupText = [];

    internal static readonly Color RaceWarningColor = new(1, 0.25f, 0.2f);

    private static readonly CachedText<int> racePlaceText = new(), raceItemsText = new(), raceCoinsText = new(), raceHeroEnergyText = new(formatPercent), raceRobberEnergyText = new(formatPercent);
    private static readonly CachedText<float> raceRobberDistanceText = new(static way => string.Create(CultureInfo.InvariantCulture, $"{way:f1} m"));

    private static MP_GameCanvasData RaceDisplay => pHero.pMP_GameCanvasData;

    /// <summary>
    /// Whether rank and time are shown below the header, as in a chase and in a race for words. In other races they are part of the header.
    /// </summary>
    private static bool IsTimeBelowHeader => pHero.IsChase || pHero.Mission == MissionTypes.MT_WordFinding;

    /// <summary>The text that shows the remaining time of the race.</summary>
    internal static Text RaceTimeText => IsTimeBelowHeader ? RaceDisplay.obj_GameCanvas_Image_Time.GetWidget<Text>("Text_Time") : RaceDisplay.GetHeaderWidget<Text>("OneObjParent/Image_Time/Text_Time");

    private static Text findPlaceText(string text) => IsTimeBelowHeader ? RaceDisplay.obj_GameCanvas_Image_Pos.GetWidget<Text>(text) : RaceDisplay.GetHeaderWidget<Widget>("OneObjParent").Object.GetWidget<Text>(text);

    // ---- At the start

    /// <summary>Shows the widgets that this kind of race needs, and hides the others.</summary>
    internal static void beginRaceDisplay(Picture? goal)
    {
        MP_GameCanvasData display = RaceDisplay;
        bool chase = pHero.IsChase, words = !chase && pHero.Mission == MissionTypes.MT_WordFinding, challenge = pHero.IsOnMission(MissionTypes.MT_Challenges);
        bool robber = chase || challenge && pHero.pMissionData.nChallengesInnerItemType is (int)ChallengesTypes.CT_Kick or (int)ChallengesTypes.CT_Throw;

        display.obj_GameCanvas_Image_Pos.IsActive = display.obj_GameCanvas_Image_Time.IsActive = chase || words;
        display.obj_GameCanvas_Image_Score.IsActive = chase;
        display.obj_GameCanvas_AI_MapObj.IsActive = robber;
        display.obj_GameCanvas_Image_Coin.IsActive = chase || challenge;
        display.obj_GameCanvas_BB_MapObj.IsActive = false;
        Widget coin = display.obj_GameCanvas_Image_Coin.Get<Widget>()!;
        coin.AnchoredPosition = coin.AnchoredPosition with { X = chase ? 32 : -32 };

        showHead("Image_Head", chase || words);
        showHead("HeroPar", chase);
        showHead("AIPar", chase);
        showHead("One_Obj", !chase && !words);
        showHead("OneObjParent", !chase && !words);
        showHead("Word_Text", words);

        SceneObject panel = pMultiplayerManager.MP_Game_canvas;
        panel.GetWidget("GameEndTime").IsActive = false;
        for (int letter = 0; letter < 4; letter++) panel.GetWidget($"Char_{letter}").IsActive = false;
        coin.Object.GetWidget<Text>("CoinCnt_Text").Value = display.GetHeaderWidget<Text>("One_Obj/1Obj1_Text").Value = "0";
        display.GetHeaderWidget<Image>("One_Obj/1Obj1_Image").Picture = goal;
        foreach (SceneObject bar in display.obj_GameCanvas_Image_Rank.Children) bar.GetWidget<Image>("Goal").Picture = goal;
        findPlaceText("Tot_Text").Value = $"{QEL_MP_NetworkManager.players.Count}";
        RaceTimeText.Color = Color.White;
        if (chase) display.obj_GameCanvas_Image_Score.GetWidget<Text>("Score_Title").Value = QEL_Constants.Score;
        if (words) showWords();

        static void showHead(string group, bool shown) => RaceDisplay.obj_GameCanvas_Image_ObjHead.GetWidget(group).IsActive = shown;
    }

    private static void showWords()
    {
        RaceDisplay.GetHeaderWidget<Text>("Word_Text/Score_Title").Value = QEL_Constants.Score;
        RaceDisplay.GetHeaderWidget<Text>("Word_Text/Word_Score").Value = "0";
        pHero.MP_FillWord();
    }

    // ---- Each frame

    public static void MP_draw_GameScreen()
    {
        foreach (playerInfo player in QEL_MP_NetworkManager.players)
            if (player.isLocalPlayer) racePlaceText.Show(findPlaceText("Pos_Text"), player.playerGroupRank);

        if (pHero.IsChase) updateRaceChase();
        else if (pHero.Mission is MissionTypes.MT_Challenges or MissionTypes.MT_Collection)
        {
            raceItemsText.Show(RaceDisplay.GetHeaderWidget<Text>("One_Obj/1Obj1_Text"), pHero.nCollectedItemCount);
            if (pHero.Mission == MissionTypes.MT_Collection) return;
            updateRaceCoins();
            if (pHero.pMissionData.nChallengesInnerItemType is (int)ChallengesTypes.CT_Kick or (int)ChallengesTypes.CT_Throw) updateRaceRobber();
        }
    }

    private static void updateRaceChase()
    {
        updateRaceRobber();
        updateRaceCoins();
        RaceDisplay.obj_GameCanvas_Image_Score.GetWidget<Text>("Score_Text").Value = pHero.sDispChaseScore;
        raceHeroEnergyText.Show(RaceDisplay.GetHeaderWidget<Text>("HeroPar/HeroHealth_Text"), (int)(nHealth_hero * 100));
        raceRobberEnergyText.Show(RaceDisplay.GetHeaderWidget<Text>("AIPar/AIHealth_Text"), (int)(nHelath_Enemy * 100));
        RaceDisplay.GetHeaderWidget<Image>("HeroPar/Hero_HealthPar").FillAmount = nHealth_hero;
        RaceDisplay.GetHeaderWidget<Image>("AIPar/AI_HealthPar").FillAmount = nHelath_Enemy;
        RaceDisplay.GetHeaderWidget<Text>("HeroPar/Hero_Text").Value = PlayerName;
        RaceDisplay.GetHeaderWidget<Text>("AIPar/AI_Text").Value = pHero.pAIPlayerData.ElementAtOrDefault(pHero.nAIPlayerIndex)?.Name ?? "";
    }

    private static void updateRaceCoins() => raceCoinsText.Show(RaceDisplay.obj_GameCanvas_Image_Coin.GetWidget<Text>("CoinCnt_Text"), QEL_Constants.nNoOfCollectedCoins);

    private static void updateRaceRobber()
    {
        SceneObject map = RaceDisplay.obj_GameCanvas_AI_MapObj;
        float angle = enemyAngle * DegreesToRadians;
        Image robber = map.GetWidget<Image>("AIObj");
        robber.AnchoredPosition = RaceMapRadius * new Vector2(MathF.Sin(angle), MathF.Cos(angle));
        robber.Picture = pHero.enemyFaceSprite.ElementAtOrDefault(pHero.nAIPlayerIndex);
        map.GetWidget<Image>("HeroFace").Picture = pHero.heroFaceSprites.ElementAtOrDefault(pHero.nHeroIndex);
        raceRobberDistanceText.Show(map.GetWidget<Text>("Text_Dist"), fDirMapDist);
    }

    /// <summary>Returns the widget that shows the score above a group of racers. The group with the lowest score has index 0.</summary>
    internal static SceneObject getGroupScoreWidget(int bar) => RaceDisplay.obj_GameCanvas_Image_Rank.Children[bar];
}
