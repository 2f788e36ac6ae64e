using System.Globalization;
using Engine;
using Game;

namespace Tests.Play;

/// <summary>
/// The disk has lost or changed something of the player's files, wherever that may be. He always gets home and can play,
/// and the log tells of it in lines, not in exceptions. `DISKS=500 ./test --filter Damaged` tries more.
/// </summary>
public sealed class DamagedFilesTests : ScreenGame
{
    private static readonly int disks = int.Parse(Environment.GetEnvironmentVariable("DISKS") ?? "12", CultureInfo.InvariantCulture);

    [Fact]
    public void Whatever_the_disk_has_done_he_can_play()
    {
        string sound = Played();
        for (int seed = 1; seed <= disks; seed++)
        {
            var dice = new Dice(seed);
            string folder = Directory.CreateDirectory(Path.Combine(sound, $"{seed}")).FullName;
            foreach (string file in Directory.GetFiles(sound)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
            string[] files = Directory.GetFiles(folder);
            string what = "";
            for (int i = dice.Next(1, 4); i > 0; i--) what += damage(files[dice.Next(0, files.Length)], dice) + "; ";

            Store.Folder = folder;
            ComeHome();
            for (int i = 0; i < 3 && Cards.Top != QEL_GameView.HomeScreenCanvas; i++)
            {
                Key(global::Engine.Key.Back);
                StepSeconds(1.5);
            }
            Assert.True(Cards.Top == QEL_GameView.HomeScreenCanvas, $"disk {seed}: {what}leaves him with {Cards.Top?.Path}");
            QEL_GameView.show(QEL_GameView.HomeScreenCanvas, false);
            QEL_GameView.mission_ButtonEvents(dice.Next(0, 30));
            for (int i = 0; i < 8; i++)
            {
                Tap(new(320, 480));
                StepSeconds(1);
            }
            Assert.True(QEL_GameView.Sheet.BelongsToRun, $"disk {seed}: {what}leaves him on {QEL_GameView.OnScreen}");
            Assert.True(Errors.TrueForAll(static line => !line.Contains("   at ", StringComparison.Ordinal)), $"disk {seed}: {what}{string.Join("\n", Errors)}");
            Errors.Clear();
            Start.Fresh();
        }
    }

    // Somebody has played for a while, so that there are files of all kinds.
    private static string Played()
    {
        ComeHome();
        var child = new RestlessPlayer(5);
        for (int visit = 0; visit < 4; visit++)
        {
            QEL_GameView.mission_ButtonEvents(10 + visit);
            for (int i = 0; i < 60 * 30; i++)
            {
                child.Play();
                Step();
            }
        }
        Start.Fresh();
        return Store.Folder;
    }

    private static string damage(string file, Dice dice)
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
