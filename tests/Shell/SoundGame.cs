using Engine;
using Game;

namespace Tests.Shell;

/// <summary>
/// Base class of tests that check which sounds are played. The hero has all his sound sources, but there is no town, and he isn't updated.
/// </summary>
public abstract class SoundGame : TestGame
{
    protected SoundGame()
    {
        CreateComponent<Camera>(objectName: "eye").Object.Tag = "MainCamera";
        new SceneObject("Player").Add(Game);
        PelloranGame.Current = Game;
        Game.HeroPathState = new();
        Game.Run.SetMission(new());
        Game.Sounds.Music.Load();
        Game.Sounds.CreateVoiceSources();
        Game.Sounds.Load();
    }

    protected PelloranGame Game { get; } = new() { IsEnabled = false };

    protected SoundSource Music => Game.Sounds.Music.Source;

    protected string TrackName => Path.GetFileNameWithoutExtension(Music.Clip!.FilePath);

    /// <summary>The names of the sound files that are being played.</summary>
    protected static string PlayingSounds =>
        string.Join(' ',
            SoundInstance.StartedSounds.Where(static s => s is { HasEnded: false, IsPaused: false }).Select(static s => s.Clip.Name).Order());
}
