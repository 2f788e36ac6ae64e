using Engine;

namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class Magnet
{
    internal ref SceneObject? SceneObject => ref magnetObject;
}
