namespace Game;

/// <summary>The streets on which missions can begin, grouped by part of the town.</summary>
internal sealed class StartStreets(Hero hero)
{
    internal const int TownZoneCount = 5;

    private List<StartStreet>[] streetsByZone = new List<StartStreet>[TownZoneCount];

    /// <summary>The street on which the last loaded mission begins.</summary>
    public StartStreet CurrentStartStreet { get; private set; } = new(StreetMap.HomeStreetIndex, false);

    public void Load()
    {
        string[][] zones = LevelPlan.Load().GetWordsByLine("zones");
        for (int i = 0; i < streetsByZone.Length; i++)
            streetsByZone[i] = [.. zones[i].Select(static start => new StartStreet(LevelPlan.ParseNumber(start[..^1]), start[^1] == 'r'))];
    }

    /// <summary>Uses the street on which a level begins that the player has already played.</summary>
    public void UseStreetOf(Mission level) => CurrentStartStreet = new(level.StartStreetIndex, level.IsStartStreetReversed);

    /// <summary>Chooses a random start street for a new level.</summary>
    public void ChooseStreetFor(Mission level)
    {
        CurrentStartStreet = GetRandomStartStreet(level.ZoneId);
        level.StartStreetIndex = CurrentStartStreet.StreetIndex;
        level.IsStartStreetReversed = CurrentStartStreet.IsStreetReversed;
        bool isBringBack = level.Type == MissionType.BringBack;
        if (level.IsStartStreetReversed) level.StartWaypointNumber = hero.Path.WaypointCounts[level.StartStreetIndex] - (isBringBack ? 7 : 3);
        else level.StartWaypointNumber = isBringBack ? 7 : 2;
    }

    /// <summary>Returns a random start street in the given part of the town. With −1, it can be in any part.</summary>
    private StartStreet GetRandomStartStreet(int zoneId)
    {
        List<StartStreet> streets = streetsByZone[zoneId == -1 ? RandomStreams.StartStreetsAndChallenges(0, streetsByZone.Length) : zoneId];
        return streets[RandomStreams.StartStreetsAndChallenges(0, streets.Count)];
    }
}
