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
    public static void setSocialShareValues()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        foreach (ShareChannel channel in shareChannels)
        {
            (string timeKey, string pendingKey) = GetSharePreferenceKeys(channel);
            GetShareState(channel).LastShareTime = store._Get(timeKey, 0d);
            GetShareState(channel).IsRewardPending = store._Get(pendingKey, 0) != 0;
        }
    }

    public static void shareWhatsAppSucess() => OnGameShared(ShareChannel.WhatsApp);
    public static void shareTwitterSucess() => OnGameShared(ShareChannel.Twitter);
    public static void shareSMSSucess() => OnGameShared(ShareChannel.Message);
    public static void shareMailSucess() => OnGameShared(ShareChannel.Mail);

    private static void OnGameShared(ShareChannel channel)
    {
        ShareState state = GetShareState(channel);
        if (!state.IsOpen) return;
        state.IsOpen = false;
        state.IsRewardPending = true;
        QEL_Preference store = QEL_Preference.getInstance();
        (string timeKey, string pendingKey) = GetSharePreferenceKeys(channel);
        StoredTime.SetToCurrentTime(ref state.LastShareTime, currentTimeSecs(), timeKey);
        store._Set(pendingKey, 1);
        store._SaveAll();
        GetShareStatusTextRef(channel) = QEL_Constants.Processing;
    }

    /// <summary>
    /// Pays the next reward for sharing the game, if it is due. Called in each frame. Pays only one at a time, so that the player sees each of them.
    /// </summary>
    internal static void PayNextShareReward()
    {
        // These two channels bring lives instead of coins. No screen offers them.
        if (TryPayShareLives(ref isPendingfbShare, fbShareTime, QEL_Constants.nFBShareLife, QEL_Constants.pendingFBShare, ref QEL_Constants.fbText)) return;
        if (TryPayShareLives(
            ref isPendinginstaShare, instaShareTime, QEL_Constants.nInstaShareLife, QEL_Constants.pendingInstaShare, ref QEL_Constants.instaText)) return;

        foreach (ShareChannel channel in shareChannels)
        {
            if (!GetShareState(channel).IsRewardPending || GetSecondsSinceShare(channel) < ShareRewardDelaySeconds) continue;
            PayShareReward(channel);
            return;
        }
    }

    private static bool TryPayShareLives(ref int pendingFlag, float shareTime, int lives, string pendingKey, ref string statusText)
    {
        if (pendingFlag == 0 || currentTimeSecs() - shareTime < ShareRewardDelaySeconds) return false;
        pendingFlag = 0;
        statusText = QEL_Constants.CoinAdded;
        SaveLives(lives, pendingKey);
        return true;

        // This is a separate method, because a closure in the outer method would be allocated in every frame.
        static void SaveLives(int lives, string pendingKey) => QEL_Preference.getInstance().SaveTogether(() =>
        {
            Wallet.Add(Currency.Life, lives);
            QEL_Preference.getInstance()._Set(pendingKey, 0);
        });
    }

    private static void PayShareReward(ShareChannel channel)
    {
        GetShareState(channel).IsRewardPending = false;
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            Wallet.Add(Currency.Coin, GetShareRewardCoins(channel));
            QEL_Preference.getInstance()._Set(GetSharePreferenceKeys(channel).PendingKey, 0);
        });
        GetShareStatusTextRef(channel) = QEL_Constants.CoinAdded;
        MP_LeaderboardCanvasScript.updateCoinValue();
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
        StoredTime.GetElapsedTime(ref GetShareState(channel).LastShareTime, currentTimeSecs(), GetSharePreferenceKeys(channel).TimeKey);

    // ---- Data of each channel

    internal static int GetShareRewardCoins(ShareChannel channel) => channel switch
    {
        ShareChannel.WhatsApp => GetRemoteNumberInRange("shop_whatsapp_coins",
            QEL_Constants.RemoteConfig_shop_whatsapp_coins_min, QEL_Constants.RemoteConfig_shop_whatsapp_coins_max),
        ShareChannel.Message => GetRemoteNumberInRange("shop_msg_coins", QEL_Constants.RemoteConfig_shop_msg_coins_min, QEL_Constants.RemoteConfig_shop_msg_coins_max),
        ShareChannel.Mail => GetRemoteNumberInRange("shop_mail_coins", QEL_Constants.RemoteConfig_shop_mail_coins_min, QEL_Constants.RemoteConfig_shop_mail_coins_max),
        _ => GetRemoteNumberInRange("shop_twitter_coins", QEL_Constants.RemoteConfig_shop_twitter_coins_min, QEL_Constants.RemoteConfig_shop_twitter_coins_max),
    };

    internal static int GetShareIntervalSeconds(ShareChannel channel) => channel switch
    {
        ShareChannel.WhatsApp => GetRemoteNumberInRange("shop_whatsapp_interval",
            QEL_Constants.RemoteConfig_shop_whatsapp_interval_min, QEL_Constants.RemoteConfig_shop_whatsapp_interval_max, SecondsInMinute),
        ShareChannel.Message => GetRemoteNumberInRange("shop_msg_interval",
            QEL_Constants.RemoteConfig_shop_msg_interval_min, QEL_Constants.RemoteConfig_shop_msg_interval_max, SecondsInMinute),
        ShareChannel.Mail => GetRemoteNumberInRange("shop_mail_interval",
            QEL_Constants.RemoteConfig_shop_mail_interval_min, QEL_Constants.RemoteConfig_shop_mail_interval_max, SecondsInMinute),
        _ => GetRemoteNumberInRange("shop_twitter_interval",
            QEL_Constants.RemoteConfig_shop_twitter_interval_min, QEL_Constants.RemoteConfig_shop_twitter_interval_max, SecondsInMinute),
    };

    private static (string TimeKey, string PendingKey) GetSharePreferenceKeys(ShareChannel channel) => channel switch
    {
        ShareChannel.WhatsApp => (QEL_Constants.whatsAppLastShare, QEL_Constants.pendingwhatsAppShare),
        ShareChannel.Message => (QEL_Constants.smsLastShare, QEL_Constants.pendingSMSShare),
        ShareChannel.Mail => (QEL_Constants.mailLastShare, QEL_Constants.pendingMailShare),
        _ => (QEL_Constants.twitterLastShare, QEL_Constants.pendingTwitterShare),
    };

    /// <summary>The text that is shown while the channel can't be used.</summary>
    internal static ref string GetShareStatusTextRef(ShareChannel channel)
    {
        switch (channel)
        {
            case ShareChannel.WhatsApp: return ref QEL_Constants.whatsAppText;
            case ShareChannel.Message: return ref QEL_Constants.smsText;
            case ShareChannel.Mail: return ref QEL_Constants.mailText;
            default: return ref QEL_Constants.twitterText;
        }
    }
}
