using System.Globalization;
using Engine;

namespace Game;

// Run display (HUD): energy of hero and robber, the distance between them, and the progress towards the goal.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject PauseButtonCanvas, HandTapCanvas, TutorialHandTapCanvas, PickupAnimCanvas;
    public static Widget HandTapParent;

    public static string pFps, pSpdParams;
    public static int nTimeValueForTimeBasedMsn;
#nullable restore annotations

    public static int nArrowAnimType;

    /// <summary>The gesture that the player has to make now in a lesson. An animated hand shows it.</summary>
    internal static LessonGesture RequestedGesture
    {
        get => (LessonGesture)nArrowAnimType;
        set => nArrowAnimType = (int)value;
    }

    private const float BlinkPeriodSeconds = 1;
    private const float SmallMapRadius = 22; // the small map shows the directions of characters on a circle with this radius

    internal static readonly Color FoundLetterColor = new(1, 0.92f, 0.016f), MissingLetterColor = new(0.5f, 0.5f, 0.5f);

    // Text caches, which create a new string only when the value has changed.
    private static readonly CachedText<int> heroEnergyText = new(FormatPercent), robberEnergyText = new(FormatPercent);
    private static readonly CachedText<int> distanceText = new(static tenths => $"{tenths / 10}.{tenths % 10} m");
    private static readonly CachedText<int> coinCountText = new(), remainingTimeText = new(FormatTime);
    private static readonly CachedText<int> powerSecondsText1 = new(), powerSecondsText2 = new(), powerSecondsText3 = new();
    private static readonly CachedText<(int, int)> collectedText1 = new(FormatProgress), collectedText2 = new(FormatProgress);
    private static readonly CachedText<(int, int)> collectedText3 = new(FormatProgress), goalProgressText = new(FormatSpacedProgress);

    private static string FormatPercent(int value) => $"{value}%";
    private static string FormatProgress((int Count, int Target) progress) => $"{progress.Count}/{progress.Target}";
    private static string FormatSpacedProgress((int Count, int Target) progress) => $"{progress.Count} / {progress.Target}";

    /// <summary>Formats a time as minutes and seconds, for example "1:05". Negative times keep their sign.</summary>
    internal static string FormatTime(int seconds) => string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");

    /// <summary>Whether a blinking widget is hidden at the moment. It is hidden in the first half of each second since the start time.</summary>
    internal static bool IsHiddenByBlinking(bool isBlinking, float blinkStartTime) =>
        isBlinking && (QEL_Hero.GameTime - blinkStartTime) % BlinkPeriodSeconds <= BlinkPeriodSeconds / 2;

    /// <summary>Updates the panel that shows the progress towards the goal of the run.</summary>
    public void draw_GameScreen()
    {
        switch (pHero.GoalPanel)
        {
            case CanvasName.ChaseGameCanvas: UpdateChaseDisplay(); break;
            case CanvasName.SingleCollectionMissionCanvas: UpdateCounter(collectedText1, Single_CountVsTarget, Single_TargetImg, CollectionProgress); break;
            case CanvasName.ChallengeMissionCanvas:
                UpdateCounter(collectedText1, ChallengeMsnCount, ChallengeMsnImg, CollectionProgress);
                coinCountText.ShowIfChanged(ChallengeCoinCount, QEL_Constants.nNoOfCollectedCoins);
                break;
            case CanvasName.WordFindingCanvas: UpdateWordDisplay(); break;
            case CanvasName.BringBackItemMissionCanvas: UpdateBringBackDisplay(); break;
            case CanvasName.DoubleCollectionMissionCanvas:
                UpdateItemCounter(0, collectedText1, Double_CountVsTarget1, Double_TargetImg1, Double_Tick1);
                UpdateItemCounter(1, collectedText2, Double_CountVsTarget2, Double_TargetImg2, Double_Tick2);
                break;
            case CanvasName.TripleCollectionMissionCanvas:
                UpdateItemCounter(0, collectedText1, Triple_CountVsTarget1, Triple_TargetImg1, Triple_Tick1);
                UpdateItemCounter(1, collectedText2, Triple_CountVsTarget2, Triple_TargetImg2, Triple_Tick2);
                UpdateItemCounter(2, collectedText3, Triple_CountVsTarget3, Triple_TargetImg3, Triple_Tick3);
                break;
        }
    }

    /// <summary>The name of the player on the screen during a run: the one that the player has chosen, or "You".</summary>
    internal static string PlayerNameOrYou => strNickName.Length > 0 && strNickName != newPlayerName ? strNickName : YouText;

    private static (string Translated, string WithoutAsterisks) cachedYouText = ("", ""); // a cache, because the text is needed in every frame

    /// <summary>The word "You" in the player's language, without the asterisks that mark the player's row in races.</summary>
    internal static string YouText
    {
        get
        {
            if (cachedYouText.Translated != QEL_Constants.str_YouName) cachedYouText = (QEL_Constants.str_YouName, QEL_Constants.str_YouName.Trim('*'));
            return cachedYouText.WithoutAsterisks;
        }
    }

    internal static string TapToContinueText => QEL_Constants.Tap + "...";

    // ---- The display at the start of a run

    /// <summary>Updates the panels of the run before they become visible, so that they never show old values.</summary>
    internal void UpdateHiddenRunDisplay()
    {
        if (pHero.IsInLesson) UpdateLessonGoal();
        draw_GameScreen();
    }

    /// <summary>Prepares the panel that shows the progress towards the goal. Hides the widgets that the current kind of run doesn't need.</summary>
    internal void PrepareGoalPanel(CanvasName panel)
    {
        if (panel == CanvasName.ChaseGameCanvas)
        {
            ShowFacesAndRobberDirection();
            bool hasCounter = pHero.IsMissionOfType(MissionTypes.MT_Challenges);
            bool onlyEnergyCounts = pHero.IsMissionOfType(MissionTypes.MT_Catching)
                && pHero.pMissionData.nCatchingInnerItemType == (int)CatchingModeTypes.CT_Energy;
            ChallengeImg.IsEnabled = ChallengeCountTxt.IsEnabled = hasCounter;
            headingTxt.IsEnabled = scoreTxt.IsEnabled = !hasCounter && !onlyEnergyCounts;
        }
        else if (panel == CanvasName.BringBackItemMissionCanvas)
        {
            BB_HeroFace.Picture = HeroFacePicture;
            pHero.display_BringBackHereMap();
        }
        if (panel == CanvasName.ChaseGameCanvas && GameCanvas.IsVisible) return;
        draw_GameScreen();
        ShowInitialMissionTime(panel);
    }

    // Shows the remaining time of a mission before the run starts. It is one or two seconds too long until the run updates it.
    private void ShowInitialMissionTime(CanvasName panel)
    {
        if (panel == CanvasName.WordFindingCanvas)
        {
            pHero.nTimeLeft_in_WordFindingMode = (int)(pHero.dLiftTime_of_WordFindingMode - (Clock.SceneTime - pHero.dMissionStrtTime - 1));
            remainingTimeText.ShowIfChanged(WF_TimeCount, pHero.nTimeLeft_in_WordFindingMode);
        }
        else if (pHero.IsMissionOfType(MissionTypes.MT_Catching) && pHero.pMissionData.nCatchingInnerItemType == (int)CatchingModeTypes.CT_Time)
            remainingTimeText.ShowIfChanged(scoreTxt, nTimeValueForTimeBasedMsn + 2);
    }

    /// <summary>Prepares the panel of a lesson before it becomes visible. It shows fewer widgets than in a mission.</summary>
    internal void PrepareLessonPanel()
    {
        ShowFacesAndRobberDirection();
        SetEnergyBarsVisible(isHeroVisible: true, isRobberVisible: true); // the last run may have ended while they were blinking
        ChallengeImg.IsEnabled = ChallengeCountTxt.IsEnabled = headingTxt.IsEnabled = scoreTxt.IsEnabled = false;
        UpdateLessonGoal();
    }

    private static void ShowFacesAndRobberDirection()
    {
        ShowHeroAndRobberFaces();
        if (pHero.isAIplayerAvailable) pHero.DisplayDirectionOfEnemy();
    }

    private LessonGesture shownGesture = LessonGesture.None;

    private void UpdateLessonGoal()
    {
        if (!pHero.isAIplayerAvailable) return;
        if (pHero.nMissionID is Lesson.ChaseIndex or Lesson.CatchRobberIndex) UpdateHeroAndRobber();
        else if (pHero.nMissionID is Lesson.ThrowIndex or Lesson.KickIndex) UpdateCounter(collectedText1, Single_CountVsTarget, Single_TargetImg, CollectionProgress);
    }

    private void UpdateLessonDisplay()
    {
        UpdateLessonGoal();
        LessonGesture gesture = pHero.CatchState == ActionState_AI.ActionState_None ? RequestedGesture : LessonGesture.None;
        if (gesture == LessonGesture.None) SetVisible(TutorialHandTapCanvas, false);
        else if (!TutorialHandTapCanvas.IsVisible || gesture != shownGesture) TutorialHandTapScript.ShowGesture(gesture);
        shownGesture = gesture;
    }

    private static void ResetRunDisplay()
    {
        bSuriviveRewardedVideoAvailable = true;
        rect_Game_ChaseHeader = GetScaledRect(0, 0, 320, 42);
        nHealth_hero = nHelath_Enemy = 1;
        rect_HeroHealthBar = GetScaledRect(0, 10, 112, 13);
        fDirMapDist = 0.2f;
        rect_MultipleCollectionItemImg =
        [
            new(80, 0, 52, 52),
            new(QEL_UIcommonFunc.ScaleX(15), 0, 52, 52), new(QEL_UIcommonFunc.ScaleX(185), 0, 52, 52),
            GetScaledRect(0, 0, 50, 42), GetScaledRect(113, 0, 50, 42), GetScaledRect(225, 0, 50, 42),
        ];
        pFps = "60";
        pSpdParams = "null";
        pQelDispProp = [];
        RequestedGesture = LessonGesture.None;
        sAlertText = " Time's Up ";

        static Rect GetScaledRect(float x, float y, float width, float height) => new(
            QEL_UIcommonFunc.ScaleX(x), QEL_UIcommonFunc.ScaleY(y), QEL_UIcommonFunc.ScaleX(width), QEL_UIcommonFunc.ScaleY(height));
    }
}
