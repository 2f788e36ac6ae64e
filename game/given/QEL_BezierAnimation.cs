/*
 * Adds a scene object reference, null until assigned, to the animation.
 */
using Engine;

namespace Game;

public sealed partial class QEL_BezierAnimation
{
    public SceneObject? _GObj;
}
