using Engine;

namespace Game;

// The panel of the shop.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    internal static SceneObject ShopPanel;
}
