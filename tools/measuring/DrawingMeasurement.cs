using System.Diagnostics;
using System.Numerics;
using Desktop;
using Engine;
using Game;
using Raylib_cs;
using static Raylib_cs.Raylib;
using Camera = Engine.Camera;
using Material = Raylib_cs.Material;
using Mesh = Raylib_cs.Mesh;

namespace Bench;

/// <summary>
/// Compares the game's renderer with a simple loop of the window library that draws the same objects: 500 things, the town, a full street,
/// the level map or the menu.
/// </summary>
internal sealed unsafe class DrawingMeasurement
{
    private static Screens Screens => PelloranGame.Current.Screens;

    private const int ObjectCount = 500, ObjectsPerRow = 20;
    private const double SecondsPerRound = 0.6;

    private static readonly string[] objectNames =
    [
        "1_LaneBlock_Barrel_B", "1_LaneJump_O", "1_LaneSlide_O", "2_LaneSlide", "3_laneBlock_R", "1_LaneBlock_O", "Car_Taxi", "Key", "Bag", "spl_Auto",
    ];

    private readonly Renderer renderer;
    private readonly Camera camera;
    private readonly List<(Mesh Mesh, Matrix4x4 Transform)> simpleMeshes = [];
    private readonly Material simpleMaterial;
    private readonly int viewProjectionLocation;

    internal DrawingMeasurement(int width, int height, Func<Renderer, Camera>? openScene = null)
    {
        SetTraceLogLevel(TraceLogLevel.Error);
        InitWindow(width, height, "bench");
        Engine.Screen.SetSize(width, height);
        renderer = new(forcesAntialiasing: true);
        renderer.WaitForTextures();
        GpuMesh.KeepsMeshVertices = true; // because the simple loop draws the same meshes

        Start.ResetGame();
        camera = openScene?.Invoke(renderer) ?? CreateObjectRows();
        DrawGameFrame();
        simpleMaterial = LoadMaterialDefault();
        simpleMaterial.Shader = CreateSimpleShader();
        viewProjectionLocation = GetShaderLocation(simpleMaterial.Shader, "view_projection");
        SetTexture("surfaces", MaterialMapIndex.Metalness);
        SetTexture("shade", MaterialMapIndex.Normal);
        var uploadedMeshes = new Dictionary<Engine.Mesh, Mesh>();
        renderer.FindVisibleMeshes(camera);
        foreach ((MeshRenderer meshRenderer, Matrix4x4 transform) in renderer.VisibleMeshes.DistinctBy(static visible => visible.MeshRenderer))
        {
            if (!uploadedMeshes.TryGetValue(meshRenderer.Mesh!, out Mesh mesh))
                uploadedMeshes[meshRenderer.Mesh!] = mesh = UploadMesh(meshRenderer.Mesh!);
            simpleMeshes.Add((mesh, Matrix4x4.Transpose(transform)));
        }
    }

    private static Camera CreateObjectRows()
    {
        Camera camera = new SceneObject("Eye") { Position = new(0, 2.5f, -2), LocalEulerAngles = new(15, 0, 0) }.Add<Camera>();
        camera.Background = CameraBackground.Color;
        for (int i = 0; i < ObjectCount; i++)
        {
            SceneObject sceneObject = Content.LoadPrefab("Objects/" + objectNames[i % objectNames.Length])!.CreateObject();
            sceneObject.IsActive = true;
            sceneObject.Position = new((i % ObjectsPerRow - ObjectsPerRow / 2f) * 0.9f, 0, i / ObjectsPerRow * 1.1f);
        }
        return camera;
    }

    // The view of the home screen, which is the longest view of the town. Panels and sky are hidden, because the simple loop doesn't draw them.
    internal static Camera ShowTown(Renderer renderer)
    {
        Running.OpenHomeScreen();
        Screens.HomeScreen.Hide();
        Camera.Main!.Background = CameraBackground.Color;
        return Camera.Main;
    }

    /// <summary>The view in an alley, whose houses can hide the hero.</summary>
    internal static Camera ShowAlley(Renderer renderer)
    {
        Running.BeginChase();
        while (!PelloranGame.Current.Run.Hero.Path.IsInAlley) Running.PlayChaseFrame();
        Running.PlaySeconds(2);
        return Running.StopTime();
    }

    /// <summary>The view of the level map, at a street with many signs.</summary>
    internal static Camera ShowMap(Renderer renderer)
    {
        Camera camera = ShowTown(renderer);
        PelloranGame.Current.Profile.MapProgress.UnlockLevelAfter(51);
        Screens.ChangeScreen(GameScreen.Map);
        Running.PlaySeconds(2);
        Screens.MapScreen.Object.Get<Canvas>()!.Alpha = 0;
        return camera;
    }

    /// <summary>The view of the characters in the menu.</summary>
    internal static Camera ShowMenu(Renderer renderer)
    {
        ShowTown(renderer);
        CharacterMenuScreen.Open();
        Running.PlaySeconds(2);
        Screens.CharacterMenuScreen.Object.Get<Canvas>()!.Alpha = 0;
        return Screens.CharacterCarousel.Camera!;
    }

    /// <summary>Prints the seconds from the tap on the missions to the first frame of the map, after some time on the home screen.</summary>
    internal void MeasureMapOpening()
    {
        for (int i = 0; i < 600; i++) DrawGameFrame();
        long startTime = Stopwatch.GetTimestamp();
        Screens.ChangeScreen(GameScreen.Map);
        DrawGameFrame();
        Console.WriteLine(Stopwatch.GetElapsedTime(startTime).TotalSeconds);
    }

    /// <summary>Prints the median of the bytes that are allocated in a frame of this scene, without the drawing itself.</summary>
    internal void PrintBytesPerFrame() => Running.PrintMedianOfAllocatedBytes(frameCount: 200);

    internal void PrintDrawCallCount() => Console.WriteLine(renderer.DrawCallCount);

    /// <summary>Prints the duration of the game's whole frame, divided by that of the simple loop.</summary>
    internal void PrintRelativeDuration()
    {
        MeasureFrameSeconds(DrawGameFrame);
        MeasureFrameSeconds(DrawSimpleFrame);
        Console.WriteLine(Rounds.GetMedian(() => MeasureFrameSeconds(DrawGameFrame) / MeasureFrameSeconds(DrawSimpleFrame)));
    }

    /// <summary>Prints the average number of bytes that are allocated in a frame, including its drawing.</summary>
    internal void PrintBytesPerDrawnFrame()
    {
        const int frames = 200;
        // One of each kind of object that moves during a run.
        SceneObject robber = Content.LoadPrefab("AIPlayer/low/AIPlayer2")!.CreateObject();
        robber.IsActive = true;
        robber.Add<Trail>();
        robber.Add(new ParticleEffect { PlaysWhenShown = true, Loops = true });
        Panel.LoadWithoutComponents("LoadingScreen").IsActive = true;
        for (int i = 0; i < frames; i++) DrawGameFrame();
        long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < frames; i++) DrawGameFrame();
        Console.WriteLine((GC.GetAllocatedBytesForCurrentThread() - bytesBefore) / frames);
    }

    private static double MeasureFrameSeconds(Action drawFrame)
    {
        long startTime = Stopwatch.GetTimestamp();
        int frameCount = 0;
        for (; Stopwatch.GetElapsedTime(startTime).TotalSeconds < SecondsPerRound; frameCount++) drawFrame();
        return Stopwatch.GetElapsedTime(startTime).TotalSeconds / frameCount;
    }

    private void DrawGameFrame()
    {
        Frame.Step(1 / 60f);
        Frame.DrawOverlay();
        BeginDrawing();
        renderer.DrawFrame();
        EndDrawing();
    }

    private void DrawSimpleFrame()
    {
        BeginDrawing();
        renderer.Target.BeginDrawing();
        BeginMode3D(default);
        SetShaderValueMatrix(simpleMaterial.Shader, viewProjectionLocation,
            Matrix4x4.Transpose(Matrix4x4.CreateTranslation(camera.Object.Position) * Renderer.GetViewProjection(camera)));
        foreach ((Mesh mesh, Matrix4x4 transform) in simpleMeshes) DrawMesh(mesh, simpleMaterial, transform);
        EndMode3D();
        renderer.Target.CopyToWindow();
        EndDrawing();
    }

    /// <summary>Returns the town's shader with the inputs that the window library provides.</summary>
    private Raylib_cs.Shader CreateSimpleShader()
    {
        string atmosphereSource = Desktop.Shader.LoadShaderSource("air.glsl");
        string vertexSource = Desktop.Shader.LoadShaderSource("town.vert");
        foreach ((string gameCode, string libraryCode) in new[]
        {
            ("uniform vec4 transforms[3 * 72];", "uniform mat4 matModel;"),
            ("x = transforms[first_row], y = transforms[first_row + 1], z = transforms[first_row + 2], local_position", "local_position"),
            ("vec3(dot(x, local_position), dot(y, local_position), dot(z, local_position))", "(matModel * local_position).xyz"),
            ("vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal))", "mat3(matModel) * normal"),
        })
        {
            if (!vertexSource.Contains(gameCode, StringComparison.Ordinal))
                throw new InvalidDataException($"The shader town.vert no longer contains '{gameCode}'");
            vertexSource = vertexSource.Replace(gameCode, libraryCode, StringComparison.Ordinal);
        }
        Raylib_cs.Shader shader = LoadShaderFromMemory(atmosphereSource + vertexSource, atmosphereSource + Desktop.Shader.LoadShaderSource("town.frag"));
        void SetUniform(string name, Vector4 value) => SetShaderValue(shader, GetShaderLocation(shader, name), value, ShaderUniformDataType.Vec4);
        SetUniform("camera_position", new(camera.Object.Position, 1));
        SetUniform("sun_direction", new(Atmosphere.SunDirection, 0));
        SetUniform("sun", Atmosphere.SunColor.RgbaVector);
        SetUniform("ambient", Atmosphere.AmbientColor.RgbaVector);
        SetUniform("horizon", Atmosphere.FogColor.RgbaVector);
        SetUniform("zenith", Atmosphere.FogColor.RgbaVector);
        SetUniform("atmosphere", new(Atmosphere.FogStartDistance, Atmosphere.FogEndDistance, 0, 1));
        SetUniform("tint", Vector4.One);
        return shader;
    }

    private void SetTexture(string pictureName, MaterialMapIndex slot)
    {
        Picture picture = Content.LoadPicture("Town/" + pictureName)!;
        simpleMaterial.Maps[(int)slot].Texture = new()
        {
            Id = GpuTexture.GetTextureId(picture, isTiled: true), Width = picture.Width, Height = picture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        SetShaderValue(simpleMaterial.Shader, GetShaderLocation(simpleMaterial.Shader, pictureName), (int)slot, ShaderUniformDataType.Int);
    }

    private static Mesh UploadMesh(Engine.Mesh source)
    {
        var mesh = new Mesh(source.VertexPositions.Length, source.TriangleIndices.Length / 3);
        mesh.AllocVertices();
        mesh.AllocNormals();
        mesh.AllocColors();
        mesh.AllocTexCoords();
        mesh.AllocIndices();
        source.VertexPositions.CopyTo(mesh.VerticesAs<Vector3>());
        source.VertexNormals.CopyTo(mesh.NormalsAs<Vector3>());
        if (source.VertexColors.Length > 0) source.VertexColors.CopyTo(mesh.ColorsAs<uint>());
        if (source.Uvs.Length > 0) source.Uvs.CopyTo(mesh.TexCoordsAs<Vector2>());
        Span<ushort> indices = mesh.IndicesAs<ushort>();
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)source.TriangleIndices[i];
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }
}
