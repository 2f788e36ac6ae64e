using Engine;
using Wire;

namespace Game;

/// <summary>Shows a web page inside the game.</summary>
public sealed class WebPageView
{
    private IWebPage? page;

    // The margins of the page, in a layout of 320 × 480 units.
    private int leftMargin = 25, topMargin = 50, rightMargin = 25, bottomMargin = 20;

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

    /// <summary>Opens a page of the server. Returns false if there is no network.</summary>
    internal bool TryOpenServerPage(string path, string reportedPageName, string requestOrigin)
    {
        PelloranGame.Current.Online.ServerRequests.ReportRequest(reportedPageName, requestOrigin);
        if (!Screens.CheckOnline()) return false;
        LoadPage(Server.Address + path);
        return true;
    }

    /// <summary>Opens the privacy policy in a part of the current panel.</summary>
    internal void OpenPrivacyPage(SceneObject pageWidget, string requestOrigin)
    {
        PelloranGame.Current.Sounds.PlayClick();
        if (!TryOpenServerPage(ServerPaths.PrivacyPage, "PrivacyPolicy", requestOrigin)) return;
        PelloranGame.Current.Online.ServerRequests.CountRequest(RequestTopic.Privacy);
        pageWidget.IsActive = true;
    }

    internal void ClosePrivacyPage(SceneObject pageWidget, bool playsSound)
    {
        if (playsSound) PelloranGame.Current.Sounds.PlayClick();
        Close();
        pageWidget.IsActive = false;
    }

    public WebPageView() { }

    /// <summary>For programs that use the given names (given/). A constructor can't be added from outside.</summary>
    public WebPageView(PictureDrawer? _txtTitle, string? _textureKey) { }
}
