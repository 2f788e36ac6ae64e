using Engine;

namespace Game;

public sealed partial class NickNameScreenManager
{
    public ClipPlayer NickNameAnim => Object.GetWidget<ClipPlayer>("MasterObj");
}
