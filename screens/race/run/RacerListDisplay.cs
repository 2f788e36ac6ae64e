using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Shows the racers sorted by rank, and moves their rows when the ranks change. The rows are at the left edge of the screen during the race, and on the
/// result screen afterwards.
/// </summary>
internal sealed class RacerListDisplay(RaceManager raceManager, Screens screens)
{
    internal const float ResultListTopY = 40;

    internal const int MaxRacerCount = 8, TopRacerNameY = -30;
    private const float RacerNameX = 70, FirstDropDelaySeconds = 0.35f, NextDropDelaySeconds = 0.12f, WinnerDropDelaySeconds = 0.2f;

    /// <summary>The scores above the groups of racers. The first group has the lowest score.</summary>
    private List<GroupScoreDisplay> groupScoreDisplays = [];

    private bool mustStartRowDrops;

    private List<Racer> Racers => raceManager.Racers;
    private bool IsInRun => screens.CurrentScreen == GameScreen.InRun;
    private bool IsResultShown => screens.IsRaceResultShown;

    // ---- At the start of a race

    /// <summary>Removes the scores of the last race.</summary>
    public void ResetGroupScores() => groupScoreDisplays = [.. Enumerable.Range(0, MaxRacerCount).Select(static _ => new GroupScoreDisplay())];

    /// <summary>Shows the racers' names at the left edge, one below the other.</summary>
    public void ShowRacerNames()
    {
        IReadOnlyList<SceneObject> nameLines = raceManager.Display.RacerNameLines;
        int lineIndex = 0;
        foreach (int seat in raceManager.Standings.RacerGroups.SelectMany(static group => group.RacerNamesBySeatNumber.Keys))
        {
            Racer racer = Racers[seat - 1];
            float y = TopRacerNameY - RacerListLayout.RacerRowHeight * lineIndex;
            racer.RowAnimation.PlaceAt(y);
            SceneObject nameLine = nameLines[lineIndex++];
            nameLine.Name = racer.SeatNumber.ToString(CultureInfo.InvariantCulture);
            Text text = nameLine.Get<Text>()!;
            text.Value = racer.Name.ToLower(CultureInfo.CurrentCulture);
            text.AnchoredPosition = new(RacerNameX, y);
            text.Color = raceManager.GetRacerNameColor(racer);
            nameLine.IsActive = true;
        }
    }

    /// <summary>Shows the score 0 above the racers' names.</summary>
    public void ShowInitialGroupScore()
    {
        for (int groupIndex = 0; groupIndex < groupScoreDisplays.Count; groupIndex++)
        {
            SceneObject scoreObject = raceManager.Display.GetGroupScoreObject(groupIndex);
            Widget widget = scoreObject.Get<Widget>()!;
            widget.AnchoredPosition = new(0, TopRacerNameY + RacerListLayout.GroupScoreOffsetY);
            widget.Alpha = 1;
            scoreObject.IsActive = groupIndex == 0;
        }
        raceManager.Display.GetGroupScoreObject(0).GetWidget<Text>("score").Value = GroupScoreDisplay.FormatScore(0, raceManager.IsChaseRace);
    }

    // ---- New ranks

    /// <summary>Begins to move the racers' rows to the positions for their new ranks.</summary>
    public void OnRanksChanged(List<ScoreGroup> scoreGroups, RacerRanks[] ranks)
    {
        StartRowMoves(scoreGroups);
        if (IsInRun) UpdateGroupScores(scoreGroups);
        UpdateListPositions(ranks);
    }

    // Updates the position of each racer in the list, and plays a sound if the player has moved up or down.
    private void UpdateListPositions(RacerRanks[] ranks)
    {
        for (int racerIndex = 0; racerIndex < Racers.Count; racerIndex++)
        {
            Racer racer = Racers[racerIndex];
            int oldPosition = racer.PositionInList, newPosition = ranks[racerIndex].PositionInList;
            racer.MoveInList(newPosition);
            if (racer is { IsLocal: true, RowAnimation.IsMoving: true } && newPosition != oldPosition)
                raceManager.Run.Sounds.Play(newPosition < oldPosition ? SoundEffect.RankUp : SoundEffect.RankDown);
        }
    }

    // Starts moving the racers' rows to their new positions. During the race, a row that is still moving first completes its old move.
    private void StartRowMoves(List<ScoreGroup> scoreGroups)
    {
        int[] groupYPositions = RacerListLayout.GetGroupYPositions([.. scoreGroups.Select(static scoreGroup => scoreGroup.RacerIndices.Count)]);
        for (int groupIndex = 0; groupIndex < scoreGroups.Count; groupIndex++)
            for (int rowIndex = 0; rowIndex < scoreGroups[groupIndex].RacerIndices.Count; rowIndex++)
            {
                Racer racer = Racers[scoreGroups[groupIndex].RacerIndices[rowIndex]];
                if (IsResultShown) racer.RowAnimation.StartMove(ResultListTopY - raceManager.ResultScreen.RacerList.RowSpacing * racer.UniqueRank);
                else if (IsInRun && !racer.RowAnimation.IsMoving) racer.RowAnimation.StartMove(groupYPositions[groupIndex] - RacerListLayout.RacerRowHeight * rowIndex);
            }
        if (!IsInRun) return;

        float[] startYPositions = [.. Racers.Select(static racer => racer.RowAnimation.CurrentY)];
        float[] targetYPositions = [.. Racers.Select(static racer => racer.RowAnimation.TargetY)];
        int[] columns = RacerListLayout.AssignOvertakingColumns(startYPositions, targetYPositions);
        float columnWidth = RacerListLayout.GetColumnWidth(columns);
        for (int racerIndex = 0; racerIndex < columns.Length; racerIndex++)
            Racers[racerIndex].RowAnimation.SetOvertakingOffset(columns[racerIndex] * columnWidth);
    }

    // Moves the score above each group of racers together with the group, and hides the unused scores.
    private void UpdateGroupScores(List<ScoreGroup> scoreGroups)
    {
        for (int i = 0; i < groupScoreDisplays.Count; i++)
        {
            if (i >= scoreGroups.Count)
            {
                groupScoreDisplays[i].Hide();
                continue;
            }
            List<int> racerIndices = scoreGroups[i].RacerIndices;
            groupScoreDisplays[i].FollowGroup(Racers[racerIndices[0]].RowAnimation, GetDisplayedScore(racerIndices));
        }
    }

    // Returns the score to show above a group. In a chase, this is the lowest score in the group, or 0 in the lowest score range.
    private int GetDisplayedScore(List<int> racerIndices)
    {
        if (!raceManager.IsChaseRace) return Racers[racerIndices[0]].LatestScore;

        int lowestScore = racerIndices.Min(index => Racers[index].LatestScore);
        return lowestScore < RaceStandings.ChaseScoreRangeSize ? 0 : lowestScore;
    }

    // ---- Each frame

    /// <summary>Moves the racers' names during the race, and the scores above them.</summary>
    public void MoveNamesAndGroupScores()
    {
        MoveRacerRows();
        AnimateGroupScores();
    }

    /// <summary>Moves the racers' rows by one frame.</summary>
    public void MoveRacerRows()
    {
        foreach (Racer racer in Racers)
        {
            if (racer.RowAnimation.IsMoving) MoveRacerRow(racer);
            if (IsResultShown) raceManager.ResultScreen.RacerList.UpdateRow(racer);
        }
    }

    private void MoveRacerRow(Racer racer)
    {
        racer.UpdateRowAnimation(movesAside: !IsResultShown);
        if (!IsResultShown)
            raceManager.Display.GetRacerNameText(racer).AnchoredPosition = new(RacerNameX + racer.RowAnimation.OvertakingOffsetX, racer.RowAnimation.CurrentY);
    }

    private void AnimateGroupScores()
    {
        for (int i = 0; i < groupScoreDisplays.Count; i++) groupScoreDisplays[i].Update(raceManager.Display.GetGroupScoreObject(i), raceManager.IsChaseRace);
    }

    // ---- The result screen

    /// <summary>
    /// Creates the rows of the result screen. In the next frames, the rows drop to their positions one by one, the row of the last rank first.
    /// </summary>
    public void ShowResultRows()
    {
        raceManager.ResultScreen.RacerList.RemoveRows();
        foreach (RacerGroup group in raceManager.Standings.RacerGroups)
            foreach (int seat in group.RacerNamesBySeatNumber.Keys) raceManager.ResultScreen.RacerList.AddRow(Racers[seat - 1], seat);
        AreRowsDropping = mustStartRowDrops = true;
    }

    /// <summary>Whether the rows of the result screen are still dropping to their places.</summary>
    public bool AreRowsDropping { get; private set; }

    /// <summary>Drops the rows of the result screen by one frame.</summary>
    public void DropRows()
    {
        if (mustStartRowDrops) StartRowDrops();
        mustStartRowDrops = AreRowsDropping = false;
        foreach (Racer racer in Racers)
        {
            if (racer.RowAnimation.IsMoving && racer.RowAnimation.UpdateDropAndCheckStart()) raceManager.Run.Sounds.Play(SoundEffect.ButtonClick, 0.3f);
            AreRowsDropping |= racer.RowAnimation.IsMoving;
            raceManager.ResultScreen.RacerList.UpdateRow(racer);
            raceManager.ResultScreen.RacerList.FadeInRow(racer);
        }
    }

    private void StartRowDrops()
    {
        raceManager.Standings.UpdateRanks();
        float rowSpacing = raceManager.ResultScreen.RacerList.RowSpacing;
        foreach (Racer racer in Racers)
        {
            // Each row drops from the place of the row above it, which appears later, so that rows don't cover each other. The winner's row can't do this,
            // because the header is above it. Instead it appears at its own place, after the second row has left this place.
            bool isFirstRow = racer.UniqueRank == 1;
            float startY = racer.RowAnimation.TargetY + (isFirstRow ? 0 : rowSpacing);
            float delay = FirstDropDelaySeconds + NextDropDelaySeconds * (Racers.Count - racer.UniqueRank) + (isFirstRow ? WinnerDropDelaySeconds : 0);
            racer.RowAnimation.StartDrop(startY, delay);
        }
    }
}
