using System.Globalization;
using Engine;

namespace Game;

// Race standings: sorts the racers by score, and moves the rows with their names.
public sealed partial class GameView
{
    internal const float RacerRowX = 70, ResultListTopY = 40;

    private const float RacerRowMoveSeconds = 1;

    // A row that passes others first moves aside, and returns at the end.
    private const float MoveAsideSeconds = 0.22f, RacerRowMoveAsideWidth = 70;

    private static List<Racer> Racers => RaceConnection.Racers;

    private static bool IsGameScreenOpen => CurrentScreen == GameScreen.InRun;

    internal static bool IsRaceResultShown => CurrentScreen == GameScreen.RaceOver;

    /// <summary>Updates the ranks of all racers, and moves their rows to the new positions.</summary>
    internal static void UpdateRacerRanks()
    {
        int scoreRange = IsGameScreenOpen && RaceData.IsChase ? RaceManager.ChaseScoreRange : 0;
        List<ScoreGroup> scoreGroups = Standings.GroupByScore([.. Racers.Select(static racer => racer.Score)], scoreRange);
        Multiplayer.RacerGroups = [.. scoreGroups.Select(static group => new RacerGroup
        {
            RacerNames = group.RacerIndices.ToDictionary(static index => index + 1, static index => Racers[index].Name),
        })];
        Standing[] standings = Standings.CalculateStandings(scoreGroups);
        for (int i = 0; i < Racers.Count; i++)
        {
            Racers[i].UniqueRank = standings[i].UniqueRank;
            Racers[i].SharedRank = standings[i].SharedRank;
        }
        StartRacerRowMoves(scoreGroups);
        if (IsGameScreenOpen) MoveGroupScores(scoreGroups);
        UpdateListPositions(standings);
    }

    // Starts moving the racers' rows to their new positions. During the race, a row that is still moving first completes its old move.
    private static void StartRacerRowMoves(List<ScoreGroup> scoreGroups)
    {
        int[] groupYPositions = Standings.GetGroupYPositions([.. scoreGroups.Select(static scoreGroup => scoreGroup.RacerIndices.Count)]);
        for (int groupIndex = 0; groupIndex < scoreGroups.Count; groupIndex++)
            for (int rowIndex = 0; rowIndex < scoreGroups[groupIndex].RacerIndices.Count; rowIndex++)
            {
                Racer racer = Racers[scoreGroups[groupIndex].RacerIndices[rowIndex]];
                if (IsRaceResultShown) StartRacerRowMove(racer, ResultListTopY - Multiplayer.ResultRowSpacing * racer.UniqueRank);
                else if (IsGameScreenOpen && !racer.IsRowMoving)
                    StartRacerRowMove(racer, groupYPositions[groupIndex] - Standings.RacerRowHeight * rowIndex);
            }
        if (!IsGameScreenOpen) return;

        float[] startYPositions = [.. Racers.Select(static racer => racer.RowPosition.Y)];
        float[] targetYPositions = [.. Racers.Select(static racer => racer.RowTargetPosition.Y)];
        int[] columns = Standings.AssignOvertakingColumns(startYPositions, targetYPositions);
        for (int racerIndex = 0; racerIndex < columns.Length; racerIndex++)
            if (Racers[racerIndex].RowMoveElapsedSeconds == 0) Racers[racerIndex].OvertakingColumn = columns[racerIndex];
    }

    private static void StartRacerRowMove(Racer racer, float targetY)
    {
        if (IsRaceResultShown && racer.IsRowMoving && racer.RowTargetPosition.Y == targetY) return;
        if (IsRaceResultShown) racer.RowStartPosition.Y = racer.RowPosition.Y;
        racer.RowTargetPosition.Y = targetY;
        racer.IsRowMoving = true;
        racer.RowMoveElapsedSeconds = Math.Min(racer.RowMoveElapsedSeconds, 0); // keeps a negative time, which is the delay before the animation
        racer.RowMoveDurationSeconds = RacerRowMoveSeconds;
    }

    // Moves the score above each group of racers together with the group, and hides the unused scores.
    private static void MoveGroupScores(List<ScoreGroup> scoreGroups)
    {
        for (int i = 0; i < Multiplayer.ScoreBars.Count; i++)
        {
            ScoreBar scoreBar = Multiplayer.ScoreBars[i];
            if (i >= scoreGroups.Count)
            {
                if (!scoreBar.IsMoving)
                {
                    scoreBar.MustHide = true;
                    scoreBar.MustShow = false;
                }
                continue;
            }
            Racer firstRacer = Racers[scoreGroups[i].RacerIndices[0]];
            scoreBar.Score = RaceData.IsChase && firstRacer.LatestScore < RaceManager.ChaseScoreRange ? 0 : firstRacer.LatestScore;
            if (scoreBar.IsMoving || !firstRacer.IsRowMoving) continue;
            scoreBar.StartPosition.Y = firstRacer.RowStartPosition.Y + Standings.ScoreBarOffsetY;
            scoreBar.TargetPosition.Y = firstRacer.RowTargetPosition.Y + Standings.ScoreBarOffsetY;
            scoreBar.MoveElapsedSeconds = 0;
            scoreBar.IsMoving = scoreBar.MustShow = true;
            scoreBar.MustHide = false;
        }
    }

    // Updates the position of each racer in the list, and plays a sound if the player has moved up or down.
    private static void UpdateListPositions(Standing[] standings)
    {
        for (int racerIndex = 0; racerIndex < Racers.Count; racerIndex++)
        {
            Racer racer = Racers[racerIndex];
            racer.PositionInList = standings[racerIndex].PositionInList;
            if (racer is { IsLocal: true, IsRowMoving: true } && racer.PositionInList != racer.PreviousPositionInList)
                Hero.PlaySound(racer.PositionInList < racer.PreviousPositionInList ? SoundEffect.RankUp : SoundEffect.RankDown);
            racer.PreviousPositionInList = racer.PositionInList;
        }
    }

    // ---- Each frame

    private void UpdateRaceScreens()
    {
        if (IsGameScreenOpen && RaceData.IsInRace)
        {
            UpdateRaceDisplay();
            AnimateStandings();
        }
        else if (IsRaceResultShown) UpdateRaceResultAnimation();
        else if (CurrentScreen == GameScreen.RaceLobby && IsEntryFeeAnimating) UpdateEntryFeeAnimation();
    }

    /// <summary>Updates the standings every few seconds, and moves the racers' rows in the frames between.</summary>
    private static void AnimateStandings()
    {
        secondsSinceStandingsRefresh += Clock.DeltaTime;
        IsStandingsRefreshDue = secondsSinceStandingsRefresh > standingsRefreshIntervalSeconds;
        if (IsStandingsRefreshDue)
        {
            secondsSinceStandingsRefresh = 0;
            RaceConnection.UpdateStandings();
        }
        else if (!IsRaceResultShown)
        {
            MoveRacerRows();
            AnimateGroupScores();
        }
        if (IsRaceResultShown) MoveRacerRows();
    }

    /// <summary>Moves the racers' rows by one frame.</summary>
    private static void MoveRacerRows()
    {
        foreach (Racer racer in Racers)
        {
            if (racer.IsRowMoving) MoveRacerRow(racer);
            if (IsRaceResultShown) Multiplayer.ResultScreen.UpdateRacerRow(racer);
        }
    }

    private static void MoveRacerRow(Racer racer)
    {
        racer.RowMoveElapsedSeconds += Clock.DeltaTime;
        float x = RacerRowX;
        if (racer.RowMoveElapsedSeconds >= racer.RowMoveDurationSeconds)
        {
            racer.RowPosition.Y = racer.RowStartPosition.Y = racer.RowTargetPosition.Y;
            racer.IsRowMoving = false;
            racer.RowMoveElapsedSeconds = 0;
            racer.Score = racer.LatestScore;
        }
        else
        {
            // During the race, a row first moves aside, then up or down, and then back.
            float delay = IsRaceResultShown ? 0 : MoveAsideSeconds;
            float duration = RacerRowMoveSeconds - 2 * delay;
            float time = Math.Clamp(racer.RowMoveElapsedSeconds - delay, 0, duration);
            racer.RowPosition.Y = EasingFunctions.InterpolateLinearly(time, racer.RowStartPosition.Y, racer.RowTargetPosition.Y, duration);
            x += racer.OvertakingColumn * RacerRowMoveAsideWidth * GetMoveAsideFraction(racer.RowMoveElapsedSeconds);
        }
        if (IsRaceResultShown) return;

        Text row = RaceDisplay.RacerList.GetWidget<Text>(racer.SeatNumber.ToString(CultureInfo.InvariantCulture));
        row.AnchoredPosition = new(x, racer.RowPosition.Y);
    }

    // Returns how far a row has moved aside: 0 at the beginning and at the end of its move, 1 in between.
    private static float GetMoveAsideFraction(float moveSeconds)
    {
        float secondsFromStartOrEnd = Math.Min(moveSeconds, RacerRowMoveSeconds - moveSeconds);
        return Math.Clamp(secondsFromStartOrEnd / MoveAsideSeconds, 0, 1);
    }

    /// <summary>Animates the score above each group of racers: it fades out at the old position and in at the new one.</summary>
    private static void AnimateGroupScores()
    {
        for (int i = 0; i < Multiplayer.ScoreBars.Count; i++)
        {
            ScoreBar scoreBar = Multiplayer.ScoreBars[i];
            SceneObject scoreObject = GetGroupScoreWidget(i);
            if (scoreBar.MustShow || scoreBar.IsMoving)
                scoreObject.GetWidget<Text>("score").Value = RaceData.IsChase ? $"{scoreBar.Score}+" : $"{scoreBar.Score}";
            if (scoreBar.MustShow)
            {
                scoreBar.IsAppearing = !scoreObject.IsActive;
                scoreObject.IsActive = true;
            }
            if (scoreBar.MustHide) scoreObject.IsActive = false;
            scoreBar.MustShow = scoreBar.MustHide = false;
            if (!scoreBar.IsMoving) continue;

            scoreBar.MoveElapsedSeconds = Math.Min(scoreBar.MoveElapsedSeconds + Clock.DeltaTime, RacerRowMoveSeconds);
            bool isFirstHalf = scoreBar.MoveElapsedSeconds < RacerRowMoveSeconds / 2;
            scoreBar.Position.Y = isFirstHalf ? scoreBar.StartPosition.Y : scoreBar.TargetPosition.Y;
            Widget widget = scoreObject.Get<Widget>()!;
            widget.AnchoredPosition = new(0, scoreBar.Position.Y);
            if (!scoreBar.IsAppearing && scoreBar.StartPosition.Y == scoreBar.TargetPosition.Y) widget.Alpha = 1;
            else if (scoreBar.IsAppearing && isFirstHalf) widget.Alpha = 0;
            else widget.Alpha = 1 - GetMoveAsideFraction(scoreBar.MoveElapsedSeconds);

            if (scoreBar.MoveElapsedSeconds < RacerRowMoveSeconds) continue;
            scoreBar.StartPosition.Y = scoreBar.Position.Y;
            scoreBar.MoveElapsedSeconds = 0;
            scoreBar.IsMoving = false;
        }
    }

    /// <summary>Returns a text of zero to three dashes, which is animated while the player waits.</summary>
    internal static string GetWaitingDashes() => new('-', (int)(Hero.GameTime * 3 % 4));
}
