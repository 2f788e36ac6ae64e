/*
 * Checks that the names of stored values differ from each other, and that a reset brings back the
 * initial coins and empties the loaded texts.
 */
using System.Reflection;
using Game;

namespace Tests.Foundation;

public sealed class ConstantsTests : TestGame
{
    [Fact]
    public void No_two_values_are_stored_under_the_same_name()
    {
        const BindingFlags all = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        // Finds the names by reflection, so a new constant is covered as soon as its own name ends
        // in "Key".
        string[] storageKeys = [.. typeof(Constants).GetFields(all).Concat(typeof(ScreenConstants).GetFields(all))
            .Where(static field => field.IsLiteral && field.FieldType == typeof(string) && field.Name.EndsWith("Key", StringComparison.Ordinal))
            .Select(static field => (string)field.GetRawConstantValue()!)];
        // Without this line a filter that matches nothing would let the next check pass.
        Assert.True(storageKeys.Length > 90);
        Assert.Equal(storageKeys.Length, storageKeys.Distinct().Count());
    }

    [Fact]
    public void New_game_begins_with_the_initial_values()
    {
        SetAmount(Currency.Coin, 7);
        Texts.Load("German");
        Assert.Equal(("Die Zeit ist um", 9), (Texts.TimeUp, Texts.LeagueNames.Length));
        Start.ResetGame();

        Assert.Equal(100, Wallet.GetAmount(Currency.Coin));
        Assert.Equal(("", 0), (Texts.TimeUp, Texts.LeagueNames.Length));
    }
}
