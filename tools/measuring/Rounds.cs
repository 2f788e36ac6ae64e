using System.Globalization;

namespace Bench;

/// <summary>Repeats a measurement.</summary>
internal static class Rounds
{
    private const int RoundCount = 5;

    /// <summary>Returns the median of five rounds, so that other programs that run for a short time have no influence.</summary>
    internal static string GetMedian(Func<double> measure)
    {
        double[] values = [.. Enumerable.Range(0, RoundCount).Select(_ => measure())];
        Array.Sort(values);
        return values[RoundCount / 2].ToString("0.00", CultureInfo.InvariantCulture);
    }
}
