/*
 * Checks the translations in one XML file, whose root has one child per language with the named
 * texts in it. GetTexts turns such a child into pairs of key and text, and the theories run once
 * for each language name found in the file. The texts are compared with the English ones, searched
 * for reserved characters, and matched letter by letter against the glyphs of the fonts.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine;
using SkiaSharp;

namespace Tests.Foundation;

/// <summary>Compares the texts of all languages with each other, and with the fonts that draw them.</summary>
public sealed partial class TextFileTests
{
    // The other fonts hardly appear in the game. Letters that they lack are drawn in a Japanese font.
    private static readonly string[] westernFonts = ["TitanOne-Regular", "Nunito-Regular", "Nunito-Bold"];
    private static readonly string[] japaneseFonts = ["DelaGothicOne-Regular", "MPLUSRounded1c-Bold"];

    private static readonly XElement[] languageElements = [.. XElement.Parse(Content.LoadText("Info/TranslationDATAS")!).Elements()];

    public static TheoryData<string> LanguageNames => [.. languageElements.Select(static l => l.Name.LocalName)];

    [Theory, MemberData(nameof(LanguageNames))]
    public void Every_language_has_the_same_texts_with_the_same_placeholders(string language)
    {
        // The order counts as well: the file must list the languages as Device.Languages does.
        Assert.Equal(Device.Languages, languageElements.Select(static element => element.Name.LocalName));
        // Compares keys and placeholders at once, so a missing or surplus key fails too. The
        // placeholders are sorted, because translations may put them in another order. A key that
        // occurs twice makes ToDictionary throw.
        Assert.Equal(GetPlaceholders("English"), GetPlaceholders(language));

        // The code replaces these placeholders by numbers or names. "2" is a placeholder only in the texts that contain a target.
        static Dictionary<string, string> GetPlaceholders(string language) =>
            GetTexts(language).ToDictionary(static t => t.Key, t => string.Join(' ', PlaceholderPattern().Matches(t.Text).Select(static m => m.Value)
                .Where(m => m != "2" || t.Key.StartsWith("Throw", StringComparison.Ordinal) || t.Key == "KickBall").Order()));
    }

    [Theory, MemberData(nameof(LanguageNames))]
    public void No_text_is_empty_or_contains_reserved_characters(string language) =>
        Assert.DoesNotContain(GetTexts(language), static t => string.IsNullOrWhiteSpace(t.Text) || ReservedCharacterPattern().IsMatch(t.Text));

    [Theory, MemberData(nameof(LanguageNames))]
    public void Fonts_contain_all_letters_of_a_language_in_upper_and_lower_case(string language)
    {
        // Capitals are added because a translation may contain a letter only in lower case, for
        // example "ß" or "ñ", whose capital needs its own check.
        string letters = string.Concat(GetTexts(language).Select(static t => t.Text + t.Text.ToUpperInvariant()).SelectMany(static t => t)
            .Where(static c => !char.IsWhiteSpace(c)).Distinct());

        // Every font of the chosen list must have all letters, as there is no fallback to the
        // other fonts here.
        foreach (string name in language == "Japanese" ? japaneseFonts : westernFonts)
        {
            using SKFont font = LoadFont(name);
            Assert.Empty(letters.Where(c => !font.ContainsGlyph(c)).Select(c => $"{name}: {c}"));
        }
    }

    [Fact]
    public void Fonts_contain_letters_for_the_names_of_players()
    {
        SKFont[] fonts = [.. japaneseFonts.Select(LoadFont)];
        // Here it is enough if one of the two fonts has the letter.
        Assert.All("İșώДїґễש翔莉﨑♥", letter => Assert.Contains(fonts, font => font.ContainsGlyph(letter)));
        foreach (SKFont font in fonts) font.Dispose();
    }

    // The code distinguishes these three ways to lose a run by their texts.
    [Theory, MemberData(nameof(LanguageNames))]
    public void Each_way_to_lose_the_robber_has_its_own_text(string language) =>
        Assert.Equal(3,
            GetTexts(language).Where(static t => t.Key is "OutOfEnergy" or "TimeUp" or "DistanceExceed").DistinctBy(static t => t.Text).Count());

    private static SKFont LoadFont(string name) => SKTypeface.FromFile(Content.FindFile("Fonts/" + name, ".ttf")).ToFont();

    private static IEnumerable<(string Key, string Text)> GetTexts(string language) =>
        languageElements.First(l => l.Name == language).Elements().Select(static t => (t.Attribute("name")!.Value, t.Value));

    /// <summary>
    /// Matches two to four nines as one placeholder, so "999" is not the same as "99". A "2" also
    /// matches inside a longer number such as "12".
    /// </summary>
    [GeneratedRegex("XXXX|9{2,4}|2")]
    private static partial Regex PlaceholderPattern();

    /// <summary>
    /// A single "&amp;" is allowed, and only the double one is reserved.
    /// </summary>
    [GeneratedRegex("~|&&|[<>\n]")]
    private static partial Regex ReservedCharacterPattern();
}
