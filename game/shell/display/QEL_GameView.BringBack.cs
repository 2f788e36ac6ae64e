using System.Numerics;
using Engine;

namespace Game;

// Missions to bring something back: the small map that leads to the item and back, the heroine's words, and the explanation of the map.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static Text BB_Timer, BB_HeroNameText, BB_MapDistance, BB_HeroLifePercent, SeeMaptxt, BBDemo_TapToContinueTxt, TalkingTxt;
    public static Image BB_heroGreenBar, BB_heroRedBar, BB_CollectionImg, BB_Arrow, BB_HeroineFace, BB_MapCollection;
    public static Image BB_HeroFace, BB_Tick, TalkCloud;
    public static Widget BB_ItemRect, BB_heroineFaceRect, BB_mapArrowRect;

    /// <summary>The explanation of the small map: the map is highlighted, and the rest of the screen is grey.</summary>
    public static Image GreyLayForDemo, ArrowPicForDemo, BringBackDemoBlue;

    public static float BB_mapItem, fBringBack_Alert_TotTime = 1.5f, fBringBack_Alert_StrtTime, fBringBack_Alert_Alpha_StartTime;
    public static float fBringBack_Demo__TaptoContinue_StartTime;
    public static bool bBringBackAlert, bBringBackAlert_Alpha, bBringBackDemoTapToContinueAlert;
    public static string sBringBackAlertText, sBringBackDemoText;
    public static Rect rect_BB_DirMapEnemy;
#nullable restore annotations

    private static void findBringBackWidgets(SceneObject panel)
    {
        (BB_Timer, BB_HeroNameText) = (panel.GetWidget<Text>("BB_Time"), panel.GetWidget<Text>("BB_NickName"));
        (BB_MapDistance, BB_HeroLifePercent) = (panel.GetWidget<Text>("BB_MapDistanceText"), panel.GetWidget<Text>("BB_HeroLifePercent"));
        (BB_CollectionImg, BB_Tick) = (panel.GetWidget<Image>("BB_Item"), panel.GetWidget<Image>("BB_TickMark"));
        (BB_heroGreenBar, BB_heroRedBar) = (panel.GetWidget<Image>("BB_LifeBarHero"), panel.GetWidget<Image>("BB_LifeBarHeroRed"));
        (BB_Arrow, BB_HeroFace) = (panel.GetWidget<Image>("BB_Arrow"), panel.GetWidget<Image>("BB_HeroFace"));
        (BB_HeroineFace, BB_MapCollection) = (panel.GetWidget<Image>("BB_HeroineFace"), panel.GetWidget<Image>("BB_CollectionItem"));
        (BB_ItemRect, BB_heroineFaceRect, BB_mapArrowRect) = (BB_MapCollection, BB_HeroineFace, BB_Arrow);
        (TalkCloud, TalkingTxt) = (panel.GetWidget<Image>("TalkCloud"), panel.GetWidget<Text>("TalkCloud/TalkTxt"));

        (GreyLayForDemo, BBDemo_TapToContinueTxt) = (panel.GetWidget<Image>("GreyLay"), panel.GetWidget<Text>("GreyLay/TapToContinue"));
        (BringBackDemoBlue, SeeMaptxt) = (panel.GetWidget<Image>("BringBackDemo"), panel.GetWidget<Text>("BringBackDemo/SeeMap"));
        ArrowPicForDemo = panel.GetWidget<Image>("ArrowPic");
        hideBringBackDemo();
    }

    internal static void hideBringBackDemo() =>
        GreyLayForDemo.IsEnabled = BringBackDemoBlue.IsEnabled = ArrowPicForDemo.IsEnabled = SeeMaptxt.IsEnabled = BBDemo_TapToContinueTxt.IsEnabled = false;

    private void updateBringBackDisplay()
    {
        BB_HeroNameText.Value = PlayerName;
        updateEnergyBar(heroEnergyText, BB_HeroLifePercent, BB_heroRedBar, nHealth_hero);
        BB_HeroLifePercent.IsEnabled = BB_heroGreenBar.IsEnabled = BB_HeroNameText.IsEnabled = BB_heroRedBar.IsEnabled = !IsBlinkedOff(bLowEnergy_Hero, fLowEnergy_Hero_StrtTime);
        nTimeValueForTimeBasedMsn = pHero.nTimeLeft_in_BringBackMode;
        remainingTimeText.Show(BB_Timer, nTimeValueForTimeBasedMsn);
        BB_Tick.IsEnabled = pHero.bHasPicked_BBitem;
        updateHeroinesWords();
        explainBringBack();

        // The map leads to the item first, then back to the heroine.
        (BB_HeroineFace.IsEnabled, BB_MapCollection.IsEnabled) = (pHero.bHasPicked_BBitem, !pHero.bHasPicked_BBitem);
        Widget goal = pHero.bHasPicked_BBitem ? BB_heroineFaceRect : BB_ItemRect;
        goal.AnchoredPosition = getSmallMapPosition(BB_mapItem);
        BB_mapArrowRect.Angle = 5 - signedAngle(goal.AnchoredPosition, BB_HeroFace.AnchoredPosition);
        distance.Show(BB_MapDistance, ToTenths(fDirMapDist));
    }

    private static float signedAngle(Vector2 from, Vector2 to) =>
        MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)) * 180 / MathF.PI;

    private static void updateHeroinesWords()
    {
        const float FadesFor = 0.5f;

        if (bBringBackAlert && bBringBackAlert_Alpha && QEL_Hero.Now - fBringBack_Alert_Alpha_StartTime > FadesFor)
        {
            bBringBackAlert = bBringBackAlert_Alpha = false;
            if (pHero.IsBringBackLesson && !QEL_Hero.bGameOver)
            {
                fBringBack_Demo__TaptoContinue_StartTime = QEL_Hero.Now;
                bBringBackDemoTapToContinueAlert = true;
                freezeGame(true);
            }
        }
        if (bBringBackAlert && !bBringBackAlert_Alpha && QEL_Hero.Now - fBringBack_Alert_StrtTime > fBringBack_Alert_TotTime)
            (fBringBack_Alert_Alpha_StartTime, bBringBackAlert_Alpha) = (QEL_Hero.Now, true);

        TalkCloud.Object.IsActive = bBringBackAlert;
        if (!bBringBackAlert) return;
        TalkingTxt.Value = sBringBackAlertText;
        TalkCloud.Alpha = bBringBackAlert_Alpha ? 1 - (QEL_Hero.Now - fBringBack_Alert_Alpha_StartTime) / FadesFor : 1;
    }

    private static void explainBringBack()
    {
        bool on = IsExplainingMap;
        if (CurrentScreen == ScreenModes.Screen_GameScreen) show(PauseButtonCanvas, !on);
        if (!on)
        {
            if (GreyLayForDemo.IsEnabled) hideBringBackDemo();
            return;
        }
        GreyLayForDemo.IsEnabled = BringBackDemoBlue.IsEnabled = ArrowPicForDemo.IsEnabled = SeeMaptxt.IsEnabled = true;
        SeeMaptxt.Value = sBringBackDemoText;
        BBDemo_TapToContinueTxt.IsEnabled = QEL_Hero.Now - fBringBack_Demo__TaptoContinue_StartTime > 3;
        BBDemo_TapToContinueTxt.Value = TapToContinueText;
    }

    /// <summary>Shows the heroine's words when she sends the hero off.</summary>
    internal static void showHeroinesRequest()
    {
        (bBringBackAlert, bBringBackAlert_Alpha) = (true, false);
        fBringBack_Alert_StrtTime = fBringBack_Alert_Alpha_StartTime = QEL_Hero.Now;
        (sBringBackAlertText, sBringBackDemoText) = (QEL_Constants.GoForIt, QEL_Constants.MapToItem);
    }

    public void HS_BringBackDemoTapToCont()
    {
        if (BBDemo_TapToContinueTxt is not { IsLive: true, IsEnabled: true }) return;

        pHero.playSound(SoundIdx.Sound_ButtonClick);
        hideBringBackDemo();
        bShowMissionTapToContinue = false;
        if (IsExplainingMap) endExplanation();
    }

    /// <summary>Whether the run is paused to explain the small map.</summary>
    internal static bool IsExplainingMap => QEL_Hero.bStrtButton && pHero.IsBringBackLesson && bBringBackDemoTapToContinueAlert;

    // Continues the run. The time that the player has spent reading isn't counted.
    private static void endExplanation()
    {
        bBringBackDemoTapToContinueAlert = false;
        pHero.shiftTimers(QEL_Hero.Now - fBringBack_Demo__TaptoContinue_StartTime);
        freezeGame(false);
    }
}
