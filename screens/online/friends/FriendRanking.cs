using System.Globalization;
using Wire;

namespace Game;

/// <summary>Sorts the player's friends by their scores.</summary>
internal static class FriendRanking
{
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
}
