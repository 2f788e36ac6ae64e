using HtmlAgilityPack;

namespace Game;

internal enum PageLine { Text, Heading, Item, Link }

/// <summary>A line of a page; a link has its address.</summary>
internal sealed record PageBlock(PageLine Kind, string Words, string? Address = null);

/// <summary>What stands on a page: headings, text, lists and links. The rest of it is left out.</summary>
internal static class PageText
{
    private const int Longest = 64 << 10, Deepest = 60;

    // An address without a blank would leave the page.
    private const int LongestWord = 34;

    private static readonly HashSet<string> unseen = ["head", "script", "style", "title", "#comment", "svg", "noscript"];
    private static readonly HashSet<string> ownLine =
        ["p", "div", "h1", "h2", "h3", "h4", "h5", "h6", "ul", "ol", "li", "br", "hr", "table", "tr", "section", "article", "header", "footer", "main", "nav", "pre", "blockquote"];

    public static List<PageBlock> Read(string html, Uri address)
    {
        var page = new HtmlDocument { OptionMaxNestedChildNodes = Deepest };
        try { page.LoadHtml(html.Length > Longest ? html[..Longest] : html); }
        catch (Exception slip) when (slip.GetType() == typeof(Exception)) { return []; } // too deep: no page of ours
        var writer = new Writer(address);
        writer.Walk(page.DocumentNode, PageLine.Text);
        writer.EndLine(PageLine.Text);
        return writer.Blocks;
    }

    private sealed class Writer(Uri page)
    {
        private readonly System.Text.StringBuilder line = new();

        public List<PageBlock> Blocks { get; } = [];

        public void Walk(HtmlNode node, PageLine kind)
        {
            foreach (HtmlNode child in node.ChildNodes)
            {
                if (unseen.Contains(child.Name)) continue;
                if (child is HtmlTextNode text)
                {
                    line.Append(HtmlEntity.DeEntitize(text.Text));
                    continue;
                }
                PageLine inside = child.Name switch
                {
                    "li" => PageLine.Item,
                    ['h', >= '1' and <= '6'] => PageLine.Heading,
                    _ => kind,
                };
                string? link = child.Name == "a" ? Target(child) : null;
                if (link is not null || ownLine.Contains(child.Name)) EndLine(kind);
                Walk(child, inside);
                if (link is not null) EndLine(PageLine.Link, link);
                else if (ownLine.Contains(child.Name)) EndLine(inside);
            }
        }

        public void EndLine(PageLine kind, string? link = null)
        {
            string words = string.Join(' ', line.ToString().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
                .SelectMany(static word => BreaksAnywhere(word) ? [word] : word.Chunk(LongestWord).Select(static piece => new string(piece))));
            line.Clear();
            if (words.Length > 0) Blocks.Add(new(kind, words, link));
        }

        // Japanese stands without blanks and needs none.
        private static bool BreaksAnywhere(string word) => word.Any(static letter => letter >= '\u2E80');

        private string? Target(HtmlNode link) =>
            Uri.TryCreate(page, HtmlEntity.DeEntitize(link.GetAttributeValue("href", "")), out Uri? target) && target.Scheme is "https" or "http" ? target.AbsoluteUri : null;
    }
}
