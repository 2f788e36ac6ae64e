namespace Game;

/// <summary>How a racer stands when the room was read last. Places count from the best, and no two are equal.</summary>
internal readonly record struct Runner(int Place, int Score, bool Complete, bool IsLocal);

internal enum ResultCall
{
    None,

    /// <summary>His place is certain although others still run: he is paid and may go.</summary>
    Pay,

    /// <summary>All are in: he is paid, and the race is over.</summary>
    PayAndClose,

    /// <summary>All are in, and he has been paid before.</summary>
    Close,
}

/// <summary>
/// When a racer's result holds. He needn't wait for those who run ahead of him, only for those who could still overtake him.
/// Each result stands for a moment before it counts, for the last scores are still on their way; and he is paid once.
/// </summary>
internal sealed class RaceEnd
{
    private const double Pause = 2;

    private double paysAt = double.PositiveInfinity, closesAt = double.PositiveInfinity;

    /// <summary>His place is certain, or all are in.</summary>
    public bool Decided => paysAt < double.PositiveInfinity;

    /// <summary>Nobody runs any more.</summary>
    public bool AllIn => closesAt < double.PositiveInfinity;

    public bool Paid { get; private set; }
    public bool Closed { get; private set; }

    /// <summary>Looks at how all stand. Before he has come in himself, nothing is decided.</summary>
    public void See(IReadOnlyList<Runner> racers, double now)
    {
        bool all = racers.All(static racer => racer.Complete);
        if (!Decided && (all || Certain(racers))) paysAt = now + Pause;
        else if (all && !AllIn) paysAt = Math.Min(paysAt, now);
        if (all && !AllIn) closesAt = now + Pause;
    }

    /// <summary>Nobody behind him or level with him runs any more.</summary>
    public static bool Certain(IReadOnlyList<Runner> racers)
    {
        foreach (Runner me in racers)
            if (me.IsLocal)
                return me.Complete && racers.All(other => other.Complete || other.Place < me.Place && other.Score != me.Score);
        return false;
    }

    /// <summary>What is due now.</summary>
    public ResultCall Step(double now)
    {
        if (Closed || now < paysAt || Paid && now < closesAt) return ResultCall.None;
        Closed = now >= closesAt;
        if (Paid) return ResultCall.Close;
        Paid = true;
        return Closed ? ResultCall.PayAndClose : ResultCall.Pay;
    }
}
