/*
 * Gives ReviveOfferDialog further names for its widgets and actions. Some texts are looked up by
 * path below the revive offer or the dialog about missing keys, while the ref properties lead to
 * fields of the dialog, so that an assignment replaces the object it uses. The click methods go
 * through ButtonHandler.Call, apart from UseKey. Whether a video revive is left is not part of the
 * dialog: that flag belongs to the Revive object of the current run.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenReviveOfferDialog
{
    extension(ReviveOfferDialog dialog)
    {
        // Null before the game exists, although the type doesn't say so, because the ! hides the
        // warning. Code that can run that early has to test for it.
        public static Screens gameViewObj => PelloranGame.Current?.Screens!;
        // Searches below the object that SaveMeBg refers to, so replacing that one also changes
        // where this text, KeyCount and SaveMeAnimationObj are found.
        public Text SaveMeTxt => dialog.ReviveOfferWidget.GetWidget<Text>("SaveMeTxt");
        // Depends in the same way on NotEnoughKeys, which refers to MissingKeysDialog.
        public Text NotEnoughKeysTxt => dialog.MissingKeysDialog.GetWidget<Text>("NotEnoughKeysTitle");
        public Text KeyCount => dialog.ReviveOfferWidget.GetWidget<Text>("CornerBtn/Keys");
        public ClipPlayer SaveMeAnimationObj => dialog.ReviveOfferWidget.Get<ClipPlayer>()!;

        // ---- screens/dialogs/ReviveOfferDialog.cs

        public static ref bool canShowWatchVideoOnce => ref Private.HasVideoReviveLeft(PelloranGame.CurrentOrUnused.Run.Revive);
        public ref SceneObject SaveMeBg => ref dialog.ReviveOfferWidget;
        public ref SceneObject SaveMeTxtObj => ref Private.translatedTitle(dialog);
        // A different button from UseKeyBtn, with a price text of its own: UseKeyCountOneText goes
        // with this one, UseKeyCountText with the other.
        public ref SceneObject UseKeyBtnOne => ref dialog.KeysOnlyButton;
        public ref SceneObject UseKeyBtn => ref Private.keysButton(dialog);
        public ref SceneObject WatchVideoBtn => ref Private.videoButton(dialog);
        public ref Image SaveMeRedImg => ref Private.redTitle(dialog);
        public ref Image SaveMeGreenImg => ref Private.greenTitle(dialog);
        public ref Image SmileyRedImg => ref dialog.RedSmiley;
        public ref Text UseKeyCountOneText => ref Private.keysOnlyPriceText(dialog);
        public ref Text UseKeyCountText => ref Private.keysPriceText(dialog);
        public ref Text WatchVideoTxt => ref Private.videoButtonText(dialog);
        public ref SceneObject NotEnoughKeys => ref dialog.MissingKeysDialog;
        public ref SceneObject TimeValObj => ref dialog.MissingKeysCountdown;
        public ref Text TimeValTxt => ref dialog.MissingKeysCountdownText;
        // A reference, so an assignment moves the start time that the dialog itself keeps.
        public ref double dNotEnoughKeysStartTime => ref Private.missingKeysDialogStartTime(dialog);
        // Calls the dialog directly, so whatever ButtonHandler.Call does around an action doesn't
        // happen here.
        public void UseKey() => dialog.ReviveWithKeys();
        public void WatchVideo() => ButtonHandler.Call(dialog.ReviveWithVideo);
        // The sound has no default, so each caller has to decide. The value goes to the button
        // handler, not to DeclineRevive.
        public void HS_surviveClosebtn(bool sound) => ButtonHandler.Call(dialog.DeclineRevive, sound);
        public void HS_NotEnoughKeys() => ButtonHandler.Call(dialog.ShowMissingKeysDialog);
        public void HS_CloseNotEnoughKeys(bool sound) => ButtonHandler.Call(dialog.CloseMissingKeysDialog, sound);
    }

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Image greenTitle(ReviveOfferDialog owner);
        /// <summary>
        /// The owner is HeroRevive, unlike for the accessors around it, because the flag is
        /// declared there. It is an auto-property, hence the longer field name.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<HasVideoReviveLeft>k__BackingField")] public static extern ref bool HasVideoReviveLeft(HeroRevive owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject keysButton(ReviveOfferDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text keysOnlyPriceText(ReviveOfferDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text keysPriceText(ReviveOfferDialog owner);
        [UnsafeAccessor(Field)] public static extern ref double missingKeysDialogStartTime(ReviveOfferDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Image redTitle(ReviveOfferDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject translatedTitle(ReviveOfferDialog owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject videoButton(ReviveOfferDialog owner);
        [UnsafeAccessor(Field)] public static extern ref Text videoButtonText(ReviveOfferDialog owner);
    }
}
