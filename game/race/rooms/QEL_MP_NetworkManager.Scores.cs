using Engine;
using Wire;

namespace Game;

// Sends the player's score to the room, reads the scores of all racers from it, and gives the player the reward when the result is final.
public sealed partial class QEL_MP_NetworkManager
{
    private const float BannerDelay = 1, BannerDelayWithPanel = 1.25f;

    private static QEL_MultiplayerData Race => QEL_GameView.Race;

    /// <summary>Sets the player's score and sends it to the room, except in a race for coins, where the score is sent every few seconds.</summary>
    public static void UpdateLocalPlayerScore(int score)
    {
        if (!QEL_GameView.pHero.CollectsCoins) Rooms.Me.AddScore(score);
        foreach (playerInfo me in players)
        {
            if (!me.isLocalPlayer) continue;
            me.nNextScore = score;
            if (QEL_GameView.CurrentScreen != ScreenModes.Screen_GameScreen || !me.bChangeAnim) me.score = score;
        }
        if (score != -1) QEL_GameView.MP_playerGroupSwapLogic();
    }

    /// <summary>Updates the scores of all racers, the reward that each of them would get now, and whether the player's result is final.</summary>
    public static void UpdateGamePlayerData()
    {
        refreshScores();
        checkPlayerStatus();
    }

    // Show at once that a racer has finished.
    void IRoomEvents.PlayerChanged(RoomPlayer who, IReadOnlyDictionary<string, Value> changed)
    {
        if (QEL_GameView.IsRaceResultShown && changed.ContainsKey(RoomKeys.Complete)) UpdateGamePlayerData();
    }

    void IRoomEvents.PlayerLeft(RoomPlayer who)
    {
        if (QEL_GameView.IsRaceResultShown) UpdateGamePlayerData();
    }

    public static void checkPlayerStatus()
    {
        if (QEL_GameView.IsRaceResultShown && QEL_GameView.pMP_timer is { IsRemoved: false })
            Manager.Result.Update([.. players.Select(static player => new RacerState(player.nPlayerRank, player.nNextScore, player.bIsGameCompleted, player.isLocalPlayer))], Clock.SceneTime);
    }

    /// <summary>Reads the state of all racers from the room. A racer who has left keeps his last score and counts as finished.</summary>
    public static void finalUpdateGameOverData()
    {
        if (QEL_GameView.pMP_timer is not { IsRemoved: false, Session: { InRoom: true } entry }) return;
        foreach (playerInfo player in players)
        {
            if (player.RoomPlayer is not { } racer) continue;
            int score = player.isLocalPlayer ? player.nNextScore : racer.GetScore(); // the player's own score arrives in the room later
            if (!player.bChangeAnim || QEL_GameView.IsRaceResultShown) player.score = score;
            (player.nNextScore, player.bIsPlaying, player.bIsGameCompleted) = (score, true, entry.Complete(racer));
            // After the end, nobody is in this list any more, because the player himself has left the room.
            if (!entry.HasEnded) player.HasLeft = !Rooms.Players.Contains(racer) && !racer.Get_MP_PlayerCompleted();
            int told = Math.Max(0, racer.GetMP_PlayersRank());
            player.nGlobalRank = player.isLocalPlayer ? told : Leaderboard.FindRank(player.name, told);
        }
    }

    // ---- The result

    public override void AfterStep() => updateResult(Clock.SceneTime);

    public override void OnAppQuitting() => payIfPlaceIsCertain();

    /// <summary>Gives the player the reward at once if his place is certain. Called when he closes the game or leaves the result.</summary>
    internal void payIfPlaceIsCertain()
    {
        UpdateGamePlayerData();
        if (Manager.bGameOverDelay) updateResult(double.MaxValue); // skips the pauses, but doesn't treat racers as finished who are still running
    }

    private void updateResult(double now)
    {
        switch (Manager.Result.NextAction(now))
        {
            case ResultAction.Pay: setGameOverBeforTime(); break;
            case ResultAction.PayAndClose: setGameOverDelay(); break;
            case ResultAction.Close: updateGameOverStatus(); break;
        }
    }

    /// <summary>Gives the player the reward, because his place is certain. The race continues, because others are still running.</summary>
    public void setGameOverBeforTime()
    {
        payReward();
        Manager.pMP_GameOverScript.ShowReward(added: true);
    }

    /// <summary>Gives the player the reward and ends the race, because all racers have finished.</summary>
    public void setGameOverDelay()
    {
        payReward();
        Manager.pMP_GameOverScript.ShowReward(added: true);
        closeRace();
    }

    /// <summary>Ends the race, because all racers have finished. The player already has the reward.</summary>
    public static void updateGameOverStatus()
    {
        refreshScores();
        Manager.pMP_GameOverScript.ShowReward(added: false);
        closeRace();
    }

    private void payReward()
    {
        refreshScores();
        MP_Player_GameOverPoints();
        CallAfter(Manager.MP_GameOver_canvas.GetWidget<ClipPlayer>("MasterObj").Playing ? BannerDelayWithPanel : BannerDelay, WinnerTxtAnim);
    }

    // Updates the scores, the ranks and the rewards of all racers, so that scores that have just arrived count too.
    private static void refreshScores()
    {
        finalUpdateGameOverData();
        QEL_GameView.MP_playerGroupSwapLogic();
        QEL_GameView.MP_SplitRewardsLogic();
    }

    private static void closeRace()
    {
        Manager.pMP_GameOverScript.UpdateRows();
        Manager.pMP_GameOverScript.AskForRanksAgain();
        Manager.disconnect();
        Manager.destroyTimer();
    }

    /// <summary>Adds the reward to the player's league points and coins. Called once in each race.</summary>
    public static void MP_Player_GameOverPoints()
    {
        if (!QEL_GameView.IsRaceResultShown) return;
        if (players.Find(static player => player.isLocalPlayer) is { } me)
        {
            bool finished = me is { bIsPlaying: true, bIsGameCompleted: true };
            Race.nCurrRewardPoints = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_MP_Points, Race.nCurrRewardPoints) + (finished ? (int)me.reward_Points : 0);
            Race.nLocalPlayerCoincount = finished ? me.coinCount : 0;
            QEL_GameView.pHero.post_Analytics_MP_GameOver(Race.EntryFee, Race.nCurrRewardPoints, me.nPlayerRank, nRoomLength, players.Count, (int)Race.nLocalPlayerCoincount);
        }
        QEL_GameView.MP_updateGameOverLevelData();
        QEL_GameView.show(Manager.MP_ExitAlert_canvas, false);
    }

    /// <summary>Shows the banner "Winner", "Runner-up" or "Match draw" if it applies to the player.</summary>
    public void WinnerTxtAnim()
    {
        if (players.Find(static player => player.isLocalPlayer) is not { bIsPlaying: true, bIsGameCompleted: true } me) return;

        int first = players.Count(static player => player.playerGroupRank == 1), second = players.Count(static player => player.playerGroupRank == 2);
        string? words = first > 1 ? first == players.Count ? QEL_Constants.sMatchDraw : null
            : me.nPlayerRank == 1 ? QEL_Constants.Winner
            : me.nPlayerRank == 2 && second == 1 && players.Count > 2 ? QEL_Constants.RunnerUp : null;
        if (words is null) return;

        if (first == 1 && me.nPlayerRank == 1) QEL_GameView.pHero.playSound(SoundIdx.Sound_LevelUp);
        Manager.pMP_GameOverScript.ShowBanner(words, first > 1 ? 0 : me.nPlayerRank);
    }

    /// <summary>
    /// Updates the leaderboard ranks that the result shows for all racers, as soon as the player's own rank is known. The points that the player
    /// has won can change the ranks of the others too.
    /// </summary>
    public static void UpdateGameLocalPlayerRank()
    {
        if (!QEL_GameView.IsRaceResultShown || Leaderboard.pMeUsersInfoData.userRank < 1) return;
        foreach (playerInfo player in players)
        {
            player.nGlobalRank = player.isLocalPlayer ? Leaderboard.pMeUsersInfoData.userRank : Leaderboard.FindRank(player.name, player.nGlobalRank);
            Manager.pMP_GameOverScript.UpdateRow(player); // nothing else updates the lines after the race
        }
    }
}
