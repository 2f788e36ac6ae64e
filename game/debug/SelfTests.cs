using Engine;

namespace Game;

// Tests that a developer starts with a button. Their results appear in the log or on the screen.

internal static partial class SaveData
{
    /// <summary>Logs a test text before encoding, after encoding and after decoding.</summary>
    internal static void LogEncodingExample()
    {
        const string text = "Ünïcode, 1 ~ 2 @ 3: 日本 🏃";

        string encoded = EncodeString(text);
        Log.Info("String : " + text);
        Log.Info("encoded string : " + encoded);
        Log.Info("decoded str: " + DecodeString(encoded));
    }
}

public sealed partial class PelloranGame
{
    private readonly List<(FriendEntry Friend, bool AsksForCoins, bool SendsCoins)> testFriends = [];

    /// <summary>Adds 21 test friends. Some of them ask for coins, and some have sent coins. So do those of earlier calls, again.</summary>
    internal void AddTestFriends()
    {
        for (int i = 0; i <= 20; i++)
        {
            var friend = new FriendEntry { Id = $"{i}", Name = $"Guest{i}", Score = $"{1000 * i}" };
            Online.Friends.AddTestFriend(friend);
            testFriends.Add((friend, AsksForCoins: i % 3 == 0, SendsCoins: i % 4 == 0));
            Log.Info($"Count{Online.Friends.ByMissionScore.Count}");
        }
        Online.Mail.AddTestMail(testFriends.Where(static test => test.AsksForCoins).Select(static test => test.Friend),
            testFriends.Where(static test => test.SendsCoins).Select(static test => test.Friend));
    }
}

internal sealed partial class Friends
{
    internal void AddTestFriend(FriendEntry friend)
    {
        friendsByMissionScore.Add(friend);
        friendsByChaseScore.Add(friend);
    }
}

internal sealed partial class Mail
{
    internal void AddTestMail(IEnumerable<FriendEntry> requesters, IEnumerable<FriendEntry> senders)
    {
        coinRequesters.AddRange(requesters);
        coinSenders.AddRange(senders);
    }
}

public sealed partial class Adverts
{
    /// <summary>Shows an advert, or requests one if none is ready.</summary>
    internal void ShowOrRequestInterstitial()
    {
        bool ready = IsInterstitialReady();
        Engine.Log.Info(ready ? "Interstitial available showing" : "Interstitial not available requesting");
        if (ready) interstitial!.Show();
        else RequestInterstitial();
    }
}

public sealed partial class ChaseResultScreen
{
    internal void ShowTestAchievement() => Screens.AchievementAnnouncements.Add(AchievementType.None, Texts.Get("Catch_tenthRobber"));
}
