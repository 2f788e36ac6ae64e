using System.Globalization;
using Wire;

namespace Game;

/// <summary>Mail between friends, who ask each other for coins (requests) and send coins (gifts).</summary>
internal sealed class Mail(Friends friends, Outbox outbox, Screens screens)
{
    /// <summary>The ids of friends who have asked the player for coins, and of friends who have sent coins.</summary>
    private List<string> coinRequesterIds = [], coinSenderIds = [];

    /// <summary>The value of <see cref="coinRequesterIds"/> before the current post. If the post fails, its requests are restored from here.</summary>
    private List<string> coinRequesterIdsBeforeOutboxPost = [];

    private List<FriendEntry> coinRequesters = [], coinSenders = [];
    private readonly List<string> newFriendIds = [];
    private List<SelectableFriend> unreadMailSenders = [];

    /// <summary>When the player last asked each friend for coins, in seconds since June 2017. The keys are the friends' ids.</summary>
    private Dictionary<string, long> lastCoinRequestTimes = [];

    /// <summary>The server's timestamp of the latest mail. Empty until it has been received.</summary>
    public string ReceivedMailVersion { get; private set; } = "";

    /// <summary>A counter that increases whenever new mail, new friends or the names of friends have arrived.</summary>
    public int ChangeCount { get; private set; }

    /// <summary>The number of messages that the home screen shows.</summary>
    public int UnreadCount => unreadMailSenders.Count;

    /// <summary>The friends in the mail box who have asked for coins.</summary>
    public IReadOnlyList<FriendEntry> CoinRequesters => coinRequesters;

    /// <summary>The friends in the mail box who have sent coins.</summary>
    public IReadOnlyList<FriendEntry> CoinSenders => coinSenders;

    /// <summary>The ids of new friends whom the mail box hasn't shown yet.</summary>
    public IReadOnlyCollection<string> NewFriendIds => newFriendIds;

    // ---- Receiving mail

    public void ReceiveMail(FriendsReply reply)
    {
        if (reply.MailVersion != ReceivedMailVersion)
        {
            ReceivedMailVersion = reply.MailVersion;
            coinRequesterIds = FriendIdLists.ParseQuotedIds(reply.CoinRequesterIds);
            coinSenderIds = FriendIdLists.ParseQuotedIds(reply.CoinSenderIds);
        }
        ChangeCount++;
        UpdateUnreadMail();
    }

    /// <summary>Called when the names of friends have arrived, which the mail box shows.</summary>
    public void OnFriendNamesReceived() => ChangeCount++;

    public void AddNewFriends(IEnumerable<string> friendIds)
    {
        newFriendIds.AddRange(friendIds);
        ChangeCount++;
    }

    private void UpdateUnreadMail()
    {
        // Leave out what the player has already answered, because the server may not know this yet.
        IEnumerable<string> requests = coinRequesterIds.Except(outbox.GiftReceiverIds), gifts = coinSenderIds.Except(outbox.ClaimedGiftSenderIds);
        unreadMailSenders = [.. requests.Concat(gifts).Concat(newFriendIds).Select(static id => new SelectableFriend { FriendId = id })];
    }

    // ---- The mail box

    /// <summary>Updates the lists of the mail box from the latest mail.</summary>
    public void UpdateMailBoxLists()
    {
        MarkCoinRequesters(coinRequesterIds);
        MarkCoinSenders(coinSenderIds);
        CreateMailBoxLists();
    }

    /// <summary>Creates the lists of the mail box: friends who have asked for coins, and friends who have sent some.</summary>
    public void CreateMailBoxLists()
    {
        coinRequesters = [.. friends.Leaderboard.Where(static friend => friend.HasRequestedCoins).Select(CreateMailEntry)];
        coinSenders = [.. friends.Leaderboard.Where(static friend => friend.HasSentCoins).Select(CreateMailEntry)];

        static FriendEntry CreateMailEntry(FriendEntry.JsonFriendList friend) =>
            new() { Id = friend.Id, Name = friend.Name, IsRemoved = friend.IsRemoved };
    }

    private void MarkCoinRequesters(List<string> friendIds)
    {
        if (friendIds.Count == 0) return;
        foreach (FriendEntry.JsonFriendList friend in friends.Leaderboard) friend.HasRequestedCoins = false;
        foreach (string id in friendIds.Except(outbox.GiftReceiverIds))
            if (friends.Find(id) is { } friend) friend.HasRequestedCoins = true;
    }

    private void MarkCoinSenders(List<string> friendIds)
    {
        foreach (string id in friendIds.Except(outbox.ClaimedGiftSenderIds))
            if (friends.Find(id) is { } friend) friend.HasSentCoins = true;
    }

    /// <summary>Adds mail that has arrived while the mail box is open. Gifts that it already shows stay in the list. Returns the new gifts.</summary>
    public IReadOnlyList<FriendEntry> AddNewMailAndGetNewGifts()
    {
        List<FriendEntry> shownGifts = coinSenders;
        UpdateMailBoxLists();
        List<FriendEntry> newGifts = coinSenders;
        coinSenders = [.. shownGifts, .. newGifts];
        return newGifts;
    }

    /// <summary>Removes the gifts from the mail box, because gifts can't be claimed without a network connection.</summary>
    public void HideGifts() => coinSenders.Clear();

    /// <summary>Removes gifts and new friends from the mail box, because the player has seen them.</summary>
    public void MarkAsRead()
    {
        coinSenders.Clear();
        newFriendIds.Clear();
        UpdateUnreadMail();
    }

    // ---- Gifts

    /// <summary>Adds the coins of new gifts to the player's coins. The outbox stores this, so that no gift is added twice.</summary>
    public void ClaimGifts(IReadOnlyList<FriendEntry> giftSenders)
    {
        if (giftSenders.Count == 0) return;

        int coins = friends.CoinsPerGift * giftSenders.Count;
        string message = giftSenders is [var onlyGift]
            ? $"{onlyGift.Name} {Friends.InsertCoinCount(ScreenTexts.CoinsReceivedFromFriendTemplate, coins)}"
            : $"{giftSenders.Count} {Friends.InsertCoinCount(ScreenTexts.CoinsReceivedFromFriendsTemplate, coins)}";
        screens.Toast.ShowTextWithCoinAmount(message, $"+{coins}");
        SaveData.SaveTogether(() =>
        {
            Wallet.Add(Currency.Coin, coins);
            foreach (FriendEntry gift in giftSenders)
            {
                outbox.AddGiftClaim(gift.Id);
                if (friends.Find(gift.Id) is { } friend) friend.HasSentCoins = false;
            }
            outbox.Save();
        });
    }

    /// <summary>Sends coins to a friend who has asked for them.</summary>
    public void SendCoins(string friendId)
    {
        if (friends.Find(friendId) is { } friend) friend.HasRequestedCoins = false;
        coinRequesters.RemoveAll(request => request.Id == friendId);
        outbox.AddCoinGift(friendId);
        outbox.Save();
    }

    /// <summary>Called before the outbox sends coins to friends. Removes the requests that these gifts answer.</summary>
    public void OnGiftsPosted(IReadOnlyCollection<string> giftedFriendIds)
    {
        if (giftedFriendIds.Count == 0) return;
        coinRequesterIdsBeforeOutboxPost = coinRequesterIds;
        coinRequesterIds = [.. coinRequesterIds.Except(giftedFriendIds)];
    }

    /// <summary>Restores the requests for coins that a failed post should have answered.</summary>
    public void OnOutboxPostFailed()
    {
        List<string> answeredIds = FriendIdLists.ParseIds(outbox.UnansweredPost?.CoinGiftReceiverIds ?? "");
        // Filter the old list, so that the requests keep their order.
        IEnumerable<string> restoredIds = coinRequesterIdsBeforeOutboxPost.Where(id => coinRequesterIds.Contains(id) || answeredIds.Contains(id));
        coinRequesterIds = [.. restoredIds.Union(coinRequesterIds)];
    }

    /// <summary>
    /// Called when the server has received the player's gifts. A friends list that was requested just before can arrive in the meantime, and still
    /// contain the requests that these gifts answer.
    /// </summary>
    public void OnGiftsDelivered(IEnumerable<string> giftedFriendIds) => coinRequesterIds = [.. coinRequesterIds.Except(giftedFriendIds)];

    /// <summary>Called when the server has deleted gifts, because the player has received their coins.</summary>
    public void OnGiftsDeleted(IEnumerable<string> giftSenderIds) => coinSenderIds = [.. coinSenderIds.Except(giftSenderIds)];

    // ---- Asking friends for coins. The player can ask each friend once a day.

    /// <summary>Whether the player has to wait before asking this friend for coins again.</summary>
    public bool HasRecentlyAskedForCoins(string friendId) => lastCoinRequestTimes.GetValueOrDefault(friendId) != 0;

    public void AskForCoins(string friendId)
    {
        lastCoinRequestTimes[friendId] = CurrentTime.GetSecondsSince2017();
        outbox.AddCoinRequest(friendId);
        SaveData.SaveTogether(() =>
        {
            SaveCoinRequestTimes();
            outbox.Save();
        });
    }

    /// <summary>Returns how long ago the player has asked this friend for coins. Returns null if the player can ask again.</summary>
    public long? GetSecondsSinceCoinRequest(string friendId)
    {
        if (!lastCoinRequestTimes.TryGetValue(friendId, out long askTime)) return null;
        long storedAskTime = askTime;
        long secondsSinceAsking = StoredTime.GetElapsedTime(ref askTime, CurrentTime.GetSecondsSince2017());
        bool canAskAgain = secondsSinceAsking >= Constants.SecondsPerDay;
        if (canAskAgain) lastCoinRequestTimes.Remove(friendId);
        else lastCoinRequestTimes[friendId] = askTime;
        if (canAskAgain || askTime != storedAskTime) SaveCoinRequestTimes();
        return canAskAgain ? null : secondsSinceAsking;
    }

    // ---- The stored times: each id is followed by a comma, the time and "~"

    private void SaveCoinRequestTimes()
    {
        SaveData.Set(ScreenConstants.CoinRequestTimesByFriendKey, string.Concat(lastCoinRequestTimes.Select(static ask => $"{ask.Key},{ask.Value}~")));
        SaveData.Save();
    }

    /// <summary>Loads when the player has asked friends for coins. Friends with an invalid time can be asked again.</summary>
    public void LoadCoinRequestTimes()
    {
        string stored = SaveData.Get(ScreenConstants.CoinRequestTimesByFriendKey, "");
        if (stored.Length == 0) return;
        lastCoinRequestTimes = [];
        foreach (string ask in stored.Split('~'))
            if (ask.Split(',') is [var id, var time] && long.TryParse(time, CultureInfo.InvariantCulture, out long askTime))
                lastCoinRequestTimes.TryAdd(id, askTime);
    }
}
