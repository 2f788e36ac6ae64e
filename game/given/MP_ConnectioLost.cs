using Engine;

namespace Game;

public sealed partial class MP_ConnectioLost
{
    public Text Title => Object.Widget<Text>("MasterObj/Heading1");
    public Text Title1 => Object.Widget<Text>("MasterObj/Heading3");
    public Text OkTxt => Object.Widget<Text>("MasterObj/Button/Text");
}
