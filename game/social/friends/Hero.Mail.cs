namespace Game;

// Mail between friends, who ask each other for coins (requests) and send coins (gifts).
public sealed partial class Hero
{
    /// <summary>The ids of friends who have asked for coins, and of those who have sent some. Each id is in quotes.</summary>
    public string CoinRequesterIds = "", CoinSenderIds = "";

    /// <summary>The value of <see cref="CoinRequesterIds"/> before the current post. If the post fails, its requests are restored from here.</summary>
    private string coinRequesterIdsBeforePost = "";

    /// <summary>The friends in the mail box: those who have asked for coins, and those who have sent some.</summary>
    public List<FriendEntry> CoinRequesters = [], CoinSenders = [];

    /// <summary>When the player last asked each friend for coins, in seconds. The keys are the friends' ids.</summary>
    public Dictionary<string, string> AskTimes = [];

    /// <summary>A counter that increases whenever new mail or the names of friends have arrived.</summary>
    internal int MailChangeCount;

    /// <summary>The index of the next robber whom the player has to catch. It equals the number of caught robbers.</summary>
    public int CaughtRobberCount;

    internal void UpdateCaughtRobberCount() => CaughtRobberCount = RobberStatistics.Count(static robber => robber.CatchCount > 0);

    /// <summary>Updates the lists of the mail box from the latest mail.</summary>
    internal void UpdateMailLists()
    {
        MarkCoinRequesters(CoinRequesterIds);
        MarkCoinSenders(CoinSenderIds);
        CreateMailLists();
    }

    /// <summary>Requests friends and mail, unless the last reply is recent enough.</summary>
    internal void RequestNewMail(string pathTrace)
    {
        if (IsOnline() && ServerRequests.CanSendRequest(ServerRequestKind.Mail)) RequestFriendsAndMail(pathTrace);
    }

    /// <summary>Updates the number of messages that the home screen shows.</summary>
    internal void UpdateMailCount()
    {
        IEnumerable<string> asks = FriendLists.ParseQuotedIds(CoinRequesterIds).Except(Outbox.ParseIds(Outbox.Current.CoinGifts));
        IEnumerable<string> gifts = FriendLists.ParseQuotedIds(CoinSenderIds).Except(Outbox.ParseIds(Outbox.Current.ClaimedGifts));
        GameView.Mails = [.. asks.Concat(gifts).Concat(NewFriendIds).Select(static id => new SelectableFriend { FriendId = id })];
    }

    /// <summary>Marks the friends who have asked for coins.</summary>
    private void MarkCoinRequesters(string quotedIds)
    {
        if (quotedIds.Length == 0) return;
        foreach (FriendEntry.JsonFriendList friend in Friends) friend.HasRequestedCoins = false;
        // Skip requests that the player has already answered, because the server may not know this yet.
        foreach (string id in FriendLists.ParseQuotedIds(quotedIds).Except(Outbox.ParseIds(Outbox.Current.CoinGifts)))
            if (FindFriend(id) is { } friend) friend.HasRequestedCoins = true;
    }

    /// <summary>Marks the friends who have sent coins.</summary>
    private void MarkCoinSenders(string quotedIds)
    {
        // Skip gifts whose coins the player already has, because the server may not know this yet.
        foreach (string id in FriendLists.ParseQuotedIds(quotedIds).Except(Outbox.ParseIds(Outbox.Current.ClaimedGifts)))
            if (FindFriend(id) is { } friend) friend.HasSentCoins = true;
    }

    /// <summary>Creates the lists of the mail box: friends who have asked for coins, and friends who have sent some.</summary>
    private void CreateMailLists()
    {
        CoinRequesters = [.. Friends.Where(static friend => friend.HasRequestedCoins).Select(CreateMailEntry)];
        CoinSenders = [.. Friends.Where(static friend => friend.HasSentCoins).Select(CreateMailEntry)];

        static FriendEntry CreateMailEntry(FriendEntry.JsonFriendList friend) =>
            new() { Id = friend.Id, Name = friend.Name, IsRemoved = friend.IsRemoved };
    }

    internal FriendEntry.JsonFriendList? FindFriend(string id) => Friends.Find(friend => friend.Id == id);

    // ---- Requests that the outbox post on its way to the server answers

    private void RemoveAnsweredCoinRequests(string giftedFriendIds)
    {
        if (giftedFriendIds.Length == 0) return;
        coinRequesterIdsBeforePost = CoinRequesterIds;
        CoinRequesterIds = RemoveIds(CoinRequesterIds, giftedFriendIds);
    }

    // Restores the requests for coins that the failed post should have answered.
    private void RestoreCoinRequests()
    {
        string[] openIds = [.. FriendLists.ParseQuotedIds(CoinRequesterIds)];
        string[] answeredIds = Outbox.ParseIds(Outbox.Current.CurrentPost?.CoinGifts ?? "");
        // Filter the old list, so that the requests keep their order.
        string[] restoredIds = [.. FriendLists.ParseQuotedIds(coinRequesterIdsBeforePost).Where(id => openIds.Contains(id) || answeredIds.Contains(id))];
        CoinRequesterIds = Wire.FriendsReply.QuoteIds(restoredIds.Union(openIds));
    }

    private static string RemoveIds(string quotedIds, string removedIds) =>
        Wire.FriendsReply.QuoteIds(FriendLists.ParseQuotedIds(quotedIds).Except(Outbox.ParseIds(removedIds)));

    // ---- Times at which the player asked friends for coins. The player can ask each friend once a day.

    /// <summary>Saves when the player last asked each friend for coins.</summary>
    internal void SaveAskTimes()
    {
        SaveData store = SaveData.GetInstance();
        store.Set(Constants.CoinRequestTimesKey, string.Concat(AskTimes.Select(static ask => $"{ask.Key},{ask.Value}~")));
        store.Save();
    }

    /// <summary>Loads when the player last asked each friend for coins.</summary>
    internal void LoadAskTimes()
    {
        string stored = SaveData.GetInstance().Get(Constants.CoinRequestTimesKey, "");
        if (stored.Length == 0) return;
        AskTimes = [];
        foreach (string ask in stored.Split('~'))
            if (ask.Split(',') is [var id, var time]) AskTimes.TryAdd(id, time);
    }
}
