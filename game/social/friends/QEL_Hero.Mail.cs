namespace Game;

// Coins that friends ask for and send.
public sealed partial class QEL_Hero
{
    /// <summary>Who has asked for coins, who has sent some: each in quotes, with "," between them.</summary>
    public string Ask_Msg = "", Send_Msg = "";

    /// <summary>Who had asked before the post under way told of the answers.</summary>
    public string Temp_AskMsg = "";

    /// <summary>The rows of the mail box: who asks, who has sent.</summary>
    public List<QEL_FriendsList> DataCoinRequest = [], DataClaimList = [];

    /// <summary>When the player last asked whom.</summary>
    public Dictionary<string, string> AskTime_Update = [];

    /// <summary>Rises when mail has come, or names to it.</summary>
    internal int mailChanges;

    /// <summary>Which robber the mail box tells of next: as many as have been caught.</summary>
    public int MailboxChaseEnemyData;

    internal void countCaught() => MailboxChaseEnemyData = pQEL_CaughtDet.Count(static robber => robber.nCaughtCount > 0);

    /// <summary>Makes the lists of the mail box from what the server has told.</summary>
    internal void readMail()
    {
        FriendsAsk_Update(Ask_Msg);
        FriendsSend_Update(Send_Msg);
        MailBox_Lists();
    }

    /// <summary>Asks for mail, if the last answer isn't of just now.</summary>
    internal void lookForMail(string pathTrace)
    {
        if (isConnectedInternet() && QEL_ServerStatus.isReadyForServerCall(Server_CallTypes.MailBoxCall)) GetFriends_New(playerID, pathTrace);
    }

    /// <summary>Home shows how much there is to see.</summary>
    internal void countMail()
    {
        IEnumerable<string> asks = FriendLists.Unquoted(Ask_Msg).Except(Outbox.Ids(FriendListAlert.Str_SendIDs));
        IEnumerable<string> gifts = FriendLists.Unquoted(Send_Msg).Except(Outbox.Ids(FriendListAlert.Str_ClaimIDs));
        QEL_GameView.listAskSend = [.. asks.Concat(gifts).Concat(NewlyaddedFriends).Select(static id => new MailBoxAskSendInfo { userID = id })];
    }

    public void FriendsAsk_Update(string friends)
    {
        if (friends.Length == 0) return;
        foreach (QEL_FriendsList.JsonFriendList friend in Master_friendsList) friend.coin_req = 0;
        // Who has been answered doesn't ask again while the answer is on its way.
        foreach (string id in FriendLists.Unquoted(friends).Except(Outbox.Ids(FriendListAlert.Str_SendIDs)))
            if (friendOnBoard(id) is { } friend) friend.coin_req = 1;
    }

    public void FriendsSend_Update(string friends)
    {
        // A gift is credited at once and claimed later: until the server knows, it goes on telling of it.
        foreach (string id in FriendLists.Unquoted(friends).Except(Outbox.Ids(FriendListAlert.Str_ClaimIDs)))
            if (friendOnBoard(id) is { } friend) friend.coin_recived = 1;
    }

    public void MailBox_Lists()
    {
        DataCoinRequest = [.. Master_friendsList.Where(static friend => friend.coin_req == 1).Select(inMail)];
        DataClaimList = [.. Master_friendsList.Where(static friend => friend.coin_recived == 1).Select(inMail)];

        static QEL_FriendsList inMail(QEL_FriendsList.JsonFriendList friend) => new() { fbid = friend.u_id, name = friend.name, isRemoved = friend.isRemoved };
    }

    internal QEL_FriendsList.JsonFriendList? friendOnBoard(string id) => Master_friendsList.Find(friend => friend.u_id == id);

    // ---- Requests that the post under way answers

    private void hideAnswered(string sends)
    {
        if (sends.Length == 0) return;
        Temp_AskMsg = Ask_Msg;
        Ask_Msg = without(Ask_Msg, sends);
    }

    /// <summary>The post wasn't answered: what it had taken away is open again, beside what has come since.</summary>
    private void showAnswered()
    {
        string[] open = [.. FriendLists.Unquoted(Ask_Msg)], taken = Outbox.Ids(Outbox.Current.Post?.Sends ?? "");
        string[] before = [.. FriendLists.Unquoted(Temp_AskMsg).Where(id => open.Contains(id) || taken.Contains(id))];
        Ask_Msg = Wire.FriendsReply.Quoted(before.Union(open));
    }

    private static string without(string quotedIds, string ids) =>
        Wire.FriendsReply.Quoted(FriendLists.Unquoted(quotedIds).Except(Outbox.Ids(ids)));

    // ---- The player asks a friend once a day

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
