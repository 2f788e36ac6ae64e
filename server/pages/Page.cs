using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Serve;

/// <summary>
/// Renders web pages. A page is a file NAME.html in this folder, which is inserted into frame.html. Placeholders such as {{value}} are replaced
/// with HTML-encoded text. Sections with a language are only sent if it is the reader's language.
/// The game shows only the headings, paragraphs, lists and links of a page. Browsers show everything.
/// </summary>
internal static partial class Page
{
    private static readonly string[] languages = ["en", "es", "pt", "fr", "de", "ja"];

    private static readonly string frame = Read("frame");

    internal static RequestDelegate Of(string name)
    {
        string page = Read(name);
        return call => Show(call, page);
    }

    internal static Task Show(HttpContext call, string name, params (string Name, string Value)[] values) => Send(call, Read(name), values);

    private static Task Show(HttpContext call, string page) => Send(call, page, []);

    private static Task Send(HttpContext call, string page, (string Name, string Value)[] values)
    {
        string language = LanguageOf(call.Request);
        var text = new StringBuilder(Section().Replace(page, section => section.Groups["language"].Value == language ? section.Groups["text"].Value : ""));
        foreach ((string name, string value) in values) text.Replace($"{{{{{name}}}}}", WebUtility.HtmlEncode(value));
        string title = Heading().Match(text.ToString()).Groups["text"].Value;
        call.Response.ContentType = "text/html; charset=utf-8";
        call.Response.Headers.ContentSecurityPolicy = "default-src 'self'; style-src 'unsafe-inline'";
        call.Response.Headers.Vary = "Accept-Language";
        return call.Response.WriteAsync(frame.Replace("{{language}}", language, StringComparison.Ordinal).Replace("{{title}}", title, StringComparison.Ordinal).Replace("{{page}}", text.ToString(), StringComparison.Ordinal));
    }

    // Returns the first of the reader's preferred languages in which the pages exist.
    private static string LanguageOf(HttpRequest request) => request.GetTypedHeaders().AcceptLanguage
        .OrderByDescending(static language => language.Quality ?? 1)
        .Select(static wanted => languages.FirstOrDefault(language => wanted.Value.StartsWith(language, StringComparison.OrdinalIgnoreCase)))
        .FirstOrDefault(static language => language is not null) ?? languages[0];

    [GeneratedRegex("""<section lang="(?<language>..)">\n?(?<text>.*?)</section>\n?""", RegexOptions.Singleline)]
    private static partial Regex Section();

    [GeneratedRegex("<h1>(?<text>.*?)</h1>")]
    private static partial Regex Heading();

    private static string Read(string name)
    {
        using Stream file = typeof(Page).Assembly.GetManifestResourceStream(name + ".html") ?? throw new FileNotFoundException($"The page {name}.html doesn't exist");
        using var reader = new StreamReader(file);
        return reader.ReadToEnd();
    }
}
