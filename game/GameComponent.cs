using Engine;

namespace Game;

/// <summary>
/// Base class of the game's components. Content files and templates create components without parameters, so this class gives them access to the
/// main objects of the game. Other classes receive objects in their constructors, except for static services, which use
/// <see cref="GameWorld.Current"/>.
/// </summary>
public abstract class GameComponent : Component
{
    private protected static Run Run => GameWorld.Current.Run;
    private protected static Hero Hero => GameWorld.Current.Hero;
    private protected static Town Town => GameWorld.Current.Town;
    private protected static Levels Levels => GameWorld.Current.Levels;
    private protected static Profile Profile => GameWorld.Current.Profile;
    private protected static Sounds Sounds => GameWorld.Current.Sounds;
    private protected static GameLanguage Language => GameWorld.Current.Language;

    /// <summary>Whether the hero is running. It is false while tools show an object without the game.</summary>
    private protected static bool IsHeroRunning => GameWorld.Current is { Run.IsActive: true };
}
