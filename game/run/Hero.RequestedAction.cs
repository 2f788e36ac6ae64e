using static Game.PlayerAction;

namespace Game;

// The player's requests. The hero carries out one action at a time, and further actions wait in a queue.
public sealed partial class Hero
{
    private const PlayerAction NoAction = Straight;

    internal static Queue<PlayerAction> ActionQueue = new();

    /// <summary>How far a finger has to move to count as a swipe, in pixels.</summary>
    internal static int SwipeThresholdPixels;

    /// <summary>The action that the hero carries out, or the side of his next turn. <see cref="NoAction"/> means straight on.</summary>
    internal static PlayerAction RequestedAction;

    internal static bool IsSideSwipeRequested => RequestedAction is Left or Right;

    /// <summary>The <see cref="Side"/> on which the hero leaves his street.</summary>
    private static int RequestedSide
    {
        get => IsSideSwipeRequested ? (int)RequestedAction : Side.Straight;
        set => RequestedAction = (PlayerAction)value;
    }

    /// <summary>Takes the next action from the queue.</summary>
    internal static void TakeNextAction()
    {
        if (!ActionQueue.TryPeek(out PlayerAction nextAction)) return;

        // A jump, slide or throw is carried out before a turn that the player has requested earlier. Put the turn back into the queue, so that it
        // isn't lost.
        if (IsTurnPending && nextAction > Right) ActionQueue.Enqueue(RequestedAction);

        // Discard a repeated jump, slide or throw. A repeated swipe to the side waits until the first one has been carried out.
        if (nextAction != RequestedAction) RequestedAction = ActionQueue.Dequeue();
        else if (!IsSideSwipeRequested) ActionQueue.Dequeue();
    }

    private static bool IsTurnPending => IsSideSwipeRequested && GameView.Hero is { CanTurn: true, IsChangingLane: false };

    /// <summary>Clears the requested action after a jump, slide or throw. A requested turn remains until the next corner.</summary>
    internal static void ClearFinishedAction()
    {
        if (!IsSideSwipeRequested) RequestedAction = NoAction;
    }
}
