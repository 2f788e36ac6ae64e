using System.Numerics;
using Engine;

namespace Game;

public sealed partial class QEL_TouchHandler
{
    public Vector3 lstTchPos => Input.Touches is [.., var touch] ? new(touch.Position, 0) : fstTchPos;
}
