using System.Globalization;
using Engine;
using Game;

namespace Tests.Play;

/// <summary>
/// Damages some of the player's files, as a faulty disk would. The player must always reach the home screen and be able to play,
/// and the log must report the damage in plain lines instead of exceptions. `DISKS=500 ./test --filter Damaged` tries more.
/// </summary>
public sealed class DamagedFilesTests : ScreenGame
{
    private static readonly int disks = int.Parse(Environment.GetEnvironmentVariable("DISKS") ?? "12", CultureInfo.InvariantCulture);

    [Fact]
    public void Game_can_be_played_with_damaged_files()
    {
        string sound = Played();
        for (int seed = 1; seed <= disks; seed++)
        {
            var dice = new SeededRandom(seed);
            string folder = Directory.CreateDirectory(Path.Combine(sound, $"{seed}")).FullName;
            foreach (string file in Directory.GetFiles(sound)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
            string[] files = Directory.GetFiles(folder);
            string what = "";
            for (int i = dice.Next(1, 4); i > 0; i--) what += Damage(files[dice.Next(0, files.Length)], dice) + "; ";

            PlayerFiles.FolderPath = folder;
            OpenHomeScreen();
            for (int i = 0; i < 3 && Dialogs.Topmost != QEL_GameView.HomeScreenCanvas; i++)
            {
                Key(global::Engine.Key.Back);
                StepSeconds(1.5);
            }
            Assert.True(Dialogs.Topmost == QEL_GameView.HomeScreenCanvas, $"disk {seed}: {what}the top dialog is {Dialogs.Topmost?.Path}");
            QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
            QEL_GameView.mission_ButtonEvents(dice.Next(0, 30));
            for (int i = 0; i < 8; i++)
            {
                Tap(new(320, 480));
                StepSeconds(1);
            }
            Assert.True(QEL_GameView.CurrentScreenProperties.BelongsToRun, $"disk {seed}: {what}no run begins on {QEL_GameView.CurrentScreen}");
            Assert.True(Errors.TrueForAll(static line => !line.Contains("   at ", StringComparison.Ordinal)), $"disk {seed}: {what}{string.Join("\n", Errors)}");
            Errors.Clear();
            Start.ResetGame();
        }
    }

    // Plays for a while, so that there are files of all kinds. Returns their folder.
    private static string Played()
    {
        OpenHomeScreen();
        var player = new MonkeyTestBot(5);
        for (int visit = 0; visit < 4; visit++)
        {
            QEL_GameView.mission_ButtonEvents(10 + visit);
            for (int i = 0; i < 60 * 30; i++)
            {
                player.PlayFrame();
                Step();
            }
        }
        Start.ResetGame();
        return PlayerFiles.FolderPath;
    }

    private static string Damage(string file, SeededRandom dice)
    {
        if (Directory.Exists(file)) return "";
        byte[] was = File.Exists(file) ? File.ReadAllBytes(file) : [];
        string name = Path.GetFileName(file);
        int at = dice.Next(0, Math.Max(1, was.Length));
        switch (dice.Next(0, 6))
        {
            case 0:
                File.Delete(file);
                return $"{name} is gone";
            case 1:
                File.WriteAllBytes(file, was[..Math.Min(at, was.Length)]);
                return $"{name} ends at {at}";
            case 2 when was.Length > 0:
                was[at] ^= (byte)(1 << dice.Next(0, 8));
                File.WriteAllBytes(file, was);
                return $"{name} has another bit at {at}";
            case 3 when was.Length > 0:
                Array.Clear(was, at, Math.Min(4096, was.Length - at));
                File.WriteAllBytes(file, was);
                return $"{name} is empty from {at} on";
            case 4:
                File.Delete(file);
                Directory.CreateDirectory(file);
                return $"{name} is a folder";
            default:
                File.WriteAllBytes(file, []);
                return $"{name} is empty";
        }
    }
}
