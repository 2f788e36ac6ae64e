using System.Diagnostics;
using System.Text;
using Engine;
using Game;

namespace Bench;

/// <summary>Measures how long it takes to set up a level that is played for the first time, compared to writing its data to the disk.</summary>
internal static class Levels
{
    private const int First = 40, InRound = 25;

    private static int next = First;

    internal static void Compare()
    {
        Running.Begin();
        SetUp(); // until the runtime has optimized the code
        Write();
        Console.WriteLine(Rounds.Median(static () => SetUp() / Write()));
    }

    private static double SetUp() => Time(static level => QEL_GameView.mission_ButtonEvents(level));

    // Saves the preferences once and writes one database row with the data of a level.
    private static double Write() => Time(static level =>
    {
        string content = Json.Serialize(QEL_GameView.pHero.pMissionData);
        QEL_Preference.getInstance()._Set($"bench{level}", content);
        QEL_Preference.getInstance()._SaveAll();
        QEL_GameView.pHero.pQelSavelevelData.insertTableInfo(-level, 1, Encoding.UTF8.GetBytes(content));
    });

    private static double Time(Action<int> work)
    {
        long began = Stopwatch.GetTimestamp();
        for (int i = 0; i < InRound; i++) work(next++);
        return Stopwatch.GetElapsedTime(began).TotalSeconds;
    }
}
