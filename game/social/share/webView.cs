using Engine;

namespace Game;

/// <summary>Shows a web page inside the game.</summary>
public sealed partial class webView
{
    private IWebPage? page;

    // The margins of the page, in a layout of 320 × 480 units.
    public int LeftMargin = 25, TopMargin = 50, RightMargin = 25, BottomMargin = 20;

    internal void LoadPage(string address)
    {
        page ??= Services.WebPages.CreatePage();
        page.SetMargins(
            left: LeftMargin * Screen.Width / 320,
            top: TopMargin * Screen.Height / 480,
            right: RightMargin * Screen.Width / 320,
            bottom: BottomMargin * Screen.Height / 480);
        page.IsVisible = true;
        page.Load(address.Replace(" ", "%20", StringComparison.Ordinal));
    }

    internal void Close()
    {
        page?.Close();
        page = null;
    }
}
