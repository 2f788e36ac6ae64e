using Engine;
using Wire;

namespace Game;

// Once in each launch: a card that greets the player, and whether there is a newer version.
public sealed partial class HomeScreenManager
{
    private void greet()
    {
        ranStartupCheck = true;
        if (QEL_GameView.CardMayCome && QEL_GameView.CanShowStartUpAlerts()) greetWithCard(); // what has just opened comes first
        checkVersionUpdate();
        QEL_GameView.tellPrize(QEL_GameView.prizeFromBefore);
        Hero.tellOtherCode();
    }

    // The first launch leaves him in peace, the next one shows how to bring friends, and from then on it is drawn by lot.
    private static void greetWithCard()
    {
        bool first = Store._Get(QEL_Constants.playerPref_GSignInOnGameFirstOpen, 0) == 0;
        bool knowsFriends = Store._Get(QEL_Constants.playerPref_FriendsUpdate, 0) != 0;
        if (first)
        {
            if (Hero.isConnectedInternet()) QEL_GameView.pLeaderBoard?.LeaderAchivLoginOnStart();
            keep(QEL_Constants.playerPref_GSignInOnGameFirstOpen, 1);
        }
        else if (!knowsFriends && QEL_GameView.CanIgnoreAdOnFirstInstall())
        {
            QEL_GameView.show(QEL_GameView.AllShareAlert, true);
            keep(QEL_Constants.playerPref_FriendsUpdate, 1);
        }
        Store._SaveAll();
        if (knowsFriends) openStartUpCard(QEL_GameView.Select_startupAlertWinType());
    }

    private static void openStartUpCard(int kind)
    {
        if (!StartUpAlerts.ChooseAlert(kind)) return;
        QEL_GameView.StartupAlertCanvas.Active = true;
        Hero.post_Analytics_Popup(((StartupAlertWin)kind).ToString());
    }

    // ---- A newer version

    private const int DaysBetweenNotices = 7;

    /// <summary>Asks for the newest version, and tells of the one that an earlier launch has heard of.</summary>
    public void checkVersionUpdate()
    {
        if (Hero.isConnectedInternet() && Server.Address is { } server)
            Coroutiner.StartCoroutine(Hero.get_GameVersion_fromPHP(Web.Get(server + Paths.Version + "?src=pelloran_an")));

        float now = QEL_GameView.currentTimeSecs(), last = Store._Get(QEL_Constants.playerPref_Game_Updatae_LastShownTime, 0f);
        if (!GameVersion.IsNewer(Store._Get(QEL_Constants.playerPref_Game_Version_Php, QEL_GameView.Version), QEL_GameView.Version)
            || StoredMoment.Ago(ref last, now, QEL_Constants.playerPref_Game_Updatae_LastShownTime) <= DaysBetweenNotices * QEL_Constants.SECONDS_PER_DAY
            || !QEL_GameView.CardMayCome) return;

        LeaderBoardTint.Active = UpdateAlert.Active = true;
        Store._Set(QEL_Constants.playerPref_Game_Updatae_LastShownTime, now);
        Store._SaveAll();
    }

    public void HS_Update()
    {
        click();
        QEL_GameView.showInstallPage();
    }

    public void HS_UpdateAlertClose(bool sound) => closeCard(UpdateAlert.Widget("UpdateBg"), "AlertDisappearToRight", UpdateAlertClose, sound);

    public void UpdateAlertClose() => LeaderBoardTint.Active = UpdateAlert.Active = false;
}

public sealed partial class QEL_Hero
{
    /// <summary>Keeps the answer for the next launch, if it is a version.</summary>
    public IEnumerator<Wait> get_GameVersion_fromPHP(WebReply request)
    {
        yield return request.Arrival;
        string newest = request.Good && request.Text.Trim() is var text && text != "0" ? text : QEL_GameView.Version;
        if (!request.Good || GameVersion.Read(newest) is not var (major, minor, patch)) yield break;
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_Game_Version_Php, $"{major}.{minor}.{patch}");
        QEL_Preference.getInstance()._SaveAll();
    }
}
