using Engine;

namespace Game;

// The end of a race: pays the player's reward when RaceEnd requests it, and lets the race screens show what has happened.
public sealed partial class RaceManager
{
    /// <inheritdoc cref="Game.RaceEnd"/>
    internal RaceEnd RaceEnd { get; private set; }

    private RaceEnd CreateRaceEnd()
    {
        RaceEnd raceEnd = new(PayReward);
        raceEnd.EventHappened += OnRaceEndEvent;
        return raceEnd;
    }

    /// <summary>Pays the reward and ends the race when they are due. Called in each frame.</summary>
    internal void UpdateRaceEnd() => RaceEnd.Update(Clock.SceneTime);

    /// <summary>
    /// Pays the player's reward at once if no other racer can change the player's rank any more. Called when the player closes the game or leaves the
    /// result.
    /// </summary>
    internal void PayRewardIfRankIsFinal()
    {
        Standings.UpdateAndCheckResult();
        RaceEnd.SkipRewardDelay();
    }

    private void PayReward()
    {
        Standings.UpdateScoresAndRewards();
        PayCalculatedReward();
    }

    /// <summary>Adds the reward for the race to the player's progress and coins.</summary>
    private void PayCalculatedReward()
    {
        if (LocalRacer is { } me)
        {
            PlayerLeague.AddRaceReward((int)me.RewardPoints, me.RewardCoins);
            Analytics.ReportRaceResult(
                PlayerLeague.EntryFee, PlayerLeague.PointsTowardsNextLevel, me.UniqueRank,
                Connection?.RequestedSeatCount ?? 0, Racers.Count, (int)PlayerLeague.LastRaceRewardCoins);
        }
        PlayerLeague.SaveReward();
        GlobalLeaderboard.ReportTotalPoints();
    }

    private void OnRaceEndEvent(RaceEndEvent endEvent)
    {
        switch (endEvent)
        {
            case RaceEndEvent.RewardPaid:
                lobby.OnRewardPaid();
                resultScreen.OnRewardPaid();
                SetLeaveResultDialogVisible(false);
                break;
            case RaceEndEvent.RaceEnded:
                Standings.UpdateScoresAndRewards();
                resultScreen.OnRaceEnded();
                DisconnectFromRoom();
                DestroyController();
                break;
        }
    }
}
