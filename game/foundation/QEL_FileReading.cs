using System.Globalization;
using Engine;

namespace Game;

#nullable disable annotations

/// <summary>
/// Reads the tables of objects, robbers, heroes and shop offers. The file has six sections, and each begins with the number of its rows.
/// </summary>
public sealed partial class QEL_FileReading
{
    private const string ObjectTablePath = "Info/objDetails";

    public static string[] data, AIPlayerData, HeroDatas, purchaseItemsDatas_Free;

    private static string[][] tableSections; // the rows of all six sections, in the order of the file

    // Ignores missing rows, which are null because the file has ended too early.
    private static int CountRows(string[] rows) => rows?.Count(static row => row is not null) ?? 0;

    public static int nAIPlayerCount => CountRows(AIPlayerData);
    public static int nHeroTotCount => CountRows(HeroDatas);

    public string objData;
    public Queue<string> StrRdr; // the lines that have not been read yet

    public QEL_FileReading()
    {
        FileRead();
        tableSections = [.. Enumerable.Range(0, 6).Select(_ => LoadDatafrmFile())];
        data = tableSections[0];
        AIPlayerData = tableSections[1];
        HeroDatas = tableSections[2];
        purchaseItemsDatas_Free = tableSections[5];
    }

    public void FileRead()
    {
        objData = Content.LoadText(ObjectTablePath) ?? throw new InvalidDataException($"the game cannot start without {ObjectTablePath}");
        StrRdr = new(QEL_File.SplitLines(objData));
    }

    /// <summary>Returns the next line that is neither empty nor a comment, or null at the end of the file.</summary>
    public string GetLineCnt() => QEL_File.TakeDataLine(StrRdr);

    public string[] LoadDatafrmFile()
    {
        string countLine = GetLineCnt();
        if (countLine is null) return [];
        if (!int.TryParse(countLine, CultureInfo.InvariantCulture, out int rowCount) || rowCount < 0)
            throw new InvalidDataException($"{ObjectTablePath}: '{countLine}' should be the number of rows that follow");

        var rows = new string[rowCount];
        for (int i = 0; i < rowCount; i++) rows[i] = GetLineCnt();
        return rows;
    }
}
