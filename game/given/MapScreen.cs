using Engine;

namespace Game;

public sealed partial class MapScreen
{
    public static Text keyCount => GameView.MapPanel.GetWidget<Text>("HS_KeyCount");
    public static Text coinCount => GameView.MapPanel.GetWidget<Text>("HS_CoinCount");
    public static Text lifeCount => GameView.MapPanel.GetWidget<Text>("LifeIcon/LifeCount");
    public SceneObject NativeAdGameBtn => Object.GetWidget("GG_BtnObj");

    public static GameView gameViewObj => GameView.Instance;

    /// <summary>Does nothing, because its button is never shown.</summary>
    public void GG_Event(string unitId) { }

    // ---- screens/map/MapScreen.cs

    internal ref Widget HandTapParent
    {
        get
        {
            hand ??= RunPanels.GetPanel(RunPanel.MapHint)?.GetWidget<Widget>("HandTapParent");
            return ref hand!;
        }
    }

    public void mapBackButtonEvents(bool sound) => GoBack(sound);
    public void HS_AddLife() => OpenLivesDialog();
}
