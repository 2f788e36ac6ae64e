using System.Net;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Serve;

/// <summary>
/// Renders web pages. The content of each page is a file NAME.html in this folder, which is inserted into frame.html. Placeholders such as {{value}}
/// are replaced with HTML-encoded text. A page contains one section for each language, and only the one in the reader's language is sent.
/// The game shows only the headings, paragraphs, lists and links of a page. Browsers show everything.
/// </summary>
internal static partial class PageTemplate
{
    private static readonly string[] languages = ["en", "es", "pt", "fr", "de", "ja"];

    private static readonly string frame = ReadPage("frame");

    internal static RequestDelegate CreateHandler(string name)
    {
        string page = ReadPage(name);
        return call => Send(call, page, []);
    }

    internal static Task Show(HttpContext call, string name, params (string Name, string Value)[] values) =>
        Send(call, ReadPage(name), values);

    private static Task Send(HttpContext call, string page, (string Name, string Value)[] values)
    {
        string language = GetLanguage(call.Request);
        string text = SectionPattern().Replace(page, section => section.Groups["language"].Value == language ? section.Groups["text"].Value : "");
        text = FillPlaceholders(text, [.. values.Select(static value => (value.Name, WebUtility.HtmlEncode(value.Value)))]);
        string title = HeadingPattern().Match(text).Groups["text"].Value;
        call.Response.ContentType = "text/html; charset=utf-8";
        call.Response.Headers.ContentSecurityPolicy = "default-src 'self'; style-src 'unsafe-inline'";
        call.Response.Headers.Vary = "Accept-Language";
        return call.Response.WriteAsync(FillPlaceholders(frame, ("language", language), ("title", title), ("page", text)));
    }

    // Replaces all placeholders in one pass, so that a player's name that looks like a placeholder isn't replaced as well.
    private static string FillPlaceholders(string text, params (string Name, string Value)[] values) =>
        PlaceholderPattern().Replace(text, placeholder => values.First(value => value.Name == placeholder.Groups["name"].Value).Value);

    // Returns the first of the reader's preferred languages in which the pages exist.
    private static string GetLanguage(HttpRequest request) => request.GetTypedHeaders().AcceptLanguage
        .OrderByDescending(static language => language.Quality ?? 1)
        .Select(static wanted => languages.FirstOrDefault(language => wanted.Value.StartsWith(language, StringComparison.OrdinalIgnoreCase)))
        .FirstOrDefault(static language => language is not null) ?? languages[0];

    [GeneratedRegex("""<section lang="(?<language>..)">\n?(?<text>.*?)</section>\n?""", RegexOptions.Singleline)]
    private static partial Regex SectionPattern();

    [GeneratedRegex("{{(?<name>[a-z]+)}}")]
    private static partial Regex PlaceholderPattern();

    [GeneratedRegex("<h1>(?<text>.*?)</h1>")]
    private static partial Regex HeadingPattern();

    private static string ReadPage(string name)
    {
        using Stream file = typeof(PageTemplate).Assembly.GetManifestResourceStream(name + ".html") ?? throw new FileNotFoundException($"The page {name}.html doesn't exist");
        using var reader = new StreamReader(file);
        return reader.ReadToEnd();
    }
}
