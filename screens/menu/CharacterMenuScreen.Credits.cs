using Engine;

namespace Game;

// Credits: the dialog with the version of the game and the credits, which scroll automatically.
public sealed partial class CharacterMenuScreen
{
    // The y positions at which the credits are below the visible area, show their first lines, and have left the area at the top.
    private const float CreditsStartY = -480, CreditsFirstLinesY = -310, CreditsEndY = 325;

    private const float CreditsScrollUnitsPerSecond = 54;

    /// <summary>Whether a finger rests on the screen, so that the credits don't scroll.</summary>
    private bool isFingerResting;

    private void FillCredits()
    {
        Text credits = creditsContent.Object.GetWidget<Text>("Credits");
        credits.Value = Content.LoadText("Info/Credits") ?? "";
        credits.Size = credits.Size with { Y = credits.TextSize.Y };
        ScrollCreditsTo(CreditsStartY);
    }

    public void OpenCredits()
    {
        creditsDialog.IsActive = true;
        ScrollCreditsTo(CreditsFirstLinesY);
        GrantDeveloperCoins();
    }

    partial void GrantDeveloperCoins(); // only implemented by the developers' tools

    public void CloseCredits()
    {
        if (!privacyPage.IsActive) CloseWithAnimation(creditsDialog.GetWidget("BG"), HideCredits, "AlertDisappearToBottom");
    }

    private void HideCredits() => creditsDialog.IsActive = false;

    private void ScrollCredits()
    {
        if (!creditsDialog.IsActive) return;

        if (Input.Touches is [.., var touch]) isFingerResting = touch.Phase is TouchPhase.Began or TouchPhase.Stationary;
        else isFingerResting = false;
        float y = creditsContent.Object.LocalPosition.Y;
        if (y > CreditsEndY) ScrollCreditsTo(CreditsStartY);
        else if (!isFingerResting) ScrollCreditsTo(y + CreditsScrollUnitsPerSecond * Clock.DeltaTime);
    }

    private void ScrollCreditsTo(float y) => creditsContent.Object.LocalPosition = creditsContent.Object.LocalPosition with { Y = y };

    // ---- The privacy policy

    public void OpenPrivacyPolicy()
    {
        if (!privacyPage.IsActive) Online.ServerPages.OpenPrivacyPolicy(privacyPage, "Menu_");
    }

    public void ClosePrivacyPolicy()
    {
        Online.ServerPages.ClosePrivacyPolicy(privacyPage);
        // Asks players who have agreed to usage statistics again, so that they can withdraw their consent.
        if (AnalyticsSender.IsAllowedByPlayer && Screens.GreetingScreen.TryPrepareDialog(GreetingDialog.GDPR)) Screens.GreetingScreen.Show();
    }
}
