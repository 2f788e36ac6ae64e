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
    public Vector3 AI_movOffset => Object.Position;
    public int AI_pathIDFrFindingPosBasedGivenDist = -1, AI_StrtPosIDFrFindingPosBasedGivenDist = -1;
    public Vector3[] NeededPos = new Vector3[6];

    public float FindDestinationOffset(float curOff, float objOff, float objLen, bool TravRev) =>
        QEL_AIPlayer.FindDestinationOffset(curOff, objOff, objLen, TravRev);

    // ---- characters/QEL_SurpriseAIplayer.cs

    public int[] nxtPathDet = new int[6];

    public static Animator? surpriseAIAnimator => surpriseAIAnimController;
}
