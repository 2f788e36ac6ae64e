using Engine;

namespace Game;

// What the hero knows of his friends. It is empty until the first reply of the service.
public sealed partial class QEL_Hero
{
    /// <summary>Signs the requests to the web service, which knows it too.</summary>
    public string CRC_common_key = "Pelloran";

    public int IDDigit = 5;
    public string prevFrnd = "", FriendToAdd = "", NewAddedFriends = "", NewlyAddedFreindsClaim = "", InviteURL = "";
    public string Ask_Msg = "", Send_Msg = "", Temp_AskMsg = "";
    public bool ConnectCode, DataUpdated, GetFriendsListSucess;
    public int MasterCount, NoofNewFriends;
    public double ServerFriendListCallST;

    public AddFriendViaCodeAlert AddFriendsCode = new();
    public List<QEL_FriendsList.JsonFriendList> Master_friendsList = [];
    public List<QEL_FriendsList> FriendsList_Chase = [], FriendsList_Mission = [], DataCoinRequest = [], DataClaimList = [];
    public List<QEL_FriendsList.LeaderBoard_Global> Chase_Global = [], Mission_Global = [];
    public List<QEL_FriendsList.SendingData> s_Data = [];
    public List<string> NewlyaddedFriends = [];

    /// <summary>When the player last asked whom.</summary>
    public Dictionary<string, string> AskTime_Update = [];

    private void resetFriendService()
    {
        DynamicLinkOneTimeCall = ConnectCode = DataUpdated = false;
        MasterCount = NoofNewFriends = 0;
        NewlyAddedFreindsClaim = "";
        UrlcheckonAdd = true;
    }

    private void startFriendLists()
    {
        (DataCoinRequest, DataClaimList, NewlyaddedFriends) = ([], [], []);
        (FriendsList_Mission, FriendsList_Chase, Master_friendsList, s_Data) = ([], [], [], []);
        (Chase_Global, Mission_Global, AskTime_Update) = ([], [], []);
        AddFriendsCode = new();
        Ask_Msg = Send_Msg = InviteURL = "";
        ServerFriendListCallST = Clock.Now;
        GetFriendsListSucess = false;
    }
}
