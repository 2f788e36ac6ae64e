using System.Text;
using Engine;

namespace Game;

// Creates lists of levels for developers. They are written to the player's folder, never to the game's content.
public sealed partial class QEL_Hero
{
    private const int CodeCount = 2000, MinCodeDistance = 10;

    /// <summary>
    /// Creates a random list of level codes. Between two equal codes there are at least ten others, and at most two levels of the same kind follow
    /// each other.
    /// </summary>
    public void select_LevelGenerationDatas()
    {
        var codes = new List<int>(CodeCount);
        while (codes.Count < CodeCount)
        {
            int code = DailyChallenge_ModeSelection(), kind = LevelCode.Unpack(code).Kind;
            bool third = codes.Count > 3 && LevelCode.Unpack(codes[^1]).Kind == kind && LevelCode.Unpack(codes[^2]).Kind == kind;
            if (!third && !codes.TakeLast(MinCodeDistance).Contains(code)) codes.Add(code);
        }
        writeInfoFile("GeneratedLevels", $"{{{string.Join(',', codes)}}}");
    }

    /// <summary>Lists the levels of the game: number, code, kind, variant, and how many levels before it have the same code.</summary>
    public void write_GeneratedDatasInfo()
    {
        var occurrences = new int[30];
        int number = nPreDefinedMissionLevelInfo.GetLength(0);
        writeInfoFile("GeneratedLevelInfo", string.Concat(GeneratedLevelDatas.Select(code =>
        {
            (int kind, int variant) = LevelCode.Unpack(code);
            return $"{number++},{code},{(MissionTypes)kind},{variant},{occurrences[code]++}\n";
        })));
    }

    private static void writeInfoFile(string name, string text) => AtomicFile.Write(Path.Combine(PlayerFiles.FolderPath, "Info", name + ".txt"), Encoding.UTF8.GetBytes(text));
}
