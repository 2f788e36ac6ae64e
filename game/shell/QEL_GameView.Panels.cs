using Engine;

namespace Game;

// Builds the panels of the screens. Each is loaded once and then shown and hidden.
public sealed partial class QEL_GameView
{
    private void InstantiateCanvasPrefabs()
    {
        Inst_Canvas = false;
        buildRunDisplay();
        buildAlerts();
        NativeAdDataArray.Add("");
        Inst_Canvas = true;
    }

    // The order is that of CanvasName: by it the panels of a run are shown and hidden.
    private void buildRunDisplay()
    {
        GameCanvas = display("ChaseGameCanvas", findChase);
        CountDownCanvas = display("CountDownCanvas", findCountDown);
        Msn_SingleCollection = display("SingleCollectionCanvas", findSingleCollection);
        Msn_DoubleCollection = display("DoubleCollectionCanvas", findDoubleCollection);
        Msn_TripleCollection = display("TripleCollectionCanvas", findTripleCollection);
        BBCanvas = display("BringBackCanvas", findBringBack, "BringBackMissionCanvas");
        ChallengeMsnCanvas = display("ChallengeMissionCanvas", findChallenge);
        WordFindingCanvas = display("WordFindingCanvas", findWord);
        SplPowerShowingCanvas = display("OneSplPowerTimeCanvas", findPowers, "SplPowerShowingCanvas");
        PauseButtonCanvas = display("PauseButtonCanvas", static panel => PauseBtnInGameScreen = panel.Widget<Button>("PauseBtn"));
        HandTapCanvas = display("HandTapAnimation", static panel => HandTapParent = panel.Widget<Widget>("HandTapParent"), "HandTapCanvas");
    }

    private static void buildAlerts()
    {
        HomeScreenCanvas = panel("HomeScreenCanvas");
        NoInternetConnectionAlert = panel("NoInternetConnectionAlert");
        (noInternetAnim, noInternetAlert_Heading, noInternetAlert_Description) =
            (NoInternetConnectionAlert.Widget<ClipPlayer>("MasterObj"), NoInternetConnectionAlert.Widget<Text>("MasterObj/Heading1"), NoInternetConnectionAlert.Widget<Text>("MasterObj/Heading2"));
        NoMoreLivesCanvas = panel("NoMoreLivesCanvas");
        DailyChallengeScreenCanvas = panel("DailyChallengeScreenCanvas");
        ToastCanvas = panel("ToastCanvas");
        (Tst_Text, CoinupMove) = (ToastCanvas.Widget<Text>("ToastBg/Tst_Txt"), ToastCanvas.Widget("CoinupMove"));
        findAchievement(AchievementAlertCanvas = panel("AchievementAlertCanvas"));
        PauseAlertCanvas = panel("PauseAlertCanvas");
        MissionInfoCanvas = panel("MissionInfoCanvas");
        TutorialHandTapCanvas = panel("TutorialHandTapCanvas");
        SaveMeAlertCanvas = panel("SaveMeAlertCanvas");
        MissionEndCanvas = panel("MissionEndCanvas");
        ChaseEndCanvas = panel("ChaseEndCanvas");
        ChaseTapToContinue = panel("ChaseTapToContinue");
        DistanceExceedCanvas = panel("DistanceExceedCanvas");
        PickupAnimCanvas = panel("PickupAnimCanvas");
        EnergyReducingCanvas = panel("EnergyReducingCanvas");
        findEnergyLosses(EnergyReducingCanvas);
    }

    private static SceneObject display(string resource, Action<SceneObject> findWidgets, string? name = null)
    {
        SceneObject made = panel(resource, name);
        findWidgets(made);
        CanvasManager.addCanvas(made);
        return made;
    }

    // Shown once, so that its classes set themselves up now and not in a run.
    private static SceneObject panel(string resource, string? name = null)
    {
        SceneObject made = Panel.Load("CanvasPrefabs/" + resource);
        made.Name = name ?? resource;
        made.Active = true;
        made.Active = false;
        return made;
    }

    private static void findChase(SceneObject panel)
    {
        (headingTxt, scoreTxt) = (panel.Widget<Text>("HeadingText"), panel.Widget<Text>("ScoreNumber"));
        (nickNameTxt, robberNameTxt) = (panel.Widget<Text>("NickName"), panel.Widget<Text>("RobberName"));
        (lifebarHeroTxt, lifebarRobberTxt) = (panel.Widget<Text>("HeroLifePercent"), panel.Widget<Text>("EnemyLifePercent"));
        distanceBetweenTxt = panel.Widget("MapDock").GetBelow<Text>(hidden: true)!;
        (coinCount, ChallengeCountTxt) = (panel.Widget<Text>("CoinCount"), panel.Widget<Text>("ChallengeTargetText"));
        (heroLifeBar, heroLifeRedBar) = (panel.Widget<Image>("LifeBarHero"), panel.Widget<Image>("LifeBarHeroRed"));
        (EnemyLifeBar, EnemyLifeRedBar) = (panel.Widget<Image>("LifeBarEnemy"), panel.Widget<Image>("LifeBarEnemyRed"));
        (HeroFaceImg, EnemyFaceImg) = (panel.Widget<Image>("HeroFace"), panel.Widget<Image>("EnemyFace"));
        EnemyFace = EnemyFaceImg;
        (ChallengeImg, ChaseTintImg, ChaseCoinImg) =
            (panel.Widget<Image>("ChallengeImage"), panel.Widget<Image>("TintImage"), panel.Widget<Image>("CoinImage"));
    }

    private void findCountDown(SceneObject panel)
    {
        GlowImg = panel.Widget("Glow");
        (count3, count2, count1) = (panel.Widget("3"), panel.Widget("2"), panel.Widget("1"));
        count3.Active = count2.Active = count1.Active = false;
    }

    private static void findSingleCollection(SceneObject panel) =>
        (Single_CountVsTarget, Single_TargetImg) = (panel.Widget<Text>("SC1_txt"), panel.Widget<Image>("SC1_img"));

    private static void findDoubleCollection(SceneObject panel)
    {
        (Double_CountVsTarget1, Double_TargetImg1, Double_Tick1) = (panel.Widget<Text>("DC1_txt"), panel.Widget<Image>("DC1_img"), panel.Widget<Image>("DC1_TickImg"));
        (Double_CountVsTarget2, Double_TargetImg2, Double_Tick2) = (panel.Widget<Text>("DC2_txt"), panel.Widget<Image>("DC2_img"), panel.Widget<Image>("DC2_TickImg"));
    }

    private static void findTripleCollection(SceneObject panel)
    {
        (Triple_CountVsTarget1, Triple_TargetImg1, Triple_Tick1) = (panel.Widget<Text>("TC1_txt"), panel.Widget<Image>("TC1_img"), panel.Widget<Image>("TC1_Tick"));
        (Triple_CountVsTarget2, Triple_TargetImg2, Triple_Tick2) = (panel.Widget<Text>("TC2_txt"), panel.Widget<Image>("TC2_img"), panel.Widget<Image>("TC2_Tick"));
        (Triple_CountVsTarget3, Triple_TargetImg3, Triple_Tick3) = (panel.Widget<Text>("TC3_txt"), panel.Widget<Image>("TC3_img"), panel.Widget<Image>("TC3_Tick"));
    }

    private static void findBringBack(SceneObject panel)
    {
        (BB_Timer, BB_HeroNameText) = (panel.Widget<Text>("BB_Time"), panel.Widget<Text>("BB_NickName"));
        (BB_MapDistance, BB_HeroLifePercent) = (panel.Widget<Text>("BB_MapDistanceText"), panel.Widget<Text>("BB_HeroLifePercent"));
        (BB_header, BB_CollectionImg, BB_Tick) = (panel.Widget<Image>("BringbackHeader"), panel.Widget<Image>("BB_Item"), panel.Widget<Image>("BB_TickMark"));
        (BB_heroGreenBar, BB_heroRedBar) = (panel.Widget<Image>("BB_LifeBarHero"), panel.Widget<Image>("BB_LifeBarHeroRed"));
        (BB_MapDock, BB_Arrow, BB_HeroFace) = (panel.Widget<Image>("BB_MapDock"), panel.Widget<Image>("BB_Arrow"), panel.Widget<Image>("BB_HeroFace"));
        (BB_HeroineFace, BB_MapCollection) = (panel.Widget<Image>("BB_HeroineFace"), panel.Widget<Image>("BB_CollectionItem"));
        (BB_ItemRect, BB_heroineFaceRect, BB_mapArrowRect) = (BB_MapCollection, BB_HeroineFace, BB_Arrow);
        (TalkCloud, TalkingTxt) = (panel.Widget<Image>("TalkCloud"), panel.Widget<Text>("TalkCloud/TalkTxt"));

        (GreyLayForDemo, BBDemo_TapToContinueTxt) = (panel.Widget<Image>("GreyLay"), panel.Widget<Text>("GreyLay/TapToContinue"));
        (BringBackDemoBlue, SeeMaptxt) = (panel.Widget<Image>("BringBackDemo"), panel.Widget<Text>("BringBackDemo/SeeMap"));
        ArrowPicForDemo = panel.Widget<Image>("ArrowPic");
        hideBringBackDemo();
    }

    internal static void hideBringBackDemo() =>
        GreyLayForDemo.On = BringBackDemoBlue.On = ArrowPicForDemo.On = SeeMaptxt.On = BBDemo_TapToContinueTxt.On = false;

    private static void findChallenge(SceneObject panel)
    {
        (ChallengeCoinCount, ChallengeMsnCount) = (panel.Widget<Text>("CoinCount"), panel.Widget<Text>("ChallengeCount"));
        (ChallengeMsnTag, ChallengeMsnImg) = (panel.Widget<Image>("ChallengeTag"), panel.Widget<Image>("ChallengeImg"));
        (ChallengeCoinTintImg, ChallengeCoinImage) = (panel.Widget<Image>("TintImage"), panel.Widget<Image>("CoinImage"));
    }

    private static void findWord(SceneObject panel)
    {
        for (int slot = 0; slot < 4; slot++) (WordFindingPickupText[slot] = panel.Widget($"Char_{slot}")).Active = false;
        (WF_Header, WF_LifeBarHero, WF_LifeBarHeroRed) =
            (panel.Widget<Image>("WF_Header"), panel.Widget<Image>("WF_LifeBarHero"), panel.Widget<Image>("WF_LifeBarHeroRed"));
        (WF_HeroLifePercent, WF_NickName) = (panel.Widget<Text>("WF_HeroLifePercent"), panel.Widget<Text>("WF_NickName"));
        (WF_Heading, WF_TimeCount) = (panel.Widget<Text>("WF_Heading"), panel.Widget<Text>("WF_TimeCount"));

        WordDocksParentRect = panel.Widget<Widget>("WordDocksGroup");
        WordDocks = [.. Enumerable.Range(1, 7).Select(i => panel.Widget<Image>($"WordDocksGroup/WordDock{i}"))];
        YellowTextAry = [.. Enumerable.Range(1, 7).Select(i => panel.Widget<Text>($"WordDocksGroup/Word{i}"))];
        foreach (Image dock in WordDocks) dock.On = false;
        foreach (Text letter in YellowTextAry) (letter.Color, letter.On) = (NotFound, false);
    }

    private static void findPowers(SceneObject panel)
    {
        (SplPowerIcon1, SplPowerTimeText1) = slot("One");
        (SplPowerIcon2, SplPowerTimeText2) = slot("Two");
        (SplPowerIcon3, SplPowerTimeText3) = slot("Three");
        (SplPowerIcon1Rect, SplPowerIcon2Rect, SplPowerIcon3Rect) = (SplPowerIcon1, SplPowerIcon2, SplPowerIcon3);

        (Image, Text) slot(string which)
        {
            SceneObject icon = panel.Widget($"ParentObj/{which}SplPowerIcon");
            return (icon.Get<Image>()!, icon.GetBelow<Text>(hidden: true)!);
        }
    }

    private static void findEnergyLosses(SceneObject panel)
    {
        (ReducedEnergyValue, TwoReducedEnergyValue, ThreeReducedEnergyValue) = (panel.Widget("Value"), panel.Widget("Value2"), panel.Widget("Value3"));
        AnimEnergyValue1 = ReducedEnergyValue.Get<ClipPlayer>()!;
        AnimEnergyValue2 = TwoReducedEnergyValue.Get<ClipPlayer>()!;
        AnimEnergyValue3 = ThreeReducedEnergyValue.Get<ClipPlayer>()!;
        ReducedEnergyValue.Active = TwoReducedEnergyValue.Active = ThreeReducedEnergyValue.Active = false;
        panel.Active = true;
    }
}
