using System.Runtime.CompilerServices;

namespace Game;

public static class GivenDebugLevelMap
{
    extension(LevelMap map)
    {
        // ---- debug/Screens.ClearData.cs

        public void deleteMapData() => GetProgress(map).DeleteStars();
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "progress")] private static extern ref MapProgress GetProgress(LevelMap map);
}
