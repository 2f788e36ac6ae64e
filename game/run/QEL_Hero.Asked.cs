using static Game.Touch_Swipe_Action;

namespace Game;

// The action that the player has requested. The hero carries out one action at a time; the next one waits in the queue.
public sealed partial class QEL_Hero
{
    private const Touch_Swipe_Action None = Swipe_Straight;

    public static Queue<int> userInputQueue = new();

    /// <summary>How far a finger has to move until it counts as a swipe, in pixels.</summary>
    public static int nPixelFrTouchCalc;

    public static int nUserInput;

    /// <summary>
    /// The action that the hero carries out now, or the turn that he will make at the next corner.
    /// Left and right also stand for a side of a junction, and <see cref="None"/> means straight on.
    /// </summary>
    internal static Touch_Swipe_Action RequestedAction
    {
        get => (Touch_Swipe_Action)nUserInput;
        private set => nUserInput = (int)value;
    }

    internal static bool IsSideRequested => RequestedAction is Swipe_Left or Swipe_Right;

    internal static void takeNextAction()
    {
        if (!userInputQueue.TryPeek(out int next)) return;

        // If the player jumps, slides or throws right before a corner, the turn goes back into the queue, so that the hero still makes it.
        if (WaitsForCorner && (Touch_Swipe_Action)next > Swipe_Right) userInputQueue.Enqueue(nUserInput);

        // A second swipe to the same side waits until the first has been carried out. A second jump is dropped.
        if (next != nUserInput) nUserInput = userInputQueue.Dequeue();
        else if (!IsSideRequested) userInputQueue.Dequeue();
    }

    private static bool WaitsForCorner => IsSideRequested && QEL_GameView.pHero is { bTurning: true, IsChangingLane: false };

    /// <summary>Called when a jump, slide or throw is over. A swipe to the side stays, because it may wait for the corner.</summary>
    internal static void endAction()
    {
        if (!IsSideRequested) RequestedAction = None;
    }
}
