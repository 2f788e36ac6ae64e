namespace Game;

/// <summary>A racer's rank and score at a certain moment.</summary>
/// <param name="UniqueRank">The racer's rank, from 1. Racers with equal scores have different ranks.</param>
/// <param name="Score">The racer's score.</param>
/// <param name="HasFinished">Whether the racer has finished, or has left the race.</param>
/// <param name="IsLocal">Whether the racer is the player of this game.</param>
internal readonly record struct RacerState(int UniqueRank, int Score, bool HasFinished, bool IsLocal);

/// <summary>The next step on the result screen of a race.</summary>
internal enum RaceCompletionStep
{
    None,

    /// <summary>Pay the player's reward while other racers are still running.</summary>
    PayReward,

    /// <summary>Pay the player's reward and end the race, because all racers have finished.</summary>
    PayRewardAndEndRace,

    /// <summary>End the race, because all racers have finished. The reward has been paid before.</summary>
    EndRace,
}

/// <summary>
/// The last part of a race, after the player has finished: decides when the player's rank is final, when the reward is paid, and when the race ends. The
/// rank is final as soon as no other racer can change it any more. A short delay gives the last scores time to arrive.
/// </summary>
internal sealed class RaceCompletion
{
    private const double LastScoresDelaySeconds = 2;

    private double scheduledRewardTime = double.PositiveInfinity, raceEndTime = double.PositiveInfinity;

    /// <summary>Whether no other racer can change the player's rank any more.</summary>
    public bool IsPlayerRankFinal => scheduledRewardTime < double.PositiveInfinity;

    public bool HaveAllRacersFinished => raceEndTime < double.PositiveInfinity;

    public bool IsRewardPaid { get; private set; }
    public bool HasRaceEnded { get; private set; }

    /// <summary>Checks whether the player's rank has become final, and whether all racers have finished.</summary>
    public void ScheduleRewardIfRankIsFinal(IReadOnlyList<RacerState> racers, double currentTime)
    {
        bool haveLastRacersFinished = !HaveAllRacersFinished && racers.All(static racer => racer.HasFinished);
        if (!IsPlayerRankFinal && (haveLastRacersFinished || IsPlayerRankCertain(racers))) scheduledRewardTime = currentTime + LastScoresDelaySeconds;
        else if (haveLastRacersFinished) scheduledRewardTime = Math.Min(scheduledRewardTime, currentTime);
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

    /// <summary>Returns the action that is due now. Each action is returned only once. Has to be called in each frame.</summary>
    public RaceCompletionStep TakeDueStep(double currentTime)
    {
        if (HasRaceEnded || currentTime < scheduledRewardTime) return RaceCompletionStep.None;
        if (IsRewardPaid && currentTime < raceEndTime) return RaceCompletionStep.None;

        HasRaceEnded = currentTime >= raceEndTime;
        if (IsRewardPaid) return RaceCompletionStep.EndRace;
        IsRewardPaid = true;
        return HasRaceEnded ? RaceCompletionStep.PayRewardAndEndRace : RaceCompletionStep.PayReward;
    }
}
