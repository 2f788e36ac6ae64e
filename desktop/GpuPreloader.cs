using Engine;

namespace Desktop;

/// <summary>
/// Uploads the meshes and textures of the scene to the graphics card in advance, one per frame. Otherwise a new street would delay the first frame in
/// which it is visible.
/// </summary>
internal sealed class GpuPreloader
{
    private readonly Queue<MeshRenderer> waiting = new();
    private int scene = -1;

    internal void UploadNext()
    {
        if (scene != Scene.OpenedCount)
        {
            scene = Scene.OpenedCount;
            waiting.Clear();
            foreach (SceneObject top in Scene.RootObjects)
                foreach (MeshRenderer view in top.FindAllInChildren<MeshRenderer>(hidden: true)) waiting.Enqueue(view);
        }
        while (waiting.TryDequeue(out MeshRenderer? next))
        {
            if (next.IsRemoved || next.Mesh is not { GpuData: null } mesh) continue;
            GpuMesh.GetOrCreate(mesh);
            if (next.Material.Picture is { } picture) GpuTexture.GetTexture(picture, tiles: true);
            return;
        }
    }
}
