using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Game;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Desktop;

/// <summary>Makes the game's voices heard. Without a sound device it stays silent and nobody notices.</summary>
internal sealed unsafe partial class Speakers : IDisposable
{
    private static readonly Loudness loudness = new();

    private readonly Task opening;
    private readonly Dictionary<SoundClip, Task<Wave>> read = [];
    private readonly Dictionary<SoundClip, Sound> loaded = [];
    private readonly Dictionary<SoundClip, byte[]> files = [];
    private readonly List<Speaker> speakers = [];
    private bool prepared;

    internal Speakers() => opening = Task.Run(static () =>
    {
        if (!AnyThere()) return;
        // Long enough that music plays on while a frame takes its time.
        SetAudioStreamBufferSizeDefault(8192);
        InitAudioDevice();
        if (IsAudioDeviceReady()) AttachAudioMixedProcessor(&Raise);
    });

    /// <summary>
    /// Linux keeps 19 ms of sound ready, and on a busy machine breaks are heard. More is asked for by a variable, which no other
    /// thread may read meanwhile: this comes first of all. A player's own value stays.
    /// </summary>
    internal static void AskForReserve()
    {
        if (OperatingSystem.IsLinux()) SetVariable("PULSE_LATENCY_MSEC", "50", replaces: 0);
    }

    // What .NET sets reaches no library.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);

    // Called by the sound device's own thread.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Raise(void* sound, uint moments) => loudness.Raise(new Span<float>(sound, (int)moments * 2));

    /// <summary>Follows what sounds in the game, once a frame.</summary>
    internal void Follow()
    {
        if (!opening.IsCompleted || !IsAudioDeviceReady()) return;

        if (!prepared && QEL_GameView.Ready) Prepare();
        IReadOnlyList<Sounding> all = Sounding.All;
        for (int i = 0; i < all.Count; i++)
            if (all[i] is { Taken: false, Over: false } fresh && Take(fresh) is { } speaker)
            {
                fresh.Taken = true;
                speakers.Add(speaker);
            }
        for (int i = speakers.Count - 1; i >= 0; i--)
        {
            if (speakers[i].Follow()) continue;
            speakers[i].Dispose();
            speakers.RemoveAt(i);
        }
    }

    // Reads all effects ahead, so that also the first swipe is heard at once.
    private void Prepare()
    {
        foreach (SoundClip clip in Content.Sounds)
            if (clip.File.EndsWith(".wav", StringComparison.Ordinal) && !loaded.ContainsKey(clip)) Read(clip);
        prepared = true;
    }

    private Task<Wave> Read(SoundClip clip)
    {
        if (!read.TryGetValue(clip, out Task<Wave>? wave)) read[clip] = wave = Task.Run(() => LoadWaveFromMemory(Path.GetExtension(clip.File), File.ReadAllBytes(clip.File)));
        return wave;
    }

    public void Dispose()
    {
        opening.Wait();
        foreach (Speaker speaker in speakers) speaker.Dispose();
        if (IsAudioDeviceReady()) CloseAudioDevice();
    }

    // Where Linux has no sound at all, its library would fill the screen with complaints.
    private static bool AnyThere() =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse", "native"))
        || File.Exists(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".asoundrc"));

    // Loops and music come from their file while they play: to unpack them at once would hold up a frame. Effects stay in memory.
    private Speaker? Take(Sounding sounding)
    {
        SoundClip clip = sounding.Clip;
        if (sounding.Loops || clip.File.EndsWith(".ogg", StringComparison.Ordinal)) return new Streamed(sounding, FileOf(clip));
        if (loaded.TryGetValue(clip, out Sound sound)) return new Kept(sounding, sound);

        Task<Wave> wave = Read(clip);
        if (!wave.IsCompletedSuccessfully) return null;
        loaded[clip] = sound = LoadSoundFromWave(wave.Result);
        UnloadWave(wave.Result);
        read.Remove(clip);
        return new Kept(sounding, sound);
    }

    /// <summary>The left ear's part, 0 to 1. The other ear always hears something too.</summary>
    internal static float Left(Sounding sounding) => 0.5f - sounding.Side * 0.35f;

    // The library could open the file itself, but on Windows not in every folder. It reads on in these bytes while it plays.
    private byte[] FileOf(SoundClip clip)
    {
        if (files.TryGetValue(clip, out byte[]? file)) return file;
        try
        {
            using FileStream kept = File.OpenRead(clip.File);
            file = GC.AllocateUninitializedArray<byte>((int)kept.Length, pinned: true);
            kept.ReadExactly(file);
        }
        catch (Exception slip) when (WholeFile.Refused(slip))
        {
            Log.Warning($"one doesn't hear {clip.File}: {slip.Message}");
            file = [];
        }
        return files[clip] = file;
    }

    private abstract class Speaker(Sounding sounding) : IDisposable
    {
        private bool silent;

        /// <summary>False when there is nothing more to hear.</summary>
        internal bool Follow()
        {
            if (sounding.Stopped) return false;
            bool now = sounding.Held;
            if (now != silent)
            {
                silent = now;
                Hold(now);
            }
            if (silent) return true;
            Set(Math.Clamp(sounding.Volume, 0, 1), sounding.Pitch, Left(sounding));
            return Sounds();
        }

        public abstract void Dispose();
        protected abstract void Hold(bool still);
        protected abstract void Set(float volume, float pitch, float left);
        protected abstract bool Sounds();
    }

    private sealed class Kept : Speaker
    {
        private readonly Sound sound;

        internal Kept(Sounding sounding, Sound original) : base(sounding)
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

        protected override void Hold(bool still)
        {
            if (still) PauseSound(sound);
            else ResumeSound(sound);
        }

        protected override void Set(float volume, float pitch, float left)
        {
            SetSoundVolume(sound, volume);
            SetSoundPitch(sound, pitch);
            SetSoundPan(sound, left);
        }

        protected override bool Sounds() => IsSoundPlaying(sound);
    }

    private sealed class Streamed : Speaker
    {
        private readonly Music music;

        internal Streamed(Sounding sounding, byte[] file) : base(sounding)
        {
            music = LoadMusicStreamFromMemory(Path.GetExtension(sounding.Clip.File), file);
            music.Looping = sounding.Loops;
            SetMusicVolume(music, 0);
            PlayMusicStream(music);
            if (sounding.Heard > 0) SeekMusicStream(music, (float)(sounding.Heard % sounding.Clip.Seconds));
        }

        public override void Dispose() => UnloadMusicStream(music);

        protected override void Hold(bool still)
        {
            if (still) PauseMusicStream(music);
            else ResumeMusicStream(music);
        }

        protected override void Set(float volume, float pitch, float left)
        {
            SetMusicVolume(music, volume);
            SetMusicPitch(music, pitch);
            SetMusicPan(music, left);
            UpdateMusicStream(music);
        }

        protected override bool Sounds() => IsMusicStreamPlaying(music);
    }
}
