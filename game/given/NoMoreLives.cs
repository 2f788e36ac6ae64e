using Engine;

namespace Game;

public sealed partial class NoMoreLives
{
    public Text AskFriendstxt => Object.Widget<Text>("MasterObj/AskFriendsBtn/AskFriendsTxt");
    public Text GetFreeTxt => Object.Widget<Text>("MasterObj/WatchVideoBtn/GetFreeTxt");

    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public Text LifeTxt => MasterObj.Widget<Text>("Life/LifeCnt");
    public ClipPlayer CurrAnim => NoMoreLifeAnim;
}
