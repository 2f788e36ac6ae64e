/*
 * Checks the bounds of the purse and that a payment is saved together with what it buys. The first
 * test compares the preferences file around a payment and then restarts the game to see what was
 * kept.
 */
using Engine;
using Game;

namespace Tests.Economy;

public sealed class PurseTests : TestGame
{
    private static string OnDisk => File.ReadAllText(Path.Combine(Store.Folder, "preferences.json"));

    [Fact]
    public void What_is_paid_and_what_it_buys_reach_the_disk_in_one_save()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        QEL_Constants.nTotNoOfCoins = 0;
        Purse.Give(Currency.Coin, 500);
        store._SaveAll();
        string before = OnDisk;

        // One coin too many: the payment is refused and the action must not run, or its exception
        // fails the test.
        Assert.False(Purse.Pay(Currency.Coin, 501, static () => throw new InvalidOperationException("nothing is bought")));
        bool paid = Purse.Pay(Currency.Coin, 400, () =>
        {
            store._SaveAll(); // somebody saves on his way
            // A save during the purchase must not write yet, or a kill at this point could
            // separate payment and goods.
            Assert.Equal(before, OnDisk);
            store._Set("bought", 1);
        });

        Start.Fresh(); // the game is killed, and starts anew
        // The test itself saves nothing after Pay, so Pay must have written both 500 - 400 and the
        // bought item.
        Assert.Equal((true, 100, 1), (paid, store._Get(QEL_Constants.playerPref_TotCoins, 0), store._Get("bought", 0)));
    }

    /// <summary>
    /// Gifts stop at Purse.Most without overflowing, but an amount already above it is not cut
    /// down.
    /// </summary>
    [Theory]
    [InlineData(0, int.MaxValue, Purse.Most)]
    [InlineData(Purse.Most - 5, 10, Purse.Most)]
    [InlineData(int.MaxValue, 10, int.MaxValue)] // an older game let him have them
    [InlineData(7, 10, 17)]
    [InlineData(7, -10, 0)]
    public void Nothing_is_counted_beyond_the_most_or_below_zero(int held, int change, int now)
    {
        QEL_Constants.nTotNoOfCoins = held;
        if (change > 0) Purse.Give(Currency.Coin, change);
        else Purse.Take(Currency.Coin, -change);
        Assert.Equal(now, QEL_Constants.nTotNoOfCoins);
    }
}
