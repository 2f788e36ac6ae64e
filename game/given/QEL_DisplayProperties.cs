namespace Game;

public sealed partial class QEL_DisplayProperties
{
    public float fAnimStrtTime, fAnimTotTime = 1;
}
