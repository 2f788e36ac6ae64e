namespace Game;

public static class GivenDebugLevelMap
{
    extension(LevelMap map)
    {
        // ---- debug/Screens.ClearData.cs

        public void deleteMapData() => map.DeleteStars();
    }
}
