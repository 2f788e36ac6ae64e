using System.Diagnostics;
using System.Text;
using Engine;
using Game;

namespace Bench;

/// <summary>A level that is met for the first time: how long its set-up takes, and what of it the disk alone takes.</summary>
internal static class Levels
{
    private const int First = 40, InRound = 25;

    private static int next = First;

    internal static void Compare()
    {
        Running.Begin();
        SetUp(); // the runtime makes the code fast
        Write();
        Console.WriteLine(Rounds.Median(static () => SetUp() / Write()));
    }

    private static double SetUp() => Time(static level => QEL_GameView.mission_ButtonEvents(level));

    // One save of the preferences and one row, of the size that a level has.
    private static double Write() => Time(static level =>
    {
        string content = Json.Write(QEL_GameView.pHero.pMissionData);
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
