using System.Numerics;

namespace Game;

/// <summary>
/// Near the hero people are as big as they are, and larger with every unit that they are away:
/// on a small screen whom he chases and who waits for him would be specks.
/// </summary>
internal static class Looming
{
    private const float TrueSizeUntil = 2.5f, LargerByUnit = 0.1f, Largest = 1.4f;

    internal static Vector3 SizeFrom(float distance) => new(Math.Clamp(1 + LargerByUnit * (distance - TrueSizeUntil), 1, Largest));
}
