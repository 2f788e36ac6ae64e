using Engine;

namespace Game;

/// <summary>
/// Shows broken slabs and planks around each pit while its lid is removed. Each child of this object contains those of one pit, and has its name.
/// </summary>
public sealed class OpenPits : Component
{
    private (SceneObject Edge, SceneObject Lid)[] pits = [];

    // All pits are covered when the town opens, so their lids can be found by name.
    public override void OnStarted() =>
        pits = [.. Object.Children
            .Select(static edge => (Edge: edge, Lid: Scene.Find(QEL_Constants.Path_StaticObjString + edge.Name + QEL_Constants.Cap)!))
            .Where(static pit => pit.Lid is not null)];

    public override void FrameStep()
    {
        foreach ((SceneObject edge, SceneObject lid) in pits) edge.IsActive = !lid.IsActive;
    }
}
