using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Wire;

namespace Serve;

/// <summary>Who plays, and who is whose friend.</summary>
internal sealed class Players(Store store)
{
    // A list of friends is one reply.
    private const int MostFriends = 500;
    private const int LongestSecret = 200;
    private const int MostRemembered = 100_000;

    // A code keeps its secret for good, so the store is asked for it once. While it is away, who was here before finds a race.
    private readonly ConcurrentDictionary<string, string> secrets = new();

    /// <summary>A friend code: digits and capital letters, without those that look alike.</summary>
    internal static bool IsCode(string? text) => text is { Length: 10 } && text.All(static letter => letter is >= '1' and <= '9' or >= 'A' and <= 'Z' and not 'O');

    /// <summary>Whether somebody is who he says. A code belongs to who comes with it first, if he may come.</summary>
    internal async Task<bool> Knows(string? player, string? secret, Func<bool>? mayCome = null)
    {
        if (!IsCode(player) || secret is not { Length: >= 16 and <= LongestSecret }) return false;

        string hash = Hash(secret);
        if (!secrets.TryGetValue(player!, out string? kept))
        {
            kept = await store.Do(work =>
            {
                if (work.First($"select secret from Player where id = {player}", static row => row.GetString(0)) is { } there) return there;
                if (mayCome?.Invoke() == false) return null;
                work.Run($"insert into Player (id, secret) values ({player}, {hash})");
                return hash;
            });
            if (kept is null) return false;
            if (secrets.Count >= MostRemembered) secrets.Clear();
            secrets[player!] = kept;
        }
        return CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(kept), Encoding.ASCII.GetBytes(hash));
    }

    internal Task<AddFriendResult> Befriend(string player, string friend) => store.Do(work =>
    {
        if (player == friend || !IsCode(friend) || work.Number($"select 1 from Player where id = {friend}") is null) return AddFriendResult.Refused;
        long? was = work.Number($"select now from Friend where player = {player} and friend = {friend}");
        if (was == 1) return AddFriendResult.OnListAlready;
        if (Full(work, player) || Full(work, friend)) return AddFriendResult.Refused;

        long now = work.Moment();
        foreach ((string one, string other) in new[] { (player, friend), (friend, player) })
        {
            work.Run($"""
                insert into Friend (player, friend, since, now) values ({one}, {other}, {now}, 1)
                on conflict (player, friend) do update set since = excluded.since, now = 1, before = 1
                """);
            FriendsChanged(work, one);
            // A gift that waited while they had parted is there again.
            if (work.Number($"select gifts from Friend where player = {one} and friend = {other}") > 0) MailChanged(work, one);
        }
        return was is null ? AddFriendResult.Added : AddFriendResult.JoinedBefore;
    });

    /// <summary>
    /// Does what a player has done to his friends, in one step with the answer: the same post again, because the answer was lost,
    /// gets that answer and changes nothing. An id that can't be served counts as done, or it would come for ever.
    /// </summary>
    internal Task<PendingReply> Post(string player, long? number, PendingLists lists) => store.Do(work =>
    {
        // Its hash is enough to know it again, and a stranger can't fill the store with it. Older files hold the text itself.
        string text = lists.Write(), posted = Hash(text);
        if (number is not null && work.First(
            $"select answer from Player where id = {player} and post = {number} and posted in ({posted}, {text})", static row => row.GetString(0)) is { } known)
            return PendingReply.Read(known)!;

        // An answer to an ask comes before a new ask, or it would answer that.
        int sends = Each(lists.Sends, friend => Give(work, player, friend));
        int asks = Each(lists.Asks, friend => Ask(work, player, friend));
        int claims = Each(lists.Claims, friend => Claim(work, player, friend));
        int removals = Each(lists.Removals, friend => Remove(work, player, friend));
        var answer = new PendingReply(asks, sends, claims, removals);
        if (number is not null) work.Run($"update Player set post = {number}, posted = {posted}, answer = {answer.Write()} where id = {player}");
        return answer;
    });

    internal Task<FriendsReply> Friends(string player) => store.Do(work =>
    {
        var friends = work.All(
            $"select friend, before, asks, gifts from Friend where player = {player} and now = 1 order by since, friend",
            static row => (Id: row.GetString(0), Before: row.GetInt32(1) > 0, Asks: row.GetInt32(2) > 0, Sent: row.GetInt32(3) > 0));
        (string friendsTime, string mailTime) = work.All(
            $"select friends_time, mail_time from Player where id = {player}", static row => ($"{row.GetInt64(0)}", $"{row.GetInt64(1)}"))[0];
        return new FriendsReply(
            string.Join(',', friends.Select(static friend => friend.Id)), friendsTime,
            FriendsReply.Quoted(friends.Where(static friend => friend.Asks).Select(static friend => friend.Id)),
            FriendsReply.Quoted(friends.Where(static friend => friend.Sent).Select(static friend => friend.Id)), mailTime,
            FriendsReply.Quoted(friends.Where(static friend => friend.Before).Select(static friend => friend.Id)));
    });

    /// <summary>The player's friends and he himself. Asked for with "or", PostgreSQL would read through all players.</summary>
    internal Task<List<FriendRecord>> Board(string player) => store.Do(work => work.All(
        $"""
        select p.id, p.name, coalesce(c.score, 0), coalesce(m.score, 0), coalesce(f.asks, 0), coalesce(f.gifts, 0)
        from Player p
        left join Friend f on f.player = {player} and f.friend = p.id
        left join Score c on c.player = p.id and c.board = {Boards.Chase}
        left join Score m on m.player = p.id and m.board = {Boards.Missions}
        where p.id in (select friend from Friend where player = {player} and now = 1 union all select {player})
        order by coalesce(c.at, 0), p.id
        """,
        static row => new FriendRecord(row.GetString(0), row.GetString(1), row.GetInt32(2), row.GetInt32(3))
        {
            AskedForCoins = Math.Min(1, row.GetInt32(4)),
            SentCoins = Math.Min(1, row.GetInt32(5)),
        }));

    internal Task Rename(string player, string name)
    {
        string clean = PlayerName.Clean(name);
        return clean.Length == 0 ? Task.CompletedTask : store.Do(work => work.Run($"update Player set name = {clean} where id = {player} and name <> {clean}"));
    }

    private static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    private static int Each(string list, Action<string> deed)
    {
        string[] ids = list.Split(',', StringSplitOptions.RemoveEmptyEntries);
        foreach (string id in ids.Distinct().Take(MostFriends)) deed(id);
        return ids.Length > 0 ? PendingReply.Done : PendingReply.Nothing;
    }

    private static void Ask(Store.Work work, string player, string friend)
    {
        if (work.Run($"update Friend set asks = 1 where player = {friend} and friend = {player} and now = 1 and asks = 0") > 0) MailChanged(work, friend);
    }

    // Coins are a gift of the game, so there are only as many as somebody has asked for.
    private static void Give(Store.Work work, string player, string friend)
    {
        if (work.Run($"update Friend set asks = 0 where player = {player} and friend = {friend} and now = 1 and asks = 1") == 0) return;
        MailChanged(work, player);
        work.Run($"update Friend set gifts = gifts + 1 where player = {friend} and friend = {player}");
        MailChanged(work, friend);
    }

    private static void Claim(Store.Work work, string player, string friend)
    {
        if (work.Run($"update Friend set gifts = gifts - 1 where player = {player} and friend = {friend} and gifts > 0") > 0) MailChanged(work, player);
    }

    private static void Remove(Store.Work work, string player, string friend)
    {
        if (work.Run($"update Friend set now = 0, asks = 0 where player = {player} and friend = {friend} and now = 1") == 0) return;
        work.Run($"update Friend set now = 0, asks = 0 where player = {friend} and friend = {player}");
        foreach (string one in new[] { player, friend })
        {
            FriendsChanged(work, one);
            MailChanged(work, one);
        }
    }

    private static bool Full(Store.Work work, string player) => work.Number($"select count(*) from Friend where player = {player} and now = 1") >= MostFriends;

    private static void FriendsChanged(Store.Work work, string player) => work.Run($"update Player set friends_time = friends_time + 1 where id = {player}");

    private static void MailChanged(Store.Work work, string player) => work.Run($"update Player set mail_time = mail_time + 1 where id = {player}");
}
