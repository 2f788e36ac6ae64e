namespace Game;

public static partial class QEL_File
{
    /// <summary>Adds a line to the end of a file.</summary>
    public static void writeFile(string path, string value) => File.AppendAllText(path, value + Environment.NewLine);
}
