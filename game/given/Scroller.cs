using System.Numerics;
using Engine;
namespace Game;

public sealed partial class Scroller
{
    public float upTime => lastTouchTime + touchMovementSeconds;

    public float getEdgeY() => GetBounceBackPosition(bounceBackStart.Y, bounceBackEnd.Y);
    public void forceStopFlingAction() => isBouncingBack = isFlinging = false;
    public float lineartwean(float t, float fCurrentPos, float fTargetPos, float fDuration) => (fTargetPos - fCurrentPos) * t / fDuration + fCurrentPos;
    public float easeInQuad(float t, float fBeginPos, float fTargetPos, float fDuration) => fBeginPos + t / fDuration * (t / fDuration * (fTargetPos - fBeginPos));
    public float easeOutQuad(float t, float fBeginPos, float fTargetPos, float fDuration) => fBeginPos - (fTargetPos - fBeginPos) * (t / fDuration) * (t / fDuration - 2);
    public float reScaleX(float x) => LayoutUnits.ToLayoutX(x);
    public float reScaleY(float y) => LayoutUnits.ToLayoutY(y);

    // ---- shell/immediate/Scroller.cs

    public ref IScrollListener? gesture => ref Listener;
    public ref Vector2 downTouchPos => ref lastTouchPosition;
    public ref Vector2 moveTouchPos => ref touchPosition;
    public ref Vector2 diffPos => ref touchMovement;
    public ref float downTime => ref lastTouchTime;
    public ref float diffTime => ref touchMovementSeconds;
    public ref Vector2 mStartPos => ref flingStart;
    public ref Vector2 mMinMaxX => ref rangeX;
    public ref Vector2 mMinMaxY => ref rangeY;
    public ref Vector2 flingVelocity => ref flingSpeed;
    public ref Vector2 flingPos => ref flingStopPosition;
    public ref Vector2 mMinVelocity => ref minFlingVelocity;
    public ref bool isFling => ref isFlinging;
    public ref bool isOutOfEdge => ref isBouncingBack;
    public ref float fFlingTimeInterval => ref elapsedFlingSeconds;
    public ref float fFlingTotTmeInterval => ref totalFlingSeconds;
    public ref float fEdgeTimeInterval => ref bounceBackProgress;
    public ref float fEdgeTotTmeInterval => ref totalBounceBackProgress;
    public ref Vector2 edgeStartPos => ref bounceBackStart;
    public ref Vector2 edgeEndPos => ref bounceBackEnd;
    public ref float fEdgeDistance => ref MaxOvershoot;
    public ref int nScrollType => ref scrollDirections;
    public void setListener(IScrollListener? listener) => Listener = listener;
    public void handleTouch(Touch touch, Rect viewRect) => HandleTouch(touch.Position, touch.Phase, viewRect);
    public void handleTouch(Vector2 touchPosition, int touchPhase, Rect viewRect) =>
        HandleTouch(touchPosition, (TouchPhase)touchPhase, viewRect);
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
