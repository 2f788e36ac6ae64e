using System.Numerics;
using Engine;

namespace Game;

// Next level: the animation of its sign after a win. The sign falls from above, pulses and glows. Then the level begins.
public sealed partial class MapAPI
{
    private const float SignFallHeight = 1, SignFallSpeed = 0.1f, SignPulseGrowth = 0.85f, SignShrinkFactor = 0.88f, FramesPerHalfPulse = 12;

    /// <summary>The final position of the falling sign.</summary>
    public Vector3 tmpVectPosObj;

    public float ntmp, nCnt, fScaleFact = 1;
    public bool bCheckAnim, bStartAnim;

    /// <summary>
    /// Prepares the animation of the sign of a level, whose index is counted from 0. The sign of the highest unlocked level is moved up, so that it
    /// can fall from above.
    /// </summary>
    public void setObject(int _buttonIndex)
    {
        bStartAnim = false;
        if (FindVisibleSign(_buttonIndex + 1) is not { } sign) return;
        tmpVectPosObj = sign.Position;
        if (getUnlockedLevel() == _buttonIndex + 1) sign.Position += new Vector3(0, SignFallHeight, 0);
    }

    /// <summary>Advances the animation of the sign by one frame: first it falls, then it pulses.</summary>
    public void animMapButton1(int _buttonIndex)
    {
        if (FindVisibleSign(_buttonIndex + 1) is not { } sign) return;

        float framesAt60Fps = Clock.DeltaTime * 60;
        if (sign.Position.Y > tmpVectPosObj.Y)
        {
            sign.Position -= new Vector3(0, Clock.DeltaTime * SignFallSpeed * ntmp, 0);
            ntmp += framesAt60Fps;
            return;
        }
        if (!bStartAnim)
        {
            bStartAnim = true;
            localScaleVect = sign.LocalScale;
            fScaleFact = 1;
        }
        sign.Position = tmpVectPosObj;
        UpdateSignPulse(framesAt60Fps);
        sign.LocalScale = localScaleVect * fScaleFact;
    }

    private void UpdateSignPulse(float framesAt60Fps)
    {
        nCnt = Math.Clamp(nCnt + (bCheckAnim ? -framesAt60Fps : framesAt60Fps), 0, FramesPerHalfPulse);
        if (nCnt is 0 or FramesPerHalfPulse) bCheckAnim = nCnt != 0;
        fScaleFact = 1 + nCnt * SignPulseGrowth * Clock.FixedStepSeconds;
    }

    public void setGlowAnim(int _buttonIndex)
    {
        if (FindVisibleSign(_buttonIndex + 1) is { } sign) SetSignMaterials(sign, null, BtnAnimMaterial);
    }

    public void animMapButtonScale(int _buttonIndex)
    {
        if (FindVisibleSign(_buttonIndex + 1) is { } sign) sign.LocalScale *= SignShrinkFactor;
        ntmp = 0;
    }
}
