using System.Globalization;
using Engine;

namespace Game;

// Friends, boards and sharing: not there yet.

[Awaited] public sealed class webView;
[Awaited] public sealed class MailBoxAskSendInfo;
[Awaited] public sealed class FBFriendInfoList;
[Awaited] public sealed class QEL_ScrollData;

/// <summary>A friend on the boards and in the mail.</summary>
[Awaited]
public sealed class QEL_FriendsList
{
    public sealed class JsonFriendList;
    public sealed class LeaderBoard_Global;
    public sealed class SendingData;
}

/// <summary>Asks for a friend's code.</summary>
[Awaited] public sealed class AddFriendViaCodeAlert;

[Awaited]
public sealed class QEL_LeaderboardAchievements
{
    private static readonly QEL_LeaderboardAchievements one = new();

    public bool isLogInSucess;

    public static QEL_LeaderboardAchievements getInstance() => one;
    public void OnAddScoreToLeaderBorad(string id, long score) { }
}

/// <summary>Badges for what a player has done.</summary>
[Awaited]
public static class QEL_Achivements
{
    public static void completeAchivements(int type, int value, int reference) { }
    internal static bool Has(int type, int value) => false;
}

[Awaited]
public static class QEL_ServerStatus
{
    public static void CheckFirstTimeServerCall() { }
}

public sealed partial class QEL_GameView
{
    [Awaited] public static void generateDefaultName() { }

    /// <summary>Tells this installation from others.</summary>
    [Awaited] public static string getDeviceID() => strDeviceID ??= "this one";

    /// <summary>Reports a total and asks for the boards that a result shows.</summary>
    [Awaited] internal static void refreshBoards(GameModeType game, int score, string pathTrace) { }

    /// <summary>Ten letters and digits by which friends find the player.</summary>
    [Awaited]
    public static string generateShareID_New(int NumofDigit) =>
        Guid.NewGuid().ToString("N", CultureInfo.InvariantCulture)[..(2 * NumofDigit)].ToUpperInvariant();
}

public sealed partial class QEL_Hero
{
    [Awaited] private void listenForLinks() { }
    [Awaited] public void CheckAndUpdateName() { }
    [Awaited] public void GetFriends_New(string playerID, string pathTrace) { }
    [Awaited] public void MailBox_Lists() { }
    [Awaited] public void updateFriendsAndGlobalLBlistsNoInternet() { }
}
