using System.Numerics;
using Engine;
using Raylib_cs;
using Camera = Engine.Camera;
using Color = Engine.Color;

namespace Desktop;

/// <summary>Draws a frame: the scene as all cameras see it, and then the user interface.</summary>
internal sealed unsafe partial class Renderer
{
    // The time in the shaders restarts from 0 after this period, because a float would become too imprecise. The restart is invisible, because the
    // movements of clouds and water repeat after the same period.
    private const double ShaderTimePeriodSeconds = 5000;

    private readonly (SurfaceGroups Surfaces, Shader Shader)[] townShaders;
    private readonly Shader figureShader = new("figure", "figure");
    private readonly Shader ghostShader = new("figure", "ghost");
    private readonly Shader transparentShader = new("figure", "clear");
    private readonly Shader skyShader = new("sky", "sky");
    private readonly Shader quadShader = new("flat", "flat");
    private readonly QuadBatch quads = new();
    private readonly TownTextures townTextures = new();
    private readonly Effects effects;
    private readonly FullWindowQuad fullWindowQuad = new();
    private readonly ScreenFade screenFade;
    private readonly DynamicResolution dynamicResolution = new();
    private readonly GpuPreloader gpuPreloader = new();

    // Shaders that the first frame doesn't need. They are compiled later, one per frame.
    private readonly Queue<Shader> delayedShaders;

    // Artificial distances by which some meshes are sorted. Shadows on the road count as farthest, because they lie below all other transparent
    // objects. Objects that look alike get the same distance, so that one draw call can draw them together.
    private const float RoadShadowSortDistance = 1e6f, RepeatedObjectSortDistance = 1e5f;

    private readonly List<VisiblePart> visibleParts = [];
    private readonly HashSet<MeshRenderer> visibleDetails = [];

    // The transforms for the next draw call. Each of them takes three rows.
    private readonly Vector4[] transformRows = new Vector4[3 * Shader.MaxTransforms];
    private int transformRowCount;

    private readonly Vector4[] frustumPlanes = new Vector4[6];

    /// <param name="smoothsEdges">
    /// Whether to smooth edges even with software rendering. This is slow, and only meant for pictures that are saved to a file.
    /// </param>
    internal Renderer(bool smoothsEdges = false)
    {
        effects = new(quads);
        screenFade = new(fullWindowQuad);
        Target = new(fullWindowQuad, isSoftwareRendering: !smoothsEdges && OpenGl.IsSoftwareRendering());
        GpuMesh.SplitsBySurface = Target.IsSoftwareRendering;
        // Software rendering must not wait for the refresh of the monitor, because AdaptResolution would count the waiting time as drawing time.
        if (Target.IsSoftwareRendering) Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        SurfaceGroups[] surfaceGroups = GpuMesh.SplitsBySurface ? Enum.GetValues<SurfaceGroups>() : [SurfaceGroups.All];
        townShaders = [.. surfaceGroups.Select(static surfaces => (surfaces, new Shader("town", "town", $"#define SURFACES {(int)surfaces}\n")))];
        delayedShaders = new(
        [
            .. townShaders.Select(static entry => entry.Shader),
            figureShader, transparentShader, shadowShader, outlineShader, ghostShader, fullWindowQuad.Shader,
        ]);
        // The default texture coordinates, bones and weights for meshes without them.
        Vector4 defaultValue = Vector4.Zero;
        foreach (int location in (ReadOnlySpan<int>)[1, 6, 7])
            Rlgl.SetVertexAttributeDefault(location, &defaultValue, (int)ShaderAttributeDataType.Vec4, 4);
    }

    /// <summary>Waits until the textures of the town are loaded. Only tools need this.</summary>
    internal void WaitForTextures() => townTextures.WaitUntilLoaded();

    /// <summary>The meshes that the last camera could see, in the order of drawing, with their world transforms.</summary>
    internal IEnumerable<(MeshRenderer MeshRenderer, Matrix4x4 Transform)> VisibleMeshes => visibleParts.Select(static part => (part.MeshRenderer, part.Transform));

    internal RenderTarget Target { get; }

    /// <summary>The number of draw calls for the meshes of the last frame.</summary>
    internal int DrawCallCount { get; private set; }

    /// <summary>Draws one frame into the whole window.</summary>
    internal void DrawFrame()
    {
        DrawCallCount = 0;
        Display.UpdateQuadLists();
        Interpolation.ApplyInterpolation();
        GpuMesh.DeleteUnusedBuffers();
        GpuTexture.DeleteUnusedTextures();
        // The window library may have collected quads of its own, which have to be drawn first.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);

        Target.BeginDrawing();
        bool showsSky = false;
        for (int i = 0; i < Camera.ActiveCameras.Count; i++)
        {
            showsSky |= CanSeeSky(Camera.ActiveCameras[i]);
            DrawCameraView(Camera.ActiveCameras[i]);
        }

        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        if (Target.IsSoftwareRendering) Target.CopyToWindow(); // before the user interface, so that it is drawn in full resolution
        DrawUserInterface(dimsWindowSides: showsSky);
        screenFade.Draw();
        if (!Target.IsSoftwareRendering) Target.CopyToWindow();
        screenFade.CaptureFrameIfNeeded();
        PrepareNextFrames();

        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Interpolation.RestoreRealPlaces();
    }

    private void DrawUserInterface(bool dimsWindowSides)
    {
        quadShader.Use();
        // The left edge is rounded to whole pixels, because text would otherwise be blurred.
        float left = MathF.Round(Screen.WindowArea.X * Display.PixelDensity) / Display.PixelDensity;
        quadShader.SetUniform("view_projection", Matrix4x4.CreateOrthographicOffCenter(left, left + Screen.WindowArea.Width, Screen.Height, 0, -1, 1));
        if (dimsWindowSides) DimWindowSides();
        AddQuadLists(null);
        quads.Draw();
    }

    // Prepares one shader and one mesh or texture for later frames. Preparing all of them at once would delay a frame.
    private void PrepareNextFrames()
    {
        if (Clock.FrameCount > 1)
        {
            townTextures.BeginLoading();
            if (delayedShaders.TryDequeue(out Shader? shader)) shader.Compile();
        }
        gpuPreloader.UploadNextMesh();
    }

    /// <summary>With software rendering, adapts the resolution of the next frame to the speed of the processor.</summary>
    /// <param name="frameSeconds">The duration of this frame.</param>
    internal void AdaptResolution(double frameSeconds)
    {
        if (!Target.IsSoftwareRendering) return;
        if (DrawCallCount > 0) dynamicResolution.AdaptToFrameDuration(frameSeconds, 1.0 / Clock.TargetFrameRate);
        Target.ResolutionScale = dynamicResolution.ResolutionScale;
    }

    // Darkens the sides of windows that are wider than 2:1, because the perspective distorts the houses there.
    private void DimWindowSides()
    {
        const int stripCount = 8;
        const float relativeWidth = 0.28f, maxOpacity = 0.85f;
        float centerX = Screen.Width / 2f, halfWidth = Screen.WindowArea.Width / 2;
        for (int strip = 0; strip < stripCount; strip++)
        {
            // The distances of the strip's edges from the centre of the window.
            float inner = Screen.Height * (1 + relativeWidth * strip / stripCount);
            float outer = strip == stripCount - 1 ? halfWidth : Screen.Height * (1 + relativeWidth * (strip + 1) / stripCount);
            if (inner >= halfWidth) return;
            uint innerColor = GetStripColor((float)strip / stripCount), outerColor = GetStripColor((strip + 1f) / stripCount);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                quads.Add(GpuTexture.GetTextureId(null),
                    CreateCorner(side * inner, 0, innerColor), CreateCorner(side * inner, Screen.Height, innerColor),
                    CreateCorner(side * outer, Screen.Height, outerColor), CreateCorner(side * outer, 0, outerColor));
        }

        QuadBatch.Vertex CreateCorner(float offsetX, float y, uint color) => new(new(centerX + offsetX, y, 0), default, color);
        static uint GetStripColor(float darkness) =>
            new Color(0.07f, 0.06f, 0.16f, maxOpacity * darkness * darkness * (3 - 2 * darkness)).RgbaBytes;
    }

    private void DrawCameraView(Camera camera)
    {
        Rlgl.EnableDepthMask();
        // A camera without a background draws over the picture of the previous camera, so only the depth buffer is cleared.
        if (camera.Background == CameraBackground.Nothing) Rlgl.ColorMask(false, false, false, false);
        uint background = camera.BackgroundColor.RgbaBytes;
        Rlgl.ClearColor((byte)background, (byte)(background >> 8), (byte)(background >> 16), (byte)(background >> 24));
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);

        FindVisibleMeshes(camera);
        Matrix4x4 viewProjection = GetViewProjection(camera);

        Rlgl.DisableColorBlend();
        DrawTown(camera, viewProjection);
        Rlgl.EnableColorBlend();
        DrawShadows(camera, viewProjection);
        if (CanSeeSky(camera)) DrawSky(camera, viewProjection);
        DrawOutlines(camera, viewProjection);
        DrawTown(camera, viewProjection, DrawPass.Outlined);
        DrawParts(figureShader, "figure", camera, viewProjection);
        DrawGhosts(camera, viewProjection);
        DrawTransparent(camera, viewProjection);
        DrawOccluders(camera, viewProjection);
        Rlgl.DisableDepthTest();
        DrawParts(transparentShader, "over", camera, viewProjection);
        Rlgl.EnableDepthTest();
    }

    /// <summary>
    /// Returns the matrix that transforms world coordinates to OpenGL's clip space. Its depths are from -1 to 1, but those of the camera's projection
    /// are from 0 to 1.
    /// </summary>
    internal static Matrix4x4 GetViewProjection(Camera camera) =>
        camera.WorldToCameraMatrix * GetProjection(camera) * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    private static bool CanSeeSky(Camera camera) => camera is { Background: CameraBackground.Sky, LayerMask: not 0 };

    // Returns the projection of a camera for the whole window. The camera itself is only configured for the portrait area.
    private static Matrix4x4 GetProjection(Camera camera) => camera.ProjectionMatrix * Matrix4x4.CreateScale(Screen.Width / Screen.WindowArea.Width, 1, 1);

    // ---- Visibility

    /// <summary>Finds all parts of meshes that a camera sees, and sorts them in the order of drawing.</summary>
    internal void FindVisibleMeshes(Camera camera)
    {
        visibleParts.Clear();
        camera.UpdateDrawDistance();
        UpdateFrustum(camera);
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
        if (camera == Camera.Main) UpdateVisibleDetails();
    }

    private void AddPartIfVisible(
        MeshRenderer meshRenderer, in GpuMesh.Part part, in Matrix4x4 transform, Vector3 cameraPosition, in OcclusionFade? occlusionFade)
    {
        bool hasSkeleton = HasSkeleton(meshRenderer);
        // Figures get a larger box, because their animations move arms and legs out of the original one.
        GpuMesh.Box box = hasSkeleton ? part.Box with { HalfSize = part.Box.HalfSize * 2 } : part.Box;
        if (!IsInView(box, transform)) return;
        IndexRange visibleRange = part.Slices.Length == 1 ? IndexRange.FromSlice(part.Slices[0]) : FindVisibleRange(part.Slices, transform);
        if (visibleRange.Count == 0) return;

        Vector3 center = Vector3.Transform(box.Center, transform);
        OcclusionKind occlusion = occlusionFade?.GetOcclusion(center, part.Box, transform, hasSkeleton) ?? OcclusionKind.None;
        IndexRange hidingRange = occlusion == OcclusionKind.Street ? FindHidingRange(part.Slices, transform, occlusionFade!.Value) : visibleRange;
        if (hidingRange.Count == 0) occlusion = OcclusionKind.None;

        bool isRepeatedObject = part.Slices.Length == 1 && !hasSkeleton && meshRenderer.Material.ShaderName is "town" or "figure";
        float distance;
        if (meshRenderer.BlobShadowWidth > 0) distance = RoadShadowSortDistance + GpuTexture.GetTextureId(meshRenderer.Material.Picture, repeats: true);
        else if (isRepeatedObject) distance = RepeatedObjectSortDistance + part.VertexArray;
        else distance = Vector3.DistanceSquared(center, cameraPosition);
        visibleParts.Add(new(meshRenderer, part.VertexArray, part.Surfaces, transform, distance, occlusion, visibleRange, hidingRange));
    }

    // Whether a slow computer leaves out this detail. Visible details stay until they are out of view, so that the player never sees them disappear.
    private bool IsOmittedDetail(MeshRenderer meshRenderer) =>
        meshRenderer.DetailLevel > 0 && Atmosphere.DetailReductionLevel >= meshRenderer.DetailLevel && !visibleDetails.Contains(meshRenderer);

    private void UpdateVisibleDetails()
    {
        visibleDetails.Clear();
        foreach (VisiblePart part in visibleParts)
            if (part.MeshRenderer.DetailLevel > 0) visibleDetails.Add(part.MeshRenderer);
    }

    // Whether fog is drawn. It stays on while the draw distance is still decreasing, to hide the end of the visible town.
    private static bool HasFog(Camera camera) => Atmosphere.HasFog || camera.DrawDistance > camera.FarDistance;

    // Calculates the planes of the view frustum. If there is fog, the frustum ends where the fog becomes opaque, or earlier. Points within the frustum
    // have a positive distance from all planes.
    private void UpdateFrustum(Camera camera)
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

    private IndexRange FindVisibleRange(GpuMesh.Slice[] slices, in Matrix4x4 transform)
    {
        IndexRange visibleRange = default;
        foreach (GpuMesh.Slice slice in slices)
            if (IsInView(slice.Box, transform)) visibleRange = visibleRange.ExtendToSlice(slice);
        return visibleRange;
    }

    // Returns the range of the slices that may hide the figure that the camera follows.
    private static IndexRange FindHidingRange(GpuMesh.Slice[] slices, in Matrix4x4 transform, in OcclusionFade occlusionFade)
    {
        IndexRange hidingRange = default;
        foreach (GpuMesh.Slice slice in slices)
            if (occlusionFade.IsNearLineOfSight(slice.Box, transform)) hidingRange = hidingRange.ExtendToSlice(slice);
        return hidingRange;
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

    // ---- Drawing

    private void DrawTown(Camera camera, in Matrix4x4 viewProjection, DrawPass pass = DrawPass.Solid)
    {
        foreach ((SurfaceGroups surfaces, Shader shader) in townShaders) DrawParts(shader, "town", camera, viewProjection, pass, surfaces);
    }

    // Draws all visible parts whose material has the given shader name. Consecutive parts that look alike are drawn together.
    private void DrawParts(
        Shader shader, string shaderName, Camera camera, in Matrix4x4 viewProjection, DrawPass pass = DrawPass.Solid, SurfaceGroups? surfaces = null)
    {
        int instanceCount = 0;
        VisiblePart lastPart = default;
        foreach (VisiblePart part in visibleParts)
        {
            if (part.MeshRenderer.Material.ShaderName != shaderName || !part.IsDrawnIn(pass)) continue;
            if (surfaces is not null && part.Surfaces != surfaces) continue;

            if (lastPart.MeshRenderer is null)
            {
                ActivateShader(shader, camera, viewProjection);
                townTextures.AssignTo(shader);
            }
            else if (instanceCount == Shader.MaxTransforms || !part.LooksLike(lastPart))
            {
                DrawInstances(shader, lastPart, instanceCount, pass);
                instanceCount = 0;
            }
            if (instanceCount++ == 0) transformRowCount = 0;
            AddTransforms(part);
            lastPart = part;
        }
        if (instanceCount > 0) DrawInstances(shader, lastPart, instanceCount, pass);
    }

    // Draws invulnerable figures, which are half transparent. A first pass only writes to the depth buffer, so that no part of a figure is visible
    // through another part of it.
    private void DrawGhosts(Camera camera, in Matrix4x4 viewProjection)
    {
        Rlgl.ColorMask(false, false, false, false);
        DrawParts(ghostShader, "ghost", camera, viewProjection);
        Rlgl.ColorMask(true, true, true, true);
        DrawParts(ghostShader, "ghost", camera, viewProjection);
    }

    // Makes everything that hides the hero half transparent. A first pass only writes to the depth buffer, and leaves out the streets, because
    // they are large.
    private void DrawOccluders(Camera camera, in Matrix4x4 viewProjection)
    {
        Rlgl.ColorMask(false, false, false, false);
        DrawTown(camera, viewProjection, DrawPass.OccluderDepth);
        DrawParts(figureShader, "figure", camera, viewProjection, DrawPass.OccluderDepth);
        Rlgl.ColorMask(true, true, true, true);
        DrawTown(camera, viewProjection, DrawPass.Occluders);
        DrawParts(figureShader, "figure", camera, viewProjection, DrawPass.Occluders);
    }

    private void DrawTransparent(Camera camera, in Matrix4x4 viewProjection)
    {
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        visibleParts.Reverse();
        DrawParts(transparentShader, "clear", camera, viewProjection);

        quadShader.Use();
        quadShader.SetUniform("view_projection", viewProjection);
        effects.AddNonGlowingEffects(camera);
        AddQuadLists(camera);
        quads.Draw();
        if (effects.TryAddParticles(camera, glowing: true))
        {
            quadShader.SetUniform("glow", new Vector4(0.5f));
            quads.Draw();
            quadShader.SetUniform("glow", Vector4.Zero);
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    // Draws one or several objects that look alike with one draw call (instancing).
    private void DrawInstances(Shader shader, in VisiblePart part, int instanceCount, DrawPass pass)
    {
        Shader.SetUniform(shader.OcclusionPassLocation, new(pass >= DrawPass.OccluderDepth ? 1 : 0, part.Occlusion == OcclusionKind.Street ? 1 : 0, 0, 0));
        fixed (Vector4* start = transformRows) Shader.SetUniform(shader.TransformsLocation, start, transformRowCount);
        Shader.SetUniform(shader.TintLocation, part.MeshRenderer.Material.Color.RgbaVector);
        Rlgl.EnableTexture(GpuTexture.GetTextureId(part.MeshRenderer.Material.Picture, repeats: true));
        Rlgl.EnableVertexArray(part.VertexArray);
        IndexRange indexRange = pass == DrawPass.Occluders ? part.HidingRange : part.VisibleRange;
        Rlgl.DrawVertexArrayElementsInstanced(indexRange.First, indexRange.Count, null, instanceCount);
        DrawCallCount++;
    }

    // Adds the transform of an object, or of each bone of a figure.
    private void AddTransforms(in VisiblePart part)
    {
        if (!part.HasSkeleton)
        {
            AddTransform(part.Transform);
            return;
        }
        SkinningData skin = part.MeshRenderer.Mesh!.SkinningData!;
        SceneObject[] bones = part.MeshRenderer.Bones;
        for (int i = 0; i < Math.Min(bones.Length, Shader.MaxTransforms); i++) AddTransform(skin.InverseBindMatrices[i] * bones[i].LocalToWorldMatrix);
    }

    private void AddTransform(in Matrix4x4 transform)
    {
        transformRows[transformRowCount++] = new(transform.M11, transform.M21, transform.M31, transform.M41);
        transformRows[transformRowCount++] = new(transform.M12, transform.M22, transform.M32, transform.M42);
        transformRows[transformRowCount++] = new(transform.M13, transform.M23, transform.M33, transform.M43);
    }

    private static void ActivateShader(Shader shader, Camera camera, in Matrix4x4 viewProjection)
    {
        Vector4 followedFigure = default;
        if (OcclusionFade.CreateForCamera(camera) is { } occlusionFade) followedFigure = new(occlusionFade.SubjectPosition, occlusionFade.LineEnd);
        Vector2 fogRange = HasFog(camera) ? new(Atmosphere.FogStartDistance, Atmosphere.FogEndDistance) : Vector2.Zero;
        float skyBrightness = Atmosphere.SkyMaterial?["_Exposure"] ?? 1;
        float seconds = (float)(Clock.SceneTime % ShaderTimePeriodSeconds);

        shader.Use();
        shader.SetUniform("view_projection", viewProjection);
        shader.SetUniform("camera_position", new(camera.Object.Position, 1));
        shader.SetUniform("followed_figure", followedFigure);
        shader.SetUniform("sun_direction", new(Atmosphere.SunDirection, 0));
        shader.SetUniform("sun", Atmosphere.SunColor.RgbaVector);
        shader.SetUniform("ambient", Atmosphere.AmbientColor.RgbaVector);
        shader.SetUniform("horizon", Atmosphere.FogColor.RgbaVector);
        shader.SetUniform("zenith", (Atmosphere.SkyMaterial?.Color ?? new(0.27f, 0.56f, 0.92f)).RgbaVector);
        shader.SetUniform("atmosphere", new Vector4(fogRange, seconds, skyBrightness));
    }

    private void DrawSky(Camera camera, in Matrix4x4 viewProjection)
    {
        ActivateShader(skyShader, camera, viewProjection);
        Matrix4x4.Invert(viewProjection, out Matrix4x4 toWorld);
        skyShader.SetUniform("clip_to_world", toWorld);
        townTextures.AssignTo(skyShader);
        skyShader.SetUniform("cloud_cover", new(1, 1, 1, Atmosphere.SkyMaterial?["clouds"] is > 0 and var cloudCover ? cloudCover : 0.5f));
        Rlgl.DisableBackfaceCulling();
        quads.Add(0, new(new(-1, -1, 0), default, 0), new(new(1, -1, 0), default, 0), new(new(1, 1, 0), default, 0), new(new(-1, 1, 0), default, 0));
        quads.Draw();
        Rlgl.EnableBackfaceCulling();
    }

    // Adds the quads that a camera draws, or those of the user interface if the camera is null.
    private void AddQuadLists(Camera? camera)
    {
        for (int i = 0; i < Display.QuadLists.Count; i++)
            if (Display.QuadLists[i].Camera == camera) AddQuadList(Display.QuadLists[i]);
    }

    private void AddQuadList(QuadList quadList)
    {
        foreach (ref readonly Quad quad in quadList.Quads)
        {
            float sideMargin = HasFullWidth(quad) ? Screen.SideMargin : 0;
            quads.Add(GpuTexture.GetTextureId(quad.Picture),
                CreateVertex(quadList, quad.A, quad.ColorBytes, sideMargin), CreateVertex(quadList, quad.B, quad.ColorBytes, sideMargin),
                CreateVertex(quadList, quad.C, quad.ColorBytes, sideMargin), CreateVertex(quadList, quad.D, quad.ColorBytes, sideMargin));
        }
    }

    // Whether a quad fills the width of the portrait area with a plain colour. Such backgrounds are extended to the whole window.
    private static bool HasFullWidth(in Quad quad)
    {
        float left = MathF.Min(quad.A.Position.X, quad.C.Position.X), right = MathF.Max(quad.A.Position.X, quad.C.Position.X);
        return quad.Picture is null or { Width: 1 } && left <= 1 && right >= Screen.Width - 1;
    }

    private static QuadBatch.Vertex CreateVertex(QuadList quadList, in QuadCorner corner, uint color, float sideMargin)
    {
        float offsetX = corner.Position.X <= 1 ? -sideMargin : corner.Position.X >= Screen.Width - 1 ? sideMargin : 0;
        var position = new Vector3(corner.Position.X + offsetX, corner.Position.Y, 0);
        return new(quadList.Camera is null ? position : Vector3.Transform(position, quadList.PixelsToWorld), corner.Uv, color);
    }

    private static bool HasSkeleton(MeshRenderer meshRenderer) => meshRenderer.Mesh!.SkinningData is not null && meshRenderer.Bones.Length > 0;

    // A range in the index buffer of a mesh.
    private readonly record struct IndexRange(int First, int Count)
    {
        public static IndexRange FromSlice(in GpuMesh.Slice slice) => new(slice.Start, slice.End - slice.Start);

        public IndexRange ExtendToSlice(in GpuMesh.Slice slice) => Count == 0 ? FromSlice(slice) : this with { Count = slice.End - First };
    }

    // A visible part of a mesh. VisibleRange contains the indices that are drawn, and HidingRange those that may hide the figure that the camera
    // follows.
    private readonly record struct VisiblePart(
        MeshRenderer MeshRenderer, uint VertexArray, SurfaceGroups Surfaces, Matrix4x4 Transform, float SortDistance, OcclusionKind Occlusion,
        IndexRange VisibleRange, IndexRange HidingRange)
    {
        public bool HasSkeleton => HasSkeleton(MeshRenderer);

        private bool HasOutline => MeshRenderer.OutlineColor.A > 0 && MeshRenderer.Material.ShaderName == "town";

        public bool IsDrawnIn(DrawPass pass) => pass switch
        {
            DrawPass.Solid => Occlusion != OcclusionKind.Whole && !HasOutline,
            DrawPass.Outlined => Occlusion != OcclusionKind.Whole && HasOutline,
            DrawPass.OccluderDepth => Occlusion == OcclusionKind.Whole,
            _ => Occlusion != OcclusionKind.None,
        };

        public bool LooksLike(in VisiblePart other) => VertexArray == other.VertexArray && !HasSkeleton
            && VisibleRange == other.VisibleRange && HidingRange == other.HidingRange
            && MeshRenderer.Material.Picture == other.MeshRenderer.Material.Picture && MeshRenderer.Material.Color == other.MeshRenderer.Material.Color;
    }

    // The passes in which the meshes of a frame are drawn. Objects with an outline are drawn after all outlines. Occluders are objects that hide the
    // hero. They are drawn first into the depth buffer, and then visibly.
    private enum DrawPass { Solid, Outlined, OccluderDepth, Occluders }
}
