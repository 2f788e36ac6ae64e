using Engine;

namespace Game;

/// <summary>
/// The game without its screens: the hero, the town, the levels, the player's progress, the sounds and the current run. Each object is created when it
/// is first used. The screens are in another project, which the compiler doesn't let this one use.
/// </summary>
public abstract class GameWorld : Component
{
    /// <summary>
    /// The running game. It is null until the town has been loaded. Only for code that can't get objects in a constructor: components, which use
    /// <see cref="GameComponent"/>, and static services such as <see cref="AchievementReporter"/>.
    /// </summary>
    internal static GameWorld Current = null!;

    internal static RandomNumbers RandomNumbers { get; private set; } = new();

    internal Hero Hero => field ??= new(() => Run);
    internal Town Town => field ??= new(Hero, Profile.Settings);
    internal Levels Levels => field ??= new(Town.Robbers, Profile.MapProgress, Profile.WheelSpins);
    internal Profile Profile => field ??= new();
    internal Sounds Sounds => field ??= new(Profile.Settings, Hero, Town, () => Run);
    internal GameLanguage Language => field ??= new();
    internal CurrentRace CurrentRace { get; } = new();

    /// <summary>The run that the player plays, or has played last. Before the first one, an empty chase.</summary>
    internal Run Run { get; private protected set; } = null!;

    // During a race, the random numbers have to be the same for all racers. Otherwise their games would create different streets.
    private protected GameWorld() => RandomNumbers.CurrentRace = CurrentRace;

    // ---- Implemented by the developers' tools

    /// <summary>Whether the developers' tools choose the hero's way and protect him from obstacles.</summary>
    internal virtual bool IsHeroProtectedByDevTools => false;

    /// <summary>Moves the hero for one frame if the developers' tools control him. Returns whether they do.</summary>
    internal virtual bool TryMoveHeroByDevTools() => false;
}
