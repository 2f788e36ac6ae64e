/*
 * Gives the revive offer's widgets, state and actions a second set of names. Widget getters search
 * ReviveOffer or MissingKeysDialog at each read, ref properties hand out the underlying variable
 * itself, and methods pass straight on to their counterparts.
 */
using Engine;

namespace Game;

public sealed partial class SaveMeScript
{
    public static QEL_GameView gameViewObj => QEL_GameView.Instance;
    /// <summary>
    /// Looked up anew at each read, so ReviveOffer must be set first, and replacing it changes what
    /// this returns.
    /// </summary>
    public Text SaveMeTxt => ReviveOffer.GetWidget<Text>("SaveMeTxt");
    public Text NotEnoughKeysTxt => MissingKeysDialog.GetWidget<Text>("NotEnoughKeysTitle");
    public Text KeyCount => ReviveOffer.GetWidget<Text>("CornerBtn/Keys");
    /// <summary>
    /// The ! only quiets the compiler; it checks nothing at run time.
    /// </summary>
    public ClipPlayer SaveMeAnimationObj => ReviveOffer.Get<ClipPlayer>()!;

    // ---- alerts/SaveMeScript.cs

    public static ref bool canShowWatchVideoOnce => ref CanReviveWithVideo;
    /// <summary>
    /// Assigning through this ref replaces ReviveOffer itself, which also redirects the lookups in
    /// SaveMeTxt, KeyCount and SaveMeAnimationObj.
    /// </summary>
    public ref SceneObject SaveMeBg => ref ReviveOffer;
    public ref SceneObject SaveMeTxtObj => ref TranslatedTitle;
    public ref SceneObject UseKeyBtnOne => ref KeysOnlyButton;
    public ref SceneObject UseKeyBtn => ref KeysButton;
    public ref SceneObject WatchVideoBtn => ref VideoButton;
    public ref Image SaveMeRedImg => ref RedTitle;
    public ref Image SaveMeGreenImg => ref GreenTitle;
    public ref Image SmileyRedImg => ref RedSmiley;
    public ref Text UseKeyCountOneText => ref KeysOnlyPriceText;
    public ref Text UseKeyCountText => ref KeysPriceText;
    public ref Text WatchVideoTxt => ref VideoButtonText;
    public ref SceneObject NotEnoughKeys => ref MissingKeysDialog;
    public ref SceneObject TimeValObj => ref Countdown;
    public ref Text TimeValTxt => ref CountdownText;
    public ref double dNotEnoughKeysStartTime => ref MissingKeysDialogOpenTime;
    public void UseKey() => ReviveWithKeys();
    public void WatchVideo() => ReviveWithVideo();
    public void HS_surviveClosebtn(bool sound) => DeclineRevive(sound);
    public void HS_NotEnoughKeys() => ShowMissingKeysDialog();
    public void HS_CloseNotEnoughKeys(bool sound) => CloseMissingKeysDialog(sound);
}
