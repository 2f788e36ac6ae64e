using System.Numerics;
using Engine;

namespace Game;

/// <summary>Receives the gestures that <see cref="QEL_Scroller"/> detects. Implemented by classes with scrolling content.</summary>
public interface QEL_GestureDetector
{
    void OnScroll(float x, float y);
    void OnFling(float startx, float starty, float velocityX, float velocityY);

    /// <summary>Called when a touch has ended without a fling, so that content outside its limits can move back.</summary>
    void OnViewRectBounceChecking();

    void onOutOfRectScroll();
}

/// <summary>
/// Detects scroll gestures and flings, and calculates the position of the scrolling content. Touches are in pixels from the lower left corner of the
/// screen, all other positions from the upper left corner.
/// </summary>
public sealed partial class QEL_Scroller
{
    private const float FlingSeconds = 5, EdgeAnimationSeconds = 3;

    public QEL_GestureDetector? Listener;
    public Vector2 LastTouchPosition, TouchPosition, TouchMovement;
    public float LastTouchTime, TouchMovementSeconds;
    public Vector2 FlingStart, RangeX, RangeY, FlingSpeed, FlingStopPosition, MinFlingVelocity;
    public bool IsFlinging, IsBouncingBack;
    private double touchStartTime;
    public float ElapsedFlingSeconds, TotalFlingSeconds = FlingSeconds, BounceBackProgress, TotalBounceBackProgress = EdgeAnimationSeconds;
    public Vector2 BounceBackStart, BounceBackEnd;
    public float MaxOvershoot;

    /// <summary>The directions in which the content can move: 0 horizontal, 1 vertical, 2 both.</summary>
    public int ScrollDirections;

    public QEL_Scroller(float fEdgeDistance, Vector2 minVelocity, int ScrollType)
    {
        this.MaxOvershoot = fEdgeDistance;
        MinFlingVelocity = minVelocity;
        ScrollDirections = ScrollType;
    }

    internal void SetListener(QEL_GestureDetector? listener) => Listener = listener;

    // ---- Touches

    internal void HandleTouch(Touch touch, Rect viewRect) => HandleTouch(touch.Position, (int)touch.Phase, viewRect);

    internal void HandleTouch(Vector2 touchPosition, int touchPhase, Rect viewRect)
    {
        if (IsBouncingBack || !viewRect.Contains(new(touchPosition.X, Screen.Height - touchPosition.Y))) return;

        if ((TouchPhase)touchPhase == TouchPhase.Began) touchStartTime = Clock.ForegroundTime;
        float now = (float)(Clock.ForegroundTime - touchStartTime);
        switch ((TouchPhase)touchPhase)
        {
            case TouchPhase.Began:
                LastTouchPosition = touchPosition;
                LastTouchTime = now;
                IsFlinging = false;
                break;
            case TouchPhase.Moved:
                UpdateTouchMovement(touchPosition);
                LastTouchPosition = TouchPosition;
                LastTouchTime = now;
                Listener?.OnScroll(TouchMovement.X, TouchMovement.Y);
                break;
            case TouchPhase.Ended:
                UpdateTouchMovement(touchPosition);
                TouchMovementSeconds = now - LastTouchTime;
                HandleTouchEnd();
                break;
        }
    }

    private void UpdateTouchMovement(Vector2 position)
    {
        TouchPosition = position;
        TouchMovement = new(position.X - LastTouchPosition.X, LastTouchPosition.Y - position.Y);
    }

    private void HandleTouchEnd()
    {
        // If no time has passed since the last movement, the speed is unknown and counts as 0.
        Vector2 speed = TouchMovementSeconds > 0 ? TouchMovement / TouchMovementSeconds : Vector2.Zero;
        bool scrollsHorizontally = ScrollDirections is 0 or 2, scrollsVertically = ScrollDirections is 1 or 2;
        if (!scrollsHorizontally && !scrollsVertically) return;

        if (scrollsHorizontally) FlingSpeed.X = speed.X;
        if (scrollsVertically) FlingSpeed.Y = speed.Y;
        bool isFastEnough = scrollsHorizontally && MathF.Abs(speed.X) > ScaleX(MinFlingVelocity.X)
            || scrollsVertically && MathF.Abs(speed.Y) > ScaleY(MinFlingVelocity.Y);
        if (!isFastEnough)
        {
            IsFlinging = false;
            Listener?.OnViewRectBounceChecking();
            return;
        }
        LastTouchPosition = TouchPosition;
        IsBouncingBack = false;
        Listener?.OnFling(FlingStopPosition.X, FlingStopPosition.Y, scrollsHorizontally ? speed.X : 0, scrollsVertically ? speed.Y : 0);
    }

    // ---- Fling

    /// <summary>Starts a fling with the speed of the finger at the end of the touch. Ignores the velocity parameters.</summary>
    internal void StartFling(float startX, float startY, float velocityX, float velocityY, float minX, float maxX, float minY, float maxY)
    {
        FlingStart = new(startX, startY);
        ElapsedFlingSeconds = 0;
        IsFlinging = true;
        RangeX = new(minX, maxX);
        RangeY = new(minY, maxY);
    }

    /// <summary>Continues the fling for one frame. Returns false if no fling is in progress.</summary>
    internal bool ContinueFling()
    {
        if (!IsFlinging) return false;
        if (ElapsedFlingSeconds >= TotalFlingSeconds)
        {
            IsFlinging = false;
            BounceBackIfOutside(GetFlingX(), GetFlingY(), RangeX.X, RangeX.Y, RangeY.X, RangeY.Y);
        }
        ElapsedFlingSeconds = MathF.Min(TotalFlingSeconds, ElapsedFlingSeconds + Clock.RealDeltaTime);
        return true;
    }

    internal float GetFlingX() => GetFlingPosition(FlingStart.X, FlingSpeed.X, RangeX, ref FlingStopPosition.X);
    private float GetFlingY() => GetFlingPosition(FlingStart.Y, FlingSpeed.Y, RangeY, ref FlingStopPosition.Y);

    private float GetFlingPosition(float start, float speed, Vector2 range, ref float stopPosition)
    {
        float progress = ElapsedFlingSeconds / TotalFlingSeconds, position = start + speed * progress * (2 - progress);
        float limited = position;
        if (position < range.X - MaxOvershoot) limited = range.X - MaxOvershoot;
        else if (position > range.Y + MaxOvershoot) limited = range.Y + MaxOvershoot;
        if (limited != position)
        {
            stopPosition = limited;
            ElapsedFlingSeconds = TotalFlingSeconds;
        }
        return limited;
    }

    // ---- Moving back to the limits

    private void BounceBackIfOutside(float x, float y, float minX, float maxX, float minY, float maxY)
    {
        if (x < minX || x > maxX) BounceBackEnd.X = x < minX ? minX : maxX;
        if (y < minY || y > maxY) BounceBackEnd.Y = y < minY ? minY : maxY;
        if (x >= minX && x <= maxX && y >= minY && y <= maxY) return;
        BounceBackStart = new(x, y);
        BounceBackProgress = 0;
        IsBouncingBack = true;
    }

    /// <summary>
    /// Continues the movement of scrolled content back to its limits by one frame. The whole movement takes one second. Returns false if no such
    /// movement is needed.
    /// </summary>
    internal bool ContinueBounceBack()
    {
        if (!IsBouncingBack) return false;
        if (BounceBackProgress >= TotalBounceBackProgress) IsBouncingBack = false;
        BounceBackProgress = MathF.Min(TotalBounceBackProgress, BounceBackProgress + Clock.RealDeltaTime * TotalBounceBackProgress);
        return true;
    }

    internal float GetBounceBackX() => GetBounceBackPosition(BounceBackStart.X, BounceBackEnd.X);

    private float GetBounceBackPosition(float start, float end)
    {
        float progress = BounceBackProgress / TotalBounceBackProgress;
        return start + (end - start) * progress * (2 - progress);
    }

    // ---- Scaling

    public float ScaleX(float x) => QEL_UIcommonFunc.ScaleX(x);
    public float ScaleY(float y) => QEL_UIcommonFunc.ScaleY(y);
}
