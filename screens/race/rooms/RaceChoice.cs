using Engine;
using Wire;

namespace Game;

/// <summary>Chooses the race for a new room at random: the number of seats, the level and the duration.</summary>
internal sealed class RaceChoice(RaceSettings settings)
{
    private const float MaxStartStreetLength = 100;

    private RaceKind? chosenRaceKind; // the kind of race that this game has chosen for a room

    // The probabilities of rooms with eight, four and two seats, in percent. The other entries aren't used.
    private int[] roomSizeChances = [50, 30, 20, 0, 0, 0, 0, 0, 0, 0];

    /// <summary>The levels from which a race is chosen. Each row contains the level numbers for one of the <see cref="RaceKind"/>.</summary>
    public int[,] LevelNumbersByRaceKind => field ??= LevelPlan.Load().GetNumberTable("race-levels");

    /// <summary>Returns a random number of seats for the next race.</summary>
    public int ChooseSeatCount()
    {
        int[] seatCounts = [8, 4, 2];
        return seatCounts[WeightedChoice.FindIndex(roomSizeChances.AsSpan(0, seatCounts.Length), PelloranGame.RandomNumbers.Next(0, 100))];
    }

    /// <summary>Chooses a race, and writes it to the room. The level comes first, because the duration depends on its kind.</summary>
    public void ChooseRaceForRoom(RaceRoomClient room)
    {
        int levelNumber = ChooseLevelNumber();
        room.SetRoomProperties((RoomPropertyKeys.RaceLevelNumber, levelNumber));
        room.SetRoomProperties((RoomPropertyKeys.RaceDurationSeconds, ChooseDurationSeconds()));
        room.SetRoomProperties((RoomPropertyKeys.StreetSeed, ChooseStreetSeed(levelNumber, firstSeed: (int)room.SharedClockTime)));
    }

    /// <summary>
    /// Returns the first seed with which the race doesn't start on one of the three longest streets. The start street has no balls, bottles, coins, items or
    /// letters, so nobody could get a point there for up to 84 seconds.
    /// </summary>
    internal static int ChooseStreetSeed(int levelNumber, int firstSeed)
    {
        Levels levels = PelloranGame.Current.Levels;
        if (levels.LevelSequence.GetRaceMissionType(levelNumber) == MissionType.ChaseRace) return firstSeed; // always starts on the home square
        int zoneId = levels.CreateRaceMission(levelNumber).ZoneId, seed = firstSeed;
        while (StreetMap.Town.StreetLengths[levels.StartStreets.GetStartStreetOfRace(zoneId, seed).StreetIndex] > MaxStartStreetLength) seed++;
        return seed;
    }

    /// <summary>Chooses a random kind of race, and returns the number of a random level of this kind.</summary>
    public int ChooseLevelNumber()
    {
        int[,] levels = LevelNumbersByRaceKind;
        int kind = WeightedChoice.FindIndex(settings.GetRaceKindChances().AsSpan(0, levels.GetLength(0)), RandomStreams.NextFavoringSmallNumbers(100));
        chosenRaceKind = (RaceKind)kind;
        return levels[kind, PelloranGame.RandomNumbers.Next(0, levels.GetLength(1))];
    }

    /// <summary>Returns a random duration in seconds. Coin races are shorter.</summary>
    public int ChooseDurationSeconds()
    {
        int[] chances = settings.RaceDurationChances, durations = settings.GetRaceDurationsInSeconds(isCoinRace: chosenRaceKind == RaceKind.Coin);
        return durations[WeightedChoice.FindIndex(chances, PelloranGame.RandomNumbers.Next(0, 100))];
    }

    public void LoadRoomSizeChances() => roomSizeChances = settings.GetRoomSizeChances(roomSizeChances);
}
