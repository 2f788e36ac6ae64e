using Engine;

namespace Game;

/// <summary>
/// Shows broken slabs and planks around each pit while its lid is removed. Each child of this
/// component's object contains the slabs and planks of one pit, and has the pit's name.
/// </summary>
public sealed class OpenPits : Component
{
    private (SceneObject Edge, SceneObject Lid)[] pits = [];

    // Scene.Find only finds visible objects. At this time all pits are still covered, so their lids are visible.
    public override void OnStarted() =>
        pits = [.. Object.Children
            .Select(static edge => (Edge: edge, Lid: Scene.Find(QEL_Constants.Path_StaticObjString + edge.Name + QEL_Constants.Cap)!))
            .Where(static pit => pit.Lid is not null)];

    public override void FrameStep()
    {
        foreach ((SceneObject edge, SceneObject lid) in pits) edge.IsActive = !lid.IsActive;
    }
}
