using Engine;

namespace Game;

// The state to which the given members of ObjectTemplates forward.
internal sealed partial class ShownObstacles
{
    internal ref List<SceneObject> Objects => ref sceneObjects;
    internal SceneObject[] GetCopies(int objectId) => obstaclePools.GetValueOrDefault(objectId) ?? [];
}
