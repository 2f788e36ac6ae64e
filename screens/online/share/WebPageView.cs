using Engine;

namespace Game;

/// <summary>Shows a web page inside the game.</summary>
public sealed partial class WebPageView
{
    private IWebPage? page;

    // The margins of the page, in a layout of 320 × 480 units. They are fields because programs that use the old names (given/) change them.
    private readonly int leftMargin = 25, topMargin = 50, rightMargin = 25, bottomMargin = 20;

    internal void LoadPage(string address)
    {
        page ??= Services.WebPages.CreatePage();
        page.SetMargins(
            left: leftMargin * Screen.Width / 320,
            top: topMargin * Screen.Height / 480,
            right: rightMargin * Screen.Width / 320,
            bottom: bottomMargin * Screen.Height / 480);
        page.IsVisible = true;
        page.Load(address.Replace(" ", "%20", StringComparison.Ordinal));
    }

    internal void Close()
    {
        page?.Close();
        page = null;
    }
}
