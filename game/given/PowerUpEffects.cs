using Engine;

namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class PowerUpEffects
{
    internal ref SceneObject? _Go_Smoke => ref bombSmoke;
}
