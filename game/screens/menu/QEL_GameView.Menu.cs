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

    // ---- Given names that nothing else here reads or calls

    /// <summary>Home from the menu, with whom he has chosen.</summary>
    public static void menubackbtnevent()
    {
        turnToOwn();
        setScreenMode(ScreenModes.Screen_HomeScreen);
        show(HomeScreenCanvas, true);
        show(MenuScreenCanvas, false);
    }

    public void HS_MenuHomeBtn()
    {
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        menubackbtnevent();
    }

    public void HS_MenuLeaderBoardBtn()
    {
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        bLeaderBoardbtnClick = true;
    }
}
