namespace Game;

public sealed partial class QEL_Animator
{
    public float fAnimStartTime;

    public bool getIsReverse() => isReverse;
    public void setIsReverse(bool reverse) => isReverse = reverse;
}
