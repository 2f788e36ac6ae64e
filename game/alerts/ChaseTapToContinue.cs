using Engine;

namespace Game;

/// <summary>Shown after a catch in a chase, which goes on after a tap.</summary>
public sealed class ChaseTapToContinue : Component
{
    // Badge, confetti and text appear when the robber is on his knees. The player sees the catch
    // first, and a swipe that he still makes at that moment doesn't continue the chase.
    private const float KneelsAfter = 0.45f;

    private static readonly string[] parts = ["Badge", "Confetti", "TapToContinue"];

    public Text? TapToContinue;

    private Button tapArea = null!;

    public override void Created() => (TapToContinue, tapArea) = (Object.Widget<Text>("TapToContinue"), Object.Widget<Button>("TapArea"));

    public override void Shown()
    {
        TapToContinue!.Words = QEL_Constants.Tap;
        Object.Widget<Image>("Badge/Face").Picture = QEL_GameView.pHero.enemyFaceSprite.ElementAtOrDefault(QEL_GameView.pHero.nAIPlayerIndex);
        showParts(false);
        After(KneelsAfter, showAll);
    }

    private void showAll() => showParts(true);

    private void showParts(bool on)
    {
        tapArea.Usable = on;
        foreach (string part in parts) Object.Child(part)!.Active = on;
    }

    public void HS_TapToContinue()
    {
        QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        Object.Active = false;
        QEL_GameView.setScreenMode(ScreenModes.Screen_None);
        QEL_GameView.pHero.goOnAfterCatch();
        QEL_GameView.tapToContinueTime = QEL_Hero.Now;
    }
}
