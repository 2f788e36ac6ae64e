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
    internal const int SampleRate = 48000;

    private const int HeaderBytes = 44, BytesPerSample = 2;

    private readonly Dictionary<SoundClip, float[]> samplesByClip = [];
    private readonly HashSet<SoundInstance> knownSounds = [];
    private readonly List<RecordedSound> playingSounds = [];
    private readonly LoudnessLimiter loudnessLimiter = new();
    private readonly BinaryWriter file;
    private readonly float[] mix, singleSound;

    internal SoundRecorder(string path, float frameSeconds)
    {
        file = new(File.Create(path));
        file.Write(new byte[HeaderBytes]);
        mix = new float[(int)MathF.Round(SampleRate * frameSeconds) * 2];
        singleSound = new float[mix.Length];
    }

    internal SoundAnalysis Analysis { get; } = new();

    /// <summary>Records one frame of the game. The samples alternate between left and right.</summary>
    internal void RecordFrame()
    {
        foreach (SoundInstance sound in SoundInstance.StartedSounds)
            if (sound is { HasEnded: false } && knownSounds.Add(sound)) playingSounds.Add(new(sound, LoadSamples(sound.Clip)));
        knownSounds.RemoveWhere(static sound => sound.HasEnded);

        Array.Clear(mix);
        Analysis.BeginFrame();
        for (int i = playingSounds.Count - 1; i >= 0; i--)
        {
            if (!playingSounds[i].TryRead(singleSound))
            {
                playingSounds.RemoveAt(i);
                continue;
            }
            for (int k = 0; k < mix.Length; k++) mix[k] += singleSound[k];
            Analysis.AddSound(playingSounds[i].Instance, singleSound);
        }
        Analysis.AddMix(mix);
        loudnessLimiter.AmplifyAndLimit(mix);
        Analysis.EndFrame(mix);
        foreach (float sample in mix) file.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    public void Dispose()
    {
        int dataBytes = (int)file.BaseStream.Length - HeaderBytes;
        file.Seek(0, SeekOrigin.Begin);
        file.Write("RIFF"u8);
        file.Write(dataBytes + HeaderBytes - 8);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(SampleRate);
        file.Write(SampleRate * 2 * BytesPerSample);
        file.Write((short)(2 * BytesPerSample));
        file.Write((short)(8 * BytesPerSample));
        file.Write("data"u8);
        file.Write(dataBytes);
        file.Dispose();
    }

    private float[] LoadSamples(SoundClip clip)
    {
        if (samplesByClip.TryGetValue(clip, out float[]? loadedSamples)) return loadedSamples;
        Wave wave = LoadWave(clip.FilePath);
        WaveFormat(ref wave, SampleRate, 32, 2);
        float[] samples = new ReadOnlySpan<float>(wave.Data, (int)wave.SampleCount * 2).ToArray();
        UnloadWave(wave);
        return samplesByClip[clip] = samples;
    }

    /// <summary>A sound that is being played, and its position in the recording.</summary>
    private sealed class RecordedSound(SoundInstance instance, float[] samples)
    {
        private double samplePosition = instance.SecondsPlayed * SampleRate;

        internal SoundInstance Instance => instance;

        /// <summary>Writes the next samples of the sound. Returns false when it has ended.</summary>
        internal bool TryRead(float[] output)
        {
            Array.Clear(output);
            instance.UpdateOutputVolume(output.Length / 2f / SampleRate);
            bool hasFadedOut = instance.OutputVolume == 0;
            if (instance.HasEnded && hasFadedOut || samples.Length == 0) return false;
            if (instance.IsSilent && hasFadedOut) return true;

            float leftShare = AudioOutput.GetLeftSpeakerVolumeShare(instance);
            float leftVolume = instance.OutputVolume * GetVolume(leftShare);
            float rightVolume = instance.OutputVolume * GetVolume(1 - leftShare);
            int length = samples.Length / 2;
            for (int i = 0; i < output.Length; i += 2)
            {
                if (samplePosition >= length && !instance.Loops) return i > 0;
                int index = (int)samplePosition % length, nextIndex = (index + 1) % length;
                float fraction = (float)(samplePosition - Math.Floor(samplePosition));
                output[i] = leftVolume * float.Lerp(samples[index * 2], samples[nextIndex * 2], fraction);
                output[i + 1] = rightVolume * float.Lerp(samples[index * 2 + 1], samples[nextIndex * 2 + 1], fraction);
                samplePosition += instance.Pitch;
            }
            return true;
        }

        // The same formula as in the window library.
        private static float GetVolume(float speakerShare) => 0.5f * speakerShare * (3 - speakerShare * speakerShare);
    }
}
