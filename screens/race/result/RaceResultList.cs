using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The list of the racers on the result screen of a race. Its rows are lower if there are many racers.</summary>
public sealed class RaceResultList : PanelComponent
{
    private const float MinRowSpacing = 20, MaxRowSpacing = 34, WideWindowMaxRowSpacing = 42, RowGap = 2;

    // The height of the board above and below its rows.
    private const float BoardHeaderHeight = 33, BoardBottomHeight = 12;

    // The part of the screen's height that stays free for the character below the board. In a wide window the character stands beside it.
    private const float FreeHeightFraction = 0.42f, MinBottomMargin = 50, WideWindowMinBottomMargin = 60;

    private readonly Dictionary<int, RacerResultRow> rowsBySeatNumber = [];
    private SceneObject rowContainer = null!;
    private Widget board = null!, coinColumnHeading = null!;
    private Canvas canvas = null!;
    private float rowHeight;
    private Vector2 lastWindowSize;

    // For each rank, the position from which the reward coins fly to the coin counter, in a layout of 320 × 480 units.
    private readonly List<Vector3> coinStartPositionsByRank = [.. ((int[])[392, 359, 328, 294, 262, 231, 200, 168]).Select(static y => new Vector3(286, y, 0))];

    /// <summary>The distance from one row to the next.</summary>
    internal float RowSpacing { get; private set; }

    /// <summary>The distance from the board to the lower edge of the screen.</summary>
    internal float HeightBelowBoard => canvas.Size.Y + board.AnchoredPosition.Y - board.Size.Y;

    internal Vector3 GetCoinStartPosition(int rank) => coinStartPositionsByRank[rank - 1];

    public override void OnCreated()
    {
        canvas = Object.FindInParents<Canvas>()!;
        board = Object.GetWidget<Widget>("Board");
        coinColumnHeading = Object.GetWidget<Widget>("Panel/Header/Coin");
        rowContainer = Object.GetWidget("playerscorelist_Gameover");
    }

    public override void FrameStep()
    {
        if (rowsBySeatNumber.Count > 0 && lastWindowSize != canvas.WindowSizeInUnits) AdaptToWindowSize();
    }

    internal void RemoveRows()
    {
        foreach (SceneObject row in rowContainer.Children.ToArray()) row.Destroy();
    }

    /// <summary>Adds the row of a racer. It stays hidden until the list is animated.</summary>
    internal void AddRow(Racer racer, int seatNumber)
    {
        if (rowContainer.Children.Count == 0)
        {
            rowsBySeatNumber.Clear();
            UpdateLayout(RaceManager.Racers.Count);
        }
        SceneObject rowObject = Panel.Load("MP_CanvasPrefabs/playerscoreentry_gameover", rowContainer);
        rowObject.Name = seatNumber.ToString(CultureInfo.InvariantCulture);
        rowObject.IsActive = false;
        RacerResultRow row = rowsBySeatNumber[seatNumber] = new(rowObject);
        row.SetHeight(rowHeight);
        row.UpdateTexts(racer, RaceManager);
    }

    internal void UpdateRow(Racer racer)
    {
        if (!rowsBySeatNumber.TryGetValue(racer.SeatNumber, out RacerResultRow? row)) return;
        row.UpdateTexts(racer, RaceManager);
        row.MoveTo(racer.RowAnimation.CurrentY);
    }

    internal void FadeInRow(Racer racer)
    {
        if (rowsBySeatNumber.TryGetValue(racer.SeatNumber, out RacerResultRow? row)) row.IncreaseOpacityTo(racer.RowAnimation.Opacity);
    }

    /// <summary>Updates the texts of all rows, and moves the rows to their final positions at once.</summary>
    internal void MoveRowsToFinalPositions()
    {
        foreach (Racer racer in RaceManager.Racers)
        {
            racer.RowAnimation.MoveToTargetAtOnce();
            UpdateRow(racer);
        }
    }

    private void AdaptToWindowSize()
    {
        float oldSpacing = RowSpacing;
        UpdateLayout(rowsBySeatNumber.Count);
        foreach (RacerResultRow row in rowsBySeatNumber.Values) row.SetHeight(rowHeight);
        foreach (Racer racer in RaceManager.Racers)
        {
            racer.RowAnimation.ScaleRowDistances(RowSpacing / oldSpacing, RacerListDisplay.ResultListTopY);
            UpdateRow(racer);
        }
    }

    private void UpdateLayout(int racerCount)
    {
        lastWindowSize = canvas.WindowSizeInUnits;
        float height = canvas.Size.Y, rowsTop = BoardHeaderHeight - board.AnchoredPosition.Y;
        (float maxBoardBottom, float maxSpacing) = canvas.HasSideSpace
            ? (height - WideWindowMinBottomMargin, WideWindowMaxRowSpacing)
            : (height * (1 - FreeHeightFraction) - MinBottomMargin, MaxRowSpacing);
        RowSpacing = Math.Clamp((maxBoardBottom - rowsTop - BoardBottomHeight) / racerCount, MinRowSpacing, maxSpacing);
        rowHeight = RowSpacing - RowGap;
        board.Size = board.Size with { Y = BoardHeaderHeight + racerCount * RowSpacing + BoardBottomHeight };

        float coinX = 320 * coinColumnHeading.GetScreenPosition().X / Screen.Width;
        for (int i = 0; i < coinStartPositionsByRank.Count; i++)
            coinStartPositionsByRank[i] = new(coinX, 480 * (1 - (rowsTop + (i + 0.5f) * RowSpacing) / height), 0);
    }
}
