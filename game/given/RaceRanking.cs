/*
 * Hands out the ranking's lists, flags and timers by reference, so that a write from outside
 * changes the ranking itself, and passes three movement calls on to it.
 */
namespace Game;

// The state to which the given members of GameView and RaceManager forward.
internal sealed partial class RaceRanking
{
    internal const int FirstRowY = TopRacerNameY;

    internal ref List<RacerGroup> RacerGroups => ref racerGroups;
    internal ref List<ScoreBar> ScoreBars => ref scoreBars;
    internal ref bool IsRefreshDue => ref isRefreshDue;
    internal ref bool AreRowsDropping => ref areRowsDropping;
    internal ref bool MustStartRowDrop => ref mustStartRowDrop;
    internal ref float SecondsSinceRefresh => ref secondsSinceRefresh;
    internal ref float RefreshIntervalSeconds => ref refreshIntervalSeconds;
    /// <summary>
    /// Runs the update directly, without looking at AreRowsDropping or MustStartRowDrop first.
    /// </summary>
    internal void DropRows() => UpdateRowDrops();
    internal void MoveAllRows() => MoveRacerRows();
    internal void MoveScores() => AnimateGroupScores();
}
