using System.Globalization;
using Wire;

namespace Game;

/// <summary>The player's friends, their ranking by score, and the reward for new ones.</summary>
internal sealed class Friends(PlayerIdentity identity, PlayerRecords records, Outbox outbox, GameLanguage language, Screens screens, RaceManager raceManager)
{
    private const int DefaultRewardCoins = 100, MaxRewardCoins = 100_000;

    private List<FriendEntry.JsonFriendList> leaderboard = [];
    private List<FriendEntry> friendsByChaseScore = [], friendsByMissionScore = [];

    /// <summary>The latest friends' leaderboard as JSON.</summary>
    private string leaderboardJson = "";

    /// <summary>The ids of the friends. Null until the server has sent them.</summary>
    private List<string>? friendIds;

    /// <summary>The ids of the friends at the last check for changes. When the game starts, the ids from the previous time the game ran.</summary>
    private List<string> previousFriendIds = [];

    /// <summary>The ids of friends who had been removed and were added again. The player gets no second reward for these friends.</summary>
    private List<string> restoredFriendIds = [];

    /// <summary>Whether the player has just added a former friend again.</summary>
    private bool hasJustRestoredFriend;

    // The coins for a new friend, and the coins that friends send each other, as texts of the remote settings.
    private string newFriendCoinsText = "100", giftCoinsText = "100";

    public IReadOnlyCollection<string> FriendIds => friendIds ?? [];

    /// <summary>The server's timestamp of the latest friends list. Empty until it has been received.</summary>
    public string ReceivedFriendsListVersion { get; private set; } = "";

    public IReadOnlyList<FriendEntry> ByChaseScore => friendsByChaseScore;
    public IReadOnlyList<FriendEntry> ByMissionScore => friendsByMissionScore;

    /// <summary>The friends in the order of the server's leaderboard.</summary>
    public IReadOnlyList<FriendEntry.JsonFriendList> Leaderboard => leaderboard;

    /// <summary>The ids in the friends list that is stored in the player's files. Friends who aren't on it are new.</summary>
    private static IReadOnlyCollection<string> StoredFriendIds
    {
        get => FriendIdLists.ParseIds(SaveData.Get(StoredFriendIdsKey, ""));
        set => SaveData.Set(StoredFriendIdsKey, FriendIdLists.JoinIds(value));
    }

    private static string StoredFriendIdsKey => ServerPreferenceKeys.GetKeyForCurrentServer(ScreenConstants.KnownFriendIdsKey);

    public FriendEntry.JsonFriendList? Find(string friendId) => leaderboard.Find(friend => friend.Id == friendId);

    /// <summary>Returns the friends whom the player can ask for coins, by their ids.</summary>
    public Dictionary<string, FriendEntry> GetFriendsById()
    {
        Dictionary<string, FriendEntry> friends = [];
        foreach (FriendEntry friend in friendsByChaseScore) friends.TryAdd(friend.Id, friend);
        return friends;
    }

    // ---- Data from the server and from the player's files

    public void LoadPreviousFriendIds() => previousFriendIds = [.. StoredFriendIds];

    public void ReadStoredLeaderboard() =>
        ReadLeaderboard(SaveData.Get(ServerPreferenceKeys.GetKeyForCurrentServer(ScreenConstants.FriendListKey), ""));

    /// <summary>Reads the friends' leaderboard from a reply of the server or from the player's files.</summary>
    public void ReadLeaderboard(string? json)
    {
        if (string.IsNullOrEmpty(json) || FriendRanking.ParseFriendsLeaderboard(json) is not { } friends) return;

        leaderboard = friends;
        friendsByChaseScore = FriendRanking.RankByChaseScore(friends);
        friendsByMissionScore = FriendRanking.RankByMissionScore(friends, identity.PlayerId, records.TotalMissionScore);
    }

    /// <summary>Reads the friends' leaderboard from a reply of the server. It is also stored if the reply is complete.</summary>
    /// <param name="rowsJson">The friends and their scores as a JSON list.</param>
    /// <param name="isComplete">Whether the request has succeeded.</param>
    public void ReceiveLeaderboard(string rowsJson, bool isComplete)
    {
        leaderboardJson = $$"""{"Items":{{rowsJson}}}""";
        ReadLeaderboard(leaderboardJson);
        if (isComplete) SaveData.Set(ServerPreferenceKeys.GetKeyForCurrentServer(ScreenConstants.FriendListKey), leaderboardJson);
    }

    public void ReceiveFriendsList(FriendsReply reply)
    {
        restoredFriendIds = FriendIdLists.ParseQuotedIds(reply.RestoredFriendIds);
        ReceivedFriendsListVersion = reply.FriendsListVersion;
        friendIds = FriendIdLists.ParseIds(reply.FriendIds);
    }

    /// <summary>Returns whether the friends have changed since the last call.</summary>
    public bool HaveFriendsChangedSinceLastCall()
    {
        if (FriendIds.SequenceEqual(previousFriendIds)) return false;
        previousFriendIds = [.. FriendIds];
        return true;
    }

    /// <summary>Shows the player's new friend code, because friends have to add the player again with it.</summary>
    public void ShowNewFriendCode()
    {
        bool hasHadFriends = previousFriendIds.Count > 0;
        if (identity.HasNewFriendCode && hasHadFriends) screens.Toast.ShowInstruction($"{ScreenTexts.FriendsNeedNewCode} {identity.PlayerId}");
    }

    // ---- New and former friends

    /// <summary>Called when the player has added a former friend again. The next friends list then brings no reward.</summary>
    public void OnFriendAddedAgain() => hasJustRestoredFriend = true;

    /// <summary>The coins that the player gets for a new friend.</summary>
    public int CoinsPerNewFriend => ParseCoinCount(newFriendCoinsText);

    /// <summary>The coins that friends send each other.</summary>
    public int CoinsPerGift => ParseCoinCount(giftCoinsText);

    public void ApplyRemoteSettings(RemoteSettings settings)
    {
        giftCoinsText = settings.GetText("friends_askcoins");
        newFriendCoinsText = settings.GetText("friends_installcoins");
    }

    private static int ParseCoinCount(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int coins) ? Math.Min(coins, MaxRewardCoins) : DefaultRewardCoins;

    /// <summary>Replaces the placeholder XXXX in a text by a number of coins.</summary>
    public static string InsertCoinCount(string textTemplate, int coins) =>
        textTemplate.Replace("XXXX", coins.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);

    /// <summary>Adds new friends to the mail box, and pays the player the reward for new friends.</summary>
    public void AnnounceAndRewardNewFriends(Mail mail)
    {
        if (hasJustRestoredFriend)
        {
            StoredFriendIds = FriendIds;
            hasJustRestoredFriend = false;
            return;
        }
        PayRewardForNewFriends(AddNewFriendsToMail(mail, FriendIds));
    }

    /// <summary>Adds the new friends among the given ones to the mail box. Returns the number of new friends.</summary>
    private int AddNewFriendsToMail(Mail mail, IReadOnlyCollection<string> currentFriendIds)
    {
        string[] leaderboardIds = [.. leaderboard.Select(static friend => friend.Id)];
        List<string> newIds = FriendIdLists.FindNewFriendIds(currentFriendIds, StoredFriendIds, restoredFriendIds, leaderboardIds);
        if (leaderboardIds.Length < 2) newIds = [.. newIds.Except(mail.NewFriendIds)]; // also removes repeated ids
        mail.AddNewFriends(newIds);
        return newIds.Count;
    }

    /// <summary>Stores the current friends list, and pays the reward for new friends.</summary>
    private void PayRewardForNewFriends(int newFriendCount)
    {
        StoredFriendIds = FriendIds;
        if (newFriendCount > 0)
        {
            int coins = newFriendCount * CoinsPerNewFriend;
            string countText = newFriendCount > 1 ? $"{newFriendCount}" : language.IsEnglish ? "+1 friend" : "+1";
            string joinText = newFriendCount > 1 ? ScreenTexts.FriendsJoinedRewardTemplate : ScreenTexts.FriendJoinedRewardTemplate;
            screens.Toast.ShowTextWithCoinAmount($"{countText} {InsertCoinCount(joinText, coins)}", $"+{coins}");
            Wallet.Add(Currency.Coin, coins);
            raceManager.Lobby?.UpdateCoinCounter();
        }
        SaveData.Save();
    }

    /// <summary>Marks a friend as removed, and reports this to the server when the friends list closes.</summary>
    public void Remove(FriendEntry friend)
    {
        friend.IsRemoved = true;
        if (Find(friend.Id) is { } leaderboardFriend) leaderboardFriend.IsRemoved = true;
        outbox.AddFriendRemoval(friend.Id);
        outbox.Save();
    }

    /// <summary>Deletes removed friends from the lists in memory.</summary>
    public void ForgetRemovedFriends()
    {
        List<string> removedIds = outbox.RemovedFriendIds;
        friendsByMissionScore.RemoveAll(friend => removedIds.Contains(friend.Id));
        friendsByChaseScore.RemoveAll(friend => removedIds.Contains(friend.Id));
    }
}
