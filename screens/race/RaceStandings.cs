using Engine;

namespace Game;

/// <summary>
/// Keeps the scores, ranks and rewards of all racers up to date. Sends the player's score to the room, reads the scores of the other racers from the room,
/// and lets <see cref="RacerRanks"/> and <see cref="RaceReward"/> calculate the ranks and rewards.
/// </summary>
internal sealed class RaceStandings(RaceManager raceManager, Screens screens)
{
    /// <summary>In a chase, racers form a group if their scores are in the same range. The constant is the size of each range, in points.</summary>
    internal const int ChaseScoreRangeSize = 5000;

    private const float UpdateIntervalSeconds = 4;

    private float secondsSinceUpdate, updateIntervalSeconds;
    private List<RacerGroup> racerGroups = [];

    /// <summary>The racers, grouped by their scores. The first group has the lowest score.</summary>
    public IReadOnlyList<RacerGroup> RacerGroups => racerGroups;

    private List<Racer> Racers => raceManager.Racers;
    private static RaceRoomClient RoomClient => RaceConnection.RoomClient;

    /// <summary>Puts all racers into one group at the start of a race, because they begin with equal scores.</summary>
    public void ResetRacerGroups()
    {
        racerGroups = [new(Racers.ToDictionary(static racer => racer.SeatNumber, static racer => racer.Name))];
        raceManager.RacerListDisplay.ResetGroupScores();
    }

    // ---- Scores

    /// <summary>Updates the player's score, and sends it to the room. Coin races don't send it here, but every few seconds.</summary>
    public void UpdateAndSendPlayerScore(int score)
    {
        if (!raceManager.Run.IsCoinMission) RoomClient.LocalPlayer.SetScore(score);
        raceManager.LocalRacer?.UpdateScore(score, waitsForRowAnimation: screens.CurrentScreen == GameScreen.InRun);
        if (score != -1) UpdateRanks();
    }

    /// <summary>Updates the standings only every few seconds from now on. Before the first race they are updated in each frame, for test races.</summary>
    public void LimitUpdateRate() => updateIntervalSeconds = UpdateIntervalSeconds;

    /// <summary>Updates the standings every few seconds. Has to be called in each frame. Returns whether it has updated them.</summary>
    public bool UpdateIfDue()
    {
        secondsSinceUpdate += Clock.DeltaTime;
        if (secondsSinceUpdate <= updateIntervalSeconds) return false;
        secondsSinceUpdate = 0;
        UpdateAndCheckResult();
        return true;
    }

    /// <summary>Updates the scores, ranks and provisional rewards of all racers, and checks whether the player's rank is final.</summary>
    public void UpdateAndCheckResult()
    {
        UpdateScoresAndRewards();
        CheckResult();
    }

    public void UpdateScoresAndRewards()
    {
        ReadRacerStatesFromRoom();
        UpdateRanks();
        CalculateRewards();
    }

    private void CheckResult()
    {
        if (!screens.IsRaceResultShown || raceManager.Controller is null) return;

        RacerState[] racerStates = [.. Racers.Select(static racer =>
            new RacerState(racer.UniqueRank, racer.LatestScore, racer.HasFinished, racer.IsLocal))];
        raceManager.RaceEnd.OnStandingsUpdated(racerStates, Clock.SceneTime);
    }

    // Reads the scores and states of all racers from the room. Racers who have left the room count as finished.
    private void ReadRacerStatesFromRoom()
    {
        if (raceManager.Controller is not { Session: { IsInRoom: true } session }) return;
        foreach (Racer racer in Racers)
        {
            if (racer.RoomPlayer is not { } player) continue;
            // The room may still have an older score of the player. But when it accepts no more scores, all games have to use the same ones.
            int score = racer.IsLocal && !session.HaveFinalScoresArrived ? racer.LatestScore : player.GetScore();
            racer.UpdateScore(score, waitsForRowAnimation: !screens.IsRaceResultShown);
            // After the session, the room's list of players is empty, and all racers would seem to have left.
            bool hasLeft = session.HasEnded ? racer.HasLeft : session.HasRacerLeft(player);
            racer.UpdateFinishState(session.HasRacerFinished(player), hasLeft);
            int sentRank = Math.Max(0, player.GetGlobalRank());
            racer.UpdateGlobalRank(racer.IsLocal ? sentRank : RaceLeaderboard.FindRankByName(racer.Name, sentRank));
        }
    }

    /// <summary>Updates the leaderboard rank that the result screen shows for each racer.</summary>
    public void UpdateGlobalRanks()
    {
        if (!screens.IsRaceResultShown || RaceLeaderboard.OwnLeaderboardEntry.Rank < 1) return;
        foreach (Racer racer in Racers)
        {
            racer.UpdateGlobalRank(racer.IsLocal ? RaceLeaderboard.OwnLeaderboardEntry.Rank : RaceLeaderboard.FindRankByName(racer.Name, racer.GlobalRank));
            raceManager.ResultScreen.RacerList.UpdateRow(racer); // after the race, the rows aren't updated in each frame any more
        }
    }

    // ---- Ranks and rewards

    /// <summary>Updates the ranks of all racers, and begins to move their rows to the new positions.</summary>
    public void UpdateRanks()
    {
        int scoreRange = screens.CurrentScreen == GameScreen.InRun && raceManager.IsChaseRace ? ChaseScoreRangeSize : 0;
        List<ScoreGroup> scoreGroups = ScoreGroup.GroupRacersByScore([.. Racers.Select(static racer => racer.ScoreForRanking)], scoreRange);
        racerGroups = [.. scoreGroups.Select(group =>
            new RacerGroup(group.RacerIndices.ToDictionary(static index => index + 1, index => Racers[index].Name)))];
        RacerRanks[] ranks = RacerRanks.CalculateForAllRacers(scoreGroups);
        for (int i = 0; i < Racers.Count; i++) Racers[i].UpdateRanks(ranks[i]);
        raceManager.RacerListDisplay.OnRanksChanged(scoreGroups, ranks);
        RoomPlayer me = RoomClient.LocalPlayer;
        raceManager.CurrentRace.HasFinishedInBetterHalf = me.HasFinished() && !me.HasFailed() && raceManager.LocalRacer?.RankWithTies * 2 <= Racers.Count;
    }

    /// <summary>
    /// Calculates the reward of each racer who has finished. It depends on this racer's league, so that all players see the same values.
    /// </summary>
    public void CalculateRewards()
    {
        PlayerLeague playerLeague = raceManager.PlayerLeague;
        foreach (RacerGroup group in racerGroups)
        {
            Racer[] tiedRacers = [.. group.RacerNamesBySeatNumber.Keys.Select(seat => Racers[seat - 1])];
            int[] sharedRanks = [.. tiedRacers.Select(static racer => racer.UniqueRank)];
            foreach (Racer racer in tiedRacers)
            {
                int league = racer.RoomPlayer?.GetLeagueIndex() ?? playerLeague.PreviousLeagueIndex;
                racer.UpdateReward(racer.HasFinished ? RaceReward.Calculate(sharedRanks, Racers.Count, league, playerLeague.GetEntryFee(league)) : default);
            }
        }
    }
}
