using Engine;

namespace Game;

/// <summary>The activities that the game can suggest after a won mission.</summary>
public enum GameOverAlert { LuckyWheelAlert, DailyChallAlert, OffersAlert, MultiplayerAlert }

/// <summary>Dialog after a won mission. It suggests an activity, such as a daily challenge, and has a button that opens it.</summary>
public sealed class GameEndAlert : Component
{
    private static QEL_Hero Hero => QEL_GameView.pHero;

    /// <summary>Opens the suggested activity. The id is a value of <see cref="GameOverAlert"/>.</summary>
    public void AlertPlayBtnEvent(int id)
    {
        Hero.PlayClickSound();
        Hero.nMissionNewBadge = 1;
        Hero.nChaseNewBadge = 1;
        Hero.nLuckyWheelHandAnim = GetBadgeValue(GameOverAlert.LuckyWheelAlert);
        Hero.nDcNewBadge = GetBadgeValue(GameOverAlert.DailyChallAlert);
        QEL_Hero.nOfferBtnHandTap = GetBadgeValue(GameOverAlert.OffersAlert);
        Hero.nMpNewBadge = GetBadgeValue(GameOverAlert.MultiplayerAlert);
        if (!Enum.IsDefined((GameOverAlert)id)) return;

        Object.IsActive = false;
        QEL_GameView.SetVisible(QEL_GameView.MissionEndCanvas, false);
        QEL_GameView.homeScreenButtonEvents();
        HomeScreenManager homeScreen = QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!;
        switch ((GameOverAlert)id)
        {
            case GameOverAlert.LuckyWheelAlert: homeScreen.HS_LuckyWheel(); break;
            case GameOverAlert.DailyChallAlert: homeScreen.HS_dailyCHallenge(); break;
            case GameOverAlert.MultiplayerAlert: homeScreen.HS_MultiplayerBtnEvent(); break;
            default: // let the hand point at the offers, as if the player hadn't opened them yet
                QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_OfferBtnEnableCheckAvatar, "0");
                break;
        }

        int GetBadgeValue(GameOverAlert suggestion) => (int)suggestion == id ? 0 : 1;
    }

    public void CloseGameEndAlert(bool sound)
    {
        if (sound) QEL_GameView.inst.CloseGameEndAlert();
        else Object.IsActive = false;
    }
}

/// <summary>Dialog that suggests to buy upgrades. It opens after a run in which the hero had no energy left, but not after the first attempts.</summary>
public sealed class GameEndTypeInappAlert : Component
{
    public void BoostOver()
    {
        CloseGameOverInappTypeAlert(true);
        QEL_GameView.SetVisible(QEL_GameView.MissionEndCanvas, false);
        QEL_GameView.SetVisible(QEL_GameView.ChaseEndCanvas, false);
        ShopScreenManager.OpenShop(ShopScreenTab.BOOSTTAB);
        QEL_GameView.pHero.post_Analytics_Screen_Button_Datas("GameoverScreen", "Boost", true);
    }

    public void CloseGameOverInappTypeAlert(bool sound = true)
    {
        if (sound) QEL_GameView.pHero.PlayClickSound();
        Object.IsActive = false;
    }
}
