using System.Numerics;
using Engine;

namespace Game;

/// <summary>Receives the gestures that <see cref="QEL_Scroller"/> detects. Implemented by classes with scrolling content.</summary>
public interface QEL_GestureDetector
{
    void OnScroll(float x, float y);
    void OnFling(float startx, float starty, float velocityX, float velocityY);

    /// <summary>Called when a touch has ended without a fling, so that content that was scrolled beyond its limits can move back.</summary>
    void OnViewRectBounceChecking();

    void onOutOfRectScroll();
}

/// <summary>
/// Detects scroll gestures and flings, and calculates the position of the scrolling content. Touches are in pixels from the lower left corner of the
/// screen, all other positions from the upper left corner.
/// </summary>
public sealed class QEL_Scroller
{
    public QEL_GestureDetector? gesture;
    public Vector2 downTouchPos, moveTouchPos, diffPos;
    public float downTime, diffTime;
    public Vector2 mStartPos, mMinMaxX, mMinMaxY, flingVelocity, flingPos, mMinVelocity;
    public bool isFling, isOutOfEdge;
    public float fFlingTimeInterval, fFlingTotTmeInterval = 5, fEdgeTimeInterval, fEdgeTotTmeInterval = 3;
    public Vector2 edgeStartPos, edgeEndPos;
    public float fEdgeDistance;

    /// <summary>The directions in which the content can move: 0 horizontal, 1 vertical, 2 both.</summary>
    public int nScrollType;

    private double touchStartTime;

    public float upTime => downTime + diffTime;

    public QEL_Scroller(float fEdgeDistance, Vector2 minVelocity, int ScrollType)
    {
        this.fEdgeDistance = fEdgeDistance;
        mMinVelocity = minVelocity;
        nScrollType = ScrollType;
    }

    public void setListener(QEL_GestureDetector? listener) => gesture = listener;

    // ---- Touches

    public void handleTouch(Touch touch, Rect viewRect) => handleTouch(touch.Position, (int)touch.Phase, viewRect);

    public void handleTouch(Vector2 touchPosition, int touchPhase, Rect viewRect)
    {
        if (isOutOfEdge || !viewRect.Contains(new(touchPosition.X, Screen.Height - touchPosition.Y))) return;

        if (touchPhase == (int)TouchPhase.Began) touchStartTime = Clock.ForegroundTime;
        float now = (float)(Clock.ForegroundTime - touchStartTime);
        switch ((TouchPhase)touchPhase)
        {
            case TouchPhase.Began:
                downTouchPos = touchPosition;
                downTime = now;
                isFling = false;
                break;
            case TouchPhase.Moved:
                UpdateTouchMovement(touchPosition);
                downTouchPos = moveTouchPos;
                downTime = now;
                gesture?.OnScroll(diffPos.X, diffPos.Y);
                break;
            case TouchPhase.Ended:
                UpdateTouchMovement(touchPosition);
                diffTime = now - downTime;
                StartFlingOrBounceBack();
                break;
        }
    }

    private void UpdateTouchMovement(Vector2 position)
    {
        moveTouchPos = position;
        diffPos = new(position.X - downTouchPos.X, downTouchPos.Y - position.Y);
    }

    private void StartFlingOrBounceBack()
    {
        // If no time has passed since the last movement, the speed is unknown and counts as 0.
        Vector2 speed = diffTime > 0 ? diffPos / diffTime : Vector2.Zero;
        bool scrollsHorizontally = nScrollType is 0 or 2, scrollsVertically = nScrollType is 1 or 2;
        if (!scrollsHorizontally && !scrollsVertically) return;

        if (scrollsHorizontally) flingVelocity.X = speed.X;
        if (scrollsVertically) flingVelocity.Y = speed.Y;
        bool isFastEnough = scrollsHorizontally && MathF.Abs(speed.X) > ScaleX(mMinVelocity.X)
            || scrollsVertically && MathF.Abs(speed.Y) > ScaleY(mMinVelocity.Y);
        if (!isFastEnough)
        {
            isFling = false;
            gesture?.OnViewRectBounceChecking();
            return;
        }
        downTouchPos = moveTouchPos;
        isOutOfEdge = false;
        gesture?.OnFling(flingPos.X, flingPos.Y, scrollsHorizontally ? speed.X : 0, scrollsVertically ? speed.Y : 0);
    }

    // ---- Fling

    /// <summary>Starts a fling with the speed of the finger at the end of the touch. Ignores the velocity parameters.</summary>
    public void fling(float startX, float startY, float velocityX, float velocityY, float minX, float maxX, float minY, float maxY)
    {
        mStartPos = new(startX, startY);
        fFlingTimeInterval = 0;
        isFling = true;
        mMinMaxX = new(minX, maxX);
        mMinMaxY = new(minY, maxY);
    }

    /// <summary>Continues the fling for one frame. Returns false if no fling is in progress.</summary>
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

    public void forceStopFlingAction() => isOutOfEdge = isFling = false;

    public float getFlingX() => GetFlingPosition(mStartPos.X, flingVelocity.X, mMinMaxX, ref flingPos.X);
    public float getFlingY() => GetFlingPosition(mStartPos.Y, flingVelocity.Y, mMinMaxY, ref flingPos.Y);

    private float GetFlingPosition(float startPosition, float velocity, Vector2 scrollRange, ref float stopPosition)
    {
        float progress = fFlingTimeInterval / fFlingTotTmeInterval, position = startPosition + velocity * progress * (2 - progress);
        float limited = position;
        if (position < scrollRange.X - fEdgeDistance) limited = scrollRange.X - fEdgeDistance;
        else if (position > scrollRange.Y + fEdgeDistance) limited = scrollRange.Y + fEdgeDistance;
        if (limited != position)
        {
            stopPosition = limited;
            fFlingTimeInterval = fFlingTotTmeInterval;
        }
        return limited;
    }

    // ---- Moving back to the limits

    public void checkOutOfEdge(float x, float y, float minX, float maxX, float minY, float maxY)
    {
        if (x < minX || x > maxX) edgeEndPos.X = x < minX ? minX : maxX;
        if (y < minY || y > maxY) edgeEndPos.Y = y < minY ? minY : maxY;
        if (x >= minX && x <= maxX && y >= minY && y <= maxY) return;
        edgeStartPos = new(x, y);
        fEdgeTimeInterval = 0;
        isOutOfEdge = true;
    }

    /// <summary>
    /// Continues the movement of scrolled content back to its limits by one frame. The whole movement takes one second. Returns false if no such
    /// movement is needed.
    /// </summary>
    public bool CalcEdgeEffect()
    {
        if (!isOutOfEdge) return false;
        if (fEdgeTimeInterval >= fEdgeTotTmeInterval) isOutOfEdge = false;
        fEdgeTimeInterval = MathF.Min(fEdgeTotTmeInterval, fEdgeTimeInterval + Clock.RealDeltaTime * fEdgeTotTmeInterval);
        return true;
    }

    public float getEdgeX() => GetBounceBackPosition(edgeStartPos.X, edgeEndPos.X);
    public float getEdgeY() => GetBounceBackPosition(edgeStartPos.Y, edgeEndPos.Y);

    private float GetBounceBackPosition(float startPosition, float endPosition)
    {
        float progress = fEdgeTimeInterval / fEdgeTotTmeInterval;
        return startPosition + (endPosition - startPosition) * progress * (2 - progress);
    }

    // ---- Calculations

    public float lineartwean(float t, float fCurrentPos, float fTargetPos, float fDuration) =>
        (fTargetPos - fCurrentPos) * t / fDuration + fCurrentPos;
    public float easeInQuad(float t, float fBeginPos, float fTargetPos, float fDuration) =>
        fBeginPos + t / fDuration * (t / fDuration * (fTargetPos - fBeginPos));
    public float easeOutQuad(float t, float fBeginPos, float fTargetPos, float fDuration) =>
        fBeginPos - (fTargetPos - fBeginPos) * (t / fDuration) * (t / fDuration - 2);
    public float ScaleX(float x) => LayoutUnits.ScaleX(x);
    public float ScaleY(float y) => LayoutUnits.ScaleY(y);
    public float reScaleX(float x) => LayoutUnits.reScaleX(x);
    public float reScaleY(float y) => LayoutUnits.reScaleY(y);
}
