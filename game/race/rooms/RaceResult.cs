namespace Game;

/// <summary>The state of a racer when the room was last read.</summary>
/// <param name="UniqueRank">The racer's rank in the result, from 1. No two racers have the same one, even if their scores are equal.</param>
/// <param name="Score">The racer's latest score.</param>
/// <param name="HasFinished">Whether the racer has finished, or has left the race.</param>
/// <param name="IsLocal">Whether the racer is the player of this game.</param>
internal readonly record struct RacerState(int UniqueRank, int Score, bool HasFinished, bool IsLocal);

/// <summary>What the result screen of a race has to do next.</summary>
internal enum ResultAction
{
    None,

    /// <summary>Give the player the reward and allow him to leave. His rank is certain, although others are still running.</summary>
    PayReward,

    /// <summary>Give the player the reward and end the race, because all racers have finished.</summary>
    PayRewardAndEndRace,

    /// <summary>End the race, because all racers have finished. The player already has the reward.</summary>
    EndRace,
}

/// <summary>
/// Decides when the player's result is final. The player has to wait only for racers who could still overtake him, not for those who are
/// ahead of him. Each decision takes effect after a short delay, because the last scores may not have arrived yet. The reward is given only once.
/// </summary>
internal sealed class RaceResult
{
    private const double DecisionDelaySeconds = 2;

    private double rewardTime = double.PositiveInfinity, raceEndTime = double.PositiveInfinity;

    /// <summary>Whether the player's rank is certain, or all racers have finished.</summary>
    public bool IsRankDecided => rewardTime < double.PositiveInfinity;

    public bool HaveAllRacersFinished => raceEndTime < double.PositiveInfinity;

    public bool IsRewardPaid { get; private set; }
    public bool HasRaceEnded { get; private set; }

    /// <summary>Updates the decision from the state of all racers. Nothing is decided before the player has finished.</summary>
    public void UpdateRankDecision(IReadOnlyList<RacerState> racers, double currentTime)
    {
        bool haveLastRacersFinished = !HaveAllRacersFinished && racers.All(static racer => racer.HasFinished);
        if (!IsRankDecided && (haveLastRacersFinished || IsPlayerRankCertain(racers))) rewardTime = currentTime + DecisionDelaySeconds;
        else if (haveLastRacersFinished) rewardTime = Math.Min(rewardTime, currentTime);
        if (haveLastRacersFinished) raceEndTime = currentTime + DecisionDelaySeconds;
    }

    /// <summary>Whether the player has finished, and no racer who is behind him or has the same score is still running.</summary>
    public static bool IsPlayerRankCertain(IReadOnlyList<RacerState> racers)
    {
        foreach (RacerState player in racers)
            if (player.IsLocal)
                return player.HasFinished && racers.All(opponent => opponent.HasFinished || IsAhead(opponent, player));
        return false;

        static bool IsAhead(RacerState opponent, RacerState player) => opponent.UniqueRank < player.UniqueRank && opponent.Score != player.Score;
    }

    /// <summary>Returns the action that is due now, and records it as done. Has to be called in each frame.</summary>
    public ResultAction TakeNextAction(double currentTime)
    {
        if (HasRaceEnded || currentTime < rewardTime) return ResultAction.None;
        if (IsRewardPaid && currentTime < raceEndTime) return ResultAction.None;

        HasRaceEnded = currentTime >= raceEndTime;
        if (IsRewardPaid) return ResultAction.EndRace;
        IsRewardPaid = true;
        return HasRaceEnded ? ResultAction.PayRewardAndEndRace : ResultAction.PayReward;
    }
}
