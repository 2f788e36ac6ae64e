/*
 * Clears the star counts of a level map for debugging, through the database in its private
 * progress field. The rows are deleted before the table is dropped, since the deletion needs the
 * table.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace Game;

public static class GivenDebugLevelMap
{
    extension(LevelMap map)
    {
        // ---- screens/debug/Screens.ClearData.cs

        public void deleteMapData()
        {
            Database stars = GetProgress(map).StarDatabase;
            stars.DeleteAllRows<SQL_LevelStarCount>();
            stars.DropTable<SQL_LevelStarCount>();
        }
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "progress")] private static extern ref MapProgress GetProgress(LevelMap map);
}
