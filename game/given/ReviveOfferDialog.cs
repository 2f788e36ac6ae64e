/*
 * Opens the parts and actions of the dialog that offers the hero a revival for keys or a video.
 * Widgets without a field are searched below the offer or the dialog about missing keys at each
 * read, and the ref properties lead to the fields. The methods cover both ways to revive,
 * declining, and opening or closing the dialog about missing keys.
 */
using Engine;

namespace Game;

public sealed partial class ReviveOfferDialog
{
    internal ref float SecondsSinceOffer => ref secondsSinceOffer;

    public static GameView gameViewObj => GameView.Instance;
    /// <summary>
    /// Searched below ReviveOffer, so that object must exist before the read.
    /// </summary>
    public Text SaveMeTxt => ReviveOffer.GetWidget<Text>("SaveMeTxt");
    public Text NotEnoughKeysTxt => MissingKeysDialog.GetWidget<Text>("NotEnoughKeysTitle");
    public Text KeyCount => ReviveOffer.GetWidget<Text>("CornerBtn/Keys");
    /// <summary>
    /// The clip player must sit on ReviveOffer itself, since callers get the result without a check
    /// for null.
    /// </summary>
    public ClipPlayer SaveMeAnimationObj => ReviveOffer.Get<ClipPlayer>()!;

    // ---- alerts/ReviveOfferDialog.cs

    public static ref bool canShowWatchVideoOnce => ref Hero.Current.RewardedVideos.canShowWatchVideoOnce;
    /// <summary>
    /// Replacing this object also changes where SaveMeTxt, KeyCount and SaveMeAnimationObj are
    /// looked up.
    /// </summary>
    public ref SceneObject SaveMeBg => ref ReviveOffer;
    public ref SceneObject SaveMeTxtObj => ref translatedTitle;
    public ref SceneObject UseKeyBtnOne => ref KeysOnlyButton;
    public ref SceneObject UseKeyBtn => ref keysButton;
    public ref SceneObject WatchVideoBtn => ref videoButton;
    public ref Image SaveMeRedImg => ref redTitle;
    public ref Image SaveMeGreenImg => ref greenTitle;
    public ref Image SmileyRedImg => ref RedSmiley;
    public ref Text UseKeyCountOneText => ref keysOnlyPriceText;
    public ref Text UseKeyCountText => ref keysPriceText;
    public ref Text WatchVideoTxt => ref videoButtonText;
    public ref SceneObject NotEnoughKeys => ref MissingKeysDialog;
    public ref SceneObject TimeValObj => ref Countdown;
    public ref Text TimeValTxt => ref CountdownText;
    public ref double dNotEnoughKeysStartTime => ref missingKeysDialogOpenTime;
    public void UseKey() => ReviveWithKeys();
    public void WatchVideo() => ReviveWithVideo();
    public void HS_surviveClosebtn(bool sound) => DeclineRevive(sound);
    public void HS_NotEnoughKeys() => ShowMissingKeysDialog();
    public void HS_CloseNotEnoughKeys(bool sound) => CloseMissingKeysDialog(sound);
}
