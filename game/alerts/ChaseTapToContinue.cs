using Engine;

namespace Game;

/// <summary>After a catch: a tap, and the chase goes on.</summary>
public sealed class ChaseTapToContinue : Component
{
    // Whoever still swipes in the moment of the catch doesn't mean to go on.
    private const float Seen = 0.4f;

    public Text? TapToContinue;

    private Button tapArea = null!;

    public override void Created() => (TapToContinue, tapArea) = (Object.Widget<Text>("TapToContinue"), Object.Widget<Button>("TapArea"));

    public override void Shown()
    {
        TapToContinue!.Words = QEL_Constants.Tap;
        Object.Widget<Image>("Badge/Face").Picture = QEL_GameView.pHero.enemyFaceSprite.ElementAtOrDefault(QEL_GameView.pHero.nAIPlayerIndex);
        tapArea.Usable = false;
        After(Seen, takeTaps);
    }

    private void takeTaps() => tapArea.Usable = true;

    public void HS_TapToContinue()
    {
        QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        Object.Active = false;
        QEL_GameView.setScreenMode(ScreenModes.Screen_None);
        QEL_GameView.pHero.bLevelUpButtonPressed = true;
        QEL_GameView.tapToContinueTime = QEL_Hero.Now;
    }
}
