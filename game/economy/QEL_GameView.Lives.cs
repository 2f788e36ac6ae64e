namespace Game;

// Lives: checks whether the player has one left for the next run.
public sealed partial class QEL_GameView
{
    public static bool canPlayGameUsingLife() => pHero.pQEl_LifeCalc.nCurLifeCount > 0;

    public static void NoMoLiveAlertScreen()
    {
        SetVisible(NoMoreLivesCanvas, true);
        if (CurrentScreen == ScreenModes.Screen_GameOverScreen && pHero.IsInMission)
            pHero.post_Analytics_PopupWithDetails("Name", "NoMoreLives", "MissionID", $"{pHero.nMissionID}");
        else pHero.post_Analytics_Popup("NoMoreLives");
    }

    /// <summary>If the player needs a life for a mission and has none, opens a dialog and returns true. Missions are counted from 0.</summary>
    internal static bool WarnIfLifeMissing(int missionIndex)
    {
        if (missionIndex < QEL_Hero.MissionsWithoutLifeLoss || canPlayGameUsingLife()) return false;
        NoMoLiveAlertScreen();
        return true;
    }
}
