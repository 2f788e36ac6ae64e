using Engine;
using Wire;

namespace Game;

// The dialog with information about the game and the credits. The text scrolls by itself and stops while a finger rests on it.
public sealed partial class MenuScreenManager
{
    private const float Begins = -480, FirstLinesSeen = -310, Ends = 325, UnitsPerSecond = 54;

    /// <summary>Whether a finger rests on the text.</summary>
    public bool touchHold;

    private void writeCredits()
    {
        Text credits = AboutRect.Object.Widget<Text>("Credits");
        credits.Words = Content.Text("Info/Credits") ?? "";
        credits.Size = credits.Size with { Y = credits.Needed.Y };
        rollTo(Begins);
    }

    public void HS_About()
    {
        click();
        AboutTab.Active = true;
        rollTo(FirstLinesSeen);
        grant();
    }

    partial void grant(); // only implemented by the developers' tools

    public void HS_CloseAbout(bool sound)
    {
        if (!PrivacyWebView.Active) closeCard(AboutAnim, "AlertDisappearToBottom", HS_AboutClose, sound);
    }

    public void HS_AboutClose() => AboutTab.Active = false;

    private void rollAbout()
    {
        if (!AboutTab.Active) return;

        if (Input.Touches is [.., var touch]) touchHold = touch.Phase is TouchPhase.Began or TouchPhase.Stationary;
        else touchHold = false;
        float y = AboutRect.Object.LocalPosition.Y;
        if (y > Ends) rollTo(Begins);
        else if (!touchHold) rollTo(y + UnitsPerSecond * Clock.Frame);
    }

    private void rollTo(float y) => AboutRect.Object.LocalPosition = AboutRect.Object.LocalPosition with { Y = y };

    // ---- The privacy policy

    public void HS_PrivacyPolicy()
    {
        if (PrivacyWebView.Active) return;
        click();
        PrivacyWebView.Active = QEL_GameView.openPage(Paths.Privacy, nameof(Server_Calls.PrivacyPolicy), "Menu_");
        if (PrivacyWebView.Active) QEL_ServerStatus.PrivacyPol++;
    }

    public void HS_PrivacyClose()
    {
        click();
        QEL_GameView.pMoregame.OnClose();
        PrivacyWebView.Active = false;
    }
}
