using System.Numerics;
using Engine;
using Raylib_cs;
using Camera = Engine.Camera;
using Color = Engine.Color;

namespace Desktop;

/// <summary>Draws a frame: the scene as all cameras see it, and then the user interface.</summary>
internal sealed unsafe partial class Renderer
{
    // The time in the shaders restarts after so many seconds. Clouds and water are then in the same position as at the beginning. Without a restart
    // the time would become too imprecise after some days, because it is a float.
    private const double ShaderTimePeriod = 5000;

    private readonly (SurfaceGroups Kind, Shader Shader)[] townShaders;
    private readonly Shader figureShader = new("figure", "figure");
    private readonly Shader ghostShader = new("figure", "ghost");
    private readonly Shader transparentShader = new("figure", "clear");
    private readonly Shader skyShader = new("sky", "sky");
    private readonly Shader flatShader = new("flat", "flat");
    private readonly QuadBatch quads = new();
    private readonly TownTextures townTextures = new();
    private readonly Effects effects;
    private readonly FullWindowQuad fullWindowQuad = new();
    private readonly ScreenFade screenFade;
    private readonly DynamicResolution dynamicResolution = new();
    private readonly GpuPreloader gpuPreloader = new();

    // Shaders that the first frame doesn't need. They are compiled after it, one per frame.
    private readonly Queue<Shader> delayedShaders;

    // Artificial distances, by which meshes are sorted instead of their real distance from the camera. Shadows on the road count as farthest, because
    // they lie below all other transparent objects. Objects that look alike get the same distance, so that one draw call can draw them together.
    private const float RoadSpotDistance = 1e6f, RepeatedThingDistance = 1e5f;

    private readonly List<VisiblePart> visibleParts = [];
    private readonly HashSet<MeshRenderer> visibleDetails = [];

    // The transforms of the next draw call, each in three rows, and the number of rows.
    private readonly Vector4[] transforms = new Vector4[3 * Shader.MaxTransforms];
    private int transformRows;

    private readonly Vector4[] frustumPlanes = new Vector4[6];

    /// <param name="smooth">
    /// Whether edges are smoothed even with software rendering. This is slow, and only meant for pictures that are saved to a file.
    /// </param>
    internal Renderer(bool smooth = false)
    {
        effects = new(quads);
        screenFade = new(fullWindowQuad);
        Target = new(fullWindowQuad, inSoftware: !smooth && OpenGl.IsSoftwareRendering());
        GpuMesh.SplitsBySurface = Target.IsSoftwareRendering;
        // Software rendering must not wait for the refresh of the monitor, because AdaptResolution would count the waiting time as drawing time.
        if (Target.IsSoftwareRendering) Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        SurfaceGroups[] kinds = GpuMesh.SplitsBySurface ? Enum.GetValues<SurfaceGroups>() : [SurfaceGroups.All];
        townShaders = [.. kinds.Select(static kind => (kind, new Shader("town", "town", $"#define SURFACES {(int)kind}\n")))];
        delayedShaders = new([.. townShaders.Select(static one => one.Shader), figureShader, transparentShader, shadowShader, plainShader, ghostShader, fullWindowQuad.Shader]);
        // Meshes without texture coordinates, bones and weights use these default values.
        Vector4 defaultValue = Vector4.Zero;
        foreach (int location in (ReadOnlySpan<int>)[1, 6, 7])
            Rlgl.SetVertexAttributeDefault(location, &defaultValue, (int)ShaderAttributeDataType.Vec4, 4);
    }

    /// <summary>
    /// Waits until the textures of the town are loaded. Only tools need this. In the game the textures are ready before the first screen closes.
    /// </summary>
    internal void WaitForTextures() => townTextures.Wait();

    /// <summary>The meshes that the last camera could see, in the order of drawing, with their transforms to world coordinates.</summary>
    internal IEnumerable<(MeshRenderer View, Matrix4x4 Place)> VisibleMeshes => visibleParts.Select(static part => (part.MeshRenderer, part.Transform));

    internal RenderTarget Target { get; }

    /// <summary>The number of draw calls for the meshes of the last frame.</summary>
    internal int DrawCalls { get; private set; }

    /// <summary>Draws one frame into the whole window.</summary>
    internal void Draw()
    {
        DrawCalls = 0;
        Display.Update();
        Interpolation.ApplyInterpolation();
        GpuMesh.DeleteUnused();
        GpuTexture.DeleteUnused();
        // Quads that the window library has collected itself have to be drawn first.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);

        Target.Begin();
        bool showsSky = false;
        for (int i = 0; i < Camera.All.Count; i++)
        {
            showsSky |= SeesSky(Camera.All[i]);
            DrawCamera(Camera.All[i]);
        }

        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        if (Target.IsSoftwareRendering) Target.CopyToWindow(); // before the user interface, so that it is drawn in full resolution
        DrawUserInterface(dimsEdges: showsSky);
        screenFade.Draw();
        if (!Target.IsSoftwareRendering) Target.CopyToWindow();
        screenFade.Capture();
        PrepareNextFrames();

        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Interpolation.RestoreRealPlaces();
    }

    private void DrawUserInterface(bool dimsEdges)
    {
        flatShader.Use();
        // The portrait area may begin at half a pixel of the window. Its left edge is rounded, because the letters, which are aligned to whole pixels,
        // would otherwise be blurred.
        float left = MathF.Round(Screen.WindowArea.X * Display.PixelDensity) / Display.PixelDensity;
        flatShader.Set("view_projection", Matrix4x4.CreateOrthographicOffCenter(left, left + Screen.WindowArea.Width, Screen.Height, 0, -1, 1));
        if (dimsEdges) DimEdges();
        AddSheets(null);
        quads.Draw();
    }

    // Compiles a shader and uploads a mesh or texture that following frames will need. Doing this all at once would delay a frame.
    private void PrepareNextFrames()
    {
        if (Clock.FrameCount > 1)
        {
            townTextures.BeginLoading();
            if (delayedShaders.TryDequeue(out Shader? shader)) shader.Compile();
        }
        gpuPreloader.UploadNext();
    }

    /// <summary>With software rendering, adapts the resolution of the next frame to the speed of the processor.</summary>
    /// <param name="seconds">The duration of this frame.</param>
    internal void AdaptResolution(double seconds)
    {
        if (!Target.IsSoftwareRendering) return;
        if (DrawCalls > 0) dynamicResolution.AddFrameDuration(seconds, 1.0 / Clock.MaxFrameRate);
        Target.ResolutionScale = dynamicResolution.Share;
    }

    // Darkens the sides of windows that are wider than 2:1, because the perspective distorts the houses there. The darkness increases in several
    // strips.
    private void DimEdges()
    {
        const int stripCount = 8;
        const float relativeWidth = 0.28f, maxOpacity = 0.85f;
        float centerX = Screen.Width / 2f, halfWidth = Screen.WindowArea.Width / 2;
        for (int strip = 0; strip < stripCount; strip++)
        {
            // The distances of the strip's edges from the centre of the window. The last strip reaches to the edge of the window.
            float inner = Screen.Height * (1 + relativeWidth * strip / stripCount);
            float outer = strip == stripCount - 1 ? halfWidth : Screen.Height * (1 + relativeWidth * (strip + 1) / stripCount);
            if (inner >= halfWidth) return;
            uint innerColor = GetShade((float)strip / stripCount), outerColor = GetShade((strip + 1f) / stripCount);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                quads.Add(GpuTexture.GetTexture(null),
                    CreateCorner(side * inner, 0, innerColor), CreateCorner(side * inner, Screen.Height, innerColor),
                    CreateCorner(side * outer, Screen.Height, outerColor), CreateCorner(side * outer, 0, outerColor));
        }

        QuadBatch.Point CreateCorner(float offsetX, float y, uint color) => new(new(centerX + offsetX, y, 0), default, color);
        static uint GetShade(float fraction) => new Color(0.07f, 0.06f, 0.16f, maxOpacity * fraction * fraction * (3 - 2 * fraction)).RgbaBytes;
    }

    private void DrawCamera(Camera camera)
    {
        Rlgl.EnableDepthMask();
        // A camera without a background draws over the picture of the previous camera. Then only the depth buffer is cleared, because objects in that
        // picture would otherwise hide the objects of this camera.
        if (camera.Background == CameraBackground.Nothing) Rlgl.ColorMask(false, false, false, false);
        uint background = camera.BackgroundColor.RgbaBytes;
        Rlgl.ClearColor((byte)background, (byte)(background >> 8), (byte)(background >> 16), (byte)(background >> 24));
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);

        FindVisibleMeshes(camera);
        Matrix4x4 sight = GetViewProjection(camera);

        Rlgl.DisableColorBlend();
        DrawTown(camera, sight);
        Rlgl.EnableColorBlend();
        DrawShadows(camera, sight);
        if (SeesSky(camera)) DrawSky(camera, sight);
        DrawOutlines(camera, sight);
        DrawTown(camera, sight, DrawPass.Outlined);
        DrawAll(figureShader, "figure", camera, sight);
        DrawGhosts(camera, sight);
        DrawTransparent(camera, sight);
        DrawOccluders(camera, sight);
        Rlgl.DisableDepthTest();
        DrawAll(transparentShader, "over", camera, sight);
        Rlgl.EnableDepthTest();
    }

    /// <summary>
    /// Returns the matrix that transforms world coordinates to clip space. The depth of the camera's projection is from 0 to 1, but OpenGL needs -1
    /// to 1.
    /// </summary>
    internal static Matrix4x4 GetViewProjection(Camera camera) =>
        camera.WorldToCameraMatrix * GetProjection(camera) * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    private static bool SeesSky(Camera camera) => camera is { Background: CameraBackground.Sky, LayerMask: not 0 };

    // Returns the projection of a camera for the whole window. The camera itself is only configured for the portrait area.
    private static Matrix4x4 GetProjection(Camera camera) => camera.ProjectionMatrix * Matrix4x4.CreateScale(Screen.Width / Screen.WindowArea.Width, 1, 1);

    // ---- Visibility

    /// <summary>Finds all parts of meshes that a camera sees, and sorts them in the order of drawing.</summary>
    internal void FindVisibleMeshes(Camera camera)
    {
        visibleParts.Clear();
        camera.UpdateDrawDistance();
        UpdateFrustum(camera);
        var fade = OcclusionFade.ForCamera(camera);
        IReadOnlyList<MeshRenderer> all = MeshRenderer.All;
        for (int i = 0; i < all.Count; i++)
        {
            MeshRenderer meshRenderer = all[i];
            if (meshRenderer.Mesh is null || !camera.DrawsLayer(meshRenderer.Object.Layer) || IsHiddenDetail(meshRenderer)) continue;

            Matrix4x4 transform = HasSkeleton(meshRenderer)
                ? meshRenderer.Mesh.SkinningData!.InverseBindMatrices[0] * meshRenderer.Bones[0].ToWorld
                : meshRenderer.DrawTransform;
            foreach (GpuMesh.Part part in GpuMesh.GetOrCreate(meshRenderer.Mesh).Parts) AddIfVisible(meshRenderer, part, transform, camera.Object.Position, fade);
        }
        visibleParts.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        if (camera == Camera.Main) RememberVisibleDetails();
    }

    private void AddIfVisible(MeshRenderer meshRenderer, in GpuMesh.Part part, in Matrix4x4 transform, Vector3 cameraPosition, in OcclusionFade? fade)
    {
        bool hasSkeleton = HasSkeleton(meshRenderer);
        // Figures get a larger box, because their animations move arms and legs out of the original one.
        GpuMesh.Box box = hasSkeleton ? part.Box with { HalfSize = part.Box.HalfSize * 2 } : part.Box;
        if (!IsInView(box, transform)) return;
        IndexRange visibleRange = part.Slices.Length == 1 ? IndexRange.Of(part.Slices[0]) : FindVisibleSlices(part.Slices, transform);
        if (visibleRange.Count == 0) return;

        Vector3 center = Vector3.Transform(box.Center, transform);
        Occluder occlusion = fade?.GetOcclusion(center, part.Box, transform, hasSkeleton) ?? Occluder.None;
        IndexRange hidingRange = occlusion == Occluder.Street ? FindHidingSlices(part.Slices, transform, fade!.Value) : visibleRange;
        if (hidingRange.Count == 0) occlusion = Occluder.None;

        bool isRepeatedObject = part.Slices.Length == 1 && !hasSkeleton && meshRenderer.Material.ShaderName is "town" or "figure";
        float distance;
        if (meshRenderer.BlobShadowWidth > 0) distance = RoadSpotDistance + GpuTexture.GetTexture(meshRenderer.Material.Picture, tiles: true);
        else if (isRepeatedObject) distance = RepeatedThingDistance + part.VertexArray;
        else distance = Vector3.DistanceSquared(center, cameraPosition);
        visibleParts.Add(new(meshRenderer, part.VertexArray, part.Surfaces, transform, distance, occlusion, visibleRange, hidingRange));
    }

    // Whether a slow computer leaves out this detail. Details that are already visible stay until they are out of view, so that the player never sees
    // them disappear.
    private bool IsHiddenDetail(MeshRenderer view) => view.DetailLevel > 0 && Atmosphere.DetailReduction >= view.DetailLevel && !visibleDetails.Contains(view);

    private void RememberVisibleDetails()
    {
        visibleDetails.Clear();
        foreach (VisiblePart part in visibleParts)
            if (part.MeshRenderer.DetailLevel > 0) visibleDetails.Add(part.MeshRenderer);
    }

    // Whether fog is drawn. It stays on while the camera's draw distance is still decreasing to its new value, because the end of the visible town
    // could otherwise be seen.
    private static bool HasFog(Camera camera) => Atmosphere.HasFog || camera.DrawDistance > camera.Far;

    // Calculates the six planes of the view frustum. Points within the frustum have a positive distance from all of them. Fog that becomes opaque
    // before the end of the frustum shortens it.
    private void UpdateFrustum(Camera camera)
    {
        Matrix4x4 m = Matrix4x4.Transpose(camera.WorldToCameraMatrix * GetProjection(camera));
        var x = new Vector4(m.M11, m.M12, m.M13, m.M14);
        var y = new Vector4(m.M21, m.M22, m.M23, m.M24);
        var z = new Vector4(m.M31, m.M32, m.M33, m.M34);
        var w = new Vector4(m.M41, m.M42, m.M43, m.M44);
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

    private IndexRange FindVisibleSlices(GpuMesh.Slice[] slices, in Matrix4x4 place)
    {
        IndexRange all = default;
        foreach (GpuMesh.Slice slice in slices)
            if (IsInView(slice.Box, place)) all = all.With(slice);
        return all;
    }

    // Returns the range of the slices that may hide the figure that the camera follows.
    private static IndexRange FindHidingSlices(GpuMesh.Slice[] slices, in Matrix4x4 place, in OcclusionFade veil)
    {
        IndexRange all = default;
        foreach (GpuMesh.Slice slice in slices)
            if (veil.IsNearLine(slice.Box, place)) all = all.With(slice);
        return all;
    }

    private bool IsInView(in GpuMesh.Box box, in Matrix4x4 place)
    {
        Vector3 center = Vector3.Transform(box.Center, place);
        Vector3 x = new Vector3(place.M11, place.M12, place.M13) * box.HalfSize.X;
        Vector3 y = new Vector3(place.M21, place.M22, place.M23) * box.HalfSize.Y;
        Vector3 z = new Vector3(place.M31, place.M32, place.M33) * box.HalfSize.Z;
        foreach (Vector4 plane in frustumPlanes)
        {
            var normal = new Vector3(plane.X, plane.Y, plane.Z);
            // The distance from the centre to the corner that is farthest inside.
            float extent = MathF.Abs(Vector3.Dot(normal, x)) + MathF.Abs(Vector3.Dot(normal, y)) + MathF.Abs(Vector3.Dot(normal, z));
            if (Vector3.Dot(normal, center) + plane.W < -extent) return false;
        }
        return true;
    }

    // ---- Drawing

    private void DrawTown(Camera camera, in Matrix4x4 sight, DrawPass turn = DrawPass.Solid)
    {
        foreach ((SurfaceGroups kind, Shader shader) in townShaders) DrawAll(shader, "town", camera, sight, turn, kind);
    }

    // Draws all visible parts whose material has the given shader name. Consecutive parts that look alike are drawn together.
    private void DrawAll(Shader shader, string name, Camera camera, in Matrix4x4 sight, DrawPass turn = DrawPass.Solid, SurfaceGroups? surfaces = null)
    {
        int instanceCount = 0;
        VisiblePart lastPart = default;
        foreach (VisiblePart part in visibleParts)
        {
            if (part.MeshRenderer.Material.ShaderName != name || !part.IsDrawnIn(turn)) continue;
            if (surfaces is not null && part.Surfaces != surfaces) continue;

            if (lastPart.MeshRenderer is null)
            {
                BeginShader(shader, camera, sight);
                townTextures.Bind(shader);
            }
            else if (instanceCount == Shader.MaxTransforms || !part.LooksLike(lastPart))
            {
                DrawInstances(shader, lastPart, instanceCount, turn);
                instanceCount = 0;
            }
            if (instanceCount++ == 0) transformRows = 0;
            AddTransforms(part);
            lastPart = part;
        }
        if (instanceCount > 0) DrawInstances(shader, lastPart, instanceCount, turn);
    }

    // Draws invulnerable figures, which are half transparent. The first pass only writes to the depth buffer, so that the town is visible through a
    // ghost, but not one part of the ghost through another.
    private void DrawGhosts(Camera camera, in Matrix4x4 sight)
    {
        Rlgl.ColorMask(false, false, false, false);
        DrawAll(ghostShader, "ghost", camera, sight);
        Rlgl.ColorMask(true, true, true, true);
        DrawAll(ghostShader, "ghost", camera, sight);
    }

    // Draws half transparent everything that hides the hero. As with ghosts, the first pass only writes to the depth buffer. It leaves out the
    // streets, because they are large.
    private void DrawOccluders(Camera camera, in Matrix4x4 sight)
    {
        Rlgl.ColorMask(false, false, false, false);
        DrawTown(camera, sight, DrawPass.OccluderDepth);
        DrawAll(figureShader, "figure", camera, sight, DrawPass.OccluderDepth);
        Rlgl.ColorMask(true, true, true, true);
        DrawTown(camera, sight, DrawPass.Occluders);
        DrawAll(figureShader, "figure", camera, sight, DrawPass.Occluders);
    }

    private void DrawTransparent(Camera camera, in Matrix4x4 sight)
    {
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        visibleParts.Reverse();
        DrawAll(transparentShader, "clear", camera, sight);

        flatShader.Use();
        flatShader.Set("view_projection", sight);
        effects.Add(camera);
        AddSheets(camera);
        quads.Draw();
        if (effects.AddParticles(camera, glowing: true))
        {
            flatShader.Set("glow", new Vector4(0.5f));
            quads.Draw();
            flatShader.Set("glow", Vector4.Zero);
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    // Draws one or several objects that look alike with one draw call (instancing).
    private void DrawInstances(Shader shader, in VisiblePart look, int things, DrawPass turn = DrawPass.Solid)
    {
        Shader.Set(shader.OcclusionLocation, new(turn >= DrawPass.OccluderDepth ? 1 : 0, look.Occlusion == Occluder.Street ? 1 : 0, 0, 0));
        fixed (Vector4* start = transforms) Shader.Set(shader.TransformsLocation, start, transformRows);
        Shader.Set(shader.TintLocation, look.MeshRenderer.Material.Color.RgbaVector);
        Rlgl.EnableTexture(GpuTexture.GetTexture(look.MeshRenderer.Material.Picture, tiles: true));
        Rlgl.EnableVertexArray(look.VertexArray);
        IndexRange stretch = turn == DrawPass.Occluders ? look.HidingRange : look.VisibleRange;
        Rlgl.DrawVertexArrayElementsInstanced(stretch.First, stretch.Count, null, things);
        DrawCalls++;
    }

    // Adds the transform of an object, or those of all bones of a figure.
    private void AddTransforms(in VisiblePart next)
    {
        if (!next.HasSkeleton)
        {
            AddTransform(next.Transform);
            return;
        }
        SkinningData skin = next.MeshRenderer.Mesh!.SkinningData!;
        SceneObject[] skeleton = next.MeshRenderer.Bones;
        for (int i = 0; i < Math.Min(skeleton.Length, Shader.MaxTransforms); i++) AddTransform(skin.InverseBindMatrices[i] * skeleton[i].ToWorld);
    }

    private void AddTransform(in Matrix4x4 place)
    {
        transforms[transformRows++] = new(place.M11, place.M21, place.M31, place.M41);
        transforms[transformRows++] = new(place.M12, place.M22, place.M32, place.M42);
        transforms[transformRows++] = new(place.M13, place.M23, place.M33, place.M43);
    }

    private static void BeginShader(Shader shader, Camera camera, in Matrix4x4 sight)
    {
        shader.Use();
        shader.Set("view_projection", sight);
        shader.Set("camera_position", new(camera.Object.Position, 1));
        shader.Set("followed_figure", OcclusionFade.ForCamera(camera) is { } veil ? new(veil.Subject, veil.LineEnd) : default);
        shader.Set("sun_direction", new(Atmosphere.SunDirection, 0));
        shader.Set("sun", Atmosphere.SunColor.RgbaVector);
        shader.Set("ambient", Atmosphere.AmbientColor.RgbaVector);
        shader.Set("horizon", Atmosphere.FogColor.RgbaVector);
        shader.Set("zenith", (Atmosphere.SkyMaterial?.Color ?? new(0.27f, 0.56f, 0.92f)).RgbaVector);
        float brightness = Atmosphere.SkyMaterial?["_Exposure"] ?? 1;
        float now = (float)(Clock.SceneTime % ShaderTimePeriod);
        shader.Set("atmosphere", HasFog(camera) ? new(Atmosphere.FogStartDistance, Atmosphere.FogEndDistance, now, brightness) : new(0, 0, now, brightness));
    }

    private void DrawSky(Camera camera, in Matrix4x4 sight)
    {
        BeginShader(skyShader, camera, sight);
        Matrix4x4.Invert(sight, out Matrix4x4 back);
        skyShader.Set("clip_to_world", back);
        townTextures.Bind(skyShader);
        skyShader.Set("cloud_cover", new(1, 1, 1, Atmosphere.SkyMaterial?["clouds"] is > 0 and var cover ? cover : 0.5f));
        Rlgl.DisableBackfaceCulling();
        quads.Add(0, new(new(-1, -1, 0), default, 0), new(new(1, -1, 0), default, 0), new(new(1, 1, 0), default, 0), new(new(-1, 1, 0), default, 0));
        quads.Draw();
        Rlgl.EnableBackfaceCulling();
    }

    private void AddSheets(Camera? camera)
    {
        for (int i = 0; i < Display.QuadLists.Count; i++)
            if (Display.QuadLists[i].Camera == camera) Add(Display.QuadLists[i]);
    }

    private void Add(QuadList sheet)
    {
        foreach (ref readonly Quad quad in sheet.Quads)
        {
            float beyond = HasFullWidth(quad) ? Screen.SideMargin : 0;
            quads.Add(GpuTexture.GetTexture(quad.Picture),
                Point(sheet, quad.A, quad.Color, beyond), Point(sheet, quad.B, quad.Color, beyond),
                Point(sheet, quad.C, quad.Color, beyond), Point(sheet, quad.D, quad.Color, beyond));
        }
    }

    // Whether a quad has a plain colour and the full width of the portrait area, such as the background of a screen. Such quads are extended to the
    // whole window.
    private static bool HasFullWidth(in Quad quad) =>
        quad.Picture is null or { Width: 1 } && MathF.Min(quad.A.Position.X, quad.C.Position.X) <= 1 && MathF.Max(quad.A.Position.X, quad.C.Position.X) >= Screen.Width - 1;

    private static QuadBatch.Point Point(QuadList sheet, in Corner corner, uint color, float beyond)
    {
        float outwards = corner.Position.X <= 1 ? -beyond : corner.Position.X >= Screen.Width - 1 ? beyond : 0;
        var at = new Vector3(corner.Position.X + outwards, corner.Position.Y, 0);
        return new(sheet.Camera is null ? at : Vector3.Transform(at, sheet.ToWorld), corner.Uv, color);
    }

    private static bool HasSkeleton(MeshRenderer view) => view.Mesh!.SkinningData is not null && view.Bones.Length > 0;

    // A range in the index buffer of a mesh.
    private readonly record struct IndexRange(int First, int Count)
    {
        public static IndexRange Of(in GpuMesh.Slice slice) => new(slice.First, slice.End - slice.First);

        public IndexRange With(in GpuMesh.Slice next) => Count == 0 ? Of(next) : this with { Count = next.End - First };
    }

    // A visible part of a mesh. VisibleRange contains the indices that are drawn, and HidingRange those that may hide the figure that the camera
    // follows.
    private readonly record struct VisiblePart(
        MeshRenderer MeshRenderer, uint VertexArray, SurfaceGroups Surfaces, Matrix4x4 Transform, float Distance, Occluder Occlusion, IndexRange VisibleRange, IndexRange HidingRange)
    {
        public bool HasSkeleton => HasSkeleton(MeshRenderer);

        private bool Outlined => MeshRenderer.OutlineColor.A > 0 && MeshRenderer.Material.ShaderName == "town";

        public bool IsDrawnIn(DrawPass turn) => turn switch
        {
            DrawPass.Solid => Occlusion != Occluder.Whole && !Outlined,
            DrawPass.Outlined => Occlusion != Occluder.Whole && Outlined,
            DrawPass.OccluderDepth => Occlusion == Occluder.Whole,
            _ => Occlusion != Occluder.None,
        };

        public bool LooksLike(in VisiblePart other) => VertexArray == other.VertexArray && !HasSkeleton && VisibleRange == other.VisibleRange && HidingRange == other.HidingRange
            && MeshRenderer.Material.Picture == other.MeshRenderer.Material.Picture && MeshRenderer.Material.Color == other.MeshRenderer.Material.Color;
    }

    // The passes in which the meshes of a frame are drawn. Objects with an outline are drawn after all outlines, and objects that hide the hero after
    // everything else, first into the depth buffer and then visibly.
    private enum DrawPass { Solid, Outlined, OccluderDepth, Occluders }
}
