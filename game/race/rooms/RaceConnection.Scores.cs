using Engine;
using Wire;

namespace Game;

// Race scores: sends the player's score to the room, reads the scores of all racers, and pays the player's reward.
public sealed partial class RaceConnection
{
    private const float BannerDelaySeconds = 1, LongBannerDelaySeconds = 1.25f;

    private static RaceData RaceData => GameView.RaceData;

    /// <summary>Updates the player's score, and sends it to the room. Coin races don't send it here, but every few seconds.</summary>
    public static void UpdateLocalPlayerScore(int score)
    {
        if (!GameView.Hero.IsCoinMission) Rooms.LocalPlayer.SetScore(score);
        foreach (Racer me in Racers)
        {
            if (!me.IsLocal) continue;
            me.LatestScore = score;
            if (GameView.CurrentScreen != GameScreen.InRun || !me.Row.IsMoving) me.Score = score;
        }
        if (score != -1) RaceManager.Ranking.UpdateRanks();
    }

    /// <summary>Updates the scores, ranks and provisional rewards of all racers, and checks whether the player's result is final.</summary>
    internal static void UpdateStandings()
    {
        UpdateScoresAndRewards();
        UpdateRankDecision();
    }

    // Updates the result screen at once when another racer has finished.
    void IRoomListener.OnPlayerPropertiesChanged(RoomPlayer player, IReadOnlyDictionary<string, Value> changedProperties)
    {
        if (GameView.IsRaceResultShown && changedProperties.ContainsKey(RoomPropertyKeys.IsComplete)) UpdateStandings();
    }

    void IRoomListener.OnPlayerLeft(RoomPlayer player)
    {
        if (GameView.IsRaceResultShown) UpdateStandings();
    }

    private static void UpdateRankDecision()
    {
        if (!GameView.IsRaceResultShown || RaceManager.Controller is null) return;

        RacerState[] racerStates = [.. Racers.Select(static player =>
            new RacerState(player.UniqueRank, player.LatestScore, player.HasFinished, player.IsLocal))];
        RaceManager.Result.UpdateRankDecision(racerStates, Clock.SceneTime);
    }

    /// <summary>Reads the scores and states of all racers from the room. Racers who have left the room count as finished.</summary>
    internal static void ReadRacerStates()
    {
        if (RaceManager.Controller is not { Session: { IsInRoom: true } session }) return;
        foreach (Racer player in Racers)
        {
            if (player.RoomPlayer is not { } racer) continue;
            int score = player.IsLocal ? player.LatestScore : racer.GetScore(); // the room may still have an older score of the player
            if (!player.Row.IsMoving || GameView.IsRaceResultShown) player.Score = score;
            player.LatestScore = score;
            player.HasFinished = session.HasFinished(racer);
            // After the session, the room's list of players is empty, and all racers would seem to have left.
            if (!session.HasEnded) player.HasLeft = !Rooms.Players.Contains(racer) && !racer.HasFinished();
            int sentRank = Math.Max(0, racer.GetGlobalRank());
            player.GlobalRank = player.IsLocal ? sentRank : Leaderboard.FindRankByName(player.Name, sentRank);
        }
    }

    // ---- The result

    public override void AfterStep() => RunDueResultAction(Clock.SceneTime);

    public override void OnAppQuitting() => PayRewardIfRankIsCertain();

    /// <summary>
    /// Pays the player's reward at once if no other racer can change the player's rank any more. Called when the player closes the game or leaves the
    /// result.
    /// </summary>
    internal void PayRewardIfRankIsCertain()
    {
        UpdateStandings();
        if (RaceManager.IsRewardPending) RunDueResultAction(double.MaxValue); // a time in the far future skips the delay before the reward
    }

    private void RunDueResultAction(double currentTime)
    {
        switch (RaceManager.Result.TakeNextAction(currentTime))
        {
            case ResultAction.PayReward: PayReward(); break;
            case ResultAction.PayRewardAndEndRace: PayRewardAndEndRace(); break;
            case ResultAction.EndRace: EndRace(); break;
        }
    }

    /// <summary>Pays the player's reward while other racers are still running.</summary>
    private void PayReward()
    {
        PayRaceReward();
        RaceManager.ResultScreen.ShowReward(isNew: true);
    }

    /// <summary>Pays the player's reward and ends the race, because all racers have finished.</summary>
    private void PayRewardAndEndRace()
    {
        PayReward();
        EndRaceConnection();
    }

    /// <summary>Ends the race, because all racers have finished. The player's reward has been paid before.</summary>
    private static void EndRace()
    {
        UpdateScoresAndRewards();
        RaceManager.ResultScreen.ShowReward(isNew: false);
        EndRaceConnection();
    }

    private void PayRaceReward()
    {
        UpdateScoresAndRewards();
        CreditReward();
        CallAfter(RaceManager.ResultScreen.IsOpening ? LongBannerDelaySeconds : BannerDelaySeconds, ShowRankBanner);
    }

    private static void UpdateScoresAndRewards()
    {
        ReadRacerStates();
        RaceManager.Ranking.UpdateRanks();
        RaceManager.Ranking.CalculateRewards();
    }

    private static void EndRaceConnection()
    {
        RaceManager.ResultScreen.MoveRowsToFinalPositions();
        RaceManager.ResultScreen.ScheduleRankRequest();
        RaceManager.Disconnect();
        RaceManager.DestroyController();
    }

    /// <summary>Adds the player's reward for the race to the league points and coins. Called only once in each race.</summary>
    private void CreditReward()
    {
        if (!GameView.IsRaceResultShown) return;
        if (LocalRacer is { } me)
        {
            RaceData.AddReward(me.HasFinished ? (int)me.RewardPoints : 0, me.HasFinished ? me.RewardCoins : 0);
            Analytics.ReportRaceResult(
                RaceData.EntryFee, RaceData.CurrentPoints, me.UniqueRank, seatCount, Racers.Count, (int)RaceData.RewardCoins);
        }
        RaceManager.PayReward();
        RaceManager.SetLeaveResultDialogVisible(false);
    }

    /// <summary>Shows the banner "Winner", "Runner-up" or "Match draw", if the player has earned one.</summary>
    private void ShowRankBanner()
    {
        if (LocalRacer is not { HasFinished: true } me) return;

        int winnerCount = Racers.Count(static player => player.SharedRank == 1);
        if (winnerCount > 1)
        {
            if (winnerCount == Racers.Count) RaceManager.ResultScreen.ShowBanner(Constants.MatchDraw, 0);
        }
        else if (me.UniqueRank == 1)
        {
            GameView.Hero.PlaySound(SoundEffect.LevelUp);
            RaceManager.ResultScreen.ShowBanner(Constants.Winner, 1);
        }
        else if (me.UniqueRank == 2 && Racers.Count > 2 && Racers.Count(static player => player.SharedRank == 2) == 1)
            RaceManager.ResultScreen.ShowBanner(Constants.RunnerUp, 2);
    }

    /// <summary>Updates the leaderboard rank that the result screen shows for each racer.</summary>
    internal static void UpdateGlobalRanks()
    {
        if (!GameView.IsRaceResultShown || Leaderboard.OwnEntry.Rank < 1) return;
        foreach (Racer player in Racers)
        {
            player.GlobalRank = player.IsLocal ? Leaderboard.OwnEntry.Rank : Leaderboard.FindRankByName(player.Name, player.GlobalRank);
            RaceManager.ResultScreen.UpdateRacerRow(player); // after the race, the rows aren't updated in each frame any more
        }
    }
}
