using System.Globalization;

namespace Bench;

internal static class Rounds
{
    private const int Count = 5;

    /// <summary>Returns the median of five rounds, so that a short load of the machine has no influence.</summary>
    internal static string Median(Func<double> round)
    {
        double[] all = [.. Enumerable.Range(0, Count).Select(_ => round())];
        Array.Sort(all);
        return all[Count / 2].ToString("0.00", CultureInfo.InvariantCulture);
    }
}
