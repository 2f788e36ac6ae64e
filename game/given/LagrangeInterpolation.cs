namespace Game;

public partial class LagrangeInterpolation
{
    // ---- rules/LagrangeInterpolation.cs

    public ref Point[] p => ref points;
    public void addReferenceValues(float[] values) => SetPoints(values);
    public float getResultValue(float input) => Interpolate(input);
    public float getProduct(int index, float x) => GetContribution(index, x);
}
