using Game;

namespace Tests.Foundation;

public sealed class ConstantsTests : TestGame
{
    [Fact]
    public void No_two_values_are_stored_under_the_same_name()
    {
        string[] storageKeys = [.. typeof(QEL_Constants).GetFields()
            .Where(static field => field.IsLiteral && field.FieldType == typeof(string) && IsStorageKey(field.Name))
            .Select(static field => (string)field.GetRawConstantValue()!)];
        Assert.True(storageKeys.Length > 100);
        Assert.Equal(storageKeys.Length, storageKeys.Distinct().Count());

        static bool IsStorageKey(string fieldName) =>
            fieldName.Contains("Pref_", StringComparison.OrdinalIgnoreCase) || fieldName.StartsWith("pending", StringComparison.Ordinal)
            || fieldName.EndsWith("LastShare", StringComparison.Ordinal) || fieldName == nameof(QEL_Constants.GDPR_String);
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
