using Engine;

namespace Game;

public sealed partial class NickNameScreenManager
{
    public ClipPlayer NickNameAnim => Object.Widget<ClipPlayer>("MasterObj");
}
