using System.Numerics;
using Engine;

namespace Game;

// Missions in which the hero brings an item to the heroine. A small map shows the direction of the item, and later of the heroine.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static Text BB_Timer, BB_HeroNameText, BB_MapDistance, BB_HeroLifePercent, SeeMaptxt, BBDemo_TapToContinueTxt, TalkingTxt;
    public static Image BB_heroGreenBar, BB_heroRedBar, BB_CollectionImg, BB_Arrow, BB_HeroineFace, BB_MapCollection;
    public static Image BB_HeroFace, BB_Tick, TalkCloud;
    public static Widget BB_ItemRect, BB_heroineFaceRect, BB_mapArrowRect;

    /// <summary>The pictures that highlight the small map while the game explains it, and make the rest of the screen grey.</summary>
    public static Image GreyLayForDemo, ArrowPicForDemo, BringBackDemoBlue;

    public static float BB_mapItem, fBringBack_Alert_TotTime = 1.5f, fBringBack_Alert_StrtTime, fBringBack_Alert_Alpha_StartTime;
    public static float fBringBack_Demo__TaptoContinue_StartTime;
    public static bool bBringBackAlert, bBringBackAlert_Alpha, bBringBackDemoTapToContinueAlert;
    public static string sBringBackAlertText, sBringBackDemoText;
    public static Rect rect_BB_DirMapEnemy;
#nullable restore annotations

    private static void FindBringBackWidgets(SceneObject panel)
    {
        BB_Timer = panel.GetWidget<Text>("BB_Time");
        BB_HeroNameText = panel.GetWidget<Text>("BB_NickName");
        BB_MapDistance = panel.GetWidget<Text>("BB_MapDistanceText");
        BB_HeroLifePercent = panel.GetWidget<Text>("BB_HeroLifePercent");
        BB_CollectionImg = panel.GetWidget<Image>("BB_Item");
        BB_Tick = panel.GetWidget<Image>("BB_TickMark");
        BB_heroGreenBar = panel.GetWidget<Image>("BB_LifeBarHero");
        BB_heroRedBar = panel.GetWidget<Image>("BB_LifeBarHeroRed");
        BB_Arrow = panel.GetWidget<Image>("BB_Arrow");
        BB_HeroFace = panel.GetWidget<Image>("BB_HeroFace");
        BB_HeroineFace = panel.GetWidget<Image>("BB_HeroineFace");
        BB_MapCollection = panel.GetWidget<Image>("BB_CollectionItem");
        BB_ItemRect = BB_MapCollection;
        BB_heroineFaceRect = BB_HeroineFace;
        BB_mapArrowRect = BB_Arrow;
        TalkCloud = panel.GetWidget<Image>("TalkCloud");
        TalkingTxt = panel.GetWidget<Text>("TalkCloud/TalkTxt");

        GreyLayForDemo = panel.GetWidget<Image>("GreyLay");
        BBDemo_TapToContinueTxt = panel.GetWidget<Text>("GreyLay/TapToContinue");
        BringBackDemoBlue = panel.GetWidget<Image>("BringBackDemo");
        SeeMaptxt = panel.GetWidget<Text>("BringBackDemo/SeeMap");
        ArrowPicForDemo = panel.GetWidget<Image>("ArrowPic");
    }

    internal static void HideMapExplanation() =>
        GreyLayForDemo.IsEnabled = BringBackDemoBlue.IsEnabled = ArrowPicForDemo.IsEnabled = SeeMaptxt.IsEnabled = BBDemo_TapToContinueTxt.IsEnabled = false;

    private void UpdateBringBackDisplay()
    {
        UpdateHeroNameAndEnergy(BB_HeroNameText, BB_HeroLifePercent, BB_heroGreenBar, BB_heroRedBar);
        nTimeValueForTimeBasedMsn = pHero.nTimeLeft_in_BringBackMode;
        remainingTimeText.ShowIfChanged(BB_Timer, nTimeValueForTimeBasedMsn);
        BB_Tick.IsEnabled = pHero.bHasPicked_BBitem;
        UpdateHeroineSpeech();
        UpdateMapExplanation();

        // The map shows the direction of the item until the hero has found it, and then the direction of the heroine.
        BB_HeroineFace.IsEnabled = pHero.bHasPicked_BBitem;
        BB_MapCollection.IsEnabled = !pHero.bHasPicked_BBitem;
        Widget goalWidget = pHero.bHasPicked_BBitem ? BB_heroineFaceRect : BB_ItemRect;
        goalWidget.AnchoredPosition = GetSmallMapPosition(BB_mapItem);
        BB_mapArrowRect.Angle = 5 - GetSignedAngleDegrees(goalWidget.AnchoredPosition, BB_HeroFace.AnchoredPosition);
        distanceText.ShowIfChanged(BB_MapDistance, GetTenthsOfMeter(fDirMapDist));
    }

    private static float GetSignedAngleDegrees(Vector2 from, Vector2 to) =>
        MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)) * 180 / MathF.PI;

    private static void UpdateHeroineSpeech()
    {
        const float FadeSeconds = 0.5f;

        if (bBringBackAlert && bBringBackAlert_Alpha && QEL_Hero.GameTime - fBringBack_Alert_Alpha_StartTime > FadeSeconds)
        {
            bBringBackAlert = bBringBackAlert_Alpha = false;
            if (pHero.IsBringBackLesson && !QEL_Hero.bGameOver)
            {
                fBringBack_Demo__TaptoContinue_StartTime = QEL_Hero.GameTime;
                bBringBackDemoTapToContinueAlert = true;
                freezeGame(true);
            }
        }
        if (bBringBackAlert && !bBringBackAlert_Alpha && QEL_Hero.GameTime - fBringBack_Alert_StrtTime > fBringBack_Alert_TotTime)
        {
            fBringBack_Alert_Alpha_StartTime = QEL_Hero.GameTime;
            bBringBackAlert_Alpha = true;
        }

        TalkCloud.Object.IsActive = bBringBackAlert;
        if (!bBringBackAlert) return;
        TalkingTxt.Value = sBringBackAlertText;
        TalkCloud.Alpha = bBringBackAlert_Alpha ? 1 - (QEL_Hero.GameTime - fBringBack_Alert_Alpha_StartTime) / FadeSeconds : 1;
    }

    private static void UpdateMapExplanation()
    {
        bool isExplaining = IsExplainingMap;
        if (CurrentScreen == ScreenModes.Screen_GameScreen) SetVisible(PauseButtonCanvas, !isExplaining);
        if (!isExplaining)
        {
            if (GreyLayForDemo.IsEnabled) HideMapExplanation();
            return;
        }
        GreyLayForDemo.IsEnabled = BringBackDemoBlue.IsEnabled = ArrowPicForDemo.IsEnabled = SeeMaptxt.IsEnabled = true;
        SeeMaptxt.Value = sBringBackDemoText;
        BBDemo_TapToContinueTxt.IsEnabled = QEL_Hero.GameTime - fBringBack_Demo__TaptoContinue_StartTime > MinMapExplanationSeconds;
        BBDemo_TapToContinueTxt.Value = TapToContinueText;
    }

    /// <summary>Shows a speech bubble in which the heroine asks the hero to bring the item.</summary>
    internal static void ShowHeroineRequest()
    {
        bBringBackAlert = true;
        bBringBackAlert_Alpha = false;
        fBringBack_Alert_StrtTime = fBringBack_Alert_Alpha_StartTime = QEL_Hero.GameTime;
        sBringBackAlertText = QEL_Constants.GoForIt;
        sBringBackDemoText = QEL_Constants.MapToItem;
    }

    public void HS_BringBackDemoTapToCont()
    {
        if (BBDemo_TapToContinueTxt is not { IsLive: true, IsEnabled: true }) return;

        pHero.PlayClickSound();
        HideMapExplanation();
        bShowMissionTapToContinue = false;
        if (IsExplainingMap) EndMapExplanation();
    }

    /// <summary>Whether the run is paused to explain the small map.</summary>
    internal static bool IsExplainingMap => QEL_Hero.bStrtButton && pHero.IsBringBackLesson && bBringBackDemoTapToContinueAlert;

    // Closes the explanation of the small map and continues the run. The time of the explanation doesn't count for the timers of the run.
    private static void EndMapExplanation()
    {
        bBringBackDemoTapToContinueAlert = false;
        pHero.ShiftTimersByPause(QEL_Hero.GameTime - fBringBack_Demo__TaptoContinue_StartTime);
        freezeGame(false);
    }
}
