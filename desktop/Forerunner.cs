using Engine;

namespace Desktop;

/// <summary>
/// Uploads the meshes and textures of hidden objects to the graphics card, one per frame. Otherwise a street that comes into view
/// would delay its first frame.
/// </summary>
internal sealed class Forerunner
{
    private readonly Queue<MeshView> waiting = new();
    private int scene = -1;

    internal void SendNext()
    {
        if (scene != Scene.Opened)
        {
            scene = Scene.Opened;
            waiting.Clear();
            foreach (SceneObject top in Scene.Top)
                foreach (MeshView view in top.AllBelow<MeshView>(hidden: true)) waiting.Enqueue(view);
        }
        while (waiting.TryDequeue(out MeshView? next))
        {
            if (next.Gone || next.Mesh is not { OnCard: null } mesh) continue;
            MeshOnCard.Of(mesh);
            if (next.Material.Picture is { } picture) PictureOnCard.Of(picture, tiles: true);
            return;
        }
    }
}
