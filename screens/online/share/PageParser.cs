using HtmlAgilityPack;

namespace Game;

internal enum PageBlockKind { Text, Heading, Item, Link }

/// <summary>A line of a web page. Only links have an address.</summary>
internal sealed record PageBlock(PageBlockKind Kind, string Text, string? Address = null);

/// <summary>Extracts headings, text, list items and links from an HTML page.</summary>
internal static class PageParser
{
    private const int MaxHtmlLength = 64 << 10, MaxNestingDepth = 60;

    // Longer words are divided, so that a web address isn't wider than the page.
    private const int MaxWordLength = 34;

    private static readonly HashSet<string> hiddenHtmlElements = ["head", "script", "style", "title", "#comment", "svg", "noscript"];
    private static readonly HashSet<string> blockHtmlElements =
    [
        "p", "div", "h1", "h2", "h3", "h4", "h5", "h6", "ul", "ol", "li", "br", "hr", "table", "tr",
        "section", "article", "header", "footer", "main", "nav", "pre", "blockquote",
    ];

    public static List<PageBlock> ParsePage(string html, Uri pageAddress)
    {
        var page = new HtmlDocument { OptionMaxNestedChildNodes = MaxNestingDepth };
        try { page.LoadHtml(html.Length > MaxHtmlLength ? html[..MaxHtmlLength] : html); }
        catch (Exception exception) when (exception.GetType() == typeof(Exception)) { return []; } // thrown if the elements are nested too deeply
        var writer = new BlockWriter(pageAddress);
        writer.AddContent(page.DocumentNode, PageBlockKind.Text);
        writer.EndLine(PageBlockKind.Text);
        return writer.Blocks;
    }

    // Collects the text of a page, and creates a block for each line.
    private sealed class BlockWriter(Uri pageAddress)
    {
        private readonly System.Text.StringBuilder lineText = new();

        public List<PageBlock> Blocks { get; } = [];

        public void AddContent(HtmlNode node, PageBlockKind kind)
        {
            foreach (HtmlNode child in node.ChildNodes)
            {
                if (hiddenHtmlElements.Contains(child.Name)) continue;
                if (child is HtmlTextNode text)
                {
                    lineText.Append(HtmlEntity.DeEntitize(text.Text));
                    continue;
                }
                PageBlockKind childKind = child.Name switch
                {
                    "li" => PageBlockKind.Item,
                    ['h', >= '1' and <= '6'] => PageBlockKind.Heading,
                    _ => kind,
                };
                string? link = child.Name == "a" ? ResolveLink(child) : null;
                if (link is not null || blockHtmlElements.Contains(child.Name)) EndLine(kind);
                AddContent(child, childKind);
                if (link is not null) EndLine(PageBlockKind.Link, link);
                else if (blockHtmlElements.Contains(child.Name)) EndLine(childKind);
            }
        }

        public void EndLine(PageBlockKind kind, string? link = null)
        {
            string text = string.Join(' ', lineText.ToString().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
                .SelectMany(static word => CanBreakAnywhere(word) ? [word] : word.Chunk(MaxWordLength).Select(static piece => new string(piece))));
            lineText.Clear();
            if (text.Length > 0) Blocks.Add(new(kind, text, link));
        }

        // Whether the language of the word has no spaces, such as Japanese. Lines can then end after any letter.
        private static bool CanBreakAnywhere(string word) => word.Any(static letter => letter >= '\u2E80');

        private string? ResolveLink(HtmlNode link)
        {
            string address = HtmlEntity.DeEntitize(link.GetAttributeValue("href", ""));
            return Uri.TryCreate(pageAddress, address, out Uri? target) && target.Scheme is "https" or "http" ? target.AbsoluteUri : null;
        }
    }
}
