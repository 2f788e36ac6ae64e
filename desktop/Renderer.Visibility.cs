using System.Numerics;
using Engine;
using Camera = Engine.Camera;

namespace Desktop;

// Visibility: finds the parts of meshes that a camera sees, and the parts that hide the hero.
internal sealed unsafe partial class Renderer
{
    // Artificial distances by which some meshes are sorted. Shadows on the road count as farthest, because they lie below all other transparent
    // objects. Objects that look alike get the same distance, so that one draw call can draw them together.
    private const float RoadShadowSortDistance = 1e6f, RepeatedObjectSortDistance = 1e5f;

    // Without fog, the town fades out over this distance before the end of the view.
    private const float FadeOutDistance = 2;

    // With software rendering, distant figures are drawn with fewer triangles. Each number belongs to one of the distant slices (GpuMesh.Part): the
    // slice is used if a unit of length, which is twice the height of a person, covers fewer pixels than this. At these sizes, the player doesn't see
    // the difference.
    private static readonly float[] maxPixelsPerUnitByDistantSlice = [90, 36];

    // The shadow of a figure has as few triangles as a figure that is this many times as far away, because a shadow is only a dark shape without details.
    private const float ShadowDistanceFactor = 4;

    private readonly List<VisiblePart> visibleParts = [];
    private readonly HashSet<MeshRenderer> visibleDetailMeshes = [];

    private readonly Vector4[] frustumPlanes = new Vector4[6];

    // The number of pixels that a unit of length covers at a distance of one unit from the camera.
    private float pixelsPerUnit;

    private bool hasUsedLampShader;

    /// <summary>The meshes that the last camera could see, in the order of drawing, with their world transforms.</summary>
    internal IEnumerable<(MeshRenderer MeshRenderer, Matrix4x4 Transform)> VisibleMeshes => visibleParts.Select(static part => (part.MeshRenderer, part.Transform));

    /// <summary>Finds all parts of meshes that a camera sees, and sorts them in the order of drawing.</summary>
    internal void FindVisibleMeshes(Camera camera)
    {
        visibleParts.Clear();
        camera.UpdateDrawDistance();
        UpdateFrustumPlanes(camera);
        pixelsPerUnit = camera.ProjectionMatrix.M22 * Target.Height / 2;
        var occlusionFade = OcclusionFade.CreateForCamera(camera);
        IReadOnlyList<MeshRenderer> meshRenderers = MeshRenderer.VisibleRenderers;
        for (int i = 0; i < meshRenderers.Count; i++)
        {
            MeshRenderer meshRenderer = meshRenderers[i];
            if (meshRenderer.Mesh is null || !camera.DrawsLayer(meshRenderer.Object.Layer) || IsOmittedDetail(meshRenderer)) continue;

            Matrix4x4 transform = HasSkeleton(meshRenderer)
                ? meshRenderer.Mesh.SkinningData!.InverseBindMatrices[0] * meshRenderer.Bones[0].LocalToWorldMatrix
                : meshRenderer.DrawTransform;
            foreach (GpuMesh.Part part in GpuMesh.GetOrCreate(meshRenderer.Mesh).Parts)
                AddPartIfVisible(meshRenderer, part, transform, camera.Object.Position, occlusionFade);
        }
        visibleParts.Sort(static (a, b) => a.SortDistance.CompareTo(b.SortDistance));
        if (camera == Camera.Main) UpdateVisibleDetailMeshes();
    }

    private void AddPartIfVisible(
        MeshRenderer meshRenderer, in GpuMesh.Part part, in Matrix4x4 transform, Vector3 cameraPosition, in OcclusionFade? occlusionFade)
    {
        bool hasSkeleton = HasSkeleton(meshRenderer);
        // Figures get a larger box, because their animations move arms and legs out of the original one.
        GpuMesh.Box box = hasSkeleton ? part.Box with { HalfSize = part.Box.HalfSize * 2 } : part.Box;
        if (!IsInView(box, transform)) return;
        Vector3 center = Vector3.Transform(box.Center, transform);
        float cameraDistance = Vector3.Distance(center, cameraPosition);
        IndexRange visibleRange = part.Slices.Length == 1
            ? ChooseLevelOfDetail(part, cameraDistance) : FindVisibleIndexRange(GetSlicesFromFrontToBack(part, transform), transform);
        if (visibleRange.Count == 0) return;

        OcclusionKind occlusion = meshRenderer.StaysSolid
            ? OcclusionKind.None : occlusionFade?.GetOcclusion(center, part.Box, transform, hasSkeleton) ?? OcclusionKind.None;
        IndexRange occludingRange = occlusion == OcclusionKind.Street ? FindOccludingIndexRange(part.Slices, transform, occlusionFade!.Value) : visibleRange;
        if (occludingRange.Count == 0) occlusion = OcclusionKind.None;

        bool isRepeatedObject = part.Slices.Length == 1 && !hasSkeleton && meshRenderer.Material.ShaderName is "town" or "figure";
        float distance;
        if (meshRenderer.BlobShadowWidth > 0) distance = RoadShadowSortDistance + GpuTexture.GetTextureId(meshRenderer.Material.Picture, isTiled: true);
        else if (isRepeatedObject) distance = RepeatedObjectSortDistance + part.VertexArrayId;
        else distance = cameraDistance * cameraDistance;
        IndexRange shadowRange = meshRenderer.CastsShadow ? ChooseLevelOfDetail(part, cameraDistance * ShadowDistanceFactor) : default;
        SurfaceGroups surfaces = ChooseSurfaceGroup(meshRenderer, part, transform, occlusion);
        visibleParts.Add(new(meshRenderer, part.VertexArrayId, surfaces, transform, distance, occlusion, visibleRange, occludingRange, shadowRange));
    }

    // Returns the surfaces whose shader draws this part. Walls that no lamp can reach get a simpler shader, unless they may hide the hero. Only the first of
    // them is drawn with the shader for lamp light, because the first use of a shader takes 0.1 s. Otherwise the game would stop for this time when the hero
    // reaches the lamps.
    private SurfaceGroups ChooseSurfaceGroup(MeshRenderer meshRenderer, in GpuMesh.Part part, in Matrix4x4 transform, OcclusionKind occlusion)
    {
        if (part.Surfaces != SurfaceGroups.Walls || occlusion != OcclusionKind.None) return part.Surfaces;
        if (townTextures.IsNearLamps(meshRenderer.Mesh!.GetWorldBounds(transform))) return part.Surfaces;
        if (hasUsedLampShader) return SurfaceGroups.DaylightWalls;
        hasUsedLampShader = true;
        return part.Surfaces;
    }

    private IndexRange ChooseLevelOfDetail(in GpuMesh.Part part, float distance)
    {
        GpuMesh.CullingSlice slice = part.Slices[0];
        if (Target.IsSoftwareRendering)
            for (int i = 0; i < part.DistantSlices.Length && pixelsPerUnit < maxPixelsPerUnitByDistantSlice[i] * distance; i++) slice = part.DistantSlices[i];
        return IndexRange.FromSlice(slice);
    }

    // Whether a slow computer leaves out this detail. Visible details stay until they are out of view, so that the player never sees them disappear.
    private bool IsOmittedDetail(MeshRenderer meshRenderer) =>
        meshRenderer.HiddenFromDetailReductionLevel > 0 && Atmosphere.DetailReductionLevel >= meshRenderer.HiddenFromDetailReductionLevel
        && !visibleDetailMeshes.Contains(meshRenderer);

    private void UpdateVisibleDetailMeshes()
    {
        visibleDetailMeshes.Clear();
        foreach (VisiblePart part in visibleParts)
            if (part.MeshRenderer.HiddenFromDetailReductionLevel > 0) visibleDetailMeshes.Add(part.MeshRenderer);
    }

    // Whether fog is drawn. It stays on while the draw distance is still decreasing, to hide the end of the visible town.
    private static bool HasFog(Camera camera) => Atmosphere.HasFog || camera.DrawDistance > camera.FarPlaneDistance;

    // Returns the distances at which the town begins to fade out and at which it is hidden completely. Slow computers see less of the town, and without
    // fog. It fades out there too, because a tower at the end of the street would otherwise appear suddenly, and in parts.
    private static Vector2 GetFogRange(Camera camera)
    {
        if (HasFog(camera)) return new(Atmosphere.FogStartDistance, Atmosphere.FogEndDistance);
        return camera == Camera.Main ? new(camera.DrawDistance - FadeOutDistance, camera.DrawDistance) : Vector2.Zero;
    }

    // Calculates the planes of the view frustum. If there is fog, the frustum ends where the fog becomes opaque, or earlier. Points within the frustum
    // have a positive distance from all planes.
    private void UpdateFrustumPlanes(Camera camera)
    {
        Matrix4x4 matrix = Matrix4x4.Transpose(camera.WorldToCameraMatrix * GetProjection(camera));
        var x = new Vector4(matrix.M11, matrix.M12, matrix.M13, matrix.M14);
        var y = new Vector4(matrix.M21, matrix.M22, matrix.M23, matrix.M24);
        var z = new Vector4(matrix.M31, matrix.M32, matrix.M33, matrix.M34);
        var w = new Vector4(matrix.M41, matrix.M42, matrix.M43, matrix.M44);
        frustumPlanes[0] = w + x;
        frustumPlanes[1] = w - x;
        frustumPlanes[2] = w + y;
        frustumPlanes[3] = w - y;
        frustumPlanes[4] = z;
        frustumPlanes[5] = w - z;
        if (!HasFog(camera)) return;
        Vector3 forward = camera.Object.Forward;
        frustumPlanes[5] = new(-forward, Vector3.Dot(forward, camera.Object.Position) + Math.Min(Atmosphere.FogEndDistance, camera.DrawDistance));
    }

    // Returns the slices of walls in the order of their distance from the camera, because software rendering needn't calculate pixels that are already hidden.
    private GpuMesh.CullingSlice[] GetSlicesFromFrontToBack(in GpuMesh.Part part, in Matrix4x4 transform)
    {
        Vector3 viewDirection = new(frustumPlanes[4].X, frustumPlanes[4].Y, frustumPlanes[4].Z);
        Vector3 sliceDirection = Vector3.TransformNormal(part.Slices[^1].Box.Center - part.Slices[0].Box.Center, transform);
        return Vector3.Dot(sliceDirection, viewDirection) < 0 ? part.ReversedSlices : part.Slices;
    }

    private IndexRange FindVisibleIndexRange(GpuMesh.CullingSlice[] slices, in Matrix4x4 transform)
    {
        IndexRange visibleRange = default;
        foreach (GpuMesh.CullingSlice slice in slices)
            if (IsInView(slice.Box, transform)) visibleRange = visibleRange.ExtendToSlice(slice);
        return visibleRange;
    }

    // Returns the range of the slices that may hide the figure that the camera follows.
    private static IndexRange FindOccludingIndexRange(GpuMesh.CullingSlice[] slices, in Matrix4x4 transform, in OcclusionFade occlusionFade)
    {
        IndexRange occludingRange = default;
        foreach (GpuMesh.CullingSlice slice in slices)
            if (occlusionFade.IsNearLineOfSight(slice.Box, transform)) occludingRange = occludingRange.ExtendToSlice(slice);
        return occludingRange;
    }

    private bool IsInView(in GpuMesh.Box box, in Matrix4x4 transform)
    {
        Vector3 center = Vector3.Transform(box.Center, transform);
        Vector3 x = new Vector3(transform.M11, transform.M12, transform.M13) * box.HalfSize.X;
        Vector3 y = new Vector3(transform.M21, transform.M22, transform.M23) * box.HalfSize.Y;
        Vector3 z = new Vector3(transform.M31, transform.M32, transform.M33) * box.HalfSize.Z;
        foreach (Vector4 plane in frustumPlanes)
        {
            var normal = new Vector3(plane.X, plane.Y, plane.Z);
            // Half the extent of the box along the plane's normal.
            float extent = MathF.Abs(Vector3.Dot(normal, x)) + MathF.Abs(Vector3.Dot(normal, y)) + MathF.Abs(Vector3.Dot(normal, z));
            if (Vector3.Dot(normal, center) + plane.W < -extent) return false;
        }
        return true;
    }

    private static bool HasSkeleton(MeshRenderer meshRenderer) => meshRenderer.Mesh!.SkinningData is not null && meshRenderer.Bones.Length > 0;

    // A range in the index buffer of a mesh.
    private readonly record struct IndexRange(int First, int Count)
    {
        public static IndexRange FromSlice(in GpuMesh.CullingSlice slice) => new(slice.StartIndex, slice.EndIndex - slice.StartIndex);

        public IndexRange ExtendToSlice(in GpuMesh.CullingSlice slice) => Count == 0 ? FromSlice(slice) : this with { Count = slice.EndIndex - First };
    }

    // A visible part of a mesh. VisibleRange contains the indices that are drawn, and OccludingRange contains the indices of the triangles that may hide
    // the figure that the camera follows. ShadowRange contains the indices that are drawn as a shadow.
    private readonly record struct VisiblePart(
        MeshRenderer MeshRenderer, uint VertexArrayId, SurfaceGroups Surfaces, Matrix4x4 Transform, float SortDistance, OcclusionKind Occlusion,
        IndexRange VisibleRange, IndexRange OccludingRange, IndexRange ShadowRange)
    {
        public bool HasSkeleton => HasSkeleton(MeshRenderer);

        private bool HasOutline => MeshRenderer.OutlineColor.A > 0 && MeshRenderer.Material.ShaderName == "town";

        public bool IsDrawnInPass(DrawPass pass) => pass switch
        {
            DrawPass.Solid => Occlusion != OcclusionKind.Whole && !HasOutline,
            DrawPass.Outlined => Occlusion != OcclusionKind.Whole && HasOutline,
            DrawPass.OccluderDepth => Occlusion == OcclusionKind.Whole,
            _ => Occlusion != OcclusionKind.None,
        };

        public bool CanShareDrawCallWith(in VisiblePart other) => VertexArrayId == other.VertexArrayId && !HasSkeleton
            && VisibleRange == other.VisibleRange && OccludingRange == other.OccludingRange
            && MeshRenderer.Material.Picture == other.MeshRenderer.Material.Picture && MeshRenderer.Material.Color == other.MeshRenderer.Material.Color;
    }
}
