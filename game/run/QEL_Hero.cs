using System.Numerics;
using Engine;
using static Game.Touch_Swipe_Action;

namespace Game;

/// <summary>
/// The hero and the rules of the game. Each subject has a file of its own. This file contains shared state and the steps of a frame.
/// </summary>
public sealed partial class QEL_Hero : Component
{
    // ---- The robbery

    public static bool bBagInHeroinHand; // the robber has snatched the bag from the victim's hand
    public static bool bCamStartFollow; // the hero begins to run, and the camera moves behind him
    public static bool bBagMovingInCurve; // in a chase: the caught robber has thrown the bag back, and nobody has picked it up yet
    public static float fdist_robbingscene; // how far the robber has come on his way to the victim
    public static float fTime_robbScene; // progress of the hero's way to the street, from 0 to 1
    public static float fTime_CamJoint; // seconds since the camera has begun to move behind the hero, up to 0.5

    // ---- Kicks. A ball that the hero doesn't kick is pushed away when he runs into it.

    public static bool bKickWithinAnimRange; // a ball is close enough to kick it
    public static bool bKickAnimCanEnable; // the player has tapped for the kick
    public static bool bkickObjFly; // a kicked ball is flying
    public static bool bKickObjMoving; // a ball has been pushed away and is still moving
    public static bool bKickobjCanMove = true; // the next ball can be pushed away

    // ---- Throws. The hero picks up a bottle or another object when he reaches it.

    public static bool bPickObjSelected; // he is bending down for an object
    public static bool bThrwObjPicked; // he holds an object
    public static bool bPickdObjCanThrow; // a thrown object is flying
    public static bool bThrowObjMoving; // an object that he hasn't picked up has been pushed away and is still moving

    // ---- Other shared fields

    public static Func<int, int>? pGetMissionInfo;
    public static double startFrame, fLastFPSTick, fTimeFrObjDiffculty;
    public static Picture? CoinYellow, CoinOrange_2X, CoinBlue_3X;
    public static int[] Character_DisplayOrder = [];

    public QEL_PathInfo PlayerObj = null!;
    public QEL_TouchHandler TchObj = null!;
    public QEL_LifeCalc pQEl_LifeCalc = null!;
    public QEL_LevelGenerator pQEL_LevGenerator = null!;
    public QEL_saveLevelData pQelSavelevelData = null!;
    public QEL_SaveDailyChallengesDatas pSaveDC_Datas = null!;
    public QEL_Missions pMissionData = null!;
    public QEL_CamControl pQelCamControl = null!;
    public QEL_LagrangeInterPolation pLegrangeInterPolation_AI = null!;
    public SeededRandom sysRandom = null!;

    /// <summary>The hero's model.</summary>
    public SceneObject player = null!;

    public SceneObject? Heroine, Hero_Shadow, AI_Player_Shadow, _LuckywheelCam, gate1, gate2, Endless_Bag;
    public SceneObject _MainCam = null!;
    public Camera _MainCam_Component = null!, MainCam_Component = null!;
    public SceneObject? Hero_HandWristPos, Hero_HandWristPos_Left, Heroine_Wrist;

    /// <summary>The mode of the game, as the number of a <see cref="GameModeType"/>.</summary>
    public int nGameMode;

    public int nMissionID;
    public double dMissionStrtTime, dChaseModeStrtTime;

    public bool isAIplayerAvailable; // there is a robber in this run
    public bool isSurpriseAiAvailable; // there is an attacker
    public int nAIPlayerIndex; // which robber it is
    public int nAIPlayerActionState; // progress of a catch, as a number of ActionState_AI
    public int playerCollisionStates; // the kind of object that the hero has reached, as a number of Collision_Based_Anim_Type
    public bool bUseKey; // the player has paid for a revive, and the countdown is running
    public bool bReduceAlpha; // the hero looks pale, because nothing can hurt him at the moment
    public bool bCanResume; // the run continues after the countdown
    public double dPickobjSelectdTime; // when the hero bent down for an object

    /// <summary>Settings for sound effects, music and notifications. 0 means on.</summary>
    public int nSound, nMusic, nGameNotification;

    internal bool IsSoundOn => nSound == 0;

    /// <summary>The game time in seconds since the town was opened.</summary>
    internal static float GameTime => (float)Clock.SceneTime;

    // ---- One frame

    public override void FrameStep()
    {
        PrepareFrame();
        if (!bPauseButton) UpdatePhase();
        SlowDownBeforeObstacle();
        AndroidMobileButtonEvents();
        calcFPS();
        CountDownAnimation();
        pQEl_LifeCalc.lifeAddingProcessCalc();
    }

    private void UpdatePhase()
    {
        switch (Phase)
        {
            case RunPhase.None or RunPhase.MissionDialog or RunPhase.Robbery:
                if (!bRobbingSceneFinished) UpdateRobbery();
                break;
            case RunPhase.Running: UpdateRun(); break;
            case RunPhase.NextRobber: UpdateNextRobber(); break;
            default: UpdateAfterRun(); break;
        }
    }

    public override void AfterStep() => Runner.KeepModelAboveStreet();

    private void PrepareFrame()
    {
        if (DynamicLinkOneTimeCall)
        {
            DynamicLinkOneTimeCall = false;
            HandleReceivedInviteLink();
        }
        if (!QEL_GameView.CurrentScreenProperties.BelongsToRun) QEL_GameView.DestroyEnergyReducingCanvas();
        PlayerObj.ShowStreetsAroundCorners();
        startFrame = Clock.SceneTime;
    }

    // ---- An active run

    private void UpdateRun()
    {
        if (IsInRace && QEL_GameView.RaceData.bEndlessRunModeGameover)
        {
            LoseRun(forbidsRevive: false);
            isAIplayerAvailable = false;
            QEL_GameView.surviveCloseButEvents();
            return;
        }
        player.Get<CornerLean>()?.LeanAgain();
        if (isAIplayerAvailable)
        {
            if (!IsSpeedPowerUpActive) CheckForCatch();
            if (CatchState == ActionState_AI.Caught || bSpdInc && DistanceToRobber < 1) KeepRobberAhead();
        }
        bool isMovedByDevTools = false;
        MoveHeroByDevTools(ref isMovedByDevTools);
        if (!isMovedByDevTools) UpdateActionsAndMovement();

        if (bReduceAlpha) ReducingPlayerAlphaWhileUsingUseKey(false);
        if (isAIplayerAvailable)
        {
            DisplayDirectionOfEnemy();
            EnergyMeterCalcHero();
        }
        if (CatchState == ActionState_AI.ActionState_None) UpdateHeroSpeed();
        AnimationSpeedCalc();
        if (IsInChase)
        {
            ScoreCalculation();
            GlobalSpdMultiplierCalc();
        }
        if (IsInRace && pMissionData is { nMissionType: 0, nCollectionInnerItemType: 0 }) MP_updateCoinScore();
        UpdateHeldObject();
        if (IsInMission && !bMissionCompleted)
        {
            if (IsInRace) MP_MultiplayerCompletionChecking();
            else MissionCompletionChecking();
        }
        if (bSplPowersActivated) splPowersFunctionalities();
        if (pCoinObj.Count > 0) CoinAnimation();
    }

    private void CheckForCatch()
    {
        if (IsInLesson) DemoLevels_LevelUp_Checking();
        else Checking_LevelUp();
    }

    private void UpdateActionsAndMovement()
    {
        if (CatchState != ActionState_AI.Caught)
        {
            TchObj.TouchProcessingArea();
            if (IsInFirstLessons) TakeNextActionInLesson();
            else TakeNextAction();
        }
        OffsetFixing(0.2f);
        Movement();
        AllowTurnNearStreetEnd();
        surprisePlayerActionInit();
        PerformRequestedAction();
        FinishInterruptedThrow();
        ReactToObjectsAhead();
        if (IsInFirstLessons)
            PlayerObj.pObj.CheckCollisions_Tutorial(
                PlayerObj.fDistFrmStrtPnt, offset_Laneoffset, PlayerObj.bTraverseReverse,
                PlayerObj.pathLength[PlayerObj.currentPathIndex], PlayerObj.currentPathIndex, bThrwObjPicked, nMissionID);
    }

    private void AllowTurnNearStreetEnd()
    {
        int streetIndex = PlayerObj.currentPathIndex;
        float turnDistance = streetIndex == 25 && PlayerObj.bTraverseReverse ? 3 : 2;
        if (PlayerObj.fDistFrmStrtPnt < PlayerObj.pathLength[streetIndex] - turnDistance || bSplTurning || canPreventCameraJerk()) return;

        bTurning = true;
        PlayerObj.Show_AdjStreets(streetIndex, PlayerObj.bTraverseReverse);
    }

    private void PerformRequestedAction()
    {
        if (IsGrabbing) return; // the hero can't do anything else while he catches the robber

        switch (RequestedAction)
        {
            case Swipe_Tap:
                StartKickOrThrow();
                RequestedAction = NoAction;
                break;
            case Swipe_Down when !BodyAnimator.IsInState("Pick")
                && AnimationState != Human_Animation_Types.Human_Anim_Sliding && !IsPlaying("Sliding") && !IsChangingLane:
                AnimationState = Human_Animation_Types.Human_Anim_Sliding;
                playSound(SoundIdx.Sound_Slide, 0.9f);
                break;
            case Swipe_Up when AnimationState != Human_Animation_Types.Human_Anim_Jumping && !IsPlaying("Jump") && !IsChangingLane:
                AnimationState = Human_Animation_Types.Human_Anim_Jumping;
                playSound(SoundIdx.Sound_Jump);
                break;
        }

        // AnimationState can't be used here. If the hero changes lanes during a jump, it contains the lane change instead of the jump.
        bool IsPlaying(string stateName) => BodyAnimator.IsInState(stateName) && !BodyAnimator.IsChangingState;
    }

    private static Animator BodyAnimator => QEL_AnimStatesCntrler.HeroAnimator!;

    internal static Human_Animation_Types AnimationState
    {
        get => (Human_Animation_Types)QEL_AnimStatesCntrler.nHeroAnimState;
        private set => QEL_AnimStatesCntrler.nHeroAnimState = (int)value;
    }

    private void StartKickOrThrow()
    {
        if (!QEL_GameView.IsInRun || AnimationState == Human_Animation_Types.Human_Anim_Jumping) return;

        bool isKicking = BodyAnimator.IsInState("Leftkick") || BodyAnimator.IsInState("Kick");
        if (bKickWithinAnimRange && !isKicking) bKickAnimCanEnable = true;
        else if (bThrwObjPicked && !isThrowing) StartThrow(isKicking);
    }

    private void ReactToObjectsAhead()
    {
        if (!bKickWithinAnimRange)
        {
            PlayerObj.pObj.kickObjId = -1;
            QEL_Objects.kickObj_InstanceID = -1;
        }
        if (bPickObjSelected && Clock.SceneTime - dPickobjSelectdTime > 2 && !BodyAnimator.IsInState("Pick"))
            CancelPickUp();

        if (PlayerObj.bMovingFinishdInPath) return; // there are no objects between two streets
        playerCollisionStates = PlayerObj.pObj.CheckCollisions(
            PlayerObj.fDistFrmStrtPnt, player.Position, offset_Laneoffset, PlayerObj.bTraverseReverse,
            PlayerObj.pathLength[PlayerObj.currentPathIndex]);
        switch ((Collision_Based_Anim_Type)playerCollisionStates)
        {
            case Collision_Based_Anim_Type.Collision_Type_Pit when CanBeHurt:
                AnimationState = Human_Animation_Types.Human_Anim_Pit;
                playSound(SoundIdx.Sound_PitFall, 0.3f);
                LoseRun(forbidsRevive: false);
                CancelCatch();
                gameoverHideItems();
                break;
            case Collision_Based_Anim_Type.Collision_Type_Kick when IsObjectAhead(PlayerObj.pObj.kickObjId)
                && AnimationState != Human_Animation_Types.Human_Anim_Jumping:
                bKickWithinAnimRange = true;
                kickObjects();
                break;
            case Collision_Based_Anim_Type.Collision_Type_Throw when IsObjectAhead(PlayerObj.pObj.PickObjId):
                pickingThrowObjects();
                break;
        }

        bool IsObjectAhead(int objectIndex) => !PlayerObj.pObj.ObjListInCurPathOfHero[objectIndex].bplyrCrsd;
    }

    /// <summary>Whether the hero has just been revived. Nothing can hurt him for a few seconds.</summary>
    internal static bool WasJustRevived => GameTime - QEL_Constants.useKeyLifeStartTime < QEL_Constants.useKeyTotLifeTime;

    // ---- The object in the hero's hand

    private void UpdateHeldObject()
    {
        if (!bThrwObjPicked) return;
        if (bPickdObjCanThrow || HeldObject is not { } heldObject || GetScaleInHand(heldObject.Name) is not { } scale)
        {
            bThrwObjPicked = false;
            QEL_Objects.PickedObj_InstanceID = -1;
            return;
        }
        heldObject.Position = Hero_HandWristPos!.Position;
        heldObject.Rotation = player.Rotation;
        heldObject.LocalScale = new(scale);
        ShowArrowForThrow();
    }

    // Returns the scale of a thrown object in the hero's hand. Its name is its number in the table of objects.
    private static float? GetScaleInHand(string objectName) => objectName switch
    {
        "700" => 40,
        "701" or "702" or "704" or "705" or "706" => 30,
        "703" => 22,
        _ => null,
    };

    private void ShowArrowForThrow()
    {
        if (!IsInFirstLessons || QEL_AIPlayer.AI_PlayerObj is not { } robber || QEL_AIPlayer.IsBeaten) return;
        if (PlayerObj.currentPathIndex == robber.currentPathIndex && PlayerObj.fDistFrmStrtPnt > 1
            && Vector3.Distance(player.Position, QEL_AIPlayer.AI_Player!.Position) < 8)
            QEL_GameView.RequestedGesture = LessonGesture.Tap;
    }

    public void gameoverHideItems()
    {
        if (Hero_Shadow is { } shadow) shadow.IsActive = false;
        DropHeldObject();
        splPower_Hide();
    }
}
