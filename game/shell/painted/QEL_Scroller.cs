using System.Numerics;
using Engine;

namespace Game;

/// <summary>Hears what a finger does to something that scrolls.</summary>
public interface QEL_GestureDetector
{
    void OnScroll(float x, float y);
    void OnFling(float startx, float starty, float velocityX, float velocityY);

    /// <summary>The finger was lifted at rest: what was drawn beyond its range may go back now.</summary>
    void OnViewRectBounceChecking();

    void onOutOfRectScroll();
}

/// <summary>
/// Turns the touches in a rectangle into drags and flings. A fling comes to rest after five seconds, may run a little
/// beyond the range, and is led back. Touches come in pixels from the lower left, everything else counts from the upper left.
/// </summary>
public sealed partial class QEL_Scroller
{
    private const float FlingSeconds = 5, EdgeTime = 3;

    public QEL_GestureDetector? gesture;
    public Vector2 downTouchPos, moveTouchPos, diffPos;
    public float downTime, diffTime;
    public Vector2 mStartPos, mMinMaxX, mMinMaxY, flingVelocity, flingPos, mMinVelocity;
    public bool isFling, isOutOfEdge;
    private double touched;
    public float fFlingTimeInterval, fFlingTotTmeInterval = FlingSeconds, fEdgeTimeInterval, fEdgeTotTmeInterval = EdgeTime;
    public Vector2 edgeStartPos, edgeEndPos;
    public float fEdgeDistance;

    /// <summary>0 sideways, 1 up and down, 2 both.</summary>
    public int nScrollType;

    public QEL_Scroller(float fEdgeDistance, Vector2 minVelocity, int ScrollType) =>
        (this.fEdgeDistance, mMinVelocity, nScrollType) = (fEdgeDistance, minVelocity, ScrollType);

    public void setListener(QEL_GestureDetector? listener) => gesture = listener;

    // ---- Touches

    public void handleTouch(Touch touch, Rect viewRect) => handleTouch(touch.Position, (int)touch.Phase, viewRect);

    public void handleTouch(Vector2 touchPosition, int touchPhase, Rect viewRect)
    {
        if (isOutOfEdge || !viewRect.Holds(new(touchPosition.X, Screen.Height - touchPosition.Y))) return;

        if ((TouchPhase)touchPhase == TouchPhase.Began) touched = Clock.Watched;
        float now = (float)(Clock.Watched - touched);
        switch ((TouchPhase)touchPhase)
        {
            case TouchPhase.Began:
                (downTouchPos, downTime, isFling) = (touchPosition, now, false);
                break;
            case TouchPhase.Moved:
                follow(touchPosition);
                (downTouchPos, downTime) = (moveTouchPos, now);
                gesture?.OnScroll(diffPos.X, diffPos.Y);
                break;
            case TouchPhase.Ended:
                follow(touchPosition);
                diffTime = now - downTime;
                release();
                break;
        }
    }

    private void follow(Vector2 at)
    {
        moveTouchPos = at;
        diffPos = new(at.X - downTouchPos.X, downTouchPos.Y - at.Y);
    }

    private void release()
    {
        // Lifted in the moment of its last move, a finger has no speed that could be told.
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

    /// <summary>Begins at a place, as fast as the finger was lifted.</summary>
    public void fling(float startX, float startY, float velocityX, float velocityY, float minX, float maxX, float minY, float maxY)
    {
        (mStartPos, fFlingTimeInterval, isFling) = (new(startX, startY), 0, true);
        (mMinMaxX, mMinMaxY) = (new(minX, maxX), new(minY, maxY));
    }

    /// <summary>A frame further. False when nothing flies.</summary>
    public bool computeFlingScroller()
    {
        if (!isFling) return false;
        if (fFlingTimeInterval >= fFlingTotTmeInterval)
        {
            isFling = false;
            checkOutOfEdge(getFlingX(), getFlingY(), mMinMaxX.X, mMinMaxX.Y, mMinMaxY.X, mMinMaxY.Y);
        }
        fFlingTimeInterval = MathF.Min(fFlingTotTmeInterval, fFlingTimeInterval + Clock.RealFrame);
        return true;
    }

    public float getFlingX() => flown(mStartPos.X, flingVelocity.X, mMinMaxX, ref flingPos.X);
    public float getFlingY() => flown(mStartPos.Y, flingVelocity.Y, mMinMaxY, ref flingPos.Y);

    private float flown(float start, float speed, Vector2 range, ref float stopped)
    {
        float part = fFlingTimeInterval / fFlingTotTmeInterval, at = start + speed * part * (2 - part);
        float held = at < range.X - fEdgeDistance ? range.X - fEdgeDistance : at > range.Y + fEdgeDistance ? range.Y + fEdgeDistance : at;
        if (held != at) (stopped, fFlingTimeInterval) = (held, fFlingTotTmeInterval);
        return held;
    }

    // ---- Back into the range

    public void checkOutOfEdge(float x, float y, float minX, float maxX, float minY, float maxY)
    {
        if (x < minX || x > maxX) edgeEndPos.X = x < minX ? minX : maxX;
        if (y < minY || y > maxY) edgeEndPos.Y = y < minY ? minY : maxY;
        if (x >= minX && x <= maxX && y >= minY && y <= maxY) return;
        (edgeStartPos, fEdgeTimeInterval, isOutOfEdge) = (new(x, y), 0, true);
    }

    /// <summary>A frame further on the way back, which takes a second. False when there is none.</summary>
    public bool CalcEdgeEffect()
    {
        if (!isOutOfEdge) return false;
        if (fEdgeTimeInterval >= fEdgeTotTmeInterval) isOutOfEdge = false;
        fEdgeTimeInterval = MathF.Min(fEdgeTotTmeInterval, fEdgeTimeInterval + Clock.RealFrame * fEdgeTotTmeInterval);
        return true;
    }

    public float getEdgeX() => back(edgeStartPos.X, edgeEndPos.X);

    private float back(float from, float to)
    {
        float part = fEdgeTimeInterval / fEdgeTotTmeInterval;
        return from + (to - from) * part * (2 - part);
    }

    // ---- Curves and measures

    public float ScaleX(float x) => QEL_UIcommonFunc.ScaleX(x);
    public float ScaleY(float y) => QEL_UIcommonFunc.ScaleY(y);
}
