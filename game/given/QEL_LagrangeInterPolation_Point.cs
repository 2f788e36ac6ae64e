namespace Game;

public partial class QEL_LagrangeInterPolation
{
    public partial class Point
    {
        public ref float x => ref X;
        public ref float y => ref Y;
    }
}
