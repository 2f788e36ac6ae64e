/*
 * Forwards the bounce of a pickup to its private state and height calculation. Until a start
 * height is set, startY and yDiff read as 0; with a start of 2 and a height of 2.5, yDiff is 0.5.
 */
namespace Game;

public partial class PickupBounce
{
    // ---- placement/PickupBounce.cs

    public ref float bounceAnimTime => ref elapsedSeconds;
    public float bounceTotAnimTime = CycleSeconds;
    public float startY { get => startHeight ?? 0; set => startHeight = value; }
    public float yDiff { get => startHeight is null ? 0 : Object.Position.Y - startY; set { } }
    public static float sineBounce(float t, float amplitude, float frequency, float decay) => CalculateBounceHeight(t, amplitude, frequency, decay);
}
