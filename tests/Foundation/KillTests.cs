using System.Globalization;
using Engine;
using Game;

namespace Tests.Foundation;

public sealed class KillTests : TestGame
{
    // `KILLS=100 ./test --filter Kill` kills the game more often, which takes longer.
    private static readonly int times = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "4", CultureInfo.InvariantCulture);

    [Fact]
    public void Saved_data_survives_a_killed_game()
    {
        var dice = new SeededRandom(1);
        for (int i = 0; i < times; i++)
        {
            int saved = Saver.KilledAfter(dice.Next(0, 40), PlayerFiles.FolderPath);
            Start.ResetGame();

            int round = QEL_Preference.getInstance()._Get("round", 0);
            Assert.InRange(round, saved, saved + 1);
            Assert.StartsWith($"{round}x", QEL_Preference.getInstance()._Get("ballast", ""), StringComparison.Ordinal);
            Assert.Equal(new byte[5000], new QEL_saveLevelData().getTableData(saved, 1));
            Start.ResetGame();
        }
    }
}
