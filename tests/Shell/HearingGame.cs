using Engine;
using Game;

namespace Tests.Shell;

/// <summary>A test that listens: a hero without a town, who takes no steps but has all his voices.</summary>
public abstract class HearingGame : TestGame
{
    protected HearingGame()
    {
        Add<Camera>(name: "eye").Object.Tag = "MainCamera";
        new SceneObject("Player").Add(Hero);
        QEL_GameView.pHero = Hero;
        (Hero.PlayerObj, Hero.pMissionData) = (new(), new());
        (Hero._AudioSource, Hero._AudioSource5, Hero.AI_AudioSource) = (Add<Voice>(), Add<Voice>(), Add<Voice>());
        Hero._AudioSource.Loops = true;
        Hero.loadAudios();
    }

    protected QEL_Hero Hero { get; } = new() { On = false };

    protected Voice Music => Hero._AudioSource;

    protected string Track => Path.GetFileNameWithoutExtension(Music.Clip!.File);

    /// <summary>What sounds now, by the names of its files.</summary>
    protected static string Heard => string.Join(' ', Sounding.All.Where(static s => s is { Over: false, Paused: false }).Select(static s => s.Clip.Name).Order());
}
