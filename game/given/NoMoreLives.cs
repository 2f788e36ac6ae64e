/*
 * Finds the texts and the animation of the dialog by path or component at every read.
 * NoMoreLifeAnim and CurrAnim are the same player, so starting one drives both.
 */
using Engine;

namespace Game;

public sealed partial class NoMoreLives
{
    public Text AskFriendstxt => Object.GetWidget<Text>("MasterObj/AskFriendsBtn/AskFriendsTxt");
    public Text GetFreeTxt => Object.GetWidget<Text>("MasterObj/WatchVideoBtn/GetFreeTxt");

    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public Text LifeTxt => MasterObj.GetWidget<Text>("Life/LifeCnt");
    public ClipPlayer NoMoreLifeAnim => MasterObj.Get<ClipPlayer>()!;
    public ClipPlayer CurrAnim => NoMoreLifeAnim;
}
