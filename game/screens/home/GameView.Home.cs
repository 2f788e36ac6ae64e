using Engine;

namespace Game;

// Home screen: its panel, and flags for the dialogs and web pages that are open over it or over the character menu.
public sealed partial class GameView
{
#nullable disable annotations
    internal static bool IsFriendListOpen, IsMoreGamesPageOpen, IsCreditsDialogOpen;
}
