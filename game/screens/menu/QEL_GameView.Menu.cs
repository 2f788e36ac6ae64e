namespace Game;

// Shorter ways out of the menu, and what its buttons tell the ring.
public sealed partial class QEL_GameView
{
    public void HS_MenuAboutBtn()
    {
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        bHS_about = true;
        grant();
    }

    partial void grant(); // for developers only
}
