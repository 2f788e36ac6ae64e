using Engine;

namespace Game;

/// <summary>
/// Lets the camera respond to what happens to the hero: it follows him into another lane with a short delay, dips when he lands, shakes when he falls,
/// looks down while he is on the ground, and zooms in when he cheers to the player. While the hero keeps his lane, the position of the camera is the
/// one that <see cref="FollowCamera"/> has calculated.
/// </summary>
internal sealed class CameraResponse
{
    // The animations that shake the camera: the progress (0 to 1) at which this begins, the first deflection in degrees, and the swings per second.
    private static readonly (string State, float Progress, float Degrees, float Frequency)[] triggers =
    [
        ("Jump", 0.5f, 1.3f, 2.6f), ("Walking", 0.05f, 1.6f, 5), ("GameOver", 0.06f, 1.2f, 8), ("GameOver", 0.4f, 3, 7), ("FallBack", 0.02f, 2.6f, 8),
        ("360SpinDeath", 0.74f, 2, 7), ("RunToStop", 0.05f, 3, 8),
    ];

    private const float ShakeFadeSeconds = 0.11f, ShakeSeconds = 0.8f;

    // The animations in which the hero slides or sits on the ground, and the progress at its start and end. The camera looks down, so that his legs are visible.
    private static readonly (string State, float Start, float End)[] lowAnimations =
        [("Sliding", 0, 0.5f), ("GameOver", 0.3f, 2), ("FallBack", 0.3f, 2), ("360SpinDeath", 0.5f, 2), ("RunToStop", 0.3f, 2)];

    private const float LowPitchDegrees = 6, LowPitchReactionSeconds = 0.09f;

    // The animations in which the hero turns to the player: the progress at which the camera begins to zoom in, the factor of the field of view, and by
    // how much the camera looks down. During "Triumph" and "Cheers", a banner is above the hero. In narrow windows, the robber beside the hero would be
    // cut off.
    private static readonly (string State, float Start, float FieldOfViewFactor, float PitchDegrees)[] closeUps =
        [("Triumph", 0, 0.78f, 7.5f), ("Cheers", 0, 0.78f, 7.5f), ("MissionSuccess", 0.2f, 0.47f, 14), ("looser", 0.45f, 0.7f, 10)];

    private const float ZoomSeconds = 0.8f;

    // Without this delay, the hero would stay in the middle of the picture, and the street would seem to move to the side instead of him.
    private const float LaneDelaySeconds = 0.12f;

    private readonly bool[] areTriggersActive = new bool[triggers.Length];
    private float shakeDegrees, shakeFrequency, shakeTime = ShakeSeconds, lowPitch, zoomProgress;
    private int closeUpIndex;
    private float? followedLaneOffset;

    private float Zoom => zoomProgress * zoomProgress * (3 - 2 * zoomProgress); // starts and ends slowly

    /// <summary>Ends all movements at once, because the camera no longer follows the hero.</summary>
    internal void Reset() => (shakeTime, lowPitch, zoomProgress, followedLaneOffset) = (ShakeSeconds, 0, 0, null);

    /// <summary>Moves and turns the camera and changes its field of view for one frame, after it has been placed behind the hero.</summary>
    internal void Update(SceneObject cameraObject, Camera camera, Animator heroAnimator, float heroLaneOffset)
    {
        // During a pause, FollowCamera doesn't place the camera again. It would move and turn a little further in each frame.
        if (!Physics.IsPaused) MoveAndTurn(cameraObject, heroAnimator, heroLaneOffset);
        camera.FieldOfView *= 1 - (1 - closeUps[closeUpIndex].FieldOfViewFactor) * Zoom;
    }

    private void MoveAndTurn(SceneObject cameraObject, Animator heroAnimator, float heroLaneOffset)
    {
        float followedOffset = followedLaneOffset ?? heroLaneOffset;
        followedOffset += (heroLaneOffset - followedOffset) * (1 - MathF.Exp(-Clock.DeltaTime / LaneDelaySeconds));
        followedLaneOffset = followedOffset;
        cameraObject.Position += cameraObject.Right * (followedOffset - heroLaneOffset);

        string? stateName = heroAnimator.CurrentStateName;
        float progress = heroAnimator.StateProgress;
        shakeTime += Clock.DeltaTime;
        for (int i = 0; i < triggers.Length; i++)
        {
            bool wasActive = areTriggersActive[i];
            areTriggersActive[i] = stateName == triggers[i].State && progress >= triggers[i].Progress;
            if (areTriggersActive[i] && !wasActive) (shakeDegrees, shakeFrequency, shakeTime) = (triggers[i].Degrees, triggers[i].Frequency, 0);
        }

        float pitch = 0;
        if (shakeTime < ShakeSeconds)
            pitch = shakeDegrees * MathF.Sin(MathF.Tau * shakeFrequency * shakeTime) * MathF.Exp(-shakeTime / ShakeFadeSeconds);

        bool isHeroLow = false;
        foreach ((string state, float start, float end) in lowAnimations) isHeroLow |= stateName == state && progress >= start && progress <= end;
        lowPitch += ((isHeroLow ? LowPitchDegrees : 0) - lowPitch) * (1 - MathF.Exp(-Clock.DeltaTime / LowPitchReactionSeconds));
        pitch += lowPitch;

        bool zoomsIn = false;
        for (int i = 0; i < closeUps.Length && Canvas.IsWindowWide; i++)
        {
            if (stateName != closeUps[i].State || progress < closeUps[i].Start) continue;
            (closeUpIndex, zoomsIn) = (i, true);
        }
        zoomProgress = Math.Clamp(zoomProgress + (zoomsIn ? 1 : -1) * Clock.DeltaTime / ZoomSeconds, 0, 1);
        pitch += closeUps[closeUpIndex].PitchDegrees * Zoom;

        if (Math.Abs(pitch) > 0.01f) cameraObject.Rotation *= WorldSpace.CreateRotation(WorldSpace.Right, pitch);
    }
}
