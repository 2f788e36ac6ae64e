using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// The ranks of the racers, and the rows with their names, which change places with the ranks. The rows are at the left edge of the screen during the
/// race, and on the result screen afterwards.
/// </summary>
internal sealed partial class RaceRanking(RaceManager raceManager)
{
    /// <summary>In a chase, racers form a group if their scores are in the same range. This is the size of the ranges.</summary>
    internal const int ChaseScoreRange = 5000;

    internal const float ResultListTopY = 40;

    private const int MaxRacerCount = 8, TopRacerNameY = -30;
    private const float RowX = 70, RowMoveSeconds = 1, RefreshSeconds = 4;

    // A row that passes others first moves aside, and returns at the end.
    private const float MoveAsideSeconds = 0.22f, MoveAsideWidth = 70;

    // On the result screen, the rows drop to their positions one by one.
    private const float FirstDropDelaySeconds = 0.35f, NextDropDelaySeconds = 0.12f, DropHeight = 44, FadeInSeconds = 0.25f;

    private List<RacerGroup> racerGroups = [];

    /// <summary>The scores above the groups of racers. The first group has the lowest score.</summary>
    private List<ScoreBar> scoreBars = [];

    private bool isRefreshDue, areRowsDropping, mustStartRowDrop;
    private float secondsSinceRefresh, refreshIntervalSeconds;

    private static List<Racer> Racers => RaceConnection.Racers;
    private static bool IsRunning => GameView.CurrentScreen == GameScreen.InRun;
    private static bool IsResultShown => GameView.IsRaceResultShown;

    // ---- At the start of a race

    /// <summary>Puts all racers into one group, because they begin with equal scores.</summary>
    public void ResetGroups()
    {
        racerGroups = [new() { RacerNames = Racers.ToDictionary(static racer => racer.SeatNumber, static racer => racer.Name) }];
        scoreBars = [.. Enumerable.Range(0, MaxRacerCount).Select(static _ => new ScoreBar())];
    }

    /// <summary>Shows the racers' names at the left edge, one below the other.</summary>
    public void ShowRacerNames()
    {
        IReadOnlyList<SceneObject> nameLines = raceManager.Display.NameLines;
        int lineIndex = 0;
        foreach (int seat in racerGroups.SelectMany(static group => group.RacerNames.Keys))
        {
            Racer racer = Racers[seat - 1];
            float y = TopRacerNameY - Standings.RacerRowHeight * lineIndex;
            racer.RowStartPosition.Y = racer.RowPosition.Y = racer.RowTargetPosition.Y = y;
            SceneObject nameLine = nameLines[lineIndex++];
            nameLine.Name = racer.SeatNumber.ToString(CultureInfo.InvariantCulture);
            Text text = nameLine.Get<Text>()!;
            text.Value = racer.Name.ToLower(CultureInfo.CurrentCulture);
            text.AnchoredPosition = new(RowX, y);
            text.Color = raceManager.GetNameColor(racer);
            nameLine.IsActive = true;
        }
    }

    /// <summary>Shows the score 0 above the racers' names.</summary>
    public void ShowFirstScore()
    {
        for (int groupIndex = 0; groupIndex < scoreBars.Count; groupIndex++)
        {
            SceneObject scoreObject = raceManager.Display.GetGroupScore(groupIndex);
            Widget widget = scoreObject.Get<Widget>()!;
            widget.AnchoredPosition = new(0, TopRacerNameY + Standings.ScoreBarOffsetY);
            widget.Alpha = 1;
            scoreObject.IsActive = groupIndex == 0;
        }
        raceManager.Display.GetGroupScore(0).GetWidget<Text>("score").Value = FormatGroupScore(0);
    }

    private string FormatGroupScore(int score) => raceManager.RaceData.IsChase ? $"{score}+" : $"{score}";

    // ---- Ranks

    /// <summary>Updates the ranks of all racers, and begins to move their rows to the new positions.</summary>
    public void UpdateRanks()
    {
        int scoreRange = IsRunning && raceManager.RaceData.IsChase ? ChaseScoreRange : 0;
        List<ScoreGroup> scoreGroups = Standings.GroupByScore([.. Racers.Select(static racer => racer.Score)], scoreRange);
        racerGroups = [.. scoreGroups.Select(static group => new RacerGroup
        {
            RacerNames = group.RacerIndices.ToDictionary(static index => index + 1, static index => Racers[index].Name),
        })];
        Standing[] standings = Standings.CalculateStandings(scoreGroups);
        for (int i = 0; i < Racers.Count; i++)
        {
            Racers[i].UniqueRank = standings[i].UniqueRank;
            Racers[i].SharedRank = standings[i].SharedRank;
        }
        StartRowMoves(scoreGroups);
        if (IsRunning) StartGroupScoreMoves(scoreGroups);
        UpdateListPositions(standings);
    }

    /// <summary>
    /// Calculates the reward of each racer who has finished. It depends on this racer's league, so that all players see the same values.
    /// </summary>
    public void CalculateRewards()
    {
        RaceData raceData = raceManager.RaceData;
        foreach (RacerGroup group in racerGroups)
        {
            Racer[] tiedRacers = [.. group.RacerNames.Keys.Select(static seat => Racers[seat - 1])];
            int[] uniqueRanks = [.. tiedRacers.Select(static racer => racer.UniqueRank)];
            foreach (Racer racer in tiedRacers)
            {
                int league = League.GetEffectiveLeague(racer.RoomPlayer?.GetLeague() ?? raceData.PreviousLeague);
                (racer.RewardPoints, racer.RewardCoins) = racer.HasFinished
                    ? League.CalculateSharedReward(Racers.Count, league, raceData.GetEntryFee(league), uniqueRanks) : (0, 0);
            }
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
                GameView.Hero.PlaySound(racer.PositionInList < racer.PreviousPositionInList ? SoundEffect.RankUp : SoundEffect.RankDown);
            racer.PreviousPositionInList = racer.PositionInList;
        }
    }

    // ---- Beginning to move

    // Starts moving the racers' rows to their new positions. During the race, a row that is still moving first completes its old move.
    private void StartRowMoves(List<ScoreGroup> scoreGroups)
    {
        int[] groupYPositions = Standings.GetGroupYPositions([.. scoreGroups.Select(static scoreGroup => scoreGroup.RacerIndices.Count)]);
        for (int groupIndex = 0; groupIndex < scoreGroups.Count; groupIndex++)
            for (int rowIndex = 0; rowIndex < scoreGroups[groupIndex].RacerIndices.Count; rowIndex++)
            {
                Racer racer = Racers[scoreGroups[groupIndex].RacerIndices[rowIndex]];
                if (IsResultShown) StartRowMove(racer, ResultListTopY - raceManager.ResultScreen.RowSpacing * racer.UniqueRank);
                else if (IsRunning && !racer.IsRowMoving)
                    StartRowMove(racer, groupYPositions[groupIndex] - Standings.RacerRowHeight * rowIndex);
            }
        if (!IsRunning) return;

        float[] startYPositions = [.. Racers.Select(static racer => racer.RowPosition.Y)];
        float[] targetYPositions = [.. Racers.Select(static racer => racer.RowTargetPosition.Y)];
        int[] columns = Standings.AssignOvertakingColumns(startYPositions, targetYPositions);
        for (int racerIndex = 0; racerIndex < columns.Length; racerIndex++)
            if (Racers[racerIndex].RowMoveElapsedSeconds == 0) Racers[racerIndex].OvertakingColumn = columns[racerIndex];
    }

    private static void StartRowMove(Racer racer, float targetY)
    {
        if (IsResultShown && racer.IsRowMoving && racer.RowTargetPosition.Y == targetY) return;
        if (IsResultShown) racer.RowStartPosition.Y = racer.RowPosition.Y;
        racer.RowTargetPosition.Y = targetY;
        racer.IsRowMoving = true;
        racer.RowMoveElapsedSeconds = Math.Min(racer.RowMoveElapsedSeconds, 0); // keeps a negative time, which is the delay before the animation
        racer.RowMoveDurationSeconds = RowMoveSeconds;
    }

    // Moves the score above each group of racers together with the group, and hides the unused scores.
    private void StartGroupScoreMoves(List<ScoreGroup> scoreGroups)
    {
        for (int i = 0; i < scoreBars.Count; i++)
        {
            ScoreBar scoreBar = scoreBars[i];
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
            scoreBar.Score = raceManager.RaceData.IsChase && firstRacer.LatestScore < ChaseScoreRange ? 0 : firstRacer.LatestScore;
            if (scoreBar.IsMoving || !firstRacer.IsRowMoving) continue;
            scoreBar.StartPosition.Y = firstRacer.RowStartPosition.Y + Standings.ScoreBarOffsetY;
            scoreBar.TargetPosition.Y = firstRacer.RowTargetPosition.Y + Standings.ScoreBarOffsetY;
            scoreBar.MoveElapsedSeconds = 0;
            scoreBar.IsMoving = scoreBar.MustShow = true;
            scoreBar.MustHide = false;
        }
    }

    // ---- Each frame

    /// <summary>Updates the ranks only every few seconds from now on. Before the first race they are updated in each frame, for test races.</summary>
    public void LimitRefreshRate() => refreshIntervalSeconds = RefreshSeconds;

    /// <summary>Updates the standings every few seconds, and moves the racers' rows in the frames between.</summary>
    public void Update()
    {
        secondsSinceRefresh += Clock.DeltaTime;
        isRefreshDue = secondsSinceRefresh > refreshIntervalSeconds;
        if (isRefreshDue)
        {
            secondsSinceRefresh = 0;
            RaceConnection.UpdateStandings();
        }
        else if (!IsResultShown)
        {
            MoveRows();
            MoveGroupScores();
        }
        if (IsResultShown) MoveRows();
    }

    /// <summary>Moves the racers' rows by one frame.</summary>
    private void MoveRows()
    {
        foreach (Racer racer in Racers)
        {
            if (racer.IsRowMoving) MoveRow(racer);
            if (IsResultShown) raceManager.ResultScreen.UpdateRacerRow(racer);
        }
    }

    private void MoveRow(Racer racer)
    {
        racer.RowMoveElapsedSeconds += Clock.DeltaTime;
        float x = RowX;
        if (racer.RowMoveElapsedSeconds >= racer.RowMoveDurationSeconds)
        {
            EndRowMove(racer);
            racer.Score = racer.LatestScore;
        }
        else
        {
            // During the race, a row first moves aside, then up or down, and then back.
            float delay = IsResultShown ? 0 : MoveAsideSeconds;
            float duration = RowMoveSeconds - 2 * delay;
            float time = Math.Clamp(racer.RowMoveElapsedSeconds - delay, 0, duration);
            racer.RowPosition.Y = EasingFunctions.InterpolateLinearly(time, racer.RowStartPosition.Y, racer.RowTargetPosition.Y, duration);
            x += racer.OvertakingColumn * MoveAsideWidth * GetMoveAsideFraction(racer.RowMoveElapsedSeconds);
        }
        if (!IsResultShown) raceManager.Display.GetNameText(racer).AnchoredPosition = new(x, racer.RowPosition.Y);
    }

    private static void EndRowMove(Racer racer)
    {
        racer.RowPosition.Y = racer.RowStartPosition.Y = racer.RowTargetPosition.Y;
        racer.IsRowMoving = false;
        racer.RowMoveElapsedSeconds = 0;
    }

    // Returns how far a row has moved aside: 0 at the beginning and at the end of its move, 1 in between.
    private static float GetMoveAsideFraction(float moveSeconds)
    {
        float secondsFromStartOrEnd = Math.Min(moveSeconds, RowMoveSeconds - moveSeconds);
        return Math.Clamp(secondsFromStartOrEnd / MoveAsideSeconds, 0, 1);
    }

    /// <summary>Animates the score above each group of racers: it fades out at the old position and in at the new one.</summary>
    private void MoveGroupScores()
    {
        for (int i = 0; i < scoreBars.Count; i++)
        {
            ScoreBar scoreBar = scoreBars[i];
            SceneObject scoreObject = raceManager.Display.GetGroupScore(i);
            if (scoreBar.MustShow || scoreBar.IsMoving) scoreObject.GetWidget<Text>("score").Value = FormatGroupScore(scoreBar.Score);
            if (scoreBar.MustShow)
            {
                scoreBar.IsAppearing = !scoreObject.IsActive;
                scoreObject.IsActive = true;
            }
            if (scoreBar.MustHide) scoreObject.IsActive = false;
            scoreBar.MustShow = scoreBar.MustHide = false;
            if (!scoreBar.IsMoving) continue;

            scoreBar.MoveElapsedSeconds = Math.Min(scoreBar.MoveElapsedSeconds + Clock.DeltaTime, RowMoveSeconds);
            bool isFirstHalf = scoreBar.MoveElapsedSeconds < RowMoveSeconds / 2;
            scoreBar.Position.Y = isFirstHalf ? scoreBar.StartPosition.Y : scoreBar.TargetPosition.Y;
            Widget widget = scoreObject.Get<Widget>()!;
            widget.AnchoredPosition = new(0, scoreBar.Position.Y);
            if (!scoreBar.IsAppearing && scoreBar.StartPosition.Y == scoreBar.TargetPosition.Y) widget.Alpha = 1;
            else if (scoreBar.IsAppearing && isFirstHalf) widget.Alpha = 0;
            else widget.Alpha = 1 - GetMoveAsideFraction(scoreBar.MoveElapsedSeconds);

            if (scoreBar.MoveElapsedSeconds < RowMoveSeconds) continue;
            scoreBar.StartPosition.Y = scoreBar.Position.Y;
            scoreBar.MoveElapsedSeconds = 0;
            scoreBar.IsMoving = false;
        }
    }

    // ---- The result screen

    /// <summary>Creates the rows of the result screen. They drop to their positions one by one in the next frames, the last rank first.</summary>
    public void ShowResultRows()
    {
        raceManager.ResultScreen.RemoveRacerRows();
        foreach (RacerGroup group in racerGroups)
            foreach (int seat in group.RacerNames.Keys) raceManager.ResultScreen.CreateRacerRow(Racers[seat - 1], seat);
        areRowsDropping = mustStartRowDrop = true;
    }

    /// <summary>Updates the rows of the result screen, until the race has ended for all racers.</summary>
    public void UpdateResult()
    {
        if (areRowsDropping) UpdateRowDrops();
        else if (!raceManager.ResultScreen.IsOpening && !raceManager.HasRaceEnded && raceManager.Controller is not null) Update();
    }

    private void UpdateRowDrops()
    {
        if (mustStartRowDrop) StartRowDrops();
        mustStartRowDrop = areRowsDropping = false;
        foreach (Racer racer in Racers)
        {
            if (racer.IsRowMoving) UpdateRowDrop(racer);
            areRowsDropping |= racer.IsRowMoving;
            raceManager.ResultScreen.UpdateRacerRow(racer);
            raceManager.ResultScreen.FadeInRacerRow(racer, racer.IsRowMoving ? racer.RowMoveElapsedSeconds / FadeInSeconds : 1);
        }
    }

    private void StartRowDrops()
    {
        UpdateRanks();
        float topRowY = Racers.Max(static racer => racer.RowTargetPosition.Y); // no row begins higher than this, because the header is there
        foreach (Racer racer in Racers)
        {
            racer.RowPosition.Y = racer.RowStartPosition.Y = Math.Min(topRowY, racer.RowTargetPosition.Y + DropHeight);
            racer.IsRowMoving = true;
            // A negative time delays the start of the animation.
            racer.RowMoveElapsedSeconds = -FirstDropDelaySeconds - NextDropDelaySeconds * (Racers.Count - racer.UniqueRank);
            racer.RowMoveDurationSeconds = RowMoveSeconds;
        }
    }

    private static void UpdateRowDrop(Racer racer)
    {
        bool wasWaiting = racer.RowMoveElapsedSeconds < 0;
        racer.RowMoveElapsedSeconds += Clock.DeltaTime;
        if (wasWaiting && racer.RowMoveElapsedSeconds >= 0) GameView.Hero.PlaySound(SoundEffect.ButtonClick, 0.3f);
        if (racer.RowMoveElapsedSeconds >= racer.RowMoveDurationSeconds) EndRowMove(racer);
        else
        {
            float time = Math.Max(0, racer.RowMoveElapsedSeconds);
            racer.RowPosition.Y = EasingFunctions.EaseOutBounce(
                time, racer.RowStartPosition.Y, racer.RowTargetPosition.Y, racer.RowMoveDurationSeconds);
        }
    }
}
