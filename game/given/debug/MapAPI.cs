namespace Game;

public partial class MapAPI
{
    // ---- debug/QEL_GameView.ClearData.cs

    public void deleteMapData() => DeleteStars();
}
