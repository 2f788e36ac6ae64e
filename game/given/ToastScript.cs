using Engine;

namespace Game;

public sealed partial class ToastScript
{
    /// <summary>The colours that the panel file specifies.</summary>
    public Color BgClr => ToastBg.Color;
    public Color TxtClr => ToastTxt.Color;
    public Text ToastTxt => Object.GetWidget<Text>("ToastBg/Tst_Txt");
}
