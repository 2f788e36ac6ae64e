namespace Game;

public static class GivenDebugLevelMap
{
    extension(LevelMap map)
    {
        // ---- debug/GameView.ClearData.cs

        public void deleteMapData() => map.DeleteStars();
    }
}
