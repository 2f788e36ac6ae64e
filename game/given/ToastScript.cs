using Engine;

namespace Game;

public sealed partial class ToastScript
{
    /// <summary>As the panel gives them.</summary>
    public Color BgClr => ToastBg.Color;
    public Color TxtClr => ToastTxt.Color;
    public Text ToastTxt => Object.Widget<Text>("ToastBg/Tst_Txt");
}
