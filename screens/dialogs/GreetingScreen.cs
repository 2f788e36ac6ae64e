using Engine;

namespace Game;

/// <summary>The dialogs that greet the player on the home screen: consent to usage statistics, characters for sale, and signing in.</summary>
public sealed partial class GreetingScreen : PanelComponent
{
    private const int AnalyticsConsentGiven = 1, AnalyticsConsentRefused = 2;

    // The dialogs open by themselves. A click that was meant for the home screen must neither buy a character nor give consent.
    private const double MinSecondsToReadDialog = 1;

    /// <summary>The dialog that is open or was opened last.</summary>
    private GreetingDialog currentDialog;

#nullable disable annotations
    private SceneObject analyticsConsentDialog, characterDialog, signInDialog, privacyPage;
    public SceneObject AnimatedDialogWidget;
#nullable restore annotations

    private Deadline readingDeadline;
    private SceneObject? homeScreenDimmer; // makes the home screen behind the dialog darker

    private static SpecialOffers SpecialOffers => Screens.SpecialOffers;

    public override void OnCreated()
    {
        AnimatedDialogWidget = Object.GetWidget("MasterObj");
        analyticsConsentDialog = AnimatedDialogWidget.GetWidget("GDPR");
        characterDialog = AnimatedDialogWidget.GetWidget("AvatarSelect");
        signInDialog = AnimatedDialogWidget.GetWidget("SignInAlert");
        privacyPage = Object.GetWidget("PrivacyWebView");
        homeScreenDimmer = Object.GetWidget("Image");
        FindCharacterWidgets();
        foreach (SceneObject widget in (SceneObject[])[analyticsConsentDialog.GetWidget("OkBtn"), .. characterSlotWidgets])
            widget.Get<Widget>()!.IsBusy = () => !readingDeadline.HasPassed;
        SpecialOffers.Update();
    }

    /// <summary>Prepares a dialog. Returns false if it can't be shown now, for example without a network.</summary>
    internal bool TryPrepareDialog(GreetingDialog dialog)
    {
        bool isAvailable = dialog switch
        {
            GreetingDialog.GDPR or GreetingDialog.AvatarSelect or GreetingDialog.AllShare => true,
            GreetingDialog.GooglePlay => Web.IsConnected && !GamesService.ActivateAndCheckSignIn(),
            _ => false,
        };
        currentDialog = isAvailable ? dialog : GreetingDialog.None;
        analyticsConsentDialog.IsActive = currentDialog == GreetingDialog.GDPR;
        characterDialog.IsActive = currentDialog == GreetingDialog.AvatarSelect;
        signInDialog.IsActive = currentDialog == GreetingDialog.GooglePlay;
        if (currentDialog == GreetingDialog.AllShare) Screens.InviteDialog.Show();
        homeScreenDimmer!.IsActive = isAvailable && currentDialog != GreetingDialog.AllShare;
        return isAvailable;
    }

    protected override void OnOpened()
    {
        readingDeadline = Deadline.FromNow(MinSecondsToReadDialog);
        Screens.HomeScreen.SetButtonsHidden(true);
        if (currentDialog == GreetingDialog.AvatarSelect) ShowCharacterDialog();
    }

    public override void FrameStep()
    {
        if (currentDialog == GreetingDialog.AvatarSelect) UpdateCharacterDialog();
        else if (currentDialog == GreetingDialog.AllShare && !Screens.InviteDialog.IsVisible) Object.IsActive = false;
    }

    /// <summary>Moves the figures with the dialog while it opens and closes. Before the animation, they would be a frame behind it.</summary>
    public override void LateFrameStep()
    {
        if (currentDialog == GreetingDialog.AvatarSelect) PlaceFiguresOnStands();
    }

    protected override void OnClosed()
    {
        CancelAllCalls();
        if (currentDialog == GreetingDialog.AvatarSelect) HideCharacterDialog();
        analyticsConsentDialog.IsActive = characterDialog.IsActive = signInDialog.IsActive = privacyPage.IsActive = false;
    }

    // ---- Closing

    /// <summary>Closes the screen if it is open.</summary>
    internal static void CloseIfOpen()
    {
        if (Screens.GreetingScreen.IsVisible) Screens.GreetingScreen.Close();
    }

    public void Close()
    {
        // Closing the question counts as a refusal.
        if (analyticsConsentDialog.IsActive && GreetingDialogs.MustAskForAnalyticsConsent(Online.Adverts)) SaveConsent(AnalyticsConsentRefused);
        CloseWithAnimation(AnimatedDialogWidget, Hide);
    }

    // ---- Consent to send analytics

    public void GiveConsent() => HandleConsentAnswer(AnalyticsConsentGiven);

    /// <summary>Refuses consent. The player isn't asked again.</summary>
    public void RefuseConsent() => HandleConsentAnswer(AnalyticsConsentRefused);

    private void HandleConsentAnswer(int consentAnswer)
    {
        SaveConsent(consentAnswer);
        Close();
    }

    private static void SaveConsent(int consentAnswer)
    {
        SaveData.Set(AnalyticsSender.ConsentPreferenceKey, consentAnswer);
        SaveData.Save();
    }

    public void OpenPrivacyPage() => Online.ServerPages.OpenPrivacyPolicy(privacyPage, "strtUp_");

    public void ClosePrivacyPage() => Online.ServerPages.ClosePrivacyPolicy(privacyPage);

    // ---- Signing in

    public void SignIn()
    {
        if (!Screens.CheckOnlineOrShowDialog()) return;
        CloseSignInDialog();
        GamesService.SignIn();
    }

    public void CloseSignInDialog() => Hide();
}
