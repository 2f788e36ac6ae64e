using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Creates the rows of leaderboards. The player's row shows the score from this game, because the server's may be older.</summary>
internal static class LeaderboardRows
{
    /// <summary>The text colour of the player's own row.</summary>
    public static readonly Color OwnRowTextColor = new(1, 0.9215686f, 0.0156863f);

    /// <summary>Returns the rows of the friends' leaderboard, highest score first.</summary>
    /// <param name="friends">The friends, including the player.</param>
    /// <param name="playerId">The id of the player.</param>
    /// <param name="playerScore">The player's current score.</param>
    /// <param name="recalculatesRanks">Whether to calculate the ranks from the scores. Otherwise the friends keep their ranks.</param>
    public static List<ScoreRow> CreateFriendRows(
        IEnumerable<FriendEntry> friends, string playerId, int playerScore, bool recalculatesRanks = false)
    {
        List<ScoreRow> rows = SortByScore(friends.Select(friend =>
            CreateRow(friend.Id, friend.Rank, friend.Name, friend.Id == playerId ? FormatNumber(playerScore) : friend.Score ?? "")));
        if (recalculatesRanks)
            for (int i = 0; i < rows.Count; i++) rows[i].Rank = FormatNumber(i + 1);
        return rows;
    }

    /// <summary>Returns the rows of a global leaderboard. Below the best players, it may contain the player with a lower rank.</summary>
    public static List<ScoreRow> CreateGlobalRows(IEnumerable<FriendEntry.LeaderBoard_Global> leaderboard, string playerId, int playerScore) =>
        [.. leaderboard.Select(row => CreateRow(row.Id, row.Rank, row.Name, FormatNumber(row.Id == playerId ? playerScore : row.Score)))];

    public static List<ScoreRow> SortByScore(IEnumerable<ScoreRow> rows) => [.. rows.OrderByDescending(static row => ParseScore(row.Score))];

    /// <summary>Returns the player's name, or a numbered one such as "PLAYER_3" if there is none.</summary>
    public static string GetDisplayName(ScoreRow row, int rowIndex) => string.IsNullOrEmpty(row.Name) ? $"PLAYER_{rowIndex + 1}" : row.Name;

    /// <summary>Shows a rank. If it has many digits, its widget becomes wider, and the name beside it gets less room.</summary>
    /// <param name="rankWidget">The widget that shows the rank.</param>
    /// <param name="rankText">The rank as text.</param>
    /// <param name="nameWidget">The widget that shows the name.</param>
    /// <param name="normalWidth">The normal width of the rank's widget.</param>
    public static void ShowRankAndFitWidth(Text rankWidget, string rankText, Text nameWidget, float normalWidth)
    {
        const float MaxRankWidth = 62;

        if (rankWidget.Value == rankText) return;
        rankWidget.Value = rankText;
        float oldWidth = rankWidget.Size.X;
        rankWidget.Size = rankWidget.Size with { X = MaxRankWidth }; // measure at full width, otherwise the text would already be reduced to fit
        float newWidth = Math.Clamp(rankWidget.TextSize.X, normalWidth, MaxRankWidth), addedWidth = newWidth - oldWidth;
        rankWidget.Size = rankWidget.Size with { X = newWidth };
        rankWidget.AnchoredPosition += new Vector2(addedWidth * rankWidget.Pivot.X, 0);
        nameWidget.AnchoredPosition += new Vector2(addedWidth * (1 - nameWidget.Pivot.X), 0);
        nameWidget.Size -= new Vector2(addedWidth, 0);
    }

    private static ScoreRow CreateRow(string id, int rank, string name, string score) =>
        new(id, FormatNumber(rank), name, score, Content.LoadPicture(ScreenConstants.DefaultProfilePicturePath));

    private static string FormatNumber(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static int ParseScore(string score) =>
        int.TryParse(score, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
