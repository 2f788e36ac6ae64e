namespace Game;

/// <summary>Base class of the components that belong to screens. It also gives access to the main objects that the <see cref="GameWorld"/> doesn't know.</summary>
public abstract class ScreenComponent : GameComponent
{
    private protected static Online Online => PelloranGame.Current.Online;
    private protected static RaceManager RaceManager => PelloranGame.Current.RaceManager;
    private protected static Screens Screens => PelloranGame.Current.Screens;
    private protected static RunStarter RunStarter => PelloranGame.Current.RunStarter;
    private protected static PauseDialogControl PauseDialogControl => Screens.PauseDialogControl;
    private protected static GamePictures Pictures => PelloranGame.Current.Pictures;
}
