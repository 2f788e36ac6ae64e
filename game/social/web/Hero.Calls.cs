using Engine;
using Wire;

namespace Game;

// Friends and mail: requests to the server, and the handling of its replies.
public sealed partial class Hero
{
    internal const double RequestTimeoutSeconds = 30;

    /// <summary>Signs requests that change data on the server. The server has the same key.</summary>
    public string RequestSigningKey = BuildSettings.RequestSigningKey;

    /// <summary>The server's timestamps of the latest friends list and of the latest mail. Empty until they have been received.</summary>
    public string ReceivedFriendsVersion = "";
    private string receivedMailVersion = "";

    /// <summary>Counts the answered posts of the outbox. If it changes during another request, the reply to that request may be outdated.</summary>
    private int answeredOutboxPostCount;

    private bool isOutboxPostPending;

    // ---- Requests

    internal void AddFriend(string friendCode, string pathTrace)
    {
        RegisterPlayerIfNew("frndadd_");
        SendFriendsRequest(new(FriendsRequestKind.AddFriend, PlayerId) { FriendIds = friendCode }, pathTrace + "frndadd_");
    }

    /// <summary>Sends the player's latest actions to the server, such as giving coins to a friend.</summary>
    internal void PostOutbox(string pathTrace)
    {
        RegisterPlayerIfNew("POST_");
        if (isOutboxPostPending) return; // the next post follows when the current one has been answered
        bool isRepeated = Outbox.Current.CurrentPost is not null;
        if (Outbox.Current.GetNextPost(GameView.GetCurrentMilliseconds()) is not { } post) return;

        if (!isRepeated) Outbox.Save();
        // The server deletes claimed gifts, so the game first has to save their coins.
        if (post.ClaimedGifts.Length > 0 && !Preferences.Save()) return;
        RemoveAnsweredCoinRequests(post.CoinGifts);
        isOutboxPostPending = true;
        SendFriendsRequest(new(FriendsRequestKind.PendingActions, PlayerId) { PendingActions = post }, pathTrace + "POST_");
    }

    /// <summary>Requests the friends list and the mail.</summary>
    internal void RequestFriendsAndMail(string pathTrace)
    {
        ServerRequests.MarkFriendRequestsBusy();
        if (RegisterPlayerIfNew("getFrnd_")) return;
        SendFriendsRequest(new(FriendsRequestKind.FriendsAndMail, PlayerId)
        {
            FriendsListVersion = ReceivedFriendsVersion, MailVersion = receivedMailVersion,
        }, pathTrace + "getFrnd_");
    }

    /// <summary>Requests the names and scores of these friends, unless the last reply is recent enough.</summary>
    internal void RequestFriendScores(string friendIds, string pathTrace)
    {
        if (!ServerRequests.IsPlayerKnown) RequestFriendsAndMail("GET_");
        if (!ServerRequests.CanSendRequest(ServerRequestKind.FriendsLeaderboard)) return;
        ServerRequests.SetStatus(RequestStatus.Busy, ServerRequestKind.FriendsLeaderboard);
        SendFriendsRequest(new(FriendsRequestKind.Leaderboard, PlayerId) { FriendIds = $"{friendIds},{PlayerId}" }, pathTrace + "GET_");
    }

    /// <summary>
    /// Requests friends and mail if the friends list isn't known yet or has changed. Otherwise requests only the friends' leaderboard.
    /// </summary>
    internal void RequestFriendsLeaderboard(string pathTrace)
    {
        if (string.IsNullOrEmpty(FriendIds) || HaveFriendsChanged()) RequestFriendsAndMail(pathTrace);
        else RequestFriendScores(FriendIds, pathTrace);
    }

    /// <summary>Reports the player's scores if the server doesn't know the player yet. Returns whether they are reported.</summary>
    internal bool RegisterPlayerIfNew(string pathTrace)
    {
        if (ServerRequests.IsPlayerKnown) return false;
        PostSavedScores(pathTrace, pathTrace);
        return true;
    }

    private void PostSavedScores(string chaseTrace, string missionsTrace)
    {
        LoadScores();
        GameView.PostScore(RunMode.Chase, ChaseHighScore, chaseTrace);
        GameView.PostScore(RunMode.Mission, TotalMissionScore, missionsTrace);
    }

    /// <summary>Reports the scores again, so that the server receives the player's new name or friend code.</summary>
    internal void PostScoresAgain() => PostSavedScores("nameOkChs_", "nameOkMsn_");

    private void SendFriendsRequest(FriendsForm form, string pathTrace)
    {
        string address = Server.Address + ServerPaths.Friends;
        CoroutineRunner.StartCoroutine(PostFriendsRequest(form.RequestKind, address, form.CreateFields(RequestSigningKey), pathTrace));
    }

    // ---- Replies

    private IEnumerator<Wait> PostFriendsRequest(FriendsRequestKind request, string address, Dictionary<string, string> fields, string pathTrace)
    {
        if (!IsOnline())
        {
            ServerRequests.SetStatus(RequestStatus.Failed, ServerRequestKind.FriendsLeaderboard);
            if (request == FriendsRequestKind.FriendsAndMail) ServerRequests.SetStatus(RequestStatus.Failed, ServerRequestKind.FriendsList);
            else if (request == FriendsRequestKind.PendingActions) OnOutboxReply(null);
            else if (request == FriendsRequestKind.AddFriend) InviteDialog.OnAddFriendReply();
            yield break;
        }
        int answeredCountBefore = answeredOutboxPostCount;
        Dictionary<string, string> headers = request == FriendsRequestKind.PendingActions
            ? new() { [PendingFriendActions.PostNumberHeader] = $"{Outbox.Current.Number}" } : [];
        WebReply reply = Web.PostForm(address, fields, headers, RequestTimeoutSeconds);
        ServerRequests.FriendsRequestCount++;
        yield return reply.WaitUntilDone;

        ServerRequests.ReportRequest("Friends", pathTrace);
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
        InviteDialog.OnAddFriendReply();
        if (!reply.IsSuccess || AddFriendReply.Parse(reply.Text) is not { } result)
        {
            GameView.ShowTextToast(Constants.ConnectionFailed);
            return;
        }
        switch (result)
        {
            case AddFriendResult.Added:
                PostOutbox("aftFrndAdd_");
                RequestFriendsAndMail("aftFrndAdd_");
                break;
            case AddFriendResult.AlreadyFriends:
                GameView.ShowTextToast(Constants.FriendAlreadyAdded);
                break;
            case AddFriendResult.AddedAgain:
                GameView.ShowTextToast(Constants.OldFriendJoined);
                hasJustRestoredFriend = true;
                RequestFriendsAndMail("aftFrndAdd_");
                break;
            default:
                // A server on this computer knows no other players, so the player gets a message about the server instead.
                if (!TextSharing.WarnIfServerIsLocal()) GameView.ShowTextToast(Constants.PleaseCheckCode);
                break;
        }
        InviteDialog.ClearCode();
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
        if (answer.ClaimedGiftsResult == PendingFriendActionsReply.ProcessedCode) CoinSenderIds = RemoveIds(CoinSenderIds, post.ClaimedGifts);
        if (answer.RemovedFriendsResult == PendingFriendActionsReply.ProcessedCode)
        {
            GameView.ShowTextToast(Constants.FriendRemoved);
            RequestFriendsAndMail("aftFrndRem_");
        }
        if (hasNewActions) PostOutbox("aftPost_");
    }

    private void OnFriendsAndMailReply(WebReply reply, bool isOutdated)
    {
        // The reply is older than the player's latest changes, and would restore removed friends and received gifts. Request it again.
        if (isOutdated && reply.IsSuccess)
        {
            RequestFriendsAndMail("again_");
            return;
        }
        if (FriendsReply.Parse(reply.Text) is { } friendsReply && !isOutdated)
        {
            if (friendsReply.FriendsListVersion != ReceivedFriendsVersion) StoreFriends(friendsReply);
            if (friendsReply.MailVersion != receivedMailVersion)
            {
                receivedMailVersion = friendsReply.MailVersion;
                CoinRequesterIds = friendsReply.CoinRequesterIds;
                CoinSenderIds = friendsReply.CoinSenderIds;
            }
            MailChangeCount++;
            UpdateMailCount();
        }
        if (!reply.IsSuccess)
        {
            ServerRequests.SetStatus(RequestStatus.Failed, ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
            return;
        }
        ServerRequests.RestoreFriendsLeaderboardStatus();
        ServerRequests.SetStatus(RequestStatus.Done, ServerRequestKind.FriendsList);
        bool isFirstReply = ServerRequests.LastSuccessTimes[(int)ServerRequestKind.FriendsList] == 0;
        ServerRequests.RecordSuccess(ServerRequestKind.Mail, ServerRequestKind.FriendsList);
        // Send actions that are left over from a lost connection or from the last time the game ran. New actions wait until the player closes the
        // friends list or the mail box, because gifts would disappear from an open mail box.
        if (isFirstReply || Outbox.Current.CurrentPost is not null) PostOutbox("aftGetFrnd_");
    }

    private void StoreFriends(FriendsReply friendsReply)
    {
        RestoredFriendIds = friendsReply.RestoredFriendIds;
        ReceivedFriendsVersion = friendsReply.FriendsListVersion;
        FriendIds = friendsReply.FriendIds;
        ServerRequests.SuspendRateLimit(ServerRequestKind.FriendsLeaderboard);
        RequestFriendScores(FriendIds, "aftGetFrnd_");
        if (hasJustRestoredFriend)
        {
            SaveData.GetInstance().Set(ServerKeys.GetKeyForCurrentServer(Constants.PreviousFriendIdsKey), FriendIds);
            hasJustRestoredFriend = false;
            return;
        }
        AddNewFriendsToMail(FriendIds);
        RewardNewFriends(UnrewardedFriendIds);
    }

    private void OnFriendsLeaderboardReply(WebReply reply)
    {
        string? rowsJson = FriendsLeaderboard.ExtractListJson(reply.Text);
        if (rowsJson is not null)
        {
            friendsLeaderboardJson = $$"""{"Items":{{rowsJson}}}""";
            ReadFriendsLeaderboard(friendsLeaderboardJson);
            MailChangeCount++;
        }
        if (!reply.IsSuccess)
        {
            ServerRequests.SetStatus(RequestStatus.Failed, ServerRequestKind.FriendsLeaderboard);
            return;
        }
        if (rowsJson is not null)
            SaveData.GetInstance().Set(ServerKeys.GetKeyForCurrentServer(Constants.FriendListKey), friendsLeaderboardJson);
        MissionResultScreen.HasNewLeaderboards = ChaseResultScreen.HasNewLeaderboards = true;
        ServerRequests.SetStatus(RequestStatus.Done, ServerRequestKind.FriendsLeaderboard);
        ServerRequests.RecordSuccess(ServerRequestKind.FriendsLeaderboard);
        ServerRequests.RestoreRateLimit(ServerRequestKind.FriendsLeaderboard);
    }
}
