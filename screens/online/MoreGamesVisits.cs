namespace Game;

/// <summary>
/// The web page with other games by the same maker. A visit from the shop is rewarded with coins, but only once a day by default. The button of the page
/// gets the badge "new" every ten days.
/// </summary>
internal sealed class MoreGamesVisits(RemoteSettings settings)
{
    private const float NewBadgeIntervalSeconds = 864000; // ten days

    private double lastPageVisitTime;
    private bool hasVisitedPage;

    public bool IsVisitRewardAvailable { get; private set; }
    public bool IsButtonMarkedAsNew { get; private set; }

    /// <summary>The minimum time between two visits that are rewarded with coins.</summary>
    private int VisitRewardIntervalSeconds => settings.GetRewardIntervalSeconds("shop_moregames_interval");

    private double SecondsSinceVisit =>
        StoredTime.GetElapsedTime<double, float>(ref lastPageVisitTime, CurrentTime.GetSecondsSince2017(), ScreenConstants.LastMoreGamesPageVisitTimeKey);

    /// <summary>Whether the player would get coins for a visit now.</summary>
    private bool IsVisitRewardDue => !hasVisitedPage || SecondsSinceVisit >= VisitRewardIntervalSeconds;

    public void LoadSavedState()
    {
        IsButtonMarkedAsNew = SaveData.Get(ScreenConstants.MoreGamesButtonBadgeSeenKey, 1) == 0 || TryMarkButtonAsNew();
        lastPageVisitTime = SaveData.GetOrAdd(ScreenConstants.LastMoreGamesPageVisitTimeKey, (float)CurrentTime.GetSecondsSince2017());
        hasVisitedPage = SaveData.Get(ScreenConstants.MoreGamesPageVisitedKey, 0) != 0;
        IsVisitRewardAvailable = IsVisitRewardDue;
    }

    // ---- The reward

    public void PayVisitReward(int coins) => SaveData.SaveTogether(() =>
    {
        Wallet.Add(Currency.Coin, coins);
        IsVisitRewardAvailable = false;
        lastPageVisitTime = CurrentTime.GetSecondsSince2017();
        hasVisitedPage = true;
        SaveData.Set(ScreenConstants.LastMoreGamesPageVisitTimeKey, (float)lastPageVisitTime);
        SaveData.Set(ScreenConstants.MoreGamesPageVisitedKey, 1);
    });

    /// <summary>Returns the time until the next visit is rewarded with coins, such as "23:59:30".</summary>
    public string FormatTimeUntilVisitReward()
    {
        IsVisitRewardAvailable = IsVisitRewardDue;
        return RemainingTime.FormatHoursMinutesAndSeconds(VisitRewardIntervalSeconds - SecondsSinceVisit % VisitRewardIntervalSeconds);
    }

    // ---- The badge

    /// <summary>
    /// Returns whether ten days have passed, so that the button gets the badge "new" again. If so, stores the current time, and the next call returns
    /// false.
    /// </summary>
    private static bool TryMarkButtonAsNew()
    {
        float currentTime = CurrentTime.GetSecondsSince2017(), lastBadgeTime = SaveData.Get(ScreenConstants.LastMoreGamesButtonBadgeTimeKey, 0f);
        float secondsSinceBadge = StoredTime.GetElapsedTime(ref lastBadgeTime, currentTime, ScreenConstants.LastMoreGamesButtonBadgeTimeKey);
        if (secondsSinceBadge <= NewBadgeIntervalSeconds) return false;

        StoreNewBadgeState(isSeen: false);
        return true;
    }

    /// <summary>Called when the player has opened the page from the home screen. Removes the badge for ten days.</summary>
    public void OnNewBadgeSeen()
    {
        if (!IsButtonMarkedAsNew) return;
        StoreNewBadgeState(isSeen: true);
        HideNewBadge();
    }

    /// <summary>Hides the badge until the next start of the game.</summary>
    public void HideNewBadge() => IsButtonMarkedAsNew = false;

    private static void StoreNewBadgeState(bool isSeen)
    {
        SaveData.Set(ScreenConstants.LastMoreGamesButtonBadgeTimeKey, (float)CurrentTime.GetSecondsSince2017());
        SaveData.Set(ScreenConstants.MoreGamesButtonBadgeSeenKey, isSeen ? 1 : 0);
        SaveData.Save();
    }
}
