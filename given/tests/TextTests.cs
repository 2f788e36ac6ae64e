/*
 * Loads the language, then reads each public string property of QEL_Constants by reflection,
 * including those returned by reference, and reports the names of null or empty ones.
 */
using Game;

namespace Tests.Given;

public sealed class TextTests : TestGame
{
    [Fact]
    public void Every_given_text_exists()
    {
        PelloranGame.Current = new();
        PelloranGame.Current.Language.Load();
        Assert.Empty(typeof(QEL_Constants).GetProperties()
            .Where(static property => property.PropertyType == typeof(string) || property.PropertyType == typeof(string).MakeByRefType())
            .Where(static property => property.GetValue(null) is null or "").Select(static property => property.Name));
    }
}
