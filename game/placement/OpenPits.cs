using Engine;

namespace Game;

/// <summary>Broken slabs and planks round each pit, as long as its lid is away. The children are named like the pits.</summary>
public sealed class OpenPits : Component
{
    private (SceneObject Edge, SceneObject Lid)[] pits = [];

    // All lids lie on their pits when the town opens.
    public override void Started() =>
        pits = [.. Object.Children.Select(static edge => (edge, Scene.Find(QEL_Constants.Path_StaticObjString + edge.Name + QEL_Constants.Cap)!))
            .Where(static pit => pit.Item2 is not null)];

    public override void FrameStep()
    {
        foreach ((SceneObject edge, SceneObject lid) in pits) edge.Active = !lid.Active;
    }
}
