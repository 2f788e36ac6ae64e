using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Game;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>Plays the sounds of the game. Without a sound device the game continues silently.</summary>
internal sealed unsafe partial class AudioOutput : IDisposable
{
    private static readonly LoudnessLimiter limiter = new();

    private readonly Task openingTask;
    private readonly Dictionary<SoundClip, Task<Wave>> read = [];
    private readonly Dictionary<SoundClip, Sound> loadedSounds = [];
    private readonly Dictionary<SoundClip, byte[]> fileContents = [];
    private readonly List<PlayingSound> playingSounds = [];
    private bool hasPreloaded;

    internal AudioOutput() => openingTask = Task.Run(static () =>
    {
        if (!HasSoundSystem()) return;
        // The buffer is large enough that music doesn't stop during a slow frame.
        SetAudioStreamBufferSizeDefault(8192);
        InitAudioDevice();
        if (IsAudioDeviceReady()) AttachAudioMixedProcessor(&ProcessSamples);
    });

    /// <summary>
    /// Requests a larger sound buffer on Linux. The default of 19 ms causes gaps in the sound on a busy machine. The setting is an environment
    /// variable. Other threads must not read such variables at the same time, so this must be called before anything else. A value that the player
    /// has set is kept.
    /// </summary>
    internal static void RequestLargerBuffer()
    {
        if (OperatingSystem.IsLinux()) SetVariable("PULSE_LATENCY_MSEC", "50", replaces: 0);
    }

    // Environment.SetEnvironmentVariable can't be used, because native libraries don't see its changes.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);

    // Called on the thread of the sound device.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void ProcessSamples(void* samples, uint frames) => limiter.ProcessSamples(new Span<float>(samples, (int)frames * 2));

    /// <summary>Starts, updates and ends the sounds that the game has requested. Must be called once per frame.</summary>
    internal void Update()
    {
        if (!openingTask.IsCompleted || !IsAudioDeviceReady()) return;

        if (!hasPreloaded && QEL_GameView.Ready) PreloadEffects();
        IReadOnlyList<SoundInstance> all = SoundInstance.All;
        for (int i = 0; i < all.Count; i++)
            if (all[i] is { IsOutputStarted: false, HasEnded: false } instance && StartSound(instance) is { } playingSound)
            {
                instance.IsOutputStarted = true;
                playingSounds.Add(playingSound);
            }
        for (int i = playingSounds.Count - 1; i >= 0; i--)
        {
            if (playingSounds[i].Update()) continue;
            playingSounds[i].Dispose();
            playingSounds.RemoveAt(i);
        }
    }

    // Loads all sound effects in advance, so that each one starts without delay when it is played for the first time.
    private void PreloadEffects()
    {
        foreach (SoundClip clip in Content.LoadedSounds)
            if (clip.FilePath.EndsWith(".wav", StringComparison.Ordinal) && !loadedSounds.ContainsKey(clip)) BeginLoading(clip);
        hasPreloaded = true;
    }

    // Loads a sound effect on another thread, if this hasn't begun yet.
    private Task<Wave> BeginLoading(SoundClip clip)
    {
        if (read.TryGetValue(clip, out Task<Wave>? loading)) return loading;
        return read[clip] = Task.Run(() => LoadWaveFromMemory(Path.GetExtension(clip.FilePath), File.ReadAllBytes(clip.FilePath)));
    }

    public void Dispose()
    {
        openingTask.Wait();
        foreach (PlayingSound speaker in playingSounds) speaker.Dispose();
        if (IsAudioDeviceReady()) CloseAudioDevice();
    }

    // Whether the system can play sounds. This is only unknown on Linux. Without a sound system the sound library would print many error messages.
    private static bool HasSoundSystem() =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse", "native"))
        || File.Exists(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".asoundrc"));

    // Starts a sound, or returns null while its file is still loading. Loops and music are decoded while they play, because decoding them completely
    // would take too long. Sound effects are kept in memory.
    private PlayingSound? StartSound(SoundInstance sounding)
    {
        SoundClip clip = sounding.Clip;
        if (sounding.Loops || clip.FilePath.EndsWith(".ogg", StringComparison.Ordinal)) return new StreamedSound(sounding, ReadFile(clip));
        if (loadedSounds.TryGetValue(clip, out Sound sound)) return new LoadedSound(sounding, sound);

        Task<Wave> wave = BeginLoading(clip);
        if (!wave.IsCompletedSuccessfully) return null;
        loadedSounds[clip] = sound = LoadSoundFromWave(wave.Result);
        UnloadWave(wave.Result);
        read.Remove(clip);
        return new LoadedSound(sounding, sound);
    }

    /// <summary>
    /// Returns the share of the left speaker in the sound. It is between 0 and 1, but never close to these values, so that both ears always hear the
    /// sound.
    /// </summary>
    internal static float GetPan(SoundInstance sounding) => 0.5f - sounding.StereoPan * 0.35f;

    // Returns the content of a sound file. The sound library isn't used for this, because on Windows it can't open files in some folders. The array
    // is pinned, because the library reads from it while the sound plays.
    private byte[] ReadFile(SoundClip clip)
    {
        if (fileContents.TryGetValue(clip, out byte[]? file)) return file;
        try
        {
            using FileStream stream = File.OpenRead(clip.FilePath);
            file = GC.AllocateUninitializedArray<byte>((int)stream.Length, pinned: true);
            stream.ReadExactly(file);
        }
        catch (Exception slip) when (AtomicFile.IsAccessError(slip))
        {
            Log.Warning($"Can't play {clip.FilePath}: {slip.Message}");
            file = [];
        }
        return fileContents[clip] = file;
    }

    private abstract class PlayingSound(SoundInstance sounding) : IDisposable
    {
        private bool silent;

        /// <summary>Updates volume, pitch and panning, and pauses or resumes the sound. Returns false when the sound has ended.</summary>
        internal bool Update()
        {
            if (sounding.WasStopped) return false;
            if (sounding.IsSilent != silent)
            {
                silent = sounding.IsSilent;
                SetPaused(silent);
            }
            if (silent) return true;
            SetVolumePitchPan(Math.Clamp(sounding.Volume, 0, 1), sounding.Pitch, GetPan(sounding));
            return IsPlaying();
        }

        public abstract void Dispose();
        protected abstract void SetPaused(bool still);
        protected abstract void SetVolumePitchPan(float volume, float pitch, float left);
        protected abstract bool IsPlaying();
    }

    private sealed class LoadedSound : PlayingSound
    {
        private readonly Sound sound;

        internal LoadedSound(SoundInstance sounding, Sound original) : base(sounding)
        {
            sound = LoadSoundAlias(original);
            SetSoundVolume(sound, 0);
            PlaySound(sound);
        }

        public override void Dispose()
        {
            StopSound(sound);
            UnloadSoundAlias(sound);
        }

        protected override void SetPaused(bool still)
        {
            if (still) PauseSound(sound);
            else ResumeSound(sound);
        }

        protected override void SetVolumePitchPan(float volume, float pitch, float left)
        {
            SetSoundVolume(sound, volume);
            SetSoundPitch(sound, pitch);
            SetSoundPan(sound, left);
        }

        protected override bool IsPlaying() => IsSoundPlaying(sound);
    }

    private sealed class StreamedSound : PlayingSound
    {
        private readonly Music music;

        internal StreamedSound(SoundInstance sounding, byte[] file) : base(sounding)
        {
            music = LoadMusicStreamFromMemory(Path.GetExtension(sounding.Clip.FilePath), file);
            music.Looping = sounding.Loops;
            SetMusicVolume(music, 0);
            PlayMusicStream(music);
            if (sounding.SecondsPlayed > 0) SeekMusicStream(music, (float)(sounding.SecondsPlayed % sounding.Clip.Duration));
        }

        public override void Dispose() => UnloadMusicStream(music);

        protected override void SetPaused(bool still)
        {
            if (still) PauseMusicStream(music);
            else ResumeMusicStream(music);
        }

        protected override void SetVolumePitchPan(float volume, float pitch, float left)
        {
            SetMusicVolume(music, volume);
            SetMusicPitch(music, pitch);
            SetMusicPan(music, left);
            UpdateMusicStream(music);
        }

        protected override bool IsPlaying() => IsMusicStreamPlaying(music);
    }
}
