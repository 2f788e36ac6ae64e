using System.Reflection;
using Game;

namespace Tests.Foundation;

public sealed class ConstantsTests : TestGame
{
    [Fact]
    public void No_two_values_are_stored_under_the_same_name()
    {
        string[] storageKeys = [.. typeof(QEL_Constants).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(static field => field.IsLiteral && field.FieldType == typeof(string) && field.Name.EndsWith("Key", StringComparison.Ordinal))
            .Select(static field => (string)field.GetRawConstantValue()!)];
        Assert.True(storageKeys.Length > 90);
        Assert.Equal(storageKeys.Length, storageKeys.Distinct().Count());
    }

    [Fact]
    public void New_game_begins_with_the_initial_values()
    {
        QEL_Constants.CoinBalance = 7;
        QEL_Constants.Retry = "Nochmal";
        QEL_Constants.SitePercents[1] = 9;
        QEL_Constants.PlacedChasePowerUps = new float[4, 4];
        Start.ResetGame();

        Assert.Equal(100, QEL_Constants.CoinBalance);
        Assert.Null(QEL_Constants.Retry);
        Assert.Equal([0, 0, 0], QEL_Constants.SitePercents);
        Assert.Equal(3, QEL_Constants.PlacedChasePowerUps.GetLength(0));
    }
}
