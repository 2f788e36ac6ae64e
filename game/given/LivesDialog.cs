using Engine;

namespace Game;

public sealed partial class LivesDialog
{
    public Text AskFriendstxt => Object.GetWidget<Text>("MasterObj/AskFriendsBtn/AskFriendsTxt");
    public Text GetFreeTxt => Object.GetWidget<Text>("MasterObj/WatchVideoBtn/GetFreeTxt");

    public static GameView gameViewObj => GameView.Instance;
    public Text LifeTxt => Dialog.GetWidget<Text>("Life/LifeCnt");
    public ClipPlayer NoMoreLifeAnim => Dialog.Get<ClipPlayer>()!;
    public ClipPlayer CurrAnim => NoMoreLifeAnim;

    // ---- alerts/LivesDialog.cs

    public ref SceneObject MasterObj => ref Dialog;
    public ref SceneObject LifePlusOne => ref nextLifeIcon;
    public ref Text RemainingLivesTxt => ref TitleText;
    public ref Text TimeTxt => ref TimeText;
    public void CloseNoMoreLives(bool sound) => Close(sound);
    public void CloseAlertAfterTime() => Hide();
    public void HS_GetFree() => OpenFreeRewards();
    public void HS_AskFriends() => AskFriends();
}
