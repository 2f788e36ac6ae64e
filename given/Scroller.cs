/*
 * Offers the touch, fling and bounce state of a Scroller under a second set of names, and adds a
 * few easing formulas. Touches go in through handleTouch; a fling starts with fling and is carried
 * on by computeFlingScroller, a bounce back by CalcEdgeEffect, and the positions are then read
 * from the getFling and getEdge methods. The state itself stays in the Scroller. The ref
 * properties point at its fields, so writing to one interferes with a movement in progress.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenScroller
{
    extension(Scroller scroller)
    {
        // Not stored but computed: the time of the last touch plus the seconds its movement took.
        // A change to downTime or diffTime therefore moves it too.
        public float upTime => Private.lastTouchTime(scroller) + Private.touchMovementSeconds(scroller);

        // Passes the vertical start and end to the private calculation that takes one axis at a
        // time. The horizontal counterpart is getEdgeX.
        public float getEdgeY() => Private.GetBounceBackPosition(scroller, Private.bounceBackStartPosition(scroller).Y, Private.bounceBackEndPosition(scroller).Y);
        // Clears both flags, because a fling and a bounce back are tracked separately. Positions,
        // velocity and elapsed times keep their last values.
        public void forceStopFlingAction() => Private.isBouncingBack(scroller) = Private.isFlinging(scroller) = false;
        // Moves at constant speed. From 10 to 30 in 2 seconds, t = 1 gives 20. t is not limited,
        // so t = 3 gives 40, and a duration of 0 gives NaN or infinity instead of an exception.
        public float lineartwean(float t, float fCurrentPos, float fTargetPos, float fDuration) =>
            (fTargetPos - fCurrentPos) * t / fDuration + fCurrentPos;
        // Starts slowly and speeds up, as the share of time is squared. From 10 to 30 in 2
        // seconds, t = 1 gives 10 + 0.5 * (0.5 * 20) = 15.
        public float easeInQuad(float t, float fBeginPos, float fTargetPos, float fDuration) =>
            fBeginPos + t / fDuration * (t / fDuration * (fTargetPos - fBeginPos));
        // Starts fast and slows down towards the target. From 10 to 30 in 2 seconds, t = 1 gives
        // 10 - 20 * 0.5 * (0.5 - 2) = 25 and t = 2 gives 30. Beyond the duration the value turns
        // back: t = 4 gives 10 again, so callers must stop at the duration.
        public float easeOutQuad(float t, float fBeginPos, float fTargetPos, float fDuration) =>
            fBeginPos - (fTargetPos - fBeginPos) * (t / fDuration) * (t / fDuration - 2);
        public float reScaleX(float x) => LayoutUnits.ToLayoutX(x);
        public float reScaleY(float y) => LayoutUnits.ToLayoutY(y);

        // ---- screens/common/immediate/Scroller.cs

        public ref IScrollListener? gesture => ref scroller.Listener;
        // Refers to the last touch position, which need not be where the finger first went down.
        public ref Vector2 downTouchPos => ref Private.lastTouchPosition(scroller);
        public ref Vector2 moveTouchPos => ref Private.touchPosition(scroller);
        public ref Vector2 diffPos => ref Private.touchMovement(scroller);
        public ref float downTime => ref Private.lastTouchTime(scroller);
        public ref float diffTime => ref Private.touchMovementSeconds(scroller);
        public ref Vector2 mStartPos => ref Private.flingStartPosition(scroller);
        public ref Vector2 mMinMaxX => ref Private.horizontalScrollRange(scroller);
        public ref Vector2 mMinMaxY => ref Private.verticalScrollRange(scroller);
        public ref Vector2 flingVelocity => ref Private.flingVelocity(scroller);
        // Refers to the position where the fling stops. The position during the fling comes from
        // getFlingX and getFlingY.
        public ref Vector2 flingPos => ref Private.flingStopPosition(scroller);
        public ref Vector2 mMinVelocity => ref Private.minFlingVelocity(scroller);
        public ref bool isFling => ref Private.isFlinging(scroller);
        public ref bool isOutOfEdge => ref Private.isBouncingBack(scroller);
        public ref float fFlingTimeInterval => ref Private.elapsedFlingSeconds(scroller);
        public ref float fFlingTotTmeInterval => ref Private.totalFlingSeconds(scroller);
        // In spite of their names, this and the next property refer to the progress of the bounce
        // back and its total, not to fields that hold seconds.
        public ref float fEdgeTimeInterval => ref Private.bounceBackProgress(scroller);
        public ref float fEdgeTotTmeInterval => ref Private.totalBounceBackProgress(scroller);
        public ref Vector2 edgeStartPos => ref Private.bounceBackStartPosition(scroller);
        public ref Vector2 edgeEndPos => ref Private.bounceBackEndPosition(scroller);
        // A public member of Scroller, so no accessor is needed. It is a limit in pixels that
        // callers may change.
        public ref float fEdgeDistance => ref scroller.MaxOvershootPixels;
        public ref int nScrollType => ref Private.allowedScrollDirections(scroller);
        public void setListener(IScrollListener? listener) => scroller.Listener = listener;
        // Only the position and phase of the touch are passed on.
        public void handleTouch(Touch touch, Rect viewRect) => scroller.HandleTouch(touch.Position, touch.Phase, viewRect);
        // For callers that hold the phase as a number. The cast checks nothing, so a number
        // outside TouchPhase reaches HandleTouch as it is.
        public void handleTouch(Vector2 touchPosition, int touchPhase, Rect viewRect) =>
            scroller.HandleTouch(touchPosition, (TouchPhase)touchPhase, viewRect);
        public void fling(float startX, float startY, float velocityX, float velocityY, float minX, float maxX, float minY, float maxY) =>
            scroller.StartFling(startX, startY, velocityX, velocityY, minX, maxX, minY, maxY);
        public bool computeFlingScroller() => scroller.ContinueFling();
        public float getFlingX() => scroller.GetFlingPositionX();
        public float getFlingY() => Private.GetFlingPositionY(scroller);
        // Returns nothing. Whether a bounce back is under way can be read from isOutOfEdge.
        public void checkOutOfEdge(float x, float y, float minX, float maxX, float minY, float maxY) =>
            Private.BounceBackIfOutside(scroller, x, y, minX, maxX, minY, maxY);
        public bool CalcEdgeEffect() => scroller.ContinueBounceBack();
        public float getEdgeX() => scroller.GetBounceBackPositionX();
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Vector2 bounceBackEndPosition(Scroller owner);
        /// <summary>
        /// A method is found by its name and its exact parameter types, so a change to the
        /// signature in Scroller must be repeated here. Otherwise the call throws
        /// MissingMethodException.
        /// </summary>
        [UnsafeAccessor(Method)]
        public static extern void BounceBackIfOutside(Scroller owner, float x, float y, float minX, float maxX, float minY, float maxY);
        [UnsafeAccessor(Field)] public static extern ref float bounceBackProgress(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 bounceBackStartPosition(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref float elapsedFlingSeconds(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 flingVelocity(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 flingStartPosition(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 flingStopPosition(Scroller owner);
        [UnsafeAccessor(Method)] public static extern float GetBounceBackPosition(Scroller owner, float start, float end);
        [UnsafeAccessor(Method)] public static extern float GetFlingPositionY(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref bool isBouncingBack(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref bool isFlinging(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 lastTouchPosition(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref float lastTouchTime(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 minFlingVelocity(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 horizontalScrollRange(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 verticalScrollRange(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref int allowedScrollDirections(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref float totalBounceBackProgress(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref float totalFlingSeconds(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 touchMovement(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref float touchMovementSeconds(Scroller owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 touchPosition(Scroller owner);
    }
}
