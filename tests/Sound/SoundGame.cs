using Engine;
using Game;

namespace Tests.Sound;

/// <summary>
/// Base class of tests that check which sounds are played. All sounds are loaded, but there is neither a town nor a hero, and the game isn't updated.
/// </summary>
public abstract class SoundGame : TestGame
{
    protected SoundGame()
    {
        Game = new() { IsEnabled = false };
        CreateComponent<Camera>(objectName: "eye").Object.Tag = "MainCamera";
        new SceneObject("Player").Add(Game);
        PelloranGame.Current = Game;
        Music.Load();
        Game.Sounds.CreateVoiceSources();
        Game.Sounds.Load();
    }

    protected PelloranGame Game { get; }

    private protected MusicPlayer Music => Game.Sounds.Music;

    /// <summary>The track that is playing or will play next.</summary>
    protected string TrackName => Path.GetFileNameWithoutExtension(Music.Source.Clip!.FilePath);

    /// <summary>The names of the sound files that are being played.</summary>
    protected static string PlayingSounds =>
        string.Join(' ',
            SoundInstance.StartedSounds.Where(static s => s is { HasEnded: false, IsPaused: false }).Select(static s => s.Clip.Name).Order());
}
