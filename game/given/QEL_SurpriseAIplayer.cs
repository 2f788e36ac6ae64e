/*
 * Exposes the position and direction of a computer-controlled runner and passes its movement on to
 * Runner, along a street or across a junction. Position and street are read from the current state
 * each time.
 */
using Engine;
using System.Numerics;

namespace Game;

public sealed partial class QEL_SurpriseAIplayer
{
    // ---- characters/QEL_SurpriseAIplayer.Movement.cs

    public static float centerOffset;
    public static Vector3 AI_prevAnimpointVec => AI_PlayerprevPos;
    public Vector3 AI_animPointVec => AI_PlayerCurPos;
    public Vector3 AI_animPointVec_Spline => AI_PlayerCurPos;
    /// <summary>
    /// Is at right angles to both the up direction and the movement, and zero if the runner has no
    /// direction.
    /// </summary>
    public Vector3 AI_crossProductVal => Vector3.Cross(WorldSpace.Up, AI_movingDirOfPlayer);
    public int AI_pathIDFrFindingPosBasedGivenDist => Surprise_PlayerObj?.currentPathIndex ?? -1;
    /// <summary>
    /// Gives the entry waypoint once the movement in the path is finished, and the next waypoint
    /// before that. Without a runner object it is −1, which must not be used as an index.
    /// </summary>
    public int AI_StrtPosIDFrFindingPosBasedGivenDist => Surprise_PlayerObj?.CurveEndWaypointIndex ?? -1;
    public Vector3[] NeededPos = new Vector3[6];

    public bool MovingInPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        // The parameters start with the current point, but Curve takes the previous one first, so
        // the order changes here.
        Runner.MoveAlongStreet(new Curve(prevpos, curpos, nextpos, endpos));
        return false;
    }

    public bool MovingInBetweenPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        Runner.MoveAcrossJunction(new(prevpos, curpos, nextpos, endpos), isFasterInTurns: false);
        return false;
    }

    public float FindDestinationOffset(float curOff, float objOff, float objLen, bool TravRev) =>
        QEL_AIPlayer.FindDestinationOffset(curOff, objOff, objLen, TravRev);

    // ---- characters/QEL_SurpriseAIplayer.cs

    public int[] nxtPathDet = new int[6];

    public static Animator? surpriseAIAnimator => surpriseAIAnimController;
}
