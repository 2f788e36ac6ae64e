using Engine;
using Game;
using Tests.Run;

namespace Tests.Placement;

public sealed class RaceStreetsTests : TownGame
{
    private const int RoomSeed = 4; // with this seed, the route soon leads back to the same streets

    /// <summary>Runs a race and returns what the racer meets: for each street, the objects that are there when he arrives.</summary>
    private static List<string> GetStreetsOfRace(float speed, float frameSeconds, int levelIndex, bool collectsItems, HashSet<string> attackers)
    {
        OpenHomeScreen();
        RaceManager.CurrentRace.BeginRace(RoomSeed);
        PelloranGame.RandomNumbers.SeedRaceGenerators(RoomSeed);
        Game.StartMissionWithoutDialog(RunKind.ForRace(RunMode.Mission, levelIndex));
        RaceManager.RaceRun.PrepareRaceDisplay();
        Run.Mission.AttackerPercent = 100;
        Run.SpawnChances.ApplyMissionChances(Run.Mission);
        Assert.True(Game.Run.IsRace);
        if (!collectsItems) Hero.Model.FindChild("Body")!.Get<Body>()!.Remove();
        var bot = new RecordingBot(Game, RoomSeed);
        RunnerPath heroPath = Hero.Path;
        while (heroPath.DistanceRun < 700)
        {
            Run.Speed.SetSpeed(speed);
            ProtectHero();
            bot.PlayFrame();
            Frame.Step(frameSeconds);
            Assert.False(Run.IsOver);
            bot.RecordNewObjects();
            if (Town.Attackers.Current is not { } attacker) continue;
            string attackerName = attacker.Object.FindInChildren<MeshRenderer>()!.Material.Picture!.Name;
            attackers.Add($"{attackerName} on street {attacker.StartStreetIndex}");
        }
        return bot.StreetObjectRecords;
    }

    [Theory]
    [InlineData(15)] // coins
    [InlineData(8)] // items
    [InlineData(10)] // words
    [InlineData(9)] // jumps
    [InlineData(7)] // kicks
    public void All_racers_meet_the_same_objects_at_any_speed_and_whatever_they_take_or_own(int levelIndex)
    {
        HashSet<string> attackers = [], otherAttackers = [];
        List<string> streets = GetStreetsOfRace(3.5f, 1 / 60f, levelIndex, collectsItems: true, attackers);
        Start.ResetGame();
        SystemTime.Now += TimeSpan.FromSeconds(1); // each racer has his own random numbers, which depend on the time
        foreach (Upgrade upgrade in Upgrade.All) SaveData.Set(upgrade.LevelKey, upgrade.LevelCount);
        List<string> otherStreets = GetStreetsOfRace(5, 1 / 30f, levelIndex, collectsItems: false, otherAttackers);
        Assert.True(attackers.Count > 2);
        Assert.Equal(attackers, otherAttackers);
        Assert.True(Math.Min(streets.Count, otherStreets.Count) > 4);
        foreach ((string street, string otherStreet) in streets.Zip(otherStreets)) Assert.Equal(street, otherStreet);
    }
}
