namespace Game;

// Shortcuts for tests and screenshots, which start a mission or place the hero directly.
public sealed partial class QEL_Hero
{
    /// <summary>Starts a mission without the robbery and the mission dialog.</summary>
    internal void StartMissionWithoutDialog(int levelIndex)
    {
        nGameMode = (int)GameModeType.GMT_Missions;
        EndRobbery();
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        setLevelData(levelIndex);
        StartRun(hasMissionDialog: true);
        QEL_GameView.setScreenMode(ScreenModes.Screen_None); // stops the music of the home screen
        StartMissionAfterDialog();
    }

    /// <summary>Places the hero at the start of a street, or at its end if he runs it in reverse.</summary>
    internal void PlaceHeroOnStreet(int streetIndex, bool isReversed, int skippedWaypoints = 0)
    {
        QEL_PathInfo heroPath = PlayerObj;
        heroPath.nGameStrtPath = streetIndex;
        heroPath.nGameStrtPoint = isReversed ? heroPath.pointCount[streetIndex] - skippedWaypoints : skippedWaypoints;
        PlaceHeroAtStart(isReversed);
        AnimationState = Human_Animation_Types.Human_Anim_Running;
        ShowStartStreet();
        pQelCamControl.pCamFollow?.PlaceBehind(player);
    }
}
