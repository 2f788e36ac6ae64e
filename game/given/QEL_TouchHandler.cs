using System.Numerics;

namespace Game;

public sealed partial class QEL_TouchHandler
{
    public Vector3 lstTchPos;
}
