using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Game;
using Raylib_cs;
using Wire;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>Plays the sounds of the game. Without a sound device the game continues silently.</summary>
internal sealed unsafe class AudioOutput : IDisposable
{
    private static readonly TimeSpan maxDeviceClosingTime = TimeSpan.FromSeconds(2), maxDevicePause = TimeSpan.FromSeconds(10);

    private static readonly LoudnessLimiter loudnessLimiter = new();
    private static long lastDeviceCallTimestamp;

    private readonly Task deviceOpeningTask;
    private readonly Dictionary<SoundClip, Task<Wave>> waveLoadingTasks = [];
    private readonly Dictionary<SoundClip, Sound> loadedSounds = [];
    private readonly Dictionary<SoundClip, byte[]> soundFileContents = [];
    private readonly List<PlayingSound> playingSounds = [];
    private bool hasPreloadedSoundEffects;

    internal AudioOutput() => deviceOpeningTask = Task.Run(static () =>
    {
        if (!IsSoundSystemInstalled())
        {
            Log.Info("This system has no sound device, so the game is silent.");
            return;
        }
        // The buffer is large enough that music doesn't stop during a slow frame.
        SetAudioStreamBufferSizeDefault(8192);
        lastDeviceCallTimestamp = Stopwatch.GetTimestamp();
        InitAudioDevice();
        if (IsAudioDeviceReady()) AttachAudioMixedProcessor(&LimitLoudness);
    });

    /// <summary>
    /// Sets the name and icon that the volume mixer of Linux shows instead of "dotnet", and requests a larger sound buffer, because the default of 19 ms
    /// causes gaps in the sound on a busy machine. Must be called before other threads start, because it sets environment variables.
    /// </summary>
    internal static void SetSoundServerDefaults()
    {
        if (!OperatingSystem.IsLinux()) return;
        NativeEnvironment.SetDefault("PULSE_PROP", "application.name=Pelloran application.icon_name=applications-games");
        NativeEnvironment.SetDefault("PULSE_LATENCY_MSEC", "50");
    }

    // Called on the thread of the sound device. The samples are stereo samples of the mixed sound.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void LimitLoudness(void* samples, uint sampleFrameCount)
    {
        lastDeviceCallTimestamp = Stopwatch.GetTimestamp();
        loudnessLimiter.AmplifyAndLimit(new Span<float>(samples, (int)sampleFrameCount * 2));
    }

    /// <summary>Starts, updates and ends the sounds that the game has requested. Must be called once per frame.</summary>
    internal void UpdateSounds(float secondsSinceLastUpdate)
    {
        if (!deviceOpeningTask.IsCompleted || !IsAudioDeviceReady()) return;

        LogLostDevice();
        if (!hasPreloadedSoundEffects && PelloranGame.IsLoaded) PreloadSoundEffects();
        IReadOnlyList<SoundInstance> instances = SoundInstance.StartedSounds;
        for (int i = 0; i < instances.Count; i++)
            if (instances[i] is { IsOutputStarted: false, HasEnded: false } instance && StartSound(instance) is { } playingSound)
            {
                instance.IsOutputStarted = true;
                playingSounds.Add(playingSound);
            }
        for (int i = playingSounds.Count - 1; i >= 0; i--)
        {
            if (playingSounds[i].UpdateIfPlaying(secondsSinceLastUpdate)) continue;
            playingSounds[i].Dispose();
            playingSounds.RemoveAt(i);
        }
    }

    // The sound library doesn't report that the device is lost, for example because the system's sound server has crashed.
    private static void LogLostDevice()
    {
        if (Stopwatch.GetElapsedTime(lastDeviceCallTimestamp) < maxDevicePause) return;
        Log.Warning("The sound device has stopped. If the game stays silent, start it again.");
        lastDeviceCallTimestamp = long.MaxValue; // not again, unless the device continues and stops once more
    }

    // Loads all sound effects in advance, so that each one starts without delay when it is played for the first time.
    private void PreloadSoundEffects()
    {
        foreach (SoundClip clip in Content.LoadedSounds)
            if (clip.FilePath.EndsWith(".wav", StringComparison.Ordinal) && !loadedSounds.ContainsKey(clip)) StartLoadingWave(clip);
        hasPreloadedSoundEffects = true;
    }

    // Starts to load a sound effect on another thread, or returns the task that is already loading it.
    private Task<Wave> StartLoadingWave(SoundClip clip)
    {
        if (waveLoadingTasks.TryGetValue(clip, out Task<Wave>? loadingTask)) return loadingTask;
        return waveLoadingTasks[clip] = Task.Run(() => LoadWaveFromMemory(Path.GetExtension(clip.FilePath), File.ReadAllBytes(clip.FilePath)));
    }

    public void Dispose() => Task.Run(CloseDevice).Wait(maxDeviceClosingTime);

    // If the system's sound server doesn't answer, the sound library waits for it half a minute while it opens the device, and forever while it closes
    // the device. The game must not wait that long when it ends.
    private void CloseDevice()
    {
        deviceOpeningTask.Wait();
        foreach (PlayingSound playingSound in playingSounds) playingSound.Dispose();
        if (IsAudioDeviceReady()) CloseAudioDevice();
    }

    // Checked because the sound library prints many error messages on Linux systems without sound.
    private static bool IsSoundSystemInstalled() =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse", "native"))
        || File.Exists(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".asoundrc"));

    // Starts a sound, or returns null while its file is still loading. Loops and music are streamed, and sound effects are decoded in advance.
    private PlayingSound? StartSound(SoundInstance instance)
    {
        SoundClip clip = instance.Clip;
        if (instance.Loops || clip.FilePath.EndsWith(".ogg", StringComparison.Ordinal)) return new StreamedSound(instance, ReadSoundFile(clip));
        if (loadedSounds.TryGetValue(clip, out Sound sound)) return new LoadedSound(instance, sound);

        Task<Wave> loadingTask = StartLoadingWave(clip);
        if (!loadingTask.IsCompletedSuccessfully) return null;
        loadedSounds[clip] = sound = LoadSoundFromWave(loadingTask.Result);
        UnloadWave(loadingTask.Result);
        waveLoadingTasks.Remove(clip);
        return new LoadedSound(instance, sound);
    }

    /// <summary>Returns the left speaker's share of the volume. It is from 0.15 to 0.85, so that both ears always hear the sound.</summary>
    internal static float GetLeftSpeakerVolumeShare(SoundInstance instance) => 0.5f - instance.StereoPan * 0.35f;

    // Reads a sound file into a pinned array, from which the sound library plays it. The library itself can't open files in some Windows folders.
    private byte[] ReadSoundFile(SoundClip clip)
    {
        if (soundFileContents.TryGetValue(clip, out byte[]? content)) return content;
        try
        {
            using FileStream stream = File.OpenRead(clip.FilePath);
            content = GC.AllocateUninitializedArray<byte>((int)stream.Length, pinned: true);
            stream.ReadExactly(content);
        }
        catch (Exception exception) when (AtomicFile.IsFileAccessError(exception))
        {
            Log.Warning($"Can't play {clip.FilePath}: {exception.Message}");
            content = [];
        }
        return soundFileContents[clip] = content;
    }

    private abstract class PlayingSound(SoundInstance instance) : IDisposable
    {
        private bool isPaused;

        /// <summary>Updates volume, pitch and panning, and pauses or resumes the sound. Returns false when the sound has ended.</summary>
        internal bool UpdateIfPlaying(float secondsSinceLastUpdate)
        {
            instance.UpdateOutputVolume(secondsSinceLastUpdate);
            bool hasFadedOut = instance.OutputVolume == 0;
            // A race continues while the window is minimized. Sounds that began and ended in this time must be removed. Otherwise, all of them would
            // play at once when the window is restored.
            if (instance.HasEnded && hasFadedOut) return false;
            bool mustPause = instance.IsSilent && hasFadedOut;
            if (mustPause != isPaused)
            {
                isPaused = mustPause;
                SetPaused(isPaused);
            }
            if (isPaused) return true;
            SetVolumePitchPan(instance.OutputVolume, instance.Pitch, GetLeftSpeakerVolumeShare(instance));
            return IsPlaying();
        }

        public abstract void Dispose();
        protected abstract void SetPaused(bool paused);
        protected abstract void SetVolumePitchPan(float volume, float pitchFactor, float leftSpeakerVolumeShare);
        protected abstract bool IsPlaying();
    }

    private sealed class LoadedSound : PlayingSound
    {
        private readonly Sound sound;

        internal LoadedSound(SoundInstance instance, Sound original) : base(instance)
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

        protected override void SetPaused(bool paused)
        {
            if (paused) PauseSound(sound);
            else ResumeSound(sound);
        }

        protected override void SetVolumePitchPan(float volume, float pitchFactor, float leftSpeakerVolumeShare)
        {
            SetSoundVolume(sound, volume);
            SetSoundPitch(sound, pitchFactor);
            SetSoundPan(sound, leftSpeakerVolumeShare);
        }

        protected override bool IsPlaying() => IsSoundPlaying(sound);
    }

    private sealed class StreamedSound : PlayingSound
    {
        private readonly Music music;

        internal StreamedSound(SoundInstance instance, byte[] fileContent) : base(instance)
        {
            music = LoadMusicStreamFromMemory(Path.GetExtension(instance.Clip.FilePath), fileContent);
            music.Looping = instance.Loops;
            SetMusicVolume(music, 0);
            PlayMusicStream(music);
            if (instance.SecondsPlayed > 0) SeekMusicStream(music, (float)(instance.SecondsPlayed % instance.Clip.DurationSeconds));
        }

        public override void Dispose() => UnloadMusicStream(music);

        protected override void SetPaused(bool paused)
        {
            if (paused) PauseMusicStream(music);
            else ResumeMusicStream(music);
        }

        protected override void SetVolumePitchPan(float volume, float pitchFactor, float leftSpeakerVolumeShare)
        {
            SetMusicVolume(music, volume);
            SetMusicPitch(music, pitchFactor);
            SetMusicPan(music, leftSpeakerVolumeShare);
            UpdateMusicStream(music);
        }

        protected override bool IsPlaying() => IsMusicStreamPlaying(music);
    }
}
