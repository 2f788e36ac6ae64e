/*
 * Checks that a game killed at changing moments leaves complete files behind, over and over in the
 * same folder.
 */
using System.Globalization;
using Engine;
using Game;

namespace Tests.Foundation;

public sealed class KillTests : TestGame
{
    // `KILLS=100 ./test --filter KillTests` kills the game a hundred times.
    private static readonly int killCount = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "4", CultureInfo.InvariantCulture);

    [Fact]
    public void Saved_data_survives_a_killed_game()
    {
        // The fixed seed repeats the same series of arguments in each run.
        var random = new SeededRandom(1);
        for (int i = 0; i < killCount; i++)
        {
            int lastReportedRound = SavingProcess.GetLastRoundBeforeKill(random.Next(0, 40), PlayerFiles.FolderPath);
            Start.ResetGame();

            int round = SaveData.Get("round", 0);
            // The kill may strike after a round was saved but before it was reported, so one round
            // more is allowed.
            Assert.InRange(round, lastReportedRound, lastReportedRound + 1);
            // The ballast begins with its round, which shows that both values come from the same
            // save.
            Assert.StartsWith($"{round}x", SaveData.Get("ballast", ""), StringComparison.Ordinal);
            Assert.Equal(new byte[5000], new MapLevelStore().FindData(lastReportedRound, StoredDataType.Level));
            Start.ResetGame();
        }
    }
}
