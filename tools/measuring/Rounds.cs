using System.Globalization;

namespace Bench;

internal static class Rounds
{
    private const int Count = 5;

    /// <summary>The middle one of five, so that a busy moment of the machine doesn't count.</summary>
    internal static string Median(Func<double> round)
    {
        double[] all = [.. Enumerable.Range(0, Count).Select(_ => round())];
        Array.Sort(all);
        return all[Count / 2].ToString("0.00", CultureInfo.InvariantCulture);
    }
}
