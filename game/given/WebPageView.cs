/*
 * Forwards margins, loading and closing to the web page view; questions about installed programs
 * get a fixed answer.
 */
using Engine;

namespace Game;

public sealed partial class WebPageView
{
    public void setWebViewMargins(int _left, int _top, int _right, int _bottom) =>
        (leftMargin, topMargin, rightMargin, bottomMargin) = (_left, _top, _right, _bottom);

    /// <summary>
    /// Answers false for every identifier, without looking anything up.
    /// </summary>
    public bool isInstalledApp(string _bundleId) => false;

    // ---- social/share/WebPageView.cs

    public ref int webViewLeft => ref leftMargin;
    public ref int webViewTop => ref topMargin;
    public ref int webViewRight => ref rightMargin;
    public ref int webViewBottom => ref bottomMargin;
    public void OnClose() => Close();
    /// <summary>
    /// As an iterator, it does nothing until it is advanced for the first time; it then loads the
    /// page, unless the address is null, and ends without waiting.
    /// </summary>
    public IEnumerator<Wait> LoadUrl(string? Url)
    {
        if (Url is not null) LoadPage(Url);
        yield break;
    }

    /// <summary>Always returns an empty text, because the game doesn't list the programs of this computer.</summary>
    public string androidInstalledApps() => "";
}
