using Game;

namespace Tests.Foundation;

public sealed class RandomTests : TestGame
{
    private const string Objects = "sysRandomWithSeed_ObjInfo", Words = "sysRandomWithSeed_WordObj", Powers = "sysRandomWithSeed_SplObj";

    private static void StartRace(int room)
    {
        Start.ResetGame();
        QEL_GameView.pMultiplayerManager.pMultiplyerData.bMultiPlayerMode = true;
        QEL_GameView.pMultiplayerManager.SeedRandomStreams(room);
    }

    private static List<float> Play()
    {
        QEL_MultiplayerManager race = QEL_GameView.pMultiplayerManager;
        var drawn = new List<float>();
        for (int i = 0; i < 20; i++)
        {
            drawn.Add(QEL_GameView.RandomValueGen(0, 1000));
            drawn.Add(QEL_GameView.RandomValueGen(0f, 1f));
            drawn.Add(QEL_GameView.RandomValueGen_Obj(0, 1000, race.sysRandomWithSeed_ObjInfo, Objects));
            drawn.Add(QEL_GameView.RandomValueGen_Obj(0.5, 1.5, race.sysRandomWithSeed_WordObj, Words));
            drawn.Add(QEL_GameView.RandomValueGen_Obj(0, 1000, race.sysRandomWithSeed_SplObj, Powers));
        }
        int[] order = [.. Enumerable.Range(0, 30)];
        QEL_Suffle.Shuffle(order);
        drawn.AddRange(order.Select(static n => (float)n));
        return drawn;
    }

    [Fact]
    public void All_racers_in_a_room_draw_the_same_random_numbers()
    {
        StartRace(2017);
        List<float> mine = Play();
        Assert.Equal((40 + 29, 20, 20),
            (QEL_Constants.nSeed_RandGenObjCount, QEL_Constants.nSeed_ObjCount, QEL_Constants.nSeed_WordObjCount));
        StartRace(2017);
        Assert.Equal(mine, Play());
        StartRace(2018);
        Assert.NotEqual(mine, Play());
    }

    [Fact]
    public void Outside_a_race_the_shared_random_numbers_are_not_used()
    {
        StartRace(1);
        QEL_GameView.pMultiplayerManager.pMultiplyerData.bMultiPlayerMode = false;
        List<float> alone = Play();
        Assert.Equal(0, QEL_Constants.nSeed_RandGenObjCount + QEL_Constants.nSeed_ObjCount + QEL_Constants.nSeed_WordObjCount);
        Assert.Equal(Enumerable.Range(0, 30).Select(static n => (float)n), alone.TakeLast(30).Order());
        Assert.NotEqual(alone, Play());
    }

    [Theory]
    [InlineData(5, 5, 5)]
    [InlineData(0, 1, 0)]
    [InlineData(-3, -2, -3)]
    public void Upper_bound_of_random_numbers_is_exclusive(int min, int max, int drawn) => Assert.Equal(drawn, QEL_GameView.RandomValueGen(min, max));
}
