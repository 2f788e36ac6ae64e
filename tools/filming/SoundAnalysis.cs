using System.Globalization;
using Engine;
using Game;

namespace Filming;

/// <summary>
/// Measures the recorded sound, for developers who can't listen to it. The loudness is in LUFS, the unit of broadcasting, which gives bass little
/// weight.
/// </summary>
internal sealed class SoundAnalysis
{
    private const int FramesPerWindow = 24; // 0.4 s
    private const double SilenceLufs = -60, FaintLufs = -70, RelativeGateDecibels = 10;
    private const float MaxEffectSeconds = 4;

    private static readonly double[] octaveFrequencies = [125, 250, 500, 1000, 2000, 4000, 8000];

    private readonly Dictionary<string, ScreenStatistics> screenStatistics = [];
    private readonly Dictionary<string, List<SoundEffect>> effectsByName = [];
    private readonly Dictionary<SoundInstance, SoundEffect> playingEffects = [];
    private readonly Dictionary<string, double[]> powerByName = [];
    private readonly OctavePower mixPower = new();
    private readonly KWeighting leftFilter = new(), rightFilter = new();
    private readonly Queue<double> recentPowers = [];
    private string currentScreen = "";
    private int silentFrames, frameCount;

    /// <summary>Must be called before the sounds of a frame are added.</summary>
    internal void BeginFrame()
    {
        foreach (double[] power in powerByName.Values) Array.Clear(power);
        foreach (SoundInstance endedSound in playingEffects.Keys.Where(static s => s.HasEnded).ToArray()) playingEffects.Remove(endedSound);
    }

    /// <summary>Adds the samples of one sound in this frame.</summary>
    internal void AddSound(SoundInstance soundInstance, float[] samples)
    {
        if (soundInstance.Loops || soundInstance.Clip.DurationSeconds > MaxEffectSeconds) return;
        string name = soundInstance.Clip.Name.StartsWith("Coin_", StringComparison.Ordinal) ? "Coin" : soundInstance.Clip.Name;
        if (!playingEffects.TryGetValue(soundInstance, out SoundEffect? effect))
        {
            playingEffects[soundInstance] = effect = new(name);
            if (!effectsByName.TryGetValue(name, out List<SoundEffect>? sameEffects))
            {
                effectsByName[name] = sameEffects = [];
                powerByName[name] = new double[octaveFrequencies.Length + 1];
            }
            sameEffects.Add(effect);
        }
        effect.OwnPower.Measure(samples);
        for (int i = 0; i < powerByName[name].Length; i++) powerByName[name][i] += effect.OwnPower.Power[i];
    }

    /// <summary>Adds the mixed samples of all sounds, before the loudness limiter.</summary>
    internal void AddMix(float[] samples)
    {
        mixPower.Measure(samples);
        foreach (SoundEffect effect in playingEffects.Values)
            effect.Frames.Add(([.. effect.OwnPower.Power], [.. mixPower.Power.Zip(powerByName[effect.Name], static (total, own) => Math.Max(0, total - own))]));
    }

    /// <summary>Ends the frame with the samples that the player would hear.</summary>
    internal void EndFrame(float[] samples)
    {
        double power = 0, peak = 0;
        for (int i = 0; i < samples.Length; i += 2)
        {
            double weightedLeft = leftFilter.Apply(samples[i]);
            double weightedRight = rightFilter.Apply(samples[i + 1]);
            power += weightedLeft * weightedLeft + weightedRight * weightedRight;
            peak = Math.Max(peak, Math.Max(Math.Abs(samples[i]), Math.Abs(samples[i + 1])));
        }
        power /= samples.Length / 2;

        string newScreen = GetScreenName();
        if (newScreen != currentScreen) recentPowers.Clear();
        currentScreen = newScreen;
        if (!screenStatistics.TryGetValue(currentScreen, out ScreenStatistics? statistics)) screenStatistics[currentScreen] = statistics = new();
        statistics.FrameCount++;
        statistics.PeakAmplitude = Math.Max(statistics.PeakAmplitude, peak);
        silentFrames = ToLufs(power) < SilenceLufs ? silentFrames + 1 : 0;
        statistics.LongestSilentFrames = Math.Max(statistics.LongestSilentFrames, silentFrames);

        // The loudness of a screen is measured in overlapping windows of 0.4 s.
        recentPowers.Enqueue(power);
        if (recentPowers.Count > FramesPerWindow) recentPowers.Dequeue();
        if (recentPowers.Count < FramesPerWindow || ++frameCount % (FramesPerWindow / 4) != 0) return;

        statistics.WindowPowers.Add(recentPowers.Average());
        if (statistics.WindowPowers[^1] <= statistics.MaxPower) return;
        statistics.MaxPower = statistics.WindowPowers[^1];
        statistics.MaxPowerTime = Clock.ForegroundTime;
        var audibleSounds =
            SoundInstance.StartedSounds.Where(static sound => sound is { HasEnded: false, IsPaused: false, VolumeAtListener: > 0.01f });
        statistics.LoudestSounds = string.Join(' ', audibleSounds.Select(static sound => sound.Clip.Name));
    }

    // Returns the name of the screen, and during a run also the name of its music.
    private static string GetScreenName()
    {
        if (PelloranGame.Current is not { } game) return "Loading";
        GameScreen screen = game.Screens.CurrentScreen;
        return screen is GameScreen.InRun or GameScreen.InLesson ? $"{screen} {game.Sounds.Music.Source.Clip?.Name}" : $"{screen}";
    }

    private static double ToLufs(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    // ---- Tables

    internal void PrintTables()
    {
        Console.WriteLine($"{"screen",-34}{"seconds",9}{"LUFS",9}{"loudest",9}{"at second",11}{"peak",9}{"silent s",10}   loudest with");
        foreach ((string name, ScreenStatistics statistics) in screenStatistics)
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-34}{statistics.FrameCount / 60.0,9:0.0}{statistics.AverageLufs,9:0.0}{ToLufs(statistics.MaxPower),9:0.0}{statistics.MaxPowerTime,11:0.0}{20 * Math.Log10(statistics.PeakAmplitude + 1e-6),9:0.0}{statistics.LongestSilentFrames / 60.0,10:0.0}   {statistics.LoudestSounds}"));

        Console.WriteLine($"\n{"sound",-34}{"times",9}{"all",9}{"range",9}{"faintest",9}   dB above all else that sounds");
        foreach ((string name, List<SoundEffect> effects) in effectsByName.OrderBy(static pair => GetMedian(pair.Value, static effect => effect.DecibelsInBestOctave)))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-34}{effects.Count,9}{GetMedian(effects, static effect => effect.DecibelsAboveRest),9:0.0}{GetMedian(effects, static effect => effect.DecibelsInBestOctave),9:0.0}{effects.Min(static effect => effect.DecibelsInBestOctave),9:0.0}"));
    }

    private static double GetMedian(List<SoundEffect> effects, Func<SoundEffect, double> getValue) =>
        effects.Select(getValue).Order().ElementAt(effects.Count / 2);

    private sealed class ScreenStatistics
    {
        internal int FrameCount, LongestSilentFrames;
        internal double PeakAmplitude, MaxPower, MaxPowerTime;
        internal string LoudestSounds = "";
        internal readonly List<double> WindowPowers = [];

        /// <summary>The average loudness, without silence and without the softest parts.</summary>
        internal double AverageLufs
        {
            get
            {
                double[] audible = [.. WindowPowers.Where(static power => ToLufs(power) > FaintLufs)];
                if (audible.Length == 0) return FaintLufs;
                double minLufs = ToLufs(audible.Average()) - RelativeGateDecibels;
                return ToLufs(audible.Where(power => ToLufs(power) > minLufs).Average());
            }
        }
    }

    /// <summary>A single sound, and all other kinds of sounds that were audible with it. Its loudest 0.4 s are measured.</summary>
    private sealed class SoundEffect(string name)
    {
        internal readonly OctavePower OwnPower = new();
        internal readonly List<(double[] Own, double[] Others)> Frames = [];

        internal string Name => name;

        /// <summary>How much louder the sound is than all other kinds of sounds together.</summary>
        internal double DecibelsAboveRest => GetDecibelsAboveRest(LoudestFrames, 0);

        /// <summary>The same for the octave in which the sound stands out most. Only octaves that are an essential part of the sound count.</summary>
        internal double DecibelsInBestOctave
        {
            get
            {
                (double[] Own, double[] Others)[] loudestFrames = LoudestFrames;
                double[] power = [.. Enumerable.Range(1, octaveFrequencies.Length).Select(i => loudestFrames.Sum(frame => frame.Own[i]))];
                return Enumerable.Range(1, octaveFrequencies.Length).Where(i => power[i - 1] >= power.Max() / 10)
                    .Max(i => GetDecibelsAboveRest(loudestFrames, i));
            }
        }

        private (double[] Own, double[] Others)[] LoudestFrames => Enumerable.Range(0, Math.Max(1, Frames.Count - FramesPerWindow))
            .Select(firstFrame => Frames.Skip(firstFrame).Take(FramesPerWindow).ToArray())
            .MaxBy(static frames => frames.Sum(static frame => frame.Own[0]))!;

        private static double GetDecibelsAboveRest((double[] Own, double[] Others)[] frames, int octave) =>
            10 * Math.Log10((frames.Sum(frame => frame.Own[octave]) + 1e-9) / (frames.Sum(frame => frame.Others[octave]) + 1e-9));
    }

    /// <summary>The power of a frame of sound: in total with the weights of the ear, and for each octave.</summary>
    private sealed class OctavePower
    {
        private readonly KWeighting weighting = new();
        private readonly Filter[] octaveFilters = [.. octaveFrequencies.Select(Filter.CreateOctaveFilter)];

        internal readonly double[] Power = new double[octaveFrequencies.Length + 1];

        internal void Measure(float[] samples)
        {
            Array.Clear(Power);
            for (int i = 0; i < samples.Length; i += 2)
            {
                double mono = (samples[i] + samples[i + 1]) / 2, weighted = weighting.Apply(mono);
                Power[0] += weighted * weighted;
                for (int k = 0; k < octaveFilters.Length; k++)
                {
                    double filtered = octaveFilters[k].Apply(mono);
                    Power[k + 1] += filtered * filtered;
                }
            }
        }
    }

    /// <summary>The K-weighting filter of ITU-R BS.1770, for 48,000 samples per second.</summary>
    private sealed class KWeighting
    {
        private Filter shelfFilter = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
        private Filter highPassFilter = new(1, -2, 1, -1.99004745483398, 0.99007225036621);

        internal double Apply(double sample) => highPassFilter.Apply(shelfFilter.Apply(sample));
    }

    private struct Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double firstDelay, secondDelay;

        internal static Filter CreateOctaveFilter(double centerFrequency)
        {
            const double quality = 1.414; // the Q factor for one octave
            double angle = 2 * Math.PI * centerFrequency / SoundRecorder.SampleRate, alpha = Math.Sin(angle) / (2 * quality), scale = 1 + alpha;
            return new(alpha / scale, 0, -alpha / scale, -2 * Math.Cos(angle) / scale, (1 - alpha) / scale);
        }

        internal double Apply(double sample)
        {
            double output = b0 * sample + firstDelay;
            firstDelay = b1 * sample - a1 * output + secondDelay;
            secondDelay = b2 * sample - a2 * output;
            return output;
        }
    }
}
