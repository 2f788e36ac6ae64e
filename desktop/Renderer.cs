using System.Numerics;
using Engine;
using Raylib_cs;
using Camera = Engine.Camera;
using Color = Engine.Color;

namespace Desktop;

/// <summary>Draws a frame: the scene as all cameras see it, and then the user interface.</summary>
internal sealed unsafe partial class Renderer
{
    // The time in the shaders restarts from 0 after this period, because a float would become too imprecise. The restart is hardly visible, because
    // clouds and ripples repeat after the same period.
    private const double ShaderTimePeriodSeconds = 5000;

    // Software rendering calculates vertices on one thread, and pixels on all others. The pixels are only begun after a flush, so without it most processor
    // cores would wait for the vertices of the whole frame. More flushes would need more time than they save.
    private const int DrawCallsPerFlush = 12;

    private readonly (SurfaceGroups Surfaces, Shader Shader)[] townShaders;
    private readonly Shader figureShader = new("figure", "figure");
    private readonly Shader invulnerableFigureShader = new("figure", "ghost");
    private readonly Shader transparentShader = new("figure", "clear");
    private readonly Shader skyShader = new("sky", "sky");
    private readonly Shader quadShader = new("flat", "flat");
    private readonly QuadBatch quadBatch = new();
    private readonly TownTextures townTextures = new();
    private readonly EffectsRenderer effectsRenderer;
    private readonly FullWindowQuad fullWindowQuad = new();
    private readonly ScreenFade screenFade;
    private readonly DynamicResolution dynamicResolution = new();
    private readonly GpuPreloader gpuPreloader = new();

    // Shaders that the first frame doesn't need. These shaders are compiled later, one per frame.
    private readonly Queue<Shader> shadersToCompileLater;

    // The transforms for the next draw call. Each of them takes three rows.
    private readonly Vector4[] drawCallTransformRows = new Vector4[3 * Shader.MaxTransformsPerDrawCall];
    private int transformRowCount;

    private bool areShadersPrepared;

    /// <param name="forcesAntialiasing">
    /// Whether to smooth edges even with software rendering. This is slow, and only meant for pictures that are saved to a file.
    /// </param>
    internal Renderer(bool forcesAntialiasing = false)
    {
        effectsRenderer = new(quadBatch);
        screenFade = new(fullWindowQuad);
        Target = new(fullWindowQuad, isSoftwareRendering: !forcesAntialiasing && OpenGl.IsSoftwareRendering());
        GpuMesh.SplitsMeshesBySurface = Target.IsSoftwareRendering;
        GpuTexture.UsesAnisotropicFiltering = !Target.IsSoftwareRendering;
        // Software rendering must not wait for the refresh of the monitor, because AdaptResolution would count the waiting time as drawing time.
        if (Target.IsSoftwareRendering) Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        // Walls are drawn first, because they hide most of the other surfaces, whose shaders take longer.
        SurfaceGroups[] surfaceGroups = !GpuMesh.SplitsMeshesBySurface ? [SurfaceGroups.All]
            : [SurfaceGroups.DaylightWalls, SurfaceGroups.Walls, SurfaceGroups.Ground, SurfaceGroups.Windows, SurfaceGroups.Plants, SurfaceGroups.All];
        townShaders = [.. surfaceGroups.Select(static surfaces => (surfaces, new Shader("town", "town", $"#define SURFACES {(int)surfaces}\n")))];
        shadersToCompileLater = new(
        [
            .. townShaders.Select(static entry => entry.Shader),
            figureShader, transparentShader, shadowShader, outlineShader, invulnerableFigureShader, fullWindowQuad.Shader,
        ]);
        // The default texture coordinates, bones and weights for meshes without them.
        Vector4 defaultValue = Vector4.Zero;
        foreach (int location in (ReadOnlySpan<int>)[1, 6, 7])
            Rlgl.SetVertexAttributeDefault(location, &defaultValue, (int)ShaderAttributeDataType.Vec4, 4);
    }

    /// <summary>Waits until the textures of the town are loaded. Only tools need this.</summary>
    internal void WaitForTextures() => townTextures.WaitUntilLoaded();

    internal RenderTarget Target { get; }

    /// <summary>The number of draw calls for the meshes of the last frame.</summary>
    internal int DrawCallCount { get; private set; }

    /// <summary>Draws one frame into the whole window.</summary>
    internal void DrawFrame()
    {
        DrawCallCount = 0;
        UserInterface.UpdateQuadLists();
        MotionInterpolation.ApplyInterpolatedTransforms();
        GpuMesh.DeleteUnusedBuffers();
        GpuTexture.DeleteUnusedTextures();
        // The window library may have collected quads of its own, which have to be drawn first.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);

        bool showsSky = false;
        for (int i = 0; i < Camera.ActiveCameras.Count; i++) showsSky |= CanSeeSky(Camera.ActiveCameras[i]);
        Target.BeginDrawing(showsTown: showsSky);
        for (int i = 0; i < Camera.ActiveCameras.Count; i++) DrawCameraView(Camera.ActiveCameras[i]);

        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        if (Target.IsSoftwareRendering) Target.CopyToWindow(); // before the user interface, so that it is drawn in full resolution
        DrawUserInterface(dimsWindowSides: showsSky);
        screenFade.DrawPreviousScreen();
        if (!Target.IsSoftwareRendering) Target.CopyToWindow();
        screenFade.CaptureFrameIfNeeded();
        LoadResourcesForNextFrames();

        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        MotionInterpolation.RestoreActualTransforms();
    }

    private void DrawUserInterface(bool dimsWindowSides)
    {
        quadShader.Use();
        // The left edge is rounded to whole pixels, because text would otherwise be blurred.
        float left = MathF.Round(Screen.WindowArea.X * UserInterface.WindowPixelsPerScreenPixel) / UserInterface.WindowPixelsPerScreenPixel;
        quadShader.SetUniform("view_projection", Matrix4x4.CreateOrthographicOffCenter(left, left + Screen.WindowArea.Width, Screen.Height, 0, -1, 1));
        if (dimsWindowSides) DimWindowSides();
        AddQuadLists(null);
        quadBatch.Draw();
    }

    // Prepares one shader and one mesh or texture for later frames. Preparing all of them at once would delay a frame.
    private void LoadResourcesForNextFrames()
    {
        if (Clock.FrameCount > 1)
        {
            townTextures.BeginLoading();
            if (shadersToCompileLater.TryDequeue(out Shader? shader)) shader.Compile();
        }
        gpuPreloader.UploadNextMeshAndPicture();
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
        const float gradientWidthInScreenHeights = 0.28f, maxOpacity = 0.85f;
        float centerX = Screen.Width / 2f, halfWidth = Screen.WindowArea.Width / 2;
        for (int strip = 0; strip < stripCount; strip++)
        {
            // The distances of the strip's edges from the centre of the window.
            float inner = Screen.Height * (1 + gradientWidthInScreenHeights * strip / stripCount);
            float outer = strip == stripCount - 1 ? halfWidth : Screen.Height * (1 + gradientWidthInScreenHeights * (strip + 1) / stripCount);
            if (inner >= halfWidth) return;
            uint innerColor = GetStripColor((float)strip / stripCount), outerColor = GetStripColor((strip + 1f) / stripCount);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                quadBatch.Add(GpuTexture.GetTextureId(null),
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
        if (!areShadersPrepared) PrepareShadersForRun(camera);
        DrawShadows(camera, viewProjection);
        if (CanSeeSky(camera)) DrawSky(camera, viewProjection);
        DrawOutlines(camera, viewProjection);
        DrawTown(camera, viewProjection, DrawPass.Outlined);
        DrawMeshParts(figureShader, "figure", camera, viewProjection);
        DrawInvulnerableFigures(camera, viewProjection);
        DrawTransparentObjects(camera, viewProjection);
        DrawOccluders(camera, viewProjection);
        Rlgl.DisableDepthTest();
        DrawMeshParts(transparentShader, "over", camera, viewProjection);
        Rlgl.EnableDepthTest();
    }

    /// <summary>
    /// Returns the matrix that transforms world coordinates to OpenGL's clip space. Depths in clip space are from -1 to 1, but depths in the camera's
    /// projection are from 0 to 1.
    /// </summary>
    internal static Matrix4x4 GetViewProjection(Camera camera) =>
        camera.WorldToCameraMatrix * GetProjection(camera) * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    private static bool CanSeeSky(Camera camera) => camera is { Background: CameraBackground.Sky, LayerMask: not 0 };

    // Returns the projection of a camera for the whole window. The camera itself is only configured for the portrait area.
    private static Matrix4x4 GetProjection(Camera camera) => camera.ProjectionMatrix * Matrix4x4.CreateScale(Screen.Width / Screen.WindowArea.Width, 1, 1);

    private void DrawTown(Camera camera, in Matrix4x4 viewProjection, DrawPass pass = DrawPass.Solid)
    {
        foreach ((SurfaceGroups surfaces, Shader shader) in townShaders) DrawMeshParts(shader, "town", camera, viewProjection, pass, surfaces);
    }

    // Draws all visible parts whose material has the given shader name. Consecutive parts that look alike are drawn together.
    private void DrawMeshParts(
        Shader shader, string shaderName, Camera camera, in Matrix4x4 viewProjection, DrawPass pass = DrawPass.Solid, SurfaceGroups? surfaces = null)
    {
        int instanceCount = 0;
        VisiblePart lastPart = default;
        foreach (VisiblePart part in visibleParts)
        {
            if (part.MeshRenderer.Material.ShaderName != shaderName || !part.IsDrawnInPass(pass)) continue;
            if (surfaces is not null && part.Surfaces != surfaces) continue;

            if (lastPart.MeshRenderer is null)
            {
                ActivateShader(shader, camera, viewProjection);
                townTextures.AssignToShader(shader);
            }
            else if (instanceCount == Shader.MaxTransformsPerDrawCall || !part.CanShareDrawCallWith(lastPart))
            {
                DrawInstances(shader, lastPart, instanceCount, pass);
                instanceCount = 0;
            }
            if (instanceCount++ == 0) transformRowCount = 0;
            AddDrawCallTransforms(part);
            lastPart = part;
        }
        if (instanceCount > 0) DrawInstances(shader, lastPart, instanceCount, pass);
    }

    // Draws invulnerable figures, which are half transparent. A first pass only writes to the depth buffer, so that no part of a figure is visible
    // through another part of it.
    private void DrawInvulnerableFigures(Camera camera, in Matrix4x4 viewProjection)
    {
        Rlgl.ColorMask(false, false, false, false);
        DrawMeshParts(invulnerableFigureShader, "ghost", camera, viewProjection);
        Rlgl.ColorMask(true, true, true, true);
        DrawMeshParts(invulnerableFigureShader, "ghost", camera, viewProjection);
    }

    // Makes everything that hides the hero half transparent. A first pass only writes to the depth buffer, and leaves out the streets, because
    // they are large. The second pass only draws the part of a street near the hero, because the rest of it is solid.
    private void DrawOccluders(Camera camera, in Matrix4x4 viewProjection)
    {
        if (OcclusionFade.CreateForCamera(camera) is not { } occlusionFade) return;
        (Vector2 low, Vector2 high) = occlusionFade.GetTransparentHousesArea(viewProjection);
        Target.SetScissorArea(low, high);
        Rlgl.ColorMask(false, false, false, false);
        DrawTown(camera, viewProjection, DrawPass.OccluderDepth);
        DrawMeshParts(figureShader, "figure", camera, viewProjection, DrawPass.OccluderDepth);
        Rlgl.ColorMask(true, true, true, true);
        DrawTown(camera, viewProjection, DrawPass.Occluders);
        DrawMeshParts(figureShader, "figure", camera, viewProjection, DrawPass.Occluders);
    }

    // Uses the shaders once in all ways that a run needs, while the loading screen is still visible. Graphics drivers compile a shader again when it is first
    // used with other settings. Without a graphics card, the first house that hides the hero would otherwise stop the run noticeably.
    private void PrepareShadersForRun(Camera camera)
    {
        VisiblePart building = visibleParts.Find(static part => !part.HasSkeleton), figure = visibleParts.Find(static part => part.HasSkeleton);
        if (building.MeshRenderer is null || figure.MeshRenderer is null) return;
        areShadersPrepared = true;
        foreach ((_, Shader townShader) in townShaders) Prepare(townShader, building);
        Prepare(figureShader, building);
        Prepare(invulnerableFigureShader, figure);
        Rlgl.ColorMask(false, false, false, false);
        Prepare(townShaders[^1].Shader, building);
        Prepare(figureShader, figure);
        Prepare(invulnerableFigureShader, figure);
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.DisableDepthTest();
        Prepare(outlineShader, building);
        Prepare(outlineShader, figure);
        Rlgl.EnableDepthTest();

        void Prepare(Shader shader, in VisiblePart part)
        {
            ActivateShader(shader, camera, viewProjection: default); // draws nothing, because this matrix moves all vertices to the same point
            townTextures.AssignToShader(shader);
            Rlgl.EnableTexture(GpuTexture.GetTextureId(part.MeshRenderer.Material.Picture, isTiled: true));
            DrawSinglePart(shader, part, part.VisibleRange);
        }
    }

    private void DrawTransparentObjects(Camera camera, in Matrix4x4 viewProjection)
    {
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        visibleParts.Reverse();
        DrawMeshParts(transparentShader, "clear", camera, viewProjection);

        quadShader.Use();
        quadShader.SetUniform("view_projection", viewProjection);
        effectsRenderer.AddTrailsAndNonGlowingParticles(camera);
        AddQuadLists(camera);
        quadBatch.Draw();
        if (effectsRenderer.TryAddParticles(camera, areGlowing: true))
        {
            quadShader.SetUniform("glow", new Vector4(0.5f));
            quadBatch.Draw();
            quadShader.SetUniform("glow", Vector4.Zero);
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    // Draws one or several objects that look alike with one draw call (instancing).
    private void DrawInstances(Shader shader, in VisiblePart part, int instanceCount, DrawPass pass)
    {
        Shader.SetUniform(shader.OcclusionPassUniformLocation, new(pass >= DrawPass.OccluderDepth ? 1 : 0, part.Occlusion == OcclusionKind.Street ? 1 : 0, 0, 0));
        fixed (Vector4* start = drawCallTransformRows) Shader.SetUniform(shader.TransformsUniformLocation, start, transformRowCount);
        Shader.SetUniform(shader.TintUniformLocation, part.MeshRenderer.Material.Color.RgbaVector);
        Rlgl.EnableTexture(GpuTexture.GetTextureId(part.MeshRenderer.Material.Picture, isTiled: true));
        Rlgl.EnableVertexArray(part.VertexArrayId);
        IndexRange indexRange = pass == DrawPass.Occluders ? part.OccludingRange : part.VisibleRange;
        bool isLimitedToScissorArea = pass == DrawPass.Occluders && part.Occlusion == OcclusionKind.Street;
        if (isLimitedToScissorArea) Rlgl.EnableScissorTest();
        Rlgl.DrawVertexArrayElementsInstanced(indexRange.First, indexRange.Count, null, instanceCount);
        if (isLimitedToScissorArea) Rlgl.DisableScissorTest();
        DrawCallCount++;
        if (Target.IsSoftwareRendering && DrawCallCount % DrawCallsPerFlush == 0) OpenGl.Flush();
    }

    // Adds the transform of an object, or of each bone of a figure.
    private void AddDrawCallTransforms(in VisiblePart part)
    {
        if (!part.HasSkeleton)
        {
            AddDrawCallTransform(part.Transform);
            return;
        }
        SkinningData skin = part.MeshRenderer.Mesh!.SkinningData!;
        SceneObject[] bones = part.MeshRenderer.Bones;
        for (int i = 0; i < Math.Min(bones.Length, Shader.MaxTransformsPerDrawCall); i++)
            AddDrawCallTransform(skin.InverseBindMatrices[i] * bones[i].LocalToWorldMatrix);
    }

    private void AddDrawCallTransform(in Matrix4x4 transform)
    {
        drawCallTransformRows[transformRowCount++] = new(transform.M11, transform.M21, transform.M31, transform.M41);
        drawCallTransformRows[transformRowCount++] = new(transform.M12, transform.M22, transform.M32, transform.M42);
        drawCallTransformRows[transformRowCount++] = new(transform.M13, transform.M23, transform.M33, transform.M43);
    }

    private void ActivateShader(Shader shader, Camera camera, in Matrix4x4 viewProjection)
    {
        Vector4 followedFigure = default;
        if (OcclusionFade.CreateForCamera(camera) is { } occlusionFade)
            followedFigure = new(occlusionFade.SubjectPosition, occlusionFade.SightLineEndFraction);
        Vector2 fogRange = GetFogRange(camera);
        float skyBrightness = Atmosphere.SkyMaterial?["_Exposure"] ?? 1;
        float seconds = (float)(Clock.SceneTime % ShaderTimePeriodSeconds);

        shader.Use();
        // The shaders use positions relative to the camera. World coordinates are so large that depths would be imprecise, and signs on distant houses would
        // flicker.
        shader.SetUniform("view_projection", Matrix4x4.CreateTranslation(camera.Object.Position) * viewProjection);
        shader.SetUniform("camera_position", new(camera.Object.Position, 1));
        shader.SetUniform("followed_figure", followedFigure);
        shader.SetUniform("sun_direction", new(Atmosphere.SunDirection, 0));
        shader.SetUniform("sun", Atmosphere.SunColor.RgbaVector);
        shader.SetUniform("ambient", Atmosphere.AmbientColor.RgbaVector);
        shader.SetUniform("horizon", Atmosphere.FogColor.RgbaVector);
        shader.SetUniform("zenith", (Atmosphere.SkyMaterial?.Color ?? new(0.27f, 0.56f, 0.92f)).RgbaVector);
        shader.SetUniform("atmosphere", new Vector4(fogRange, seconds, skyBrightness));
        shader.SetUniform("resolution_scale", new Vector4(Target.ActualResolutionScale));
    }

    private void DrawSky(Camera camera, in Matrix4x4 viewProjection)
    {
        ActivateShader(skyShader, camera, viewProjection);
        Matrix4x4.Invert(viewProjection, out Matrix4x4 toWorld);
        skyShader.SetUniform("clip_to_world", toWorld);
        townTextures.AssignToShader(skyShader);
        skyShader.SetUniform("cloud_cover", new(1, 1, 1, Atmosphere.SkyMaterial?["clouds"] is > 0 and var cloudCover ? cloudCover : 0.5f));
        Rlgl.DisableBackfaceCulling();
        quadBatch.Add(0, new(new(-1, -1, 0), default, 0), new(new(1, -1, 0), default, 0), new(new(1, 1, 0), default, 0), new(new(-1, 1, 0), default, 0));
        quadBatch.Draw();
        Rlgl.EnableBackfaceCulling();
    }

    // Adds the quads that a camera draws. If the camera is null, adds the quads of the user interface.
    private void AddQuadLists(Camera? camera)
    {
        for (int i = 0; i < UserInterface.QuadLists.Count; i++)
            if (UserInterface.QuadLists[i].Camera == camera) AddQuadList(UserInterface.QuadLists[i]);
    }

    private void AddQuadList(QuadList quadList)
    {
        foreach (ref readonly Quad quad in quadList.Quads)
        {
            float sideMargin = FillsScreenWidth(quad) ? Screen.SideMargin : 0;
            quadBatch.Add(GpuTexture.GetTextureId(quad.Picture),
                CreateVertex(quadList, quad.A, quad.ColorBytes, sideMargin), CreateVertex(quadList, quad.B, quad.ColorBytes, sideMargin),
                CreateVertex(quadList, quad.C, quad.ColorBytes, sideMargin), CreateVertex(quadList, quad.D, quad.ColorBytes, sideMargin));
        }
    }

    // Whether a quad fills the width of the portrait area with a plain colour. Such backgrounds are extended to the whole window.
    private static bool FillsScreenWidth(in Quad quad)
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

    // The passes in which the meshes of a frame are drawn. Objects with an outline are drawn after all outlines. Occluders are objects that hide the
    // hero. They are drawn first into the depth buffer, and then visibly.
    private enum DrawPass { Solid, Outlined, OccluderDepth, Occluders }
}
