using Engine;

namespace Game;

public sealed partial class SaveMeScript
{
    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public Text SaveMeTxt => SaveMeBg.GetWidget<Text>("SaveMeTxt");
    public Text NotEnoughKeysTxt => NotEnoughKeys.GetWidget<Text>("NotEnoughKeysTitle");
    public Text KeyCount => SaveMeBg.GetWidget<Text>("CornerBtn/Keys");
    public ClipPlayer SaveMeAnimationObj => SaveMeBg.Get<ClipPlayer>()!;
}
