using Engine;

namespace Game;

/// <summary>The streets on which missions can begin, grouped by part of the town.</summary>
internal sealed class StartStreets
{
    internal const int TownZoneCount = 5;

    private readonly List<StartStreet>[] streetsByZone = new List<StartStreet>[TownZoneCount];

    public void Load()
    {
        string[][] zones = LevelPlan.Load().GetWordsByLine("zones");
        for (int i = 0; i < streetsByZone.Length; i++)
            streetsByZone[i] = [.. zones[i].Select(static start => new StartStreet(LevelPlan.ParseNumber(start[..^1]), start[^1] == 'r'))];
    }

    /// <summary>Chooses a random start street for a new level.</summary>
    public void ChooseStreetFor(Mission level)
    {
        StartStreet street = GetRandomStartStreet(level.ZoneId);
        (level.StartStreetIndex, level.IsStartStreetReversed) = (street.StreetIndex, street.IsStreetReversed);
        bool isBringBack = level.Type == MissionType.BringBack;
        if (level.IsStartStreetReversed) level.StartWaypointNumber = StreetMap.Town.WaypointCounts[level.StartStreetIndex] - (isBringBack ? 7 : 3);
        else level.StartWaypointNumber = isBringBack ? 7 : 2;
    }

    /// <summary>Returns the street on which a race in this part of the town starts. The seed is that of the room.</summary>
    public StartStreet GetStartStreetOfRace(int zoneId, int streetSeed) => GetRandomStartStreet(zoneId, new SeededRandom(streetSeed).Next);

    private StartStreet GetRandomStartStreet(int zoneId) => GetRandomStartStreet(zoneId, RandomStreams.StartStreetsAndChallenges);

    /// <summary>Returns a random start street in the given part of the town. With −1, it can be in any part.</summary>
    private StartStreet GetRandomStartStreet(int zoneId, RandomInRange randomInRange)
    {
        List<StartStreet> streets = streetsByZone[zoneId == -1 ? randomInRange(0, streetsByZone.Length) : zoneId];
        return streets[randomInRange(0, streets.Count)];
    }
}
