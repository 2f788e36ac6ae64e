namespace Game;

public sealed partial class webView
{
    public void setWebViewMargins(int _left, int _top, int _right, int _bottom) =>
        (webViewLeft, webViewTop, webViewRight, webViewBottom) = (_left, _top, _right, _bottom);

    public bool isInstalledApp(string _bundleId) => false;
}
