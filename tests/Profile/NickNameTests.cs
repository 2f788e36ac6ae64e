using Game;

namespace Tests.Profile;

public sealed class NickNameTests
{
    [Theory]
    [InlineData("Ann a", "Anna")]
    [InlineData("O'Neill", "O")]
    [InlineData("'t Hooft", "Guest")]
    [InlineData("  ", "Guest")]
    [InlineData("\u3164\u2800\uFE0F", "Guest")]                    // invisible
    [InlineData("\uFE0F\u2764\uFE0F", "\u2764\uFE0F")]
    [InlineData("<b>&~\u0007Bo\u202E", "bBo")]
    [InlineData("ABCDEFGHIJKLMNOPQ", "ABCDEFGHIJKLMNO")]
    [InlineData("ABCDEFGHIJKLMN\U0001F600", "ABCDEFGHIJKLMN")]     // no half of a surrogate pair
    public void Nicknames_are_cleaned_for_forms_and_leaderboards(string typedName, string expectedName) =>
        Assert.Equal(expectedName, NickName.Clean(typedName, "Guest"));
}
