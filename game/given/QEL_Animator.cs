namespace Game;

public sealed partial class QEL_Animator
{
    public float fAnimStartTime => (float)began;
    public bool getIsReverse() => isReverse;
    public void setIsReverse(bool reverse) => isReverse = reverse;
}
