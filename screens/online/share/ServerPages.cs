using Engine;
using Wire;

namespace Game;

/// <summary>Opens web pages of the server inside the game.</summary>
internal sealed class ServerPages(Online online, Screens screens)
{
    /// <summary>Opens a page of the server. Returns false if there is no network.</summary>
    public bool TryOpenPage(string path, string analyticsPageName, string analyticsLabel)
    {
        online.ServerRequests.ReportRequestToAnalytics(analyticsPageName, analyticsLabel);
        if (!screens.CheckOnlineOrShowDialog()) return false;
        online.PageView.LoadPage(Server.Address + path);
        return true;
    }

    /// <summary>Opens the privacy policy in a part of the current panel.</summary>
    public void OpenPrivacyPolicy(SceneObject pageWidget, string analyticsLabel)
    {
        if (!TryOpenPage(ServerPaths.PrivacyPage, "PrivacyPolicy", analyticsLabel)) return;
        online.ServerRequests.CountRequest(RequestTopic.Privacy);
        pageWidget.IsActive = true;
    }

    public void ClosePrivacyPolicy(SceneObject pageWidget)
    {
        online.PageView.Close();
        pageWidget.IsActive = false;
    }
}
