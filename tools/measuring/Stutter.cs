using System.Globalization;
using Engine;

namespace Bench;

/// <summary>Measures whether frames take longer when a street becomes visible, because its meshes are uploaded and its objects placed.</summary>
internal static class Stutter
{
    private const int MeasuredSeconds = 25, FramesPerSecond = 60, FramesPerAppearance = 2;

    /// <summary>
    /// Prints the duration of the longest frame in which a street appears, or just after that, divided by the median of all frames.
    /// </summary>
    internal static void Measure()
    {
        var window = new SmallWindow(Running.BeginChase);

        SceneObject[] streets = [.. Scene.Find("Terrian")!.Children];
        var frameSeconds = new List<double>();
        double longestSeconds = 0;
        int visibleStreetsCode = 0, remainingFrames = 0;
        for (int frame = 0; frame < MeasuredSeconds * FramesPerSecond; frame++)
        {
            double duration = window.MeasureFrameSeconds(Running.PlayChaseFrame);
            frameSeconds.Add(duration);

            // The sum changes whenever other streets are visible.
            int newCode = streets.Sum(static street => street.IsActive ? street.Name.GetHashCode(StringComparison.Ordinal) & 0xFFFF : 0);
            if (newCode != visibleStreetsCode) remainingFrames = FramesPerAppearance;
            visibleStreetsCode = newCode;
            if (frame > FramesPerSecond && remainingFrames-- > 0) longestSeconds = Math.Max(longestSeconds, duration);
        }
        frameSeconds.Sort();
        Console.WriteLine((longestSeconds / frameSeconds[frameSeconds.Count / 2]).ToString("0.00", CultureInfo.InvariantCulture));
    }
}
