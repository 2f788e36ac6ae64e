using Engine;

namespace Game;

/// <summary>Shows a web page inside the game.</summary>
public sealed partial class webView
{
    private IWebPage? page;

    // The margins of the page, in a layout of 320 × 480 units.
    public int webViewLeft = 25, webViewTop = 50, webViewRight = 25, webViewBottom = 20;

    public webView() { }

    public webView(QEL_Textures? _txtTitle, string? _textureKey) { }

    public IEnumerator<Wait> LoadUrl(string? Url)
    {
        if (Url is null) yield break;
        page ??= Services.WebPages.CreatePage();
        page.SetMargins(
            left: webViewLeft * Screen.Width / 320,
            top: webViewTop * Screen.Height / 480,
            right: webViewRight * Screen.Width / 320,
            bottom: webViewBottom * Screen.Height / 480);
        page.IsVisible = true;
        page.Load(Url.Replace(" ", "%20", StringComparison.Ordinal));
    }

    public void OnClose()
    {
        page?.Close();
        page = null;
    }

    /// <summary>Always returns an empty text, because the game doesn't list the programs of this computer.</summary>
    public string androidInstalledApps() => "";
}
