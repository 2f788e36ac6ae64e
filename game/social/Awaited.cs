using Engine;

namespace Game;

// Sharing and pages: not there yet.

[Awaited] public sealed class webView;
[Awaited] public sealed class MailBoxAskSendInfo;
[Awaited] public sealed class FBFriendInfoList;

public sealed partial class QEL_Hero
{
    [Awaited] private void listenForLinks() { }
}
