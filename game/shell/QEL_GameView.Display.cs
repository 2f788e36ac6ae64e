using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// The display of a run: who runs, how strong, how far, and what the mission still asks for.
public sealed partial class QEL_GameView
{
    private const float BlinkSeconds = 1;
    private const float MapRadius = 22; // the faces on the small map stand on this circle

    internal static readonly Color Found = new(1, 0.92f, 0.016f), NotFound = new(0.5f, 0.5f, 0.5f);

    // Texts of a run are made when their value changes, not in every frame.
    private readonly Shown<int> heroEnergy = new(percent), robberEnergy = new(percent), distance = new(static tenths => $"{tenths / 10}.{tenths % 10} m");
    private readonly Shown<int> coins = new(), clock = new(Clocks), seconds1 = new(), seconds2 = new(), seconds3 = new();
    private readonly Shown<(int, int)> collected1 = new(counted), collected2 = new(counted), collected3 = new(counted), achieved = new(achievedOf);

    private static string percent(int value) => $"{value}%";
    private static string counted((int Now, int Target) of) => $"{of.Now}/{of.Target}";
    private static string achievedOf((int Now, int Target) of) => $"{of.Now} / {of.Target}";

    /// <summary>"1:05". What lies below zero keeps its sign.</summary>
    internal static string Clocks(int seconds) => string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");

    /// <summary>A thing that blinks is off for the first half of each second.</summary>
    internal static bool BlinksOff(bool blinks, float since) => blinks && (QEL_Hero.Now - since) % BlinkSeconds <= BlinkSeconds / 2;

    /// <summary>The mode's panel, as it is in this frame.</summary>
    public void draw_GameScreen()
    {
        switch (pHero.GoalPanel)
        {
            case CanvasName.ChaseGameCanvas: drawChase(); break;
            case CanvasName.SingleCollectionMissionCanvas: count(collected1, Single_CountVsTarget, Single_TargetImg, Progress); break;
            case CanvasName.ChallengeMissionCanvas:
                count(collected1, ChallengeMsnCount, ChallengeMsnImg, Progress);
                coins.Write(ChallengeCoinCount, QEL_Constants.nNoOfCollectedCoins);
                break;
            case CanvasName.WordFindingCanvas: drawWord(); break;
            case CanvasName.BringBackItemMissionCanvas: drawBringBack(); break;
            case CanvasName.DoubleCollectionMissionCanvas:
                drawKind(0, collected1, Double_CountVsTarget1, Double_TargetImg1, Double_Tick1);
                drawKind(1, collected2, Double_CountVsTarget2, Double_TargetImg2, Double_Tick2);
                break;
            case CanvasName.TripleCollectionMissionCanvas:
                drawKind(0, collected1, Triple_CountVsTarget1, Triple_TargetImg1, Triple_Tick1);
                drawKind(1, collected2, Triple_CountVsTarget2, Triple_TargetImg2, Triple_Tick2);
                drawKind(2, collected3, Triple_CountVsTarget3, Triple_TargetImg3, Triple_Tick3);
                break;
        }
    }

    private static (int, int) Progress => (pHero.nCollectedItemCount, pHero.pMissionData.nTargetCount);

    private static void drawKind(int kind, Shown<(int, int)> shown, Text words, Image picture, Image tick)
    {
        (int now, int target) = (pHero.nCollectedMultipleItemCount[kind], pHero.pMissionData.nMultipleCollectionDatas[kind, (int)MultipleCollectionDetails.MCD_Target]);
        count(shown, words, picture, (now, target));
        tick.On = now >= target;
    }

    // The picture jumps with each one more.
    private static void count(Shown<(int, int)> shown, Text words, Image picture, (int Now, int Target) progress)
    {
        if (shown.Write(words, progress) && progress.Now > 0) picture.Object.Get<ClipPlayer>()!.Play();
    }

    // ---- Hero against robber

    private void drawChase()
    {
        drawRivals();
        coins.Write(coinCount, QEL_Constants.nNoOfCollectedCoins);
        bool heroOff = BlinksOff(bLowEnergy_Hero, fLowEnergy_Hero_StrtTime), robberOff = BlinksOff(bLowEnergy_Enemy, fLowEnergy_Enemy_StrtTime);
        lifebarHeroTxt.On = heroLifeRedBar.On = heroLifeBar.On = nickNameTxt.On = !heroOff;
        lifebarRobberTxt.On = robberNameTxt.On = EnemyLifeRedBar.On = EnemyLifeBar.On = !robberOff;
        drawGoalOfChase();
    }

    private void drawRivals()
    {
        nickNameTxt.Words = PlayerName;
        robberNameTxt.Words = pHero.pAIPlayerData[Math.Clamp(pHero.nAIPlayerIndex, 0, pHero.pAIPlayerData.Count - 1)].Name;
        drawEnergy(heroEnergy, lifebarHeroTxt, heroLifeRedBar, nHealth_hero);
        drawEnergy(robberEnergy, lifebarRobberTxt, EnemyLifeRedBar, nHelath_Enemy);
        EnemyFace.Place = onMap(enemyAngle);
        distance.Write(distanceBetweenTxt, Tenths(fDirMapDist));
    }

    internal static string PlayerName => strNickName.Length == 0 || strNickName == newPlayerName ? "You" : strNickName;

    private static int Tenths(float metres) => (int)MathF.Round(10 * metres);

    private static void drawEnergy(Shown<int> shown, Text words, Image redBar, float energy)
    {
        shown.Write(words, (int)(energy * 100));
        redBar.Fill = 1 - energy;
    }

    private static Vector2 onMap(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(degrees * QEL_Hero.RadiansOfMap);
        return new(MapRadius * sin, MapRadius * cos);
    }

    private void drawGoalOfChase()
    {
        if (pHero.Chasing)
        {
            headingTxt.Words = QEL_Constants.Score;
            scoreTxt.Words = pHero.sDispChaseScore;
            return;
        }
        if (pHero.Mission == MissionTypes.MT_Challenges)
        {
            count(achieved, ChallengeCountTxt, ChallengeImg, Progress);
            return;
        }
        bool off = BlinksOff(bCatchMode_End, fCatchMode_StartTime);
        switch ((CatchingModeTypes)pHero.pMissionData.nCatchingInnerItemType)
        {
            case CatchingModeTypes.CT_Time:
                headingTxt.Words = QEL_Constants.Time;
                nTimeValueForTimeBasedMsn = (int)Math.Max(pHero.dMissionStrtTime - Clock.Now + pHero.pMissionData.nTargetCount, 0);
                if (!off) clock.Write(scoreTxt, nTimeValueForTimeBasedMsn);
                scoreTxt.On = !off;
                break;
            case CatchingModeTypes.CT_Dist:
                headingTxt.Words = QEL_Constants.Distance;
                int metres = (int)(pHero.PlayerObj.fTotDistTraveled * QEL_Constants.GAME_TO_REAL_WORLD_DIST_MULTIPLIER);
                if (!off) achieved.Write(scoreTxt, (metres, pHero.pMissionData.nTargetCount));
                scoreTxt.On = !off;
                break;
        }
    }

    // ---- A word to find

    private void drawWord()
    {
        WF_Heading.Words = QEL_Constants.Time;
        nTimeValueForTimeBasedMsn = pHero.nTimeLeft_in_WordFindingMode;
        clock.Write(WF_TimeCount, nTimeValueForTimeBasedMsn);
        WF_NickName.Words = PlayerName;
        drawEnergy(heroEnergy, WF_HeroLifePercent, WF_LifeBarHeroRed, nHealth_hero);
        WF_LifeBarHero.On = WF_LifeBarHeroRed.On = WF_NickName.On = WF_HeroLifePercent.On = !BlinksOff(bLowEnergy_Hero, fLowEnergy_Hero_StrtTime);
        for (int i = 0; i < Math.Min(pHero.pCharArray.Length, YellowTextAry.Length); i++)
            YellowTextAry[i].Color = pHero.pCharArray[i].isEnable ? Found : NotFound;
    }

    // ---- Something to bring back

    private void drawBringBack()
    {
        BB_HeroNameText.Words = PlayerName;
        drawEnergy(heroEnergy, BB_HeroLifePercent, BB_heroRedBar, nHealth_hero);
        BB_HeroLifePercent.On = BB_heroGreenBar.On = BB_HeroNameText.On = BB_heroRedBar.On = !BlinksOff(bLowEnergy_Hero, fLowEnergy_Hero_StrtTime);
        nTimeValueForTimeBasedMsn = pHero.nTimeLeft_in_BringBackMode;
        clock.Write(BB_Timer, nTimeValueForTimeBasedMsn);
        BB_Tick.On = pHero.bHasPicked_BBitem;
        heroineSpeaks();
        explainBringBack();

        // The way leads to the thing, then back to her.
        (BB_HeroineFace.On, BB_MapCollection.On) = (pHero.bHasPicked_BBitem, !pHero.bHasPicked_BBitem);
        Widget goal = pHero.bHasPicked_BBitem ? BB_heroineFaceRect : BB_ItemRect;
        goal.Place = onMap(BB_mapItem);
        BB_mapArrowRect.Turn = 5 - signedAngle(goal.Place, BB_HeroFace.Place);
        distance.Write(BB_MapDistance, Tenths(fDirMapDist));
    }

    private static float signedAngle(Vector2 from, Vector2 to) =>
        MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)) * 180 / MathF.PI;

    private static void heroineSpeaks()
    {
        const float FadesFor = 0.5f;

        if (bBringBackAlert && bBringBackAlert_Alpha && QEL_Hero.Now - fBringBack_Alert_Alpha_StartTime > FadesFor)
        {
            bBringBackAlert = bBringBackAlert_Alpha = false;
            if (pHero.MeetsBringBackLesson)
            {
                fBringBack_Demo__TaptoContinue_StartTime = QEL_Hero.Now;
                bBringBackDemoTapToContinueAlert = true;
                freezeGame(true);
            }
        }
        if (bBringBackAlert && !bBringBackAlert_Alpha && QEL_Hero.Now - fBringBack_Alert_StrtTime > fBringBack_Alert_TotTime)
            (fBringBack_Alert_Alpha_StartTime, bBringBackAlert_Alpha) = (QEL_Hero.Now, true);

        TalkCloud.Object.Active = bBringBackAlert;
        if (!bBringBackAlert) return;
        TalkingTxt.Words = sBringBackAlertText;
        TalkCloud.Alpha = bBringBackAlert_Alpha ? 1 - (QEL_Hero.Now - fBringBack_Alert_Alpha_StartTime) / FadesFor : 1;
    }

    internal static string TapToGoOn => QEL_Constants.Tap + "...";

    private static void explainBringBack()
    {
        bool on = ExplainsBringBack;
        if (OnScreen == ScreenModes.Screen_GameScreen) show(PauseButtonCanvas, !on);
        if (!on)
        {
            if (GreyLayForDemo.On) hideBringBackDemo();
            return;
        }
        GreyLayForDemo.On = BringBackDemoBlue.On = ArrowPicForDemo.On = SeeMaptxt.On = true;
        SeeMaptxt.Words = sBringBackDemoText;
        BBDemo_TapToContinueTxt.On = QEL_Hero.Now - fBringBack_Demo__TaptoContinue_StartTime > 3;
        BBDemo_TapToContinueTxt.Words = TapToGoOn;
    }

    // ---- The first picture of a run

    /// <summary>Fills the panel before it shows, and picks what of it this kind of run needs.</summary>
    internal void beginDisplay(CanvasName panel)
    {
        if (panel == CanvasName.ChaseGameCanvas)
        {
            showFaces();
            bool counts = pHero.Doing(MissionTypes.MT_Challenges);
            bool plain = pHero.Doing(MissionTypes.MT_Catching) && pHero.pMissionData.nCatchingInnerItemType == (int)CatchingModeTypes.CT_Energy;
            ChallengeImg.On = ChallengeCountTxt.On = counts;
            headingTxt.On = scoreTxt.On = !counts && !plain;
        }
        else if (panel == CanvasName.BringBackItemMissionCanvas) BB_HeroFace.Picture = HeroFace;
        draw_GameScreen();
        beginClock(panel);
    }

    // A clock appears a little ahead of its first tick.
    private void beginClock(CanvasName panel)
    {
        if (panel == CanvasName.WordFindingCanvas) clock.Write(WF_TimeCount, nTimeValueForTimeBasedMsn + 1);
        else if (pHero.Doing(MissionTypes.MT_Catching) && pHero.pMissionData.nCatchingInnerItemType == (int)CatchingModeTypes.CT_Time)
            clock.Write(scoreTxt, nTimeValueForTimeBasedMsn + 2);
    }

    /// <summary>Lessons show only what they teach.</summary>
    internal void beginLessonDisplay()
    {
        showFaces();
        ChallengeImg.On = ChallengeCountTxt.On = headingTxt.On = scoreTxt.On = false;
    }

    private static Picture? HeroFace => pHero.heroFaceSprites[pHero.nHeroIndex];

    private static void showFaces()
    {
        HeroFaceImg.Picture = HeroFace;
        EnemyFaceImg.Picture = pHero.enemyFaceSprite[Math.Max(pHero.nAIPlayerIndex, 0)];
    }

    private int gestureShown;

    private void drawLesson()
    {
        if (pHero.isAIplayerAvailable)
        {
            if (pHero.nMissionID is 0 or 3) drawRivals();
            else if (pHero.nMissionID is 1 or 2) count(collected1, Single_CountVsTarget, Single_TargetImg, Progress);
        }
        int gesture = pHero.nAIPlayerActionState != 0 ? -1 : nArrowAnimType switch { 0 => 2, 1 => 3, 2 => 0, 3 => 1, 4 => 4, _ => -1 };
        if (gesture < 0) show(TutorialHandTapCanvas, false);
        else if (!TutorialHandTapCanvas.Shown || gesture != gestureShown) TutorialHandTapScript.enableHandTap(gesture);
        gestureShown = gesture;
    }

    // ---- Powers

    private void drawPowers()
    {
        if (!pHero.bSplPowersActivated) return;

        if (pQelDispProp.Count > 0) seconds1.Write(SplPowerTimeText1, left(pQelDispProp[0]));
        if (pQelDispProp.Count > 1) seconds2.Write(SplPowerTimeText2, left(pQelDispProp[1]));
        if (pQelDispProp.Count > 2) seconds3.Write(SplPowerTimeText3, left(pQelDispProp[2]));

        static int left(QEL_DisplayProperties power) => (int)(power.fTotTime - (QEL_Hero.Now - power.fStrtTime));
    }

    // ---- What a hit has cost the robber

    /// <summary>"-12%" over the street, in the colour of what hit him. Two at most wait beside the first.</summary>
    public static void ShowEnergyReducedValue(int Value, string BottleName)
    {
        show(EnergyReducingCanvas, true);
        int colour = BottleName switch { "700" or "702" or "704" or "503" => 0, "701" or "703" or "501" or "502" => 1, _ => 2 };
        string words = $"-{Math.Max(Value, 1)}%";
        if (!ReducedEnergyValue.Shown)
        {
            show(TwoReducedEnergyValue, false);
            show(ThreeReducedEnergyValue, false);
            popUp(ReducedEnergyValue, AnimEnergyValue1);
        }
        else if (!TwoReducedEnergyValue.Shown) popUp(TwoReducedEnergyValue, AnimEnergyValue2);
        else if (!ThreeReducedEnergyValue.Shown)
        {
            show(ReducedEnergyValue, false);
            popUp(ThreeReducedEnergyValue, AnimEnergyValue3);
        }

        void popUp(SceneObject loss, ClipPlayer motion)
        {
            loss.Get<Text>()!.Words = words;
            loss.Active = true;
            motion.Play(AnimationClipName[colour]);
        }
    }

    private static void putAwayEnergyLosses()
    {
        if (!AnimEnergyValue1.Playing) show(ReducedEnergyValue, false);
        if (!AnimEnergyValue2.Playing) show(TwoReducedEnergyValue, false);
        if (!AnimEnergyValue3.Playing) show(ThreeReducedEnergyValue, false);
    }

    public static void ShowEnergyCode(int value, string BottleName) => show(EnergyReducingCanvas, true);

    public static void DestroyEnergyReducingCanvas()
    {
        if (EnergyReducingCanvas is not { Shown: true }) return;
        ReducedEnergyValue.Active = TwoReducedEnergyValue.Active = ThreeReducedEnergyValue.Active = false;
        EnergyReducingCanvas.Active = false;
    }
}
