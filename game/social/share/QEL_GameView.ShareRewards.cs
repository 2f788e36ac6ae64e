namespace Game;

/// <summary>The channels for sharing the game for which the player gets coins, in the order in which rewards are given.</summary>
internal enum ShareChannel { WhatsApp, Message, Mail, Twitter }

// Rewards for sharing the game. The player gets the reward half a minute after a share. The channel can't be used again until its interval is over.
public sealed partial class QEL_GameView
{
    private const double RewardDelay = 30;
    private const int SecondsInMinute = 60;

    private static readonly ShareChannel[] shareChannels = Enum.GetValues<ShareChannel>();

    /// <summary>
    /// Loads the time of the last share in each channel, and whether its reward hasn't been given yet. So the player also gets the reward if the game
    /// is closed soon after the share.
    /// </summary>
    public static void setSocialShareValues()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        foreach (ShareChannel channel in shareChannels)
        {
            (string timeKey, string pendingKey) = getShareKeys(channel);
            shareTime(channel) = (long)store._Get(timeKey, (double)shareTime(channel));
            pendingShare(channel) = store._Get(pendingKey, pendingShare(channel));
        }
    }

    public static void shareWhatsAppSucess() => onShared(ShareChannel.WhatsApp);
    public static void shareTwitterSucess() => onShared(ShareChannel.Twitter);
    public static void shareSMSSucess() => onShared(ShareChannel.Message);
    public static void shareMailSucess() => onShared(ShareChannel.Mail);

    private static void onShared(ShareChannel channel)
    {
        if (!isShareOpen(channel)) return;
        QEL_Preference store = QEL_Preference.getInstance();
        (string timeKey, string pendingKey) = getShareKeys(channel);
        shareTime(channel) = currentTimeSecs();
        store._Set(timeKey, (double)shareTime(channel));
        store._Set(pendingKey, pendingShare(channel) = 1);
        store._SaveAll();
        isShareOpen(channel) = false;
        shareText(channel) = QEL_Constants.Processing;
    }

    /// <summary>
    /// Gives the player the next reward that is due. Called in each frame. Only one reward is given at a time, so that the player sees each of them.
    /// Two more channels bring lives instead of coins, but no screen offers them.
    /// </summary>
    internal static void payForShares()
    {
        if (tryPayLives(ref isPendingfbShare, fbShareTime, QEL_Constants.nFBShareLife, QEL_Constants.pendingFBShare, ref QEL_Constants.fbText)
            || tryPayLives(ref isPendinginstaShare, instaShareTime, QEL_Constants.nInstaShareLife, QEL_Constants.pendingInstaShare, ref QEL_Constants.instaText)) return;

        foreach (ShareChannel channel in shareChannels)
        {
            if (pendingShare(channel) == 0 || secondsSinceShare(channel) < RewardDelay) continue;
            payForShare(channel);
            return;
        }
    }

    private static bool tryPayLives(ref int pending, float sharedAt, int lives, string key, ref string text)
    {
        if (pending == 0 || currentTimeSecs() - sharedAt < RewardDelay) return false;
        pending = 0;
        text = QEL_Constants.CoinAdded;
        save(lives, key);
        return true;

        // A separate method, because the object for a closure is allocated at the beginning of the method that contains it. The outer method runs in
        // every frame and would allocate one each time.
        static void save(int lives, string key) => QEL_Preference.getInstance().SaveTogether(() =>
        {
            Wallet.Add(Currency.Life, lives);
            QEL_Preference.getInstance()._Set(key, 0);
        });
    }

    private static void payForShare(ShareChannel channel)
    {
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            Wallet.Add(Currency.Coin, shareCoins(channel));
            QEL_Preference.getInstance()._Set(getShareKeys(channel).PendingKey, pendingShare(channel) = 0);
        });
        shareText(channel) = QEL_Constants.CoinAdded;
        MP_LeaderboardCanvasScript.updateCoinValue();
    }

    /// <summary>Allows sharing again in those of the given channels whose interval is over. Panels call this in every frame.</summary>
    internal static void reopenShares(params ReadOnlySpan<ShareChannel> asked)
    {
        foreach (ShareChannel channel in asked)
            if (!isShareOpen(channel) && pendingShare(channel) == 0 && secondsSinceShare(channel) >= shareInterval(channel)) isShareOpen(channel) = true;
    }

    internal static double secondsSinceShare(ShareChannel channel)
    {
        double last = shareTime(channel);
        double since = StoredTime.GetElapsed(ref last, currentTimeSecs(), getShareKeys(channel).TimeKey);
        shareTime(channel) = (long)last;
        return since;
    }

    // ---- Data of each channel

    internal static int shareCoins(ShareChannel channel) => channel switch
    {
        ShareChannel.WhatsApp => getRemoteNumber("shop_whatsapp_coins", QEL_Constants.RemoteConfig_shop_whatsapp_coins_min, QEL_Constants.RemoteConfig_shop_whatsapp_coins_max),
        ShareChannel.Message => getRemoteNumber("shop_msg_coins", QEL_Constants.RemoteConfig_shop_msg_coins_min, QEL_Constants.RemoteConfig_shop_msg_coins_max),
        ShareChannel.Mail => getRemoteNumber("shop_mail_coins", QEL_Constants.RemoteConfig_shop_mail_coins_min, QEL_Constants.RemoteConfig_shop_mail_coins_max),
        _ => getRemoteNumber("shop_twitter_coins", QEL_Constants.RemoteConfig_shop_twitter_coins_min, QEL_Constants.RemoteConfig_shop_twitter_coins_max),
    };

    internal static int shareInterval(ShareChannel channel) => channel switch
    {
        ShareChannel.WhatsApp => getRemoteNumber("shop_whatsapp_interval", QEL_Constants.RemoteConfig_shop_whatsapp_interval_min, QEL_Constants.RemoteConfig_shop_whatsapp_interval_max, SecondsInMinute),
        ShareChannel.Message => getRemoteNumber("shop_msg_interval", QEL_Constants.RemoteConfig_shop_msg_interval_min, QEL_Constants.RemoteConfig_shop_msg_interval_max, SecondsInMinute),
        ShareChannel.Mail => getRemoteNumber("shop_mail_interval", QEL_Constants.RemoteConfig_shop_mail_interval_min, QEL_Constants.RemoteConfig_shop_mail_interval_max, SecondsInMinute),
        _ => getRemoteNumber("shop_twitter_interval", QEL_Constants.RemoteConfig_shop_twitter_interval_min, QEL_Constants.RemoteConfig_shop_twitter_interval_max, SecondsInMinute),
    };

    private static (string TimeKey, string PendingKey) getShareKeys(ShareChannel channel) => channel switch
    {
        ShareChannel.WhatsApp => (QEL_Constants.whatsAppLastShare, QEL_Constants.pendingwhatsAppShare),
        ShareChannel.Message => (QEL_Constants.smsLastShare, QEL_Constants.pendingSMSShare),
        ShareChannel.Mail => (QEL_Constants.mailLastShare, QEL_Constants.pendingMailShare),
        _ => (QEL_Constants.twitterLastShare, QEL_Constants.pendingTwitterShare),
    };

    /// <summary>Whether the player can use the channel now.</summary>
    internal static ref bool isShareOpen(ShareChannel channel)
    {
        switch (channel)
        {
            case ShareChannel.WhatsApp: return ref canwhatsappShare;
            case ShareChannel.Message: return ref cansmsShare;
            case ShareChannel.Mail: return ref canmailShare;
            default: return ref cantwitterShare;
        }
    }

    /// <summary>1 if the player hasn't received the reward for the last share yet, otherwise 0.</summary>
    internal static ref int pendingShare(ShareChannel channel)
    {
        switch (channel)
        {
            case ShareChannel.WhatsApp: return ref isPendingwhatsappShare;
            case ShareChannel.Message: return ref isPendingsmsShare;
            case ShareChannel.Mail: return ref isPendingmailShare;
            default: return ref isPendingtwitterShare;
        }
    }

    private static ref long shareTime(ShareChannel channel)
    {
        switch (channel)
        {
            case ShareChannel.WhatsApp: return ref whatsappShareTime;
            case ShareChannel.Message: return ref smsShareTime;
            case ShareChannel.Mail: return ref mailShareTime;
            default: return ref twitterShareTime;
        }
    }

    /// <summary>The text that panels show while the channel can't be used.</summary>
    internal static ref string shareText(ShareChannel channel)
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
