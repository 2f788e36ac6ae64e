namespace Game;

// Switches of the developers' tools. They are off at start-up and are never saved.
public sealed partial class PelloranGame
{
    /// <summary>Autoplay: the hero follows the robber, avoids obstacles by himself, and can't be hurt.</summary>
    public bool IsAutoPlaying;

    /// <summary>The hero follows the robber by himself and can't be hurt, but the player controls jumps and slides.</summary>
    public bool IsAutoSteering;

    /// <summary>Whether the buttons to the page "About" also give the player coins, keys and lives.</summary>
    public bool GrantsDeveloperCoins;

    partial void CheckProtectionByDevTools(ref bool isHeroProtected) => isHeroProtected = IsAutoPlaying || IsAutoSteering;
}

public sealed partial class Screens
{
    internal const int GrantedCoinCount = 1_000_000, GrantedKeyCount = 100, GrantedLifeCount = 100;

    internal static void GrantDeveloperCoins()
    {
        if (!PelloranGame.Current.GrantsDeveloperCoins) return;
        GrantCoinsAndKeys();
        PelloranGame.Current.Screens.ShopScreen.Open(ShopTab.Upgrades);
        Analytics.ReportButtonPress("HomeScreen", "AddCoin");
    }

    internal static void GrantCoinsAndKeys()
    {
        Wallet.Add(Currency.Coin, GrantedCoinCount);
        Wallet.Add(Currency.Key, GrantedKeyCount);
        SaveData.Save();
    }
}

public sealed partial class CharacterMenuScreen
{
    partial void GrantDeveloperCoins()
    {
        if (!PelloranGame.Current.GrantsDeveloperCoins) return;
        Screens.GrantCoinsAndKeys();
        Wallet.Add(Currency.Life, Screens.GrantedLifeCount);
    }
}
