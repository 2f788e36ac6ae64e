using Engine;

namespace Game;

public sealed partial class NoMoreLives
{
    public Text LifeTxt = null!, AskFriendstxt = null!, GetFreeTxt = null!;

    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public ClipPlayer CurrAnim => NoMoreLifeAnim;
}
