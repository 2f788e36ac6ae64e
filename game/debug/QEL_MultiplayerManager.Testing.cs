namespace Game;

// A test race without a room.
public sealed partial class QEL_MultiplayerManager
{
    private const int TestSeed = 123450;

    /// <summary>
    /// Starts a race on the chosen level, in which the player is alone with simulated racers. It has no time limit
    /// and costs nothing, and the objects on the streets are the same each time. Level −1 only prepares a race.
    /// </summary>
    public void testing()
    {
        destroyTimer();
        prepareRace(TestSeed);
        QEL_GameView.MP_ModeProbData();
        _nLevelNum = QEL_GameView.nLevelnum;
        if (_nLevelNum == -1) return;

        QEL_MP_NetworkManager.Rooms.Me.Set_MP_PlayerScore(0);
        MP_bGameStart = true;
        QEL_GameView.testPlayers();
        PlayerGroupList = [new() { nGroupRank = 1, strPlayerName = QEL_MP_NetworkManager.players.ToDictionary(static player => player.nPlayerIndex, static player => player.name) }];
        GroupRankImage = [.. QEL_MP_NetworkManager.players.Select(static _ => new MP_PlayerGroupRank())];
        startLevel();
    }
}
