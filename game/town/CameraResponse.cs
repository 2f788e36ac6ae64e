using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Lets the camera respond to what happens to the hero: it dips when he lands, shakes when he falls, looks down while he is on the ground, and zooms
/// in when he has caught the robber. It only turns the camera and changes its field of view. The position is calculated by <see cref="FollowCamera"/>.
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

    // The zoom leaves room for the banner above the hero. In narrow windows, the robber beside him would be cut off.
    private const float CatchFieldOfViewFactor = 0.78f, CatchPitchDegrees = 7.5f, CatchZoomSeconds = 0.7f;

    private readonly bool[] areTriggersActive = new bool[triggers.Length];
    private float shakeDegrees, shakeFrequency, shakeTime = ShakeSeconds, lowPitch, catchZoomProgress;

    /// <summary>Ends all movements at once, because the camera no longer follows the hero.</summary>
    internal void Reset() => (shakeTime, lowPitch, catchZoomProgress) = (ShakeSeconds, 0, 0);

    /// <summary>Turns the camera and changes its field of view for one frame, after it has been placed behind the hero.</summary>
    internal void Update(SceneObject cameraObject, Camera camera, Animator heroAnimator)
    {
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

        bool zoomsIn = stateName is "Triumph" or "Cheers" && Canvas.IsWindowWide;
        catchZoomProgress = Math.Clamp(catchZoomProgress + (zoomsIn ? 1 : -1) * Clock.DeltaTime / CatchZoomSeconds, 0, 1);
        float zoom = catchZoomProgress * catchZoomProgress * (3 - 2 * catchZoomProgress); // starts and ends slowly
        camera.FieldOfView *= 1 - (1 - CatchFieldOfViewFactor) * zoom;
        pitch += CatchPitchDegrees * zoom;

        if (Math.Abs(pitch) > 0.01f) cameraObject.Rotation *= WorldSpace.CreateRotation(WorldSpace.Right, pitch);
    }
}
