using Engine;

namespace Game;

// The result of a race: pays the player's reward when RaceResult requests it, and lets the race screens show what has happened.
public sealed partial class RaceManager
{
    /// <summary>How far the result of the current race has come.</summary>
    internal RaceResult Result { get; private set; }

    private RaceResult CreateResult()
    {
        RaceResult result = new(PayReward);
        result.EventHappened += OnResultEvent;
        return result;
    }

    /// <summary>Pays the reward and ends the race when they are due. Called in each frame.</summary>
    internal void UpdateResult() => Result.Update(Clock.SceneTime);

    /// <summary>
    /// Pays the player's reward at once if no other racer can change the player's rank any more. Called when the player closes the game or leaves the
    /// result.
    /// </summary>
    internal void PayRewardIfRankIsFinal()
    {
        Standings.UpdateAndCheckResult();
        Result.SkipRewardDelay();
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

    private void OnResultEvent(RaceResultEvent resultEvent)
    {
        switch (resultEvent)
        {
            case RaceResultEvent.RewardPaid:
                lobby.OnRewardPaid();
                resultScreen.OnRewardPaid();
                SetLeaveResultDialogVisible(false);
                break;
            case RaceResultEvent.RaceEnded:
                Standings.UpdateScoresAndRewards();
                resultScreen.OnRaceEnded();
                DisconnectFromRoom();
                DestroyController();
                break;
        }
    }
}
