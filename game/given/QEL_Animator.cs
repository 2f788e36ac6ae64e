using System.Numerics;

namespace Game;

public sealed partial class QEL_Animator
{
    public float fAnimStartTime => (float)animationStartTime;
    public bool getIsReverse() => isReverse;
    public void setIsReverse(bool reverse) => isReverse = reverse;

    public Vector2 Bezier_2D(Vector2 srcPos, Vector2 cenPos, Vector2 tarPos, float curTime) =>
        QEL_EaseFunction.getBezierCurve(srcPos, cenPos, tarPos, Math.Min(curTime, 1));
}
