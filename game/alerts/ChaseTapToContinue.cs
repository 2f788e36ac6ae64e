using Engine;

namespace Game;

/// <summary>Shown after a catch in a chase, which goes on after a tap.</summary>
public sealed class ChaseTapToContinue : Component
{
    // Badge, confetti and text appear when the robber is on his knees. The player sees the catch
    // first, and a swipe that he still makes at that moment doesn't continue the chase.
    private const float ShowDelay = 0.45f;

    private static readonly string[] partNames = ["Badge", "Confetti", "TapToContinue"];

    public Text? TapToContinue;

    private Button tapArea = null!;

    public override void OnCreated() => (TapToContinue, tapArea) = (Object.GetWidget<Text>("TapToContinue"), Object.GetWidget<Button>("TapArea"));

    public override void OnShown()
    {
        TapToContinue!.Value = QEL_Constants.Tap;
        Object.GetWidget<Image>("Badge/Face").Picture = QEL_GameView.pHero.enemyFaceSprite.ElementAtOrDefault(QEL_GameView.pHero.nAIPlayerIndex);
        showParts(false);
        CallAfter(ShowDelay, showAll);
    }

    private void showAll() => showParts(true);

    private void showParts(bool on)
    {
        tapArea.AcceptsTaps = on;
        foreach (string part in partNames) Object.FindChild(part)!.IsActive = on;
    }

    public void HS_TapToContinue()
    {
        QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        Object.IsActive = false;
        QEL_GameView.setScreenMode(ScreenModes.Screen_None);
        QEL_GameView.pHero.goOnAfterCatch();
        QEL_GameView.tapToContinueTime = QEL_Hero.Now;
    }
}
