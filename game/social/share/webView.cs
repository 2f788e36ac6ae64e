using Engine;

namespace Game;

/// <summary>A web page within the game, inside a frame that the screens draw. Nothing that is installed is looked up or told.</summary>
public sealed partial class webView
{
    private IPage? page;

    // The room at the edges, in units of the 320 x 480 layout.
    public int webViewLeft = 25, webViewTop = 50, webViewRight = 25, webViewBottom = 20;

    public webView() { }

    public webView(QEL_Textures? _txtTitle, string? _textureKey) { }

    public IEnumerator<Wait> LoadUrl(string? Url)
    {
        if (Url is null) yield break;
        page ??= Services.Pages.Open();
        page.SetMargins(webViewLeft * Screen.Width / 320, webViewTop * Screen.Height / 480, webViewRight * Screen.Width / 320, webViewBottom * Screen.Height / 480);
        page.Visible = true;
        page.Load(Url.Replace(" ", "%20", StringComparison.Ordinal));
    }

    public void OnClose()
    {
        page?.Close();
        page = null;
    }

    public string androidInstalledApps() => "";
}
