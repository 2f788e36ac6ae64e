namespace Game;

public partial class LevelMap
{
    // ---- debug/GameView.ClearData.cs

    public void deleteMapData() => DeleteStars();
}
