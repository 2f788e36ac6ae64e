namespace Game;

// Starts races without a server, for tests.
public sealed partial class QEL_MultiplayerManager
{
    private const int TestSeed = 123450;

    /// <summary>
    /// Starts a race against simulated racers on the level QEL_GameView.nLevelnum, without a time limit. The objects on the streets are the same each
    /// time.
    /// </summary>
    public void testing()
    {
        destroyTimer();
        PrepareRace(TestSeed);
        QEL_GameView.MP_ModeProbData();
        _nLevelNum = QEL_GameView.nLevelnum;
        if (_nLevelNum == -1) return;

        QEL_MP_NetworkManager.Rooms.LocalPlayer.Set_MP_PlayerScore(0);
        MP_bGameStart = true;
        QEL_GameView.testPlayers();
        List<playerInfo> racers = QEL_MP_NetworkManager.players;
        PlayerGroupList = [new() { nGroupRank = 1, strPlayerName = racers.ToDictionary(static racer => racer.nPlayerIndex, static racer => racer.name) }];
        GroupRankImage = [.. racers.Select(static _ => new MP_PlayerGroupRank())];
        StartRaceLevel();
    }
}
