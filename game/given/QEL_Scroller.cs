/*
 * Exposes the scroller's touch, fling and bounce-back state by reference and forwards the calls
 * that drive it. Touches enter through handleTouch. A fling is started by fling, continued by
 * computeFlingScroller and read through getFlingX and getFlingY; checkOutOfEdge and CalcEdgeEffect
 * do the same for bouncing back. The three tween functions depend on their arguments alone and
 * leave this state untouched.
 */
using System.Numerics;
using Engine;
namespace Game;

public sealed partial class QEL_Scroller
{
    /// <summary>
    /// Computed on each read from a start and a duration: 10 s and 0.2 s give 10.2 s.
    /// </summary>
    public float upTime => LastTouchTime + TouchMovementSeconds;

    public float getEdgeY() => GetBounceBackPosition(BounceBackStart.Y, BounceBackEnd.Y);
    /// <summary>
    /// Clears both flags together, so neither movement stays marked as running. Positions and
    /// elapsed times keep their values.
    /// </summary>
    public void forceStopFlingAction() => IsBouncingBack = IsFlinging = false;
    /// <summary>
    /// Moves at constant speed: from 10 to 30 in 2 s, t = 0.5 gives 15. The time isn't limited, so
    /// t = 3 overshoots to 40, and the duration must not be zero.
    /// </summary>
    public float lineartwean(float t, float fCurrentPos, float fTargetPos, float fDuration) => (fTargetPos - fCurrentPos) * t / fDuration + fCurrentPos;
    /// <summary>
    /// Starts slowly, because the share of the way is the square of the share of the time: halfway
    /// through the time from 10 to 30, the result is 15.
    /// </summary>
    public float easeInQuad(float t, float fBeginPos, float fTargetPos, float fDuration) => fBeginPos + t / fDuration * (t / fDuration * (fTargetPos - fBeginPos));
    /// <summary>
    /// Starts fast and slows down: halfway through the time from 10 to 30, the result is already
    /// 25. The factor t / fDuration − 2 is negative, which is why the product is subtracted.
    /// </summary>
    public float easeOutQuad(float t, float fBeginPos, float fTargetPos, float fDuration) => fBeginPos - (fTargetPos - fBeginPos) * (t / fDuration) * (t / fDuration - 2);
    public float reScaleX(float x) => QEL_UIcommonFunc.UnscaleX(x);
    public float reScaleY(float y) => QEL_UIcommonFunc.UnscaleY(y);

    // ---- shell/immediate/QEL_Scroller.cs

    public ref QEL_GestureDetector? gesture => ref Listener;
    public ref Vector2 downTouchPos => ref LastTouchPosition;
    public ref Vector2 moveTouchPos => ref TouchPosition;
    public ref Vector2 diffPos => ref TouchMovement;
    public ref float downTime => ref LastTouchTime;
    public ref float diffTime => ref TouchMovementSeconds;
    public ref Vector2 mStartPos => ref FlingStart;
    public ref Vector2 mMinMaxX => ref RangeX;
    public ref Vector2 mMinMaxY => ref RangeY;
    public ref Vector2 flingVelocity => ref FlingSpeed;
    public ref Vector2 flingPos => ref FlingStopPosition;
    public ref Vector2 mMinVelocity => ref MinFlingVelocity;
    public ref bool isFling => ref IsFlinging;
    public ref bool isOutOfEdge => ref IsBouncingBack;
    public ref float fFlingTimeInterval => ref ElapsedFlingSeconds;
    public ref float fFlingTotTmeInterval => ref TotalFlingSeconds;
    public ref float fEdgeTimeInterval => ref BounceBackProgress;
    public ref float fEdgeTotTmeInterval => ref TotalBounceBackProgress;
    public ref Vector2 edgeStartPos => ref BounceBackStart;
    public ref Vector2 edgeEndPos => ref BounceBackEnd;
    public ref float fEdgeDistance => ref MaxOvershoot;
    public ref int nScrollType => ref ScrollDirections;
    public void setListener(QEL_GestureDetector? listener) => SetListener(listener);
    public void handleTouch(Touch touch, Rect viewRect) => HandleTouch(touch, viewRect);
    public void handleTouch(Vector2 touchPosition, int touchPhase, Rect viewRect) => HandleTouch(touchPosition, touchPhase, viewRect);
    public void fling(float startX, float startY, float velocityX, float velocityY, float minX, float maxX, float minY, float maxY) =>
        StartFling(startX, startY, velocityX, velocityY, minX, maxX, minY, maxY);
    public bool computeFlingScroller() => ContinueFling();
    public float getFlingX() => GetFlingX();
    public float getFlingY() => GetFlingY();
    public void checkOutOfEdge(float x, float y, float minX, float maxX, float minY, float maxY) =>
        BounceBackIfOutside(x, y, minX, maxX, minY, maxY);
    public bool CalcEdgeEffect() => ContinueBounceBack();
    public float getEdgeX() => GetBounceBackX();
}
