using Engine;
using Game;
using Tests.Run;

namespace Tests.Shell;

public sealed class RobberySoundTests : TownGame
{
    [Fact]
    public void From_the_tap_until_the_chase_something_always_plays()
    {
        ComeHome();
        QEL_GameView.Chase_ButtonEvents();
        var heard = new HashSet<string>();
        float silent = 0;
        for (float seconds = 0; seconds < 9; seconds += Clock.Frame)
        {
            Step();
            string[] tunes = [.. Sounding.All.Where(static s => s is { Over: false, Paused: false } && IsTune(s.Clip.Name)).Select(static s => s.Clip.Name)];
            heard.UnionWith(tunes);
            silent = tunes.Length > 0 ? 0 : silent + Clock.Frame;
            Assert.True(silent < 0.5f, $"silence {seconds} seconds after the tap");
        }
        Assert.Superset(new HashSet<string> { "robbery_creep", "robbery_hit" }, heard);

        static bool IsTune(string name) => name.StartsWith("robbery", StringComparison.Ordinal) || name.StartsWith("bg_", StringComparison.Ordinal);
    }

    [Fact]
    public void Whoever_has_switched_the_music_off_hears_none()
    {
        ComeHome();
        Hero.nMusic = 1;
        QEL_GameView.Chase_ButtonEvents();
        while (!QEL_Hero.bRobbingSceneFinished)
        {
            Step();
            Assert.DoesNotContain(Sounding.All, static s => !s.Over && s.Clip.Name.StartsWith("robbery", StringComparison.Ordinal));
        }
    }
}
