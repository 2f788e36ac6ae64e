using System.Numerics;
using Engine;

namespace Game;

// The way on after a win: the next sign drops into its place, pulses, glows, and the level begins.
public sealed partial class MapAPI
{
    private const float Lift = 1, Fall = 0.1f, Grows = 0.85f, Shrinks = 0.88f, PulseHalf = 12;

    /// <summary>Where the sign will stand.</summary>
    public Vector3 tmpVectPosObj;

    public float ntmp, nCnt, fScaleFact = 1;
    public bool bCheckAnim, bStartAnim;

    /// <summary>Levels are counted from 0 here. Only a sign that has just opened comes from above.</summary>
    public void setObject(int _buttonIndex)
    {
        bStartAnim = false;
        if (SignOf(_buttonIndex + 1) is not { } sign) return;
        tmpVectPosObj = sign.Position;
        if (getUnlockedLevel() == _buttonIndex + 1) sign.Position += new Vector3(0, Lift, 0);
    }

    /// <summary>A frame of the drop, and then of the pulse.</summary>
    public void animMapButton1(int _buttonIndex)
    {
        if (SignOf(_buttonIndex + 1) is not { } sign) return;

        float sixtieths = Clock.Frame * 60;
        if (sign.Position.Y > tmpVectPosObj.Y)
        {
            sign.Position -= new Vector3(0, Clock.Frame * Fall * ntmp, 0);
            ntmp += sixtieths;
            return;
        }
        if (!bStartAnim) (localScaleVect, fScaleFact, bStartAnim) = (sign.LocalScale, 1, true);
        sign.Position = tmpVectPosObj;
        pulse(sixtieths);
        sign.LocalScale = localScaleVect * fScaleFact;
    }

    private void pulse(float sixtieths)
    {
        nCnt = Math.Clamp(nCnt + (bCheckAnim ? -sixtieths : sixtieths), 0, PulseHalf);
        if (nCnt is 0 or PulseHalf) bCheckAnim = nCnt != 0;
        fScaleFact = 1 + nCnt * Grows * Clock.FixedStep;
    }

    public void setGlowAnim(int _buttonIndex)
    {
        if (SignOf(_buttonIndex + 1) is { } sign) dress(sign, null, BtnAnimMaterial);
    }

    public void animMapButtonScale(int _buttonIndex)
    {
        if (SignOf(_buttonIndex + 1) is { } sign) sign.LocalScale *= Shrinks;
        ntmp = 0;
    }
}
