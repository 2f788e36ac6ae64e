using System.Numerics;
using Engine;

namespace Game;

/// <summary>Dialog that explains the goal before a mission or a race. A tap closes the dialog and starts the run.</summary>
public sealed partial class MissionGoalDialog : PanelComponent
{
    private const float MinSwipePixels = 50;

    private static readonly string[] goalWidgetNames =
        ["CatchRobber", "FindWord", "BringBack", "DoubleCollection", "TripleCollection", "SingleCollection"];

    private SceneObject goalDialog = null!, tapHint = null!, tappingHand = null!;
    private ClipPlayer goalDialogAnimation = null!;

    /// <summary>The position where the current touch began.</summary>
    public Vector2 TouchStartPosition;

    /// <summary>Whether the current touch is a swipe upwards, and not a tap.</summary>
    private bool hasSwipedUp;

    private bool hasTouchBegunInDialog;

    public override void OnCreated()
    {
        goalDialog = Object.GetWidget("MasterObj");
        goalDialogAnimation = Object.GetWidget<ClipPlayer>("MasterObj");
        FindRaceGoalDialog();
        tapHint = Object.GetWidget("TapToContinue");
        tappingHand = Object.GetWidget("HandTapMissionInfo");
    }

    protected override void OnOpened()
    {
        hasTouchBegunInDialog = hasSwipedUp = false;
        tapHint.IsActive = tappingHand.IsActive = false;
        goalDialog.IsActive = !Run.IsRace;
        raceGoalDialog.IsActive = Run.IsRace;
        if (Run.IsRace)
        {
            OpenRaceGoalDialog();
            return;
        }
        CallAfter(1, ShowTapHint);
        CallAfter(3, ShowTappingHand);
        ShowMissionGoal();
    }

    protected override void OnClosed() => CancelAllCalls();

    // ---- Showing the goal

    private void ShowMissionGoal()
    {
        Mission mission = Run.Mission;
        string levelTitle = $"{ScreenTexts.Level} {Run.LevelIndex + 1}";
        SetWidgetText(goalDialog, "CardTitle", Run.IsDailyChallenge ? ScreenTexts.DailyChallenges : levelTitle);
        SceneObject goalWidget;
        bool hasPicture = Screens.GoalDescription.HasPicture;
        if (!hasPicture && Run.MissionType == MissionType.Word)
        {
            goalWidget = ShowGoalWidget("FindWord");
            SetWidgetText(goalWidget, "FindTheWord", Screens.GoalDescription.Text);
            SetWidgetText(goalWidget, "Word", mission.Word);
        }
        else if (!hasPicture)
        {
            goalWidget = ShowGoalWidget("CatchRobber");
            SetWidgetText(goalWidget, "CatchTxt", Screens.GoalDescription.Text);
            bool isChaseLesson = Run.IsLesson && Run.LevelIndex == Lesson.ChaseLevelIndex;
            SetWidgetPicture(goalWidget, "AI_Face", isChaseLesson ? Pictures.Chase : Town.Robbers.Faces[Math.Max(Run.RobberIndex, 0)]);
        }
        else if (Run.MissionType == MissionType.MultipleCollection)
        {
            int itemTypeCount = mission.ItemKindCount == 3 ? 3 : 2;
            goalWidget = ShowGoalWidget(itemTypeCount == 3 ? "TripleCollection" : "DoubleCollection");
            ShowCollectionGoals(goalWidget, mission, itemTypeCount);
        }
        else if (Run.MissionType == MissionType.BringBack)
        {
            goalWidget = ShowGoalWidget("BringBack");
            SetWidgetText(goalWidget, "BringBackTxt", Screens.GoalDescription.Text);
            SetWidgetPicture(goalWidget, "BB_Img", Pictures.GetBringBackItem(mission.BringBackItemType));
        }
        else
        {
            goalWidget = ShowGoalWidget("SingleCollection");
            SetWidgetText(goalWidget, "CollectBelow", Screens.GoalDescription.Text);
            SetWidgetText(goalWidget, "NumObj", $"{mission.Target}");
            if (Pictures.MissionGoal is { } picture) SetWidgetPicture(goalWidget, "CollectImg", picture);
        }
    }

    // Shows and returns the widget for one kind of goal, and hides the widgets for all other kinds.
    private SceneObject ShowGoalWidget(string widgetName)
    {
        foreach (string name in goalWidgetNames) goalDialog.GetWidget(name).IsActive = name == widgetName;
        return goalDialog.GetWidget(widgetName);
    }

    private static void ShowCollectionGoals(SceneObject goalWidget, Mission mission, int itemTypeCount)
    {
        SetWidgetText(goalWidget, "CollectBelow", Screens.GoalDescription.Text);
        for (int i = 0; i < itemTypeCount; i++)
        {
            SetWidgetPicture(goalWidget, $"CollectImg{i + 1}", Pictures.CollectionItems[mission.GetItemDetail(i, ItemDetail.Kind)]);
            SetWidgetText(goalWidget, $"NumObj{i + 1}", $"{mission.GetItemDetail(i, ItemDetail.Target)}");
        }
    }

    private static void SetWidgetText(SceneObject parent, string widgetName, string text) => parent.GetWidget<Text>(widgetName).Value = text;
    private static void SetWidgetPicture(SceneObject parent, string widgetName, Picture? picture) =>
        parent.GetWidget<Image>(widgetName).Picture = picture;

    /// <summary>Shows the text that asks the player to tap. Called when the opening animation has ended.</summary>
    private void ShowTapHint()
    {
        tapHint.Get<Text>()!.Value = ScreenTexts.TapToContinue;
        tapHint.IsActive = true;
    }

    private void ShowTappingHand() => tappingHand.IsActive = true;

    // ---- Closing

    public override void FrameStep() => DetectUpwardSwipe();

    // Detects an upward swipe, so that it doesn't close the dialog: the player wanted to jump and hasn't noticed the dialog yet. Ignores touches that
    // began before the dialog was open.
    private void DetectUpwardSwipe()
    {
        if (Input.Touches.Count == 0) hasSwipedUp = false;
        foreach (Touch touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                TouchStartPosition = touch.Position;
                hasTouchBegunInDialog = true;
                hasSwipedUp = false;
                continue;
            }
            float upwardPixels = touch.Position.Y - TouchStartPosition.Y;
            bool hasMoved = touch.Phase == TouchPhase.Moved || touch.Phase == TouchPhase.Ended && upwardPixels > 0;
            if (hasTouchBegunInDialog && hasMoved) hasSwipedUp = upwardPixels > MinSwipePixels;
        }
    }

    public void CloseAndStartRun()
    {
        DetectUpwardSwipe(); // a quick swipe can end in the same frame as its tap
        if (goalDialogAnimation.IsPlaying || hasSwipedUp || !goalDialog.IsActive) return;

        CancelAllCalls(); // otherwise the hints to tap would still appear
        tapHint.IsActive = tappingHand.IsActive = false;
        Sounds.PlayClick();
        goalDialogAnimation.Play("AlertDisappearToTop");
        StartRunWhenAnimationEnds();
        // Only resumes a paused run. If the run isn't paused, SetRunAndSoundsPaused would start the menu music again.
        if (Run is { IsBringBackLesson: true, IsPaused: true }) Run.PauseControl.SetRunAndSoundsPaused(false);
    }

    private void StartRunWhenAnimationEnds()
    {
        if (Run.Robbery.IsOver) Hero.Animator.Play("GetsReady"); // otherwise the hero still stands beside the companion
        CallAfter(1, StartRun);
    }

    /// <summary>Starts the run. Called when the closing animation has ended.</summary>
    private void StartRun()
    {
        if (Run.Robbery.IsOver || !Run.IsRace) RunStarter.StartMissionAfterDialog();
        else Screens.ChangeScreen(GameScreen.None); // the robbery continues
    }

    public void GoBack()
    {
        Run.Leave();
        Levels.PlayedLevels.OnRunFinished();
        if (Run.IsRace) Screens.OpenHomeScreen();
        else if (Run.IsDailyChallenge) MissionResultScreen.OpenDailyChallenges(); // also stops the street sounds
        else Screens.ChangeScreen(GameScreen.Map);
    }
}
