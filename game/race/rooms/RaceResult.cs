namespace Game;

/// <summary>The state of a racer when the room was last read.</summary>
/// <param name="Place">The racer's rank in the result, from 1. No two racers have the same one, even if their scores are equal.</param>
/// <param name="Score">The racer's latest score.</param>
/// <param name="Complete">Whether the racer has finished, or has left the race.</param>
/// <param name="IsLocal">Whether the racer is the player of this game.</param>
internal readonly record struct RacerState(int Place, int Score, bool Complete, bool IsLocal);

/// <summary>What the result screen of a race has to do next.</summary>
internal enum ResultAction
{
    None,

    /// <summary>Give the player the reward and allow him to leave. His rank is certain, although others are still running.</summary>
    Pay,

    /// <summary>Give the player the reward and end the race, because all racers have finished.</summary>
    PayAndClose,

    /// <summary>End the race, because all racers have finished. The player already has the reward.</summary>
    Close,
}

/// <summary>
/// Decides when the player's result is final. The player has to wait only for racers who could still overtake him, not for those who are
/// ahead of him. Each decision takes effect after a short delay, because the last scores may not have arrived yet. The reward is given only once.
/// </summary>
internal sealed class RaceResult
{
    private const double Pause = 2;

    private double payTime = double.PositiveInfinity, closeTime = double.PositiveInfinity;

    /// <summary>Whether the player's rank is certain, or all racers have finished.</summary>
    public bool IsDecided => payTime < double.PositiveInfinity;

    /// <summary>Whether all racers have finished.</summary>
    public bool HaveAllFinished => closeTime < double.PositiveInfinity;

    public bool IsPaid { get; private set; }
    public bool IsClosed { get; private set; }

    /// <summary>Updates the decision from the state of all racers. Nothing is decided before the player has finished.</summary>
    public void Update(IReadOnlyList<RacerState> racers, double now)
    {
        bool haveLastRacersFinished = !HaveAllFinished && racers.All(static racer => racer.Complete);
        if (!IsDecided && (haveLastRacersFinished || IsPlaceCertain(racers))) payTime = now + Pause;
        else if (haveLastRacersFinished) payTime = Math.Min(payTime, now);
        if (haveLastRacersFinished) closeTime = now + Pause;
    }

    /// <summary>Whether the player has finished, and no racer who is behind him or has the same score is still running.</summary>
    public static bool IsPlaceCertain(IReadOnlyList<RacerState> racers)
    {
        foreach (RacerState player in racers)
            if (player.IsLocal)
                return player.Complete && racers.All(opponent => opponent.Complete || opponent.Place < player.Place && opponent.Score != player.Score);
        return false;
    }

    /// <summary>Returns the action that is due now, and records it as done. Has to be called in each frame.</summary>
    public ResultAction NextAction(double now)
    {
        if (IsClosed || now < payTime) return ResultAction.None;
        if (IsPaid && now < closeTime) return ResultAction.None;

        IsClosed = now >= closeTime;
        if (IsPaid) return ResultAction.Close;
        IsPaid = true;
        return IsClosed ? ResultAction.PayAndClose : ResultAction.Pay;
    }
}
