namespace Game;

/// <summary>The channels for sharing the game. Their rewards are paid in this order.</summary>
internal enum ShareChannel { WhatsApp, Message, Mail, Twitter }

/// <summary>The player's last share in a channel.</summary>
internal sealed class ShareState
{
    /// <summary>Whether the player can use the channel now.</summary>
    public bool IsOpen;

    /// <summary>Whether the reward still has to be paid.</summary>
    public bool IsRewardPending;

    /// <summary>In seconds since June 2017.</summary>
    public double LastShareTime;
}

// Share rewards: the player gets coins half a minute after sharing the game. Each channel has a cooldown.
public sealed partial class GameView
{
    private const double ShareRewardDelaySeconds = 30;
    internal const int FacebookShareLives = 2, InstagramShareLives = 1;

    private static readonly ShareChannel[] shareChannels = Enum.GetValues<ShareChannel>();
    private static ShareState[] shareStates = [new(), new(), new(), new()];

    internal static ShareState GetShareState(ShareChannel channel) => shareStates[(int)channel];

    /// <summary>Loads the time of the last share in each channel, and whether its reward still has to be paid.</summary>
    internal static void LoadShareStates()
    {
        SaveData store = SaveData.GetInstance();
        foreach (ShareChannel channel in shareChannels)
        {
            (string timeKey, string pendingKey) = GetSharePreferenceKeys(channel);
            GetShareState(channel).LastShareTime = store.Get(timeKey, 0d);
            GetShareState(channel).IsRewardPending = store.Get(pendingKey, 0) != 0;
        }
    }

    internal static void OnWhatsAppShared() => OnGameShared(ShareChannel.WhatsApp);
    internal static void OnTwitterShared() => OnGameShared(ShareChannel.Twitter);
    internal static void OnMessageShared() => OnGameShared(ShareChannel.Message);
    internal static void OnMailShared() => OnGameShared(ShareChannel.Mail);

    private static void OnGameShared(ShareChannel channel)
    {
        ShareState state = GetShareState(channel);
        if (!state.IsOpen) return;
        state.IsOpen = false;
        state.IsRewardPending = true;
        SaveData store = SaveData.GetInstance();
        (string timeKey, string pendingKey) = GetSharePreferenceKeys(channel);
        StoredTime.SetToCurrentTime(ref state.LastShareTime, GetCurrentSeconds(), timeKey);
        store.Set(pendingKey, 1);
        store.Save();
    }

    /// <summary>
    /// Pays the next reward for sharing the game, if it is due. Called in each frame. Pays only one at a time, so that the player sees each of them.
    /// </summary>
    internal static void PayNextShareReward()
    {
        // These two channels bring lives instead of coins. No screen offers them.
        if (TryPayShareLives(ref IsFacebookRewardPending, FacebookShareTime, FacebookShareLives, Constants.FacebookSharePendingKey)) return;
        if (TryPayShareLives(ref IsInstagramRewardPending, InstagramShareTime, InstagramShareLives, Constants.InstagramSharePendingKey)) return;

        foreach (ShareChannel channel in shareChannels)
        {
            if (!GetShareState(channel).IsRewardPending || GetSecondsSinceShare(channel) < ShareRewardDelaySeconds) continue;
            PayShareReward(channel);
            return;
        }
    }

    private static bool TryPayShareLives(ref bool isRewardPending, float shareTime, int lives, string pendingKey)
    {
        if (!isRewardPending || GetCurrentSeconds() - shareTime < ShareRewardDelaySeconds) return false;
        isRewardPending = false;
        SaveLives(lives, pendingKey);
        return true;

        // This is a separate method, because a closure in the outer method would be allocated in every frame.
        static void SaveLives(int lives, string pendingKey) => SaveData.GetInstance().SaveTogether(() =>
        {
            Wallet.Add(Currency.Life, lives);
            SaveData.GetInstance().Set(pendingKey, 0);
        });
    }

    private static void PayShareReward(ShareChannel channel)
    {
        GetShareState(channel).IsRewardPending = false;
        SaveData.GetInstance().SaveTogether(() =>
        {
            Wallet.Add(Currency.Coin, GetShareRewardCoins(channel));
            SaveData.GetInstance().Set(GetSharePreferenceKeys(channel).PendingKey, 0);
        });
        RaceLobbyScreen.UpdateCoinCounter();
    }

    /// <summary>Opens those of the given channels whose cooldown is over. Called in each frame.</summary>
    internal static void ReopenShareChannels(params ReadOnlySpan<ShareChannel> channels)
    {
        foreach (ShareChannel channel in channels)
        {
            ShareState state = GetShareState(channel);
            if (!state.IsOpen && !state.IsRewardPending) state.IsOpen = GetSecondsSinceShare(channel) >= GetShareIntervalSeconds(channel);
        }
    }

    internal static double GetSecondsSinceShare(ShareChannel channel) =>
        StoredTime.GetElapsedTime(ref GetShareState(channel).LastShareTime, GetCurrentSeconds(), GetSharePreferenceKeys(channel).TimeKey);

    // ---- Data of each channel

    internal static int GetShareRewardCoins(ShareChannel channel) => GetRemoteRewardCoins(channel switch
    {
        ShareChannel.WhatsApp => "shop_whatsapp_coins",
        ShareChannel.Message => "shop_msg_coins",
        ShareChannel.Mail => "shop_mail_coins",
        _ => "shop_twitter_coins",
    });

    internal static int GetShareIntervalSeconds(ShareChannel channel) => GetRemoteRewardIntervalSeconds(channel switch
    {
        ShareChannel.WhatsApp => "shop_whatsapp_interval",
        ShareChannel.Message => "shop_msg_interval",
        ShareChannel.Mail => "shop_mail_interval",
        _ => "shop_twitter_interval",
    });

    private static (string TimeKey, string PendingKey) GetSharePreferenceKeys(ShareChannel channel) => channel switch
    {
        ShareChannel.WhatsApp => (Constants.WhatsAppShareTimeKey, Constants.WhatsAppSharePendingKey),
        ShareChannel.Message => (Constants.MessageShareTimeKey, Constants.MessageSharePendingKey),
        ShareChannel.Mail => (Constants.MailShareTimeKey, Constants.MailSharePendingKey),
        _ => (Constants.TwitterShareTimeKey, Constants.TwitterSharePendingKey),
    };
}
