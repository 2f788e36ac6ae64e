using System.Numerics;
using Engine;

namespace Game;

// Next level: the animation of its sign after a win. The sign falls from above, pulses and glows. Then the level begins.
public sealed partial class MapAPI
{
    private const float SignFallHeight = 1, SignFallSpeed = 0.1f, SignPulseGrowth = 0.85f, SignShrinkFactor = 0.88f, FramesPerHalfPulse = 12;

    /// <summary>The final position of the falling sign.</summary>
    public Vector3 SignLandingPosition;

    public float SignFallFrames, SignPulseFrames, SignPulseScale = 1;
    public bool IsSignShrinking, HasSignLanded;

    /// <summary>
    /// Prepares the animation of the sign of a level, whose index is counted from 0. The sign of the highest unlocked level is moved up, so that it
    /// can fall from above.
    /// </summary>
    internal void PrepareSignAnimation(int _buttonIndex)
    {
        HasSignLanded = false;
        if (FindVisibleSign(_buttonIndex + 1) is not { } sign) return;
        SignLandingPosition = sign.Position;
        if (GetUnlockedLevel() == _buttonIndex + 1) sign.Position += new Vector3(0, SignFallHeight, 0);
    }

    /// <summary>Advances the animation of the sign by one frame: first it falls, then it pulses.</summary>
    internal void UpdateSignAnimation(int _buttonIndex)
    {
        if (FindVisibleSign(_buttonIndex + 1) is not { } sign) return;

        float framesAt60Fps = Clock.DeltaTime * 60;
        if (sign.Position.Y > SignLandingPosition.Y)
        {
            sign.Position -= new Vector3(0, Clock.DeltaTime * SignFallSpeed * SignFallFrames, 0);
            SignFallFrames += framesAt60Fps;
            return;
        }
        if (!HasSignLanded)
        {
            HasSignLanded = true;
            OriginalSignScale = sign.LocalScale;
            SignPulseScale = 1;
        }
        sign.Position = SignLandingPosition;
        UpdateSignPulse(framesAt60Fps);
        sign.LocalScale = OriginalSignScale * SignPulseScale;
    }

    private void UpdateSignPulse(float framesAt60Fps)
    {
        SignPulseFrames = Math.Clamp(SignPulseFrames + (IsSignShrinking ? -framesAt60Fps : framesAt60Fps), 0, FramesPerHalfPulse);
        if (SignPulseFrames is 0 or FramesPerHalfPulse) IsSignShrinking = SignPulseFrames != 0;
        SignPulseScale = 1 + SignPulseFrames * SignPulseGrowth * Clock.FixedStepSeconds;
    }

    internal void LightUpSign(int _buttonIndex)
    {
        if (FindVisibleSign(_buttonIndex + 1) is { } sign) SetSignMaterials(sign, null, GlowingStandMaterial);
    }

    internal void ShrinkSign(int _buttonIndex)
    {
        if (FindVisibleSign(_buttonIndex + 1) is { } sign) sign.LocalScale *= SignShrinkFactor;
        SignFallFrames = 0;
    }
}
