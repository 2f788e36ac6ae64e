using Wire;

namespace Game;

/// <summary>Reports the player's points from all races to the leaderboard, and shows it. <see cref="RaceLeaderboard"/> contains its players.</summary>
internal sealed class GlobalRaceLeaderboard(RaceManager raceManager, Screens screens)
{
    private PlayerLeague PlayerLeague => raceManager.PlayerLeague;

    /// <summary>
    /// Loads the leaderboard, and reports the player's points if they are missing there. Called when the player opens the races for the first time
    /// since the start of the game.
    /// </summary>
    public void LoadOnFirstVisit()
    {
        // Set the handler here too, because the player can open the races before RequestServerData has set it.
        RaceLeaderboard.SetPlayersLoadedHandler(OnLeaderboardLoaded);
        ReportTotalPoints();
    }

    /// <summary>Reports the player's total points if the leaderboard shows fewer. Otherwise only loads the leaderboard.</summary>
    public void ReportTotalPoints()
    {
        if (PlayerLeague.HasWonAllLeagues) SaveData.Set(Constants.AllLeaguesWonKey, 1);
        PlayerLeague.UpdateTotalLeaguePoints();
        int totalPoints = PlayerLeague.TotalLeaguePoints;
        if (SaveData.Get(Constants.TotalRacePointsKey, 0) < totalPoints) SaveData.Set(Constants.TotalRacePointsKey, totalPoints);
        if (GamesService.IsActivated && RaceLeaderboard.OwnLeaderboardEntry.Score < totalPoints)
            RaceLeaderboard.ReportScore(totalPoints);
        else Load();
    }

    public void Load() => RaceLeaderboard.LoadLeaderboardPlayers(LeaderboardIds.Race);

    public void OnLeaderboardLoaded()
    {
        raceManager.Lobby?.UpdateRankAndPointsCards();
        raceManager.ResultScreen?.UpdateLeaderboard();
    }

    /// <summary>Shows the leaderboard, or asks the player to sign in first.</summary>
    public void Show() => screens.OpenLeaderboard(LeaderboardIds.Race);
}
