using System.Numerics;
using Engine;

namespace Game;

/// <summary>Receives the gestures that <see cref="Scroller"/> detects. Implemented by classes with scrolling content.</summary>
public interface IScrollListener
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
public sealed class Scroller
{
    private const float FlingDurationSeconds = 5, EdgeAnimationSeconds = 3;

    public IScrollListener? Listener;
    private Vector2 lastTouchPosition, touchPosition, touchMovement;
    private float lastTouchTime, touchMovementSeconds;
    private Vector2 flingStartPosition, horizontalScrollRange, verticalScrollRange, flingVelocity, flingStopPosition, minFlingVelocity;
    private bool isFlinging, isBouncingBack;
    private double touchStartTime;
    private float elapsedFlingSeconds, totalFlingSeconds = FlingDurationSeconds, bounceBackProgress, totalBounceBackProgress = EdgeAnimationSeconds;
    private Vector2 bounceBackStartPosition, bounceBackEndPosition;
    public float MaxOvershootPixels;

    /// <summary>The directions in which the content can move: 0 horizontal, 1 vertical, 2 both.</summary>
    private int allowedScrollDirections;

    public Scroller(float fEdgeDistance, Vector2 minVelocity, int ScrollType)
    {
        MaxOvershootPixels = fEdgeDistance;
        minFlingVelocity = minVelocity;
        allowedScrollDirections = ScrollType;
    }

    // ---- Touches

    internal void HandleTouch(Vector2 position, TouchPhase phase, Rect viewRect)
    {
        if (isBouncingBack || !viewRect.Contains(new(position.X, Screen.Height - position.Y))) return;

        if (phase == TouchPhase.Began) touchStartTime = Clock.ForegroundTime;
        float now = (float)(Clock.ForegroundTime - touchStartTime);
        switch (phase)
        {
            case TouchPhase.Began:
                lastTouchPosition = position;
                lastTouchTime = now;
                isFlinging = false;
                break;
            case TouchPhase.Moved:
                UpdateTouchMovement(position);
                lastTouchPosition = touchPosition;
                lastTouchTime = now;
                Listener?.OnScroll(touchMovement.X, touchMovement.Y);
                break;
            case TouchPhase.Ended:
                UpdateTouchMovement(position);
                touchMovementSeconds = now - lastTouchTime;
                StartFlingOrBounceBack();
                break;
        }
    }

    private void UpdateTouchMovement(Vector2 position)
    {
        touchPosition = position;
        touchMovement = new(position.X - lastTouchPosition.X, lastTouchPosition.Y - position.Y);
    }

    private void StartFlingOrBounceBack()
    {
        // If no time has passed since the last movement, the speed is unknown and counts as 0.
        Vector2 speed = touchMovementSeconds > 0 ? touchMovement / touchMovementSeconds : Vector2.Zero;
        bool scrollsHorizontally = allowedScrollDirections is 0 or 2, scrollsVertically = allowedScrollDirections is 1 or 2;
        if (!scrollsHorizontally && !scrollsVertically) return;

        if (scrollsHorizontally) flingVelocity.X = speed.X;
        if (scrollsVertically) flingVelocity.Y = speed.Y;
        bool isFastEnough = scrollsHorizontally && MathF.Abs(speed.X) > ScaleX(minFlingVelocity.X)
            || scrollsVertically && MathF.Abs(speed.Y) > ScaleY(minFlingVelocity.Y);
        if (!isFastEnough)
        {
            isFlinging = false;
            Listener?.OnViewRectBounceChecking();
            return;
        }
        lastTouchPosition = touchPosition;
        isBouncingBack = false;
        Listener?.OnFling(flingStopPosition.X, flingStopPosition.Y, scrollsHorizontally ? speed.X : 0, scrollsVertically ? speed.Y : 0);
    }

    // ---- Fling

    /// <summary>Starts a fling with the speed of the finger at the end of the touch. Ignores the velocity parameters.</summary>
    internal void StartFling(float startX, float startY, float velocityX, float velocityY, float minX, float maxX, float minY, float maxY)
    {
        flingStartPosition = new(startX, startY);
        elapsedFlingSeconds = 0;
        isFlinging = true;
        horizontalScrollRange = new(minX, maxX);
        verticalScrollRange = new(minY, maxY);
    }

    /// <summary>Continues the fling for one frame. Returns false if no fling is in progress.</summary>
    internal bool ContinueFling()
    {
        if (!isFlinging) return false;
        if (elapsedFlingSeconds >= totalFlingSeconds)
        {
            isFlinging = false;
            BounceBackIfOutside(GetFlingPositionX(), GetFlingPositionY(),
                horizontalScrollRange.X, horizontalScrollRange.Y, verticalScrollRange.X, verticalScrollRange.Y);
        }
        elapsedFlingSeconds = MathF.Min(totalFlingSeconds, elapsedFlingSeconds + Clock.RealDeltaTime);
        return true;
    }

    internal float GetFlingPositionX() => GetFlingPosition(flingStartPosition.X, flingVelocity.X, horizontalScrollRange, ref flingStopPosition.X);
    private float GetFlingPositionY() => GetFlingPosition(flingStartPosition.Y, flingVelocity.Y, verticalScrollRange, ref flingStopPosition.Y);

    private float GetFlingPosition(float startPosition, float velocity, Vector2 scrollRange, ref float stopPosition)
    {
        float progress = elapsedFlingSeconds / totalFlingSeconds, position = startPosition + velocity * progress * (2 - progress);
        float limited = position;
        if (position < scrollRange.X - MaxOvershootPixels) limited = scrollRange.X - MaxOvershootPixels;
        else if (position > scrollRange.Y + MaxOvershootPixels) limited = scrollRange.Y + MaxOvershootPixels;
        if (limited != position)
        {
            stopPosition = limited;
            elapsedFlingSeconds = totalFlingSeconds;
        }
        return limited;
    }

    // ---- Moving back to the limits

    private void BounceBackIfOutside(float x, float y, float minX, float maxX, float minY, float maxY)
    {
        if (x < minX || x > maxX) bounceBackEndPosition.X = x < minX ? minX : maxX;
        if (y < minY || y > maxY) bounceBackEndPosition.Y = y < minY ? minY : maxY;
        if (x >= minX && x <= maxX && y >= minY && y <= maxY) return;
        bounceBackStartPosition = new(x, y);
        bounceBackProgress = 0;
        isBouncingBack = true;
    }

    /// <summary>
    /// Continues the movement of scrolled content back to its limits by one frame. The whole movement takes one second. Returns false if no such
    /// movement is needed.
    /// </summary>
    internal bool ContinueBounceBack()
    {
        if (!isBouncingBack) return false;
        if (bounceBackProgress >= totalBounceBackProgress) isBouncingBack = false;
        bounceBackProgress = MathF.Min(totalBounceBackProgress, bounceBackProgress + Clock.RealDeltaTime * totalBounceBackProgress);
        return true;
    }

    internal float GetBounceBackPositionX() => GetBounceBackPosition(bounceBackStartPosition.X, bounceBackEndPosition.X);

    private float GetBounceBackPosition(float startPosition, float endPosition)
    {
        float progress = bounceBackProgress / totalBounceBackProgress;
        return startPosition + (endPosition - startPosition) * progress * (2 - progress);
    }

    // ---- Scaling

    public float ScaleX(float x) => LayoutUnits.ScaleX(x);
    public float ScaleY(float y) => LayoutUnits.ScaleY(y);
}
