namespace Game;

/// <summary>
/// Near the hero people are as big as they are, and larger with every unit that they are away:
/// on a small screen whom he chases and who waits for him would be specks.
/// </summary>
internal readonly record struct Looming(float TrueSizeUntil, float LargerByUnit, float Largest)
{
    internal static readonly Looming Robber = new(1.2f, 0.2f, 2.1f), Stranger = new(2.5f, 0.1f, 1.4f);

    internal float SizeFrom(float distance) => Math.Clamp(1 + LargerByUnit * (distance - TrueSizeUntil), 1, Largest);
}
