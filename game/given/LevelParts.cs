using Engine;

namespace Game;

// The state and the methods to which given members of other classes forward.
internal sealed partial class LevelSequence
{
    internal ref int[,] FirstLevelKinds => ref firstLevelKinds;
    internal ref int[,] FirstRaceKinds => ref firstRaceKinds;
    internal ref int[,] FirstDailyChallengeKinds => ref firstDailyChallengeKinds;
    internal ref int[] GeneratedLevelCodes => ref levelCodes;
    internal void ReloadRaceTable() => LoadRaceTable();
}

internal sealed partial class PlayedLevels
{
    internal ref int nLastLoadedLevel => ref unfinishedLevel;
}

internal sealed partial class StartStreets
{
    internal ref List<StartStreet>[] StreetsByZone => ref streetsByZone;
    internal ref StartStreet CurrentStreet => ref currentStartStreet;
    internal StartStreet ChooseRandomStreet(int zoneId) => GetRandomStreet(zoneId);
}

internal sealed partial class EndGates
{
    internal ref SceneObject? StreetGate => ref streetGate;
    internal ref SceneObject? AlleyGate => ref alleyGate;
    internal void PlaceGateAhead() => PlaceGateOnStreetAhead();
}

internal sealed partial class DailyChallengeList
{
    internal ref List<DailyChallenge> List => ref challenges;
    internal ref double LastAddedTime => ref lastChallengeAddedTime;
    internal ref int IntervalSeconds => ref secondsBetweenChallenges;
    internal ref bool IsPlayingFlag => ref isPlaying;
    internal ref int LastPlayedIndex => ref playedIndex;
    internal ref bool UsesTable => ref usesTable;
    internal void Load() => LoadList();
    internal void AddIfDue() => AddChallengeIfDue();
    internal void Add(int index, int day) => AddChallenge(index, day);
    internal void Save() => SaveList();
}

internal sealed partial class UnlockedFeatures
{
    internal ref bool HasFinishedLessons => ref areLessonsFinished;
    internal ref bool AreMissionsNewState => ref areMissionsNew;
}

internal sealed partial class UnlockableFeature
{
    internal ref bool IsShownAsNew => ref isMarkedAsNew;
    internal ref bool MustBeAnnounced => ref isAnnouncementPending;
    internal ref bool CanBeAnnounced => ref canAnnounce;
}
