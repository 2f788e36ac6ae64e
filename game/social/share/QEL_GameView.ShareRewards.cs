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
public sealed partial class QEL_GameView
{
    private const double ShareRewardDelaySeconds = 30;
    private const int SecondsInMinute = 60;

    private static readonly ShareChannel[] shareChannels = Enum.GetValues<ShareChannel>();
    private static ShareState[] shareStates = [new(), new(), new(), new()];

    internal static ShareState GetShareState(ShareChannel channel) => shareStates[(int)channel];

    /// <summary>Loads the time of the last share in each channel, and whether its reward still has to be paid.</summary>
    internal static void LoadShareStates()
    {
        QEL_Preference store = QEL_Preference.GetInstance();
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
        QEL_Preference store = QEL_Preference.GetInstance();
        (string timeKey, string pendingKey) = GetSharePreferenceKeys(channel);
        StoredTime.SetToCurrentTime(ref state.LastShareTime, GetCurrentSeconds(), timeKey);
        store.Set(pendingKey, 1);
        store.Save();
        GetShareStatusTextRef(channel) = QEL_Constants.Processing;
    }

    /// <summary>
    /// Pays the next reward for sharing the game, if it is due. Called in each frame. Pays only one at a time, so that the player sees each of them.
    /// </summary>
    internal static void PayNextShareReward()
    {
        // These two channels bring lives instead of coins. No screen offers them.
        if (TryPayShareLives(ref FacebookSharePendingFlag, FacebookShareTime, QEL_Constants.FacebookShareLives, QEL_Constants.FacebookSharePendingKey, ref QEL_Constants.FacebookShareStatusText)) return;
        if (TryPayShareLives(
            ref InstagramSharePendingFlag, InstagramShareTime, QEL_Constants.InstagramShareLives, QEL_Constants.InstagramSharePendingKey, ref QEL_Constants.InstagramShareStatusText)) return;

        foreach (ShareChannel channel in shareChannels)
        {
            if (!GetShareState(channel).IsRewardPending || GetSecondsSinceShare(channel) < ShareRewardDelaySeconds) continue;
            PayShareReward(channel);
            return;
        }
    }

    private static bool TryPayShareLives(ref int pendingFlag, float shareTime, int lives, string pendingKey, ref string statusText)
    {
        if (pendingFlag == 0 || GetCurrentSeconds() - shareTime < ShareRewardDelaySeconds) return false;
        pendingFlag = 0;
        statusText = QEL_Constants.CoinsAdded;
        SaveLives(lives, pendingKey);
        return true;

        // This is a separate method, because a closure in the outer method would be allocated in every frame.
        static void SaveLives(int lives, string pendingKey) => QEL_Preference.GetInstance().SaveTogether(() =>
        {
            Wallet.Add(Currency.Life, lives);
            QEL_Preference.GetInstance().Set(pendingKey, 0);
        });
    }

    private static void PayShareReward(ShareChannel channel)
    {
        GetShareState(channel).IsRewardPending = false;
        QEL_Preference.GetInstance().SaveTogether(() =>
        {
            Wallet.Add(Currency.Coin, GetShareRewardCoins(channel));
            QEL_Preference.GetInstance().Set(GetSharePreferenceKeys(channel).PendingKey, 0);
        });
        GetShareStatusTextRef(channel) = QEL_Constants.CoinsAdded;
        MP_LeaderboardCanvasScript.UpdateCoinCounter();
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

    internal static int GetShareRewardCoins(ShareChannel channel) => channel switch
    {
        ShareChannel.WhatsApp => GetRemoteNumberInRange("shop_whatsapp_coins",
            QEL_Constants.MinWhatsAppShareCoins, QEL_Constants.MaxWhatsAppShareCoins),
        ShareChannel.Message => GetRemoteNumberInRange("shop_msg_coins", QEL_Constants.MinMessageShareCoins, QEL_Constants.MaxMessageShareCoins),
        ShareChannel.Mail => GetRemoteNumberInRange("shop_mail_coins", QEL_Constants.MinMailShareCoins, QEL_Constants.MaxMailShareCoins),
        _ => GetRemoteNumberInRange("shop_twitter_coins", QEL_Constants.MinTwitterShareCoins, QEL_Constants.MaxTwitterShareCoins),
    };

    internal static int GetShareIntervalSeconds(ShareChannel channel) => channel switch
    {
        ShareChannel.WhatsApp => GetRemoteNumberInRange("shop_whatsapp_interval",
            QEL_Constants.MinWhatsAppShareIntervalSeconds, QEL_Constants.MaxWhatsAppShareIntervalSeconds, SecondsInMinute),
        ShareChannel.Message => GetRemoteNumberInRange("shop_msg_interval",
            QEL_Constants.MinMessageShareIntervalSeconds, QEL_Constants.MaxMessageShareIntervalSeconds, SecondsInMinute),
        ShareChannel.Mail => GetRemoteNumberInRange("shop_mail_interval",
            QEL_Constants.MinMailShareIntervalSeconds, QEL_Constants.MaxMailShareIntervalSeconds, SecondsInMinute),
        _ => GetRemoteNumberInRange("shop_twitter_interval",
            QEL_Constants.MinTwitterShareIntervalSeconds, QEL_Constants.MaxTwitterShareIntervalSeconds, SecondsInMinute),
    };

    private static (string TimeKey, string PendingKey) GetSharePreferenceKeys(ShareChannel channel) => channel switch
    {
        ShareChannel.WhatsApp => (QEL_Constants.WhatsAppShareTimeKey, QEL_Constants.WhatsAppSharePendingKey),
        ShareChannel.Message => (QEL_Constants.MessageShareTimeKey, QEL_Constants.MessageSharePendingKey),
        ShareChannel.Mail => (QEL_Constants.MailShareTimeKey, QEL_Constants.MailSharePendingKey),
        _ => (QEL_Constants.TwitterShareTimeKey, QEL_Constants.TwitterSharePendingKey),
    };

    /// <summary>The text that is shown while the channel can't be used.</summary>
    internal static ref string GetShareStatusTextRef(ShareChannel channel)
    {
        switch (channel)
        {
            case ShareChannel.WhatsApp: return ref QEL_Constants.WhatsAppShareStatusText;
            case ShareChannel.Message: return ref QEL_Constants.MessageShareStatusText;
            case ShareChannel.Mail: return ref QEL_Constants.MailShareStatusText;
            default: return ref QEL_Constants.TwitterShareStatusText;
        }
    }
}
