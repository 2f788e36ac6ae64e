/*
 * Reads and appends text files through static members of TextFile; File.AppendAllText creates a
 * file that doesn't exist yet.
 */
namespace Game;

public static class GivenTextFile
{
    extension(TextFile)
    {
        /// <summary>Appends a line to a file.</summary>
        public static void writeFile(string path, string value) => File.AppendAllText(path, value + Environment.NewLine);

        // ---- foundation/TextFile.cs

        public static List<string> readFile(string path) => TextFile.ReadLines(path);
    }
}
