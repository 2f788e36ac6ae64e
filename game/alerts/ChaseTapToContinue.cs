using Engine;

namespace Game;

/// <summary>After a catch: a tap, and the chase goes on.</summary>
public sealed class ChaseTapToContinue : Component
{
    public Text? TapToContinue;

    public override void Created() => TapToContinue = Object.Widget<Text>("TapToContinue");

    public override void Shown() => TapToContinue!.Words = QEL_Constants.Tap;

    public void HS_TapToContinue()
    {
        QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
        Object.Active = false;
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_None);
        QEL_GameView.pHero.bLevelUpButtonPressed = true;
        QEL_GameView.tapToContinueTime = QEL_Hero.Now;
    }
}
