namespace Game;

// The state to which the given members of Hero and GameView forward.
internal sealed partial class Mail
{
    internal ref string Ask_Msg => ref requesterIds;
    internal ref string Send_Msg => ref senderIds;
    internal ref string Temp_AskMsg => ref requesterIdsBeforePost;
    internal ref string m_Time => ref receivedMailVersion;
    internal ref List<FriendEntry> DataCoinRequest => ref coinRequesters;
    internal ref List<FriendEntry> DataClaimList => ref coinSenders;
    internal ref List<string> NewlyaddedFriends => ref newFriendIds;
    internal ref List<SelectableFriend> listAskSend => ref unreadMails;
    internal ref Dictionary<string, string> AskTime_Update => ref coinRequestTimes;
    internal void FriendsAsk_Update(string friends) => MarkCoinRequesters(friends);
    internal void FriendsSend_Update(string friends) => MarkCoinSenders(friends);
    internal void AsktimetoString() => SaveCoinRequestTimes();
}
