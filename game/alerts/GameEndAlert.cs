using Engine;

namespace Game;

/// <summary>The activities that the game can suggest after a won mission.</summary>
public enum SuggestedActivity { LuckyWheelAlert, DailyChallAlert, OffersAlert, MultiplayerAlert }

/// <summary>Dialog after a won mission. It suggests an activity, such as a daily challenge, and has a button that opens it.</summary>
public sealed partial class GameEndAlert : Component
{
    private static QEL_Hero Hero => QEL_GameView.Hero;

    /// <summary>Opens the suggested activity. The id is a value of <see cref="SuggestedActivity"/>.</summary>
    public void OpenActivity(int id)
    {
        Hero.PlayClickSound();
        Hero.MissionBadgeHidden = 1;
        Hero.ChaseBadgeHidden = 1;
        Hero.LuckyWheelHandHidden = GetBadgeValue(SuggestedActivity.LuckyWheelAlert);
        Hero.DailyChallengeBadgeHidden = GetBadgeValue(SuggestedActivity.DailyChallAlert);
        QEL_Hero.OfferHandHidden = GetBadgeValue(SuggestedActivity.OffersAlert);
        Hero.RaceBadgeHidden = GetBadgeValue(SuggestedActivity.MultiplayerAlert);
        if (!Enum.IsDefined((SuggestedActivity)id)) return;

        Object.IsActive = false;
        QEL_GameView.SetVisible(QEL_GameView.MissionResultPanel, false);
        QEL_GameView.OpenHomeScreen();
        HomeScreenManager homeScreen = QEL_GameView.HomePanel.Get<HomeScreenManager>()!;
        switch ((SuggestedActivity)id)
        {
            case SuggestedActivity.LuckyWheelAlert: homeScreen.OpenLuckyWheel(); break;
            case SuggestedActivity.DailyChallAlert: homeScreen.OpenDailyChallenges(); break;
            case SuggestedActivity.MultiplayerAlert: homeScreen.OpenRaces(); break;
            default: // let the hand point at the offers, as if the player hadn't opened them yet
                QEL_Preference.GetInstance().Set(QEL_Constants.SeenOfferEndTimeKey, "0");
                break;
        }

        int GetBadgeValue(SuggestedActivity suggestion) => (int)suggestion == id ? 0 : 1;
    }

    public void Close(bool sound)
    {
        if (sound) QEL_GameView.Instance.CloseActivitySuggestion();
        else Object.IsActive = false;
    }
}

/// <summary>Dialog that suggests to buy upgrades. It opens after a run in which the hero had no energy left, but not after the first attempts.</summary>
public sealed partial class GameEndTypeInappAlert : Component
{
    public void OpenUpgrades()
    {
        Close(true);
        QEL_GameView.SetVisible(QEL_GameView.MissionResultPanel, false);
        QEL_GameView.SetVisible(QEL_GameView.ChaseResultPanel, false);
        ShopScreenManager.OpenShop(ShopTab.Upgrades);
        QEL_GameView.Hero.ReportButtonPress("GameoverScreen", "Boost", true);
    }

    public void Close(bool sound = true)
    {
        if (sound) QEL_GameView.Hero.PlayClickSound();
        Object.IsActive = false;
    }
}
