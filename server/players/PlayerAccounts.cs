using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Wire;

namespace Serve;

/// <summary>The players and their friendships.</summary>
internal sealed class Players(Store store)
{
    private const int MaxFriends = 500; // the whole list of friends is sent in one reply

    // How many friend codes of each pending list are processed. Further ones are ignored, because a malicious client could occupy the database with them.
    // The limit is higher than the one for friends, because a list may also contain players who have ended the friendship meanwhile.
    private const int MaxCodesPerList = 2 * MaxFriends;

    private const int MaxSecretLength = 200;
    private const int MaxCachedSecrets = 100_000;

    // Cache of the hashed secrets, by friend code. A secret never changes, so the database is queried only once for each player. Players in this cache
    // can join races even while the database is unavailable.
    private readonly ConcurrentDictionary<string, string> secretHashes = new();

    /// <summary>Whether the text is a friend code: ten digits and capital letters, without 0 and O, which look alike.</summary>
    internal static bool IsFriendCode(string? text) =>
        text is { Length: 10 } && text.All(static letter => letter is >= '1' and <= '9' or >= 'A' and <= 'Z' and not 'O');

    /// <summary>
    /// Returns whether the secret belongs to the player. An unknown player is registered with this secret, unless <paramref name="mayRegister"/> returns
    /// false.
    /// </summary>
    internal async Task<bool> Authenticate(string? player, string? secret, Func<bool>? mayRegister = null)
    {
        if (!IsFriendCode(player) || secret is not { Length: >= 16 and <= MaxSecretLength }) return false;

        string hash = Hash(secret);
        if (!secretHashes.TryGetValue(player!, out string? storedHash))
        {
            storedHash = await store.RunAsync(work =>
            {
                if (work.SelectFirst($"select secret from Player where id = {player}", static row => row.GetString(0)) is { } existing)
                    return existing;
                if (mayRegister?.Invoke() == false) return null;
                work.Execute($"insert into Player (id, secret) values ({player}, {hash})");
                return hash;
            });
            if (storedHash is null) return false;
            if (secretHashes.Count >= MaxCachedSecrets) secretHashes.Clear();
            secretHashes[player!] = storedHash;
        }
        return CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(storedHash), Encoding.ASCII.GetBytes(hash));
    }

    internal Task<AddFriendResult> AddFriend(string player, string friend) => store.RunAsync(work =>
    {
        if (player == friend || !IsFriendCode(friend) || work.SelectNumber($"select 1 from Player where id = {friend}") is null)
            return AddFriendResult.Refused;
        // 1 for a friend, 0 for a former friend, null if the two have never been friends.
        long? isFriend = work.SelectNumber($"select now from Friend where player = {player} and friend = {friend}");
        if (isFriend == 1) return AddFriendResult.AlreadyFriends;
        if (HasMaxFriends(work, player) || HasMaxFriends(work, friend)) return AddFriendResult.Refused;

        long now = work.GetTimestamp();
        foreach ((string one, string other) in new[] { (player, friend), (friend, player) })
        {
            work.Execute($"""
                insert into Friend (player, friend, since, now) values ({one}, {other}, {now}, 1)
                on conflict (player, friend) do update set since = excluded.since, now = 1, before = 1
                """);
            MarkFriendsChanged(work, one);
            // A gift that wasn't claimed before the friendship ended is available again.
            if (work.SelectNumber($"select gifts from Friend where player = {one} and friend = {other}") > 0)
                MarkMailChanged(work, one);
        }
        return isFriend is null ? AddFriendResult.Added : AddFriendResult.AddedAgain;
    });

    /// <summary>
    /// Processes the pending lists of a player, and stores the reply in the same transaction. If the reply is lost and the game sends the same post
    /// again, it receives the stored reply, and nothing is changed. Invalid friend codes are ignored, because the game would repeat a post that fails.
    /// </summary>
    /// <param name="number">The number of the post, or null if the game has sent none.</param>
    internal Task<PendingReply> ProcessPendingLists(string player, long? number, PendingLists lists) => store.RunAsync(work =>
    {
        // A repeated post is recognized by its number and the hash of its text. The text itself isn't stored, because clients could fill the database
        // with long texts. Older databases still contain it.
        string text = lists.Write();
        string posted = Hash(text);
        if (number is not null && work.SelectFirst(
            $"select answer from Player where id = {player} and post = {number} and posted in ({posted}, {text})", static row => row.GetString(0)) is { } known)
            return PendingReply.Read(known)!;

        // Removals come last, because coins can only be requested from friends and sent to friends.
        int sends = ForEachFriend(lists.CoinGifts, friend => SendCoins(work, player, friend));
        int asks = ForEachFriend(lists.CoinRequests, friend => Ask(work, player, friend));
        int claims = ForEachFriend(lists.Claims, friend => Claim(work, player, friend));
        int removals = ForEachFriend(lists.Removals, friend => RemoveFriend(work, player, friend));
        var answer = new PendingReply(asks, sends, claims, removals);
        if (number is not null)
            work.Execute($"update Player set post = {number}, posted = {posted}, answer = {answer.Write()} where id = {player}");
        return answer;
    });

    internal Task<FriendsReply> Friends(string player) => store.RunAsync(work =>
    {
        var friends = work.Select(
            $"select friend, before, asks, gifts from Friend where player = {player} and now = 1 order by since, friend",
            static row => (Id: row.GetString(0), WasRemovedBefore: row.GetInt32(1) > 0, RequestsCoins: row.GetInt32(2) > 0, HasSentCoins: row.GetInt32(3) > 0));
        (string friendsTime, string mailTime) = work.Select(
            $"select friends_time, mail_time from Player where id = {player}", static row => ($"{row.GetInt64(0)}", $"{row.GetInt64(1)}"))[0];
        return new FriendsReply(
            string.Join(',', friends.Select(static friend => friend.Id)), friendsTime,
            FriendsReply.QuoteIds(friends.Where(static friend => friend.RequestsCoins).Select(static friend => friend.Id)),
            FriendsReply.QuoteIds(friends.Where(static friend => friend.HasSentCoins).Select(static friend => friend.Id)), mailTime,
            FriendsReply.QuoteIds(friends.Where(static friend => friend.WasRemovedBefore).Select(static friend => friend.Id)));
    });

    /// <summary>
    /// Returns the player and all friends, with their scores. The query uses "union all" instead of "or", because with "or" PostgreSQL would scan the
    /// whole table of players.
    /// </summary>
    internal Task<List<FriendRecord>> GetFriendsBoard(string player) => store.RunAsync(work => work.Select(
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
            CoinRequests = Math.Min(1, row.GetInt32(4)),
            CoinGifts = Math.Min(1, row.GetInt32(5)),
        }));

    internal Task Rename(string player, string name)
    {
        string clean = PlayerName.Clean(name);
        if (clean.Length == 0) return Task.CompletedTask;
        return store.RunAsync(work => work.Execute($"update Player set name = {clean} where id = {player} and name <> {clean}"));
    }

    private static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    // Runs an action for each friend code of a comma-separated list. Returns the result of the list for the reply.
    private static int ForEachFriend(string list, Action<string> action)
    {
        string[] ids = list.Split(',', StringSplitOptions.RemoveEmptyEntries);
        foreach (string id in ids.Distinct().Take(MaxCodesPerList)) action(id);
        return ids.Length > 0 ? PendingReply.Done : PendingReply.Nothing;
    }

    // Requests coins from a friend.
    private static void Ask(Store.Transaction work, string player, string friend)
    {
        if (work.Execute($"update Friend set asks = 1 where player = {friend} and friend = {player} and now = 1 and asks = 0") > 0)
            MarkMailChanged(work, friend);
    }

    // The coins cost the sender nothing, so they can only be sent to a friend who has asked for them, once for each request.
    private static void SendCoins(Store.Transaction work, string player, string friend)
    {
        if (work.Execute($"update Friend set asks = 0 where player = {player} and friend = {friend} and now = 1 and asks = 1") == 0)
            return;
        MarkMailChanged(work, player);
        work.Execute($"update Friend set gifts = gifts + 1 where player = {friend} and friend = {player}");
        MarkMailChanged(work, friend);
    }

    private static void Claim(Store.Transaction work, string player, string friend)
    {
        if (work.Execute($"update Friend set gifts = gifts - 1 where player = {player} and friend = {friend} and gifts > 0") > 0)
            MarkMailChanged(work, player);
    }

    private static void RemoveFriend(Store.Transaction work, string player, string friend)
    {
        if (work.Execute($"update Friend set now = 0, asks = 0 where player = {player} and friend = {friend} and now = 1") == 0) return;
        work.Execute($"update Friend set now = 0, asks = 0 where player = {friend} and friend = {player}");
        foreach (string one in new[] { player, friend })
        {
            MarkFriendsChanged(work, one);
            MarkMailChanged(work, one);
        }
    }

    private static bool HasMaxFriends(Store.Transaction work, string player) =>
        work.SelectNumber($"select count(*) from Friend where player = {player} and now = 1") >= MaxFriends;

    private static void MarkFriendsChanged(Store.Transaction work, string player) =>
        work.Execute($"update Player set friends_time = friends_time + 1 where id = {player}");

    private static void MarkMailChanged(Store.Transaction work, string player) =>
        work.Execute($"update Player set mail_time = mail_time + 1 where id = {player}");
}
