/*
 * Gives access to the game's tables under a second set of names, and lets a caller read the table
 * file step by step. The finished tables are static and come from GameTables. For reading by hand,
 * FileRead must come first, as it fills the queue from which GetLineCnt and LoadDatafrmFile then
 * work.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenGameTables
{
    /// <summary>
    /// Static, so all GameTables objects share one reading position. A second FileRead starts again
    /// from the beginning for everyone.
    /// </summary>
    private static Queue<string> unreadLines = new();

    extension(GameTables tables)
    {
        // Null while the sections haven't been set. Once they have, sections 3 and 4 must exist,
        // or the index throws. The order of the sections in the file therefore matters.
        public static string[]? purchaseItemsDatas_store => Private.tableSections()?[3];
        public static string[]? purchaseItemsDatas_Deals => Private.tableSections()?[4];
        public static int nobjLen => Private.CountRows(null, GameTables.ObjectRows);
        public static int nPurchaseItemsCount_store => Private.CountRows(null, GameTables.purchaseItemsDatas_store!);
        public static int nPurchaseItemsCount_Deals => Private.CountRows(null, GameTables.purchaseItemsDatas_Deals!);
        public static int nPurchaseItemsCount_Free => Private.CountRows(null, GameTables.FreeRewardRows);

        // ---- foundation/GameTables.cs

        public static ref string[] data => ref GameTables.ObjectRows;
        public static ref string[] AIPlayerData => ref GameTables.RobberRows;
        public static ref string[] HeroDatas => ref GameTables.HeroRows;
        public static ref string[] purchaseItemsDatas_Free => ref GameTables.FreeRewardRows;
        public static int nAIPlayerCount => GameTables.RobberCount;
        public static int nHeroTotCount => GameTables.HeroCount;
        // Loads the text on each read and doesn't touch the queue.
        public string objData => Content.LoadText(GameTables.TablesFilePath)!;
        public ref Queue<string> StrRdr => ref unreadLines;
        public void FileRead() => unreadLines = Private.ReadLines();
        public string GetLineCnt() => TextFile.DequeueNextDataLine(unreadLines)!;
        public string[] LoadDatafrmFile() => Private.ReadSection(null, unreadLines);
    }

    private static class Private
    {
        [UnsafeAccessor(StaticMethod)] public static extern int CountRows(GameTables? type, string[] rows);
        [UnsafeAccessor(StaticMethod)] public static extern Queue<string> ReadLines(GameTables? type = null);
        [UnsafeAccessor(StaticMethod)] public static extern string[] ReadSection(GameTables? type, Queue<string> lines);
        [UnsafeAccessor(StaticField)] public static extern ref string[][] tableSections(GameTables? type = null);
    }
}
