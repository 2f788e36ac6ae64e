using System.Numerics;
using Engine;

namespace Game;

/// <summary>The actions that the player can request. The first three also stand for the ways that lead on from a junction.</summary>
public enum Touch_Swipe_Action
{
    Swipe_Straight, Swipe_Left, Swipe_Right, Swipe_Up, Swipe_Down, Swipe_Tap, Swipe_DoubleTap,
}

/// <summary>Translates swipes, taps and keys into actions, and adds them to the hero's queue.</summary>
public sealed partial class QEL_TouchHandler
{
    public Vector3 fstTchPos;
    public bool bTouchStateCheck;

    private long lastProcessedFrame;
    private bool isTrackingTouch;

    private static readonly (Key Key, Touch_Swipe_Action Action)[] keyActions =
    [
        (Key.Left, Touch_Swipe_Action.Swipe_Left),
        (Key.Right, Touch_Swipe_Action.Swipe_Right),
        (Key.Up, Touch_Swipe_Action.Swipe_Up),
        (Key.Down, Touch_Swipe_Action.Swipe_Down),
        (Key.Space, Touch_Swipe_Action.Swipe_Tap),
        (Key.Enter, Touch_Swipe_Action.Swipe_Tap),
    ];

    public void TouchProcessingArea()
    {
        // This method isn't called during a pause. Ignore how far a finger has moved meanwhile.
        if (Clock.FrameCount > lastProcessedFrame + 1) isTrackingTouch = false;
        lastProcessedFrame = Clock.FrameCount;
        if (QEL_Hero.userInputQueue.Count > 0) return;

        for (int i = 0; i < Input.Touches.Count; i++) ProcessTouch(Input.Touches[i]);

        foreach ((Key key, Touch_Swipe_Action action) in keyActions)
        {
            if (!Input.WasReleased(key)) continue;
            EnqueueAction(action);
            break;
        }
    }

    private void ProcessTouch(Touch touch)
    {
        var position = new Vector3(touch.Position, 0);
        if (touch.Phase == TouchPhase.Began || !isTrackingTouch)
        {
            fstTchPos = position;
            bTouchStateCheck = false;
            isTrackingTouch = true;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Moved when !bTouchStateCheck && Vector3.Distance(fstTchPos, position) > QEL_Hero.nPixelFrTouchCalc:
                EnqueueAction(GetSwipeAction(angleBtwTwoPts(fstTchPos.X, fstTchPos.Y, position.X, position.Y)));
                bTouchStateCheck = true;
                break;
            case TouchPhase.Ended when touch.TapCount == 1 && Vector3.Distance(fstTchPos, position) < QEL_Hero.nPixelFrTouchCalc:
                EnqueueAction(Touch_Swipe_Action.Swipe_Tap);
                break;
        }
    }

    private static Touch_Swipe_Action GetSwipeAction(float angleDegrees) => angleDegrees switch
    {
        <= 45 => Touch_Swipe_Action.Swipe_Right,
        <= 135 => Touch_Swipe_Action.Swipe_Up,
        <= 225 => Touch_Swipe_Action.Swipe_Left,
        <= 315 => Touch_Swipe_Action.Swipe_Down,
        _ => Touch_Swipe_Action.Swipe_Right,
    };

    private static void EnqueueAction(Touch_Swipe_Action action) => QEL_Hero.userInputQueue.Enqueue((int)action);

    /// <summary>
    /// Returns the direction from the first point to the second in degrees: 0 is right, 90 up. Returns -1 if the points are the same.
    /// </summary>
    public static float angleBtwTwoPts(float cenx, float ceny, float ptx, float pty)
    {
        if (cenx == ptx && ceny == pty) return -1;
        float angle = MathF.Atan2(pty - ceny, ptx - cenx) / WorldSpace.RadiansPerDegree;
        return angle < 0 ? angle + 360 : angle;
    }
}
