namespace Game;

// Mail between friends, who ask each other for coins (requests) and send coins (gifts).
public sealed partial class QEL_Hero
{
    /// <summary>The ids of friends who have asked for coins, and of those who have sent some. Each id is in quotes.</summary>
    public string Ask_Msg = "", Send_Msg = "";

    /// <summary>The value of <see cref="Ask_Msg"/> before the current post. If the post fails, its requests are restored from here.</summary>
    public string Temp_AskMsg = "";

    /// <summary>The friends in the mail box: those who have asked for coins, and those who have sent some.</summary>
    public List<QEL_FriendsList> DataCoinRequest = [], DataClaimList = [];

    /// <summary>When the player last asked each friend for coins, in seconds. The keys are the friends' ids.</summary>
    public Dictionary<string, string> AskTime_Update = [];

    /// <summary>A counter that increases whenever new mail or the names of friends have arrived.</summary>
    internal int mailVersion;

    /// <summary>The index of the next robber whom the player has to catch. It equals the number of caught robbers.</summary>
    public int MailboxChaseEnemyData;

    internal void UpdateCaughtRobberCount() => MailboxChaseEnemyData = pQEL_CaughtDet.Count(static robber => robber.nCaughtCount > 0);

    /// <summary>Updates the lists of the mail box from the latest mail.</summary>
    internal void UpdateMailLists()
    {
        FriendsAsk_Update(Ask_Msg);
        FriendsSend_Update(Send_Msg);
        MailBox_Lists();
    }

    /// <summary>Requests friends and mail, unless the last reply is recent enough.</summary>
    internal void RequestNewMail(string pathTrace)
    {
        if (isConnectedInternet() && QEL_ServerStatus.isReadyForServerCall(Server_CallTypes.MailBoxCall)) GetFriends_New(playerID, pathTrace);
    }

    /// <summary>Updates the number of messages that the home screen shows.</summary>
    internal void UpdateMailCount()
    {
        IEnumerable<string> asks = FriendLists.ParseQuotedIds(Ask_Msg).Except(Outbox.ParseIds(FriendListAlert.Str_SendIDs));
        IEnumerable<string> gifts = FriendLists.ParseQuotedIds(Send_Msg).Except(Outbox.ParseIds(FriendListAlert.Str_ClaimIDs));
        QEL_GameView.listAskSend = [.. asks.Concat(gifts).Concat(NewlyaddedFriends).Select(static id => new MailBoxAskSendInfo { userID = id })];
    }

    /// <summary>Marks the friends who have asked for coins.</summary>
    public void FriendsAsk_Update(string friends)
    {
        if (friends.Length == 0) return;
        foreach (QEL_FriendsList.JsonFriendList friend in Master_friendsList) friend.coin_req = 0;
        // Skip requests that the player has already answered, because the server may not know this yet.
        foreach (string id in FriendLists.ParseQuotedIds(friends).Except(Outbox.ParseIds(FriendListAlert.Str_SendIDs)))
            if (FindFriend(id) is { } friend) friend.coin_req = 1;
    }

    /// <summary>Marks the friends who have sent coins.</summary>
    public void FriendsSend_Update(string friends)
    {
        // Skip gifts whose coins the player already has, because the server may not know this yet.
        foreach (string id in FriendLists.ParseQuotedIds(friends).Except(Outbox.ParseIds(FriendListAlert.Str_ClaimIDs)))
            if (FindFriend(id) is { } friend) friend.coin_recived = 1;
    }

    /// <summary>Creates the lists of the mail box: friends who have asked for coins, and friends who have sent some.</summary>
    public void MailBox_Lists()
    {
        DataCoinRequest = [.. Master_friendsList.Where(static friend => friend.coin_req == 1).Select(CreateMailEntry)];
        DataClaimList = [.. Master_friendsList.Where(static friend => friend.coin_recived == 1).Select(CreateMailEntry)];

        static QEL_FriendsList CreateMailEntry(QEL_FriendsList.JsonFriendList friend) =>
            new() { fbid = friend.u_id, name = friend.name, isRemoved = friend.isRemoved };
    }

    internal QEL_FriendsList.JsonFriendList? FindFriend(string id) => Master_friendsList.Find(friend => friend.u_id == id);

    // ---- Requests that the outbox post on its way to the server answers

    private void RemoveAnsweredCoinRequests(string giftedFriendIds)
    {
        if (giftedFriendIds.Length == 0) return;
        Temp_AskMsg = Ask_Msg;
        Ask_Msg = RemoveIds(Ask_Msg, giftedFriendIds);
    }

    // Restores the requests for coins that the failed post should have answered.
    private void RestoreCoinRequests()
    {
        string[] openIds = [.. FriendLists.ParseQuotedIds(Ask_Msg)];
        string[] answeredIds = Outbox.ParseIds(Outbox.Current.CurrentPost?.CoinGifts ?? "");
        // Filter the old list, so that the requests keep their order.
        string[] restoredIds = [.. FriendLists.ParseQuotedIds(Temp_AskMsg).Where(id => openIds.Contains(id) || answeredIds.Contains(id))];
        Ask_Msg = Wire.FriendsReply.QuoteIds(restoredIds.Union(openIds));
    }

    private static string RemoveIds(string quotedIds, string removedIds) =>
        Wire.FriendsReply.QuoteIds(FriendLists.ParseQuotedIds(quotedIds).Except(Outbox.ParseIds(removedIds)));

    // ---- Times at which the player asked friends for coins. The player can ask each friend once a day.

    /// <summary>Saves when the player last asked each friend for coins.</summary>
    public void AsktimetoString()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        store._Set(QEL_Constants.playerPref_AskTimeString, string.Concat(AskTime_Update.Select(static ask => $"{ask.Key},{ask.Value}~")));
        store._SaveAll();
    }

    /// <summary>Loads when the player last asked each friend for coins.</summary>
    public void AskTimefromString()
    {
        string stored = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_AskTimeString, "");
        if (stored.Length == 0) return;
        AskTime_Update = [];
        foreach (string ask in stored.Split('~'))
            if (ask.Split(',') is [var id, var time]) AskTime_Update.TryAdd(id, time);
    }
}
