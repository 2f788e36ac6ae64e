namespace Game;

public sealed partial class QEL_PrograssBar
{
    public bool isLeftToRight;
}
