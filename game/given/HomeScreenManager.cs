using Engine;
using System.Numerics;

namespace Game;

public sealed partial class HomeScreenManager
{
    // ---- screens/home/HomeScreenManager.Buttons.cs

    public void MoreGamesClose(bool sound) => QEL_GameView.closeMoreGames(sound);

    /// <summary>Turns the coin beside its number a little.</summary>
    public void CoinRotateonAdd()
    {
        SceneObject coin = Object.Widget("HS_CoinCount/HS_CoinImg");
        coin.LocalAngles = Vector3.Lerp(coin.LocalAngles, new(0, 360, 0), Clock.Frame);
    }

    // ---- screens/home/HomeScreenManager.Widgets.cs

#nullable disable annotations
    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public static Text keyCount, coinCount, lifeCount, luckyWheelCount, OffersNow_EndsInTxt;
    public static Text dailychallengeText, MultiplayerTxt, missionText, chaseText, shopText, menuText;
    public static Text UpdateAlertText, UpdateAlertBtnText, ExitAlertDesc, ExitAlertOk, ExitAlertCancel, ChaseUnlockedTitleText, ChaseUnlockedPlayText;
    public SceneObject FBLogged, FBNotLogged, FBInviteHeartImg, NativeAdGameBtn, tmpNativeAdGameBtn, tmpOfferNowBtn;
    public ClipPlayer ExitAlertAnim;
    public Text MoreGamesNewText, ChaseBtnNewText, MpBtnNewText, DcBtnNewText, MpUnlockAlertTitleTxt, MpUnlockPlay, DcUnlockAlertTitleTxt, DcUnlockPlay;
    public Text txtDataLoad_Description, txtLoadCancel_text, txtLoadCancelAlert_Cancel;
#nullable restore annotations

    // ---- screens/home/HomeScreenManager.cs

    public void StartCall() => Hero.fetchFriends("startCall_");
    public void NativeAdObjectInit() => NativeAdGameBtn.Active = !QEL_GameView.RemoveAds();

    public void NativeAdGameBtnPosUpdate() =>
        NativeAdGameBtn.Get<Widget>()!.Place = (OffersNowBtn.Active ? tmpNativeAdGameBtn : tmpOfferNowBtn).Get<Widget>()!.Place;

    /// <summary>For a button that is never shown.</summary>
    public void GG_Event(string unitId) { }
}
