using static Game.PlayerAction;

namespace Game;

/// <summary>
/// The player's action that the hero carries out now, or the side of the hero's next turn. Further actions wait in <see cref="PlayerInput"/>.
/// </summary>
internal sealed class RequestedAction(Run run)
{
    /// <summary>No action. At a junction, the hero runs straight on.</summary>
    internal const PlayerAction None = Straight;

    public PlayerAction Kind { get; private set; }

    public bool IsSideSwipe => Kind is Left or Right;

    /// <summary>The <see cref="Side"/> on which the hero leaves his street.</summary>
    public int TurnSide => IsSideSwipe ? (int)Kind : Side.Straight;

    /// <summary>Requests a turn to this <see cref="Side"/> without the player.</summary>
    public void SetTurnSide(int side) => Kind = (PlayerAction)side;

    public void Clear() => Kind = None;

    /// <summary>Clears the action after a jump, slide or throw. A requested turn remains until the next corner.</summary>
    public void ClearFinishedAction()
    {
        if (!IsSideSwipe) Clear();
    }

    /// <summary>Takes the next action of the player.</summary>
    public void TakeNextAction()
    {
        PlayerInput input = run.PlayerInput;
        if (input.NextAction is not { } nextAction) return;

        // A jump, slide or throw is carried out before a turn that the player has requested earlier. Put the turn back into the queue, so that it
        // isn't lost.
        bool isTurnPending = IsSideSwipe && run.Route.CanTurn && !run.Lanes.IsChangingLane;
        if (isTurnPending && nextAction > Right) input.AddAction(Kind);

        // Discard a repeated jump, slide or throw. A repeated swipe to the side waits until the first one has been carried out.
        if (nextAction != Kind) Kind = input.TakeAction();
        else if (!IsSideSwipe) input.TakeAction();
    }
}
