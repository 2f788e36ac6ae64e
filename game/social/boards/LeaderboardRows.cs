using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Creates the rows of leaderboards. The row of the player shows the current score of the game, because the server may have an older one.
/// </summary>
internal static class LeaderboardRows
{
    /// <summary>Returns the rows of the friends' leaderboard, highest score first. Friends with equal scores keep their order.</summary>
    /// <param name="friends">The friends, including the player.</param>
    /// <param name="player">The id of the player.</param>
    /// <param name="score">The player's current score.</param>
    /// <param name="renumber">Whether to calculate the ranks from the current scores. Otherwise the ranks of the list remain.</param>
    public static List<QEL_ScrollData> Friends(IEnumerable<QEL_FriendsList> friends, string player, int score, bool renumber = false)
    {
        List<QEL_ScrollData> rows = SortByScore(friends.Select(friend =>
            CreateRow(friend.fbid, friend.rank, friend.name, friend.fbid == player ? FormatNumber(score) : friend.score ?? "")));
        if (renumber)
            for (int i = 0; i < rows.Count; i++) rows[i].Rank = FormatNumber(i + 1);
        return rows;
    }

    /// <summary>
    /// Returns the rows of a global leaderboard in the order of the server. After the best players, the server may add the player with a lower rank.
    /// </summary>
    public static List<QEL_ScrollData> World(IEnumerable<QEL_FriendsList.LeaderBoard_Global> board, string player, int score) =>
        [.. board.Select(row => CreateRow(row.UID, row.Rank, row.Name, FormatNumber(row.UID == player ? score : row.Score)))];

    public static List<QEL_ScrollData> SortByScore(IEnumerable<QEL_ScrollData> rows) => [.. rows.OrderByDescending(static row => ParseScore(row.Score))];

    /// <summary>Returns the name to display. If the player has none, it contains the number of the row.</summary>
    public static string Name(QEL_ScrollData row, int index) => string.IsNullOrEmpty(row.Name) ? $"PLAYER_{index + 1}" : row.Name;

    /// <summary>Shows a rank. If it has many digits, its widget becomes wider, and the widget of the name beside it becomes narrower.</summary>
    /// <param name="rank">The widget that shows the rank.</param>
    /// <param name="words">The rank as text.</param>
    /// <param name="name">The widget that shows the name.</param>
    /// <param name="narrow">The normal width of the rank's widget.</param>
    public static void WriteRank(Text rank, string words, Text name, float narrow)
    {
        const float Widest = 62;

        if (rank.Value == words) return;
        rank.Value = words;
        float before = rank.Size.X;
        rank.Size = rank.Size with { X = Widest }; // measure at full width, otherwise the text would already be reduced to fit
        float now = Math.Clamp(rank.TextSize.X, narrow, Widest), more = now - before;
        rank.Size = rank.Size with { X = now };
        rank.AnchoredPosition += new Vector2(more * rank.Pivot.X, 0);
        name.AnchoredPosition += new Vector2(more * (1 - name.Pivot.X), 0);
        name.Size -= new Vector2(more, 0);
    }

    private static QEL_ScrollData CreateRow(string id, int rank, string name, string score) =>
        new(id, FormatNumber(rank), name, score, Content.LoadPicture(QEL_Constants.defaultFB));

    private static string FormatNumber(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static int ParseScore(string score) =>
        int.TryParse(score, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
