using System.Numerics;
using Engine;

namespace Game;

// Next level: the animation of its sign after a win. The sign falls from above, pulses and glows. Then the level begins.
public sealed partial class LevelMap
{
    private const float SignFallHeight = 1, SignFallSpeed = 0.1f, SignPulseGrowth = 0.85f, SignShrinkFactor = 0.88f, FramesPerHalfPulse = 12;

    /// <summary>The final position of the falling sign.</summary>
    private Vector3 signLandingPosition;

    private float signFallFrames, signPulseFrames, signPulseScale = 1;
    private bool isSignShrinking, hasSignLanded;

    /// <summary>
    /// Prepares the animation of the sign of a level. The sign of the highest unlocked level is moved up, so that it can fall from above.
    /// </summary>
    internal void PrepareSignAnimation(int level)
    {
        hasSignLanded = false;
        if (FindVisibleSign(level) is not { } sign) return;
        signLandingPosition = sign.Position;
        if (GetUnlockedLevel() == level) sign.Position += new Vector3(0, SignFallHeight, 0);
    }

    /// <summary>Advances the animation of the sign by one frame: first it falls, then it pulses.</summary>
    internal void UpdateSignAnimation(int level)
    {
        if (FindVisibleSign(level) is not { } sign) return;

        float framesAt60Fps = Clock.DeltaTime * 60;
        if (sign.Position.Y > signLandingPosition.Y)
        {
            sign.Position -= new Vector3(0, Clock.DeltaTime * SignFallSpeed * signFallFrames, 0);
            signFallFrames += framesAt60Fps;
            return;
        }
        if (!hasSignLanded)
        {
            hasSignLanded = true;
            originalSignScale = sign.LocalScale;
            signPulseScale = 1;
        }
        sign.Position = signLandingPosition;
        UpdateSignPulse(framesAt60Fps);
        sign.LocalScale = originalSignScale * signPulseScale;
    }

    private void UpdateSignPulse(float framesAt60Fps)
    {
        signPulseFrames = Math.Clamp(signPulseFrames + (isSignShrinking ? -framesAt60Fps : framesAt60Fps), 0, FramesPerHalfPulse);
        if (signPulseFrames is 0 or FramesPerHalfPulse) isSignShrinking = signPulseFrames != 0;
        signPulseScale = 1 + signPulseFrames * SignPulseGrowth * Clock.FixedStepSeconds;
    }

    internal void LightUpSign(int level)
    {
        if (FindVisibleSign(level) is { } sign) SetSignMaterials(sign, null, glowingStandMaterial);
    }

    internal void ShrinkSign(int level)
    {
        if (FindVisibleSign(level) is { } sign) sign.LocalScale *= SignShrinkFactor;
        signFallFrames = 0;
    }
}
