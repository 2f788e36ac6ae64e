using Engine;

namespace Game;

// The state to which the given members of ObjectTemplates forward.
internal sealed partial class AlleyObjects
{
    internal ref SceneObject[] Ladders => ref ladders;
    internal ref SceneObject[] Boxes => ref boxes;
    internal ref SceneObject[] Planks => ref planks;
    internal ref SceneObject[] BambooPoles => ref bambooPoles;
    internal ref SceneObject[] Barrels => ref barrels;
}
