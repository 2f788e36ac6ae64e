using Engine;
using Wire;

namespace Game;

// Friends and mail: requests to the server, and the handling of its replies.
public sealed partial class QEL_Hero
{
    internal const double RequestTimeoutSeconds = 30;

    /// <summary>Signs requests that change data on the server. The server has the same key.</summary>
    public string CRC_common_key = BuildSettings.RequestSigningKey;

    /// <summary>The server's timestamps of the latest friends list and of the latest mail. Empty until they have been received.</summary>
    public string f_Time = "", m_Time = "";

    /// <summary>Counts the answered posts of the outbox. If it changes during another request, the reply to that request may be outdated.</summary>
    private int answeredOutboxPostCount;

    private bool isOutboxPostPending;

    // ---- Requests

    public void AddFriendUsingID_New(string ReferralID, string pathTrace)
    {
        RegisterPlayerIfNew("frndadd_");
        SendFriendsRequest(new(FriendsRequestKind.AddFriend, playerID) { FriendIds = ReferralID }, pathTrace + "frndadd_");
    }

    /// <summary>Sends the player's latest actions to the server, such as giving coins to a friend.</summary>
    public void ServerPosting(string pathTrace)
    {
        RegisterPlayerIfNew("POST_");
        if (isOutboxPostPending) return; // the next post follows when the current one has been answered
        bool isRepeated = Outbox.Current.CurrentPost is not null;
        if (Outbox.Current.GetNextPost(QEL_GameView.currentTimeMilliSecs()) is not { } post) return;

        if (!isRepeated) Outbox.Save();
        if (post.ClaimedGifts.Length > 0 && !Preferences.Save()) return; // the server deletes claimed gifts, so the game first has to save their coins
        RemoveAnsweredCoinRequests(post.CoinGifts);
        isOutboxPostPending = true;
        SendFriendsRequest(new(FriendsRequestKind.PendingActions, playerID) { PendingActions = post }, pathTrace + "POST_");
    }

    /// <summary>Requests the friends list and the mail.</summary>
    public void GetFriends_New(string PlayerID, string pathTrace)
    {
        QEL_ServerStatus.MarkFriendRequestsBusy();
        if (RegisterPlayerIfNew("getFrnd_")) return;
        SendFriendsRequest(new(FriendsRequestKind.FriendsAndMail, playerID) { FriendsListVersion = f_Time, MailVersion = m_Time }, pathTrace + "getFrnd_");
    }

    /// <summary>Requests the names and scores of these friends, unless the last reply is recent enough.</summary>
    public void Leaderboardfriends(string ReferralIDs, string pathTrace)
    {
        if (QEL_ServerStatus.nFstSvrPostSuccess == 0) GetFriends_New(playerID, "GET_");
        if (!QEL_ServerStatus.isReadyForServerCall(Server_CallTypes.FriendsLB)) return;
        QEL_ServerStatus.setStatus(QEL_ServerStatus.Busy, Server_CallTypes.FriendsLB);
        SendFriendsRequest(new(FriendsRequestKind.Leaderboard, playerID) { FriendIds = $"{ReferralIDs},{playerID}" }, pathTrace + "GET_");
    }

    /// <summary>
    /// Requests friends and mail if the friends list isn't known yet or has changed. Otherwise requests only the friends' leaderboard.
    /// </summary>
    internal void RequestFriendsLeaderboard(string pathTrace)
    {
        if (string.IsNullOrEmpty(FriendsID) || isFrndChang()) GetFriends_New(playerID, pathTrace);
        else Leaderboardfriends(FriendsID, pathTrace);
    }

    /// <summary>Reports the player's scores if the server doesn't know the player yet. Returns whether they are reported.</summary>
    internal bool RegisterPlayerIfNew(string pathTrace)
    {
        if (QEL_ServerStatus.nFstSvrPostSuccess != 0) return false;
        PostSavedScores(pathTrace, pathTrace);
        return true;
    }

    private void PostSavedScores(string chaseTrace, string missionsTrace)
    {
        getSavedScoreDatas();
        QEL_GameView.inst.postScoreURL_New(0, nHigh_Score_Chase, chaseTrace);
        QEL_GameView.inst.postScoreURL_New(1, nTotScore_Mission, missionsTrace);
    }

    /// <summary>Reports the scores again, so that the server receives the player's new name or friend code.</summary>
    public void PostScoreCall() => PostSavedScores("nameOkChs_", "nameOkMsn_");

    private void SendFriendsRequest(FriendsForm form, string pathTrace) =>
        Coroutiner.StartCoroutine(GetDataFromServer((int)form.RequestKind, Server.Address + ServerPaths.Friends, form.CreateFields(CRC_common_key), pathTrace));

    // ---- Replies

    public IEnumerator<Wait> GetDataFromServer(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string pathTrace)
    {
        var request = (FriendsRequestKind)_Method;
        if (!isConnectedInternet())
        {
            QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed, Server_CallTypes.FriendsLB);
            if (request == FriendsRequestKind.FriendsAndMail) QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed, Server_CallTypes.FriendsList);
            else if (request == FriendsRequestKind.PendingActions) OnOutboxReply(null);
            else if (request == FriendsRequestKind.AddFriend) AddFriendViaCodeAlert.OnAddFriendReply();
            yield break;
        }
        int answeredCountBefore = answeredOutboxPostCount;
        Dictionary<string, string> headers = request == FriendsRequestKind.PendingActions
            ? new() { [PendingFriendActions.PostNumberHeader] = $"{Outbox.Current.Number}" } : [];
        WebReply reply = Web.PostForm(_URL, _DataToAdd, headers, RequestTimeoutSeconds);
        QEL_ServerStatus.nFbHits++;
        yield return reply.WaitUntilDone;

        QEL_ServerStatus.post_Analytics_ServerCalls(nameof(Server_Calls.Friends), pathTrace);
        switch (request)
        {
            case FriendsRequestKind.AddFriend: OnAddFriendReply(reply); break;
            case FriendsRequestKind.PendingActions: OnOutboxReply(reply); break;
            case FriendsRequestKind.FriendsAndMail: OnFriendsAndMailReply(reply, isOutdated: answeredCountBefore != answeredOutboxPostCount); break;
            case FriendsRequestKind.Leaderboard: OnFriendsLeaderboardReply(reply); break;
        }
    }

    private void OnAddFriendReply(WebReply reply)
    {
        AddFriendViaCodeAlert.OnAddFriendReply();
        if (!reply.IsSuccess || AddFriendReply.Parse(reply.Text) is not { } result)
        {
            QEL_GameView.Start_Toast(QEL_Constants.ConnectionFailed);
            return;
        }
        switch (result)
        {
            case AddFriendResult.Added:
                ServerPosting("aftFrndAdd_");
                GetFriends_New(playerID, "aftFrndAdd_");
                break;
            case AddFriendResult.AlreadyFriends:
                QEL_GameView.Start_Toast(QEL_Constants.AlreadyAdd);
                break;
            case AddFriendResult.AddedAgain:
                QEL_GameView.Start_Toast(QEL_Constants.OldFriendJoined);
                ConnectCode = true;
                GetFriends_New(playerID, "aftFrndAdd_");
                break;
            default:
                // A server on this computer knows no other players, so the player gets a message about the server instead.
                if (!qelSocialShare.WarnIfServerIsLocal()) QEL_GameView.Start_Toast(QEL_Constants.PleaseCheckCode);
                break;
        }
        AddFriendViaCodeAlert.ClearCode();
    }

    // Handles the reply to a post of the outbox, or null without a network connection. After a failure, the same post is sent again later.
    private void OnOutboxReply(WebReply? reply)
    {
        isOutboxPostPending = false;
        Outbox outbox = Outbox.Current;
        if (outbox.CurrentPost is not { } post) return;
        if (reply is not { IsSuccess: true } || PendingFriendActionsReply.Parse(reply.Text) is not { } answer)
        {
            RestoreCoinRequests();
            return;
        }
        answeredOutboxPostCount++;
        bool hasNewActions = outbox.HasNewActions;
        outbox.RemoveAnsweredPost(answer);
        Outbox.Save();
        if (answer.ClaimedGiftsResult == PendingFriendActionsReply.ProcessedCode) Send_Msg = RemoveIds(Send_Msg, post.ClaimedGifts);
        if (answer.RemovedFriendsResult == PendingFriendActionsReply.ProcessedCode)
        {
            QEL_GameView.Start_Toast(QEL_Constants.RemoveSucess);
            GetFriends_New(playerID, "aftFrndRem_");
        }
        if (hasNewActions) ServerPosting("aftPost_");
    }

    private void OnFriendsAndMailReply(WebReply reply, bool isOutdated)
    {
        // The reply is older than the player's latest changes, and would restore removed friends and received gifts. Request it again.
        if (isOutdated && reply.IsSuccess)
        {
            GetFriends_New(playerID, "again_");
            return;
        }
        if (FriendsReply.Parse(reply.Text) is { } friendsReply && !isOutdated)
        {
            if (friendsReply.FriendsListVersion != f_Time) StoreFriends(friendsReply);
            if (friendsReply.MailVersion != m_Time)
            {
                m_Time = friendsReply.MailVersion;
                Ask_Msg = friendsReply.CoinRequesterIds;
                Send_Msg = friendsReply.CoinSenderIds;
            }
            mailVersion++;
            UpdateMailCount();
        }
        if (!reply.IsSuccess)
        {
            QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed, Server_CallTypes.FriendsLB, Server_CallTypes.FriendsList);
            return;
        }
        QEL_ServerStatus.RestoreFriendsLeaderboardStatus();
        QEL_ServerStatus.setStatus(QEL_ServerStatus.Done, Server_CallTypes.FriendsList);
        bool isFirstReply = QEL_ServerStatus.dLastCalledTimeInSec[(int)Server_CallTypes.FriendsList] == 0;
        QEL_ServerStatus.setTime(Server_CallTypes.MailBoxCall, Server_CallTypes.FriendsList);
        // Send actions that are left over from a lost connection or from the last time the game ran. New actions wait until the player closes the
        // friends list or the mail box, because gifts would disappear from an open mail box.
        if (isFirstReply || Outbox.Current.CurrentPost is not null) ServerPosting("aftGetFrnd_");
    }

    private void StoreFriends(FriendsReply friendsReply)
    {
        RestoreFriends = friendsReply.RestoredFriendIds;
        f_Time = friendsReply.FriendsListVersion;
        FriendsID = friendsReply.FriendIds;
        QEL_ServerStatus.enableLBForceCall((int)Server_CallTypes.FriendsLB);
        Leaderboardfriends(FriendsID, "aftGetFrnd_");
        if (ConnectCode)
        {
            QEL_Preference.getInstance()._Set(ServerKeys.GetKeyForCurrentServer(QEL_Constants.playerPref_oldFriendstoFindNew), FriendsID);
            ConnectCode = false;
            return;
        }
        FindingNewlyAddedFriends(FriendsID);
        NewlyAddedFriendsListUpdate(NewlyAddedFreindsClaim);
    }

    private void OnFriendsLeaderboardReply(WebReply reply)
    {
        string? rowsJson = FriendsLeaderboard.ExtractListJson(reply.Text);
        if (rowsJson is not null)
        {
            FriendToAdd = $$"""{"Items":{{rowsJson}}}""";
            DataupdatingtoFriendsList(FriendToAdd);
            mailVersion++;
        }
        if (!reply.IsSuccess)
        {
            QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed, Server_CallTypes.FriendsLB);
            return;
        }
        if (rowsJson is not null)
            QEL_Preference.getInstance()._Set(ServerKeys.GetKeyForCurrentServer(QEL_Constants.PlyerPref_FriendListFromServer), FriendToAdd);
        MissionEndManager.OnetimeCall = ChaseEndManager.OneTimecall = true;
        QEL_ServerStatus.setStatus(QEL_ServerStatus.Done, Server_CallTypes.FriendsLB);
        QEL_ServerStatus.setTime(Server_CallTypes.FriendsLB);
        QEL_ServerStatus.disableLBForceCall((int)Server_CallTypes.FriendsLB);
    }
}
