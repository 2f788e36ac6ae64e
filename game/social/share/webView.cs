using Engine;

namespace Game;

/// <summary>
/// Shows a web page inside the game, in a frame that the screens draw. The game doesn't look up or report which programs are installed.
/// </summary>
public sealed partial class webView
{
    private IWebPage? page;

    // The margins, in units of a layout of 320 x 480.
    public int webViewLeft = 25, webViewTop = 50, webViewRight = 25, webViewBottom = 20;

    public webView() { }

    public webView(QEL_Textures? _txtTitle, string? _textureKey) { }

    public IEnumerator<Wait> LoadUrl(string? Url)
    {
        if (Url is null) yield break;
        page ??= Services.WebPages.CreatePage();
        page.SetMargins(webViewLeft * Screen.Width / 320, webViewTop * Screen.Height / 480, webViewRight * Screen.Width / 320, webViewBottom * Screen.Height / 480);
        page.IsVisible = true;
        page.Load(Url.Replace(" ", "%20", StringComparison.Ordinal));
    }

    public void OnClose()
    {
        page?.Close();
        page = null;
    }

    public string androidInstalledApps() => "";
}
