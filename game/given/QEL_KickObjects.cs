using Engine;
using System.Numerics;

namespace Game;

public partial class QEL_KickObjects
{
    // ---- rules/QEL_KickObjects.cs

    public ref Body Rb => ref PhysicsBody;
    public ref float fMovForce => ref KnockAsideImpulse;
    public ref Vector3 dir => ref KnockAsideDirection;
    public ref Vector3 vel => ref KickVelocity;
    public ref bool canFollow => ref IsFollowingRobber;
    public ref bool didCollide => ref IsCurveFinished;
    public ref bool btest => ref IsMoving;
    public ref Vector3 source => ref CurveStart;
    public ref Vector3 target => ref CurveEnd;
    public ref Vector3 mid => ref CurveControlPoint;
    public ref float currTime => ref CurveProgress;
    public ref float speed => ref CurveSpeed;
    public ref float currRot => ref PitchDegrees;
    public ref float AI_LaneOffset => ref RobberLaneOffset;
    public bool isTargetVisible(Camera myCam, SceneObject AiPlayeronCam) => IsTargetVisible(myCam, AiPlayeronCam);
}
