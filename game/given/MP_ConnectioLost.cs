using Engine;

namespace Game;

public sealed partial class MP_ConnectioLost
{
    public static ClipPlayer AlertAnim => QEL_GameView.pMultiplayerManager.MP_ConnectionLost_canvas.GetWidget<ClipPlayer>("MasterObj");
    public bool isAnimFinished() => !AlertAnim.IsPlaying;

    public Text Title => Object.GetWidget<Text>("MasterObj/Heading1");
    public Text Title1 => Object.GetWidget<Text>("MasterObj/Heading3");
    public Text OkTxt => Object.GetWidget<Text>("MasterObj/Button/Text");
}
