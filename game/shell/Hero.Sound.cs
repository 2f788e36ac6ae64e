namespace Game;

// Sounds, music and pictures. They live as long as the game.
public sealed partial class Hero
{
    internal Sounds Sounds => field ??= new(this);
    internal GamePictures Pictures => field ??= new(this);
    internal MusicPlayer Music => field ??= new(this);

    /// <inheritdoc cref="Sounds.Play(SoundEffect, float, bool)"/>
    internal void PlaySound(SoundEffect sound, float volume = 1, bool wasHeroHit = false) => Sounds.Play(sound, volume, wasHeroHit);

    /// <inheritdoc cref="Sounds.Play(string, float)"/>
    internal void PlaySound(string clipName, float volume = 1) => Sounds.Play(clipName, volume);

    /// <summary>Plays the sound of a button.</summary>
    internal void PlayClickSound() => PlaySound(SoundEffect.ButtonClick);

    /// <summary>Pauses or resumes the music and all sounds of the run.</summary>
    internal void SetSoundsPaused(bool isPaused)
    {
        if (isPaused) Music.Pause();
        else Music.Resume();
        Sounds.SetRunSoundsPaused(isPaused);
    }
}
