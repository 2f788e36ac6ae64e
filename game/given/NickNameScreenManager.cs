using Engine;

namespace Game;

public sealed partial class NickNameScreenManager
{
    public Text headingTxt => Object.GetWidget<Text>("MasterObj/Heading");
    public Text btnOktext => nickNameOkBtn.Object.GetWidget<Text>("Label");
    public ClipPlayer NickNameAnim => Object.GetWidget<ClipPlayer>("MasterObj");
}
