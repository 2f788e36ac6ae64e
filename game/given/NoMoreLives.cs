using Engine;

namespace Game;

public sealed partial class NoMoreLives
{
    public Text AskFriendstxt = null!, GetFreeTxt = null!;

    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public Text LifeTxt => MasterObj.Widget<Text>("Life/LifeCnt");
    public ClipPlayer CurrAnim => NoMoreLifeAnim;
}
