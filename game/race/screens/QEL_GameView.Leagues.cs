namespace Game;

// The rewards of a race: points, coins, and sometimes a new level or league.
public sealed partial class QEL_GameView
{
    /// <summary>
    /// Calculates the reward that each racer would get if the race ended now. It depends on the league of the racer, not of the player, so that
    /// all players see the same values. Racers who are still running get nothing yet.
    /// </summary>
    public static void MP_SplitRewardsLogic()
    {
        foreach (MP_RaceGroups group in pMultiplayerManager.PlayerGroupList)
        {
            playerInfo[] level = [.. group.strPlayerName.Keys.Select(static seat => Racers[seat - 1])];
            int[] places = [.. level.Select(static racer => racer.nPlayerRank)];
            foreach (playerInfo racer in level)
            {
                int league = League.EffectiveLeague(racer.RoomPlayer?.League() ?? Race.nPrevLeague);
                (racer.reward_Points, racer.coinCount) = racer.bIsGameCompleted ? League.Share(Racers.Count, league, Race.arr_LeagueCoin[league], places) : (0, 0);
            }
        }
    }

    /// <summary>Adds the reward of the race: updates the player's league, level, points and coins, and stores all of them together.</summary>
    public static void MP_updateGameOverLevelData()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        Race.nPrevLevel = Race.nCurrLevel;
        Race.nPrevLeague = Race.nCurrLeague;
        Race.nPrevRewardPoints = Race.nTotalRewardPoints;
        store.SaveTogether(() =>
        {
            LeaguePlace before = Race.LeaguePlace, now = Race.LeaguePlace = League.Advance(before);
            if (now != before) pMultiplayerManager.pMP_LeaderboardScript.bLevelUpOnceAnim = false;
            store._Set(QEL_Constants.playerPref_MP_Prev_LeagueNum, Race.nPrevLeague);
            store._Set(QEL_Constants.playerPref_MP_Points, now.Points);
            store._Set(QEL_Constants.playerPref_MP_LevelNum, now.Level);
            store._Set(QEL_Constants.playerPref_MP_LeagueNum, now.League);
            Wallet.Add(Currency.Coin, (int)Race.nLocalPlayerCoincount);
            if (now.League > before.League) Wallet.Add(Currency.Coin, LeagueReward(before.League)); // the lobby shows the animation for it later
        });
        pMultiplayerManager.pMP_LeaderboardScript.MP_SetLeagueCanvasData();
        MP_LeaderBoardPointCalc();
        if (Race.nLocalPlayerCoincount > 0) MP_RewardCoinAnim();
        scheduleAdvert();
    }

    /// <summary>Returns the reward for winning a league: twice its entry fee.</summary>
    internal static int LeagueReward(int league) => 2 * Race.arr_LeagueCoin[League.EffectiveLeague(league)];

    public static int Calc_MP_TotalPoints() => League.TotalPoints(Race.LeaguePlace);

    // Shows an advert after a few seconds. The delay is longer if the result shows a banner for the player, so that the advert doesn't cover it.
    private static void scheduleAdvert()
    {
        const float WithBanner = 4, Without = 2;

        if (!IsRaceResultShown || Racers.Find(static racer => racer.isLocalPlayer) is not { bIsPlaying: true, bIsGameCompleted: true } me) return;
        bool draw = Racers.TrueForAll(static racer => racer.playerGroupRank == 1);
        inst.CallAfter(draw || me.nPlayerRank <= 2 ? WithBanner : Without, inst.ShowInterAd);
    }

    // ---- The leaderboard of race points

    /// <summary>
    /// Requests the leaderboard, and reports the player's points if it doesn't contain them yet. Called when the player opens the races for the
    /// first time since the start of the game.
    /// </summary>
    public static void Startup_Leaderboard_FetchData()
    {
        // This handler is also set after the game has measured the frame rate, but the player can open the races before that.
        QEL_LeaderboardAchievements.getInstance().pFetchDataCompleted = Leaderboard_FetchData_Completed;
        nGetMaxStagePointCheck = QEL_Preference.getInstance()._Get("getworldchamppoint", 0);
        MP_LeaderBoardPointCalc();
    }

    /// <summary>Reports the player's total points if they exceed those on the leaderboard. Otherwise only requests the leaderboard.</summary>
    public static void MP_LeaderBoardPointCalc()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (Race.bFinishedMultiplayer && nGetMaxStagePointCheck == 0) store._Set("getworldchamppoint", nGetMaxStagePointCheck = 1);
        int total = Race.nTotalPoints = Calc_MP_TotalPoints();
        if (store._Get(QEL_Constants.pref_mp_totalpoints, 0) < total) store._Set(QEL_Constants.pref_mp_totalpoints, total);
        if (pLeaderBoard is { } board && board.pMeUsersInfoData.userScore < total) board.OnAddScoreToLeaderBorad(RaceBoardId, total);
        else Leaderboard_FetchData();
    }

    public static void Leaderboard_FetchData() => QEL_LeaderboardAchievements.getInstance().LoadUserData(RaceBoardId);

    public static void Leaderboard_FetchData_Completed()
    {
        pMultiplayerManager.pMP_LeaderboardScript?.YourRankData();
        pMultiplayerManager.pMP_GameOverScript?.LeaderBoardAssigningDatas();
    }

    /// <summary>Sends the player's rank on the leaderboard to the other players in the room.</summary>
    internal static void sendRank(int rank) => QEL_MP_NetworkManager.Rooms.Me.SetMP_PlayersRank(rank);
}
