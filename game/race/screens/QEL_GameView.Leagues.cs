namespace Game;

// What a race has brought: points, coins, and perhaps a new level or league.
public sealed partial class QEL_GameView
{
    /// <summary>
    /// Works out anew what each racer would get now, as his own league pays: so all read the same. Who still runs gets nothing yet.
    /// </summary>
    public static void MP_SplitRewardsLogic()
    {
        foreach (MP_RaceGroups group in pMultiplayerManager.PlayerGroupList)
        {
            playerInfo[] level = [.. group.strPlayerName.Keys.Select(static seat => Racers[seat - 1])];
            int[] places = [.. level.Select(static racer => racer.nPlayerRank)];
            foreach (playerInfo racer in level)
            {
                int league = League.Paying(racer.Racer?.League() ?? Race.nPrevLeague);
                (racer.reward_Points, racer.coinCount) = racer.bIsGameCompleted ? League.Share(Racers.Count, league, Race.arr_LeagueCoin[league], places) : (0, 0);
            }
        }
    }

    /// <summary>Stores what he has won: league, level, points and coins, and the reward for a league, all in one save.</summary>
    public static void MP_updateGameOverLevelData()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        (Race.nPrevLevel, Race.nPrevLeague, Race.nPrevRewardPoints) = (Race.nCurrLevel, Race.nCurrLeague, Race.nTotalRewardPoints);
        store.SaveTogether(() =>
        {
            LeaguePlace before = Race.Place, now = Race.Place = League.After(before);
            if (now != before) pMultiplayerManager.pMP_LeaderboardScript.bLevelUpOnceAnim = false;
            store._Set(QEL_Constants.playerPref_MP_Prev_LeagueNum, Race.nPrevLeague);
            store._Set(QEL_Constants.playerPref_MP_Points, now.Points);
            store._Set(QEL_Constants.playerPref_MP_LevelNum, now.Level);
            store._Set(QEL_Constants.playerPref_MP_LeagueNum, now.League);
            Purse.Give(Currency.Coin, (int)Race.nLocalPlayerCoincount);
            if (now.League > before.League) Purse.Give(Currency.Coin, LeagueReward(before.League)); // the lobby celebrates it
        });
        pMultiplayerManager.pMP_LeaderboardScript.MP_SetLeagueCanvasData();
        MP_LeaderBoardPointCalc();
        if (Race.nLocalPlayerCoincount > 0) MP_RewardCoinAnim();
        askForAdvert();
    }

    /// <summary>Who wins a league gets its fee twice.</summary>
    internal static int LeagueReward(int league) => 2 * Race.arr_LeagueCoin[League.Paying(league)];

    public static int Calc_MP_TotalPoints() => League.Total(Race.Place);

    // After the banner, where there is one.
    private static void askForAdvert()
    {
        const float WithBanner = 4, Without = 2;

        if (!OnRaceResult || Racers.Find(static racer => racer.isLocalPlayer) is not { bIsPlaying: true, bIsGameCompleted: true } me) return;
        bool draw = Racers.TrueForAll(static racer => racer.playerGroupRank == 1);
        inst.After(draw || me.nPlayerRank <= 2 ? WithBanner : Without, inst.ShowInterAd);
    }

    // ---- The world's board of race points

    /// <summary>The first time that he comes to the races since the game has started.</summary>
    public static void Startup_Leaderboard_FetchData()
    {
        QEL_LeaderboardAchievements.getInstance().pFetchDataCompleted = Leaderboard_FetchData_Completed; // he may be faster than the first look at his machine
        nGetMaxStagePointCheck = QEL_Preference.getInstance()._Get("getworldchamppoint", 0);
        MP_LeaderBoardPointCalc();
    }

    /// <summary>Sends his total if it beats what the board has of him, else asks for his place there.</summary>
    public static void MP_LeaderBoardPointCalc()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (Race.bFinishedMultiplayer && nGetMaxStagePointCheck == 0) store._Set("getworldchamppoint", nGetMaxStagePointCheck = 1);
        int total = Race.nTotalPoints = Calc_MP_TotalPoints();
        if (store._Get(QEL_Constants.pref_mp_totalpoints, 0) < total) store._Set(QEL_Constants.pref_mp_totalpoints, total);
        if (pLeaderBoard is { } board && board.pMeUsersInfoData.userScore < total) board.OnAddScoreToLeaderBorad(RaceBoard, total);
        else Leaderboard_FetchData();
    }

    public static void Leaderboard_FetchData() => QEL_LeaderboardAchievements.getInstance().LoadUserData(RaceBoard);

    public static void Leaderboard_FetchData_Completed()
    {
        pMultiplayerManager.pMP_LeaderboardScript?.YourRankData();
        pMultiplayerManager.pMP_GameOverScript?.LeaderBoardAssigningDatas();
    }

    /// <summary>The others in the room see his rank on that board.</summary>
    internal static void tellRank(int rank) => QEL_MP_NetworkManager.Rooms.Me.SetMP_PlayersRank(rank);
}
