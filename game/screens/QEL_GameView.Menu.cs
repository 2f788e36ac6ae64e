using Engine;

namespace Game;

// The figures of the menu.
public sealed partial class QEL_GameView
{
    [Awaited] public static void Instantiate_3DGUIcharacters() { }

    /// <summary>Puts the character on stage with whom the player went last.</summary>
    [Awaited] public static void InstantiateCharacter_select() => pHero.changeCharacter(0);
}
