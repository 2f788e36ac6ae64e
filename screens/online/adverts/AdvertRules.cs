using Engine;

namespace Game;

/// <summary>Decides when the game may show an advert picture.</summary>
internal static class AdvertRules
{
    private const double AdvertFreeSecondsAfterFirstLaunch = 300; // counted from the first launch

    private static bool skipsAdvertOnNextReturnToGame = true;

    /// <summary>False while the player uses another program that the game has opened, such as the browser, and when he returns from there.</summary>
    public static bool CanShowAdvert { get; private set; } = true;

    /// <summary>Returns whether adverts may be shown. False in the first five minutes after the first launch.</summary>
    public static bool IsAdvertFreePeriodOver()
    {
        if (SaveData.Get(ScreenConstants.AdvertsAllowedKey, 1) == 1) return true;

        float now = CurrentTime.GetSecondsSince2017(), firstLaunchTime = SaveData.Get(ScreenConstants.FirstLaunchTimeKey, now);
        if (StoredTime.GetElapsedTime(ref firstLaunchTime, now, ScreenConstants.FirstLaunchTimeKey) < AdvertFreeSecondsAfterFirstLaunch) return false;
        SaveData.Set(ScreenConstants.AdvertsAllowedKey, 1);
        return true;
    }

    /// <summary>Stores when the game was first launched, unless this has already been done.</summary>
    public static void StoreFirstLaunchTime()
    {
        if (SaveData.HasValue(ScreenConstants.AdvertsAllowedKey)) return;
        SaveData.Set(ScreenConstants.AdvertsAllowedKey, 0);
        SaveData.Set(ScreenConstants.FirstLaunchTimeKey, (float)CurrentTime.GetSecondsSince2017());
    }

    /// <summary>Called when the game opens another program, such as the browser. The player sees no advert on returning.</summary>
    public static void OnOtherProgramOpened() => CanShowAdvert = false;

    /// <summary>Shows an advert when the player restores the minimised window, but not if the window had only lost the focus.</summary>
    public static void OnReturnToGame(Adverts? adverts, ScreenProperties screen)
    {
        bool isAllowed = App.WasMinimizedInBackground && IsAdvertFreePeriodOver() && CanShowAdvert && screen.AllowsAdvertOnReturnToGame;
        CanShowAdvert = true;
        if (!isAllowed) return;
        if (skipsAdvertOnNextReturnToGame)
        {
            skipsAdvertOnNextReturnToGame = false;
            return;
        }
        if (adverts is null) return;
        if (!adverts.IsInterstitialReady()) adverts.RequestInterstitial();
        adverts.ShowInterstitial(isAtStartUp: false);
    }
}
