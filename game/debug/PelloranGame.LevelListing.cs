using System.Text;
using Engine;

namespace Game;

// Creates lists of levels for developers. They are written to the player's folder, never to the game's content.
public sealed partial class PelloranGame
{
    private const int ListedLevelCodeCount = 2000, MinLevelCodesBeforeRepeat = 10;

    /// <summary>Creates a random list of level codes, in which neither a code nor a kind of level is repeated too soon.</summary>
    internal void WriteRandomLevelCodes()
    {
        var codes = new List<int>(ListedLevelCodeCount);
        while (codes.Count < ListedLevelCodeCount)
        {
            int code = Levels.LevelSequence.ChooseRandomLevelKindCode();
            MissionType type = LevelKind.FromCode(code).Type;
            bool isThirdOfType = codes.Count > 3 && LevelKind.FromCode(codes[^1]).Type == type && LevelKind.FromCode(codes[^2]).Type == type;
            if (!isThirdOfType && !codes.TakeLast(MinLevelCodesBeforeRepeat).Contains(code)) codes.Add(code);
        }
        WriteLevelListFile("GeneratedLevels", $"{{{string.Join(',', codes)}}}");
    }

    /// <summary>
    /// Writes a list of the levels that follow the predefined ones: number, code, kind, variant, and how often the code has occurred before.
    /// </summary>
    internal void WriteLevelList()
    {
        var occurrences = new int[30];
        int levelNumber = Levels.LevelSequence.PredefinedLevelCount;
        WriteLevelListFile("GeneratedLevelInfo", string.Concat(Levels.LevelSequence.LevelKindCodes.Select(code =>
        {
            LevelKind kind = LevelKind.FromCode(code);
            return $"{levelNumber++},{code},{kind.Type.GetAnalyticsName()},{kind.Variant},{occurrences[code]++}\n";
        })));
    }

    private static void WriteLevelListFile(string fileName, string text) =>
        AtomicFile.Write(Path.Combine(PlayerFiles.FolderPath, "Info", fileName + ".txt"), Encoding.UTF8.GetBytes(text));
}
