namespace Game;

public sealed partial class QEL_Scroller
{
    public float upTime => downTime + diffTime;

    public float getEdgeY() => GetBounceBackPosition(edgeStartPos.Y, edgeEndPos.Y);
    public void forceStopFlingAction() => isOutOfEdge = isFling = false;
    public float lineartwean(float t, float fCurrentPos, float fTargetPos, float fDuration) => (fTargetPos - fCurrentPos) * t / fDuration + fCurrentPos;
    public float easeInQuad(float t, float fBeginPos, float fTargetPos, float fDuration) => fBeginPos + t / fDuration * (t / fDuration * (fTargetPos - fBeginPos));
    public float easeOutQuad(float t, float fBeginPos, float fTargetPos, float fDuration) => fBeginPos - (fTargetPos - fBeginPos) * (t / fDuration) * (t / fDuration - 2);
    public float reScaleX(float x) => QEL_UIcommonFunc.reScaleX(x);
    public float reScaleY(float y) => QEL_UIcommonFunc.reScaleY(y);
}
