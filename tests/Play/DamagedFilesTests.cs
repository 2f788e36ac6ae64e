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
    private static readonly int folderCount = int.Parse(Environment.GetEnvironmentVariable("DISKS") ?? "12", CultureInfo.InvariantCulture);

    [Fact]
    public void Game_can_be_played_with_damaged_files()
    {
        string intactFolder = CreateFilesByPlaying();
        for (int seed = 1; seed <= folderCount; seed++)
        {
            // Damages one to three files in a copy of the folder.
            var random = new SeededRandom(seed);
            string damagedFolder = Directory.CreateDirectory(Path.Combine(intactFolder, $"{seed}")).FullName;
            foreach (string file in Directory.GetFiles(intactFolder)) File.Copy(file, Path.Combine(damagedFolder, Path.GetFileName(file)));
            string[] damagedFiles = Directory.GetFiles(damagedFolder);
            string damages = "";
            for (int i = random.Next(1, 4); i > 0; i--) damages += DamageFile(damagedFiles[random.Next(0, damagedFiles.Length)], random) + "; ";

            PlayerFiles.FolderPath = damagedFolder;
            OpenHomeScreen();
            for (int i = 0; i < 3 && !IsHomeScreenOpen; i++)
            {
                PressKey(Key.Back);
                StepSeconds(1.5);
            }
            Assert.True(IsHomeScreenOpen, $"disk {seed}: {damages}the top dialog is {TopmostDialog?.Path}");

            RunStarter.StartMission(random.Next(0, 30));
            for (int i = 0; i < 8; i++)
            {
                Tap(new(320, 480));
                StepSeconds(1);
            }
            Assert.True(Screens.CurrentScreenProperties.BelongsToRun, $"disk {seed}: {damages}no run begins on {Screens.CurrentScreen}");
            Assert.True(LoggedErrors.TrueForAll(static line => !line.Contains("   at ", StringComparison.Ordinal)),
                $"disk {seed}: {damages}{string.Join("\n", LoggedErrors)}");
            LoggedErrors.Clear();
            Start.ResetGame();
        }
    }

    // Plays for two minutes, so that there are files of all kinds. Returns their folder.
    private static string CreateFilesByPlaying()
    {
        OpenHomeScreen();
        var player = new MonkeyTestBot(5);
        for (int visit = 0; visit < 4; visit++)
        {
            RunStarter.StartMission(10 + visit);
            for (int i = 0; i < 60 * 30; i++)
            {
                player.PlayFrame();
                StepFrames();
            }
        }
        Start.ResetGame();
        return PlayerFiles.FolderPath;
    }

    // Damages a file in a random way. Returns a description of the damage.
    private static string DamageFile(string path, SeededRandom random)
    {
        if (Directory.Exists(path)) return "";
        byte[] content = File.Exists(path) ? File.ReadAllBytes(path) : [];
        string fileName = Path.GetFileName(path);
        int position = random.Next(0, Math.Max(1, content.Length));
        switch (random.Next(0, 6))
        {
            case 0:
                File.Delete(path);
                return $"{fileName} is gone";
            case 1:
                File.WriteAllBytes(path, content[..Math.Min(position, content.Length)]);
                return $"{fileName} ends at {position}";
            case 2 when content.Length > 0:
                content[position] ^= (byte)(1 << random.Next(0, 8));
                File.WriteAllBytes(path, content);
                return $"{fileName} has another bit at {position}";
            case 3 when content.Length > 0:
                Array.Clear(content, position, Math.Min(4096, content.Length - position));
                File.WriteAllBytes(path, content);
                return $"{fileName} is empty from {position} on";
            case 4:
                File.Delete(path);
                Directory.CreateDirectory(path);
                return $"{fileName} is a folder";
            default:
                File.WriteAllBytes(path, []);
                return $"{fileName} is empty";
        }
    }
}
