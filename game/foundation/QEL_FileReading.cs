using System.Globalization;
using Engine;

namespace Game;

#nullable disable annotations

/// <summary>
/// Reads the file with the tables of objects, robbers, heroes and shop offers. It has six sections. Each begins with a line that
/// contains the number of its rows. This class doesn't parse the rows; the classes that use them do.
/// </summary>
public sealed partial class QEL_FileReading
{
    private const string TablePath = "Info/objDetails";

    public static string[] data, AIPlayerData, HeroDatas, purchaseItemsDatas_Free;

    private static string[][] sections; // the rows of all six sections, in the order of the file

    // Doesn't count the rows that are null because the file has ended too early.
    private static int CountRows(string[] rows) => rows?.Count(static row => row is not null) ?? 0;

    public static int nAIPlayerCount => CountRows(AIPlayerData);
    public static int nHeroTotCount => CountRows(HeroDatas);

    public string objData;
    public Queue<string> StrRdr; // the lines that have not been read yet

    public QEL_FileReading()
    {
        FileRead();
        sections = [.. Enumerable.Range(0, 6).Select(_ => LoadDatafrmFile())];
        data = sections[0];
        AIPlayerData = sections[1];
        HeroDatas = sections[2];
        purchaseItemsDatas_Free = sections[5];
    }

    public void FileRead()
    {
        objData = Content.LoadText(TablePath) ?? throw new InvalidDataException($"the game cannot start without {TablePath}");
        StrRdr = new(QEL_File.SplitLines(objData));
    }

    /// <summary>Returns the next line that is neither empty nor a comment, or null at the end of the file.</summary>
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
            throw new InvalidDataException($"{TablePath}: '{count}' should be the number of rows that follow");

        var section = new string[rows];
        for (int i = 0; i < rows; i++) section[i] = GetLineCnt();
        return section;
    }
}
