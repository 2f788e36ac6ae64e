using Engine;

namespace Game;

// The state and the methods to which the given members of Hero forward.
internal sealed partial class EndGates
{
    internal ref SceneObject? StreetGate => ref streetGate;
    internal ref SceneObject? AlleyGate => ref alleyGate;
    internal void PlaceGateAhead() => PlaceGateOnStreetAhead();
}
