using Engine;

namespace Game;

// Greeting dialogs: opens and closes them over the home screen, one at a time.
public sealed partial class StartUpAlerts
{
    private const int ConsentGiven = 1, ConsentRefused = 2;

    /// <summary>The dialog that is open or was opened last, as a <see cref="StartupAlertWin"/>.</summary>
    public static int CurrentAlert;

#nullable disable annotations
    public static SceneObject GDPR, AvatarSelect, Go_SignInAlert, PrivacyWebView;
    public SceneObject MasterObj;
#nullable restore annotations

    private static SceneObject? homeScreenDimmer; // makes the home screen behind the dialog darker

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static bool IsCurrentDialog(StartupAlertWin dialog) => CurrentAlert == (int)dialog;

    public override void OnCreated()
    {
        QEL_GameView.pStartUpAlert = this;
        MasterObj = Object.GetWidget("MasterObj");
        GDPR = MasterObj.GetWidget("GDPR");
        AvatarSelect = MasterObj.GetWidget("AvatarSelect");
        Go_SignInAlert = MasterObj.GetWidget("SignInAlert");
        PrivacyWebView = Object.GetWidget("PrivacyWebView");
        homeScreenDimmer = Object.GetWidget("Image");
        FindCharacterWidgets();
        getOfferDetails();
    }

    /// <summary>
    /// Prepares the dialog of the given kind, a <see cref="StartupAlertWin"/>. Returns false if it can't be shown now, for example without a network.
    /// </summary>
    public static bool ChooseAlert(int kind)
    {
        CurrentAlert = kind;
        bool isAvailable = (StartupAlertWin)kind switch
        {
            StartupAlertWin.Alert_GDPR or StartupAlertWin.Alert_AvatarSelect => true,
            StartupAlertWin.Alert_AllShare => QEL_GameView.AllShareAlert is { IsDestroyed: false },
            StartupAlertWin.Alert_GooglePlay => Hero.isConnectedInternet() && !(QEL_GameView.pLeaderBoard ??= new()).isLogInSucess(),
            _ => false,
        };
        if (!isAvailable) CurrentAlert = (int)StartupAlertWin.Alert_None;
        GDPR.IsActive = IsCurrentDialog(StartupAlertWin.Alert_GDPR);
        AvatarSelect.IsActive = IsCurrentDialog(StartupAlertWin.Alert_AvatarSelect);
        Go_SignInAlert.IsActive = IsCurrentDialog(StartupAlertWin.Alert_GooglePlay);
        if (IsCurrentDialog(StartupAlertWin.Alert_AllShare)) QEL_GameView.SetVisible(QEL_GameView.AllShareAlert, true);
        homeScreenDimmer!.IsActive = isAvailable && !IsCurrentDialog(StartupAlertWin.Alert_AllShare);
        return isAvailable;
    }

    public override void OnShown()
    {
        if (!QEL_GameView.Inst_Canvas) return;
        HomeScreenManager.Hide8Buttons(true);
        if (IsCurrentDialog(StartupAlertWin.Alert_AvatarSelect)) ShowCharacterDialog();
    }

    public override void FrameStep()
    {
        if (IsCurrentDialog(StartupAlertWin.Alert_AvatarSelect)) UpdateCharacterDialog();
        else if (IsCurrentDialog(StartupAlertWin.Alert_AllShare) && QEL_GameView.AllShareAlert is not { IsVisible: true }) Object.IsActive = false;
    }

    /// <summary>Moves the figures with the dialog while it opens and closes. Before the animation, they would be a frame behind it.</summary>
    public override void AfterStep()
    {
        if (IsCurrentDialog(StartupAlertWin.Alert_AvatarSelect)) PlaceFiguresOnStands();
    }

    public override void OnHidden()
    {
        CancelAllCalls();
        if (IsCurrentDialog(StartupAlertWin.Alert_AvatarSelect)) HideCharacterDialog();
        GDPR.IsActive = AvatarSelect.IsActive = Go_SignInAlert.IsActive = PrivacyWebView.IsActive = false;
    }

    // ---- Closing

    public void CloseStartUpAlert(bool sound)
    {
        if (GDPR.IsActive && QEL_GameView.MustAskForConsent) SaveConsent(ConsentRefused); // closing the question counts as a refusal
        DialogAnimation.Close(this, MasterObj, closeAlertAfterTime, sound);
    }

    public void closeAlertAfterTime() => Object.IsActive = false;

    // ---- Consent to send analytics

    public void GDPR_OK() => HandleConsentAnswer(ConsentGiven);

    /// <summary>Refuses consent. The player isn't asked again.</summary>
    public void GDPR_No() => HandleConsentAnswer(ConsentRefused);

    private void HandleConsentAnswer(int consentAnswer)
    {
        Hero.PlayClickSound();
        SaveConsent(consentAnswer);
        CloseStartUpAlert(false);
    }

    private static void SaveConsent(int consentAnswer)
    {
        QEL_Preference.getInstance()._Set(QEL_Constants.GDPR_String, consentAnswer);
        QEL_Preference.getInstance()._SaveAll();
    }

    public void HS_PrivacyPolicy() => QEL_GameView.OpenPrivacyPage(PrivacyWebView, "strtUp_");
    public void HS_PrivacyClose(bool sound) => QEL_GameView.ClosePrivacyPage(PrivacyWebView, sound);

    // ---- Signing in

    public void SignInOkEvent()
    {
        if (!QEL_GameView.CheckOnline()) return;
        CloseSignInAlert();
        QEL_GameView.pLeaderBoard.LeaderAchivLogin();
    }

    public void CloseSignInAlert()
    {
        Hero.PlayClickSound();
        Object.IsActive = false;
    }
}

public sealed partial class QEL_GameView
{
    private const float MinutesBetweenGreetings = 360;

#nullable disable annotations
    public static SceneObject StartupAlertCanvas;

    /// <summary>Whether the player still has to be asked for consent to usage statistics.</summary>
    internal static bool MustAskForConsent => QEL_Preference.getInstance()._Get(QEL_Constants.GDPR_String, 0) == 0 && pAds.php_canShowGDPR > 0;

    /// <summary>
    /// Returns whether a greeting dialog may open now. If so, restarts the cooldown of six hours, which the question for consent ignores.
    /// </summary>
    public static bool CanShowStartUpAlerts()
    {
        float lastGreetingMinutes = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_startUpAlert, 0f);
        float currentMinutes = (float)(Clock.UtcNow - greetingMinutesEpoch).TotalMinutes;
        float minutesSinceLast = StoredTime.GetElapsedTime(ref lastGreetingMinutes, currentMinutes, QEL_Constants.playerPref_startUpAlert);
        if (!MustAskForConsent && minutesSinceLast <= MinutesBetweenGreetings) return false;
        StoredTime.SetToCurrentTime(ref lastGreetingMinutes, currentMinutes, QEL_Constants.playerPref_startUpAlert);
        return true;
    }

    private static readonly DateTime greetingMinutesEpoch = new(2017, 6, 6, 0, 0, 0, DateTimeKind.Utc); // the stored times are minutes since this moment

    /// <summary>
    /// Returns the question for consent if the player hasn't answered it, otherwise a random dialog. The result is a <see cref="StartupAlertWin"/>.
    /// </summary>
    public static int Select_startupAlertWinType()
    {
        if (MustAskForConsent) return (int)StartupAlertWin.Alert_GDPR;
        string dialogPercentages = FireBaseGetStringValue(QEL_Constants.RemoteConfig_startupalert_alert_prob_v5);
        return (int)GreetingDialogs.ChooseRandom(dialogPercentages, pLeaderBoard?.isLogInSucess() ?? false, RandomStreams.MainStream);
    }
}
