using System.Diagnostics;
using System.Text;
using Engine;
using Game;

namespace Bench;

/// <summary>Measures how long it takes to set up a level that is played for the first time, compared to writing its data to the disk.</summary>
internal static class LevelSetupMeasurement
{
    private static RunStarter RunStarter => PelloranGame.Current.RunStarter;

    private const int FirstLevel = 40, LevelsPerRound = 25;

    private static int nextLevel = FirstLevel;

    /// <summary>Prints the time to set up a level, divided by the time to write its data.</summary>
    internal static void Compare()
    {
        Running.StartGame();
        MeasureSetup(); // until the runtime has optimized the code
        MeasureWriting();
        Console.WriteLine(Rounds.GetMedian(static () => MeasureSetup() / MeasureWriting()));
    }

    private static double MeasureSetup() => MeasureSeconds(static level => RunStarter.StartMission(level));

    // Saves the preferences once and writes one database row with the data of a level.
    private static double MeasureWriting() => MeasureSeconds(static level =>
    {
        string content = Json.Serialize(PelloranGame.Current.Run.Mission);
        SaveData.Set($"bench{level}", content);
        SaveData.Save();
        PelloranGame.Current.Levels.StoredMapLevels.InsertRow(-level, StoredDataType.Level, Encoding.UTF8.GetBytes(content));
    });

    private static double MeasureSeconds(Action<int> processLevel)
    {
        long startTime = Stopwatch.GetTimestamp();
        for (int i = 0; i < LevelsPerRound; i++) processLevel(nextLevel++);
        return Stopwatch.GetElapsedTime(startTime).TotalSeconds;
    }
}
