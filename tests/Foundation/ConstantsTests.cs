using Game;

namespace Tests.Foundation;

public sealed class ConstantsTests : TestGame
{
    [Fact]
    public void No_two_values_are_stored_under_the_same_name()
    {
        string[] names = [.. typeof(QEL_Constants).GetFields()
            .Where(static f => f.IsLiteral && f.FieldType == typeof(string) && IsStoredUnder(f.Name))
            .Select(static f => (string)f.GetRawConstantValue()!)];
        Assert.True(names.Length > 100);
        Assert.Equal(names.Length, names.Distinct().Count());

        static bool IsStoredUnder(string field) =>
            field.Contains("Pref_", StringComparison.OrdinalIgnoreCase) || field.StartsWith("pending", StringComparison.Ordinal)
            || field.EndsWith("LastShare", StringComparison.Ordinal) || field == nameof(QEL_Constants.GDPR_String);
    }

    [Fact]
    public void New_game_begins_with_the_initial_values()
    {
        QEL_Constants.nTotNoOfCoins = 7;
        QEL_Constants.Retry = "Nochmal";
        QEL_Constants.nValArrForEachStaticObjEnableProbability[1] = 9;
        QEL_Constants.splPowers_Chase_placedObj = new float[4, 4];
        Start.ResetGame();

        Assert.Equal(100, QEL_Constants.nTotNoOfCoins);
        Assert.Null(QEL_Constants.Retry);
        Assert.Equal([0, 0, 0], QEL_Constants.nValArrForEachStaticObjEnableProbability);
        Assert.Equal(3, QEL_Constants.splPowers_Chase_placedObj.GetLength(0));
    }
}
