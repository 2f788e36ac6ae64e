using Engine;

namespace Game;

// Tests that a developer starts with a button. Their results appear in the log or on the screen.

public sealed partial class SaveData
{
    /// <summary>Logs a test text before encoding, after encoding and after decoding.</summary>
    internal void LogEncodingExample()
    {
        const string text = "Ünïcode, 1 ~ 2 @ 3: 日本 🏃";

        string encoded = EncodeString(text);
        Log.Info("String : " + text);
        Log.Info("encoded string : " + encoded);
        Log.Info("decoded str: " + DecodeString(encoded));
    }
}

public sealed partial class Hero
{
    private List<FriendEntry.SendingData> testFriendData = [];

    /// <summary>Adds 21 test friends. Some of them ask for coins, and some have sent coins.</summary>
    internal void AddTestFriends()
    {
        for (int i = 0; i <= 20; i++)
        {
            (int asks, int sends) = (i % 3 == 0 ? 1 : 0, i % 4 == 0 ? 1 : 0);
            var friend = new FriendEntry { Id = $"{i}", Name = $"Guest{i}", Score = $"{1000 * i}", coin_req = asks, coin_recived = sends };
            FriendsList_Mission.Add(friend);
            FriendsList_Chase.Add(friend);
            testFriendData.Add(new() { fbid = friend.Id, coin_req = asks, coin_recived = sends });
            Log.Info($"Count{FriendsList_Mission.Count}");
        }
        DataCoinRequest.AddRange(FriendsList_Mission.Where(static friend => friend.coin_req == 1));
        DataClaimList.AddRange(FriendsList_Mission.Where(static friend => friend.coin_recived == 1));
    }
}

public sealed partial class Adverts
{
    /// <summary>Shows an advert, or requests one if none is ready.</summary>
    internal void ShowOrRequestInterstitial()
    {
        bool ready = IsInterstitialReady();
        Engine.Log.Info(ready ? "Interstitial available showing" : "Interstitial not available requesting");
        if (ready) advertPicture!.Show();
        else RequestInterstitial();
    }
}

public sealed partial class ChaseResultScreen
{
    internal void ShowTestAchievement() => GameView.Achievements.Add(AchievementType.None, GameView.Hero.Texts.GetText("Catch_tenthRobber"));
}
