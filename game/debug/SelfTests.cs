using Engine;

namespace Game;

// Tests that a developer starts with a button. Their results appear in the log or on the screen.

public sealed partial class QEL_Preference
{
    /// <summary>Logs a test text before encoding, after encoding and after decoding.</summary>
    public void _checkEndecode()
    {
        const string text = "Ünïcode, 1 ~ 2 @ 3: 日本 🏃";

        string encoded = _Encode_String(text);
        Log.Info("String : " + text);
        Log.Info("encoded string : " + encoded);
        Log.Info("decoded str: " + _Decode_String(encoded));
    }
}

public sealed partial class QEL_Hero
{
    public List<QEL_FriendsList.SendingData> s_Data = [];

    /// <summary>Adds 21 test friends. Some of them ask for coins, and some have sent coins.</summary>
    public void addingTestFriends()
    {
        for (int i = 0; i <= 20; i++)
        {
            (int asks, int sends) = (i % 3 == 0 ? 1 : 0, i % 4 == 0 ? 1 : 0);
            var friend = new QEL_FriendsList { fbid = $"{i}", name = $"Guest{i}", score = $"{1000 * i}", coin_req = asks, coin_recived = sends };
            FriendsList_Mission.Add(friend);
            FriendsList_Chase.Add(friend);
            s_Data.Add(new() { fbid = friend.fbid, coin_req = asks, coin_recived = sends });
            Log.Info($"Count{FriendsList_Mission.Count}");
        }
        DataCoinRequest.AddRange(FriendsList_Mission.Where(static friend => friend.coin_req == 1));
        DataClaimList.AddRange(FriendsList_Mission.Where(static friend => friend.coin_recived == 1));
    }
}

public sealed partial class QEL_AdManager
{
    /// <summary>Shows an advert, or requests one if none is ready.</summary>
    public void testShowInterstial()
    {
        bool ready = isInterstitialAdAvailable();
        Engine.Log.Info(ready ? "Interstitial available showing" : "Interstitial not available requesting");
        if (ready) interstitial!.Show();
        else RequestInterstitial();
    }
}

public sealed partial class ChaseEndManager
{
    internal void testfunc() => QEL_GameView.start_AchievementAlert(QEL_Hero.pQelTranslator!.getString("Catch_tenthRobber"));
}
