using Engine;

namespace Game;

public sealed partial class MenuScreenManager
{
    // ---- screens/menu/MenuScreenManager.Widgets.cs

#nullable disable annotations
    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public static Text StaminaHeadTxt, DamagePowerHeadTxt, lifeCountObj, keyCountObj, coinCountObj;
    public SceneObject NativeAdGameBtn;
    public Text NoMoreLater, ShopTxt, LeaderBoardTxt, AchievementTxt, FreeLivesTxt, ShareTxt, SettingsTxt, MoreGamesTxt, AboutTxt;
#nullable restore annotations

    // ---- screens/menu/MenuScreenManager.cs

    public void HS_LifeAdd() => HS_FreeLives();
    public void HS_FacebookLeaderBoard() => HS_FBLeaderboardBtn();
    public bool isMP_PlayBtnClicked() => QEL_GameView.pMultiplayerManager.bMP_PlayBtnClicked;

    /// <summary>For a button that is never shown.</summary>
    public void GG_Event(string unitId) { }

    public void MoreGamesClose(bool sound) => QEL_GameView.closeMoreGames(sound);
}
