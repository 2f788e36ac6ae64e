using Wire;

namespace Game;

// Race rewards: points, coins, and sometimes a new level or league.
public sealed partial class QEL_GameView
{
    /// <summary>
    /// Calculates the reward of each racer who has finished. It depends on this racer's league, so that all players see the same values.
    /// </summary>
    public static void MP_SplitRewardsLogic()
    {
        foreach (MP_RaceGroups group in pMultiplayerManager.PlayerGroupList)
        {
            playerInfo[] tiedRacers = [.. group.strPlayerName.Keys.Select(static seat => Racers[seat - 1])];
            int[] uniqueRanks = [.. tiedRacers.Select(static racer => racer.nPlayerRank)];
            foreach (playerInfo racer in tiedRacers)
            {
                int league = League.GetEffectiveLeague(racer.RoomPlayer?.GetLeague() ?? RaceData.nPrevLeague);
                (racer.reward_Points, racer.coinCount) = racer.bIsGameCompleted
                    ? League.CalculateSharedReward(Racers.Count, league, RaceData.arr_LeagueCoin[league], uniqueRanks) : (0, 0);
            }
        }
    }

    /// <summary>Adds the reward for the race to the player's progress and coins, and saves all of them together.</summary>
    public static void MP_updateGameOverLevelData()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        RaceData.nPrevLevel = RaceData.nCurrLevel;
        RaceData.nPrevLeague = RaceData.nCurrLeague;
        RaceData.nPrevRewardPoints = RaceData.nTotalRewardPoints;
        store.SaveTogether(() =>
        {
            LeagueProgress oldProgress = RaceData.LeagueProgress, newProgress = RaceData.LeagueProgress = League.AdvanceIfLevelCompleted(oldProgress);
            if (newProgress != oldProgress) pMultiplayerManager.pMP_LeaderboardScript.bLevelUpOnceAnim = false;
            store._Set(QEL_Constants.playerPref_MP_Prev_LeagueNum, RaceData.nPrevLeague);
            store._Set(QEL_Constants.playerPref_MP_Points, newProgress.Points);
            store._Set(QEL_Constants.playerPref_MP_LevelNum, newProgress.Level);
            store._Set(QEL_Constants.playerPref_MP_LeagueNum, newProgress.League);
            Wallet.Add(Currency.Coin, (int)RaceData.nLocalPlayerCoincount);
            // Pay the reward for a new league now, although the lobby animates it later.
            if (newProgress.League > oldProgress.League) Wallet.Add(Currency.Coin, GetLeagueRewardCoins(oldProgress.League));
        });
        pMultiplayerManager.pMP_LeaderboardScript.LoadFreeTrialCount(); // the player may have stopped being a beginner
        pMultiplayerManager.pMP_LeaderboardScript.MP_SetLeagueCanvasData();
        MP_LeaderBoardPointCalc();
        if (RaceData.nLocalPlayerCoincount > 0) MP_RewardCoinAnim();
        ScheduleRaceAdvert();
    }

    /// <summary>Returns the reward for winning a league: twice its entry fee.</summary>
    internal static int GetLeagueRewardCoins(int league) => 2 * RaceData.arr_LeagueCoin[League.GetEffectiveLeague(league)];

    public static int Calc_MP_TotalPoints() => League.GetTotalPoints(RaceData.LeagueProgress);

    // Shows an advert after a few seconds. The delay is longer if there is a banner, so that the advert doesn't cover it.
    private static void ScheduleRaceAdvert()
    {
        const float DelayAfterBannerSeconds = 4, DelaySeconds = 2;

        if (!IsRaceResultShown || Racers.Find(static racer => racer.isLocalPlayer) is not { bIsPlaying: true, bIsGameCompleted: true } me) return;
        bool isMatchDraw = Racers.TrueForAll(static racer => racer.playerGroupRank == 1);
        inst.CallAfter(isMatchDraw || me.nPlayerRank <= 2 ? DelayAfterBannerSeconds : DelaySeconds, inst.ShowInterAd);
    }

    // ---- The leaderboard of race points

    /// <summary>
    /// Loads the leaderboard of races, and reports the player's points if they are missing there. Called when the player opens the races for the first
    /// time since the start of the game.
    /// </summary>
    public static void Startup_Leaderboard_FetchData()
    {
        // Set the handler here too, because the player can open the races before OnFrameRateCalcFinished has set it.
        QEL_LeaderboardAchievements.getInstance().pFetchDataCompleted = Leaderboard_FetchData_Completed;
        nGetMaxStagePointCheck = QEL_Preference.getInstance()._Get("getworldchamppoint", 0);
        MP_LeaderBoardPointCalc();
    }

    /// <summary>Reports the player's total points if the leaderboard shows fewer. Otherwise only loads the leaderboard.</summary>
    public static void MP_LeaderBoardPointCalc()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (RaceData.bFinishedMultiplayer && nGetMaxStagePointCheck == 0) store._Set("getworldchamppoint", nGetMaxStagePointCheck = 1);
        int totalPoints = RaceData.nTotalPoints = Calc_MP_TotalPoints();
        if (store._Get(QEL_Constants.pref_mp_totalpoints, 0) < totalPoints) store._Set(QEL_Constants.pref_mp_totalpoints, totalPoints);
        if (pLeaderBoard is { } leaderboard && leaderboard.pMeUsersInfoData.userScore < totalPoints)
            leaderboard.OnAddScoreToLeaderBorad(LeaderboardIds.Race, totalPoints);
        else Leaderboard_FetchData();
    }

    public static void Leaderboard_FetchData() => QEL_LeaderboardAchievements.getInstance().LoadUserData(LeaderboardIds.Race);

    public static void Leaderboard_FetchData_Completed()
    {
        pMultiplayerManager.pMP_LeaderboardScript?.YourRankData();
        pMultiplayerManager.pMP_GameOverScript?.LeaderBoardAssigningDatas();
    }

    /// <summary>Sends the player's rank on the leaderboard to the other players in the room.</summary>
    internal static void SendRankToRoom(int rank) => QEL_MP_NetworkManager.Rooms.LocalPlayer.SetMP_PlayersRank(rank);
}
