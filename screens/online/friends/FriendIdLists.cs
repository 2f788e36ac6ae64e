namespace Game;

/// <summary>Finds new friends by their ids, and converts lists of ids for files and messages.</summary>
internal static class FriendIdLists
{
    private const int FriendIdLength = 10;

    /// <summary>Returns the ids of friends who are new since the previous friends list.</summary>
    /// <param name="friendIds">The ids of all current friends.</param>
    /// <param name="previousFriendIds">The ids in the previous friends list. Empty in a new installation.</param>
    /// <param name="restoredFriendIds">
    /// The ids of friends who had been removed and were added again. The player gets no second reward for these friends.
    /// </param>
    /// <param name="leaderboardIds">The ids on the friends' leaderboard, including the player's own.</param>
    public static List<string> FindNewFriendIds(
        IEnumerable<string> friendIds, IReadOnlyCollection<string> previousFriendIds, IEnumerable<string> restoredFriendIds,
        IReadOnlyCollection<string> leaderboardIds)
    {
        // If there were friends before, but the leaderboard contains only the player, it hasn't been loaded yet.
        if (leaderboardIds.Count == 1 && previousFriendIds.Any(IsFriendId)) return [];

        HashSet<string> knownIds = [.. leaderboardIds, .. restoredFriendIds, .. previousFriendIds];
        return [.. friendIds.Where(id => IsFriendId(id) && !knownIds.Contains(id))];
    }

    public static bool IsFriendId(string text) => text.Length == FriendIdLength;

    // ---- Lists of ids in files and in messages to and from the server

    /// <summary>Returns the ids in a text such as id1,id2.</summary>
    public static List<string> ParseIds(string commaSeparatedIds) => commaSeparatedIds.Length > 0 ? [.. commaSeparatedIds.Split(',')] : [];

    /// <summary>Returns a text such as id1,id2.</summary>
    public static string JoinIds(IEnumerable<string> ids) => string.Join(',', ids);

    /// <summary>Returns the ids in a text such as "id1","id2".</summary>
    public static List<string> ParseQuotedIds(string commaSeparatedIds) =>
        [.. commaSeparatedIds.Split(',').Select(static id => id.Trim('"')).Where(static id => id.Length > 0)];
}
