using Engine;
using Game;

namespace Tests.Profile;

public sealed class WalletTests : TestGame
{
    private static string SavedText => File.ReadAllText(Path.Combine(PlayerFiles.FolderPath, "preferences.json"));

    [Fact]
    public void Payment_and_purchase_are_saved_together()
    {
        SetAmount(Currency.Coin, 500);
        SaveData.Save();
        string textBefore = SavedText;

        Assert.False(Wallet.TryPay(Currency.Coin, 501, static () => throw new InvalidOperationException("nothing is bought")));
        bool isPaid = Wallet.TryPay(Currency.Coin, 400, () =>
        {
            SaveData.Save(); // must not write the payment without the purchase
            Assert.Equal(textBefore, SavedText);
            SaveData.Set("bought", 1);
        });

        Start.ResetGame(); // the game is killed and starts again
        Assert.True(isPaid);
        Assert.Equal(100, SaveData.Get(Constants.CoinBalanceKey, 0));
        Assert.Equal(1, SaveData.Get("bought", 0));
    }

    [Theory]
    [InlineData(0, int.MaxValue, Wallet.MaxAmount)]
    [InlineData(Wallet.MaxAmount - 5, 10, Wallet.MaxAmount)]
    [InlineData(int.MaxValue, 10, int.MaxValue)] // an older version of the game allowed more
    [InlineData(7, 10, 17)]
    [InlineData(7, -10, 0)]
    public void Number_of_coins_stays_between_zero_and_the_maximum(int coinsBefore, int change, int expectedCoins)
    {
        SaveData.Set(Constants.CoinBalanceKey, coinsBefore);
        Wallet.Load();
        if (change > 0) Wallet.Add(Currency.Coin, change);
        else Wallet.Remove(Currency.Coin, -change);
        Assert.Equal(expectedCoins, Wallet.GetAmount(Currency.Coin));
    }
}
