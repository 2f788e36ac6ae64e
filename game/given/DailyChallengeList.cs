namespace Game;

// The state and the methods to which the given members of Hero and GameView forward.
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
