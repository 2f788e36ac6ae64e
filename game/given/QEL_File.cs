namespace Game;

public static partial class QEL_File
{
    /// <summary>Appends a line to a file.</summary>
    public static void writeFile(string path, string value) => File.AppendAllText(path, value + Environment.NewLine);

    // ---- foundation/QEL_File.cs

    public static List<string> readFile(string path) => ReadLines(path);
}
