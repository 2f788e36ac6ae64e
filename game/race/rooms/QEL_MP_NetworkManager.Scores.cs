using Engine;
using Wire;

namespace Game;

// Race scores: sends the player's score to the room, reads the scores of all racers, and pays the player's reward.
public sealed partial class QEL_MP_NetworkManager
{
    private const float BannerDelaySeconds = 1, LongBannerDelaySeconds = 1.25f;

    private static QEL_MultiplayerData RaceData => QEL_GameView.RaceData;

    /// <summary>Updates the player's score, and sends it to the room. Coin races don't send it here, but every few seconds.</summary>
    public static void UpdateLocalPlayerScore(int score)
    {
        if (!QEL_GameView.pHero.IsCoinMission) Rooms.LocalPlayer.AddScore(score);
        foreach (playerInfo me in players)
        {
            if (!me.isLocalPlayer) continue;
            me.nNextScore = score;
            if (QEL_GameView.CurrentScreen != ScreenModes.Screen_GameScreen || !me.bChangeAnim) me.score = score;
        }
        if (score != -1) QEL_GameView.MP_playerGroupSwapLogic();
    }

    /// <summary>Updates the scores, ranks and provisional rewards of all racers, and checks whether the player's result is final.</summary>
    public static void UpdateGamePlayerData()
    {
        UpdateScoresAndRewards();
        checkPlayerStatus();
    }

    // Updates the result screen at once when another racer has finished.
    void IRoomListener.OnPlayerPropertiesChanged(RoomPlayer player, IReadOnlyDictionary<string, Value> changedProperties)
    {
        if (QEL_GameView.IsRaceResultShown && changedProperties.ContainsKey(RoomPropertyKeys.IsComplete)) UpdateGamePlayerData();
    }

    void IRoomListener.OnPlayerLeft(RoomPlayer player)
    {
        if (QEL_GameView.IsRaceResultShown) UpdateGamePlayerData();
    }

    public static void checkPlayerStatus()
    {
        if (!QEL_GameView.IsRaceResultShown || QEL_GameView.pMP_timer is not { IsRemoved: false }) return;

        RacerState[] racerStates = [.. players.Select(static player =>
            new RacerState(player.nPlayerRank, player.nNextScore, player.bIsGameCompleted, player.isLocalPlayer))];
        RaceManager.Result.UpdateRankDecision(racerStates, Clock.SceneTime);
    }

    /// <summary>Reads the scores and states of all racers from the room. Racers who have left the room count as finished.</summary>
    public static void finalUpdateGameOverData()
    {
        if (QEL_GameView.pMP_timer is not { IsRemoved: false, Session: { IsInRoom: true } session }) return;
        foreach (playerInfo player in players)
        {
            if (player.RoomPlayer is not { } racer) continue;
            int score = player.isLocalPlayer ? player.nNextScore : racer.GetScore(); // the room may still have an older score of the player
            if (!player.bChangeAnim || QEL_GameView.IsRaceResultShown) player.score = score;
            player.nNextScore = score;
            player.bIsPlaying = true;
            player.bIsGameCompleted = session.HasFinished(racer);
            // After the session, the room's list of players is empty, and all racers would seem to have left.
            if (!session.HasEnded) player.HasLeft = !Rooms.Players.Contains(racer) && !racer.Get_MP_PlayerCompleted();
            int sentRank = Math.Max(0, racer.GetMP_PlayersRank());
            player.nGlobalRank = player.isLocalPlayer ? sentRank : Leaderboard.FindRankByName(player.name, sentRank);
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
        UpdateGamePlayerData();
        if (RaceManager.bGameOverDelay) RunDueResultAction(double.MaxValue); // a time in the far future skips the delay before the reward
    }

    private void RunDueResultAction(double currentTime)
    {
        switch (RaceManager.Result.TakeNextAction(currentTime))
        {
            case ResultAction.PayReward: setGameOverBeforTime(); break;
            case ResultAction.PayRewardAndEndRace: setGameOverDelay(); break;
            case ResultAction.EndRace: updateGameOverStatus(); break;
        }
    }

    /// <summary>Pays the player's reward while other racers are still running.</summary>
    public void setGameOverBeforTime()
    {
        PayRaceReward();
        RaceManager.pMP_GameOverScript.ShowReward(isNew: true);
    }

    /// <summary>Pays the player's reward and ends the race, because all racers have finished.</summary>
    public void setGameOverDelay()
    {
        setGameOverBeforTime();
        EndRaceConnection();
    }

    /// <summary>Ends the race, because all racers have finished. The player's reward has been paid before.</summary>
    public static void updateGameOverStatus()
    {
        UpdateScoresAndRewards();
        RaceManager.pMP_GameOverScript.ShowReward(isNew: false);
        EndRaceConnection();
    }

    private void PayRaceReward()
    {
        UpdateScoresAndRewards();
        MP_Player_GameOverPoints();
        CallAfter(RaceManager.MP_GameOver_canvas.GetWidget<ClipPlayer>("MasterObj").IsPlaying ? LongBannerDelaySeconds : BannerDelaySeconds, WinnerTxtAnim);
    }

    private static void UpdateScoresAndRewards()
    {
        finalUpdateGameOverData();
        QEL_GameView.MP_playerGroupSwapLogic();
        QEL_GameView.MP_SplitRewardsLogic();
    }

    private static void EndRaceConnection()
    {
        RaceManager.pMP_GameOverScript.MoveRowsToFinalPositions();
        RaceManager.pMP_GameOverScript.ScheduleRankRequest();
        RaceManager.disconnect();
        RaceManager.destroyTimer();
    }

    /// <summary>Adds the player's reward for the race to the league points and coins. Called only once in each race.</summary>
    public static void MP_Player_GameOverPoints()
    {
        if (!QEL_GameView.IsRaceResultShown) return;
        if (players.Find(static player => player.isLocalPlayer) is { } me)
        {
            bool hasFinished = me is { bIsPlaying: true, bIsGameCompleted: true };
            int oldPoints = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_MP_Points, RaceData.nCurrRewardPoints);
            RaceData.nCurrRewardPoints = oldPoints + (hasFinished ? (int)me.reward_Points : 0);
            RaceData.nLocalPlayerCoincount = hasFinished ? me.coinCount : 0;
            QEL_GameView.pHero.post_Analytics_MP_GameOver(
                RaceData.EntryFee, RaceData.nCurrRewardPoints, me.nPlayerRank, nRoomLength, players.Count, (int)RaceData.nLocalPlayerCoincount);
        }
        QEL_GameView.MP_updateGameOverLevelData();
        QEL_GameView.SetVisible(RaceManager.MP_ExitAlert_canvas, false);
    }

    /// <summary>Shows the banner "Winner", "Runner-up" or "Match draw", if the player has earned one.</summary>
    public void WinnerTxtAnim()
    {
        if (players.Find(static player => player.isLocalPlayer) is not { bIsPlaying: true, bIsGameCompleted: true } me) return;

        int winnerCount = players.Count(static player => player.playerGroupRank == 1);
        if (winnerCount > 1)
        {
            if (winnerCount == players.Count) RaceManager.pMP_GameOverScript.ShowBanner(QEL_Constants.sMatchDraw, 0);
        }
        else if (me.nPlayerRank == 1)
        {
            QEL_GameView.pHero.playSound(SoundIdx.Sound_LevelUp);
            RaceManager.pMP_GameOverScript.ShowBanner(QEL_Constants.Winner, 1);
        }
        else if (me.nPlayerRank == 2 && players.Count > 2 && players.Count(static player => player.playerGroupRank == 2) == 1)
            RaceManager.pMP_GameOverScript.ShowBanner(QEL_Constants.RunnerUp, 2);
    }

    /// <summary>Updates the leaderboard rank that the result screen shows for each racer.</summary>
    public static void UpdateGameLocalPlayerRank()
    {
        if (!QEL_GameView.IsRaceResultShown || Leaderboard.pMeUsersInfoData.userRank < 1) return;
        foreach (playerInfo player in players)
        {
            player.nGlobalRank = player.isLocalPlayer ? Leaderboard.pMeUsersInfoData.userRank : Leaderboard.FindRankByName(player.name, player.nGlobalRank);
            RaceManager.pMP_GameOverScript.UpdateRacerRow(player); // after the race, the rows aren't updated in each frame any more
        }
    }
}
