using Engine;
using System.Numerics;

namespace Game;

public partial class KickableBall
{
    // ---- rules/KickableBall.cs

    public ref Body Rb => ref body;
    public ref float fMovForce => ref knockAsideImpulse;
    public ref Vector3 dir => ref knockAsideDirection;
    public ref Vector3 vel => ref kickVelocity;
    public ref bool canFollow => ref isFollowingRobber;
    public ref bool didCollide => ref isCurveFinished;
    public ref bool btest => ref isMoving;
    public ref Vector3 source => ref curveStart;
    public ref Vector3 target => ref curveEnd;
    public ref Vector3 mid => ref curveControlPoint;
    public ref float currTime => ref curveProgress;
    public ref float speed => ref curveSpeed;
    public float currRot;
    public ref float AI_LaneOffset => ref robberLaneOffset;
    public bool isTargetVisible(Camera myCam, SceneObject AiPlayeronCam) => myCam.IsOnScreen(AiPlayeronCam.Position);
}
