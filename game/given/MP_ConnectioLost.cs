using Engine;

namespace Game;

public sealed partial class MP_ConnectioLost
{
    public Text Title => Object.GetWidget<Text>("MasterObj/Heading1");
    public Text Title1 => Object.GetWidget<Text>("MasterObj/Heading3");
    public Text OkTxt => Object.GetWidget<Text>("MasterObj/Button/Text");
}
