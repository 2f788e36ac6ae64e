using System.Globalization;
using Engine;

namespace Game;

#nullable disable annotations

/// <summary>
/// The table of objects, robbers, heroes and shop goods: six sections, each a line with the number of its rows
/// and then the rows. Their subjects take the rows apart.
/// </summary>
public sealed partial class QEL_FileReading
{
    private const string Table = "Info/objDetails";

    public static string[] data, AIPlayerData, HeroDatas;
    public static string[] purchaseItemsDatas_Free;

    public static int nobjLen, nAIPlayerCount, nHeroTotCount;
    public static int nPurchaseItemsCount_Free;

    public string objData;
    public Queue<string> StrRdr; // the lines still to be read

    public QEL_FileReading()
    {
        FileRead();
        (data, nobjLen) = Section();
        (AIPlayerData, nAIPlayerCount) = Section();
        (HeroDatas, nHeroTotCount) = Section();
        (purchaseItemsDatas_store, nPurchaseItemsCount_store) = Section();
        (purchaseItemsDatas_Deals, nPurchaseItemsCount_Deals) = Section();
        (purchaseItemsDatas_Free, nPurchaseItemsCount_Free) = Section();
    }

    public void FileRead()
    {
        objData = Content.Text(Table) ?? throw new InvalidDataException($"the game cannot start without {Table}");
        StrRdr = new(QEL_File.Lines(objData));
    }

    /// <summary>The next line that is neither empty nor a comment.</summary>
    public string GetLineCnt()
    {
        while (StrRdr.TryDequeue(out string line))
            if (line.Length > 0 && !line.StartsWith("//", StringComparison.Ordinal)) return line;
        return null;
    }

    public string[] LoadDatafrmFile()
    {
        string count = GetLineCnt();
        if (count is null) return [];
        if (!int.TryParse(count, CultureInfo.InvariantCulture, out int rows) || rows < 0)
            throw new InvalidDataException($"{Table}: '{count}' should be the number of rows that follow");

        var section = new string[rows];
        for (int i = 0; i < rows; i++) section[i] = GetLineCnt();
        return section;
    }

    // A file that ends too early leaves rows empty at the end; they don't count.
    private (string[] Rows, int Count) Section()
    {
        string[] rows = LoadDatafrmFile();
        return (rows, rows.Count(static row => row is not null));
    }
#nullable restore annotations
}
