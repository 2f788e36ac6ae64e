/*
 * Gives the mail, the friends client and the dialog for asking friends the member names that other
 * classes forward to. The properties return references, so a caller such as GameView can replace a
 * whole list or string in its owner, and not just read it. The methods pass their arguments on
 * unchanged.
 */
using Engine;
using Wire;

namespace Game;

// The state and the methods to which given members of other classes forward.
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

internal sealed partial class FriendsClient
{
    /// <summary>
    /// The cast checks no range, so _Method must be the number of a FriendsRequestKind. The result
    /// is a sequence of waits that the caller has to run, for example as a coroutine.
    /// </summary>
    internal IEnumerator<Wait> GetDataFromServer(int _Method, string _URL, Dictionary<string, string> _DataToAdd, string requestOrigin) =>
        PostRequest((FriendsRequestKind)_Method, _URL, _DataToAdd, requestOrigin);
}

public sealed partial class AskFriendsDialog
{
    internal ref List<SelectableFriend> listAskLife => ref friends;
}
