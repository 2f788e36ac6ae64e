/*
 * Gives the follow camera a second set of member names. Members that return a reference change the
 * camera's own state when assigned, while those with an empty setter accept a value and drop it.
 * pAnim and bMovingBtwPaths are plain fields that nothing here connects to the camera.
 */
using Engine;
using System.Numerics;

namespace Game;

public sealed partial class FollowCamera
{
    /// <summary>
    /// Builds a new array on each call, so changing an element doesn't reach the camera. If no
    /// street point is found ahead, the array holds six zero vectors.
    /// </summary>
    public Vector3[] NeededPos => FindStreetPointAhead()?.ToArray() ?? new Vector3[6];

    // ---- run/FollowCamera.cs

    public ref SceneObject camTarget => ref HeroModel;
    public ref Hero pHero => ref Hero;
    public ref SceneObject? _Go_CamIntro => ref IntroObject;
    public ref float CamdistFrmTarget => ref FollowDistance;
    public float CamheightFrmGround { get => HeightAboveGround; set { } }
    public float heightToAddinLookAt { get => LookAtExtraHeight; set { } }
    public float lookAtTotDistFrmTarget { get => LookAheadDistance; set { } }
    public ref Vector3 CamCurPos => ref position;
    /// <summary>
    /// Shares its storage with CamCurPos, so writing one changes both and their difference is zero.
    /// </summary>
    public ref Vector3 mCamPrevPos => ref position;
    public Vector3 tempLookat { get => position + lookDirection; set { } }
    public ref Vector3 camPrevDir_Lookat => ref lookDirection;
    public Quaternion currentRotation { get => HeroModel is null ? Quaternion.Identity : GetFollowRotation(0); set { } }
    public bool bMovingBtwPaths;

    /// <summary>The angle to which the camera is turning. <see cref="fAvgAngleToRotate"/> follows it gradually.</summary>
    public float fAngleNeedtoRotate
    {
        // The limit moves with the current turn. If MaxRightTurnDegrees were 30 and the camera had
        // turned 10, a street at 90 would give 40, and a street at -20 would stay -20.
        get => HeroModel is null ? 0 : Math.Min(GetAngleToStreetAhead(HeroModel.Position), TurnToStreetDegrees + MaxRightTurnDegrees);
        set { }
    }

    public ref float fAvgAngleToRotate => ref TurnToStreetDegrees;
    public Tween pAnim = new();
    public void initCamFollow() => FindHeroAndCreateIntro();
    public void ReAssignValues() => ResetViewBehindHero();
    public void _LateUpdate() => Update();
}
