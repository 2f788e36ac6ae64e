using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// The display during a race: the player's place and score, the robber, the time.
public sealed partial class QEL_GameView
{
    private const float MarkerCircle = 22, DegreesToRadians = 3.14f / 180;

    /// <summary>The letters and points that fly to their counter.</summary>
    public static SceneObject[] MP_WordFindingPickupText = [];

    internal static readonly Color RaceWarningColor = new(1, 0.25f, 0.2f);

    private static readonly CachedText<int> racePlace = new(), raceItems = new(), raceCoins = new(), racingHeroEnergy = new(percent), racingRobberEnergy = new(percent);
    private static readonly CachedText<float> racingRobberDistance = new(static way => string.Create(CultureInfo.InvariantCulture, $"{way:f1} m"));

    private static MP_GameCanvasData RaceDisplay => pHero.pMP_GameCanvasData;

    /// <summary>Whether place and time are shown below the header, as in a chase and in a race for words. In other races they are part of it.</summary>
    private static bool IsTimeBelowHeader => pHero.IsChase || pHero.Mission == MissionTypes.MT_WordFinding;

    /// <summary>The text that shows the remaining time of the race.</summary>
    internal static Text RaceTime => IsTimeBelowHeader ? RaceDisplay.obj_GameCanvas_Image_Time.Widget<Text>("Text_Time") : RaceDisplay.Head<Text>("OneObjParent/Image_Time/Text_Time");

    private static Text placeText(string text) => IsTimeBelowHeader ? RaceDisplay.obj_GameCanvas_Image_Pos.Widget<Text>(text) : RaceDisplay.Head<Widget>("OneObjParent").Object.Widget<Text>(text);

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
        coin.Place = coin.Place with { X = chase ? 32 : -32 };

        showHead("Image_Head", chase || words);
        showHead("HeroPar", chase);
        showHead("AIPar", chase);
        showHead("One_Obj", !chase && !words);
        showHead("OneObjParent", !chase && !words);
        showHead("Word_Text", words);

        SceneObject panel = pMultiplayerManager.MP_Game_canvas;
        panel.Widget("GameEndTime").IsActive = false;
        for (int letter = 0; letter < 4; letter++) panel.Widget($"Char_{letter}").IsActive = false;
        coin.Object.Widget<Text>("CoinCnt_Text").Value = display.Head<Text>("One_Obj/1Obj1_Text").Value = "0";
        display.Head<Image>("One_Obj/1Obj1_Image").Picture = goal;
        foreach (SceneObject bar in display.obj_GameCanvas_Image_Rank.Children) bar.Widget<Image>("Goal").Picture = goal;
        placeText("Tot_Text").Value = $"{QEL_MP_NetworkManager.players.Count}";
        RaceTime.Color = Color.White;
        if (chase) display.obj_GameCanvas_Image_Score.Widget<Text>("Score_Title").Value = QEL_Constants.Score;
        if (words) beginWords();

        static void showHead(string group, bool shown) => RaceDisplay.obj_GameCanvas_Image_ObjHead.Widget(group).IsActive = shown;
    }

    private static void beginWords()
    {
        RaceDisplay.Head<Text>("Word_Text/Score_Title").Value = QEL_Constants.Score;
        RaceDisplay.Head<Text>("Word_Text/Word_Score").Value = "0";
        pHero.MP_FillWord();
    }

    // ---- Each frame

    public static void MP_draw_GameScreen()
    {
        foreach (playerInfo player in QEL_MP_NetworkManager.players)
            if (player.isLocalPlayer) racePlace.Show(placeText("Pos_Text"), player.playerGroupRank);

        if (pHero.IsChase) drawRacingChase();
        else if (pHero.Mission is MissionTypes.MT_Challenges or MissionTypes.MT_Collection)
        {
            raceItems.Show(RaceDisplay.Head<Text>("One_Obj/1Obj1_Text"), pHero.nCollectedItemCount);
            if (pHero.Mission == MissionTypes.MT_Collection) return;
            drawRaceCoins();
            if (pHero.pMissionData.nChallengesInnerItemType is (int)ChallengesTypes.CT_Kick or (int)ChallengesTypes.CT_Throw) drawRacingRobber();
        }
    }

    private static void drawRacingChase()
    {
        drawRacingRobber();
        drawRaceCoins();
        RaceDisplay.obj_GameCanvas_Image_Score.Widget<Text>("Score_Text").Value = pHero.sDispChaseScore;
        racingHeroEnergy.Show(RaceDisplay.Head<Text>("HeroPar/HeroHealth_Text"), (int)(nHealth_hero * 100));
        racingRobberEnergy.Show(RaceDisplay.Head<Text>("AIPar/AIHealth_Text"), (int)(nHelath_Enemy * 100));
        RaceDisplay.Head<Image>("HeroPar/Hero_HealthPar").Fill = nHealth_hero;
        RaceDisplay.Head<Image>("AIPar/AI_HealthPar").Fill = nHelath_Enemy;
        RaceDisplay.Head<Text>("HeroPar/Hero_Text").Value = PlayerName;
        RaceDisplay.Head<Text>("AIPar/AI_Text").Value = pHero.pAIPlayerData.ElementAtOrDefault(pHero.nAIPlayerIndex)?.Name ?? "";
    }

    private static void drawRaceCoins() => raceCoins.Show(RaceDisplay.obj_GameCanvas_Image_Coin.Widget<Text>("CoinCnt_Text"), QEL_Constants.nNoOfCollectedCoins);

    private static void drawRacingRobber()
    {
        SceneObject map = RaceDisplay.obj_GameCanvas_AI_MapObj;
        float angle = enemyAngle * DegreesToRadians;
        Image robber = map.Widget<Image>("AIObj");
        robber.Place = MarkerCircle * new Vector2(MathF.Sin(angle), MathF.Cos(angle));
        robber.Picture = pHero.enemyFaceSprite.ElementAtOrDefault(pHero.nAIPlayerIndex);
        map.Widget<Image>("HeroFace").Picture = pHero.heroFaceSprites.ElementAtOrDefault(pHero.nHeroIndex);
        racingRobberDistance.Show(map.Widget<Text>("Text_Dist"), fDirMapDist);
    }

    /// <summary>Returns the widget with the score above a group of racers. The group with the lowest score comes first.</summary>
    internal static SceneObject getGroupScoreWidget(int bar) => RaceDisplay.obj_GameCanvas_Image_Rank.Children[bar];
}
