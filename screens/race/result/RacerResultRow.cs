using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>A racer's row on the result screen of a race.</summary>
internal sealed class RacerResultRow
{
    private const float RowHeightForFullFontSize = 30, MaxUnstretchedRowHeight = 32, MinTwoLineRowHeight = 24, MinFontScale = 0.82f, MaxFontScale = 1.1f;
    private const float MaxNameWidth = 102, GlobalRankGap = 4, NameOffsetAboveRank = 4;

    private readonly SceneObject rowObject;
    private readonly Widget rowWidget;
    private readonly Text rankText, nameText, globalRankText, scoreText, statusText, pointsText, coinsText;
    private readonly (Text Text, float FontSize)[] originalFontSizes;

    // The layout of the text with the racer's leaderboard rank, in a row of normal height.
    private readonly Vector2 originalGlobalRankPosition;
    private readonly float originalGlobalRankFontSize;

    // Increases the distance between the name and the leaderboard rank in a high row.
    private float verticalStretchFactor = 1;

    // Whether the row is too low for two lines of text. The leaderboard rank is then beside the name, not below it.
    private bool isLowRow;

    // The racer's data when the texts were last updated.
    private (int Score, int RankWithTies, int UniqueRank, int GlobalRank, float Points, float Coins,
        bool HasFinished, bool HasLeft) lastShownState;

    public RacerResultRow(SceneObject rowObject)
    {
        this.rowObject = rowObject;
        rowWidget = rowObject.Get<Widget>()!;
        rowWidget.Alpha = 0;
        rowWidget.Pivot = new(0.5f, 0); // so that the first row begins at the same place, whatever the height of the rows is
        rankText = rowObject.GetWidget<Text>("Position");
        nameText = rowObject.GetWidget<Text>("PlayerName");
        globalRankText = rowObject.GetWidget<Text>("GlobalRank");
        scoreText = rowObject.GetWidget<Text>("Score");
        statusText = rowObject.GetWidget<Text>("Status");
        pointsText = rowObject.GetWidget<Text>("Points");
        coinsText = rowObject.GetWidget<Text>("coin_count");
        originalFontSizes = [.. new[] { rankText, nameText, scoreText, statusText, pointsText, coinsText }.Select(static text => (text, text.FontSize))];
        originalGlobalRankPosition = globalRankText.AnchoredPosition;
        originalGlobalRankFontSize = globalRankText.FontSize;
    }

    /// <summary>Sets the height of the row, and adapts the font sizes to it.</summary>
    public void SetHeight(float height)
    {
        rowWidget.Size = rowWidget.Size with { Y = height };
        isLowRow = height < MinTwoLineRowHeight;
        verticalStretchFactor = Math.Max(1, height / MaxUnstretchedRowHeight);
        float scale = Math.Clamp(height / RowHeightForFullFontSize, MinFontScale, 1) * Math.Min(verticalStretchFactor, MaxFontScale);
        foreach ((Text text, float size) in originalFontSizes) text.FontSize = size * scale;
        globalRankText.AnchoredPosition = originalGlobalRankPosition with { Y = originalGlobalRankPosition.Y * verticalStretchFactor };
        globalRankText.FontSize = originalGlobalRankFontSize * verticalStretchFactor;
        nameText.AnchoredPosition = nameText.AnchoredPosition with { Y = 0 };
        nameText.Size = nameText.Size with { X = MaxNameWidth };
        lastShownState = default; // so that the next update also places the name again
    }

    public void MoveTo(float y) => rowWidget.AnchoredPosition = new(0, y);

    /// <summary>
    /// Increases the opacity of the row to this value. A lower value has no effect, so that the row stays visible if a new rank restarts its animation.
    /// </summary>
    public void IncreaseOpacityTo(float opacity)
    {
        rowObject.IsActive |= opacity > 0;
        rowWidget.Alpha = Math.Clamp(opacity, rowWidget.Alpha, 1);
    }

    /// <summary>Updates the texts of the row if the racer's data has changed.</summary>
    public void UpdateTexts(Racer racer, RaceManager raceManager)
    {
        var currentState = (racer.LatestScore, racer.RankWithTies, racer.UniqueRank, racer.GlobalRank, racer.RewardPoints, racer.RewardCoins,
            racer.HasFinished, racer.HasLeft);
        if (currentState == lastShownState) return;
        lastShownState = currentState;
        rankText.Value = racer.HasLeft ? "#" : $"{racer.RankWithTies}";
        scoreText.Value = $"{racer.LatestScore}";
        if (racer.HasLeft) statusText.Value = ScreenTexts.LeftRace;
        else statusText.Value = !racer.HasFinished && !racer.IsLocal ? ScreenTexts.Playing : "";
        pointsText.Value = racer.HasLeft ? "0" : racer.RewardPoints.ToString(CultureInfo.InvariantCulture);
        coinsText.Value = racer.HasLeft ? "0" : racer.RewardCoins.ToString(CultureInfo.InvariantCulture);
        nameText.Value = racer.Name.ToUpper(CultureInfo.CurrentCulture);
        nameText.IsBold = racer is { IsLocal: true, UniqueRank: 1 };
        globalRankText.Value = racer.GlobalRank > 0 ? $"#{racer.GlobalRank}" : "";
        if (isLowRow) PlaceGlobalRankBesideName();
        else nameText.AnchoredPosition = nameText.AnchoredPosition with { Y = racer.GlobalRank > 0 ? NameOffsetAboveRank * verticalStretchFactor : 0 };
        pointsText.IsEnabled = coinsText.IsEnabled = statusText.Value.Length == 0;
        rowObject.GetWidget("Mine").IsActive = racer.IsLocal;
        Color textColor = raceManager.GetRacerNameColor(racer);
        foreach (Text text in (ReadOnlySpan<Text>)[rankText, nameText, scoreText, statusText, pointsText, coinsText]) text.Color = textColor;
        if (racer.IsLocal) globalRankText.Color = Color.White;
    }

    // The name shrinks only if there is too little room for it beside the leaderboard rank.
    private void PlaceGlobalRankBesideName()
    {
        float rankWidth = globalRankText.Value.Length > 0 ? GlobalRankGap + globalRankText.TextSize.X : 0;
        nameText.Size = nameText.Size with { X = MaxNameWidth - rankWidth };
        globalRankText.AnchoredPosition = new(nameText.AnchoredPosition.X + nameText.TextSize.X + GlobalRankGap, 0);
    }
}
