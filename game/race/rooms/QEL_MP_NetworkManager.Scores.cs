using Engine;
using Wire;

namespace Game;

// The scores go to the room and come back from it; when all have come, the player is paid.
public sealed partial class QEL_MP_NetworkManager
{
    private const float BannerWaits = 1, BannerWaitsForPanel = 1.25f;

    private static QEL_MultiplayerData Race => QEL_GameView.Race;

    /// <summary>The player has scored. In a race for coins the others hear of it every three seconds.</summary>
    public static void UpdateLocalPlayerScore(int score)
    {
        if (!QEL_GameView.pHero.CollectsCoins) Rooms.Me.AddScore(score);
        foreach (playerInfo me in players)
        {
            if (!me.isLocalPlayer) continue;
            me.nNextScore = score;
            if (QEL_GameView.OnScreen != ScreenModes.Screen_GameScreen || !me.bChangeAnim) me.score = score;
        }
        if (score != -1) QEL_GameView.MP_playerGroupSwapLogic();
    }

    /// <summary>Reads how all racers stand, what each would get now, and whether the race has a result.</summary>
    public static void UpdateGamePlayerData()
    {
        refresh();
        checkPlayerStatus();
    }

    // Who comes in or leaves stands so in the result at once.
    void IRoomEvents.PlayerChanged(RoomPlayer who, IReadOnlyDictionary<string, Value> changed)
    {
        if (QEL_GameView.OnRaceResult && changed.ContainsKey(RoomKeys.Complete)) UpdateGamePlayerData();
    }

    void IRoomEvents.PlayerLeft(RoomPlayer who)
    {
        if (QEL_GameView.OnRaceResult) UpdateGamePlayerData();
    }

    public static void checkPlayerStatus()
    {
        if (QEL_GameView.OnRaceResult && QEL_GameView.pMP_timer is { Gone: false })
            Manager.Result.See([.. players.Select(static player => new Runner(player.nPlayerRank, player.nNextScore, player.bIsGameCompleted, player.isLocalPlayer))], Clock.Now);
    }

    /// <summary>Who has left keeps the last score that the room has of him, and has come in.</summary>
    public static void finalUpdateGameOverData()
    {
        if (QEL_GameView.pMP_timer is not { Gone: false, Entry: { InRoom: true } entry }) return;
        foreach (playerInfo player in players)
        {
            if (player.Racer is not { } racer) continue;
            int score = player.isLocalPlayer ? player.nNextScore : racer.GetScore(); // the room hears of his own later
            if (!player.bChangeAnim || QEL_GameView.OnRaceResult) player.score = score;
            (player.nNextScore, player.bIsPlaying, player.bIsGameCompleted) = (score, true, entry.Complete(racer));
            if (!entry.Ended) player.Left = !Rooms.Players.Contains(racer) && !racer.Get_MP_PlayerCompleted(); // else it is he who has gone
            int told = Math.Max(0, racer.GetMP_PlayersRank());
            player.nGlobalRank = player.isLocalPlayer ? told : Board.RankOf(player.name, told);
        }
    }

    // ---- The result

    public override void AfterStep() => settle(Clock.Now);

    public override void AppQuits() => payWhatIsCertain();

    /// <summary>For who closes the game on the result, or doesn't wait for its end.</summary>
    internal void payWhatIsCertain()
    {
        UpdateGamePlayerData();
        if (Manager.bGameOverDelay) settle(double.MaxValue); // pauses are over, but whoever still runs hasn't come in
    }

    private void settle(double now)
    {
        switch (Manager.Result.Step(now))
        {
            case ResultCall.Pay: setGameOverBeforTime(); break;
            case ResultCall.PayAndClose: setGameOverDelay(); break;
            case ResultCall.Close: updateGameOverStatus(); break;
        }
    }

    /// <summary>His place is certain, though others still run.</summary>
    public void setGameOverBeforTime()
    {
        pay();
        Manager.pMP_GameOverScript.ShowReward(added: true);
    }

    /// <summary>All have come in.</summary>
    public void setGameOverDelay()
    {
        pay();
        Manager.pMP_GameOverScript.ShowReward(added: true);
        leaveRoomBehind();
    }

    /// <summary>All have come in, and he was paid before.</summary>
    public static void updateGameOverStatus()
    {
        refresh();
        Manager.pMP_GameOverScript.ShowReward(added: false);
        leaveRoomBehind();
    }

    private void pay()
    {
        refresh();
        MP_Player_GameOverPoints();
        After(Manager.MP_GameOver_canvas.Widget<ClipPlayer>("MasterObj").Playing ? BannerWaitsForPanel : BannerWaits, WinnerTxtAnim);
    }

    // What has come in since the list was read last counts too.
    private static void refresh()
    {
        finalUpdateGameOverData();
        QEL_GameView.MP_playerGroupSwapLogic();
        QEL_GameView.MP_SplitRewardsLogic();
    }

    private static void leaveRoomBehind()
    {
        Manager.pMP_GameOverScript.FillRows();
        Manager.pMP_GameOverScript.AskForRanksAgain();
        Manager.disconnect();
        Manager.destroyTimer();
    }

    /// <summary>Adds what he has won to his league and his coins, once a race.</summary>
    public static void MP_Player_GameOverPoints()
    {
        if (!QEL_GameView.OnRaceResult) return;
        if (players.Find(static player => player.isLocalPlayer) is { } me)
        {
            bool finished = me is { bIsPlaying: true, bIsGameCompleted: true };
            Race.nCurrRewardPoints = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_MP_Points, Race.nCurrRewardPoints) + (finished ? (int)me.reward_Points : 0);
            Race.nLocalPlayerCoincount = finished ? me.coinCount : 0;
            QEL_GameView.pHero.post_Analytics_MP_GameOver(Race.Fee, Race.nCurrRewardPoints, me.nPlayerRank, nRoomLength, players.Count, (int)Race.nLocalPlayerCoincount);
        }
        QEL_GameView.MP_updateGameOverLevelData();
        QEL_GameView.show(Manager.MP_ExitAlert_canvas, false);
    }

    /// <summary>"Winner", "Runner-up" or "Match draw", for whom it is true.</summary>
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

    /// <summary>His place on the board of race points, as soon as it is known. What he has won moves the others too.</summary>
    public static void UpdateGameLocalPlayerRank()
    {
        if (!QEL_GameView.OnRaceResult || Board.pMeUsersInfoData.userRank < 1) return;
        foreach (playerInfo player in players)
        {
            player.nGlobalRank = player.isLocalPlayer ? Board.pMeUsersInfoData.userRank : Board.RankOf(player.name, player.nGlobalRank);
            Manager.pMP_GameOverScript.Fill(player); // once the race is over, nobody else writes the lines
        }
    }
}
