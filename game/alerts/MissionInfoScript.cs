using System.Numerics;
using Engine;

namespace Game;

/// <summary>Dialog before a mission or a race. It shows the goal. A tap closes it and starts the run.</summary>
public sealed partial class MissionInfoScript : Component
{
    private const float MinSwipePixels = 50;

    private static readonly string[] goalWidgetNames = ["CatchRobber", "FindWord", "BringBack", "DoubleCollection", "TripleCollection", "SingleCollection"];

    public SceneObject MasterObj = null!, TapToContinueObj = null!, HandTapAnim = null!;
    public ClipPlayer currAnim = null!;

    /// <summary>Where the current touch has begun.</summary>
    public Vector2 pTouchPositon;

    /// <summary>Whether the current touch is a swipe upwards, and not a tap.</summary>
    public bool didSwipe;

    private bool isTrackingTouch;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated()
    {
        MasterObj = Object.GetWidget("MasterObj");
        currAnim = Object.GetWidget<ClipPlayer>("MasterObj");
        findRaceDialog();
        TapToContinueObj = Object.GetWidget("TapToContinue");
        HandTapAnim = Object.GetWidget("HandTapMissionInfo");
    }

    public override void OnShown()
    {
        if (!QEL_GameView.Inst_Canvas) return;

        isTrackingTouch = didSwipe = false;
        TapToContinueObj.IsActive = HandTapAnim.IsActive = false;
        MasterObj.IsActive = !QEL_Hero.Racing;
        MP_MasterObj.IsActive = QEL_Hero.Racing;
        if (QEL_Hero.Racing)
        {
            beginRaceDialog();
            return;
        }
        CallAfter(1, MissionInfoTopToBottomComplete);
        CallAfter(3, ShowHandTapAnim);
        showGoal();
    }

    public override void OnHidden() => CancelAllCalls();

    // ---- Showing the goal

    private void showGoal()
    {
        QEL_Missions level = Hero.pMissionData;
        SetText(MasterObj, "CardTitle", QEL_Hero.InDailyChallenge ? QEL_Constants.DailyChallenges : $"{QEL_Constants.Level} {Hero.nMissionID + 1}");
        SceneObject goal;
        bool hasPicture = QEL_GameView.pMissionInfo_TextureName != "Null";
        if (!hasPicture && Hero.Mission == MissionTypes.MT_WordFinding)
        {
            goal = show("FindWord");
            SetText(goal, "FindTheWord", QEL_GameView.MissionInfo);
            SetText(goal, "Word", level.WordTobeFind);
        }
        else if (!hasPicture)
        {
            goal = show("CatchRobber");
            SetText(goal, "CatchTxt", QEL_GameView.MissionInfo);
            bool isChaseLesson = Hero.InLesson && Hero.nMissionID == Lesson.Chase;
            SetPicture(goal, "AI_Face", isChaseLesson ? Hero.LearnToChase_Img : Hero.enemyFaceSprite[Math.Max(Hero.nAIPlayerIndex, 0)]);
        }
        else if (Hero.Mission == MissionTypes.MT_MultipleCollection)
        {
            int kinds = level.nNumOfMultipleCollection == 3 ? 3 : 2;
            goal = show(kinds == 3 ? "TripleCollection" : "DoubleCollection");
            showObjectKinds(goal, level.nMultipleCollectionDatas, kinds);
        }
        else if (Hero.Mission == MissionTypes.MT_BringBackHere)
        {
            goal = show("BringBack");
            SetText(goal, "BringBackTxt", QEL_GameView.MissionInfo);
            SetPicture(goal, "BB_Img", QEL_Constants.CanvasBringBack[level.nBringBackItemInnerType]);
        }
        else
        {
            goal = show("SingleCollection");
            SetText(goal, "CollectBelow", QEL_GameView.MissionInfo);
            SetText(goal, "NumObj", $"{level.nTargetCount}");
            if (getPicture(level) is { } picture) SetPicture(goal, "CollectImg", picture);
        }
    }

    // Shows the widget of one kind of goal, hides the others, and returns it.
    private SceneObject show(string goal)
    {
        foreach (string name in goalWidgetNames) MasterObj.GetWidget(name).IsActive = name == goal;
        return MasterObj.GetWidget(goal);
    }

    private static void showObjectKinds(SceneObject goal, int[,] datas, int kinds)
    {
        SetText(goal, "CollectBelow", QEL_GameView.MissionInfo);
        for (int kind = 0; kind < kinds; kind++)
        {
            SetPicture(goal, $"CollectImg{kind + 1}", Hero.CanvasCollectionImg[datas[kind, (int)MultipleCollectionDetails.MCD_ObjType]]);
            SetText(goal, $"NumObj{kind + 1}", $"{datas[kind, (int)MultipleCollectionDetails.MCD_Target]}");
        }
    }

    private static Picture? getPicture(QEL_Missions level)
    {
        if (Hero.InLesson && Hero.nMissionID is Lesson.Throw or Lesson.Kick) return Hero.nMissionID == Lesson.Throw ? Hero.Bottle_Img : Hero.Ball_Img;
        if (Hero.Mission != MissionTypes.MT_Challenges) return Hero.CanvasCollectionImg[level.nCollectionInnerItemType];
        return (ChallengesTypes)level.nChallengesInnerItemType switch
        {
            ChallengesTypes.CT_Kick => Hero.BallTypeSprites[QEL_GameView.nBallTypeIndex],
            ChallengesTypes.CT_Throw => Hero.BottleTypeSprites[QEL_GameView.nBottleTypeIndex],
            ChallengesTypes.CT_Slide => Hero.Slide_Img,
            _ => Hero.Jump_Img,
        };
    }

    private static void SetText(SceneObject goal, string widget, string words) => goal.GetWidget<Text>(widget).Value = words;
    private static void SetPicture(SceneObject goal, string widget, Picture? picture) => goal.GetWidget<Image>(widget).Picture = picture;

    /// <summary>Tells the player to tap. Called when the dialog has moved into its place.</summary>
    public void MissionInfoTopToBottomComplete()
    {
        TapToContinueObj.Get<Text>()!.Value = QEL_GameView.TapToContinueText;
        TapToContinueObj.IsActive = true;
    }

    public void ShowHandTapAnim() => HandTapAnim.IsActive = true;

    // ---- Closing

    public override void FrameStep() => trackSwipe();

    // Detects a swipe upwards. It doesn't count as a tap, because the player wants to jump and hasn't noticed yet that the dialog is open. A touch that
    // began before the dialog was open is ignored.
    private void trackSwipe()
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
        trackSwipe(); // a quick swipe can end in the same frame as its tap
        if (currAnim.Playing || didSwipe || !MasterObj.IsActive) return;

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
        if (sound) Hero.playSound(SoundIdx.Sound_ButtonClick);
        currAnim.Play("AlertDisappearToTop");
        CallAfter(1.1f, closeAlertAfterTime);
    }

    /// <summary>Starts the run. Called when the dialog is out of sight.</summary>
    public void MissionInfoBottomToTopComplete()
    {
        if (QEL_GameView.CurrentScreen != ScreenModes.Screen_MissionInfoScreen) return;

        if (QEL_Hero.bRobbingSceneFinished || !QEL_Hero.Racing) Hero.beginMission();
        else QEL_GameView.setScreenMode(ScreenModes.Screen_None); // the robbery continues
        Object.IsActive = false;
    }

    public void closeAlertAfterTime() => Object.IsActive = false;

    public void MissionInfoBack()
    {
        Object.IsActive = false;
        QEL_Hero.leaveRun();
        Hero.nLastLoadedLevel = 0;
        if (QEL_Hero.Racing) QEL_GameView.homeScreenButtonEvents();
        else if (QEL_GameView.bDailyChallenge) MissionEndManager.homeScreenButtonEvents(); // also stops the street sounds
        else QEL_GameView.openMap();
    }
}

public sealed partial class QEL_Hero
{
    /// <summary>
    /// Starts the mission after its dialog was closed. The hero only starts to run if the robbery is over. In the first lessons the robbery follows now.
    /// </summary>
    internal void beginMission()
    {
        closeMissionDialog();
        dMissionStrtTime = Now - 1;
        if (InLesson && nMissionID < nTutorialLevelCount - 1)
        {
            QEL_GameView.nArrowAnimType = -1;
            QEL_GameView.setScreenMode(ScreenModes.Screen_Tutorial);
        }
        else
        {
            QEL_GameView.setScreenMode(ScreenModes.Screen_GameScreen);
            if (IsOnMission(MissionTypes.MT_BringBackHere)) QEL_GameView.showHeroinesRequest();
        }
        if (bRobbingSceneFinished) startRunning();

        StopMusicWithFadeAndPlayAnother();
    }

    private void startRunning()
    {
        QEL_AnimStatesCntrler.HeroAnimator?.Play("IdleToRun", 0, 0.35f);
        QEL_GameView.pAnim_MissionCompleted_star1.resetAllValues();
        AnimationSpeedCalc(); // otherwise the first step would be animated at full speed
        QEL_AnimStatesCntrler.nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Running;
        if (isAIplayerAvailable && QEL_AIPlayer.pAIPlayerAnimController is { } robber)
            robber.nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Running;
    }
}
