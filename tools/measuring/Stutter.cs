using System.Globalization;
using Engine;

namespace Bench;

/// <summary>Whether frames take longer when a street comes into view: its meshes go to the card, its things are laid.</summary>
internal static class Stutter
{
    private const int Seconds = 25, FramesPerSecond = 60, FramesAfter = 2;

    /// <summary>The longest frame in which a street appeared, or just after, divided by the middle one of all.</summary>
    internal static void Measure()
    {
        var window = new SmallWindow(Running.SetOff);

        SceneObject[] streets = [.. Scene.Find("Terrian")!.Children];
        var all = new List<double>();
        double longest = 0;
        int shown = 0, left = 0;
        for (int frame = 0; frame < Seconds * FramesPerSecond; frame++)
        {
            double took = window.Time(Running.RunOn);
            all.Add(took);

            int now = streets.Sum(static street => street.Active ? street.Name.GetHashCode(StringComparison.Ordinal) & 0xFFFF : 0);
            if (now != shown) left = FramesAfter;
            shown = now;
            if (frame > FramesPerSecond && left-- > 0) longest = Math.Max(longest, took);
        }
        all.Sort();
        Console.WriteLine((longest / all[all.Count / 2]).ToString("0.00", CultureInfo.InvariantCulture));
    }
}
