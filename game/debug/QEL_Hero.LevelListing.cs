using System.Text;
using Engine;

namespace Game;

// For developers: proposals for new level codes. They land in the player's folder, never in the game's content.
public sealed partial class QEL_Hero
{
    private const int Codes = 2000, Apart = 10;

    /// <summary>Draws a new list of level codes: the same one comes back after ten others, a kind twice in a row at most.</summary>
    public void select_LevelGenerationDatas()
    {
        var codes = new List<int>(Codes);
        while (codes.Count < Codes)
        {
            int code = DailyChallenge_ModeSelection(), kind = LevelCode.Unpack(code).Kind;
            bool third = codes.Count > 3 && LevelCode.Unpack(codes[^1]).Kind == kind && LevelCode.Unpack(codes[^2]).Kind == kind;
            if (!third && !codes.TakeLast(Apart).Contains(code)) codes.Add(code);
        }
        write("GeneratedLevels", $"{{{string.Join(',', codes)}}}");
    }

    /// <summary>Lists the levels in use: number, code, kind, variant, and how often that came before.</summary>
    public void write_GeneratedDatasInfo()
    {
        var before = new int[30];
        int number = nPreDefinedMissionLevelInfo.GetLength(0);
        write("GeneratedLevelInfo", string.Concat(GeneratedLevelDatas.Select(code =>
        {
            (int kind, int variant) = LevelCode.Unpack(code);
            return $"{number++},{code},{(MissionTypes)kind},{variant},{before[code]++}\n";
        })));
    }

    private static void write(string name, string text) => WholeFile.Write(Path.Combine(Store.Folder, "Info", name + ".txt"), Encoding.UTF8.GetBytes(text));
}
