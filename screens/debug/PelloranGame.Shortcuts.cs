namespace Game;

// Shortcuts for tests and screenshots, which start a mission or place the hero directly.
public sealed partial class PelloranGame
{
    /// <summary>Starts a level of the map without the robbery and the mission dialog.</summary>
    internal void StartMissionWithoutDialog(int levelIndex) => StartMissionWithoutDialog(RunKind.ForMapLevel(levelIndex));

    internal void StartMissionWithoutDialog(RunKind runKind)
    {
        CreateRun(runKind);
        Run.Robbery.End();
        Run.Prepare();
        Run.Start(hasMissionDialog: true);
        Screens.ChangeScreen(GameScreen.None); // stops the music of the home screen
        RunStarter.StartMissionAfterDialog();
    }

    /// <summary>Places the hero at the start of a street, or at its end if he runs it in reverse.</summary>
    internal void PlaceHeroOnStreet(int streetIndex, bool isStreetReversed, int skippedWaypointCount = 0)
    {
        RunnerPath heroPath = Hero.Path;
        heroPath.SetStart(streetIndex, isStreetReversed ? heroPath.WaypointCounts[streetIndex] - skippedWaypointCount : skippedWaypointCount);
        Run.PlaceHeroAtStart(isStreetReversed);
        Hero.Animate(CharacterAnimation.Running);
        Run.ShowStartStreet();
        Town.CameraControl.FollowCamera?.PlaceBehind(Hero.Model);
    }
}
