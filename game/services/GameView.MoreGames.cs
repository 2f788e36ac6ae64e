using Engine;

namespace Game;

// Web page with other games by the same maker. A visit from the shop is rewarded with coins, but only once a day by default.
public sealed partial class GameView
{
    private const float MoreGamesBadgeIntervalSeconds = 864000; // ten days

#nullable disable annotations
    internal static WebPageView PageView;
    internal static SceneObject MoreGamesPanel;
#nullable restore annotations
    internal static double LastMoreGamesVisitTime;
    private static bool hasVisitedMoreGames;
    internal static bool IsMoreGamesRewardAvailable, HasMoreGamesBadge;

    private static void LoadMoreGamesVisitTime()
    {
        SaveData store = SaveData.GetInstance();
        HasMoreGamesBadge = store.Get(Constants.MoreGamesBadgeSeenKey, 1) == 0 || TryRenewMoreGamesBadge();
        LastMoreGamesVisitTime = store.GetOrAdd(Constants.LastMoreGamesVisitTimeKey, (float)GetCurrentSeconds());
        hasVisitedMoreGames = store.Get(Constants.MoreGamesVisitedKey, 0) != 0;
        IsMoreGamesRewardAvailable = CheckMoreGamesRewardDue();
    }

    /// <summary>The minimum time between two visits to the web page that are rewarded with coins.</summary>
    internal static int MoreGamesRewardIntervalSeconds => GetRemoteRewardIntervalSeconds("shop_moregames_interval");

    private static double SecondsSinceMoreGamesVisit => StoredTime.GetElapsedTime<double, float>(
        ref LastMoreGamesVisitTime, GetCurrentSeconds(), Constants.LastMoreGamesVisitTimeKey);

    internal static void PayMoreGamesReward(int coins) => SaveData.GetInstance().SaveTogether(() =>
    {
        Wallet.Add(Currency.Coin, coins);
        IsMoreGamesRewardAvailable = false;
        LastMoreGamesVisitTime = GetCurrentSeconds();
        hasVisitedMoreGames = true;
        SaveData.GetInstance().Set(Constants.LastMoreGamesVisitTimeKey, (float)LastMoreGamesVisitTime);
        SaveData.GetInstance().Set(Constants.MoreGamesVisitedKey, 1);
    });

    /// <summary>Returns whether the player would get coins for a visit to the web page now.</summary>
    private static bool CheckMoreGamesRewardDue() => !hasVisitedMoreGames || SecondsSinceMoreGamesVisit >= MoreGamesRewardIntervalSeconds;

    /// <summary>Returns the time until the next visit to the web page is rewarded with coins, such as "23 : 59 : 30".</summary>
    internal static string GetTimeUntilMoreGamesReward()
    {
        IsMoreGamesRewardAvailable = CheckMoreGamesRewardDue();
        double secondsPassed = SecondsSinceMoreGamesVisit % MoreGamesRewardIntervalSeconds;
        return RemainingTime.FormatAsHours(MoreGamesRewardIntervalSeconds - secondsPassed, secondsPassed == 0 ? ":" : " : ");
    }

    /// <summary>
    /// Returns whether the button of the web page gets the badge "new" again, which happens every ten days. If so, stores this, and the next call
    /// returns false.
    /// </summary>
    private static bool TryRenewMoreGamesBadge()
    {
        SaveData store = SaveData.GetInstance();
        float currentTime = GetCurrentSeconds(), lastBadgeTime = store.Get(Constants.LastMoreGamesBadgeTimeKey, 0f);
        float secondsSinceBadge = StoredTime.GetElapsedTime(ref lastBadgeTime, currentTime, Constants.LastMoreGamesBadgeTimeKey);
        if (secondsSinceBadge <= MoreGamesBadgeIntervalSeconds) return false;

        store.Set(Constants.LastMoreGamesBadgeTimeKey, currentTime);
        store.Set(Constants.MoreGamesBadgeSeenKey, 0);
        store.Save();
        return true;
    }
}
