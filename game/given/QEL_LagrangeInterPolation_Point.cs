namespace Game;

public partial class LagrangeInterpolation
{
    public partial class Point
    {
        public ref float x => ref X;
        public ref float y => ref Y;
    }
}
