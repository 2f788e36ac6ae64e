using Game;

namespace Bench;

/// <summary>Counts how runs of one kind end, and prints the result as a row of a table. `tools/levels` explains the columns.</summary>
internal sealed class RunStatistics(string name)
{
    private readonly List<double> winSeconds = [];
    private readonly int[] winCountsByStars = new int[MissionScore.MaxStars + 1];
    private int runCount, fallCount, exhaustionCount;
    private string? goal;

    public void Add(Run run, bool isWon, double seconds)
    {
        runCount++;
        goal = run.IsMission ? GoalText.Get(run.Mission, run.LevelIndex, $"{Texts.CollectObjects}: {run.Mission.Target}", "") : "";
        if (isWon)
        {
            winSeconds.Add(seconds);
            winCountsByStars[Math.Max(0, run.Score.StarCount)]++;
        }
        else if (run.RunEnd.LossReason == LossReason.OutOfEnergy) exhaustionCount++;
        else if (run.IsOver && !run.IsGoalUnreachable) fallCount++;
    }

    public static void PrintHeader() =>
        PrintCells("", "runs", "won", "3 stars", "2 stars", "1 star", "fell", "tired", "missed", "seconds", "from", "to", "goal");

    public void PrintRow()
    {
        if (runCount == 0) return; // for example a robber whom the player has never reached
        winSeconds.Sort();
        PrintCells(name, runCount, winSeconds.Count, winCountsByStars[3], winCountsByStars[2], winCountsByStars[1],
            fallCount, exhaustionCount, runCount - winSeconds.Count - fallCount - exhaustionCount,
            winSeconds.ElementAtOrDefault(winSeconds.Count / 2), winSeconds.FirstOrDefault(), winSeconds.LastOrDefault(), goal);
    }

    private static void PrintCells(params object?[] cells) =>
        Console.WriteLine(string.Format(null, "{0,-34}{1,5}{2,5}{3,9}{4,9}{5,8}{6,6}{7,7}{8,8}{9,9:0}{10,6:0}{11,5:0}  {12}", cells));
}
