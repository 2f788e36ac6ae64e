using Engine;

namespace Game;

// The shop's panel and its counters.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject ShopScreenCanvas;

    // ---- Given names that nothing else here reads or calls

    public static bool bPurchaseWindow_LifeAdd, bPurchaseWindow_KeyAdd, bPurchaseWindow_coinAdd;
    public static int nPurchaseWindow_Anim_Life_Src, nPurchaseWindow_Anim_Life_Des, nPurchaseWindow_Anim_Key_Src, nPurchaseWindow_Anim_Key_Des;
    public static int nPurchaseWindow_Anim_Coin_Src, nPurchaseWindow_Anim_Coin_Des;
}
