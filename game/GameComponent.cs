using Engine;

namespace Game;

/// <summary>
/// Base class of the game's components. Content files and templates create components without parameters, so this class gives them access to the
/// main objects of the game. Other classes receive objects in their constructors, except for static services, which use
/// <see cref="PelloranGame.Current"/>.
/// </summary>
public abstract class GameComponent : Component
{
    private protected static Run Run => PelloranGame.Current.Run;
    private protected static Hero Hero => PelloranGame.Current.Hero;
    private protected static Town Town => PelloranGame.Current.Town;
    private protected static Levels Levels => PelloranGame.Current.Levels;
    private protected static Profile Profile => PelloranGame.Current.Profile;
    private protected static Online Online => PelloranGame.Current.Online;
    private protected static RaceManager RaceManager => PelloranGame.Current.RaceManager;
    private protected static Screens Screens => PelloranGame.Current.Screens;
    private protected static RunStarter RunStarter => PelloranGame.Current.RunStarter;
    private protected static RunPause RunPause => Screens.RunPause;
    private protected static Sounds Sounds => PelloranGame.Current.Sounds;
    private protected static GamePictures Pictures => PelloranGame.Current.Pictures;
    private protected static GameLanguage Language => PelloranGame.Current.Language;

    /// <summary>Whether the hero is running. It is false while tools show an object without the game.</summary>
    private protected static bool IsHeroRunning => PelloranGame.Current is { Run.IsActive: true };
}
