using System.Globalization;
using Engine;

namespace Game;

// Run display (HUD): energy of hero and robber, the distance between them, and the progress towards the goal.
public sealed partial class GameView
{
#nullable disable annotations
    internal static BringBackDisplay BringBackDisplay { get; private set; }
    internal static WordDisplay WordDisplay { get; private set; }
    internal static SceneObject MapHintPanel, GestureHintPanel, PickupIconPanel;
    private static SceneObject pauseButtonPanel;
    internal static Widget MapHintHand;

    internal static string FrameRateText, QualityText;
    internal static int MissionSecondsLeft;
#nullable restore annotations

    /// <summary>The gesture that the player has to make now in a lesson. An animated hand shows it.</summary>
    internal static LessonGesture RequestedGesture;

    private const float BlinkPeriodSeconds = 1;
    private const float SmallMapRadius = 22; // the small map shows the directions of characters on a circle with this radius

    // Text caches, which create a new string only when the value has changed.
    private static readonly CachedText<int> heroEnergyText = new(FormatPercent), robberEnergyText = new(FormatPercent);
    private static readonly CachedText<int> distanceText = new(FormatTenthsOfMeter);
    private static readonly CachedText<int> coinCountText = new(), remainingTimeText = new(FormatTime);
    private static readonly CachedText<(int, int)> collectedText = new(FormatProgress), goalProgressText = new(FormatSpacedProgress);

    internal static string FormatPercent(int value) => $"{value}%";
    internal static string FormatTenthsOfMeter(int tenths) => $"{tenths / 10}.{tenths % 10} m";
    private static string FormatProgress((int Count, int Target) progress) => $"{progress.Count}/{progress.Target}";
    private static string FormatSpacedProgress((int Count, int Target) progress) => $"{progress.Count} / {progress.Target}";

    /// <summary>Formats a time as minutes and seconds, for example "1:05". Negative times keep their sign.</summary>
    internal static string FormatTime(int seconds) => string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");

    /// <summary>Whether a blinking widget is hidden at the moment. It is hidden in the first half of each second since the start time.</summary>
    internal static bool IsHiddenByBlinking(bool isBlinking, float blinkStartTime) =>
        isBlinking && (Hero.GameTime - blinkStartTime) % BlinkPeriodSeconds <= BlinkPeriodSeconds / 2;

    /// <summary>The component that updates the current panel with the goal. Null if <see cref="UpdateGoalProgress"/> updates it instead.</summary>
    private static GoalDisplay? GoalDisplay => Hero.GoalPanel is { } panel ? RunPanels.GetPanel(panel)?.Get<GoalDisplay>() : null;

    /// <summary>Updates the panel that shows the progress towards the goal of the run.</summary>
    private void UpdateGoalProgress()
    {
        switch (Hero.GoalPanel)
        {
            case RunPanel.Chase: UpdateChaseDisplay(); break;
            case RunPanel.SingleCollection: UpdateCounter(collectedText, singleItemText, SingleItemImage, CollectionProgress); break;
            case RunPanel.Challenge:
                UpdateCounter(collectedText, challengeCountText, ChallengeImage, CollectionProgress);
                coinCountText.ShowIfChanged(challengeCoinText, Hero.RunScore.CoinCount);
                break;
            case RunPanel.DoubleCollection: UpdateItemCounters(DoubleItemCounters); break;
            case RunPanel.TripleCollection: UpdateItemCounters(TripleItemCounters); break;
        }
    }

    /// <summary>The name of the player on the screen during a run: the one that the player has chosen, or "You".</summary>
    internal static string PlayerNameOrYou => ChosenName.Length > 0 && ChosenName != DefaultName ? ChosenName : YouText;

    private static (string Translated, string WithoutAsterisks) cachedYouText = ("", ""); // a cache, because the text is needed in every frame

    /// <summary>The word "You" in the player's language, without the asterisks that mark the player's row in races.</summary>
    internal static string YouText
    {
        get
        {
            if (cachedYouText.Translated != Constants.You) cachedYouText = (Constants.You, Constants.You.Trim('*'));
            return cachedYouText.WithoutAsterisks;
        }
    }

    internal static string TapToContinueText => Constants.TapToContinue + "...";

    // ---- The display at the start of a run

    /// <summary>Updates the panels of the run before they become visible, so that they never show old values.</summary>
    internal void UpdateHiddenRunDisplay()
    {
        if (Hero.IsInLesson) UpdateLessonGoal();
        UpdateGoalProgress();
        GoalDisplay?.BeginRun();
    }

    /// <summary>Prepares the panel that shows the progress towards the goal. Hides the widgets that the current kind of run doesn't need.</summary>
    internal void PrepareGoalPanel(RunPanel panel)
    {
        if (panel == RunPanel.Chase)
        {
            ShowFacesAndRobberDirection();
            bool hasCounter = Hero.IsMissionOfType(MissionType.Challenge);
            bool onlyEnergyCounts = Hero.IsMissionOfType(MissionType.Catch) && Hero.Mission.CatchingMode == CatchingMode.EnergyLeft;
            ChaseChallengeImage.IsEnabled = chaseChallengeText.IsEnabled = hasCounter;
            goalHeadingText.IsEnabled = goalValueText.IsEnabled = !hasCounter && !onlyEnergyCounts;
        }
        if (panel == RunPanel.Chase && ChasePanel.IsVisible) return;
        UpdateGoalProgress();
        ShowInitialMissionTime(panel);
    }

    // Shows the remaining time of a mission before the run starts. It is one or two seconds too long until the run updates it.
    private void ShowInitialMissionTime(RunPanel panel)
    {
        if (panel == RunPanel.Word) Hero.WordSecondsLeft = (int)(Hero.WordLimitSeconds - (Clock.SceneTime - Hero.RunStartTime - 1));
        else if (Hero.IsMissionOfType(MissionType.Catch) && Hero.Mission.CatchingMode == CatchingMode.Time)
            remainingTimeText.ShowIfChanged(goalValueText, MissionSecondsLeft + 2);
    }

    /// <summary>Prepares the panel of a lesson before it becomes visible. It shows fewer widgets than in a mission.</summary>
    internal void PrepareLessonPanel()
    {
        ShowFacesAndRobberDirection();
        SetEnergyBarsVisible(isHeroVisible: true, isRobberVisible: true); // the last run may have ended while they were blinking
        ChaseChallengeImage.IsEnabled = chaseChallengeText.IsEnabled = goalHeadingText.IsEnabled = goalValueText.IsEnabled = false;
        UpdateLessonGoal();
    }

    private static void ShowFacesAndRobberDirection()
    {
        ShowHeroAndRobberFaces();
        if (Hero.HasRobber) Hero.UpdateRobberDirection();
    }

    private LessonGesture shownGesture = LessonGesture.None;

    private void UpdateLessonGoal()
    {
        if (!Hero.HasRobber) return;
        if (Hero.LevelIndex is Lesson.ChaseIndex or Lesson.CatchRobberIndex) UpdateHeroAndRobber();
        else if (Hero.LevelIndex is Lesson.ThrowIndex or Lesson.KickIndex) UpdateCounter(collectedText, singleItemText, SingleItemImage, CollectionProgress);
    }

    private void UpdateLessonDisplay()
    {
        UpdateLessonGoal();
        LessonGesture gesture = Hero.RobberCatch.State == CatchState.None ? RequestedGesture : LessonGesture.None;
        if (gesture is < LessonGesture.Jump or > LessonGesture.Tap) SetVisible(GestureHintPanel, false);
        else if (!GestureHintPanel.IsVisible || gesture != shownGesture) GestureHint.ShowGesture(gesture);
        shownGesture = gesture;
    }

    private static void ResetRunDisplay()
    {
        ChaseHeaderRect = GetScaledRect(0, 0, 320, 42);
        HeroEnergy = RobberEnergy = 1;
        HeroEnergyBarRect = GetScaledRect(0, 10, 112, 13);
        SmallMapDistance = 0.2f;
        ItemCounterRects =
        [
            new(80, 0, 52, 52),
            new(LayoutUnits.ScaleX(15), 0, 52, 52), new(LayoutUnits.ScaleX(185), 0, 52, 52),
            GetScaledRect(0, 0, 50, 42), GetScaledRect(113, 0, 50, 42), GetScaledRect(225, 0, 50, 42),
        ];
        FrameRateText = "60";
        QualityText = "null";
        RequestedGesture = LessonGesture.None;
        LossReason = " Time's Up ";

        static Rect GetScaledRect(float x, float y, float width, float height) => new(
            LayoutUnits.ScaleX(x), LayoutUnits.ScaleY(y), LayoutUnits.ScaleX(width), LayoutUnits.ScaleY(height));
    }
}
