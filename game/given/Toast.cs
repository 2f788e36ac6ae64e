/*
 * Gives access to the toast's text, background and coins, as plain values or as references that
 * can replace the widgets.
 */
using Engine;

namespace Game;

public sealed partial class Toast
{
    internal static Toast Current => GameView.Toast ?? PanelComponent.OrUnused<Toast>(null);

    /// <summary>The colours that the panel file specifies.</summary>
    public Color BgClr => background.Color;
    public Color TxtClr => text.Color;
    public Text ToastTxt => text;

    // ---- shell/Toast.cs

    internal ref Text ToastText => ref text;
    internal ref SceneObject Coins => ref coins;
    public ref Image ToastBg => ref background;
    /// <summary>
    /// Counts elapsed seconds; it isn't a moment on the clock.
    /// </summary>
    public ref float StartTime => ref elapsedSeconds;
}
