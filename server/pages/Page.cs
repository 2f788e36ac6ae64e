using System.Net;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Serve;

/// <summary>
/// A page for people: a file NAME.html beside this one, put into frame.html. What stands in it as {{value}} is filled in, always as text.
/// The game shows headings, paragraphs, lists and links of it, browsers the rest too.
/// </summary>
internal static class Page
{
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
        var text = new StringBuilder(page);
        foreach ((string name, string value) in values) text.Replace($"{{{{{name}}}}}", WebUtility.HtmlEncode(value));
        call.Response.ContentType = "text/html; charset=utf-8";
        call.Response.Headers.ContentSecurityPolicy = "default-src 'self'; style-src 'unsafe-inline'";
        return call.Response.WriteAsync(frame.Replace("{{page}}", text.ToString(), StringComparison.Ordinal));
    }

    private static string Read(string name)
    {
        using Stream file = typeof(Page).Assembly.GetManifestResourceStream(name + ".html") ?? throw new FileNotFoundException($"there is no page {name}.html");
        using var reader = new StreamReader(file);
        return reader.ReadToEnd();
    }
}
