using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine;
using SkiaSharp;

namespace Tests.Shell;

/// <summary>Compares the texts of all languages with each other, and with the fonts that draw them.</summary>
public sealed partial class TextFileTests
{
    private static readonly string[] western =
    [
        "TitanOne-Regular", "Nunito-Regular", "Nunito-Bold", "Jellee-Roman", "TakeYourClothesOffWhenYouDance", "alpha_echo", "alpha_echo_1",
        "CarterOne-Regular", "ChelaOne-Regular", "Lemon-Regular",
    ];
    private static readonly string[] japanese = ["DelaGothicOne-Regular", "MPLUSRounded1c-Bold"];

    private static readonly XElement[] languages = [.. XElement.Parse(Content.LoadText("Info/TranslationDATAS")!).Elements()];

    public static TheoryData<string> Names => [.. languages.Select(static l => l.Name.LocalName)];

    [Theory, MemberData(nameof(Names))]
    public void Every_language_has_the_same_texts_with_the_same_placeholders(string language)
    {
        Assert.Equal(Device.Languages, languages.Select(static one => one.Name.LocalName));
        Assert.Equal(Marks("English"), Marks(language));

        // The code replaces these placeholders by numbers or names. "2" is a placeholder only in the texts that contain a target.
        static Dictionary<string, string> Marks(string language) =>
            Texts(language).ToDictionary(static t => t.Key, t => string.Join(' ', Placeholder().Matches(t.Text).Select(static m => m.Value)
                .Where(m => m != "2" || t.Key.StartsWith("Throw", StringComparison.Ordinal) || t.Key == "KickBall").Order()));
    }

    [Theory, MemberData(nameof(Names))]
    public void No_text_is_empty_or_contains_reserved_characters(string language) =>
        Assert.DoesNotContain(Texts(language), static t => string.IsNullOrWhiteSpace(t.Text) || Reserved().IsMatch(t.Text));

    [Theory, MemberData(nameof(Names))]
    public void Fonts_contain_all_letters_of_a_language_in_upper_and_lower_case(string language)
    {
        string letters = string.Concat(Texts(language).Select(static t => t.Text + t.Text.ToUpperInvariant()).SelectMany(static t => t)
            .Where(static c => !char.IsWhiteSpace(c)).Distinct());

        foreach (string font in language == "Japanese" ? japanese : western)
        {
            using SKTypeface face = SKTypeface.FromFile(Content.FindFile("Fonts/" + font, ".ttf"));
            Assert.Empty(letters.Where(c => !face.ContainsGlyph(c)).Select(c => $"{font}: {c}"));
        }
    }

    // The code distinguishes these three ways to lose a run by their texts.
    [Theory, MemberData(nameof(Names))]
    public void Each_way_to_lose_the_robber_has_its_own_text(string language) =>
        Assert.Equal(3, Texts(language).Where(static t => t.Key is "OutOfEnergy" or "TimeUp" or "DistanceExceed").DistinctBy(static t => t.Text).Count());

    private static IEnumerable<(string Key, string Text)> Texts(string language) =>
        languages.First(l => l.Name == language).Elements().Select(static t => (t.Attribute("name")!.Value, t.Value));

    [GeneratedRegex("XXXX|9{2,4}|2")]
    private static partial Regex Placeholder();

    [GeneratedRegex("~|&&|[<>\n]")]
    private static partial Regex Reserved();
}
