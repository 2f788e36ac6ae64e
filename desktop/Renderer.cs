using System.Numerics;
using Engine;
using Raylib_cs;
using Camera = Engine.Camera;
using Color = Engine.Color;

namespace Desktop;

/// <summary>Draws the scene with all cameras, and then the panels.</summary>
internal sealed unsafe partial class Renderer
{
    // The time in the shaders restarts after so many seconds, when clouds and water are where they were. It is a float, which would become too
    // imprecise after some days.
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

    /// <summary>Shaders that the first frame doesn't need. They are compiled afterwards, one per frame.</summary>
    private readonly Queue<Shader> delayedShaders;

    // Sort distances. Spots on the road count as farthest, because they lie below all other transparent things. Things that look alike get the same
    // distance, so that one draw call can draw them together.
    private const float RoadSpotDistance = 1e6f, RepeatedThingDistance = 1e5f;

    private readonly List<VisiblePart> visibleParts = [];
    private readonly HashSet<MeshRenderer> visibleDetails = [];
    private readonly Vector4[] transforms = new Vector4[3 * Shader.MaxTransforms];
    private readonly Vector4[] frustumPlanes = new Vector4[6];
    private int transformRows;

    /// <param name="smooth">
    /// Whether edges are smoothed even with software rendering. This is slow, and meant for pictures that are saved to a file.
    /// </param>
    internal Renderer(bool smooth = false)
    {
        effects = new(quads);
        (screenFade, Target) = (new(fullWindowQuad), new(fullWindowQuad, inSoftware: !smooth && OpenGl.IsSoftwareRendering()));
        GpuMesh.SplitsBySurface = Target.IsSoftwareRendering;
        // Without this the wait for the screen's refresh would be measured as drawing time.
        if (Target.IsSoftwareRendering) Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        SurfaceGroups[] kinds = GpuMesh.SplitsBySurface ? Enum.GetValues<SurfaceGroups>() : [SurfaceGroups.All];
        townShaders = [.. kinds.Select(static kind => (kind, new Shader("town", "town", $"#define SURFACES {(int)kind}\n")))];
        delayedShaders = new([.. townShaders.Select(static one => one.Shader), figureShader, transparentShader, shadowShader, plainShader, ghostShader, fullWindowQuad.Shader]);
        // Default values for meshes without texture coordinates, bones and weights.
        Vector4 none = Vector4.Zero;
        foreach (int place in (ReadOnlySpan<int>)[1, 6, 7])
            Rlgl.SetVertexAttributeDefault(place, &none, (int)ShaderAttributeDataType.Vec4, 4);
    }

    /// <summary>
    /// Waits until the textures of the town are loaded. The game doesn't need this, because they are ready before its first screen closes.
    /// </summary>
    internal void WaitForTextures() => townTextures.Wait();

    /// <summary>The meshes that were visible to the last camera, from near to far.</summary>
    internal IEnumerable<(MeshRenderer View, Matrix4x4 Place)> VisibleMeshes => visibleParts.Select(s => (View: s.MeshRenderer, s.Transform));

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
        // The window library may have collected quads of its own, which have to be drawn first.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);

        Target.Begin();
        bool outside = false;
        for (int i = 0; i < Camera.All.Count; i++)
        {
            outside |= SeesSky(Camera.All[i]);
            Draw(Camera.All[i]);
        }

        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        if (Target.IsSoftwareRendering) Target.CopyToWindow(); // before the panels, so that these are drawn in full resolution
        flatShader.Use();
        // Rounded, because letters are aligned to whole pixels but the upright picture may begin at half a pixel.
        float left = MathF.Round(Screen.WindowArea.X * Display.PixelDensity) / Display.PixelDensity;
        flatShader.Set("sight", Matrix4x4.CreateOrthographicOffCenter(left, left + Screen.WindowArea.Width, Screen.Height, 0, -1, 1));
        if (outside) DimEdges();
        AddSheets(null);
        quads.Draw();
        screenFade.Draw();
        if (!Target.IsSoftwareRendering) Target.CopyToWindow();
        screenFade.Capture();

        if (Clock.FrameCount > 1)
        {
            townTextures.BeginLoading();
            if (delayedShaders.TryDequeue(out Shader? next)) next.Compile();
        }
        gpuPreloader.UploadNext();

        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Interpolation.RestoreRealPlaces();
    }

    /// <summary>With software rendering, adapts the resolution of the next frame to the speed of the processor.</summary>
    /// <param name="seconds">The time that this frame has taken.</param>
    internal void AdaptResolution(double seconds)
    {
        if (!Target.IsSoftwareRendering) return;
        if (DrawCalls > 0) dynamicResolution.AddFrameDuration(seconds, 1.0 / Clock.MaxFrameRate);
        Target.ResolutionScale = dynamicResolution.Share;
    }

    // Darkens the sides of windows that are wider than 2:1, because the perspective stretches the houses there.
    private void DimEdges()
    {
        const int steps = 8;
        const float width = 0.28f, darkest = 0.85f;
        float middle = Screen.Width / 2f, half = Screen.WindowArea.Width / 2;
        for (int step = 0; step < steps; step++)
        {
            float from = Screen.Height * (1 + width * step / steps), to = step == steps - 1 ? half : Screen.Height * (1 + width * (step + 1) / steps);
            if (from >= half) return;
            uint inner = Shade((float)step / steps), outer = Shade((step + 1f) / steps);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                quads.Add(GpuTexture.GetTexture(null), At(side * from, 0, inner), At(side * from, Screen.Height, inner), At(side * to, Screen.Height, outer), At(side * to, 0, outer));
        }

        QuadBatch.Point At(float aside, float down, uint color) => new(new(middle + aside, down, 0), default, color);
        static uint Shade(float part) => new Color(0.07f, 0.06f, 0.16f, darkest * part * part * (3 - 2 * part)).RgbaBytes;
    }

    private void Draw(Camera camera)
    {
        Rlgl.EnableDepthMask();
        Color ground = camera.BackgroundColor;
        // A camera without a background draws over the picture of the previous camera. Only the depth is cleared, so that nothing there hides its
        // objects.
        if (camera.Background == CameraBackground.Nothing) Rlgl.ColorMask(false, false, false, false);
        uint bytes = ground.RgbaBytes;
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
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
    /// Returns the matrix from world coordinates to clip space. The game's projection has a depth from 0 to 1, but OpenGL needs -1 to 1.
    /// </summary>
    internal static Matrix4x4 GetViewProjection(Camera camera) =>
        camera.WorldToCameraMatrix * GetProjection(camera) * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    private static bool SeesSky(Camera camera) => camera is { Background: CameraBackground.Sky, LayerMask: not 0 };

    // The projection is widened if the window is wider than the upright picture, for which the camera is set up.
    private static Matrix4x4 GetProjection(Camera camera) => camera.ProjectionMatrix * Matrix4x4.CreateScale(Screen.Width / Screen.WindowArea.Width, 1, 1);

    // ---- Visibility

    internal void FindVisibleMeshes(Camera camera)
    {
        visibleParts.Clear();
        camera.UpdateDrawDistance();
        UpdateFrustum(camera);
        Vector3 eye = camera.Object.Position;
        var veil = OcclusionFade.ForCamera(camera);
        IReadOnlyList<MeshRenderer> all = MeshRenderer.All;
        for (int i = 0; i < all.Count; i++)
        {
            MeshRenderer next = all[i];
            if (next.Mesh is null || !camera.DrawsLayer(next.Object.Layer) || IsHiddenDetail(next)) continue;

            bool boned = HasSkeleton(next);
            Matrix4x4 place = boned ? next.Mesh.SkinningData!.InverseBindMatrices[0] * next.Bones[0].ToWorld : next.DrawTransform;
            foreach (GpuMesh.Part part in GpuMesh.GetOrCreate(next.Mesh).Parts)
            {
                // Figures get a larger box, because their animations move arms and legs out of the original one.
                GpuMesh.Box box = boned ? part.Box with { HalfSize = part.Box.HalfSize * 2 } : part.Box;
                if (!IsInView(box, place)) continue;
                IndexRange shown = part.Slices.Length == 1 ? IndexRange.Of(part.Slices[0]) : FindVisibleSlices(part.Slices, place);
                if (shown.Count == 0) continue;
                Vector3 middle = Vector3.Transform(box.Center, place);
                Occluder cover = veil?.GetOcclusion(middle, part.Box, place, boned) ?? Occluder.None;
                IndexRange covers = cover == Occluder.Street ? FindHidingSlices(part.Slices, place, veil!.Value) : shown;
                if (covers.Count == 0) cover = Occluder.None;
                // Solid things that look alike also get the same distance, behind the streets.
                float distance = next.BlobShadowWidth > 0 ? RoadSpotDistance + GpuTexture.GetTexture(next.Material.Picture, tiles: true)
                    : part.Slices.Length == 1 && !boned && next.Material.ShaderName is "town" or "figure" ? RepeatedThingDistance + part.VertexArray
                    : Vector3.DistanceSquared(middle, eye);
                visibleParts.Add(new(next, part.VertexArray, part.Surfaces, place, distance, cover, shown, covers));
            }
        }
        visibleParts.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        if (camera == Camera.Main) RememberVisibleDetails();
    }

    // Details that are visible stay until they are out of view, so that nothing disappears before the player's eyes.
    private bool IsHiddenDetail(MeshRenderer view) => view.DetailLevel > 0 && Atmosphere.DetailReduction >= view.DetailLevel && !visibleDetails.Contains(view);

    private void RememberVisibleDetails()
    {
        visibleDetails.Clear();
        foreach (VisiblePart one in visibleParts)
            if (one.MeshRenderer.DetailLevel > 0) visibleDetails.Add(one.MeshRenderer);
    }

    // Fog stays on while the draw distance is still shrinking to a lower value. Otherwise the end of the town would become visible at once.
    private static bool HasFog(Camera camera) => Atmosphere.HasFog || camera.DrawDistance > camera.Far;

    // Computes the six planes of the view frustum for culling. Inside, all distances are positive. If there is fog, the frustum ends where it gets
    // opaque.
    private void UpdateFrustum(Camera camera)
    {
        Matrix4x4 m = Matrix4x4.Transpose(camera.WorldToCameraMatrix * GetProjection(camera));
        var x = new Vector4(m.M11, m.M12, m.M13, m.M14);
        var y = new Vector4(m.M21, m.M22, m.M23, m.M24);
        var z = new Vector4(m.M31, m.M32, m.M33, m.M34);
        var w = new Vector4(m.M41, m.M42, m.M43, m.M44);
        (frustumPlanes[0], frustumPlanes[1], frustumPlanes[2], frustumPlanes[3], frustumPlanes[4], frustumPlanes[5]) = (w + x, w - x, w + y, w - y, z, w - z);
        Vector3 ahead = camera.Object.Forward;
        if (HasFog(camera)) frustumPlanes[5] = new(-ahead, Vector3.Dot(ahead, camera.Object.Position) + Math.Min(Atmosphere.FogEndDistance, camera.DrawDistance));
    }

    private IndexRange FindVisibleSlices(GpuMesh.Slice[] slices, in Matrix4x4 place)
    {
        IndexRange all = default;
        foreach (GpuMesh.Slice slice in slices)
            if (IsInView(slice.Box, place)) all = all.With(slice);
        return all;
    }

    private static IndexRange FindHidingSlices(GpuMesh.Slice[] slices, in Matrix4x4 place, in OcclusionFade veil)
    {
        IndexRange all = default;
        foreach (GpuMesh.Slice slice in slices)
            if (veil.IsNearLine(slice.Box, place)) all = all.With(slice);
        return all;
    }

    private bool IsInView(in GpuMesh.Box box, in Matrix4x4 place)
    {
        Vector3 middle = Vector3.Transform(box.Center, place);
        Vector3 x = new Vector3(place.M11, place.M12, place.M13) * box.HalfSize.X;
        Vector3 y = new Vector3(place.M21, place.M22, place.M23) * box.HalfSize.Y;
        Vector3 z = new Vector3(place.M31, place.M32, place.M33) * box.HalfSize.Z;
        foreach (Vector4 edge in frustumPlanes)
        {
            var inwards = new Vector3(edge.X, edge.Y, edge.Z);
            float most = MathF.Abs(Vector3.Dot(inwards, x)) + MathF.Abs(Vector3.Dot(inwards, y)) + MathF.Abs(Vector3.Dot(inwards, z));
            if (Vector3.Dot(inwards, middle) + edge.W < -most) return false;
        }
        return true;
    }

    // ---- Drawing

    private void DrawTown(Camera camera, in Matrix4x4 sight, DrawPass turn = DrawPass.Solid)
    {
        foreach ((SurfaceGroups kind, Shader shader) in townShaders) DrawAll(shader, "town", camera, sight, turn, kind);
    }

    private void DrawAll(Shader shader, string name, Camera camera, in Matrix4x4 sight, DrawPass turn = DrawPass.Solid, SurfaceGroups? only = null)
    {
        int alike = 0;
        VisiblePart last = default;
        foreach (VisiblePart next in visibleParts)
        {
            if (next.MeshRenderer.Material.ShaderName != name || !next.IsDrawnIn(turn) || only is { } kind && next.Surfaces != kind) continue;
            if (last.MeshRenderer is null)
            {
                BeginShader(shader, camera, sight);
                townTextures.Bind(shader);
            }
            else if (alike == Shader.MaxTransforms || !next.LooksLike(last))
            {
                Draw(shader, last, alike, turn);
                alike = 0;
            }
            if (alike++ == 0) transformRows = 0;
            AddTransforms(next);
            last = next;
        }
        if (alike > 0) Draw(shader, last, alike, turn);
    }

    // The depth is drawn first, so that the town is visible through a ghost, but not one part of the ghost through another.
    private void DrawGhosts(Camera camera, in Matrix4x4 sight)
    {
        Rlgl.ColorMask(false, false, false, false);
        DrawAll(ghostShader, "ghost", camera, sight);
        Rlgl.ColorMask(true, true, true, true);
        DrawAll(ghostShader, "ghost", camera, sight);
    }

    // Draws everything that hides the hero half transparent over what is behind it. The depth is drawn first here too, except for streets, which are
    // large.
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
        flatShader.Set("sight", sight);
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

    /// <summary>Draws several things that look alike with one draw call (instancing).</summary>
    private void Draw(Shader shader, in VisiblePart look, int things, DrawPass turn = DrawPass.Solid)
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

    // Adds the transform of a thing, or those of all bones of a figure.
    private void AddTransforms(in VisiblePart next)
    {
        if (!next.HasSkeleton)
        {
            AddTransforms(next.Transform);
            return;
        }
        SkinningData skin = next.MeshRenderer.Mesh!.SkinningData!;
        SceneObject[] skeleton = next.MeshRenderer.Bones;
        for (int i = 0; i < Math.Min(skeleton.Length, Shader.MaxTransforms); i++) AddTransforms(skin.InverseBindMatrices[i] * skeleton[i].ToWorld);
    }

    private void AddTransforms(in Matrix4x4 place)
    {
        transforms[transformRows++] = new(place.M11, place.M21, place.M31, place.M41);
        transforms[transformRows++] = new(place.M12, place.M22, place.M32, place.M42);
        transforms[transformRows++] = new(place.M13, place.M23, place.M33, place.M43);
    }

    private static void BeginShader(Shader shader, Camera camera, in Matrix4x4 sight)
    {
        shader.Use();
        shader.Set("sight", sight);
        shader.Set("eye", new(camera.Object.Position, 1));
        shader.Set("subject", OcclusionFade.ForCamera(camera) is { } veil ? new(veil.Subject, veil.LineEnd) : default);
        shader.Set("sunlight", new(Atmosphere.SunDirection, 0));
        shader.Set("sun", Atmosphere.SunColor.RgbaVector);
        shader.Set("ambient", Atmosphere.AmbientColor.RgbaVector);
        shader.Set("horizon", Atmosphere.FogColor.RgbaVector);
        shader.Set("zenith", (Atmosphere.SkyMaterial?.Color ?? new(0.27f, 0.56f, 0.92f)).RgbaVector);
        float brightness = Atmosphere.SkyMaterial?["_Exposure"] ?? 1;
        float now = (float)(Clock.SceneTime % ShaderTimePeriod);
        shader.Set("air", HasFog(camera) ? new(Atmosphere.FogStartDistance, Atmosphere.FogEndDistance, now, brightness) : new(0, 0, now, brightness));
    }

    private void DrawSky(Camera camera, in Matrix4x4 sight)
    {
        BeginShader(skyShader, camera, sight);
        Matrix4x4.Invert(sight, out Matrix4x4 back);
        skyShader.Set("back", back);
        townTextures.Bind(skyShader);
        skyShader.Set("cover", new(1, 1, 1, Atmosphere.SkyMaterial?["clouds"] is > 0 and var cover ? cover : 0.5f));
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

    // Whether a quad has a plain colour and the full width of the upright picture, such as the backdrop of a dialog. It is extended to the whole
    // window.
    private static bool HasFullWidth(in Quad quad) =>
        quad.Picture is null or { Width: 1 } && MathF.Min(quad.A.Position.X, quad.C.Position.X) <= 1 && MathF.Max(quad.A.Position.X, quad.C.Position.X) >= Screen.Width - 1;

    private static QuadBatch.Point Point(QuadList sheet, in Corner corner, uint color, float beyond)
    {
        float outwards = corner.Position.X <= 1 ? -beyond : corner.Position.X >= Screen.Width - 1 ? beyond : 0;
        var at = new Vector3(corner.Position.X + outwards, corner.Position.Y, 0);
        return new(sheet.Camera is null ? at : Vector3.Transform(at, sheet.ToWorld), corner.Uv, color);
    }

    private static bool HasSkeleton(MeshRenderer view) => view.Mesh!.SkinningData is not null && view.Bones.Length > 0;

    /// <summary>A range of indices.</summary>
    private readonly record struct IndexRange(int First, int Count)
    {
        public static IndexRange Of(in GpuMesh.Slice slice) => new(slice.First, slice.End - slice.First);

        public IndexRange With(in GpuMesh.Slice next) => Count == 0 ? Of(next) : this with { Count = next.End - First };
    }

    /// <summary>
    /// A visible part of a mesh: the range of indices that is drawn (<c>VisibleRange</c>), and the range that may hide the hero (<c>HidingRange</c>).
    /// </summary>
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

    /// <summary>
    /// The passes of a frame. Things with an outline are drawn after the outlines, and things that hide the hero after everything else.
    /// </summary>
    private enum DrawPass { Solid, Outlined, OccluderDepth, Occluders }
}
