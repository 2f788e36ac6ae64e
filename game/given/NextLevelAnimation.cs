/*
 * Forwards the sign animation on the map to private fields and methods of NextLevelAnimation. The
 * ref properties hand out the fields, so callers can drive the animation's counters and flags from
 * outside. Button indexes count from 0 but signs from 1, so button 0 becomes sign 1.
 */
using System.Numerics;
using Engine;

namespace Game;

// The members to which the given members of LevelMap and GameView forward.
internal partial class NextLevelAnimation
{
    internal ref Vector3 tmpVectPosObj => ref signLandingPosition;
    internal ref float ntmp => ref signFallFrames;
    internal ref float nCnt => ref signPulseFrames;
    internal ref float fScaleFact => ref signPulseScale;
    internal ref bool bCheckAnim => ref isSignShrinking;
    internal ref bool bStartAnim => ref hasSignLanded;
    internal void setObject(int _buttonIndex) => PrepareSign(_buttonIndex + 1);
    internal void animMapButton1(int _buttonIndex) => MoveSign(_buttonIndex + 1);
    internal void animMapButtonScale(int _buttonIndex) => ShrinkSign(_buttonIndex + 1);

    internal ref bool bMapButtonAnim => ref isRunning;
    internal ref bool bStartAnimMapBtn => ref isSignMoving;
    internal ref float fMapBtnAnimTimeInter => ref secondsBeforeLevel;
    /// <summary>
    /// Passes the map point index on unchanged, unlike the button methods here, which add 1.
    /// </summary>
    internal IEnumerator<Wait> loadMapNextLevelAnim(int nMapPointIndex) => AnimateSignAndStartMission(nMapPointIndex);
    internal IEnumerator<Wait> animScaleButton(int nButtonIndex) => LightUpAndShrinkSign(nButtonIndex + 1);
}
