/*
 * Makes inner state of the run, scores, ranking, racer rows, entry fee animation and scrolling
 * leaderboard reachable for other classes of the game. The properties return references to the
 * fields, so a write changes what the owning class works with. The methods pass the call on and
 * add no checks.
 */
using System.Numerics;
using Engine;

namespace Game;

// The state and the methods to which given members of other classes forward.
internal sealed partial class RaceRun
{
    internal ref float SecondsSinceCoinScoreSent => ref secondsSinceCoinScoreSent;
    internal ref float SecondsSinceChaseScoreSent => ref secondsSinceChaseScoreSent;
    internal void MP_AddWordPoints() => AddPointsForCompletedWords();
    /// <summary>
    /// The flag is passed on unchanged, so the caller decides whether the score is sent.
    /// </summary>
    internal void MP_TimeUpGameOver(bool sendsScore) => EndRunAtTimeUp(sendsScore);
    internal void MP_SetMissionFailedInCatchMode() => StopHeroAtTimeUp();
    internal void MP_GameoverCanvasSetScore() => ShowRaceResultWithScore();
    internal void MP_GameoverCanvasSet() => ShowRaceResult();
}

internal sealed partial class RaceScores
{
    /// <summary>
    /// Reached from RaceConnection.checkPlayerStatus.
    /// </summary>
    internal void DecideRank() => UpdateRankDecision();
    internal void ReadScores() => ReadRacerStates();
}

internal sealed partial class RaceRanking
{
    /// <summary>
    /// Defined through TopRacerNameY so that the two can't drift apart.
    /// </summary>
    internal const int FirstRowY = TopRacerNameY;

    internal ref List<RacerGroup> RacerGroups => ref racerGroups;
    internal ref List<ScoreBar> ScoreBars => ref scoreBars;
    internal ref bool IsRefreshDue => ref isRefreshDue;
    internal ref bool AreRowsDropping => ref areRowsDropping;
    internal ref bool MustStartRowDrop => ref mustStartRowDrop;
    internal ref float SecondsSinceRefresh => ref secondsSinceRefresh;
    internal ref float RefreshIntervalSeconds => ref refreshIntervalSeconds;
    internal void DropRows() => UpdateRowDrops();
    internal void MoveAllRows() => MoveRacerRows();
    internal void MoveScores() => AnimateGroupScores();
}

internal sealed partial class RacerRow
{
    /// <summary>
    /// Only the flag changes here; the times and positions of a move are set separately through the
    /// members below.
    /// </summary>
    internal ref bool GivenIsMoving => ref isMoving;
    /// <summary>
    /// Seconds, like DurationSeconds, and not a fraction from 0 to 1.
    /// </summary>
    internal ref float ElapsedSeconds => ref elapsedSeconds;
    internal ref float DurationSeconds => ref durationSeconds;
    /// <summary>
    /// Vector3 is a struct, so returning a reference lets a caller set a single coordinate in place
    /// instead of working on a copy.
    /// </summary>
    internal ref Vector3 Position => ref position;
    internal ref Vector3 StartPosition => ref startPosition;
    internal ref Vector3 TargetPosition => ref targetPosition;
}

internal sealed partial class EntryFeeAnimation
{
    internal ref bool IsRunning => ref isRunning;
    internal ref float ElapsedSeconds => ref elapsedSeconds;
    internal ref float DurationSeconds => ref durationSeconds;
    /// <summary>
    /// A float, unlike the whole counts before and after, so it can hold steps between them, such
    /// as 150.5 on the way from 200 to 100.
    /// </summary>
    internal ref float DisplayedCoinCount => ref displayedCoinCount;
    internal ref int CoinCountBefore => ref coinCountBefore;
    internal ref int CoinCountAfter => ref coinCountAfter;
}

internal sealed partial class ScrollingLeaderboard
{
    internal ref Text[] NameTexts => ref nameTexts;
    internal ref Text[] RankTexts => ref rankTexts;
    internal ref Text[] ScoreTexts => ref scoreTexts;
    /// <summary>
    /// RaceResultScreen.scrollMoveTime refers to this same value.
    /// </summary>
    internal ref float ScrollProgress => ref scrollProgress;
}
