using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Tilts a runner's body to the inner side of a corner while he runs around it, and to the side while he changes lanes. In the middle of a jump, the
/// body is raised, so that it flies in a curve. None of this changes the runner's path or the objects that he touches.
/// </summary>
public sealed class RunnerLean(Func<bool> isAtCorner, Func<float> getLaneOffset) : Component
{
    private const float LeanDegreesPerTurningSpeed = 0.14f, MaxLeanDegrees = 16, LeanReactionSeconds = 0.09f;

    // In a lane change, the body tilts and turns to the side like on a spring, so that it swings back a little after the runner has reached his new lane.
    private const float SwayDegreesPerSidewaysSpeed = 4, MaxSidewaysSpeed = 2, SwayFrequency = 3.5f, SwayDamping = 0.5f, TurnDegreesPerSwayDegree = 1.5f;
    private const float MaxSwayStepSeconds = 1 / 30f; // a longer step would make the spring unstable

    // The part of the jump clip, as its progress from 0 to 1, in which the body is raised above the height of the clip.
    private const float RaiseStart = 0.1f, RaiseEnd = 0.44f, MaxRaisedHeight = 0.055f, RaiseReactionSeconds = 0.03f;

    private Animator? animator;
    private SceneObject? body;
    private float previousHeadingDegrees, leanDegrees, previousLaneOffset, swayDegrees, swaySpeed, raisedHeight;
    private Quaternion uprightRotation, leaningRotation;
    private Vector3 normalPosition, raisedPosition;

    private bool IsLeaning => Math.Abs(leanDegrees) >= 0.1f || Math.Abs(swayDegrees) >= 0.1f || raisedHeight >= 0.001f;

    /// <summary>Straightens and lowers the body again, because the physics compares the colliders of its bones with the obstacles.</summary>
    public override void FixedStep()
    {
        if (IsLeaning) SetBodyPose(normalPosition, uprightRotation);
    }

    /// <summary>Tilts the body again after the physics. Call this before anything is moved to the runner's hand or head.</summary>
    internal void RestoreLeanAfterPhysics()
    {
        if (IsLeaning) SetBodyPose(raisedPosition, leaningRotation);
    }

    private void SetBodyPose(Vector3 position, Quaternion rotation)
    {
        body?.LocalPosition = position;
        body?.LocalRotation = rotation;
    }

    public override void LateFrameStep()
    {
        float turnDegrees = Heading.GetShortestTurnDegrees(previousHeadingDegrees, Object.EulerAngles.Y);
        previousHeadingDegrees = Object.EulerAngles.Y;
        float laneOffset = getLaneOffset(), sidewaysDistance = laneOffset - previousLaneOffset;
        previousLaneOffset = laneOffset;
        if (Clock.DeltaTime > 0 && !Physics.IsPaused)
        {
            float wantedDegrees = isAtCorner()
                ? Math.Clamp(LeanDegreesPerTurningSpeed * turnDegrees / Clock.DeltaTime, -MaxLeanDegrees, MaxLeanDegrees) : 0;
            leanDegrees += (wantedDegrees - leanDegrees) * (1 - MathF.Exp(-Clock.DeltaTime / LeanReactionSeconds));
            UpdateSway(sidewaysDistance / Clock.DeltaTime);
            raisedHeight += (GetWantedHeight() - raisedHeight) * (1 - MathF.Exp(-Clock.DeltaTime / RaiseReactionSeconds));
        }
        if (!IsLeaning) return;

        body ??= Object.FindChild("Body")!;
        // A paused animation doesn't set position and rotation, so that they are still those of the previous frame.
        if (body.LocalRotation != leaningRotation) uprightRotation = body.LocalRotation;
        if (body.LocalPosition != raisedPosition) normalPosition = body.LocalPosition;
        float tiltDegrees = Math.Clamp(leanDegrees + swayDegrees, -MaxLeanDegrees, MaxLeanDegrees);
        body.LocalRotation = WorldSpace.CreateRotationFromEulerAngles(new(0, swayDegrees * TurnDegreesPerSwayDegree, -tiltDegrees)) * uprightRotation;
        body.LocalPosition = normalPosition + WorldSpace.Up * raisedHeight;
        (raisedPosition, leaningRotation) = (body.LocalPosition, body.LocalRotation);
    }

    private float GetWantedHeight()
    {
        animator ??= Object.Get<Animator>();
        if (animator?.CurrentStateName != "Jump" || animator.StateProgress is < RaiseStart or > RaiseEnd) return 0;
        float height = MathF.Sin(MathF.PI * (animator.StateProgress - RaiseStart) / (RaiseEnd - RaiseStart));
        return MaxRaisedHeight * height * height;
    }

    private void UpdateSway(float sidewaysSpeed)
    {
        const float stiffness = MathF.Tau * SwayFrequency;
        float stepSeconds = Math.Min(Clock.DeltaTime, MaxSwayStepSeconds);
        float wantedDegrees = SwayDegreesPerSidewaysSpeed * Math.Clamp(sidewaysSpeed, -MaxSidewaysSpeed, MaxSidewaysSpeed);
        swaySpeed += (stiffness * stiffness * (wantedDegrees - swayDegrees) - 2 * SwayDamping * stiffness * swaySpeed) * stepSeconds;
        swayDegrees += swaySpeed * stepSeconds;
    }
}
