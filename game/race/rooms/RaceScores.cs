using Engine;

namespace Game;

/// <summary>The scores in a race: sends the player's score to the room, and reads the scores of all racers.</summary>
internal sealed class RaceScores(RaceManager raceManager)
{
    private static RaceRoomClient Rooms => RaceConnection.Rooms;
    private static GamesService Leaderboard => GamesService.GetInstance();

    /// <summary>Updates the player's score, and sends it to the room. Coin races don't send it here, but every few seconds.</summary>
    public void UpdatePlayerScore(int score)
    {
        if (!GameView.Hero.IsCoinMission) Rooms.LocalPlayer.SetScore(score);
        raceManager.LocalRacer?.UpdateScore(score, waitsForRow: GameView.CurrentScreen == GameScreen.InRun);
        if (score != -1) raceManager.Ranking.UpdateRanks();
    }

    /// <summary>Updates the scores, ranks and provisional rewards of all racers, and checks whether the player's result is final.</summary>
    public void UpdateStandings()
    {
        UpdateScoresAndRewards();
        UpdateRankDecision();
    }

    public void UpdateScoresAndRewards()
    {
        ReadRacerStates();
        raceManager.Ranking.UpdateRanks();
        raceManager.Ranking.CalculateRewards();
    }

    private void UpdateRankDecision()
    {
        if (!GameView.IsRaceResultShown || raceManager.Controller is null) return;

        RacerState[] racerStates = [.. raceManager.Racers.Select(static racer =>
            new RacerState(racer.UniqueRank, racer.LatestScore, racer.HasFinished, racer.IsLocal))];
        raceManager.Result.UpdateRankDecision(racerStates, Clock.SceneTime);
    }

    // Reads the scores and states of all racers from the room. Racers who have left the room count as finished.
    private void ReadRacerStates()
    {
        if (raceManager.Controller is not { Session: { IsInRoom: true } session }) return;
        foreach (Racer racer in raceManager.Racers)
        {
            if (racer.RoomPlayer is not { } player) continue;
            int score = racer.IsLocal ? racer.LatestScore : player.GetScore(); // the room may still have an older score of the player
            racer.UpdateScore(score, waitsForRow: !GameView.IsRaceResultShown);
            // After the session, the room's list of players is empty, and all racers would seem to have left.
            bool hasLeft = session.HasEnded ? racer.HasLeft : !Rooms.Players.Contains(player) && !player.HasFinished();
            racer.UpdateState(session.HasFinished(player), hasLeft);
            int sentRank = Math.Max(0, player.GetGlobalRank());
            racer.UpdateGlobalRank(racer.IsLocal ? sentRank : Leaderboard.FindRankByName(racer.Name, sentRank));
        }
    }

    /// <summary>Updates the leaderboard rank that the result screen shows for each racer.</summary>
    public void UpdateGlobalRanks()
    {
        if (!GameView.IsRaceResultShown || Leaderboard.OwnLeaderboardEntry.Rank < 1) return;
        foreach (Racer racer in raceManager.Racers)
        {
            racer.UpdateGlobalRank(racer.IsLocal ? Leaderboard.OwnLeaderboardEntry.Rank : Leaderboard.FindRankByName(racer.Name, racer.GlobalRank));
            raceManager.ResultScreen.UpdateRacerRow(racer); // after the race, the rows aren't updated in each frame any more
        }
    }
}
