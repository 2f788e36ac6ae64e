using Engine;

namespace Game;

public sealed partial class MapScreenManager
{
    public static Text? keyCount, coinCount, lifeCount;
    public SceneObject? NativeAdGameBtn;

    public static QEL_GameView gameViewObj => QEL_GameView.inst;

    /// <summary>For a button that is never shown.</summary>
    public void GG_Event(string unitId) { }
}
