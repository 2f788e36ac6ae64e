using Engine;

namespace Game;

public sealed partial class ChaseTapToContinue
{
    public Text? TapToContinue => Object.GetWidget<Text>("TapToContinue");
}
