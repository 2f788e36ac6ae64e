using System.Globalization;

namespace Game;

// Friends: their order by score, and the reward for new ones.
public sealed partial class Hero
{
    /// <summary>The value of <see cref="FriendIds"/> at the last check for changes.</summary>
    public string PreviousFriendIds = "";

    /// <summary>The latest friends' leaderboard as JSON.</summary>
    private string friendsLeaderboardJson = "";

    /// <summary>The ids of new friends for whom the player hasn't received a reward yet. Each is followed by "~".</summary>
    public string UnrewardedFriendIds = "";

    /// <summary>The ids of the friends, separated by commas. Null until the server has sent them.</summary>
    public string? FriendIds;

    /// <summary>The ids of friends who had been removed and were added again, each in quotes. The player gets no reward for them again.</summary>
    public string RestoredFriendIds = "";

    /// <summary>Whether the player has just added a former friend again.</summary>
    private bool hasJustRestoredFriend;

    public List<FriendEntry.JsonFriendList> Friends = [];
    public List<FriendEntry> FriendsByChaseScore = [], FriendsByMissionScore = [];

    /// <summary>The ids of new friends whom the mail box hasn't shown yet.</summary>
    public List<string> NewFriendIds = [];

    private void ResetFriendRequests()
    {
        MustHandleInviteLink = hasJustRestoredFriend = false;
        UnrewardedFriendIds = "";
        CanInviteLinkAddFriend = true;
    }

    private void ResetFriendLists()
    {
        CoinRequesters = [];
        CoinSenders = [];
        NewFriendIds = [];
        FriendsByMissionScore = [];
        FriendsByChaseScore = [];
        Friends = [];
        GlobalChaseLeaderboard = [];
        GlobalMissionLeaderboard = [];
        AskTimes = [];
        CoinRequesterIds = CoinSenderIds = "";
    }

    /// <summary>Reads the friends' leaderboard from a reply of the server or from the player's files.</summary>
    internal void ReadFriendsLeaderboard(string? json)
    {
        if (string.IsNullOrEmpty(json) || FriendLists.ParseFriends(json) is not { } friends) return;

        Friends = friends;
        FriendsByChaseScore = FriendLists.RankByChaseScore(friends);
        FriendsByMissionScore = FriendLists.RankByMissionScore(friends, PlayerId, TotalMissionScore);
        LeaderboardDialog.HasNewFriendsChase = LeaderboardDialog.HasNewFriendsMissions = true;
    }

    /// <summary>Adds new friends to the mail box. Expects the ids of all friends, separated by commas.</summary>
    private void AddNewFriendsToMail(string friendIds)
    {
        string previousFriendIds = SaveData.GetInstance().Get(ServerKeys.GetKeyForCurrentServer(Constants.PreviousFriendIdsKey), "");
        string[] leaderboardIds = [.. Friends.Select(static friend => friend.Id)];
        foreach (string id in FriendLists.FindNewFriendIds(friendIds, previousFriendIds, RestoredFriendIds, leaderboardIds))
        {
            if (leaderboardIds.Length < 2 && NewFriendIds.Contains(id)) continue;
            NewFriendIds.Add(id);
            UnrewardedFriendIds += id + "~";
        }
    }

    /// <summary>Stores the current friends list, and pays the reward for new friends. Expects their ids, each followed by "~".</summary>
    private void RewardNewFriends(string newFriendIds)
    {
        SaveData store = SaveData.GetInstance();
        store.Set(ServerKeys.GetKeyForCurrentServer(Constants.PreviousFriendIdsKey), FriendIds ?? "");
        if (newFriendIds.Length >= FriendCode.Length)
        {
            int newFriendCount = newFriendIds.Split('~').Count(static id => id.Length >= FriendCode.Length);
            int coins = newFriendCount * FriendRewards.CoinsPerNewFriend;
            if (newFriendCount == 1)
            {
                string friendText = GameView.IsEnglish ? "+1 friend" : "+1";
                GameView.ShowCoinToast($"{friendText} {FriendRewards.InsertCoinCount(Constants.FriendJoined, coins)}", $"+{coins}");
            }
            else if (newFriendCount > 1)
            {
                string joinText = FriendRewards.InsertCoinCount(Constants.FriendsJoined, coins);
                GameView.ShowCoinToast($"{newFriendCount} {joinText}", $"+{coins}");
            }
            UnrewardedFriendIds = "";
            Wallet.Add(Currency.Coin, coins);
            RaceLobbyScreen.UpdateCoinCounter();
        }
        store.Save();
    }

    /// <summary>Returns whether the friends have changed since the last call.</summary>
    private bool HaveFriendsChanged()
    {
        string currentIds = FriendIds ?? "";
        if (currentIds == PreviousFriendIds) return false;
        PreviousFriendIds = currentIds;
        return true;
    }

    /// <summary>Returns the friends whom the player can ask for coins, by their ids.</summary>
    internal Dictionary<string, FriendEntry> GetFriendsById()
    {
        Dictionary<string, FriendEntry> friends = [];
        foreach (FriendEntry friend in FriendsByChaseScore) friends.TryAdd(friend.Id, friend);
        return friends;
    }
}

/// <summary>The coins that the player gets for a new friend, and the coins that friends send each other.</summary>
internal static class FriendRewards
{
    private const int DefaultRewardCoins = 100, MaxRewardCoins = 100_000;

    public static int CoinsPerNewFriend => ParseCoinCount(GameView.NewFriendCoinsSetting);
    public static int CoinsPerGift => ParseCoinCount(GameView.GiftCoinsSetting);

    /// <summary>Replaces the placeholder XXXX in a text by a number of coins.</summary>
    public static string InsertCoinCount(string text, int coins) => GameView.ReplaceWord(text, "XXXX", coins.ToString(CultureInfo.InvariantCulture));

    private static int ParseCoinCount(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int coins) ? Math.Min(coins, MaxRewardCoins) : DefaultRewardCoins;
}
