/*
 * Checks how the language is chosen and how texts are found in it. A stored index takes precedence
 * over the system's language, and English stands in for whatever is unknown. The texts that the
 * game shows are compared with those of a Translator made directly from the shipped file, while
 * small texts in XML cover missing and broken content. Device.LanguageName is shared, so the tests
 * that change it set it back to English.
 */
using Engine;
using Game;
using Tests.Sound;

namespace Tests.Foundation;

public sealed class LanguageTests : SoundGame
{
    /// <summary>
    /// An index beyond the list, such as 99, leads to English and not to the system's language.
    /// </summary>
    [Theory]
    [InlineData(null, "Spanish", "Spanish")]
    [InlineData(null, "Latin", "English")]
    [InlineData("4", "Spanish", "German")]
    [InlineData("0", "Spanish", "English")]
    [InlineData("99", "Spanish", "English")]
    public void Player_chooses_the_language_and_until_then_the_system_does(string? storedIndex, string systemLanguage, string expectedLanguage)
    {
        if (storedIndex is not null) SaveData.Set(Constants.LanguageIndexKey, storedIndex);
        Device.LanguageName = systemLanguage;
        try { Game.Language.Load(); }
        finally { Device.LanguageName = "English"; }

        Assert.Equal(expectedLanguage, Game.Language.Name);
        Assert.Equal(expectedLanguage == "English", Game.Language.IsEnglish);
        Assert.Equal(expectedLanguage == "English" ? "Pelloran - Addictive Chasing Game" : "Pelloran", PelloranGame.Current.Online.Invitations.InvitationTitle);
        // Loading must not store the language by itself, or a later change of the system's
        // language would have no effect.
        Assert.Equal(storedIndex is not null, SaveData.HasValue(Constants.LanguageIndexKey));

        // Serves as the reference: it reads the same file without going through the game's
        // properties.
        Translator translator = new(Content.LoadText("Info/TranslationDATAS")!, expectedLanguage, false);
        Assert.Equal((translator.GetText("SwipeDown"), translator.GetText("Time").ToUpperInvariant()), (ScreenTexts.SwipeDown, ScreenTexts.Time));
        Assert.Same(ScreenTexts.Time, ScreenTexts.Time); // not a new text in each frame
        Assert.Equal((translator.GetText("Rookie"), translator.GetText("WorldChampion")), (Texts.LeagueNames[0], Texts.LeagueNames[^1]));
        // Both texts come from one entry, which is shown with or without its asterisks.
        Assert.Equal(Texts.YouInAsterisks.Trim('*'), Texts.You);
        Assert.Same(Texts.You, Texts.You); // not a new text in each frame
    }

    /// <summary>
    /// The part before "_" or "-" decides. Region and encoding are ignored, and a missing or
    /// unknown code means English.
    /// </summary>
    [Theory]
    [InlineData("de_AT.UTF-8", "German")]
    [InlineData("pt", "Portuguese")]
    [InlineData("ja-JP", "Japanese")]
    [InlineData("la_VA.UTF-8", "English")]
    [InlineData("C", "English")]
    [InlineData(null, "English")]
    public void Language_code_of_the_system_is_recognized(string? code, string expectedLanguage)
    {
        try
        {
            Device.SetLanguageFromCode(code);
            Assert.Equal(expectedLanguage, Device.LanguageName);
        }
        finally { Device.LanguageName = "English"; }
    }

    [Fact]
    public void Every_text_that_the_code_shows_exists()
    {
        Game.Language.Load();
        // Reads each text property once and lists the names of those that are null or empty, so
        // that a failure tells which texts are missing.
        Assert.Empty(typeof(Texts).GetProperties().Concat(typeof(ScreenTexts).GetProperties())
            .Where(static property => property.PropertyType == typeof(string) && property.GetValue(null) is null or "")
            .Select(static property => property.Name));
    }

    /// <summary>
    /// Has two names that differ in case alone, escaped characters, a comment and nested markup,
    /// whose tags must vanish from the text.
    /// </summary>
    private const string TextFile = """
        <texts>
          <English><t name="Hi">Hello</t><t name="hi">hello &amp; &quot;bye&quot;</t></English>
          <German><!-- formal --><t name="Hi">Guten <b>Tag</b></t></German>
        </texts>
        """;

    /// <summary>
    /// An unknown language costs one error and falls back to English. If the text can't be found
    /// there either, that makes a second error, as with an empty or broken file.
    /// </summary>
    [Theory]
    [InlineData(TextFile, "German", "Hi", "Guten Tag", 0)]
    [InlineData(TextFile, "German", "hi", "", 1)]                     // a text that this language lacks
    [InlineData(TextFile, "English", "hi", "hello & \"bye\"", 0)]
    [InlineData(TextFile, "Italian", "Hi", "Hello", 1)]
    [InlineData("<texts/>", "Italian", "Hi", "", 2)]
    [InlineData("<texts><English>", "English", "Hi", "", 2)]
    [InlineData("", "English", "Hi", "", 2)]
    public void Missing_text_or_language_is_logged_and_does_no_harm(
        string fileContent, string language, string key, string expectedText, int expectedErrors)
    {
        Assert.Equal(expectedText, new Translator(fileContent, language).GetText(key));
        // Counts the errors of the constructor and of the lookup together.
        Assert.Equal(expectedErrors, LoggedErrors.Count);
        LoggedErrors.Clear();
    }
}
