using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Tilts a runner's body to the inner side of a corner while he runs around it. The tilt changes neither the runner's path nor the objects that he
/// touches.
/// </summary>
public sealed class CornerLean(Func<bool> isAtCorner) : Component
{
    private const float LeanDegreesPerTurningSpeed = 0.14f, MaxLeanDegrees = 16, LeanReactionSeconds = 0.09f;

    private SceneObject? body;
    private float previousHeadingDegrees, leanDegrees;
    private Quaternion uprightRotation, leaningRotation;

    private bool IsLeaning => Math.Abs(leanDegrees) >= 0.1f;

    /// <summary>Straightens the body again, because the physics compares the colliders of its bones with the obstacles.</summary>
    public override void FixedStep()
    {
        if (IsLeaning) body?.LocalRotation = uprightRotation;
    }

    /// <summary>Tilts the body again after the physics. Call this before anything is moved to the runner's hand or head.</summary>
    internal void RestoreLeanAfterPhysics()
    {
        if (IsLeaning) body?.LocalRotation = leaningRotation;
    }

    public override void LateFrameStep()
    {
        float turnDegrees = Heading.GetShortestTurnDegrees(previousHeadingDegrees, Object.EulerAngles.Y);
        previousHeadingDegrees = Object.EulerAngles.Y;
        if (Clock.DeltaTime > 0 && !Physics.IsPaused)
        {
            float wantedDegrees = isAtCorner()
                ? Math.Clamp(LeanDegreesPerTurningSpeed * turnDegrees / Clock.DeltaTime, -MaxLeanDegrees, MaxLeanDegrees) : 0;
            leanDegrees += (wantedDegrees - leanDegrees) * (1 - MathF.Exp(-Clock.DeltaTime / LeanReactionSeconds));
        }
        if (!IsLeaning) return;

        body ??= Object.FindChild("Body")!;
        // A paused animation doesn't set the rotation, so that the body still leans as in the previous frame.
        if (body.LocalRotation != leaningRotation) uprightRotation = body.LocalRotation;
        body.LocalRotation = WorldSpace.CreateRotationFromEulerAngles(new(0, 0, -leanDegrees)) * uprightRotation;
        leaningRotation = body.LocalRotation;
    }
}
