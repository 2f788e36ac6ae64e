using Engine;
using Game;

namespace Tests.Shell;

public sealed class LanguageTests : SoundGame
{
    [Theory]
    [InlineData(null, "Spanish", "Spanish")]
    [InlineData(null, "Italian", "English")]
    [InlineData("4", "Spanish", "German")]
    [InlineData("0", "Spanish", "English")]
    [InlineData("99", "Spanish", "English")]
    public void Player_chooses_the_language_and_until_then_the_system_does(string? storedIndex, string systemLanguage, string expectedLanguage)
    {
        SaveData preferences = SaveData.GetInstance();
        if (storedIndex is not null) preferences.Set(Constants.LanguageIndexKey, storedIndex);
        Device.LanguageName = systemLanguage;
        try { Hero.Texts.Load(); }
        finally { Device.LanguageName = "English"; }

        Assert.Equal(expectedLanguage, Hero.Texts.Language);
        Assert.Equal(expectedLanguage == "English", Hero.Texts.IsEnglish);
        Assert.Equal(expectedLanguage == "English" ? "Pelloran - Addictive Chasing Game" : "Pelloran", GameView.Hero.Invitations.InvitationTitle);
        Assert.Equal(storedIndex is not null, preferences.HasValue(Constants.LanguageIndexKey));

        Translator translator = new(Content.LoadText("Info/TranslationDATAS")!, expectedLanguage, false);
        Assert.Equal(translator.GetText("Settings").ToUpperInvariant(), Constants.Settings);
        Assert.Equal(
            (translator.GetText("Languages"), translator.GetText("EditNickName"), translator.GetText("SwipeDown")),
            (Constants.Languages, Constants.EditName, Constants.SwipeDown));
        Assert.Equal((translator.GetText("Rookie"), translator.GetText("WorldChampion"), null),
            (Constants.LeagueNames[0], Constants.LeagueNames[8], Constants.LeagueNames[9]));
        Assert.Equal(Constants.You.Trim('*'), DisplayText.You);
        Assert.Same(DisplayText.You, DisplayText.You); // not a new text in each frame
    }

    [Theory]
    [InlineData("de_AT.UTF-8", "German")]
    [InlineData("pt", "Portuguese")]
    [InlineData("ja-JP", "Japanese")]
    [InlineData("it_IT.UTF-8", "English")]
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
    public void Every_text_of_the_screens_is_filled()
    {
        Hero.Texts.Load();
        Assert.Empty(typeof(Constants).GetFields()
            .Where(static field => field.FieldType == typeof(string) && !field.IsLiteral && field.GetValue(null) is null or "")
            .Select(static field => field.Name).Except([nameof(QEL_Constants.hero_purchase_id), nameof(QEL_Constants.LimitedTimeOffer)])); // no screen shows the last one
    }

    private const string Texts = """
        <texts>
          <English><t name="Hi">Hello</t><t name="hi">hello &amp; &quot;bye&quot;</t></English>
          <German><!-- formal --><t name="Hi">Guten <b>Tag</b></t></German>
        </texts>
        """;

    [Theory]
    [InlineData(Texts, "German", "Hi", "Guten Tag", 0)]
    [InlineData(Texts, "German", "hi", "", 1)]                     // a text that this language lacks
    [InlineData(Texts, "English", "hi", "hello & \"bye\"", 0)]
    [InlineData(Texts, "Italian", "Hi", "Hello", 1)]
    [InlineData("<texts/>", "Italian", "Hi", "", 2)]
    [InlineData("<texts><English>", "English", "Hi", "", 2)]
    [InlineData("", "English", "Hi", "", 2)]
    public void Missing_text_or_language_is_logged_and_does_no_harm(
        string fileContent, string language, string key, string expectedText, int expectedErrors)
    {
        Assert.Equal(expectedText, new Translator(fileContent, language).GetText(key));
        Assert.Equal(expectedErrors, LoggedErrors.Count);
        LoggedErrors.Clear();
    }
}
