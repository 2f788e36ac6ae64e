namespace Game;

/// <summary>The state of a racer when the room was last read. The best racer has place 1, and no two racers have the same place.</summary>
internal readonly record struct RacerState(int Place, int Score, bool Complete, bool IsLocal);

internal enum ResultAction
{
    None,

    /// <summary>The player's place is certain, although others are still running. He gets his reward and may leave.</summary>
    Pay,

    /// <summary>All racers have finished. The player gets his reward, and the race is over.</summary>
    PayAndClose,

    /// <summary>All racers have finished. The player has got his reward before.</summary>
    Close,
}

/// <summary>
/// Decides when the player's result is final. He doesn't have to wait for racers who are ahead of him, only for those who could
/// still overtake him. Each decision takes effect after a short pause, because the last scores may not have arrived yet.
/// The player gets his reward only once.
/// </summary>
internal sealed class RaceResult
{
    private const double Pause = 2;

    private double payTime = double.PositiveInfinity, closeTime = double.PositiveInfinity;

    /// <summary>Whether the player's place is certain, or all racers have finished.</summary>
    public bool IsDecided => payTime < double.PositiveInfinity;

    /// <summary>Whether all racers have finished.</summary>
    public bool HaveAllFinished => closeTime < double.PositiveInfinity;

    public bool IsPaid { get; private set; }
    public bool IsClosed { get; private set; }

    /// <summary>Checks the state of all racers. Nothing is decided before the player himself has finished.</summary>
    public void Update(IReadOnlyList<RacerState> racers, double now)
    {
        bool allComplete = racers.All(static racer => racer.Complete);
        if (!IsDecided && (allComplete || IsPlaceCertain(racers))) payTime = now + Pause;
        else if (allComplete && !HaveAllFinished) payTime = Math.Min(payTime, now);
        if (allComplete && !HaveAllFinished) closeTime = now + Pause;
    }

    /// <summary>Whether the player has finished, and nobody who is behind him or has the same score is still running.</summary>
    public static bool IsPlaceCertain(IReadOnlyList<RacerState> racers)
    {
        foreach (RacerState me in racers)
            if (me.IsLocal)
                return me.Complete && racers.All(other => other.Complete || other.Place < me.Place && other.Score != me.Score);
        return false;
    }

    /// <summary>Returns what has to happen now. Called in each frame.</summary>
    public ResultAction NextAction(double now)
    {
        if (IsClosed || now < payTime || IsPaid && now < closeTime) return ResultAction.None;
        IsClosed = now >= closeTime;
        if (IsPaid) return ResultAction.Close;
        IsPaid = true;
        return IsClosed ? ResultAction.PayAndClose : ResultAction.Pay;
    }
}
