/*
 * Forwards margins and closing to the web view; the margins can be set together or one by one
 * through references.
 */
namespace Game;

public sealed partial class webView
{
    public void setWebViewMargins(int _left, int _top, int _right, int _bottom) =>
        (LeftMargin, TopMargin, RightMargin, BottomMargin) = (_left, _top, _right, _bottom);

    /// <summary>
    /// The identifier is ignored; the answer is false for every program.
    /// </summary>
    public bool isInstalledApp(string _bundleId) => false;

    // ---- social/share/webView.cs

    public ref int webViewLeft => ref LeftMargin;
    public ref int webViewTop => ref TopMargin;
    public ref int webViewRight => ref RightMargin;
    public ref int webViewBottom => ref BottomMargin;
    public void OnClose() => Close();
    public string androidInstalledApps() => GetInstalledApps();
}
