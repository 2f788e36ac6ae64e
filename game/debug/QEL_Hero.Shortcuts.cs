namespace Game;

// Shortcuts for tests and screenshots, which start a mission or place the hero directly.
public sealed partial class QEL_Hero
{
    /// <summary>Begins a mission without the robbery and the mission dialog.</summary>
    internal void startMissionDirectly(int level)
    {
        nGameMode = (int)GameModeType.GMT_Missions;
        endRobbery();
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        setLevelData(level);
        start(card: true);
        QEL_GameView.setScreenMode(ScreenModes.Screen_None); // stops the music of the home screen
        beginMission();
    }

    /// <summary>Places the hero at the start of a street (at its end if reversed), or this number of waypoints further on.</summary>
    internal void placeOnStreet(int street, bool reversed, int waypoints = 0)
    {
        QEL_PathInfo p = PlayerObj;
        p.nGameStrtPath = street;
        p.nGameStrtPoint = reversed ? p.pointCount[street] - waypoints : waypoints;
        placeAtStart(reversed);
        fDistBw2Points = 0;
        nHeroAdjPath = [.. Enumerable.Range(0, 3).Select(side => p.getAdjPathID(street, reversed, side))];
        QEL_AnimStatesCntrler.nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Running;
        showStartStreet();
        pQelCamControl.pCamFollow?.StandBehind(player);
    }
}
