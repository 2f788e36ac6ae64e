using Engine;

namespace Game;

// The state to which the given members of PlacedObjects forward.
internal sealed partial class Sites
{
    internal ref List<StreetObject> All => ref allSites;
    internal ref SceneObject[] SceneObjects => ref models;
}
