using static Game.Touch_Swipe_Action;

namespace Game;

// The action that the player has requested. The hero carries out one action at a time. Further actions wait in a queue.
public sealed partial class QEL_Hero
{
    private const Touch_Swipe_Action NoAction = Swipe_Straight;

    public static Queue<int> userInputQueue = new();

    /// <summary>How far a finger has to move until it counts as a swipe, in pixels.</summary>
    public static int nPixelFrTouchCalc;

    public static int nUserInput;

    /// <summary>
    /// The action that the hero carries out, or the side to which he turns at the next junction. <see cref="NoAction"/> means that he runs straight on.
    /// </summary>
    internal static Touch_Swipe_Action RequestedAction
    {
        get => (Touch_Swipe_Action)nUserInput;
        private set => nUserInput = (int)value;
    }

    internal static bool IsSideSwipeRequested => RequestedAction is Swipe_Left or Swipe_Right;

    /// <summary>Takes the next action from the queue.</summary>
    internal static void TakeNextAction()
    {
        if (!userInputQueue.TryPeek(out int nextAction)) return;

        // The player has requested a turn and then, before the hero has reached the corner, a jump, slide or throw. The hero does this first, and
        // the turn goes back into the queue, so that it isn't lost.
        if (IsTurnPending && (Touch_Swipe_Action)nextAction > Swipe_Right) userInputQueue.Enqueue(nUserInput);

        // If the same action is requested twice, a swipe to the side waits until the first one has been carried out. Any other action is discarded.
        if (nextAction != nUserInput) nUserInput = userInputQueue.Dequeue();
        else if (!IsSideSwipeRequested) userInputQueue.Dequeue();
    }

    private static bool IsTurnPending => IsSideSwipeRequested && QEL_GameView.pHero is { bTurning: true, IsChangingLane: false };

    /// <summary>
    /// Clears the requested action after a jump, slide or throw. A requested turn remains, because the hero may not have reached the corner yet.
    /// </summary>
    internal static void ClearFinishedAction()
    {
        if (!IsSideSwipeRequested) RequestedAction = NoAction;
    }
}
