using Engine;
using Wire;

namespace Game;

/// <summary>Requests friends and mail from the server, and sends the player's actions to the server, such as giving coins to a friend.</summary>
internal sealed class FriendsClient(
    PlayerIdentity identity, ServerRequests requests, Leaderboards leaderboards, Friends friends, Mail mail, Outbox outbox, Screens screens)
{
    /// <summary>Counts the answered posts of the outbox. If it changes during another request, the reply to that request may be outdated.</summary>
    private int answeredOutboxPostCount;

    private bool isOutboxPostPending;

    /// <summary>The number of requests for friends and mail, and the number of the latest one that has succeeded.</summary>
    private int friendsRequestCount, latestFriendsRequestNumber;

    // A reply can arrive while the game is closing.
    private InviteDialog? InviteDialog => screens.FindPanel<InviteDialog>();

    // ---- Requests

    public void AddFriend(string friendCode, string analyticsLabel)
    {
        leaderboards.RegisterPlayerIfNew("frndadd_");
        SendRequest(CreateForm(FriendsRequestKind.AddFriend) with { RequestedFriendIds = friendCode }, analyticsLabel + "frndadd_");
    }

    /// <summary>Sends the player's latest actions to the server, such as giving coins to a friend.</summary>
    public void PostOutbox(string analyticsLabel)
    {
        leaderboards.RegisterPlayerIfNew("POST_");
        if (isOutboxPostPending) return; // the next post follows when the current one has been answered
        bool isRepeated = outbox.UnansweredPost is not null;
        if (outbox.GetNextPost(CurrentTime.GetMillisecondsSince2017()) is not { } post) return;

        if (!isRepeated) outbox.Save();
        // The server deletes claimed gifts, so the game first has to save their coins.
        if (post.ClaimedGiftSenderIds.Length > 0 && !Preferences.Save()) return;
        mail.OnGiftsPosted(FriendIdLists.ParseIds(post.CoinGiftReceiverIds));
        isOutboxPostPending = true;
        SendRequest(CreateForm(FriendsRequestKind.PendingActions) with { PendingActions = post }, analyticsLabel + "POST_");
    }

    /// <summary>Requests the friends list and the mail.</summary>
    public void RequestFriendsAndMail(string analyticsLabel)
    {
        requests.MarkFriendRequestsBusy();
        if (leaderboards.RegisterPlayerIfNew("getFrnd_")) return;
        SendRequest(CreateForm(FriendsRequestKind.FriendsAndMail) with
        {
            KnownFriendsListVersion = friends.ReceivedFriendsListVersion,
            KnownMailVersion = mail.ReceivedMailVersion,
        }, analyticsLabel + "getFrnd_");
    }

    /// <summary>Requests friends and mail, unless the last reply is recent enough.</summary>
    public void RequestMailIfOutdated(string analyticsLabel)
    {
        if (Web.IsConnected && requests.CanSendRequest(ServerRequestKind.Mail)) RequestFriendsAndMail(analyticsLabel);
    }

    /// <summary>Requests the names and scores of these friends, unless the last reply is recent enough.</summary>
    public void RequestFriendScores(IEnumerable<string> friendIds, string analyticsLabel)
    {
        if (!requests.IsPlayerKnownToServer) RequestFriendsAndMail("GET_");
        if (!requests.CanSendRequest(ServerRequestKind.FriendsLeaderboard)) return;
        requests.SetStatus(RequestStatus.Busy, ServerRequestKind.FriendsLeaderboard);
        string requestedIds = $"{FriendIdLists.JoinIds(friendIds)},{identity.PlayerId}";
        SendRequest(CreateForm(FriendsRequestKind.Leaderboard) with { RequestedFriendIds = requestedIds }, analyticsLabel + "GET_");
    }

    /// <summary>
    /// Requests friends and mail if the friends list isn't known yet or has changed. Otherwise requests only the friends' leaderboard.
    /// </summary>
    public void RequestFriendsLeaderboard(string analyticsLabel)
    {
        if (friends.FriendIds.Count == 0 || friends.HaveFriendsChangedSinceLastCall()) RequestFriendsAndMail(analyticsLabel);
        else RequestFriendScores(friends.FriendIds, analyticsLabel);
    }

    private FriendsForm CreateForm(FriendsRequestKind requestKind) => new(requestKind, identity.PlayerId);

    private void SendRequest(FriendsForm form, string analyticsLabel)
    {
        string address = Server.Address + ServerPaths.FriendsRequests;
        CoroutineRunner.StartCoroutine(PostRequest(form.RequestKind, address, form.CreateFormFields(requests.SigningKey), analyticsLabel));
    }

    // ---- Replies

    private IEnumerator<Wait> PostRequest(FriendsRequestKind requestKind, string address, Dictionary<string, string> fields, string analyticsLabel)
    {
        if (!Web.IsConnected)
        {
            requests.SetStatus(RequestStatus.Failed, ServerRequestKind.FriendsLeaderboard);
            if (requestKind == FriendsRequestKind.FriendsAndMail) requests.SetStatus(RequestStatus.Failed, ServerRequestKind.FriendsList);
            else if (requestKind == FriendsRequestKind.PendingActions) OnOutboxReply(null);
            else if (requestKind == FriendsRequestKind.AddFriend) InviteDialog?.OnAddFriendReply();
            yield break;
        }
        if (requestKind == FriendsRequestKind.Leaderboard && leaderboards.LatestScoreReply is { IsDone: false } scoreReply)
            yield return scoreReply.WaitUntilDone;
        int answeredCountBefore = answeredOutboxPostCount;
        Dictionary<string, string> headers = requestKind == FriendsRequestKind.PendingActions
            ? new() { [PendingFriendActions.PostNumberHeaderName] = $"{outbox.PostNumber}" } : [];
        WebReply reply = Web.PostForm(address, fields, headers, ServerRequests.TimeoutSeconds);
        int friendsRequestNumber = requestKind == FriendsRequestKind.FriendsAndMail ? ++friendsRequestCount : 0;
        requests.CountRequest(RequestTopic.Friends);
        yield return reply.WaitUntilDone;

        requests.ReportRequestToAnalytics("Friends", analyticsLabel);
        if (requestKind == FriendsRequestKind.FriendsAndMail)
        {
            // Replies can arrive in another order than the requests were sent. An earlier friends list would remove a friend whom a later one has added.
            if (friendsRequestNumber < latestFriendsRequestNumber) yield break;
            if (reply.IsSuccess) latestFriendsRequestNumber = friendsRequestNumber;
        }
        switch (requestKind)
        {
            case FriendsRequestKind.AddFriend: OnAddFriendReply(reply); break;
            case FriendsRequestKind.PendingActions: OnOutboxReply(reply); break;
            case FriendsRequestKind.FriendsAndMail: OnFriendsAndMailReply(reply, isOutdated: answeredCountBefore != answeredOutboxPostCount); break;
            case FriendsRequestKind.Leaderboard: OnFriendsLeaderboardReply(reply); break;
        }
    }

    private void OnAddFriendReply(WebReply reply)
    {
        InviteDialog?.OnAddFriendReply();
        if (!reply.IsSuccess || AddFriendReply.Parse(reply.Text) is not { } result)
        {
            screens.Toast.ShowText(ScreenTexts.ConnectionFailed);
            return;
        }
        switch (result)
        {
            case AddFriendResult.Added:
                PostOutbox("aftFrndAdd_");
                RequestFriendsAndMail("aftFrndAdd_");
                break;
            case AddFriendResult.AlreadyFriends:
                screens.Toast.ShowText(ScreenTexts.FriendAlreadyAdded);
                break;
            case AddFriendResult.AddedAgain:
                screens.Toast.ShowText(ScreenTexts.FriendHasJoinedBefore);
                friends.OnFriendAddedAgain();
                RequestFriendsAndMail("aftFrndAdd_");
                break;
            default:
                // A server on this computer knows no other players, so the player gets a message about the server instead.
                if (!TextSharing.WarnIfServerIsLocal()) screens.Toast.ShowText(ScreenTexts.PleaseCheckCode);
                break;
        }
        InviteDialog?.ClearFriendCodeField();
    }

    // Handles the reply to a post of the outbox, or null without a network connection. After a failure, the same post is sent again later.
    private void OnOutboxReply(WebReply? reply)
    {
        isOutboxPostPending = false;
        if (outbox.UnansweredPost is not { } post) return;
        if (reply is not { IsSuccess: true } || PendingFriendActionsReply.Parse(reply.Text) is not { } answer)
        {
            mail.OnOutboxPostFailed();
            return;
        }
        answeredOutboxPostCount++;
        bool hasNewActions = outbox.HasNewActions;
        outbox.RemoveAnsweredPost(answer);
        outbox.Save();
        mail.OnGiftsDelivered(FriendIdLists.ParseIds(post.CoinGiftReceiverIds));
        if (answer.ClaimedGiftsResult == PendingFriendActionsReply.ProcessedResultCode)
            mail.OnGiftsDeleted(FriendIdLists.ParseIds(post.ClaimedGiftSenderIds));
        if (answer.RemovedFriendsResult == PendingFriendActionsReply.ProcessedResultCode)
        {
            screens.Toast.ShowText(ScreenTexts.FriendRemoved);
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
            if (friendsReply.FriendsListVersion != friends.ReceivedFriendsListVersion) ReceiveFriendsList(friendsReply);
            mail.ReceiveMail(friendsReply);
        }
        if (!reply.IsSuccess)
        {
            requests.SetStatus(RequestStatus.Failed, ServerRequestKind.FriendsLeaderboard, ServerRequestKind.FriendsList);
            return;
        }
        requests.RestoreFriendsLeaderboardStatus();
        requests.SetStatus(RequestStatus.Done, ServerRequestKind.FriendsList);
        bool isFirstReply = !requests.HasEverSucceeded(ServerRequestKind.FriendsList);
        requests.RecordSuccess(ServerRequestKind.Mail, ServerRequestKind.FriendsList);
        // Send actions that are left over from a lost connection or from the last time the game ran. New actions wait until the player closes the
        // friends list or the mail box, because gifts would disappear from an open mail box.
        if (isFirstReply || outbox.UnansweredPost is not null) PostOutbox("aftGetFrnd_");
    }

    private void ReceiveFriendsList(FriendsReply friendsReply)
    {
        friends.ReceiveFriendsList(friendsReply);
        requests.SuspendRateLimit(ServerRequestKind.FriendsLeaderboard);
        RequestFriendScores(friends.FriendIds, "aftGetFrnd_");
        friends.AnnounceAndRewardNewFriends(mail);
    }

    private void OnFriendsLeaderboardReply(WebReply reply)
    {
        if (FriendsLeaderboard.ExtractListJson(reply.Text) is { } rowsJson)
        {
            friends.ReceiveLeaderboard(rowsJson, isComplete: reply.IsSuccess);
            mail.OnFriendNamesReceived();
        }
        if (!reply.IsSuccess)
        {
            requests.SetStatus(RequestStatus.Failed, ServerRequestKind.FriendsLeaderboard);
            return;
        }
        leaderboards.Chase.OnScoresReceived();
        leaderboards.Missions.OnScoresReceived();
        requests.SetStatus(RequestStatus.Done, ServerRequestKind.FriendsLeaderboard);
        requests.RecordSuccess(ServerRequestKind.FriendsLeaderboard);
        requests.RestoreRateLimit(ServerRequestKind.FriendsLeaderboard);
    }
}
