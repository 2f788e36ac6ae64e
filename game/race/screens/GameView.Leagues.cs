using Wire;

namespace Game;

// Race rewards: points, coins, and sometimes a new level or league.
public sealed partial class GameView
{
    /// <summary>
    /// Calculates the reward of each racer who has finished. It depends on this racer's league, so that all players see the same values.
    /// </summary>
    internal static void CalculateRaceRewards()
    {
        foreach (RacerGroup group in Multiplayer.RacerGroups)
        {
            Racer[] tiedRacers = [.. group.RacerNames.Keys.Select(static seat => Racers[seat - 1])];
            int[] uniqueRanks = [.. tiedRacers.Select(static racer => racer.UniqueRank)];
            foreach (Racer racer in tiedRacers)
            {
                int league = League.GetEffectiveLeague(racer.RoomPlayer?.GetLeague() ?? RaceData.PreviousLeague);
                (racer.RewardPoints, racer.RewardCoins) = racer.HasFinished
                    ? League.CalculateSharedReward(Racers.Count, league, RaceData.EntryFees[league], uniqueRanks) : (0, 0);
            }
        }
    }

    /// <summary>Adds the reward for the race to the player's progress and coins, and saves all of them together.</summary>
    internal static void PayRaceReward()
    {
        SaveData store = SaveData.GetInstance();
        RaceData.PreviousLevel = RaceData.CurrentLevel;
        RaceData.PreviousLeague = RaceData.CurrentLeague;
        RaceData.PreviousRequiredPoints = RaceData.RequiredPoints;
        store.SaveTogether(() =>
        {
            LeagueProgress oldProgress = RaceData.LeagueProgress, newProgress = RaceData.LeagueProgress = League.AdvanceIfLevelCompleted(oldProgress);
            if (newProgress != oldProgress) Multiplayer.Lobby.HasAnimatedNewLevel = false;
            store.Set(Constants.PreviousLeagueKey, RaceData.PreviousLeague);
            store.Set(Constants.LeaguePointsKey, newProgress.Points);
            store.Set(Constants.LeagueLevelKey, newProgress.Level);
            store.Set(Constants.LeagueKey, newProgress.League);
            Wallet.Add(Currency.Coin, (int)RaceData.RaceRewardCoins);
            // Pay the reward for a new league now, although the lobby animates it later.
            if (newProgress.League > oldProgress.League) Wallet.Add(Currency.Coin, GetLeagueRewardCoins(oldProgress.League));
        });
        Multiplayer.Lobby.LoadFreeTrialCount(); // the player may have stopped being a beginner
        Multiplayer.Lobby.UpdateLeagueBarTarget();
        ReportRacePoints();
        if (RaceData.RaceRewardCoins > 0) AnimateRewardCoins();
        ScheduleRaceAdvert();
    }

    /// <summary>Returns the reward for winning a league: twice its entry fee.</summary>
    internal static int GetLeagueRewardCoins(int league) => 2 * RaceData.EntryFees[League.GetEffectiveLeague(league)];

    private static int CalculateTotalRacePoints() => League.GetTotalPoints(RaceData.LeagueProgress);

    // Shows an advert after a few seconds. The delay is longer if there is a banner, so that the advert doesn't cover it.
    private static void ScheduleRaceAdvert()
    {
        const float DelayAfterBannerSeconds = 4, DelaySeconds = 2;

        if (!IsRaceResultShown || Racers.Find(static racer => racer.IsLocal) is not { HasFinished: true } me) return;
        bool isMatchDraw = Racers.TrueForAll(static racer => racer.SharedRank == 1);
        Instance.CallAfter(isMatchDraw || me.UniqueRank <= 2 ? DelayAfterBannerSeconds : DelaySeconds, ShowRaceAdvert);
    }

    // Does nothing if the player has already left the result screen.
    private static void ShowRaceAdvert()
    {
        if (IsRaceResultShown) Hero.Adverts.ShowInterstitial(isAtStartUp: false);
    }

    // ---- The leaderboard of race points

    /// <summary>
    /// Loads the leaderboard of races, and reports the player's points if they are missing there. Called when the player opens the races for the first
    /// time since the start of the game.
    /// </summary>
    internal static void InitializeRaceLeaderboard()
    {
        // Set the handler here too, because the player can open the races before RequestServerData has set it.
        GamesService.GetInstance().OnPlayersLoaded = OnRaceLeaderboardLoaded;
        ReportRacePoints();
    }

    /// <summary>Reports the player's total points if the leaderboard shows fewer. Otherwise only loads the leaderboard.</summary>
    internal static void ReportRacePoints()
    {
        SaveData store = SaveData.GetInstance();
        if (RaceData.HasWonAllLeagues) store.Set(Constants.AllLeaguesWonKey, 1);
        int totalPoints = RaceData.TotalPoints = CalculateTotalRacePoints();
        if (store.Get(Constants.RaceTotalPointsKey, 0) < totalPoints) store.Set(Constants.RaceTotalPointsKey, totalPoints);
        if (GamesService is { } leaderboard && leaderboard.OwnEntry.Score < totalPoints)
            leaderboard.ReportScore(LeaderboardIds.Race, totalPoints);
        else LoadRaceLeaderboard();
    }

    internal static void LoadRaceLeaderboard() => GamesService.GetInstance().LoadPlayers(LeaderboardIds.Race);

    internal static void OnRaceLeaderboardLoaded()
    {
        Multiplayer.Lobby?.UpdateRankAndPoints();
        Multiplayer.ResultScreen?.UpdateLeaderboard();
    }

    /// <summary>Sends the player's rank on the leaderboard to the other players in the room.</summary>
    internal static void SendRankToRoom(int rank) => RaceConnection.Rooms.LocalPlayer.SetGlobalRank(rank);
}
