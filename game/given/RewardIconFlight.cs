/*
 * Adds scales to the flight of one reward icon and maps further names onto its timing, positions
 * and offsets. The ref properties change the flight directly.
 */
using System.Numerics;

namespace Game;

public sealed partial class RewardIconFlight
{
    public bool bExtraAnim;
    public Vector3 vSrcScale, vCenterScale, vDstScale;
    /// <summary>
    /// Stays at the source scale throughout the flight.
    /// </summary>
    public Vector3 vCurrScale => vSrcScale;

    // ---- shell/RewardAnimation.cs

    public ref bool bChildAnim => ref IsFlying;
    public ref float fAnimTotalTime => ref Duration;
    /// <summary>
    /// Holds the progress of the flight, not a point in time.
    /// </summary>
    public ref float fAnimStartTime => ref Progress;
    /// <summary>
    /// Holds a speed, not a duration; the duration is fAnimTotalTime.
    /// </summary>
    public ref float fAnimTime => ref Speed;
    public ref Vector2 vSrc => ref StartPosition;
    public ref Vector2 vDst => ref EndPosition;
    public ref Vector2 vCenter => ref ControlPoint;
    public ref Vector2 vCurrPos => ref Position;
    public ref Vector2 startPos => ref StartOffset;
    public ref Vector2 midPos => ref ControlOffset;
    public ref Vector2 endPos => ref EndOffset;
}
