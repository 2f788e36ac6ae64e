/*
 * Gives the game's data tables a second set of names and counts their rows. Two shop tables are
 * picked by their position in tableSections, so the order of sections in the data matters. The
 * other tables are references to static fields, so replacing one affects all users.
 */
using Engine;

namespace Game;

public sealed partial class GameTables
{
    /// <summary>
    /// Null while tableSections is null. Once it is set, it must reach at least index 3, or 4 for
    /// the deals.
    /// </summary>
    public static string[]? purchaseItemsDatas_store => tableSections?[3];
    public static string[]? purchaseItemsDatas_Deals => tableSections?[4];
    public static int nobjLen => CountRows(ObjectRows);
    /// <summary>
    /// The "!" only quiets the compiler: while there are no sections, CountRows receives null.
    /// </summary>
    public static int nPurchaseItemsCount_store => CountRows(purchaseItemsDatas_store!);
    public static int nPurchaseItemsCount_Deals => CountRows(purchaseItemsDatas_Deals!);
    public static int nPurchaseItemsCount_Free => CountRows(FreeRewardRows);

    // ---- foundation/GameTables.cs

    public static ref string[] data => ref ObjectRows;
    public static ref string[] AIPlayerData => ref RobberRows;
    public static ref string[] HeroDatas => ref HeroRows;
    public static ref string[] purchaseItemsDatas_Free => ref FreeRewardRows;
    public static int nAIPlayerCount => RobberCount;
    public static int nHeroTotCount => HeroCount;
    /// <summary>
    /// Loads the text again at each access, independently of the lines queued in StrRdr.
    /// </summary>
    public string objData => Content.LoadText(ObjectTablePath)!;
    public ref Queue<string> StrRdr => ref unreadLines;
    public void FileRead() => LoadFile();
    /// <summary>
    /// Returns a line of text from ReadDataLine, not a count.
    /// </summary>
    public string GetLineCnt() => ReadDataLine();
    public string[] LoadDatafrmFile() => ReadSection();
}
