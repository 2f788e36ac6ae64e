namespace Game;

/// <summary>The channels for sharing the game. Their rewards are paid in this order.</summary>
internal enum ShareChannel { WhatsApp, Message, Mail, Twitter }

/// <summary>Gives the player coins half a minute after sharing the game. Each channel has a cooldown.</summary>
internal sealed class ShareRewards(RemoteSettings settings, RaceManager raceManager)
{
    /// <summary>The player's last share in a channel.</summary>
    internal sealed class ShareState
    {
        /// <summary>Whether the player can use the channel now.</summary>
        public bool IsAvailable;

        /// <summary>Whether the reward still has to be paid.</summary>
        public bool IsRewardPending;

        /// <summary>In seconds since June 2017.</summary>
        public double LastShareTime;
    }

    internal const double RewardDelaySeconds = 30;

    private static readonly ShareChannel[] channels = Enum.GetValues<ShareChannel>();

    private readonly ShareState[] shareStates = [new(), new(), new(), new()];

    private ShareState GetShareState(ShareChannel channel) => shareStates[(int)channel];

    /// <summary>Whether the player can use the channel now.</summary>
    public bool IsAvailable(ShareChannel channel) => GetShareState(channel).IsAvailable;

    public bool IsRewardPending(ShareChannel channel) => GetShareState(channel).IsRewardPending;

    public double GetSecondsUntilAvailable(ShareChannel channel) => GetCooldownSeconds(channel) - GetSecondsSinceShare(channel);

    /// <summary>Loads the time of the last share in each channel, and whether its reward still has to be paid.</summary>
    public void LoadShareStates()
    {
        foreach (ShareChannel channel in channels)
        {
            (string timeKey, string pendingKey) = GetPreferenceKeys(channel);
            GetShareState(channel).LastShareTime = SaveData.Get(timeKey, 0d);
            GetShareState(channel).IsRewardPending = SaveData.Get(pendingKey, 0) != 0;
        }
    }

    public void OnGameShared(ShareChannel channel)
    {
        ShareState state = GetShareState(channel);
        if (!state.IsAvailable) return;
        state.IsAvailable = false;
        state.IsRewardPending = true;
        (string timeKey, string pendingKey) = GetPreferenceKeys(channel);
        StoredTime.SetToCurrentTime(ref state.LastShareTime, CurrentTime.GetSecondsSince2017(), timeKey);
        SaveData.Set(pendingKey, 1);
        SaveData.Save();
    }

    /// <summary>Lets the player use the given channels again if their cooldown is over. Called in each frame.</summary>
    public void ReopenChannelsAfterCooldown(params ReadOnlySpan<ShareChannel> closedChannels)
    {
        foreach (ShareChannel channel in closedChannels)
        {
            ShareState state = GetShareState(channel);
            if (!state.IsAvailable && !state.IsRewardPending) state.IsAvailable = GetSecondsUntilAvailable(channel) <= 0;
        }
    }

    private double GetSecondsSinceShare(ShareChannel channel) =>
        StoredTime.GetElapsedTime(ref GetShareState(channel).LastShareTime, CurrentTime.GetSecondsSince2017(), GetPreferenceKeys(channel).TimeKey);

    // ---- Paying the rewards

    /// <summary>
    /// Pays the next reward for sharing the game, if it is due. Called in each frame. Pays only one at a time, so that the player sees each of them.
    /// </summary>
    public void PayNextDueReward()
    {
        foreach (ShareChannel channel in channels)
        {
            if (!IsRewardPending(channel) || GetSecondsSinceShare(channel) < RewardDelaySeconds) continue;
            PayRewardCoins(channel);
            return;
        }
    }

    private void PayRewardCoins(ShareChannel channel)
    {
        GetShareState(channel).IsRewardPending = false;
        SaveData.SaveTogether(() =>
        {
            Wallet.Add(Currency.Coin, GetRewardCoins(channel));
            SaveData.Set(GetPreferenceKeys(channel).PendingKey, 0);
        });
        raceManager.Lobby?.UpdateCoinCounter();
    }

    // ---- Data of each channel

    public int GetRewardCoins(ShareChannel channel) => settings.GetRewardCoins(channel switch
    {
        ShareChannel.WhatsApp => "shop_whatsapp_coins",
        ShareChannel.Message => "shop_msg_coins",
        ShareChannel.Mail => "shop_mail_coins",
        _ => "shop_twitter_coins",
    });

    private int GetCooldownSeconds(ShareChannel channel) => settings.GetRewardIntervalSeconds(channel switch
    {
        ShareChannel.WhatsApp => "shop_whatsapp_interval",
        ShareChannel.Message => "shop_msg_interval",
        ShareChannel.Mail => "shop_mail_interval",
        _ => "shop_twitter_interval",
    });

    private static (string TimeKey, string PendingKey) GetPreferenceKeys(ShareChannel channel) => channel switch
    {
        ShareChannel.WhatsApp => (ScreenConstants.LastWhatsAppShareTimeKey, ScreenConstants.WhatsAppSharePendingKey),
        ShareChannel.Message => (ScreenConstants.LastTextMessageShareTimeKey, ScreenConstants.TextMessageSharePendingKey),
        ShareChannel.Mail => (ScreenConstants.LastMailShareTimeKey, ScreenConstants.MailSharePendingKey),
        _ => (ScreenConstants.LastTwitterShareTimeKey, ScreenConstants.TwitterSharePendingKey),
    };
}
