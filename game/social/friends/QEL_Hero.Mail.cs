namespace Game;

// The mail between friends: they ask each other for coins and send some.
public sealed partial class QEL_Hero
{
    /// <summary>The ids of friends who have asked for coins (Ask_Msg) or sent some (Send_Msg), each in quotes and separated by commas.</summary>
    public string Ask_Msg = "", Send_Msg = "";

    /// <summary>The value of <see cref="Ask_Msg"/> before the requests that the current post answers were removed from it.</summary>
    public string Temp_AskMsg = "";

    /// <summary>The friends in the mail box who have asked for coins, and those who have sent some.</summary>
    public List<QEL_FriendsList> DataCoinRequest = [], DataClaimList = [];

    /// <summary>When the player last asked each friend for coins. The keys are the ids of the friends.</summary>
    public Dictionary<string, string> AskTime_Update = [];

    /// <summary>Increases whenever new mail or the names of friends have arrived.</summary>
    internal int mailVersion;

    /// <summary>The number of robbers who have been caught. It is also the index of the next one, whom the mail box suggests to catch.</summary>
    public int MailboxChaseEnemyData;

    internal void countCaughtRobbers() => MailboxChaseEnemyData = pQEL_CaughtDet.Count(static robber => robber.nCaughtCount > 0);

    /// <summary>Creates the lists of the mail box from the mail that the server has sent.</summary>
    internal void updateMailLists()
    {
        FriendsAsk_Update(Ask_Msg);
        FriendsSend_Update(Send_Msg);
        MailBox_Lists();
    }

    /// <summary>Requests new mail, unless the last reply is too recent.</summary>
    internal void requestMail(string pathTrace)
    {
        if (isConnectedInternet() && QEL_ServerStatus.isReadyForServerCall(Server_CallTypes.MailBoxCall)) GetFriends_New(playerID, pathTrace);
    }

    /// <summary>Updates the number of messages that the home screen shows.</summary>
    internal void updateMailCount()
    {
        IEnumerable<string> asks = FriendLists.ParseQuotedIds(Ask_Msg).Except(Outbox.ParseIds(FriendListAlert.Str_SendIDs));
        IEnumerable<string> gifts = FriendLists.ParseQuotedIds(Send_Msg).Except(Outbox.ParseIds(FriendListAlert.Str_ClaimIDs));
        QEL_GameView.listAskSend = [.. asks.Concat(gifts).Concat(NewlyaddedFriends).Select(static id => new MailBoxAskSendInfo { userID = id })];
    }

    public void FriendsAsk_Update(string friends)
    {
        if (friends.Length == 0) return;
        foreach (QEL_FriendsList.JsonFriendList friend in Master_friendsList) friend.coin_req = 0;
        // Leave out friends whose request the player has answered, because the server may not have received the answer yet.
        foreach (string id in FriendLists.ParseQuotedIds(friends).Except(Outbox.ParseIds(FriendListAlert.Str_SendIDs)))
            if (findFriend(id) is { } friend) friend.coin_req = 1;
    }

    public void FriendsSend_Update(string friends)
    {
        // Leave out gifts that have already been credited. The server continues to send them until it has received the claim.
        foreach (string id in FriendLists.ParseQuotedIds(friends).Except(Outbox.ParseIds(FriendListAlert.Str_ClaimIDs)))
            if (findFriend(id) is { } friend) friend.coin_recived = 1;
    }

    public void MailBox_Lists()
    {
        DataCoinRequest = [.. Master_friendsList.Where(static friend => friend.coin_req == 1).Select(inMail)];
        DataClaimList = [.. Master_friendsList.Where(static friend => friend.coin_recived == 1).Select(inMail)];

        static QEL_FriendsList inMail(QEL_FriendsList.JsonFriendList friend) => new() { fbid = friend.u_id, name = friend.name, isRemoved = friend.isRemoved };
    }

    internal QEL_FriendsList.JsonFriendList? findFriend(string id) => Master_friendsList.Find(friend => friend.u_id == id);

    // ---- Requests that the current post answers

    private void removeAnsweredRequests(string sends)
    {
        if (sends.Length == 0) return;
        Temp_AskMsg = Ask_Msg;
        Ask_Msg = removeIds(Ask_Msg, sends);
    }

    /// <summary>Restores the requests that the failed post should have answered, and keeps those that have arrived since.</summary>
    private void restoreRequests()
    {
        string[] open = [.. FriendLists.ParseQuotedIds(Ask_Msg)], taken = Outbox.ParseIds(Outbox.Current.CurrentPost?.CoinGifts ?? "");
        string[] before = [.. FriendLists.ParseQuotedIds(Temp_AskMsg).Where(id => open.Contains(id) || taken.Contains(id))];
        Ask_Msg = Wire.FriendsReply.QuoteIds(before.Union(open));
    }

    private static string removeIds(string quotedIds, string ids) =>
        Wire.FriendsReply.QuoteIds(FriendLists.ParseQuotedIds(quotedIds).Except(Outbox.ParseIds(ids)));

    // ---- Times at which friends were asked for coins. Each can be asked once a day.

    public void AsktimetoString()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        store._Set(QEL_Constants.playerPref_AskTimeString, string.Concat(AskTime_Update.Select(static ask => $"{ask.Key},{ask.Value}~")));
        store._SaveAll();
    }

    public void AskTimefromString()
    {
        string stored = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_AskTimeString, "");
        if (stored.Length == 0) return;
        AskTime_Update = [];
        foreach (string ask in stored.Split('~'))
            if (ask.Split(',') is [var id, var time]) AskTime_Update.TryAdd(id, time);
    }
}
