/*
 * Offers the widgets and button actions of the lives dialog under a second set of names. Text
 * widgets are looked up by path on each read, ref properties expose the dialog's own references so
 * that assigning one replaces it there, and button actions go through ButtonHandler.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenLivesDialog
{
    extension(LivesDialog dialog)
    {
        public Text AskFriendstxt => dialog.Object.GetWidget<Text>("MasterObj/AskFriendsBtn/AskFriendsTxt");
        public Text GetFreeTxt => dialog.Object.GetWidget<Text>("MasterObj/WatchVideoBtn/GetFreeTxt");

        // Null when no game is current; the "!" only silences the compiler warning.
        public static Screens gameViewObj => PelloranGame.Current?.Screens!;
        // The path starts below AnimatedDialogWidget, which is also MasterObj, so replacing
        // MasterObj changes where this lookup begins.
        public Text LifeTxt => dialog.AnimatedDialogWidget.GetWidget<Text>("Life/LifeCnt");
        public ClipPlayer NoMoreLifeAnim => dialog.AnimatedDialogWidget.Get<ClipPlayer>()!;
        public ClipPlayer CurrAnim => dialog.NoMoreLifeAnim;

        // ---- screens/dialogs/LivesDialog.cs

        public ref SceneObject MasterObj => ref dialog.AnimatedDialogWidget;
        public ref SceneObject LifePlusOne => ref Private.nextLifeIcon(dialog);
        public ref Text RemainingLivesTxt => ref dialog.TitleText;
        public ref Text TimeTxt => ref dialog.NextLifeCountdownText;
        public void CloseNoMoreLives(bool sound) => ButtonHandler.CallToClose(dialog.Close, sound);
        // Hides the dialog directly, without the ButtonHandler step that CloseNoMoreLives takes.
        public void CloseAlertAfterTime() => dialog.Hide();
        public void HS_GetFree() => ButtonHandler.Call(dialog.OpenFreeRewards);
        public void HS_AskFriends() => ButtonHandler.Call(dialog.AskFriends);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref SceneObject nextLifeIcon(LivesDialog owner);
    }
}
