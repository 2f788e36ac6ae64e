using System.Globalization;
using Engine;

namespace Game;

/// <summary>The shop: upgrades for what the player has gathered, and rewards for nothing.</summary>
public sealed partial class ShopScreenManager : Component
{
    /// <summary>Where the list of the open tab comes from, and where it comes to rest.</summary>
    public static float srcY, destY, scrollTimer, scrollDuration;
    public static bool isScrolling;
    public static int scrollInTabVal;

    /// <summary>The tab that is open, or that the next opening shows.</summary>
    public static int currentTab = (int)ShopScreenTab.BOOSTTAB;

    public static void SetCurrentTab(int val) => currentTab = val;
    public static int getCurrentTab() => currentTab;

    /// <summary>Chooses a tab and lets its list slide in.</summary>
    public static void setScrollValInTab(float src, float dest, float duration, int tabVal)
    {
        (srcY, destY, scrollDuration) = (src, dest, duration);
        (isScrolling, scrollTimer) = (true, 0);
        currentTab = scrollInTabVal = tabVal;
    }

    /// <summary>"23:58:20": what is left of an interval after so many seconds, or until an end from now on. Never less than nothing.</summary>
    public static string getgetTimeStringFromMinutes(double refInterval, double secondsVal)
    {
        long left = (long)Math.Max(0, refInterval - secondsVal);
        return string.Create(CultureInfo.InvariantCulture, $"{left / 3600:00}:{left / 60 % 60:00}:{left % 60:00}");
    }
}

public enum ShopScreenTab { BOOSTTAB = 2, FREETAB = 3 }
