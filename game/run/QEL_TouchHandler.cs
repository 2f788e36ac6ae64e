using System.Numerics;
using Engine;

namespace Game;

/// <summary>What the player asks of the runner. The first three also name the sides of a junction.</summary>
public enum Touch_Swipe_Action
{
    Swipe_Straight, Swipe_Left, Swipe_Right, Swipe_Up, Swipe_Down, Swipe_Tap, Swipe_DoubleTap,
}

/// <summary>Makes swipes, taps and keys into codes and puts them into the hero's queue.</summary>
public sealed partial class QEL_TouchHandler
{
    public Vector3 fstTchPos;
    public bool bTouchStateCheck;

    private long lastLook;
    private bool follows;

    private static readonly (Key Key, Touch_Swipe_Action Action)[] keys =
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
        // A finger that came down while the run stood still begins where it is now.
        if (Clock.Frames > lastLook + 1) follows = false;
        lastLook = Clock.Frames;
        if (QEL_Hero.userInputQueue.Count > 0) return;

        for (int i = 0; i < Input.Touches.Count; i++) take(Input.Touches[i]);

        foreach ((Key key, Touch_Swipe_Action action) in keys)
        {
            if (!Input.Released(key)) continue;
            queue(action);
            break;
        }
    }

    private void take(Touch touch)
    {
        var at = new Vector3(touch.Position, 0);
        if (touch.Phase == TouchPhase.Began || !follows)
        {
            fstTchPos = at;
            bTouchStateCheck = false;
            follows = true;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Moved when !bTouchStateCheck && Vector3.Distance(fstTchPos, at) > QEL_Hero.nPixelFrTouchCalc:
                queue(direction(angleBtwTwoPts(fstTchPos.X, fstTchPos.Y, at.X, at.Y)));
                bTouchStateCheck = true;
                break;
            case TouchPhase.Ended when touch.Taps == 1 && Vector3.Distance(fstTchPos, at) < QEL_Hero.nPixelFrTouchCalc:
                queue(Touch_Swipe_Action.Swipe_Tap);
                break;
        }
    }

    private static Touch_Swipe_Action direction(float angle) => angle switch
    {
        <= 45 => Touch_Swipe_Action.Swipe_Right,
        <= 135 => Touch_Swipe_Action.Swipe_Up,
        <= 225 => Touch_Swipe_Action.Swipe_Left,
        <= 315 => Touch_Swipe_Action.Swipe_Down,
        _ => Touch_Swipe_Action.Swipe_Right,
    };

    private static void queue(Touch_Swipe_Action action) => QEL_Hero.userInputQueue.Enqueue((int)action);

    /// <summary>The direction from one point to another, in degrees from the right, against the clock; -1 for the same point.</summary>
    public static float angleBtwTwoPts(float cenx, float ceny, float ptx, float pty)
    {
        if (cenx == ptx && ceny == pty) return -1;
        float angle = MathF.Atan2(pty - ceny, ptx - cenx) / Space.RadiansPerDegree;
        return angle < 0 ? angle + 360 : angle;
    }
}
