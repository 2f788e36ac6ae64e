using Engine;

namespace Game;

/// <summary>After a catch: a tap, and the chase goes on.</summary>
public sealed class ChaseTapToContinue : Component
{
    // The catch is the reward: it is seen first, until the robber is on his knees. And whoever still swipes in that moment
    // doesn't mean to go on.
    private const float Kneels = 0.45f;

    private static readonly string[] words = ["Badge", "Confetti", "TapToContinue"];

    public Text? TapToContinue;

    private Button tapArea = null!;

    public override void Created() => (TapToContinue, tapArea) = (Object.Widget<Text>("TapToContinue"), Object.Widget<Button>("TapArea"));

    public override void Shown()
    {
        TapToContinue!.Words = QEL_Constants.Tap;
        Object.Widget<Image>("Badge/Face").Picture = QEL_GameView.pHero.enemyFaceSprite.ElementAtOrDefault(QEL_GameView.pHero.nAIPlayerIndex);
        showWords(false);
        After(Kneels, gotHim);
    }

    private void gotHim() => showWords(true);

    private void showWords(bool on)
    {
        tapArea.Usable = on;
        foreach (string word in words) Object.Child(word)!.Active = on;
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
