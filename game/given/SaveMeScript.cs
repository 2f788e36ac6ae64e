using Engine;

namespace Game;

public sealed partial class SaveMeScript
{
    public Text KeyCount = null!;
    public ClipPlayer SaveMeAnimationObj = null!;

    public static QEL_GameView gameViewObj => QEL_GameView.inst;
}
