using Engine;

namespace Game;

// The figures of the menu.
public sealed partial class QEL_GameView
{
    /// <summary>Puts the character on stage with whom the player went last.</summary>
    [Awaited] public static void InstantiateCharacter_select() => pHero.changeCharacter(0);
}
