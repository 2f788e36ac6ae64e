namespace Game;

// Switches of the developers' tools. They are off at start-up and are never saved.
public sealed partial class QEL_Hero
{
    /// <summary>Autoplay: the hero follows the robber, avoids obstacles by himself, and can't be hurt.</summary>
    public bool bAIMode;

    /// <summary>The hero follows the robber by himself and can't be hurt, but the player controls jumps and slides.</summary>
    public bool bAutoMaticModefrTesting;

    /// <summary>Whether the buttons to the page "About" also give the player coins, keys and lives.</summary>
    public bool bTestingTeamPurpose;

    /// <summary>Whether analytics events are suppressed.</summary>
    public bool bAnalyticsDisabled;

    partial void ReadProtectionSwitches(ref bool isProtected) => isProtected = bAIMode || bAutoMaticModefrTesting;

    static partial void ReadAnalyticsSwitch(ref bool isAnalyticsOff) => isAnalyticsOff = QEL_GameView.pHero is { bAnalyticsDisabled: true };

    // ---- Given names that the game itself doesn't use

    public bool bFpsTest;
}

public sealed partial class QEL_GameView
{
    internal const int GrantedCoinCount = 1_000_000, GrantedKeyCount = 100, GrantedLifeCount = 100;

    partial void GrantDeveloperCoins()
    {
        if (!pHero.bTestingTeamPurpose) return;
        GrantCoinsAndKeys();
        ShopScreenManager.OpenShop(ShopScreenTab.BOOSTTAB);
        pHero.post_Analytics_Screen_Button_Datas("HomeScreen", "AddCoin", true);
    }

    internal static void GrantCoinsAndKeys()
    {
        Wallet.Add(Currency.Coin, GrantedCoinCount);
        Wallet.Add(Currency.Key, GrantedKeyCount);
        QEL_Preference.getInstance()._SaveAll();
    }
}

public sealed partial class MenuScreenManager
{
    partial void GrantDeveloperCoins()
    {
        if (!Hero.bTestingTeamPurpose) return;
        QEL_GameView.GrantCoinsAndKeys();
        Wallet.Add(Currency.Life, QEL_GameView.GrantedLifeCount);
    }
}
