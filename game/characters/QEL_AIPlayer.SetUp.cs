using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// Creates a robber and places him on a street.
public sealed partial class QEL_AIPlayer
{
    private static readonly Vector3 wristInHand = new(0, 0.00059f, 0);

    /// <summary>Puts a new robber on a street, ready to run.</summary>
    public void init(int strtPath, int strtPoint)
    {
        init_AiplayerComponents();
        AI_PlayerObj = new();
        setDatas(strtPath, strtPoint);
        AI_Player!.Position = AI_PlayerCurPos;
    }

    /// <summary>Prepares a new robber who first snatches the bag. His model stays where it is, and he only runs away after the robbery.</summary>
    public void init_AiPlayerDatas(int strtPath, int strtPoint)
    {
        init_AiplayerComponents();
        AI_PlayerObj = new();
        setDatas(strtPath, strtPoint);
        QEL_Hero.setRobberFleeing(false);
    }

    /// <summary>Places the robber at a waypoint, in the given lane and direction.</summary>
    internal static void PlaceOnStreet(int path, int waypoint, bool reversed, float lane)
    {
        setDatas(path, reversed ? waypoint + 1 : waypoint, reversed);
        setLane(lane);
        AI_Player!.Position = AI_PlayerCurPos + QEL_PathInfo.RightOf(AI_movingDirOfPlayer) * lane;
        BodyAnimator.Play("Idle");
        State = Human_Anim_Running;
    }

    /// <summary>Puts the current robber back on the streets. A chase begins with the first robber again.</summary>
    public static void AI_player_Restart(int StrtPath, int StrtPoint)
    {
        if (pHero.IsChase && pHero.nAIPlayerIndex != 0) pHero.replaceRobber(0);
        else if (AI_Player is not { IsDestroyed: false }) init_AiplayerComponents();
        setDatas(StrtPath, StrtPoint);
        AI_Player!.Position = AI_PlayerCurPos;
        BodyAnimator.Play("Idle");
        State = Human_Anim_Running;
    }

    /// <summary>Finds the current robber's model in the scene, and adds the components that he needs.</summary>
    public static void init_AiplayerComponents()
    {
        SceneObject robber = AI_Player = Scene.FindTagged(QEL_Constants.AIPlayerString + pHero.nAIPlayerIndex)
            ?? throw new InvalidOperationException($"there is no robber {pHero.nAIPlayerIndex}");
        SceneObject hand = robber.FindChild(QEL_Constants.Path_AIPlayerWrist_Left)!;
        AI_Wrist = hand.FindChild(QEL_Constants.String_AIWrist) ?? new(QEL_Constants.String_AIWrist, hand) { LocalPosition = wristInHand };
        AI_Head = robber.FindChild(QEL_Constants.Path_AIPlayer_Head);

        pAIPlayerAnimController = robber.Get<QEL_AIPlayerAnimStateCtrl>() ?? robber.Add<QEL_AIPlayerAnimStateCtrl>();
        Animator animator = robber.Get<Animator>() ?? robber.Add<Animator>();
        animator.ControllerPath = QEL_Constants.Path_Controller_AIPlayer;
        animator.HasRootMotion = true;
        animator.PausesWithPhysics = true;
        animator.Speed = QEL_Constants.nAnimation_Default_Spd;
        pAIPlayerAnimController.AIHeroAnimator = animator;
        State = Human_Anim_Idle;
        robber.FindInChildren<MeshRenderer>(hidden: true)?.CastsShadow = true;
        if (robber.Get<BoxCollider>() is null) Log.Warning($"Add box collider to the AiPlayer {pHero.nAIPlayerIndex} for checking  the collisions");
        pHero.shadowprojectorCreation(false);
    }

    // Places the robber at a waypoint, and resets his static state, because it still contains that of the previous robber.
    private static void setDatas(int path, int point, bool? reversed = null)
    {
        QEL_PathInfo p = Path;
        p.nGameStrtPath = path;
        p.nGameStrtPoint = point;
        p.PathInitWithParam(path, point, reversed ?? point >= p.pointCount[path] / 2);
        int startWaypoint = p.EntryWaypoint;
        Vector3 startPosition = p.Waypoint(path, startWaypoint);
        AI_PlayerCurPos = AI_PlayerprevPos = AI_nextExpectedPos = startPosition;
        AI_movingDirOfPlayer = (p.Waypoint(path, startWaypoint + (p.bTraverseReverse ? -1 : 1)) - startPosition).Normalized();
        float distance = p.objDistFrmStrtPoint(path, startWaypoint, startPosition);
        p.fTotDistTraveled = p.fDistFrmStrtPnt = p.bTraverseReverse ? p.pathLength[path] - distance : distance;
        p.obj_push_point_dist = 0;

        AI_fDistBw2Points = 0;
        setLane(pHero.centerOffset);
        AI_bNxtPathAvail = true;
        nInputFrAIPlayer = -1;
        bPauseAIPlayer = AI_bSelectDataFrMovingBWPath = p.bMovingFinishdInPath = false;
        bUTurnAnimationPlaying = bTurning = false;
        ObjListInCurPathOfAIPlayer = pHero.PlayerObj.objDetInGivenPath(path);
        fillEnergy();
        clearHits();
        BodyAnimator.Speed = QEL_Constants.nAnimation_Default_Spd;
    }

    /// <summary>Adds the duration of a pause to all stored points in time, so that the pause doesn't count.</summary>
    internal void shiftTimers(float pauseLength)
    {
        QEL_Constants.AI_dStrtTimefrOffsetSwitchng += pauseLength;
        dAttackedStartTime += pauseLength;
        fRobberHighSpdStrtTime += pauseLength;
        forceUTurnTime += pauseLength;
        lastTurnTIme += pauseLength;
    }
}
