using Engine;

namespace Game;

// The shop's panel and its counters.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject ShopScreenCanvas;
}
