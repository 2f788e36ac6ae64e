using Engine;

namespace Game;

public sealed partial class ConnectionLostDialog
{
    public static ClipPlayer AlertAnim => GameView.Multiplayer.MP_ConnectionLost_canvas.GetWidget<ClipPlayer>("MasterObj");
    public bool isAnimFinished() => !AlertAnim.IsPlaying;

    public Text Title => Object.GetWidget<Text>("MasterObj/Heading1");
    public Text Title1 => Object.GetWidget<Text>("MasterObj/Heading3");
    public Text OkTxt => Object.GetWidget<Text>("MasterObj/Button/Text");

    // ---- race/screens/ConnectionLostDialog.cs

    public ref SceneObject MasterObj => ref dialog;
    public void Quit(bool sound) => Close(sound);
    public void CloseAlertAfterTime() => Hide();
}
