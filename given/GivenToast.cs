/*
 * Shows programs the picture, text, colours and timer of a Toast, which Private reads from its
 * private fields.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenToast
{
    extension(Toast toast)
    {
        /// <summary>The colours that the panel file specifies.</summary>
        public Color BgClr => Private.background(toast).Color;
        public Color TxtClr => Private.text(toast).Color;
        public Text ToastTxt => Private.text(toast);

        // ---- screens/common/Toast.cs

        public ref Image ToastBg => ref Private.background(toast);
        // Despite the name, this is a running count of seconds and not a moment: 0 means that the
        // toast has just been shown, and a write shifts its timer.
        public ref float StartTime => ref Private.secondsSinceShown(toast);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Image background(Toast owner);
        [UnsafeAccessor(Field)] public static extern ref float secondsSinceShown(Toast owner);
        [UnsafeAccessor(Field)] public static extern ref Text text(Toast owner);
    }
}
