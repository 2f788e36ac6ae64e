using Engine;

namespace Game;

/// <summary>Shows broken slabs and planks around each open pit. Each child object has the name of the pit to which it belongs.</summary>
public sealed class OpenPits : Component
{
    private (SceneObject Edge, SceneObject Lid)[] pits = [];

    // Find the lids now, while all pits are covered, because Scene.Find only finds visible objects.
    public override void OnStarted() =>
        pits = [.. Object.Children
            .Select(static edge => (Edge: edge, Lid: Scene.Find(Constants.StaticObjectScenePathPrefix + edge.Name + Constants.PitLidNameSuffix)!))
            .Where(static pit => pit.Lid is not null)];

    public override void FrameStep()
    {
        foreach ((SceneObject edge, SceneObject lid) in pits) edge.IsActive = !lid.IsActive;
    }
}
