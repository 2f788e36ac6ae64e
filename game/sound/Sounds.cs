using System.Numerics;
using Engine;

namespace Game;

/// <summary>Plays the sound effects of a run and of the screens, and the background sound of the current street.</summary>
internal sealed class Sounds(PlayerSettings settings, Hero hero, Town town, Func<Run> getCurrentRun)
{
    // With a higher volume, the loudness limiter would lower the volume of the music at each beat.
    private const float HeartbeatVolume = 0.45f;

    // The clips of effects that aren't in SoundEffect. "beep" is played in each of the last seconds of a race, because the countdown effect of
    // SoundEffect contains three beeps.
    private static readonly string[] extraEffectClipNames = ["beep", "grip", "held_back", "on_his_knees", "bag_flies", "bag_caught", "taken_up", "landing"];

    private SoundClip?[] effectClips = [], coinClips = [];

    // The voice source plays the voice and the movements of the hero.
    private SoundSource effectSource = null!, voiceSource = null!, robberSource = null!;
    private SoundSource environmentSource = null!, heartbeatSource = null!;

    /// <summary>The sounds that were playing when an advert opened. Only these continue after it.</summary>
    private readonly List<SoundSource> soundsPausedForAdvert = [];

    /// <summary>Whether the current screen belongs to a run. Otherwise the hero and the robber can't be heard.</summary>
    public bool IsRunVisible { private get; set; }

    /// <summary>Creates the sources of hero and robber. Must be called before the characters are created, because they set the pitch.</summary>
    public void CreateVoiceSources()
    {
        voiceSource = CreateSource("AudioSource_5");
        robberSource = CreateSource("AI_AudioObject");
    }

    /// <summary>Loads all effects. Called once, when the town is loaded.</summary>
    public void Load()
    {
        effectClips = [.. SoundEffect.All.Select(static effect => effect == SoundEffect.None ? null : LoadClip(effect.ClipName))];
        coinClips = [.. Enumerable.Range(0, 6).Select(i => Content.LoadSound(Constants.CoinSoundPathPrefix + i))];
        foreach (string name in extraEffectClipNames) LoadClip(name);

        environmentSource = CreateSource("AudioSource_2");
        environmentSource.Volume = 0.6f;
        heartbeatSource = CreateSource("HeartSound");
        heartbeatSource.Loops = true;
        heartbeatSource.Clip = GetClip(SoundEffect.Heartbeat);
        heartbeatSource.Volume = HeartbeatVolume;
        effectSource = CreateSource("SoundEffects Source");
    }

    private static SoundClip? LoadClip(string name) => Content.LoadSound(Constants.SoundFolder + name);

    private static SoundSource CreateSource(string name) => new SceneObject(name).Add<SoundSource>();

    /// <summary>Returns the clip of an effect, for characters with a sound source of their own.</summary>
    public SoundClip? GetClip(SoundEffect sound) => effectClips.ElementAtOrDefault(sound.Index);

    // ---- Effects

    /// <summary>Plays an effect. If it is a shout, <paramref name="isHeroShouting"/> tells whether the hero or the robber shouts.</summary>
    /// <param name="pitchFactor">Above 1, the effect is higher and ends sooner.</param>
    public void Play(SoundEffect sound, float volume = 1, bool isHeroShouting = false, float pitchFactor = 1)
    {
        if (!settings.IsSoundOn || GetClip(sound) is not { } clip) return;
        GetSource(sound, isHeroShouting).PlayOnce(clip, volume, pitchFactor * GetPitchVariation(sound));
    }

    // Varies the pitch of movements that are repeated all the time. It isn't random, so that recorded runs are repeated exactly.
    private float GetPitchVariation(SoundEffect sound)
    {
        float range = sound == SoundEffect.Footstep || sound == SoundEffect.Swipe ? 0.07f : sound == SoundEffect.Slide ? 0.05f : 0;
        return range == 0 ? 1 : 1 + range * MathF.Sin(40 * hero.Path.DistanceOnStreet);
    }

    /// <summary>Plays an effect that isn't in <see cref="SoundEffect"/>, by the name of its clip.</summary>
    public void Play(string clipName, float volume = 1)
    {
        if (settings.IsSoundOn) effectSource.PlayOnce(LoadClip(clipName), volume);
    }

    /// <summary>Plays the sound of a pressed button.</summary>
    public void PlayClick() => Play(SoundEffect.ButtonClick);

    /// <summary>The number of different sounds of a collected coin.</summary>
    public int CoinSoundCount => coinClips.Length;

    /// <summary>Plays one of the sounds of a collected coin, which become higher with their index.</summary>
    public void PlayCoinSound(int soundIndex)
    {
        if (settings.IsSoundOn) effectSource.PlayOnce(coinClips.ElementAtOrDefault(soundIndex));
    }

    /// <summary>
    /// Plays a footstep of the hero or the robber. Does nothing outside a run, because both characters keep running behind other screens.
    /// </summary>
    public void PlayFootstep(float volume = 1)
    {
        if (IsRunVisible) Play(SoundEffect.Footstep, volume);
    }

    /// <summary>Plays the sound with which the hero lands after a jump. Does nothing outside a run, as with footsteps.</summary>
    public void PlayLanding()
    {
        if (IsRunVisible) Play("landing");
    }

    /// <summary>
    /// Plays an effect that isn't in <see cref="SoundEffect"/> as a sound of the robber. The pitch depends on whether the robber is a man or a woman.
    /// </summary>
    public void PlayRobberSound(string clipName)
    {
        robberSource.Pitch = GetVoicePitch(getCurrentRun().Robber.IsFemale);
        if (settings.IsSoundOn) robberSource.PlayOnce(LoadClip(clipName));
    }

    /// <summary>Adapts the pitch of the hero's voice to the chosen character.</summary>
    public void UpdateHeroVoicePitch() => voiceSource.Pitch = GetVoicePitch(hero.Characters.IsCurrentFemale);

    /// <summary>Returns the pitch for a recorded voice. All recordings are of men, so a woman's voice is raised.</summary>
    internal static float GetVoicePitch(bool isFemale) => isFemale ? 1.35f : 1;

    private SoundSource GetSource(SoundEffect sound, bool isHeroShouting)
    {
        switch (sound.Origin)
        {
            case SoundOrigin.Shout when isHeroShouting:
                effectSource.Pitch = GetVoicePitch(hero.Characters.IsCurrentFemale);
                return effectSource;
            case SoundOrigin.Shout when getCurrentRun().Robber.IsFemale:
                robberSource.Pitch = GetVoicePitch(isFemale: true);
                return robberSource;
            case SoundOrigin.HeroOnly when hero.Characters.IsCurrentFemale:
                return voiceSource;
            default:
                return effectSource;
        }
    }

    // ---- The heartbeat and the background sound of a street

    /// <summary>Starts or stops the sound of the hero's heartbeat.</summary>
    public void SetHeartbeatAudible(bool isAudible)
    {
        if (!isAudible) heartbeatSource.Stop();
        else if (settings.IsSoundOn && !heartbeatSource.IsPlaying) heartbeatSource.Play();
    }

    public void StopHeartbeat() => heartbeatSource.Stop();

    public bool IsEnvironmentSoundPlaying => environmentSource.IsPlaying;

    /// <summary>Repeats the background sound of a street, for example the voices of a market. The sound is only heard near its position.</summary>
    public void PlayEnvironmentSound(SoundEffect sound, float volume, Vector3 position, float fullVolumeDistance, float silentDistance)
    {
        environmentSource.Object.Position = position;
        environmentSource.MaxFullVolumeDistance = fullVolumeDistance;
        environmentSource.MinSilentDistance = silentDistance;
        PlayEnvironmentSound(sound, volume, isPositional: true);
    }

    /// <summary>Repeats a background sound that is heard everywhere.</summary>
    public void PlayEnvironmentSound(SoundEffect sound) => PlayEnvironmentSound(sound, volume: 1, isPositional: false);

    private void PlayEnvironmentSound(SoundEffect sound, float volume, bool isPositional)
    {
        environmentSource.Clip = GetClip(sound);
        environmentSource.Loops = true;
        environmentSource.Volume = volume;
        environmentSource.IsPositional = isPositional;
        environmentSource.Play();
    }

    /// <summary>Stops the background sound, unless it is paused.</summary>
    public void StopEnvironmentSound()
    {
        if (environmentSource.IsPlaying) environmentSource.Stop();
    }

    /// <summary>Stops the background sound of the street and the sound of the hero's heartbeat, also if they are paused.</summary>
    public void StopRunSounds()
    {
        environmentSource.Stop();
        heartbeatSource.Stop();
    }

    // ---- Pauses and screens

    /// <summary>Pauses or resumes all sounds of the run, including the sounds of objects on the streets.</summary>
    public void SetRunSoundsPaused(bool isPaused)
    {
        SetPaused(environmentSource);
        SetPaused(heartbeatSource);
        if (town.Attackers.Current?.Animator?.Object.Get<SoundSource>() is { } attackerSource) SetPaused(attackerSource);
        foreach (SceneObject streetObject in town.ShownObstacles.SceneObjects) SetObjectPaused(streetObject);
        foreach (SceneObject staticObject in town.PitsAndBuildingSites.SiteModels) SetObjectPaused(staticObject);

        void SetObjectPaused(SceneObject sceneObject)
        {
            if (sceneObject.Get<SoundSource>() is { } source) SetPaused(source);
        }

        void SetPaused(SoundSource source)
        {
            if (isPaused) source.Pause();
            else source.Resume();
        }
    }

    /// <summary>Pauses the music and all effects while an advert is visible. Called when an advert opens, and when it has been closed.</summary>
    public void OnAdvertVisibilityChanged(bool isVisible) => effectSource.StartCoroutine(PauseOrResumeForAdvert(isVisible));

    internal IEnumerator<Wait> PauseOrResumeForAdvert(bool isAdvertVisible)
    {
        yield return Wait.Seconds(0);
        if (isAdvertVisible) PauseForAdvert();
        else ResumeAfterAdvert();
    }

    private void PauseForAdvert()
    {
        SoundSource[] playing = Array.FindAll([Music.Source, environmentSource, heartbeatSource, effectSource], static source => source.IsPlaying);
        foreach (SoundSource source in playing) source.Pause();
        soundsPausedForAdvert.AddRange(playing);
    }

    private void ResumeAfterAdvert()
    {
        foreach (SoundSource source in soundsPausedForAdvert) source.Resume();
        soundsPausedForAdvert.Clear();
    }

    /// <summary>Ends what the previous screen has changed: a raised pitch after a hit, and the sound with which a result counts the coins.</summary>
    /// <param name="isResultClosed">Whether the previous screen was a result, and the new one isn't.</param>
    public void OnScreenChanged(bool isResultClosed)
    {
        if (!IsRunVisible) effectSource.Pitch = 1;
        if (isResultClosed) environmentSource.Stop();
    }

    /// <summary>The sounds of the town. Null if the town isn't loaded.</summary>
    internal TownSound? TownSound => Scene.Find("TownSound")?.Get<TownSound>();

    internal MusicPlayer Music => field ??= new(settings, getCurrentRun);
}
