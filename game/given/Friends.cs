using Engine;

namespace Game;

// The state to which the given members of Hero and GameView forward.
internal sealed partial class Friends
{
    internal ref string prevFrnd => ref previousFriendIds;
    internal ref string FriendToAdd => ref leaderboardJson;
    internal ref string? FriendsID => ref friendIds;
    internal ref string RestoreFriends => ref restoredFriendIds;
    internal ref string f_Time => ref receivedListVersion;
    internal ref bool ConnectCode => ref hasJustRestoredFriend;
    internal ref List<FriendEntry.JsonFriendList> Master_friendsList => ref leaderboard;
    internal ref List<FriendEntry> FriendsList_Chase => ref byChaseScore;
    internal ref List<FriendEntry> FriendsList_Mission => ref byMissionScore;
    internal ref string Friends_askCoinCount => ref giftCoins;
    internal ref string Friends_ConnectCoinCount => ref newFriendCoins;

    /// <summary>The ids of new friends for whom the player hasn't received a reward yet. Each is followed by "~".</summary>
    internal string NewlyAddedFreindsClaim = "";

    internal void FindingNewlyAddedFriends(string friendIds)
    {
        int count = AddNewFriendsToMail(friendIds);
        NewlyAddedFreindsClaim += string.Concat(hero.Mail.NewFriendIds.TakeLast(count).Select(static id => id + "~"));
    }

    internal void NewlyAddedFriendsListUpdate(string newFriendIds)
    {
        int count = newFriendIds.Split('~').Count(static id => id.Length >= FriendCode.Length);
        RewardNewFriends(count);
        if (count > 0) NewlyAddedFreindsClaim = "";
    }

    // ---- The regular update of friends, for which the game itself has no handler

    private const double RefreshIntervalSeconds = 21600; // six hours

    internal double LastRefreshTime = CurrentTime.GetSecondsSince2017();
    internal Action<Action, Action, Action, Action>? RefreshHandler;
    internal Action? LoadedHandler;

    internal void Refresh()
    {
        long now = CurrentTime.GetSecondsSince2017();
        if (StoredTime.GetElapsedTime(ref LastRefreshTime, now) < RefreshIntervalSeconds || !Web.IsConnected) return;
        LastRefreshTime = now;
        RefreshHandler?.Invoke(LoadedHandler!, null!, null!, null!);
    }
}
