using System.Numerics;
using Engine;

namespace Game;

/// <summary>Dialog that explains the goal before a mission or a race. A tap closes the dialog and starts the run.</summary>
public sealed partial class MissionInfoScript : Component
{
    private const float MinSwipePixels = 50;

    private static readonly string[] goalWidgetNames = ["CatchRobber", "FindWord", "BringBack", "DoubleCollection", "TripleCollection", "SingleCollection"];

    public SceneObject MasterObj = null!, TapToContinueObj = null!, HandTapAnim = null!;
    public ClipPlayer currAnim = null!;

    /// <summary>The position where the current touch began.</summary>
    public Vector2 pTouchPositon;

    /// <summary>Whether the current touch is a swipe upwards, and not a tap.</summary>
    public bool didSwipe;

    private bool isTrackingTouch;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated()
    {
        MasterObj = Object.GetWidget("MasterObj");
        currAnim = Object.GetWidget<ClipPlayer>("MasterObj");
        FindRaceGoalDialog();
        TapToContinueObj = Object.GetWidget("TapToContinue");
        HandTapAnim = Object.GetWidget("HandTapMissionInfo");
    }

    public override void OnShown()
    {
        if (!QEL_GameView.Inst_Canvas) return;

        isTrackingTouch = didSwipe = false;
        TapToContinueObj.IsActive = HandTapAnim.IsActive = false;
        MasterObj.IsActive = !QEL_Hero.IsInRace;
        MP_MasterObj.IsActive = QEL_Hero.IsInRace;
        if (QEL_Hero.IsInRace)
        {
            OpenRaceGoalDialog();
            return;
        }
        CallAfter(1, MissionInfoTopToBottomComplete);
        CallAfter(3, ShowHandTapAnim);
        ShowMissionGoal();
    }

    public override void OnHidden() => CancelAllCalls();

    // ---- Showing the goal

    private void ShowMissionGoal()
    {
        QEL_Missions mission = Hero.pMissionData;
        SetText(MasterObj, "CardTitle", QEL_Hero.IsInDailyChallenge ? QEL_Constants.DailyChallenges : $"{QEL_Constants.Level} {Hero.nMissionID + 1}");
        SceneObject goalWidget;
        bool hasPicture = QEL_GameView.pMissionInfo_TextureName != "Null";
        if (!hasPicture && Hero.CurrentMissionType == MissionTypes.MT_WordFinding)
        {
            goalWidget = ShowGoalWidget("FindWord");
            SetText(goalWidget, "FindTheWord", QEL_GameView.MissionInfo);
            SetText(goalWidget, "Word", mission.WordTobeFind);
        }
        else if (!hasPicture)
        {
            goalWidget = ShowGoalWidget("CatchRobber");
            SetText(goalWidget, "CatchTxt", QEL_GameView.MissionInfo);
            bool isChaseLesson = Hero.IsInLesson && Hero.nMissionID == Lesson.ChaseIndex;
            SetPicture(goalWidget, "AI_Face", isChaseLesson ? Hero.LearnToChase_Img : Hero.enemyFaceSprite[Math.Max(Hero.nAIPlayerIndex, 0)]);
        }
        else if (Hero.CurrentMissionType == MissionTypes.MT_MultipleCollection)
        {
            int objectTypeCount = mission.nNumOfMultipleCollection == 3 ? 3 : 2;
            goalWidget = ShowGoalWidget(objectTypeCount == 3 ? "TripleCollection" : "DoubleCollection");
            ShowCollectionGoals(goalWidget, mission.nMultipleCollectionDatas, objectTypeCount);
        }
        else if (Hero.CurrentMissionType == MissionTypes.MT_BringBackHere)
        {
            goalWidget = ShowGoalWidget("BringBack");
            SetText(goalWidget, "BringBackTxt", QEL_GameView.MissionInfo);
            SetPicture(goalWidget, "BB_Img", QEL_Constants.CanvasBringBack[mission.nBringBackItemInnerType]);
        }
        else
        {
            goalWidget = ShowGoalWidget("SingleCollection");
            SetText(goalWidget, "CollectBelow", QEL_GameView.MissionInfo);
            SetText(goalWidget, "NumObj", $"{mission.nTargetCount}");
            if (GetGoalPicture(mission) is { } picture) SetPicture(goalWidget, "CollectImg", picture);
        }
    }

    // Shows and returns the widget for one kind of goal, and hides the widgets for all other kinds.
    private SceneObject ShowGoalWidget(string widgetName)
    {
        foreach (string name in goalWidgetNames) MasterObj.GetWidget(name).IsActive = name == widgetName;
        return MasterObj.GetWidget(widgetName);
    }

    private static void ShowCollectionGoals(SceneObject goalWidget, int[,] collectionData, int objectTypeCount)
    {
        SetText(goalWidget, "CollectBelow", QEL_GameView.MissionInfo);
        for (int objectType = 0; objectType < objectTypeCount; objectType++)
        {
            int itemType = collectionData[objectType, (int)MultipleCollectionDetails.MCD_ObjType];
            int targetCount = collectionData[objectType, (int)MultipleCollectionDetails.MCD_Target];
            SetPicture(goalWidget, $"CollectImg{objectType + 1}", Hero.CanvasCollectionImg[itemType]);
            SetText(goalWidget, $"NumObj{objectType + 1}", $"{targetCount}");
        }
    }

    private static Picture? GetGoalPicture(QEL_Missions mission)
    {
        if (Hero.IsInLesson && Hero.nMissionID is Lesson.ThrowIndex or Lesson.KickIndex) return Hero.nMissionID == Lesson.ThrowIndex ? Hero.Bottle_Img : Hero.Ball_Img;
        if (Hero.CurrentMissionType != MissionTypes.MT_Challenges) return Hero.CanvasCollectionImg[mission.nCollectionInnerItemType];
        return (ChallengesTypes)mission.nChallengesInnerItemType switch
        {
            ChallengesTypes.CT_Kick => Hero.BallTypeSprites[QEL_GameView.nBallTypeIndex],
            ChallengesTypes.CT_Throw => Hero.BottleTypeSprites[QEL_GameView.nBottleTypeIndex],
            ChallengesTypes.CT_Slide => Hero.Slide_Img,
            _ => Hero.Jump_Img,
        };
    }

    private static void SetText(SceneObject parent, string widgetName, string text) => parent.GetWidget<Text>(widgetName).Value = text;
    private static void SetPicture(SceneObject parent, string widgetName, Picture? picture) => parent.GetWidget<Image>(widgetName).Picture = picture;

    /// <summary>Shows the text that asks the player to tap. Called when the opening animation has ended.</summary>
    public void MissionInfoTopToBottomComplete()
    {
        TapToContinueObj.Get<Text>()!.Value = QEL_GameView.TapToContinueText;
        TapToContinueObj.IsActive = true;
    }

    public void ShowHandTapAnim() => HandTapAnim.IsActive = true;

    // ---- Closing

    public override void FrameStep() => DetectUpwardSwipe();

    // Detects an upward swipe, so that it doesn't close the dialog: the player wanted to jump and hasn't noticed the dialog yet. Ignores touches that
    // began before the dialog was open.
    private void DetectUpwardSwipe()
    {
        if (Input.Touches.Count == 0) didSwipe = false;
        foreach (Touch touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                pTouchPositon = touch.Position;
                isTrackingTouch = true;
                didSwipe = false;
                continue;
            }
            float upwardPixels = touch.Position.Y - pTouchPositon.Y;
            bool hasMoved = touch.Phase == TouchPhase.Moved || touch.Phase == TouchPhase.Ended && upwardPixels > 0;
            if (isTrackingTouch && hasMoved) didSwipe = upwardPixels > MinSwipePixels;
        }
    }

    public void HS_TapToContinue()
    {
        DetectUpwardSwipe(); // a quick swipe can end in the same frame as its tap
        if (currAnim.IsPlaying || didSwipe || !MasterObj.IsActive) return;

        CancelAllCalls(); // otherwise the hints to tap would still appear
        TapToContinueObj.IsActive = HandTapAnim.IsActive = false;
        CallAfter(1, MissionInfoBottomToTopComplete);
        HS_CloseMissionInfo(true);
        QEL_GameView.bShowMissionTapToContinue = false;
        if (!Hero.IsBringBackLesson) return;
        QEL_GameView.bBringBackDemoTapToContinueAlert = false;
        QEL_GameView.freezeGame(false);
    }

    public void HS_CloseMissionInfo(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        currAnim.Play("AlertDisappearToTop");
        CallAfter(1.1f, closeAlertAfterTime);
    }

    /// <summary>Starts the run. Called when the closing animation has ended.</summary>
    public void MissionInfoBottomToTopComplete()
    {
        if (QEL_GameView.CurrentScreen != ScreenModes.Screen_MissionInfoScreen) return;

        if (QEL_Hero.bRobbingSceneFinished || !QEL_Hero.IsInRace) Hero.StartMissionAfterDialog();
        else QEL_GameView.setScreenMode(ScreenModes.Screen_None); // the robbery continues
        Object.IsActive = false;
    }

    public void closeAlertAfterTime() => Object.IsActive = false;

    public void MissionInfoBack()
    {
        Object.IsActive = false;
        QEL_Hero.LeaveRun();
        Hero.nLastLoadedLevel = 0;
        if (QEL_Hero.IsInRace) QEL_GameView.homeScreenButtonEvents();
        else if (QEL_GameView.bDailyChallenge) MissionEndManager.homeScreenButtonEvents(); // also stops the street sounds
        else QEL_GameView.OpenLevelMap();
    }
}

public sealed partial class QEL_Hero
{
    /// <summary>
    /// Starts the mission after its dialog has closed. The hero starts to run at once, except in the first lessons: there, the robbery only begins now.
    /// </summary>
    internal void StartMissionAfterDialog()
    {
        CloseMissionDialog();
        dMissionStrtTime = GameTime - 1;
        if (IsInLesson && nMissionID < nTutorialLevelCount - 1)
        {
            QEL_GameView.RequestedGesture = LessonGesture.None;
            QEL_GameView.setScreenMode(ScreenModes.Screen_Tutorial);
        }
        else
        {
            QEL_GameView.setScreenMode(ScreenModes.Screen_GameScreen);
            if (IsMissionOfType(MissionTypes.MT_BringBackHere)) QEL_GameView.ShowHeroineRequest();
        }
        if (bRobbingSceneFinished) StartHeroAndRobber();

        StopMusicWithFadeAndPlayAnother();
    }
}
