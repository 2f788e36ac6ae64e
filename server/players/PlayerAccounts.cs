using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Wire;

namespace Serve;

/// <summary>The players and their friendships.</summary>
internal sealed class PlayerAccounts(PlayerDatabase database)
{
    private const int MaxFriends = 500; // the whole list of friends is sent in one reply

    // How many others can add a player within 24 hours. Players don't have to agree, so invented players could otherwise fill somebody's friends list at
    // once. The player can still add friends, also those who were refused.
    private const int MaxNewFriendsByOthersPerDay = 50;

    // The maximum number of friend codes that are processed in each list, so that a malicious client can't occupy the database. Higher than the
    // maximum number of friends, because a list may also contain former friends.
    private const int MaxFriendCodesPerList = 2 * MaxFriends;

    // How much older than the latest post a delayed post can be. The number of a post is the time in milliseconds when the game has created it. The game may
    // send it only days later.
    private const long MaxPostAgeMilliseconds = 30 * TimeSpan.MillisecondsPerDay;

    private const int MaxSecretLength = 200;
    private const int MaxCachedSecrets = 100_000;

    // Cache of the hashed secrets, by friend code. Secrets never change. Players in this cache can join races even while the database is unavailable.
    private readonly ConcurrentDictionary<string, string> cachedSecretHashes = new();

    /// <summary>Whether the text is a friend code: ten digits and capital letters, without 0 and O, which look alike.</summary>
    internal static bool IsFriendCode(string? text) =>
        text is { Length: 10 } && text.All(static character => character is >= '1' and <= '9' or >= 'A' and <= 'Z' and not 'O');

    /// <summary>
    /// Returns whether the secret belongs to the player. An unknown player is registered with this secret, unless <paramref name="canRegister"/> returns false.
    /// </summary>
    internal async Task<bool> TryAuthenticate(string? playerId, string? secret, Func<bool>? canRegister = null)
    {
        if (!IsFriendCode(playerId) || secret is not { Length: >= 16 and <= MaxSecretLength }) return false;

        string secretHash = ComputeHash(secret);
        if (!cachedSecretHashes.TryGetValue(playerId!, out string? storedHash))
        {
            storedHash = await database.RunAsync(transaction =>
            {
                if (transaction.SelectFirst($"select secret from Player where id = {playerId}", static row => row.GetString(0)) is { } existingHash)
                    return existingHash;
                if (canRegister?.Invoke() == false) return null;
                transaction.Execute($"insert into Player (id, secret) values ({playerId}, {secretHash})");
                return secretHash;
            });
            if (storedHash is null) return false;
            if (cachedSecretHashes.Count >= MaxCachedSecrets) cachedSecretHashes.Clear();
            cachedSecretHashes[playerId!] = storedHash;
        }
        return CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(storedHash), Encoding.ASCII.GetBytes(secretHash));
    }

    internal Task<AddFriendResult> AddFriend(string playerId, string friendId) => database.RunAsync(transaction =>
    {
        if (playerId == friendId || !IsFriendCode(friendId) || transaction.SelectNumber($"select 1 from Player where id = {friendId}") is null)
            return AddFriendResult.Refused;
        // 1 for a friend, 0 for a former friend, null if the two have never been friends.
        long? friendState = transaction.SelectNumber($"select now from Friend where player = {playerId} and friend = {friendId}");
        if (friendState == 1) return AddFriendResult.AlreadyFriends;
        if (HasMaxFriends(transaction, playerId) || HasMaxFriends(transaction, friendId) || WasAddedTooOften(transaction, friendId, playerId))
            return AddFriendResult.Refused;

        long timestamp = transaction.GetUniqueTimestamp();
        foreach ((string ownerId, string otherId, int isAddedByOther) in new[] { (playerId, friendId, 0), (friendId, playerId, 1) })
        {
            transaction.Execute($"""
                insert into Friend (player, friend, since, now, added_by_friend) values ({ownerId}, {otherId}, {timestamp}, 1, {isAddedByOther})
                on conflict (player, friend) do update set since = excluded.since, now = 1, before = 1, added_by_friend = excluded.added_by_friend
                """);
            MarkFriendsChanged(transaction, ownerId);
            // An unclaimed gift from an earlier friendship is available again.
            if (transaction.SelectNumber($"select gifts from Friend where player = {ownerId} and friend = {otherId}") > 0)
                MarkMailChanged(transaction, ownerId);
        }
        return friendState is null ? AddFriendResult.Added : AddFriendResult.AddedAgain;
    });

    /// <summary>
    /// Processes the pending actions of a player, and stores the reply in the same transaction. If the game sends the same post again, because the reply
    /// was lost, it receives the stored reply and nothing is changed. Invalid friend codes are ignored, because the game would repeat a post that fails.
    /// </summary>
    /// <param name="postNumber">The number of the post, or null if the game has sent none.</param>
    internal Task<PendingFriendActionsReply> ProcessPendingActions(string playerId, long? postNumber, PendingFriendActions pendingActions) =>
        database.RunAsync(transaction => ProcessPendingActions(transaction, playerId, postNumber, pendingActions));

    private static PendingFriendActionsReply ProcessPendingActions(
        PlayerDatabase.DatabaseTransaction transaction, string playerId, long? postNumber, PendingFriendActions pendingActions)
    {
        // A repeated post is recognized by its number and the hash of its text. Older databases contain the text instead of the hash.
        string actionsText = pendingActions.Serialize();
        string actionsHash = ComputeHash(actionsText);
        if (postNumber is not null && FindStoredReply() is { } storedReply) return PendingFriendActionsReply.Parse(storedReply)!;
        if (postNumber is not null && HasNewerPost()) return PendingFriendActionsReply.NothingProcessed;

        // Friends are removed last, because coins can only be requested from friends and sent to friends.
        int giftResult = ProcessFriendCodes(pendingActions.CoinGiftReceiverIds, friend => SendCoins(transaction, playerId, friend));
        int requestResult = ProcessFriendCodes(pendingActions.CoinRequestReceiverIds, friend => RequestCoins(transaction, playerId, friend));
        int claimResult = ProcessFriendCodes(pendingActions.ClaimedGiftSenderIds, friend => ClaimGift(transaction, playerId, friend));
        int removalResult = ProcessFriendCodes(pendingActions.RemovedFriendIds, friend => RemoveFriend(transaction, playerId, friend));
        var reply = new PendingFriendActionsReply(requestResult, giftResult, claimResult, removalResult);
        if (postNumber is not null)
            transaction.Execute($"update Player set post = {postNumber}, posted = {actionsHash}, answer = {reply.Serialize()} where id = {playerId}");
        return reply;

        // A post can be delayed by the network, or by a machine that stops responding for a while. The game has then sent it again and received the reply, so
        // the delayed post must not be processed too. A post with a much lower number is new: the player has corrected a clock that was fast.
        bool HasNewerPost() => transaction.SelectNumber(
            $"select 1 from Player where id = {playerId} and post > {postNumber} and post < {postNumber + MaxPostAgeMilliseconds}") is not null;

        string? FindStoredReply() => transaction.SelectFirst(
            $"select answer from Player where id = {playerId} and post = {postNumber} and posted in ({actionsHash}, {actionsText})",
            static row => row.GetString(0));
    }

    internal Task<FriendsReply> GetFriendsAndMail(string playerId) => database.RunAsync(transaction =>
    {
        var friends = transaction.Select(
            $"select friend, before, asks, gifts from Friend where player = {playerId} and now = 1 order by since, friend",
            static row => (Id: row.GetString(0), WasRemovedBefore: row.GetInt32(1) > 0, RequestsCoins: row.GetInt32(2) > 0, HasSentCoins: row.GetInt32(3) > 0));
        (string friendsVersion, string mailVersion) = transaction.Select(
            $"select friends_time, mail_time from Player where id = {playerId}", static row => ($"{row.GetInt64(0)}", $"{row.GetInt64(1)}"))[0];
        return new FriendsReply(
            string.Join(',', friends.Select(static friend => friend.Id)), friendsVersion,
            FriendsReply.QuoteIds(friends.Where(static friend => friend.RequestsCoins).Select(static friend => friend.Id)),
            FriendsReply.QuoteIds(friends.Where(static friend => friend.HasSentCoins).Select(static friend => friend.Id)), mailVersion,
            FriendsReply.QuoteIds(friends.Where(static friend => friend.WasRemovedBefore).Select(static friend => friend.Id)));
    });

    /// <summary>
    /// Returns the scores of the requested players, if they are the player or friends. Friends who haven't been requested are left out: the game doesn't
    /// know them yet, and pays no reward for a new friend who is on the leaderboard before it has received the new friends list.
    /// </summary>
    /// <param name="requestedIds">Friend codes, separated by commas.</param>
    internal async Task<List<FriendRecord>> GetFriendsLeaderboard(string playerId, string requestedIds)
    {
        HashSet<string> requestedIdSet = [.. requestedIds.Split(',')];
        List<FriendRecord> friends = await GetPlayerAndFriends(playerId);
        return friends.FindAll(friend => requestedIdSet.Contains(friend.Id));
    }

    // The query uses "union all", because with "or" PostgreSQL would scan the whole table of players.
    private Task<List<FriendRecord>> GetPlayerAndFriends(string playerId) => database.RunAsync(transaction => transaction.Select(
        $"""
        select p.id, p.name, coalesce(c.score, 0), coalesce(m.score, 0), coalesce(f.asks, 0), coalesce(f.gifts, 0)
        from Player p
        left join Friend f on f.player = {playerId} and f.friend = p.id
        left join Score c on c.player = p.id and c.board = {LeaderboardIds.Chase}
        left join Score m on m.player = p.id and m.board = {LeaderboardIds.Mission}
        where p.id in (select friend from Friend where player = {playerId} and now = 1 union all select {playerId})
        order by coalesce(c.at, 0), p.id
        """,
        static row => new FriendRecord(row.GetString(0), row.GetString(1), row.GetInt32(2), row.GetInt32(3))
        {
            ReceivedCoinRequestCount = Math.Min(1, row.GetInt32(4)),
            ReceivedCoinGiftCount = Math.Min(1, row.GetInt32(5)),
        }));

    internal Task SetPlayerName(string playerId, string name)
    {
        string cleanName = PlayerName.RemoveForbiddenCharacters(name);
        if (cleanName.Length == 0) return Task.CompletedTask;
        return database.RunAsync(transaction =>
        {
            int changedRows = transaction.Execute($"update Player set name = {cleanName} where id = {playerId} and name <> {cleanName}");
            // The friends' games request all names again when their friends list has changed.
            if (changedRows > 0)
                transaction.Execute(
                    $"update Player set friends_time = friends_time + 1 where id in (select friend from Friend where player = {playerId} and now = 1)");
            return changedRows;
        });
    }

    private static string ComputeHash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    // Runs an action for each friend code of a comma-separated list. Returns the result code of the list.
    private static int ProcessFriendCodes(string commaSeparatedFriendCodes, Action<string> friendAction)
    {
        string[] friendIds = commaSeparatedFriendCodes.Split(',', StringSplitOptions.RemoveEmptyEntries);
        foreach (string friendId in friendIds.Distinct().Take(MaxFriendCodesPerList)) friendAction(friendId);
        return friendIds.Length > 0 ? PendingFriendActionsReply.ProcessedResultCode : PendingFriendActionsReply.EmptyListResultCode;
    }

    private static void RequestCoins(PlayerDatabase.DatabaseTransaction transaction, string playerId, string friendId)
    {
        if (transaction.Execute($"update Friend set asks = 1 where player = {friendId} and friend = {playerId} and now = 1 and asks = 0") > 0)
            MarkMailChanged(transaction, friendId);
    }

    // Coins cost the sender nothing, so they can only be sent once for each request of a friend.
    private static void SendCoins(PlayerDatabase.DatabaseTransaction transaction, string playerId, string friendId)
    {
        if (transaction.Execute($"update Friend set asks = 0 where player = {playerId} and friend = {friendId} and now = 1 and asks = 1") == 0)
            return;
        MarkMailChanged(transaction, playerId);
        transaction.Execute($"update Friend set gifts = gifts + 1 where player = {friendId} and friend = {playerId}");
        MarkMailChanged(transaction, friendId);
    }

    private static void ClaimGift(PlayerDatabase.DatabaseTransaction transaction, string playerId, string friendId)
    {
        if (transaction.Execute($"update Friend set gifts = gifts - 1 where player = {playerId} and friend = {friendId} and gifts > 0") > 0)
            MarkMailChanged(transaction, playerId);
    }

    private static void RemoveFriend(PlayerDatabase.DatabaseTransaction transaction, string playerId, string friendId)
    {
        if (transaction.Execute($"update Friend set now = 0, asks = 0 where player = {playerId} and friend = {friendId} and now = 1") == 0) return;
        transaction.Execute($"update Friend set now = 0, asks = 0 where player = {friendId} and friend = {playerId}");
        foreach (string changedId in new[] { playerId, friendId })
        {
            MarkFriendsChanged(transaction, changedId);
            MarkMailChanged(transaction, changedId);
        }
    }

    private static bool HasMaxFriends(PlayerDatabase.DatabaseTransaction transaction, string playerId) =>
        transaction.SelectNumber($"select count(*) from Friend where player = {playerId} and now = 1") >= MaxFriends;

    // Friends who were removed again count too. Otherwise, invented players could add and remove themselves to make room for others. Friendships from the
    // future, which exist after the system time was set back, don't count.
    private static bool WasAddedTooOften(PlayerDatabase.DatabaseTransaction transaction, string playerId, string newFriendId)
    {
        long now = DateTime.UtcNow.Ticks;
        return transaction.SelectNumber($"""
            select count(*) from Friend
            where player = {playerId} and friend <> {newFriendId} and added_by_friend = 1 and since between {now - TimeSpan.TicksPerDay} and {now}
            """) >= MaxNewFriendsByOthersPerDay;
    }

    private static void MarkFriendsChanged(PlayerDatabase.DatabaseTransaction transaction, string playerId) =>
        transaction.Execute($"update Player set friends_time = friends_time + 1 where id = {playerId}");

    private static void MarkMailChanged(PlayerDatabase.DatabaseTransaction transaction, string playerId) =>
        transaction.Execute($"update Player set mail_time = mail_time + 1 where id = {playerId}");
}
