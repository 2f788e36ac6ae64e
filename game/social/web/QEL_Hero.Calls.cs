using Engine;
using Wire;

namespace Game;

// Requests to the server about friends and mail, and the handling of its replies.
public sealed partial class QEL_Hero
{
    /// <summary>The time-out of a request to the server, in seconds.</summary>
    internal const double RequestTimeout = 30;

    /// <summary>The key that signs requests which change data on the server. The server has the same key.</summary>
    public string CRC_common_key = BuildSettings.CommonKey;

    /// <summary>
    /// The server's timestamps of the latest friends list and the latest mail that the game has received. Both are empty after the start of the game.
    /// </summary>
    public string f_Time = "", m_Time = "";

    /// <summary>
    /// The number of outbox posts that the server has answered. If it changes while another request is running, the reply to that request may be
    /// out of date.
    /// </summary>
    private int answeredPosts;

    private bool isPosting;

    // ---- Requests

    public void AddFriendUsingID_New(string ReferralID, string pathTrace)
    {
        registerPlayer("frndadd_");
        sendFriendsRequest(new(FriendsCall.AddFriend, playerID) { Friends = ReferralID }, pathTrace + "frndadd_");
    }

    /// <summary>
    /// Sends the contents of the outbox to the server: what the player has done since the last post, such as giving coins to a friend.
    /// </summary>
    public void ServerPosting(string pathTrace)
    {
        registerPlayer("POST_");
        if (isPosting) return; // the next post follows when the current one has been answered
        bool again = Outbox.Current.CurrentPost is not null;
        if (Outbox.Current.GetNextPost(QEL_GameView.currentTimeMilliSecs()) is not { } post) return;

        if (!again) Outbox.Save();
        if (post.Claims.Length > 0 && !Preferences.Save()) return; // the server deletes claimed gifts, so the game first has to save their coins
        removeAnsweredRequests(post.CoinGifts);
        isPosting = true;
        sendFriendsRequest(new(FriendsCall.PendingLists, playerID) { Lists = post }, pathTrace + "POST_");
    }

    /// <summary>Requests the friends list and the mail.</summary>
    public void GetFriends_New(string PlayerID, string pathTrace)
    {
        QEL_ServerStatus.markFriendsBusy();
        if (registerPlayer("getFrnd_")) return;
        sendFriendsRequest(new(FriendsCall.FriendsAndMail, playerID) { FriendsTime = f_Time, MailTime = m_Time }, pathTrace + "getFrnd_");
    }

    /// <summary>Requests the names and scores of these friends, unless the last reply is too recent.</summary>
    public void Leaderboardfriends(string ReferralIDs, string pathTrace)
    {
        if (QEL_ServerStatus.nFstSvrPostSuccess == 0) GetFriends_New(playerID, "GET_");
        if (!QEL_ServerStatus.isReadyForServerCall(Server_CallTypes.FriendsLB)) return;
        QEL_ServerStatus.setStatus(QEL_ServerStatus.Busy, Server_CallTypes.FriendsLB);
        sendFriendsRequest(new(FriendsCall.FriendsBoard, playerID) { Friends = $"{ReferralIDs},{playerID}" }, pathTrace + "GET_");
    }

    /// <summary>
    /// Requests friends and mail if the friends list isn't known yet or has changed. Otherwise requests only the friends' leaderboard.
    /// </summary>
    internal void requestFriendsLeaderboard(string pathTrace)
    {
        if (string.IsNullOrEmpty(FriendsID) || isFrndChang()) GetFriends_New(playerID, pathTrace);
        else Leaderboardfriends(FriendsID, pathTrace);
    }

    /// <summary>
    /// Reports the player's scores if the server has never received one and therefore doesn't know the player. Returns whether the scores are
    /// reported.
    /// </summary>
    internal bool registerPlayer(string pathTrace)
    {
        if (QEL_ServerStatus.nFstSvrPostSuccess != 0) return false;
        postSavedScores(pathTrace, pathTrace);
        return true;
    }

    private void postSavedScores(string chaseTrace, string missionsTrace)
    {
        getSavedScoreDatas();
        QEL_GameView.inst.postScoreURL_New(0, nHigh_Score_Chase, chaseTrace);
        QEL_GameView.inst.postScoreURL_New(1, nTotScore_Mission, missionsTrace);
    }

    /// <summary>Reports the scores again, so that the server receives the player's new name or friend code.</summary>
    public void PostScoreCall() => postSavedScores("nameOkChs_", "nameOkMsn_");

    private void sendFriendsRequest(FriendsForm form, string pathTrace) =>
        Coroutiner.StartCoroutine(GetDataFromServer((int)form.Call, Server.Address + Paths.Friends, form.Write(CRC_common_key), pathTrace));

    // ---- Replies

    public IEnumerator<Wait> GetDataFromServer(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string pathTrace)
    {
        var request = (FriendsCall)_Method;
        if (!isConnectedInternet())
        {
            QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed, Server_CallTypes.FriendsLB);
            if (request == FriendsCall.FriendsAndMail) QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed, Server_CallTypes.FriendsList);
            else if (request == FriendsCall.PendingLists) onPostAnswered(null);
            else if (request == FriendsCall.AddFriend) AddFriendViaCodeAlert.OnReply();
            yield break;
        }
        int answeredBefore = answeredPosts;
        Dictionary<string, string> headers = request == FriendsCall.PendingLists
            ? new() { [PendingLists.NumberHeader] = $"{Outbox.Current.Number}" } : [];
        WebReply reply = Web.PostForm(_URL, _DataToAdd, headers, RequestTimeout);
        QEL_ServerStatus.nFbHits++;
        yield return reply.WaitUntilDone;

        QEL_ServerStatus.post_Analytics_ServerCalls(nameof(Server_Calls.Friends), pathTrace);
        switch (request)
        {
            case FriendsCall.AddFriend: onFriendAdded(reply); break;
            case FriendsCall.PendingLists: onPostAnswered(reply); break;
            case FriendsCall.FriendsAndMail: onFriendsAndMail(reply, outdated: answeredBefore != answeredPosts); break;
            case FriendsCall.FriendsBoard: onFriendsLeaderboard(reply); break;
        }
    }

    private void onFriendAdded(WebReply reply)
    {
        AddFriendViaCodeAlert.OnReply();
        if (!reply.IsSuccess || AddFriendReply.Read(reply.Text) is not { } result)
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
                // A server on this computer knows no other players, so no code can be right. The player then gets a message about that instead.
                if (!qelSocialShare.WarnIfServerIsLocal()) QEL_GameView.Start_Toast(QEL_Constants.PleaseCheckCode);
                break;
        }
        AddFriendViaCodeAlert.ClearCode();
    }

    // Handles the reply to a post of the outbox, or null if there is none. The server may have received the post even without a reply, so the same
    // post is sent again later.
    private void onPostAnswered(WebReply? reply)
    {
        isPosting = false;
        Outbox waiting = Outbox.Current;
        if (waiting.CurrentPost is not { } post) return;
        if (reply is not { IsSuccess: true } || PendingReply.Read(reply.Text) is not { } answer)
        {
            restoreRequests();
            return;
        }
        answeredPosts++;
        bool more = waiting.HasNewActions;
        waiting.RemoveAnsweredPost(answer);
        Outbox.Save();
        if (answer.Claims == PendingReply.Done) Send_Msg = removeIds(Send_Msg, post.Claims);
        if (answer.Removals == PendingReply.Done)
        {
            QEL_GameView.Start_Toast(QEL_Constants.RemoveSucess);
            GetFriends_New(playerID, "aftFrndRem_");
        }
        if (more) ServerPosting("aftPost_");
    }

    private void onFriendsAndMail(WebReply reply, bool outdated)
    {
        // The player has claimed gifts or removed friends after this request was sent. Request the data again, because the reply may still contain
        // them, and they would appear a second time.
        if (outdated && reply.IsSuccess)
        {
            GetFriends_New(playerID, "again_");
            return;
        }
        if (FriendsReply.Read(reply.Text) is { } news && !outdated)
        {
            if (news.FriendsTime != f_Time) storeFriends(news);
            if (news.MailTime != m_Time)
            {
                m_Time = news.MailTime;
                Ask_Msg = news.CoinRequests;
                Send_Msg = news.CoinGifts;
            }
            mailVersion++;
            updateMailCount();
        }
        if (!reply.IsSuccess)
        {
            QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed, Server_CallTypes.FriendsLB, Server_CallTypes.FriendsList);
            return;
        }
        QEL_ServerStatus.restoreBoardStatus();
        QEL_ServerStatus.setStatus(QEL_ServerStatus.Done, Server_CallTypes.FriendsList);
        bool first = QEL_ServerStatus.dLastCalledTimeInSec[(int)Server_CallTypes.FriendsList] == 0;
        QEL_ServerStatus.setTime(Server_CallTypes.MailBoxCall, Server_CallTypes.FriendsList);
        // Send actions that are left over from a lost connection or from the last time the game ran. New actions are sent only when the player
        // closes the friends list or the mail box, because gifts would disappear from an open mail box.
        if (first || Outbox.Current.CurrentPost is not null) ServerPosting("aftGetFrnd_");
    }

    private void storeFriends(FriendsReply news)
    {
        RestoreFriends = news.Restored;
        f_Time = news.FriendsTime;
        FriendsID = news.Friends;
        QEL_ServerStatus.enableLBForceCall((int)Server_CallTypes.FriendsLB);
        Leaderboardfriends(FriendsID, "aftGetFrnd_");
        if (ConnectCode)
        {
            QEL_Preference.getInstance()._Set(ServerKeys.ForCurrentServer(QEL_Constants.playerPref_oldFriendstoFindNew), FriendsID);
            ConnectCode = false;
            return;
        }
        FindingNewlyAddedFriends(FriendsID);
        NewlyAddedFriendsListUpdate(NewlyAddedFreindsClaim);
    }

    private void onFriendsLeaderboard(WebReply reply)
    {
        string? list = FriendsBoard.List(reply.Text);
        if (list is not null)
        {
            FriendToAdd = $$"""{"Items":{{list}}}""";
            DataupdatingtoFriendsList(FriendToAdd);
            mailVersion++;
        }
        if (!reply.IsSuccess)
        {
            QEL_ServerStatus.setStatus(QEL_ServerStatus.Failed, Server_CallTypes.FriendsLB);
            return;
        }
        if (list is not null) QEL_Preference.getInstance()._Set(ServerKeys.ForCurrentServer(QEL_Constants.PlyerPref_FriendListFromServer), FriendToAdd);
        MissionEndManager.OnetimeCall = ChaseEndManager.OneTimecall = true;
        QEL_ServerStatus.setStatus(QEL_ServerStatus.Done, Server_CallTypes.FriendsLB);
        QEL_ServerStatus.setTime(Server_CallTypes.FriendsLB);
        QEL_ServerStatus.disableLBForceCall((int)Server_CallTypes.FriendsLB);
    }
}
