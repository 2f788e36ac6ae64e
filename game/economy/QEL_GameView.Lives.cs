namespace Game;

// Who has no life left doesn't begin.
public sealed partial class QEL_GameView
{
    public static bool canPlayGameUsingLife() => pHero.pQEl_LifeCalc.nCurLifeCount > 0;

    public static void NoMoLiveAlertScreen()
    {
        show(NoMoreLivesCanvas, true);
        if (OnScreen == ScreenModes.Screen_GameOverScreen && pHero.OnMission) pHero.post_Analytics_PopupWithDetails("Name", "NoMoreLives", "MissionID", $"{pHero.nMissionID}");
        else pHero.post_Analytics_Popup("NoMoreLives");
    }

    /// <summary>Whether a mission, counted from 0, wants a life and he has none. Then he is told.</summary>
    internal static bool lacksLife(int mission)
    {
        if (mission < QEL_Hero.FreeMissions || canPlayGameUsingLife()) return false;
        NoMoLiveAlertScreen();
        return true;
    }
}
