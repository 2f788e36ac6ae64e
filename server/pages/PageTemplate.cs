using System.Net;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Serve;

/// <summary>
/// Renders web pages. The content of each page is a file NAME.html in this folder, which is inserted into frame.html. Placeholders such as {{value}}
/// are replaced with HTML-encoded text. A page contains one section for each language, and only the section in the reader's language is sent. The
/// game shows only the headings, paragraphs, lists and links of a page. Browsers show everything.
/// </summary>
internal static partial class PageTemplate
{
    private static readonly string[] supportedLanguages = ["en", "es", "pt", "fr", "de", "ja"];

    private static readonly string pageFrameHtml = ReadPageFile("frame");

    internal static RequestDelegate CreatePageHandler(string pageName)
    {
        string pageHtml = ReadPageFile(pageName);
        return context => RenderPage(context, pageHtml, []);
    }

    internal static Task SendPage(HttpContext context, string pageName, params (string Name, string Value)[] placeholderValues) =>
        SendPages(context, [pageName], placeholderValues);

    /// <summary>Sends one page that contains the text of several page files, one below the other.</summary>
    internal static Task SendPages(HttpContext context, string[] pageNames, params (string Name, string Value)[] placeholderValues) =>
        RenderPage(context, string.Concat(pageNames.Select(ReadPageFile)), placeholderValues);

    private static Task RenderPage(HttpContext context, string pageHtml, (string Name, string Value)[] placeholderValues)
    {
        string language = GetPreferredLanguage(context.Request);
        string html = SectionRegex().Replace(pageHtml, section => section.Groups["language"].Value == language ? section.Groups["text"].Value : "");
        html = FillPlaceholders(html, [.. placeholderValues.Select(static value => (value.Name, WebUtility.HtmlEncode(value.Value)))]);
        string title = HeadingRegex().Match(html).Groups["text"].Value;
        context.Response.ContentType = "text/html; charset=utf-8";
        context.Response.Headers.ContentSecurityPolicy = "default-src 'self'; style-src 'unsafe-inline'";
        context.Response.Headers.Vary = "Accept-Language";
        return context.Response.WriteAsync(FillPlaceholders(pageFrameHtml, ("language", language), ("title", title), ("page", html)));
    }

    // Replaces all placeholders in one pass, so that a player's name that looks like a placeholder isn't replaced as well.
    private static string FillPlaceholders(string html, params (string Name, string Value)[] placeholderValues) =>
        PlaceholderRegex().Replace(html, placeholder => placeholderValues.First(value => value.Name == placeholder.Groups["name"].Value).Value);

    // Returns the first of the reader's preferred languages in which the pages exist.
    private static string GetPreferredLanguage(HttpRequest request) => request.GetTypedHeaders().AcceptLanguage
        .OrderByDescending(static language => language.Quality ?? 1)
        .Select(static preferred => supportedLanguages.FirstOrDefault(language => preferred.Value.StartsWith(language, StringComparison.OrdinalIgnoreCase)))
        .FirstOrDefault(static language => language is not null) ?? supportedLanguages[0];

    [GeneratedRegex("""<section lang="(?<language>..)">\n?(?<text>.*?)</section>\n?""", RegexOptions.Singleline)]
    private static partial Regex SectionRegex();

    [GeneratedRegex("{{(?<name>[a-z]+)}}")]
    private static partial Regex PlaceholderRegex();

    [GeneratedRegex("<h[12][^>]*>(?<text>.*?)</h[12]>")]
    private static partial Regex HeadingRegex();

    private static string ReadPageFile(string pageName)
    {
        using Stream file = typeof(PageTemplate).Assembly.GetManifestResourceStream(pageName + ".html")
            ?? throw new FileNotFoundException($"The page {pageName}.html doesn't exist");
        using var reader = new StreamReader(file);
        return reader.ReadToEnd();
    }
}
