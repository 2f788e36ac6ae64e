using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// Creates a robber and places him on a street.
public sealed partial class QEL_AIPlayer
{
    private static readonly Vector3 wristOffsetInHand = new(0, 0.00059f, 0);

    /// <summary>Puts a new robber on a street, ready to run.</summary>
    public void init(int strtPath, int strtPoint)
    {
        init_AiplayerComponents();
        AI_PlayerObj = new();
        setDatas(strtPath, strtPoint);
        AI_Player!.Position = AI_PlayerCurPos;
    }

    /// <summary>Prepares a new robber who snatches the bag before he runs away. His model isn't moved.</summary>
    public void init_AiPlayerDatas(int strtPath, int strtPoint)
    {
        init_AiplayerComponents();
        AI_PlayerObj = new();
        setDatas(strtPath, strtPoint);
        QEL_Hero.SetRobberFleeing(false);
    }

    /// <summary>Places the robber at a waypoint, in the given lane and direction.</summary>
    internal static void PlaceOnStreet(int streetIndex, int waypointIndex, bool isReversed, float laneOffset)
    {
        setDatas(streetIndex, isReversed ? waypointIndex + 1 : waypointIndex, isReversed);
        PlaceInLane(laneOffset);
        AI_Player!.Position = AI_PlayerCurPos + QEL_PathInfo.GetRightDirection(AI_movingDirOfPlayer) * laneOffset;
        BodyAnimator.Play("Idle");
        AnimationState = Human_Anim_Running;
    }

    /// <summary>Places the current robber on a street again. A chase restarts with the first robber.</summary>
    public static void AI_player_Restart(int StrtPath, int StrtPoint)
    {
        if (pHero.IsInChase && pHero.nAIPlayerIndex != 0) pHero.ReplaceRobber(0);
        else if (AI_Player is not { IsDestroyed: false }) init_AiplayerComponents();
        setDatas(StrtPath, StrtPoint);
        AI_Player!.Position = AI_PlayerCurPos;
        BodyAnimator.Play("Idle");
        AnimationState = Human_Anim_Running;
    }

    /// <summary>Finds the current robber's model in the scene, and adds the components that he needs.</summary>
    public static void init_AiplayerComponents()
    {
        SceneObject robber = AI_Player = Scene.FindTagged(QEL_Constants.AIPlayerString + pHero.nAIPlayerIndex)
            ?? throw new InvalidOperationException($"there is no robber {pHero.nAIPlayerIndex}");
        SceneObject hand = robber.FindChild(QEL_Constants.Path_AIPlayerWrist_Left)!;
        AI_Wrist = hand.FindChild(QEL_Constants.String_AIWrist) ?? new(QEL_Constants.String_AIWrist, hand) { LocalPosition = wristOffsetInHand };
        AI_Head = robber.FindChild(QEL_Constants.Path_AIPlayer_Head);

        pAIPlayerAnimController = robber.GetOrAdd<QEL_AIPlayerAnimStateCtrl>();
        Animator animator = robber.GetOrAdd<Animator>();
        animator.ControllerPath = QEL_Constants.Path_Controller_AIPlayer;
        animator.HasRootMotion = true;
        animator.PausesWithPhysics = true;
        animator.Speed = QEL_Constants.nAnimation_Default_Spd;
        pAIPlayerAnimController.AIHeroAnimator = animator;
        AnimationState = Human_Anim_Idle;
        if (robber.Get<CornerLean>() is null)
            robber.Add(new CornerLean(static () => RobberPath.bMovingFinishdInPath && AnimationState == Human_Anim_Running));
        robber.FindInChildren<MeshRenderer>(includeHidden: true)?.CastsShadow = true;
        if (robber.Get<BoxCollider>() is null) Log.Warning($"Add box collider to the AiPlayer {pHero.nAIPlayerIndex} for checking  the collisions");
        pHero.shadowprojectorCreation(false);
    }

    // Places the robber at a waypoint, and clears the static state of the previous robber.
    private static void setDatas(int path, int point, bool? isReversed = null)
    {
        QEL_PathInfo robberPath = RobberPath;
        robberPath.nGameStrtPath = path;
        robberPath.nGameStrtPoint = point;
        robberPath.PathInitWithParam(path, point, isReversed ?? point >= robberPath.pointCount[path] / 2);
        Runner.PlaceAtStart();
        robberPath.fTotDistTraveled = robberPath.fDistFrmStrtPnt;
        robberPath.obj_push_point_dist = 0;

        PlaceInLane(pHero.centerOffset);
        AI_bNxtPathAvail = true;
        nInputFrAIPlayer = -1;
        bPauseAIPlayer = bUTurnAnimationPlaying = bTurning = false;
        ObjListInCurPathOfAIPlayer = pHero.PlayerObj.objDetInGivenPath(path);
        ResetEnergy();
        ResetHitState();
        BodyAnimator.Speed = QEL_Constants.nAnimation_Default_Spd;
    }

    internal void ShiftTimers(float pauseSeconds)
    {
        QEL_Constants.AI_dStrtTimefrOffsetSwitchng += pauseSeconds;
        dAttackedStartTime += pauseSeconds;
        fRobberHighSpdStrtTime += pauseSeconds;
        forceUTurnTime += pauseSeconds;
        lastTurnTIme += pauseSeconds;
    }
}
