using System.Globalization;

namespace Game;

// Friends: their order by score, and the reward for new ones.
public sealed partial class QEL_Hero
{
    /// <summary>The value of <see cref="FriendsID"/> at the last check for changes.</summary>
    public string prevFrnd = "";

    /// <summary>The latest friends' leaderboard as JSON.</summary>
    public string FriendToAdd = "";

    /// <summary>The ids of new friends for whom the player hasn't received a reward yet. Each is followed by "~".</summary>
    public string NewlyAddedFreindsClaim = "";

    /// <summary>The ids of the friends, separated by commas. Null until the server has sent them.</summary>
    public string? FriendsID;

    /// <summary>The ids of friends who had been removed and were added again, each in quotes. The player gets no reward for them again.</summary>
    public string RestoreFriends = "";

    /// <summary>Whether the player has just added a former friend again.</summary>
    public bool ConnectCode;

    public List<QEL_FriendsList.JsonFriendList> Master_friendsList = [];
    public List<QEL_FriendsList> FriendsList_Chase = [], FriendsList_Mission = [];

    /// <summary>The ids of new friends whom the mail box hasn't shown yet.</summary>
    public List<string> NewlyaddedFriends = [];

    private void ResetFriendRequests()
    {
        DynamicLinkOneTimeCall = ConnectCode = false;
        NewlyAddedFreindsClaim = "";
        UrlcheckonAdd = true;
    }

    private void ResetFriendLists()
    {
        DataCoinRequest = [];
        DataClaimList = [];
        NewlyaddedFriends = [];
        FriendsList_Mission = [];
        FriendsList_Chase = [];
        Master_friendsList = [];
        Chase_Global = [];
        Mission_Global = [];
        AskTime_Update = [];
        Ask_Msg = Send_Msg = "";
    }

    /// <summary>Reads the friends' leaderboard from a reply of the server or from the player's files.</summary>
    public void DataupdatingtoFriendsList(string? Data)
    {
        if (string.IsNullOrEmpty(Data) || FriendLists.ParseFriends(Data) is not { } friends) return;

        Master_friendsList = friends;
        FriendsList_Chase = FriendLists.RankByChaseScore(friends);
        FriendsList_Mission = FriendLists.RankByMissionScore(friends, playerID, nTotScore_Mission);
        LeaderBoardAlert.bAssignChsFrnds = LeaderBoardAlert.bAssignMsnFrnds = true;
    }

    /// <summary>Adds new friends to the mail box. Expects the ids of all friends, separated by commas.</summary>
    public void FindingNewlyAddedFriends(string NewFriends)
    {
        string previousFriendIds = QEL_Preference.getInstance()._Get(ServerKeys.GetKeyForCurrentServer(QEL_Constants.playerPref_oldFriendstoFindNew), "");
        string[] leaderboardIds = [.. Master_friendsList.Select(static friend => friend.u_id)];
        foreach (string id in FriendLists.FindNewFriendIds(NewFriends, previousFriendIds, RestoreFriends, leaderboardIds))
        {
            if (leaderboardIds.Length < 2 && NewlyaddedFriends.Contains(id)) continue;
            NewlyaddedFriends.Add(id);
            NewlyAddedFreindsClaim += id + "~";
        }
    }

    /// <summary>Stores the current friends list, and pays the reward for new friends. Expects their ids, each followed by "~".</summary>
    public void NewlyAddedFriendsListUpdate(string NewFriends)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        store._Set(ServerKeys.GetKeyForCurrentServer(QEL_Constants.playerPref_oldFriendstoFindNew), FriendsID ?? "");
        if (NewFriends.Length >= FriendCode.Length)
        {
            int newFriendCount = NewFriends.Split('~').Count(static id => id.Length >= FriendCode.Length);
            int coins = newFriendCount * FriendRewards.CoinsPerNewFriend;
            if (newFriendCount == 1)
            {
                string friendText = QEL_GameView.bIsEnglishLanguage ? "+1 friend" : "+1";
                QEL_GameView.Start_ToastwithCoin($"{friendText} {FriendRewards.InsertCoinCount(QEL_Constants.JoinToastSingle, coins)}", $"+{coins}");
            }
            else if (newFriendCount > 1)
            {
                string joinText = FriendRewards.InsertCoinCount(QEL_Constants.JoinToastMany, coins);
                QEL_GameView.Start_ToastwithCoin($"{newFriendCount} {joinText}", $"+{coins}");
            }
            NewlyAddedFreindsClaim = "";
            Wallet.Add(Currency.Coin, coins);
            MP_LeaderboardCanvasScript.updateCoinValue();
        }
        store._SaveAll();
    }

    /// <summary>Returns whether the friends have changed since the last call.</summary>
    public bool isFrndChang()
    {
        string currentIds = FriendsID ?? "";
        if (currentIds == prevFrnd) return false;
        prevFrnd = currentIds;
        return true;
    }

    /// <summary>Returns the friends whom the player can ask for coins, by their ids.</summary>
    public Dictionary<string, QEL_FriendsList> GetAskLifeList()
    {
        Dictionary<string, QEL_FriendsList> friends = [];
        foreach (QEL_FriendsList friend in FriendsList_Chase) friends.TryAdd(friend.fbid, friend);
        return friends;
    }
}

/// <summary>The coins that the player gets for a new friend, and the coins that friends send each other.</summary>
internal static class FriendRewards
{
    private const int DefaultRewardCoins = 100, MaxRewardCoins = 100_000;

    public static int CoinsPerNewFriend => ParseCoinCount(QEL_GameView.Friends_ConnectCoinCount);
    public static int CoinsPerGift => ParseCoinCount(QEL_GameView.Friends_askCoinCount);

    /// <summary>Replaces the placeholder XXXX in a text by a number of coins.</summary>
    public static string InsertCoinCount(string text, int coins) => QEL_GameView.ReplaceWord(text, "XXXX", coins.ToString(CultureInfo.InvariantCulture));

    private static int ParseCoinCount(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int coins) ? Math.Min(coins, MaxRewardCoins) : DefaultRewardCoins;
}
