using Engine;

namespace Desktop;

/// <summary>
/// Uploads meshes and textures to the graphics card in advance, one per frame, so that a new street doesn't delay the frame in which it appears.
/// </summary>
internal sealed class GpuPreloader
{
    private readonly Queue<MeshRenderer> renderersToUpload = new();
    private int lastQueuedSceneNumber = -1;

    internal void UploadNextMesh()
    {
        if (lastQueuedSceneNumber != Scene.OpenedSceneCount)
        {
            lastQueuedSceneNumber = Scene.OpenedSceneCount;
            renderersToUpload.Clear();
            foreach (SceneObject rootObject in Scene.RootObjects)
                foreach (MeshRenderer meshRenderer in rootObject.FindAllInChildren<MeshRenderer>(includeHidden: true)) renderersToUpload.Enqueue(meshRenderer);
        }
        while (renderersToUpload.TryDequeue(out MeshRenderer? nextRenderer))
        {
            if (nextRenderer.IsRemoved || nextRenderer.Mesh is not { GpuData: null } mesh) continue;
            GpuMesh.GetOrCreate(mesh);
            if (nextRenderer.Material.Picture is { } picture) GpuTexture.GetTextureId(picture, isTiled: true);
            return;
        }
    }
}
