namespace Game;

/// <summary>Why the race has ended for the player.</summary>
public enum RaceEndReason { TimeUp, MissionLost, PlayerLeft }

/// <summary>A racer's rank and score at a certain moment.</summary>
/// <param name="UniqueRank">The racer's rank, from 1. Racers with equal scores have different ranks.</param>
/// <param name="Score">The racer's score.</param>
/// <param name="HasFinished">Whether the racer has finished, or has left the race.</param>
/// <param name="IsLocal">Whether the racer is the player of this game.</param>
internal readonly record struct RacerState(int UniqueRank, int Score, bool HasFinished, bool IsLocal);

/// <summary>What happens after the player has finished a race. <see cref="RaceEnd"/> reports each event once.</summary>
internal enum RaceEndEvent
{
    /// <summary>The player has received the reward. Other racers may still be running.</summary>
    RewardPaid,

    /// <summary>All racers have finished, and their last scores have arrived.</summary>
    RaceEnded,
}

/// <summary>
/// The end of a race for the player. The player's rank is final as soon as no other racer can change it any more. The player gets the reward
/// (<see cref="RaceReward"/>) two seconds later, so that the last scores can arrive, or at once if all racers finish within these two seconds. Each race has
/// its own instance.
/// </summary>
/// <param name="payReward">Pays the player's reward. Called only once.</param>
internal sealed class RaceEnd(Action payReward)
{
    private const double LastScoresDelaySeconds = 2;

    private double rewardTime = double.PositiveInfinity, raceEndTime = double.PositiveInfinity;

    public event Action<RaceEndEvent>? EventHappened;

    /// <summary>Whether no other racer can change the player's rank any more.</summary>
    public bool IsPlayerRankFinal => rewardTime < double.PositiveInfinity;

    public bool HaveAllRacersFinished => raceEndTime < double.PositiveInfinity;

    /// <summary>Whether the player has received the reward and may leave the result screen.</summary>
    public bool IsRewardPaid { get; private set; }

    public bool HasRaceEnded { get; private set; }

    /// <summary>Checks whether the player's rank has become final, and whether all racers have finished. Called when the standings have changed.</summary>
    public void OnStandingsUpdated(IReadOnlyList<RacerState> racers, double currentTime)
    {
        bool haveLastRacersFinished = !HaveAllRacersFinished && racers.All(static racer => racer.HasFinished);
        if (!IsPlayerRankFinal && (haveLastRacersFinished || IsPlayerRankCertain(racers))) rewardTime = currentTime + LastScoresDelaySeconds;
        else if (haveLastRacersFinished) rewardTime = Math.Min(rewardTime, currentTime);
        if (haveLastRacersFinished) raceEndTime = currentTime + LastScoresDelaySeconds;
    }

    /// <summary>Whether the player has finished, and all racers who are still running are ahead of the player.</summary>
    public static bool IsPlayerRankCertain(IReadOnlyList<RacerState> racers)
    {
        foreach (RacerState player in racers)
            if (player.IsLocal)
                return player.HasFinished && racers.All(opponent => opponent.HasFinished || IsAhead(opponent, player));
        return false;

        static bool IsAhead(RacerState opponent, RacerState player) => opponent.UniqueRank < player.UniqueRank && opponent.Score != player.Score;
    }

    /// <summary>Pays the reward and ends the race when they are due. Has to be called in each frame.</summary>
    public void Update(double currentTime)
    {
        if (!IsRewardPaid && currentTime >= rewardTime)
        {
            IsRewardPaid = true;
            payReward();
            EventHappened?.Invoke(RaceEndEvent.RewardPaid);
        }
        if (IsRewardPaid && !HasRaceEnded && currentTime >= raceEndTime)
        {
            HasRaceEnded = true;
            EventHappened?.Invoke(RaceEndEvent.RaceEnded);
        }
    }

    /// <summary>
    /// Pays the reward at once if the player's rank is final, although the last scores of other racers may still be missing. Also ends the race if all
    /// racers have finished.
    /// </summary>
    public void SkipRewardDelay()
    {
        if (!IsRewardPaid) Update(double.MaxValue);
    }
}
