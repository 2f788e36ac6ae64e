using Engine;
using Wire;

namespace Game;

// The result of a race: pays the player's reward as soon as it is certain, and ends the race when all racers have finished.
public sealed partial class RaceConnection
{
    private const float RankBannerDelaySeconds = 1, LongRankBannerDelaySeconds = 1.25f;

    private static PlayerLeague PlayerLeague => RaceManager.PlayerLeague;

    // Updates the result screen at once when another racer has finished.
    void IRoomListener.OnPlayerPropertiesChanged(RoomPlayer player, IReadOnlyDictionary<string, Value> changedProperties)
    {
        if (Screens.IsRaceResultShown && changedProperties.ContainsKey(RoomPropertyKeys.HasPlayerFinished))
            RaceManager.Standings.UpdateAndCheckCompletion();
    }

    void IRoomListener.OnPlayerLeft(RoomPlayer player)
    {
        if (Screens.IsRaceResultShown) RaceManager.Standings.UpdateAndCheckCompletion();
    }

    public override void LateFrameStep() => RunDueCompletionStep(Clock.SceneTime);

    public override void OnAppQuitting() => PayRewardIfRankIsCertain();

    /// <summary>
    /// Pays the player's reward at once if no other racer can change the player's rank any more. Called when the player closes the game or leaves the
    /// result.
    /// </summary>
    internal void PayRewardIfRankIsCertain()
    {
        RaceManager.Standings.UpdateAndCheckCompletion();
        if (RaceManager.IsRewardPending) RunDueCompletionStep(double.MaxValue); // a time in the far future skips the delay before the reward
    }

    private void RunDueCompletionStep(double currentTime)
    {
        switch (RaceManager.Completion.TakeDueStep(currentTime))
        {
            case RaceCompletionStep.PayReward: PayReward(); break;
            case RaceCompletionStep.PayRewardAndEndRace: PayRewardAndEndRace(); break;
            case RaceCompletionStep.EndRace: EndRace(); break;
        }
    }

    /// <summary>Pays the player's reward while other racers are still running.</summary>
    private void PayReward()
    {
        PayRewardAndScheduleBanner();
        RaceManager.ResultScreen.ShowReward();
    }

    /// <summary>Pays the player's reward and ends the race, because all racers have finished.</summary>
    private void PayRewardAndEndRace()
    {
        PayReward();
        DisconnectAfterRace();
    }

    /// <summary>Ends the race, because all racers have finished. The player's reward has been paid before.</summary>
    private static void EndRace()
    {
        RaceManager.Standings.UpdateScoresAndRewards();
        DisconnectAfterRace();
    }

    private void PayRewardAndScheduleBanner()
    {
        RaceManager.Standings.UpdateScoresAndRewards();
        AddRewardToLeagueProgress();
        CallAfter(RaceManager.ResultScreen.IsRacerListAppearing ? LongRankBannerDelaySeconds : RankBannerDelaySeconds, ShowRankBanner);
    }

    private static void DisconnectAfterRace()
    {
        RaceManager.ResultScreen.MoveRowsToFinalPositions();
        RaceManager.ResultScreen.ScheduleLeaderboardRequest();
        RaceManager.DisconnectFromRoom();
        RaceManager.DestroyController();
    }

    /// <summary>Adds the player's reward for the race to the league points and coins. Called only once in each race.</summary>
    private void AddRewardToLeagueProgress()
    {
        if (!Screens.IsRaceResultShown) return;
        if (RaceManager.LocalRacer is { } me)
        {
            PlayerLeague.AddRaceReward(me.HasFinished ? (int)me.RewardPoints : 0, me.HasFinished ? me.RewardCoins : 0);
            Analytics.ReportRaceResult(
                PlayerLeague.EntryFee, PlayerLeague.PointsTowardsNextLevel, me.UniqueRank,
                RequestedSeatCount, RaceManager.Racers.Count, (int)PlayerLeague.LastRaceRewardCoins);
        }
        RaceManager.SaveRewardAndShowProgress();
        RaceManager.SetLeaveResultDialogVisible(false);
    }

    /// <summary>Shows the banner "Winner", "Runner-up" or "Match draw", if the player has earned one.</summary>
    private void ShowRankBanner()
    {
        if (RaceManager.LocalRacer is not { HasFinished: true } me) return;

        int winnerCount = RaceManager.Racers.Count(static player => player.RankWithTies == 1);
        if (winnerCount > 1)
        {
            if (winnerCount == RaceManager.Racers.Count) RaceManager.ResultScreen.ShowRankBanner(Texts.MatchDraw, 0);
        }
        else if (me.UniqueRank == 1)
        {
            Sounds.Play(SoundEffect.LevelUp);
            RaceManager.ResultScreen.ShowRankBanner(Texts.Winner, 1);
        }
        else if (me.UniqueRank == 2 && RaceManager.Racers.Count > 2 && RaceManager.Racers.Count(static player => player.RankWithTies == 2) == 1)
            RaceManager.ResultScreen.ShowRankBanner(Texts.RunnerUp, 2);
    }
}
