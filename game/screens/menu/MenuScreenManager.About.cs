using Engine;

namespace Game;

// Credits: the dialog with the version of the game and the credits, which scroll automatically.
public sealed partial class MenuScreenManager
{
    // The y positions at which the credits are below the visible area, show their first lines, and have left the area at the top.
    private const float CreditsStartY = -480, CreditsFirstLinesY = -310, CreditsEndY = 325;

    private const float CreditsUnitsPerSecond = 54;

    /// <summary>Whether a finger rests on the screen, so that the credits don't scroll.</summary>
    public bool touchHold;

    private void FillCredits()
    {
        Text credits = AboutRect.Object.GetWidget<Text>("Credits");
        credits.Value = Content.LoadText("Info/Credits") ?? "";
        credits.Size = credits.Size with { Y = credits.TextSize.Y };
        ScrollCreditsTo(CreditsStartY);
    }

    public void HS_About()
    {
        Hero.PlayClickSound();
        AboutTab.IsActive = true;
        ScrollCreditsTo(CreditsFirstLinesY);
        GrantDeveloperCoins();
    }

    partial void GrantDeveloperCoins(); // only implemented by the developers' tools

    public void HS_CloseAbout(bool sound)
    {
        if (!PrivacyWebView.IsActive) DialogAnimation.Close(this, AboutTab.GetWidget("BG"), HS_AboutClose, sound, "AlertDisappearToBottom");
    }

    public void HS_AboutClose() => AboutTab.IsActive = false;

    private void ScrollCredits()
    {
        if (!AboutTab.IsActive) return;

        if (Input.Touches is [.., var touch]) touchHold = touch.Phase is TouchPhase.Began or TouchPhase.Stationary;
        else touchHold = false;
        float y = AboutRect.Object.LocalPosition.Y;
        if (y > CreditsEndY) ScrollCreditsTo(CreditsStartY);
        else if (!touchHold) ScrollCreditsTo(y + CreditsUnitsPerSecond * Clock.DeltaTime);
    }

    private void ScrollCreditsTo(float y) => AboutRect.Object.LocalPosition = AboutRect.Object.LocalPosition with { Y = y };

    // ---- The privacy policy

    public void HS_PrivacyPolicy()
    {
        if (!PrivacyWebView.IsActive) QEL_GameView.OpenPrivacyPage(PrivacyWebView, "Menu_");
    }

    public void HS_PrivacyClose() => QEL_GameView.ClosePrivacyPage(PrivacyWebView, withSound: true);
}
