using Engine;

namespace Game;

// The panel of the shop.
public sealed partial class GameView
{
#nullable disable annotations
    internal static SceneObject ShopPanel;
}
