using Engine;

namespace Game;

// Sharing and pages: not there yet.

/// <summary>A web page over the screen.</summary>
[Awaited]
public sealed class webView
{
    public string androidInstalledApps() => "";
    public IEnumerator<Wait> LoadUrl(string address) { yield break; }
    public void OnClose() { }
}

[Awaited] public sealed class MailBoxAskSendInfo;
[Awaited] public sealed class FBFriendInfoList;

public sealed partial class QEL_Hero
{
    [Awaited] private void listenForLinks() { }
}
