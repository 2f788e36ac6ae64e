namespace Game;

// Shortcuts to the place in the game that a test or a screenshot needs.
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
        QEL_GameView.setScreenMode(ScreenModes.Screen_None); // in this mode, a run plays its own music
        beginMission();
    }

    /// <summary>Places the hero where he would enter a street, or this many waypoints further on.</summary>
    internal void placeOnStreet(int street, bool reversed, int waypoints = 0)
    {
        QEL_PathInfo p = PlayerObj;
        (p.nGameStrtPath, p.nGameStrtPoint) = (street, reversed ? p.pointCount[street] - waypoints : waypoints);
        placeAtStart(reversed);
        fDistBw2Points = 0;
        nHeroAdjPath = [.. Enumerable.Range(0, 3).Select(side => p.getAdjPathID(street, reversed, side))];
        QEL_AnimStatesCntrler.nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Running;
        showStartStreet();
        pQelCamControl.pCamFollow?.StandBehind(player);
    }
}
