using Engine;
using System.Numerics;

namespace Game;

public sealed partial class CamFollow
{
    public Vector3[] NeededPos => FindStreetPointAhead()?.ToArray() ?? new Vector3[6];

    // ---- run/CamFollow.cs

    public ref SceneObject camTarget => ref Target;
    public ref QEL_Hero pHero => ref Hero;
    public ref SceneObject? _Go_CamIntro => ref IntroObject;
    public ref float CamdistFrmTarget => ref FollowDistance;
    public ref float CamheightFrmGround => ref HeightAboveGround;
    public ref float heightToAddinLookAt => ref LookAtExtraHeight;
    public ref float lookAtTotDistFrmTarget => ref LookAheadDistance;
    public ref Vector3 CamCurPos => ref CurrentPosition;
    public ref Vector3 mCamPrevPos => ref PreviousPosition;
    public ref Vector3 tempLookat => ref LookAtPoint;
    public ref Vector3 camPrevDir_Lookat => ref PreviousLookDirection;
    public ref Quaternion currentRotation => ref FollowRotation;
    public ref bool bMovingBtwPaths => ref IsBetweenStreets;
    public ref float fAngleNeedtoRotate => ref WantedTurnDegrees;
    public ref float fAvgAngleToRotate => ref TurnDegrees;
    public ref QEL_Animator pAnim => ref Animation;
    public void initCamFollow() => Initialize();
    public void ReAssignValues() => Reset();
    public void _LateUpdate() => Update();
}
