namespace Game;

public sealed partial class QEL_HeroData
{
    public int nIndex = index;
}
