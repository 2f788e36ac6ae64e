using System.Globalization;
using Wire;

namespace Game;

/// <summary>Ranks friends by their scores, finds new friends, and converts lists of ids for files and messages.</summary>
internal static class FriendLists
{
    private const int FriendIdLength = 10;

    /// <summary>Returns the friends' leaderboard in a reply of the server, or null if there is none.</summary>
    public static List<FriendEntry.JsonFriendList>? ParseFriendsLeaderboard(string serverReply) =>
        FriendsLeaderboard.Parse(serverReply)?.ConvertAll(static friend => new FriendEntry.JsonFriendList
        {
            Id = friend.Id, Name = friend.Name, ChaseScore = friend.ChaseScore, MissionScore = friend.MissionScore,
            LastCoinRequestTime = friend.LastCoinRequestTime,
        });

    public static List<FriendEntry> RankByChaseScore(IEnumerable<FriendEntry.JsonFriendList> friends) =>
        RankByScore(friends, static friend => friend.ChaseScore);

    /// <summary>Sorts the friends by mission score. The player's own score comes from this game, because the server's may be older.</summary>
    public static List<FriendEntry> RankByMissionScore(IEnumerable<FriendEntry.JsonFriendList> friends, string playerId, int playerScore) =>
        RankByScore(friends, friend => friend.Id == playerId ? playerScore : friend.MissionScore);

    private static List<FriendEntry> RankByScore(
        IEnumerable<FriendEntry.JsonFriendList> friends, Func<FriendEntry.JsonFriendList, int> getScore) =>
        [.. friends.OrderByDescending(getScore).Select((friend, index) => new FriendEntry
        {
            Id = friend.Id, Name = friend.Name, Score = getScore(friend).ToString(CultureInfo.InvariantCulture), Rank = index + 1,
        })];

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
