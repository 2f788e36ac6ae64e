using Engine;

namespace Game;

public sealed partial class Toast
{
    /// <summary>The colours that the panel file specifies.</summary>
    public Color BgClr => Background.Color;
    public Color TxtClr => ToastTxt.Color;
    public Text ToastTxt => Object.GetWidget<Text>("ToastBg/Tst_Txt");

    // ---- shell/Toast.cs

    public ref Image ToastBg => ref Background;
    public ref float StartTime => ref ElapsedSeconds;
}
