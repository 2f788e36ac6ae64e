/*
 * Lets programs place, fill and close a WebPageView. The margins are references to its private
 * fields or are written together; loading, closing and the question for an installed app are
 * passed on to the game's own methods.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenWebPageView
{
    extension(WebPageView view)
    {
        // This stores four numbers and calls nothing, so it doesn't itself lay out a page that is
        // already shown.
        public void setWebViewMargins(int _left, int _top, int _right, int _bottom) =>
            (Private.leftMargin(view), Private.topMargin(view), Private.rightMargin(view), Private.bottomMargin(view)) = (_left, _top, _right, _bottom);

        public bool isInstalledApp(string _bundleId) => new TextSharing().isAppInstalled(_bundleId);

        // ---- screens/online/share/WebPageView.cs

        public ref int webViewLeft => ref Private.leftMargin(view);
        public ref int webViewTop => ref Private.topMargin(view);
        public ref int webViewRight => ref Private.rightMargin(view);
        public ref int webViewBottom => ref Private.bottomMargin(view);
        public void OnClose() => view.Close();
        // As an iterator, this does nothing until the caller first advances it. It then loads the
        // page and ends without waiting for it; a null address loads nothing.
        public IEnumerator<Wait> LoadUrl(string? Url)
        {
            if (Url is not null) view.LoadPage(Url);
            yield break;
        }

        /// <summary>Always returns an empty text, because the game doesn't list the programs of this computer.</summary>
        public string androidInstalledApps() => "";
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref int bottomMargin(WebPageView owner);
        [UnsafeAccessor(Field)] public static extern ref int leftMargin(WebPageView owner);
        [UnsafeAccessor(Field)] public static extern ref int rightMargin(WebPageView owner);
        [UnsafeAccessor(Field)] public static extern ref int topMargin(WebPageView owner);
    }
}
