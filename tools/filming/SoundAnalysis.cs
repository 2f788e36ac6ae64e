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
    private const int FramesOfMoment = 24; // 0.4 s
    private const double Silence = -60, Faint = -70, BelowTheRest = 10;
    private const float LongestDeed = 4;

    private static readonly double[] octaves = [125, 250, 500, 1000, 2000, 4000, 8000];

    private readonly Dictionary<string, Place> places = [];
    private readonly Dictionary<string, List<SoundEffect>> deeds = [];
    private readonly Dictionary<SoundInstance, SoundEffect> sounding = [];
    private readonly Dictionary<string, double[]> kinds = [];
    private readonly OctavePower whole = new();
    private readonly KWeighting left = new(), right = new();
    private readonly Queue<double> moment = [];
    private string screen = "";
    private int silentFrames, frames;

    internal void BeginFrame()
    {
        foreach (double[] power in kinds.Values) Array.Clear(power);
        foreach (SoundInstance over in sounding.Keys.Where(static s => s.HasEnded).ToArray()) sounding.Remove(over);
    }

    /// <summary>Adds the samples of one sound in this frame.</summary>
    internal void AddSound(SoundInstance voice, float[] sound)
    {
        if (voice.Loops || voice.Clip.DurationSeconds > LongestDeed) return;
        string kind = voice.Clip.Name.StartsWith("Coin_", StringComparison.Ordinal) ? "Coin" : voice.Clip.Name;
        if (!sounding.TryGetValue(voice, out SoundEffect? deed))
        {
            sounding[voice] = deed = new(kind);
            if (!deeds.TryGetValue(kind, out List<SoundEffect>? same)) (deeds[kind], kinds[kind]) = (same = [], new double[octaves.Length + 1]);
            same.Add(deed);
        }
        deed.Own.Take(sound);
        for (int i = 0; i < kinds[kind].Length; i++) kinds[kind][i] += deed.Own.Power[i];
    }

    /// <summary>Adds the mixed samples of all sounds, before the loudness limiter.</summary>
    internal void AddMix(float[] sound)
    {
        whole.Take(sound);
        foreach (SoundEffect deed in sounding.Values)
            deed.Frames.Add(([.. deed.Own.Power], [.. whole.Power.Zip(kinds[deed.Kind], static (all, kind) => Math.Max(0, all - kind))]));
    }

    /// <summary>Ends the frame with the samples that the player would hear.</summary>
    internal void EndFrame(float[] sound)
    {
        double power = 0, peak = 0;
        for (int i = 0; i < sound.Length; i += 2)
        {
            (double l, double r) = (left.Weigh(sound[i]), right.Weigh(sound[i + 1]));
            power += l * l + r * r;
            peak = Math.Max(peak, Math.Max(Math.Abs(sound[i]), Math.Abs(sound[i + 1])));
        }
        power /= sound.Length / 2;

        string now = Here();
        if (now != screen) moment.Clear();
        screen = now;
        if (!places.TryGetValue(screen, out Place? place)) places[screen] = place = new();
        place.Frames++;
        place.Peak = Math.Max(place.Peak, peak);
        silentFrames = Loud(power) < Silence ? silentFrames + 1 : 0;
        place.LongestSilence = Math.Max(place.LongestSilence, silentFrames);
        moment.Enqueue(power);
        if (moment.Count > FramesOfMoment) moment.Dequeue();
        if (moment.Count < FramesOfMoment || ++frames % (FramesOfMoment / 4) != 0) return;
        place.Moments.Add(moment.Average());
        if (place.Moments[^1] <= place.Loudest) return;
        (place.Loudest, place.LoudestAt) = (place.Moments[^1], Clock.ForegroundTime);
        place.LoudestWith = string.Join(' ', SoundInstance.StartedSounds.Where(static s => s is { HasEnded: false, IsPaused: false, Volume: > 0.01f }).Select(static s => s.Clip.Name));
    }

    // Returns the name of the screen, and during a run also the name of its music.
    private static string Here()
    {
        string name = $"{QEL_GameView.CurrentScreen}".Replace("Screen_", "", StringComparison.Ordinal);
        return QEL_GameView.CurrentScreen is ScreenModes.Screen_GameScreen or ScreenModes.Screen_Tutorial ? $"{name} {QEL_GameView.pHero._AudioSource.Clip?.Name}" : name;
    }

    private static double Loud(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    // ---- Tables

    internal void Print()
    {
        Console.WriteLine($"{"screen",-34}{"seconds",9}{"LUFS",9}{"loudest",9}{"at second",11}{"peak",9}{"silent s",10}   loudest with");
        foreach ((string name, Place place) in places)
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-34}{place.Frames / 60.0,9:0.0}{place.Loudness,9:0.0}{Loud(place.Loudest),9:0.0}{place.LoudestAt,11:0.0}{20 * Math.Log10(place.Peak + 1e-6),9:0.0}{place.LongestSilence / 60.0,10:0.0}   {place.LoudestWith}"));

        Console.WriteLine($"\n{"sound",-34}{"times",9}{"all",9}{"range",9}{"faintest",9}   dB above all else that sounds");
        foreach ((string name, List<SoundEffect> same) in deeds.OrderBy(static pair => Middle(pair.Value, static deed => deed.InItsRange)))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-34}{same.Count,9}{Middle(same, static deed => deed.Above),9:0.0}{Middle(same, static deed => deed.InItsRange),9:0.0}{same.Min(static deed => deed.InItsRange),9:0.0}"));
    }

    private static double Middle(List<SoundEffect> deeds, Func<SoundEffect, double> figure) => deeds.Select(figure).Order().ElementAt(deeds.Count / 2);

    private sealed class Place
    {
        internal int Frames, LongestSilence;
        internal double Peak, Loudest, LoudestAt;
        internal string LoudestWith = "";
        internal readonly List<double> Moments = [];

        /// <summary>The average loudness, without silence and without the softest parts.</summary>
        internal double Loudness
        {
            get
            {
                double[] heard = [.. Moments.Where(static power => Loud(power) > Faint)];
                if (heard.Length == 0) return Faint;
                double least = Loud(heard.Average()) - BelowTheRest;
                return Loud(heard.Where(power => Loud(power) > least).Average());
            }
        }
    }

    /// <summary>A single sound, and all other kinds of sounds that were audible with it. Its loudest 0.4 s are measured.</summary>
    private sealed class SoundEffect(string kind)
    {
        internal readonly OctavePower Own = new();
        internal readonly List<(double[] Own, double[] Others)> Frames = [];

        internal string Kind => kind;

        internal double Above => Over(Loudest, 0);

        // The value of the octave in which the sound stands out most. Only octaves that are an essential part of the sound count.
        internal double InItsRange
        {
            get
            {
                (double[] Own, double[] Others)[] loudest = Loudest;
                double[] power = [.. Enumerable.Range(1, octaves.Length).Select(i => loudest.Sum(frame => frame.Own[i]))];
                return Enumerable.Range(1, octaves.Length).Where(i => power[i - 1] >= power.Max() / 10).Max(i => Over(loudest, i));
            }
        }

        private (double[] Own, double[] Others)[] Loudest => Enumerable.Range(0, Math.Max(1, Frames.Count - FramesOfMoment))
            .Select(from => Frames.Skip(from).Take(FramesOfMoment).ToArray()).MaxBy(static frames => frames.Sum(static frame => frame.Own[0]))!;

        private static double Over((double[] Own, double[] Others)[] frames, int range) =>
            10 * Math.Log10((frames.Sum(frame => frame.Own[range]) + 1e-9) / (frames.Sum(frame => frame.Others[range]) + 1e-9));
    }

    /// <summary>The power of a frame of sound: in total with the weights of the ear, and for each octave.</summary>
    private sealed class OctavePower
    {
        private readonly KWeighting ear = new();
        private readonly Filter[] bands = [.. octaves.Select(Filter.Octave)];

        internal readonly double[] Power = new double[octaves.Length + 1];

        internal void Take(float[] sound)
        {
            Array.Clear(Power);
            for (int i = 0; i < sound.Length; i += 2)
            {
                double middle = (sound[i] + sound[i + 1]) / 2, weighed = ear.Weigh(middle);
                Power[0] += weighed * weighed;
                for (int k = 0; k < bands.Length; k++)
                {
                    double part = bands[k].Pass(middle);
                    Power[k + 1] += part * part;
                }
            }
        }
    }

    /// <summary>The K-weighting filter of ITU-R BS.1770, for 48,000 samples per second.</summary>
    private sealed class KWeighting
    {
        private Filter head = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
        private Filter bass = new(1, -2, 1, -1.99004745483398, 0.99007225036621);

        internal double Weigh(double sample) => bass.Pass(head.Pass(sample));
    }

    private struct Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double one, two;

        internal static Filter Octave(double middle)
        {
            const double width = 1.414; // the Q factor for one octave
            double turn = 2 * Math.PI * middle / SoundRecorder.Rate, alpha = Math.Sin(turn) / (2 * width), whole = 1 + alpha;
            return new(alpha / whole, 0, -alpha / whole, -2 * Math.Cos(turn) / whole, (1 - alpha) / whole);
        }

        internal double Pass(double sample)
        {
            double passed = b0 * sample + one;
            one = b1 * sample - a1 * passed + two;
            two = b2 * sample - a2 * passed;
            return passed;
        }
    }
}
