using System.Numerics;
using Engine;

namespace Game;

/// <summary>Receives the gestures on an area that scrolls.</summary>
public interface QEL_GestureDetector
{
    void OnScroll(float x, float y);
    void OnFling(float startx, float starty, float velocityX, float velocityY);

    /// <summary>Called when the finger was lifted without speed. Content that was moved beyond its range can return now.</summary>
    void OnViewRectBounceChecking();

    void onOutOfRectScroll();
}

/// <summary>
/// Converts touches in a rectangle to scrolling and flings. A fling stops after five seconds. It may go a little beyond the
/// range, and then returns. Touches are in pixels from the lower left, everything else is measured from the upper left.
/// </summary>
public sealed partial class QEL_Scroller
{
    private const float FlingSeconds = 5, EdgeSeconds = 3;

    public QEL_GestureDetector? gesture;
    public Vector2 downTouchPos, moveTouchPos, diffPos;
    public float downTime, diffTime;
    public Vector2 mStartPos, mMinMaxX, mMinMaxY, flingVelocity, flingPos, mMinVelocity;
    public bool isFling, isOutOfEdge;
    private double touchStart;
    public float fFlingTimeInterval, fFlingTotTmeInterval = FlingSeconds, fEdgeTimeInterval, fEdgeTotTmeInterval = EdgeSeconds;
    public Vector2 edgeStartPos, edgeEndPos;
    public float fEdgeDistance;

    /// <summary>The directions: 0 horizontal, 1 vertical, 2 both.</summary>
    public int nScrollType;

    public QEL_Scroller(float fEdgeDistance, Vector2 minVelocity, int ScrollType) =>
        (this.fEdgeDistance, mMinVelocity, nScrollType) = (fEdgeDistance, minVelocity, ScrollType);

    public void setListener(QEL_GestureDetector? listener) => gesture = listener;

    // ---- Touches

    public void handleTouch(Touch touch, Rect viewRect) => handleTouch(touch.Position, (int)touch.Phase, viewRect);

    public void handleTouch(Vector2 touchPosition, int touchPhase, Rect viewRect)
    {
        if (isOutOfEdge || !viewRect.Contains(new(touchPosition.X, Screen.Height - touchPosition.Y))) return;

        if ((TouchPhase)touchPhase == TouchPhase.Began) touchStart = Clock.ForegroundTime;
        float now = (float)(Clock.ForegroundTime - touchStart);
        switch ((TouchPhase)touchPhase)
        {
            case TouchPhase.Began:
                (downTouchPos, downTime, isFling) = (touchPosition, now, false);
                break;
            case TouchPhase.Moved:
                followTouch(touchPosition);
                (downTouchPos, downTime) = (moveTouchPos, now);
                gesture?.OnScroll(diffPos.X, diffPos.Y);
                break;
            case TouchPhase.Ended:
                followTouch(touchPosition);
                diffTime = now - downTime;
                endTouch();
                break;
        }
    }

    private void followTouch(Vector2 position)
    {
        moveTouchPos = position;
        diffPos = new(position.X - downTouchPos.X, downTouchPos.Y - position.Y);
    }

    private void endTouch()
    {
        // If the finger was lifted at the moment of its last move, its speed can't be calculated.
        Vector2 speed = diffTime > 0 ? diffPos / diffTime : Vector2.Zero;
        bool sideways = nScrollType is 0 or 2, upright = nScrollType is 1 or 2;
        if (!sideways && !upright) return;

        if (sideways) flingVelocity.X = speed.X;
        if (upright) flingVelocity.Y = speed.Y;
        bool fast = sideways && MathF.Abs(speed.X) > ScaleX(mMinVelocity.X) || upright && MathF.Abs(speed.Y) > ScaleY(mMinVelocity.Y);
        if (!fast)
        {
            isFling = false;
            gesture?.OnViewRectBounceChecking();
            return;
        }
        (downTouchPos, isOutOfEdge) = (moveTouchPos, false);
        gesture?.OnFling(flingPos.X, flingPos.Y, sideways ? speed.X : 0, upright ? speed.Y : 0);
    }

    // ---- Fling

    /// <summary>Starts a fling at a position, with the speed that the finger had when it was lifted.</summary>
    public void fling(float startX, float startY, float velocityX, float velocityY, float minX, float maxX, float minY, float maxY)
    {
        (mStartPos, fFlingTimeInterval, isFling) = (new(startX, startY), 0, true);
        (mMinMaxX, mMinMaxY) = (new(minX, maxX), new(minY, maxY));
    }

    /// <summary>Moves a fling for one frame. Returns false if there is none.</summary>
    public bool computeFlingScroller()
    {
        if (!isFling) return false;
        if (fFlingTimeInterval >= fFlingTotTmeInterval)
        {
            isFling = false;
            checkOutOfEdge(getFlingX(), getFlingY(), mMinMaxX.X, mMinMaxX.Y, mMinMaxY.X, mMinMaxY.Y);
        }
        fFlingTimeInterval = MathF.Min(fFlingTotTmeInterval, fFlingTimeInterval + Clock.RealDeltaTime);
        return true;
    }

    public float getFlingX() => flingPosition(mStartPos.X, flingVelocity.X, mMinMaxX, ref flingPos.X);
    public float getFlingY() => flingPosition(mStartPos.Y, flingVelocity.Y, mMinMaxY, ref flingPos.Y);

    private float flingPosition(float start, float speed, Vector2 range, ref float stopped)
    {
        float progress = fFlingTimeInterval / fFlingTotTmeInterval, position = start + speed * progress * (2 - progress);
        float limited = position < range.X - fEdgeDistance ? range.X - fEdgeDistance : position > range.Y + fEdgeDistance ? range.Y + fEdgeDistance : position;
        if (limited != position) (stopped, fFlingTimeInterval) = (limited, fFlingTotTmeInterval);
        return limited;
    }

    // ---- Returning into the range

    public void checkOutOfEdge(float x, float y, float minX, float maxX, float minY, float maxY)
    {
        if (x < minX || x > maxX) edgeEndPos.X = x < minX ? minX : maxX;
        if (y < minY || y > maxY) edgeEndPos.Y = y < minY ? minY : maxY;
        if (x >= minX && x <= maxX && y >= minY && y <= maxY) return;
        (edgeStartPos, fEdgeTimeInterval, isOutOfEdge) = (new(x, y), 0, true);
    }

    /// <summary>
    /// Moves the content back into its range for one frame; the whole way takes a second. Returns false if it is not on its way back.
    /// </summary>
    public bool CalcEdgeEffect()
    {
        if (!isOutOfEdge) return false;
        if (fEdgeTimeInterval >= fEdgeTotTmeInterval) isOutOfEdge = false;
        fEdgeTimeInterval = MathF.Min(fEdgeTotTmeInterval, fEdgeTimeInterval + Clock.RealDeltaTime * fEdgeTotTmeInterval);
        return true;
    }

    public float getEdgeX() => back(edgeStartPos.X, edgeEndPos.X);

    private float back(float from, float to)
    {
        float progress = fEdgeTimeInterval / fEdgeTotTmeInterval;
        return from + (to - from) * progress * (2 - progress);
    }

    // ---- Scaling

    public float ScaleX(float x) => QEL_UIcommonFunc.ScaleX(x);
    public float ScaleY(float y) => QEL_UIcommonFunc.ScaleY(y);
}
