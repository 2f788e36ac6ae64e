using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Turns friends and the best of the world into the rows of a board. The player's own row shows his score of now.</summary>
internal static class BoardRows
{
    /// <summary>The best first. Who has as many points as another keeps his place beside him.</summary>
    /// <param name="renumber">Ranks follow the scores of now; else they stay as the list has them.</param>
    public static List<QEL_ScrollData> Friends(IEnumerable<QEL_FriendsList> friends, string player, int score, bool renumber = false)
    {
        List<QEL_ScrollData> rows = Sorted(friends.Select(friend =>
            Row(friend.fbid, friend.rank, friend.name, friend.fbid == player ? Text(score) : friend.score ?? "")));
        if (renumber)
            for (int i = 0; i < rows.Count; i++) rows[i].Rank = Text(i + 1);
        return rows;
    }

    /// <summary>In the server's order, which also knows places further down.</summary>
    public static List<QEL_ScrollData> World(IEnumerable<QEL_FriendsList.LeaderBoard_Global> best, string player, int score) =>
        [.. best.Select(one => Row(one.UID, one.Rank, one.Name, Text(one.UID == player ? score : one.Score)))];

    public static List<QEL_ScrollData> Sorted(IEnumerable<QEL_ScrollData> rows) => [.. rows.OrderByDescending(static row => Number(row.Score))];

    /// <summary>What a row is called: somebody without a name by the place at which he is shown, from 0.</summary>
    public static string Name(QEL_ScrollData row, int place) => string.IsNullOrEmpty(row.Name) ? $"PLAYER_{place + 1}" : row.Name;

    /// <summary>Writes a rank. One of many digits takes its room from the name beside it.</summary>
    /// <param name="narrow">How wide ranks are as a rule.</param>
    public static void WriteRank(Text rank, string words, Text name, float narrow)
    {
        const float Widest = 62;

        if (rank.Words == words) return;
        rank.Words = words;
        float before = rank.Size.X;
        rank.Size = rank.Size with { X = Widest }; // or it would tell how wide it is once shrunk
        float now = Math.Clamp(rank.Needed.X, narrow, Widest), more = now - before;
        rank.Size = rank.Size with { X = now };
        rank.Place += new Vector2(more * rank.Pivot.X, 0);
        name.Place += new Vector2(more * (1 - name.Pivot.X), 0);
        name.Size -= new Vector2(more, 0);
    }

    private static QEL_ScrollData Row(string id, int rank, string name, string score) =>
        new(id, Text(rank), name, score, Content.Picture(QEL_Constants.defaultFB));

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static int Number(string score) =>
        int.TryParse(score, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
