using System.Numerics;

namespace Game;

public sealed partial class CamFollow
{
    public Vector3[] NeededPos = new Vector3[6];
}
