using System.Numerics;
using Engine;

namespace Game;

/// <summary>What a stranger does when the hero comes.</summary>
public enum SurpriseAIplayerActions { Idle_Distraction, stand_Throw, Run_Slide }

/// <summary>The stranger who gets in the hero's way. There is one at a time, and his state is shared.</summary>
public sealed partial class QEL_SurpriseAIplayer : Component
{
    public static Animator? surpriseAIAnimController;
    public static SceneObject? SurpriseAI;

    /// <summary>One of <see cref="SurpriseAIplayerActions"/>.</summary>
    public static int playerAction;

    public static bool bCanStart;

    /// <summary>The street he was put on, and for one who stands, how far from its start.</summary>
    public static int nCurPathID;
    public static float fDistfrmStart;

    public static QEL_PathInfo? Surprise_PlayerObj;
    public static float offset_Laneoffset, fDestinationLaneOffset, fprevOffet, centerOffset;
    public static Vector3 AI_PlayerprevPos, AI_PlayerCurPos, AI_prevAnimpointVec;

    public SceneObject? ThrwObj;

    [Awaited] public static void setSurprisePlayerAction(int action) { }
}
