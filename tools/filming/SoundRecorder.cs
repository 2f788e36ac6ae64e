using Desktop;
using Engine;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Filming;

/// <summary>
/// Records the sound of the game without a sound device. Mixes the sounds in the same way as the window library, and writes them to a file.
/// </summary>
internal sealed unsafe class SoundRecorder : IDisposable
{
    internal const int Rate = 48000;

    private const int Header = 44, BytesOfSample = 2;

    private readonly Dictionary<SoundClip, float[]> clips = [];
    private readonly HashSet<SoundInstance> known = [];
    private readonly List<Heard> heard = [];
    private readonly LoudnessLimiter loudness = new();
    private readonly BinaryWriter file;
    private readonly float[] all, one;

    internal SoundRecorder(string path, float frameSeconds)
    {
        file = new(File.Create(path));
        file.Write(new byte[Header]);
        all = new float[(int)MathF.Round(Rate * frameSeconds) * 2];
        one = new float[all.Length];
    }

    internal SoundAnalysis Hearing { get; } = new();

    /// <summary>Records one frame of the game. The samples alternate between left and right.</summary>
    internal void RecordFrame()
    {
        foreach (SoundInstance sounding in SoundInstance.StartedSounds)
            if (sounding is { HasEnded: false } && known.Add(sounding)) heard.Add(new(sounding, Samples(sounding.Clip)));
        known.RemoveWhere(static sounding => sounding.HasEnded);

        Array.Clear(all);
        Hearing.BeginFrame();
        for (int i = heard.Count - 1; i >= 0; i--)
        {
            if (!heard[i].Play(one))
            {
                heard.RemoveAt(i);
                continue;
            }
            for (int k = 0; k < all.Length; k++) all[k] += one[k];
            Hearing.AddSound(heard[i].Sounding, one);
        }
        Hearing.AddMix(all);
        loudness.ProcessSamples(all);
        Hearing.EndFrame(all);
        foreach (float sample in all) file.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    public void Dispose()
    {
        int bytes = (int)file.BaseStream.Length - Header;
        file.Seek(0, SeekOrigin.Begin);
        file.Write("RIFF"u8);
        file.Write(bytes + Header - 8);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(Rate);
        file.Write(Rate * 2 * BytesOfSample);
        file.Write((short)(2 * BytesOfSample));
        file.Write((short)(8 * BytesOfSample));
        file.Write("data"u8);
        file.Write(bytes);
        file.Dispose();
    }

    private float[] Samples(SoundClip clip)
    {
        if (clips.TryGetValue(clip, out float[]? known)) return known;
        Wave wave = LoadWave(clip.FilePath);
        WaveFormat(ref wave, Rate, 32, 2);
        float[] samples = new ReadOnlySpan<float>(wave.Data, (int)wave.SampleCount * 2).ToArray();
        UnloadWave(wave);
        return clips[clip] = samples;
    }

    private sealed class Heard(SoundInstance sounding, float[] samples)
    {
        private double at = sounding.SecondsPlayed * Rate;

        internal SoundInstance Sounding => sounding;

        /// <summary>Writes the next samples of the sound. Returns false when it has ended.</summary>
        internal bool Play(float[] frame)
        {
            Array.Clear(frame);
            if (sounding.WasStopped || samples.Length == 0) return false;
            if (sounding.IsSilent) return true;

            float volume = Math.Clamp(sounding.Volume, 0, 1), left = AudioOutput.GetLeftSpeakerShare(sounding);
            (float forLeft, float forRight) = (volume * Share(left), volume * Share(1 - left));
            int length = samples.Length / 2;
            for (int i = 0; i < frame.Length; i += 2)
            {
                if (at >= length && !sounding.Loops) return i > 0;
                int now = (int)at % length, next = (now + 1) % length;
                float part = (float)(at - Math.Floor(at));
                frame[i] = forLeft * float.Lerp(samples[now * 2], samples[next * 2], part);
                frame[i + 1] = forRight * float.Lerp(samples[now * 2 + 1], samples[next * 2 + 1], part);
                at += sounding.Pitch;
            }
            return true;
        }

        // The same formula as in the window library.
        private static float Share(float side) => 0.5f * side * (3 - side * side);
    }
}
