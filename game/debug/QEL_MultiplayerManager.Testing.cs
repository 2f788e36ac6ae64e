namespace Game;

// A race without a room.
public sealed partial class QEL_MultiplayerManager
{
    private const int TestSeed = 123450;

    /// <summary>
    /// Races alone on the chosen level, beside invented racers: no clock ends it, and it costs nothing. The same things lie on
    /// the same streets each time. Level −1 only makes ready.
    /// </summary>
    public void testing()
    {
        destroyTimer();
        setUp(TestSeed);
        QEL_GameView.MP_ModeProbData();
        _nLevelNum = QEL_GameView.nLevelnum;
        if (_nLevelNum == -1) return;

        QEL_MP_NetworkManager.Rooms.Me.Set_MP_PlayerScore(0);
        MP_bGameStart = true;
        QEL_GameView.testPlayers();
        PlayerGroupList = [new() { nGroupRank = 1, strPlayerName = QEL_MP_NetworkManager.players.ToDictionary(static player => player.nPlayerIndex, static player => player.name) }];
        GroupRankImage = [.. QEL_MP_NetworkManager.players.Select(static _ => new MP_PlayerGroupRank())];
        setOff();
    }
}
