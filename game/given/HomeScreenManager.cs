using Engine;
using System.Numerics;

namespace Game;

public sealed partial class HomeScreenManager
{
    // ---- screens/home/HomeScreenManager.Buttons.cs

    public void MoreGamesClose(bool sound) => QEL_GameView.CloseMoreGamesPage(sound);

    /// <summary>Rotates the coin beside the number of coins by one frame.</summary>
    public void CoinRotateonAdd()
    {
        SceneObject coin = Object.GetWidget("HS_CoinCount/HS_CoinImg");
        coin.LocalAngles = Vector3.Lerp(coin.LocalAngles, new(0, 360, 0), Clock.DeltaTime);
    }

    // ---- Import of progress from another installation, after other code has passed it to CloudData

    private static SceneObject progressCards => field ??= Panel.Load("LoadProgress", QEL_GameView.HomeScreenCanvas);

    public static SceneObject DataLoad_Alert => progressCards.GetWidget("DataLoad_Alert");
    public SceneObject LoadCancel_Alert => progressCards.GetWidget("LoadCancel_Alert");
    public Text txtDataLoad_Description => DataLoad_Alert.GetWidget<Text>("UpdateBg/TitleTxt");
    public Text txtLoadCancel_text => LoadCancel_Alert.GetWidget<Text>("Text");
    public Text txtLoadCancelAlert_Cancel => LoadCancel_Alert.GetWidget<Text>("Cancel/Label");

    public void HS_CloudData_Retrive()
    {
        LeaderBoardTint.IsActive = DataLoad_Alert.IsActive = false;
        CloudData.UpdatePreferenceswithLoadedData();
        Hero.getSavedDatas();
        Hero.pQEl_LifeCalc.CloudUpdateLifeCount();
        Hero.PurchaseItemsDataSelectionFromFile();
        QEL_GameView.CloudCharacter_Update();
        QEL_GameView.pMultiplayerManager.pMP_LeaderboardScript.StandWhereStored();
    }

    public void DataLoad_CancelAlert(bool sound) => DialogAnimation.Close(this, DataLoad_Alert.GetWidget("UpdateBg"), DataLoadCancel, sound);

    public void DataLoadCancel()
    {
        DataLoad_Alert.IsActive = false;
        LeaderBoardTint.IsActive = LoadCancel_Alert.IsActive = true;
    }

    public void LoadCancelAlert_OK(bool sound) => DialogAnimation.Close(this, LoadCancel_Alert, CloseLoadOK_Alert, sound, "AlertDisappearToBottom");

    public void CloseLoadOK_Alert()
    {
        LeaderBoardTint.IsActive = LoadCancel_Alert.IsActive = CloudData.CloudUpdating = false;
        SetPreference(QEL_Constants.PlayerPref_CloudDataFirstLoad, 1);
        StoredPreferences._SaveAll();
    }

    public void LoadCancelAlert_Cancel(bool sound) => DialogAnimation.Close(this, LoadCancel_Alert, CloseLoadCancel_Alert, sound, "AlertDisappearToBottom");

    public void CloseLoadCancel_Alert()
    {
        LoadCancel_Alert.IsActive = false;
        LeaderBoardTint.IsActive = DataLoad_Alert.IsActive = true;
    }

    // ---- screens/home/HomeScreenManager.Offer.cs

    public string getOfferTime() =>
        ShopScreenManager.getgetTimeStringFromMinutes(StartUpAlerts.dOfferAvatarTimeVal, QEL_GameView.currentTimeSecsFromUTC1970());

    // ---- screens/home/HomeScreenManager.Widgets.cs

    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public static Text keyCount => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("HS_KeyCount");
    public static Text coinCount => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("HS_CoinCount");
    public static Text lifeCount => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("LifeIcon/LifeCount");
    public static Text luckyWheelCount => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("LuckyWheelCnt/Count");
    public static Text OffersNow_EndsInTxt => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("OffersNow/OfferEnds");
    public static Text dailychallengeText => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("DailyChallengeBtn/Label");
    public static Text MultiplayerTxt => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("MultiPlayerBtn/Label");
    public static Text missionText => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("Missions/Label");
    public static Text chaseText => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("ChaseBtn/Label");
    public static Text shopText => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("Shop_Icon/Label");
    public static Text menuText => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("menu_Icon/Label");
    public static Text UpdateAlertText => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("UpdateAlert/UpdateBg/TitleTxt");
    public static Text UpdateAlertBtnText => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("UpdateAlert/UpdateBg/OkBtn/Label");
    public static Text ExitAlertDesc => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("ExitAlert/Text");
    public static Text ExitAlertOk => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("ExitAlert/Ok/Label");
    public static Text ExitAlertCancel => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("ExitAlert/Cancel/Label");
    public static Text ChaseUnlockedTitleText => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("ChaseUnlockedAlert/Title");
    public static Text ChaseUnlockedPlayText => QEL_GameView.HomeScreenCanvas.GetWidget<Text>("ChaseUnlockedAlert/PlayBtn/PlayTxt");
    public SceneObject FBLogged => Object.GetWidget("FB_Icon_Logged");
    public SceneObject FBNotLogged => Object.GetWidget("FB_Icon_NotLogged");
    public SceneObject FBInviteHeartImg => Object.GetWidget("FB_Icon_Logged/HeartImg");
    public SceneObject NativeAdGameBtn => Object.GetWidget("GG_BtnObj");
    public SceneObject tmpNativeAdGameBtn => Object.GetWidget("Tmp_GG_BtnObj");
    public SceneObject tmpOfferNowBtn => Object.GetWidget("Tmp_OfferNow_BtnObj");
    public ClipPlayer ExitAlertAnim => Object.GetWidget<ClipPlayer>("ExitAlert");
    public Text MoreGamesNewText => Object.GetWidget<Text>("MoreGames/MoreGamesNewIMG/New");
    public Text ChaseBtnNewText => Object.GetWidget<Text>("ChaseBtn/ChaseNewIMG/New");
    public Text MpBtnNewText => Object.GetWidget<Text>("MultiPlayerBtn/MpNewIMG/New");
    public Text DcBtnNewText => Object.GetWidget<Text>("DailyChallengeBtn/DcNewIMG/New");
    public Text MpUnlockAlertTitleTxt => Object.GetWidget<Text>("MultiPlayerUnlockedAlert/Title");
    public Text MpUnlockPlay => Object.GetWidget<Text>("MultiPlayerUnlockedAlert/PlayBtn/PlayTxt");
    public Text DcUnlockAlertTitleTxt => Object.GetWidget<Text>("DailyChallengeUnlockedAlert/Title");
    public Text DcUnlockPlay => Object.GetWidget<Text>("DailyChallengeUnlockedAlert/PlayBtn/PlayTxt");

    // ---- screens/home/HomeScreenManager.cs

    public void StartCall() => Hero.FetchFriendsAndMail("startCall_");
    public void NativeAdObjectInit() => NativeAdGameBtn.IsActive = !QEL_GameView.RemoveAds();

    public void NativeAdGameBtnPosUpdate() =>
        NativeAdGameBtn.Get<Widget>()!.AnchoredPosition = (OffersNowBtn.IsActive ? tmpNativeAdGameBtn : tmpOfferNowBtn).Get<Widget>()!.AnchoredPosition;

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }
}
