using Engine;
using Game;
using Tests.Run;

namespace Tests.Placement;

public sealed class RaceStreetsTests : TownGame
{
    private const int Room = 4; // a room whose route soon leads back to the same streets

    /// <summary>Runs a race and returns what the racer meets: for each street, the objects that are there when he arrives.</summary>
    private static List<string> Race(float speed, float frame, int level, bool takesAll, HashSet<string> attackers)
    {
        OpenHomeScreen();
        Hero.sysRandom = new(takesAll ? 1 : 2); // each racer has his own random numbers
        QEL_GameView.RaceData.bMultiPlayerMode = true;
        QEL_GameView.pMultiplayerManager.SeedRandomStreams(Room);
        Hero.StartMissionWithoutDialog(level);
        Hero.MP_SetLeveData_SetLevelImg();
        Assert.True(QEL_Hero.IsInRace);
        if (!takesAll) Hero.player.FindChild("Body")!.Get<Body>()!.Remove();
        var player = new RecordingBot(Hero, Room);
        QEL_PathInfo p = Hero.PlayerObj;
        while (p.fTotDistTraveled < 700)
        {
            p.speed = p.BaseSpeed = speed;
            QEL_GameView.nHealth_hero = p.nEnergyMeter = 1;
            (Hero.bMissionCompleted, Hero.bInvisibleMode) = (false, true);
            player.PlayFrame();
            Frame.Step(frame);
            Assert.False(QEL_Hero.bGameOver);
            player.RecordNewObjects();
            QEL_Constants.nSurpriseAI_SelProb = 100;
            if (Hero.isSurpriseAiAvailable) attackers.Add($"{Hero.surprisePlayerId} on street {QEL_SurpriseAIplayer.nCurPathID}");
        }
        return player.StreetRecords;
    }

    [Theory]
    [InlineData(15)] // coins
    [InlineData(8)] // items
    [InlineData(10)] // words
    [InlineData(9)] // jumps
    public void All_racers_meet_the_same_objects_at_any_speed_and_whatever_they_take(int level)
    {
        HashSet<string> attackers = [], others = [];
        List<string> one = Race(3.5f, 1 / 60f, level, takesAll: true, attackers);
        Start.ResetGame();
        List<string> other = Race(5, 1 / 30f, level, takesAll: false, others);
        Assert.True(attackers.Count > 2);
        Assert.Equal(attackers, others);
        Assert.True(Math.Min(one.Count, other.Count) > 4);
        foreach ((string mine, string theirs) in one.Zip(other)) Assert.Equal(mine, theirs);
    }
}
