using Engine;

namespace Desktop;

/// <summary>
/// Uploads meshes and textures to the graphics card in advance, one of each per frame, so that a new street or screen doesn't delay the frame in which it
/// appears.
/// </summary>
internal sealed class GpuPreloader
{
    private readonly Queue<MeshRenderer> renderersToUpload = new();
    private readonly Queue<(Picture Picture, bool IsTiled)> picturesToUpload = new();
    private int lastQueuedSceneNumber = -1;

    // Decodes the first queued picture on another thread, because this can take longer than a frame.
    private Task? picturePreparation;

    internal void UploadNextMeshAndPicture()
    {
        if (lastQueuedSceneNumber != Scene.OpenedSceneCount)
        {
            lastQueuedSceneNumber = Scene.OpenedSceneCount;
            renderersToUpload.Clear();
            foreach (SceneObject rootObject in Scene.RootObjects)
            {
                foreach (MeshRenderer meshRenderer in rootObject.FindAllInChildren<MeshRenderer>(includeHidden: true))
                {
                    renderersToUpload.Enqueue(meshRenderer);
                    if (meshRenderer.Material.Picture is { } picture) picturesToUpload.Enqueue((picture, true));
                }
                foreach (Image image in rootObject.FindAllInChildren<Image>(includeHidden: true))
                    if (image.Picture is { } picture) picturesToUpload.Enqueue((picture, false));
            }
        }
        UploadNextMesh();
        if (picturesToUpload.Count > 0) UploadNextPicture();
    }

    private void UploadNextMesh()
    {
        while (renderersToUpload.TryDequeue(out MeshRenderer? nextRenderer))
        {
            if (nextRenderer.IsRemoved || nextRenderer.Mesh is not { GpuData: null } mesh) continue;
            GpuMesh.GetOrCreate(mesh);
            return;
        }
    }

    private void UploadNextPicture()
    {
        if (picturePreparation is { IsCompleted: false }) return;
        if (picturePreparation is not null)
        {
            (Picture picture, bool isTiled) = picturesToUpload.Dequeue();
            GpuTexture.GetTextureId(picture, isTiled);
        }
        while (picturesToUpload.TryPeek(out var next) && next.Picture.GpuData is not null) picturesToUpload.Dequeue();
        picturePreparation = picturesToUpload.TryPeek(out var first) ? Task.Run(() => GpuTexture.PrepareMipmaps(first.Picture)) : null;
    }
}
