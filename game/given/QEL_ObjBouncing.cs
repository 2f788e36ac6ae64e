namespace Game;

public partial class QEL_ObjBouncing
{
    // ---- placement/QEL_ObjBouncing.cs

    public ref float bounceAnimTime => ref ElapsedSeconds;
    public ref float bounceTotAnimTime => ref CycleSeconds;
    public ref float startY => ref StartHeight;
    public ref float yDiff => ref HeightOffset;
    public static float sineBounce(float t, float amplitude, float frequency, float decay) => CalculateBounceHeight(t, amplitude, frequency, decay);
}
