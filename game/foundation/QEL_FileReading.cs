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

    public static string[] data, AIPlayerData, HeroDatas, purchaseItemsDatas_Free;

    private static string[][] sections; // all six, as they follow each other

    // A file that ends too early leaves rows empty at the end; they don't count.
    private static int Filled(string[] rows) => rows?.Count(static row => row is not null) ?? 0;

    public static int nAIPlayerCount => Filled(AIPlayerData);
    public static int nHeroTotCount => Filled(HeroDatas);

    public string objData;
    public Queue<string> StrRdr; // the lines still to be read

    public QEL_FileReading()
    {
        FileRead();
        sections = [.. Enumerable.Range(0, 6).Select(_ => LoadDatafrmFile())];
        (data, AIPlayerData, HeroDatas, purchaseItemsDatas_Free) = (sections[0], sections[1], sections[2], sections[5]);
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
}
