using System.Globalization;
using Wire;

namespace Game;

/// <summary>Puts friends in order, and finds out who of them is new.</summary>
internal static class FriendLists
{
    private const int IdLength = 10;

    /// <summary>The friends of a reply of the server, or null if it holds no list. Nobody has mail before the mail is read.</summary>
    public static List<QEL_FriendsList.JsonFriendList>? Read(string reply) => FriendsBoard.Read(reply)?.ConvertAll(static friend =>
        new QEL_FriendsList.JsonFriendList { u_id = friend.Id, name = friend.Name, c_scr = friend.Chase, m_scr = friend.Missions, Req_Time = friend.AskedAt });

    public static List<QEL_FriendsList> Chase(IEnumerable<QEL_FriendsList.JsonFriendList> friends) =>
        Ranked(friends, static friend => friend.c_scr);

    /// <summary>The player's own total is the one of now, not the one that the server has.</summary>
    public static List<QEL_FriendsList> Missions(IEnumerable<QEL_FriendsList.JsonFriendList> friends, string player, int total) =>
        Ranked(friends, friend => friend.u_id == player ? total : friend.m_scr);

    // Who has as many points as another keeps his place beside him.
    private static List<QEL_FriendsList> Ranked(IEnumerable<QEL_FriendsList.JsonFriendList> friends, Func<QEL_FriendsList.JsonFriendList, int> score) =>
        [.. friends.OrderByDescending(score).Select((friend, place) => new QEL_FriendsList
        {
            fbid = friend.u_id, name = friend.name, score = score(friend).ToString(CultureInfo.InvariantCulture), rank = place + 1,
        })];

    /// <summary>Who of a new list of friends has joined since the last one.</summary>
    /// <param name="now">All friends of today.</param>
    /// <param name="known">Those of the last list, as text: in a new installation it is empty.</param>
    /// <param name="before">Who was a friend once before: he brings no reward again.</param>
    /// <param name="onBoard">Who stands on the friends' board; the player himself too.</param>
    public static List<string> New(string now, string known, string before, IReadOnlyCollection<string> onBoard)
    {
        HashSet<string> old = [.. onBoard, .. Unquoted(before), .. known.Split(',')];
        // A board with the player alone tells nothing as long as he has had friends.
        return onBoard.Count == 1 && known.Length >= IdLength ? [] : [.. now.Split(',').Where(id => IsId(id) && !old.Contains(id))];
    }

    public static bool IsId(string text) => text.Length == IdLength;

    /// <summary>The ids of a list in which each stands in quotes.</summary>
    public static IEnumerable<string> Unquoted(string ids) => ids.Split(',').Select(static id => id.Trim('"')).Where(static id => id.Length > 0);
}
