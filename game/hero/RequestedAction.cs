using static Game.PlayerAction;

namespace Game;

/// <summary>
/// The player's action that the hero carries out now. A swipe to the side remains until he has changed lanes or left his street. Further actions
/// wait in <see cref="PlayerInput"/>.
/// </summary>
internal sealed class RequestedAction
{
    /// <summary>The action, or null if there is none.</summary>
    public PlayerAction? Kind { get; private set; }

    public bool IsSideSwipe => Kind is Left or Right;

    /// <summary>The side to which the hero turns or changes lanes.</summary>
    public Side Side => Kind switch { Left => Side.Left, Right => Side.Right, _ => Side.Straight };

    /// <summary>Requests a turn without the player.</summary>
    public void SetSide(Side side) => Kind = side switch { Side.Left => Left, Side.Right => Right, _ => null };

    public void Clear() => Kind = null;

    /// <summary>Clears the action after a jump, slide or throw. A requested turn remains until the next corner.</summary>
    public void ClearFinishedAction()
    {
        if (!IsSideSwipe) Clear();
    }

    /// <summary>Takes the next action of the player.</summary>
    /// <param name="canTurn">Whether the hero is near a junction. A turn that the player has requested is then still pending.</param>
    public void TakeNextAction(PlayerInput input, bool canTurn)
    {
        if (input.NextAction is not { } nextAction) return;

        // A jump, slide or throw is carried out before a turn that the player has requested earlier. Put the turn back into the queue, so that it
        // isn't lost.
        if (IsSideSwipe && canTurn && nextAction is not (Left or Right)) input.AddAction(Kind!.Value);

        // Discard a repeated jump, slide or throw. A repeated swipe to the side waits until the first one has been carried out.
        if (nextAction != Kind) Kind = input.TakeAction();
        else if (!IsSideSwipe) input.TakeAction();
    }
}
