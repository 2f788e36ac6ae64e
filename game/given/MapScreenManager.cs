using Engine;

namespace Game;

public sealed partial class MapScreenManager
{
    public static Text keyCount => QEL_GameView.MapPanel.GetWidget<Text>("HS_KeyCount");
    public static Text coinCount => QEL_GameView.MapPanel.GetWidget<Text>("HS_CoinCount");
    public static Text lifeCount => QEL_GameView.MapPanel.GetWidget<Text>("LifeIcon/LifeCount");
    public SceneObject NativeAdGameBtn => Object.GetWidget("GG_BtnObj");

    public static QEL_GameView gameViewObj => QEL_GameView.Instance;

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }

    // ---- screens/map/MapScreenManager.cs

    public void mapBackButtonEvents(bool sound) => GoBack(sound);
    public void HS_AddLife() => OpenLivesDialog();
}
