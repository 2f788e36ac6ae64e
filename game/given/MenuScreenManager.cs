using Engine;

namespace Game;

public sealed partial class MenuScreenManager
{
    // ---- screens/menu/MenuScreenManager.Widgets.cs

    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public static Text StaminaHeadTxt => QEL_GameView.MenuScreenCanvas.Widget<Text>("BuyBut/StaminaHead");
    public static Text DamagePowerHeadTxt => QEL_GameView.MenuScreenCanvas.Widget<Text>("BuyBut/DamagePowerHead");
    public static Text lifeCountObj => QEL_GameView.MenuScreenCanvas.Widget<Text>("LifeImgBtn/Count");
    public static Text keyCountObj => QEL_GameView.MenuScreenCanvas.Widget<Text>("KeyImgBtn/Count");
    public static Text coinCountObj => QEL_GameView.MenuScreenCanvas.Widget<Text>("CoinImgBtn/Count");
    public SceneObject NativeAdGameBtn => Object.Widget("GG_BtnObj");
    public Text NoMoreLater => Object.Widget<Text>("NotEnoughAlert/LaterBtn/Text");
    public Text ShopTxt => Object.Widget<Text>("ShopBtn/Label");
    public Text LeaderBoardTxt => Object.Widget<Text>("BoardsBtn/Label");
    public Text AchievementTxt => Object.Widget<Text>("AchievementBtn/Label");
    public Text FreeLivesTxt => Object.Widget<Text>("FreeBtn/Label");
    public Text ShareTxt => Object.Widget<Text>("ShareBtn/Label");
    public Text SettingsTxt => Object.Widget<Text>("SettingsBtn/Label");
    public Text MoreGamesTxt => Object.Widget<Text>("MoreBtn/Label");
    public Text AboutTxt => Object.Widget<Text>("AboutBtn/Label");

    // ---- screens/menu/MenuScreenManager.cs

    public void HS_LifeAdd() => HS_FreeLives();
    public void HS_FacebookLeaderBoard() => HS_FBLeaderboardBtn();
    public bool isMP_PlayBtnClicked() => QEL_GameView.pMultiplayerManager.bMP_PlayBtnClicked;

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }

    public void MoreGamesClose(bool sound) => QEL_GameView.closeMoreGames(sound);
}
