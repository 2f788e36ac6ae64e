using System.Numerics;
using Game;

namespace Tests.Run;

/// <summary>Creates small towns for tests. A street is a string of points on flat ground.</summary>
internal static class Streets
{
    /// <summary>Registers streets whose points are given as "x,z x,z …". Every town also has a street 28, which leads nowhere.</summary>
    internal static RunnerPath Create(params string[] streetPoints)
    {
        StreetLine.TownStreetLines = [.. streetPoints.Select((points, index) => new StreetLine($"Path_{index}_2.0_0_1", ParsePoints(points)))];
        return new();
    }

    private static Vector3[] ParsePoints(string text) => [.. text.Split(' ').Select(point =>
    {
        string[] parts = point.Split(',');
        return new Vector3(TestGame.ParseNumber(parts[0]), 0, TestGame.ParseNumber(parts[1]));
    })];
}
