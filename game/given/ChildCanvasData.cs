using System.Numerics;

namespace Game;

public sealed partial class ChildCanvasData
{
    public bool bExtraAnim;
    public Vector3 vCurrScale => vSrcScale;
}
