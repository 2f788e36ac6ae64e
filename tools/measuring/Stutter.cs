using System.Globalization;
using Engine;

namespace Bench;

/// <summary>Measures whether frames take longer when a street becomes visible, because its meshes are uploaded and its objects placed.</summary>
internal static class Stutter
{
    private const int Seconds = 25, FramesPerSecond = 60, FramesAfter = 2;

    /// <summary>
    /// Prints the duration of the longest frame in which a street appears, or just after that, divided by the median of all frames.
    /// </summary>
    internal static void Measure()
    {
        var window = new SmallWindow(Running.BeginChase);

        SceneObject[] streets = [.. Scene.Find("Terrian")!.Children];
        var all = new List<double>();
        double longest = 0;
        int shown = 0, framesLeft = 0;
        for (int frame = 0; frame < Seconds * FramesPerSecond; frame++)
        {
            double duration = window.Time(Running.StepChase);
            all.Add(duration);

            int now = streets.Sum(static street => street.IsActive ? street.Name.GetHashCode(StringComparison.Ordinal) & 0xFFFF : 0);
            if (now != shown) framesLeft = FramesAfter;
            shown = now;
            if (frame > FramesPerSecond && framesLeft-- > 0) longest = Math.Max(longest, duration);
        }
        all.Sort();
        Console.WriteLine((longest / all[all.Count / 2]).ToString("0.00", CultureInfo.InvariantCulture));
    }
}
