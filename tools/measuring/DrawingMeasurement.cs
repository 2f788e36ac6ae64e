using System.Diagnostics;
using System.Numerics;
using Desktop;
using Engine;
using Game;
using Raylib_cs;
using static Raylib_cs.Raylib;
using Camera = Engine.Camera;
using Color = Raylib_cs.Color;
using Material = Raylib_cs.Material;
using Mesh = Raylib_cs.Mesh;

namespace Bench;

/// <summary>
/// Compares the game's renderer with a simple loop of the window library that draws the same objects: 500 things, the town, a full street,
/// the level map or the menu.
/// </summary>
internal sealed unsafe class Drawing
{
    private const int Things = 500, PerRow = 20;
    private const double SecondsARound = 0.6;

    private static readonly string[] kinds =
    [
        "1_LaneBlock_Barrel_B", "1_LaneJump_O", "1_LaneSlide_O", "2_LaneSlide", "3_laneBlock_R", "1_LaneBlock_O", "Car_Taxi", "Key", "Bag", "spl_Auto",
    ];

    private readonly Renderer painter;
    private readonly Camera eye;
    private readonly List<(Mesh Mesh, Matrix4x4 Place)> bare = [];
    private readonly Material material;
    private readonly int sightPlace;

    internal Drawing(int width, int height, Func<Renderer, Camera>? scene = null)
    {
        SetTraceLogLevel(TraceLogLevel.Error);
        InitWindow(width, height, "bench");
        Engine.Screen.SetSize(width, height);
        painter = new(smoothsEdges: true);
        painter.WaitForTextures();

        Start.ResetGame();
        eye = scene?.Invoke(painter) ?? BeforeThings();
        Ours();
        material = LoadMaterialDefault();
        material.Shader = SameLook();
        sightPlace = GetShaderLocation(material.Shader, "view_projection");
        Lay("surfaces", MaterialMapIndex.Metalness);
        Lay("shade", MaterialMapIndex.Normal);
        var sent = new Dictionary<Engine.Mesh, Mesh>();
        painter.FindVisibleMeshes(eye);
        foreach ((MeshRenderer view, Matrix4x4 place) in painter.VisibleMeshes.DistinctBy(static seen => seen.View))
        {
            if (!sent.TryGetValue(view.Mesh!, out Mesh mesh)) sent[view.Mesh!] = mesh = Send(view.Mesh!);
            bare.Add((mesh, Matrix4x4.Transpose(place)));
        }
    }

    private static Camera BeforeThings()
    {
        Camera eye = new SceneObject("Eye") { Position = new(0, 2.5f, -2), LocalAngles = new(15, 0, 0) }.Add<Camera>();
        eye.Background = CameraBackground.Color;
        for (int i = 0; i < Things; i++)
        {
            SceneObject thing = Content.LoadPrefab("Objects/" + kinds[i % kinds.Length])!.CreateObject();
            thing.IsActive = true;
            thing.Position = new((i % PerRow - PerRow / 2f) * 0.9f, 0, i / PerRow * 1.1f);
        }
        return eye;
    }

    // The view of the home screen, which is the longest view of the town. Panels and sky are hidden, because the simple loop doesn't draw them.
    internal static Camera ShowSquare(Renderer painter)
    {
        Running.LoadTown();
        QEL_GameView.HomeScreenCanvas.IsActive = false;
        Camera.Main!.Background = CameraBackground.Color;
        return Camera.Main;
    }

    /// <summary>The view of the level map, at a street with many signs.</summary>
    internal static Camera ShowMap(Renderer painter)
    {
        Camera eye = ShowSquare(painter);
        QEL_GameView.pMapObj.levUnlockPoints(51);
        QEL_GameView.OpenLevelMap();
        Running.Play(2);
        QEL_GameView.MapScreenCanvas.Get<Canvas>()!.Alpha = 0;
        return eye;
    }

    /// <summary>The view of the characters in the menu.</summary>
    internal static Camera ShowMenu(Renderer painter)
    {
        ShowSquare(painter);
        QEL_GameView.OpenCharacterMenu();
        Running.Play(2);
        QEL_GameView.MenuScreenCanvas.Get<Canvas>()!.Alpha = 0;
        return QEL_GameView.HS_selectionCamera!;
    }

    /// <summary>Prints the seconds from the tap on the missions to the first frame of the map, after some time on the home screen.</summary>
    internal void TimeMap()
    {
        for (int i = 0; i < 600; i++) Ours();
        long began = Stopwatch.GetTimestamp();
        QEL_GameView.OpenLevelMap();
        Ours();
        Console.WriteLine(Stopwatch.GetElapsedTime(began).TotalSeconds);
    }

    /// <summary>Prints the median of the bytes that are allocated in a frame of this scene, without the drawing itself.</summary>
    internal void CountFrameBytes()
    {
        long[] frames = new long[200];
        for (int i = 0; i < frames.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Frame.Step(1 / 60f);
            Frame.DrawOverlay();
            Display.UpdateQuadLists();
            frames[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(frames);
        Console.WriteLine(frames[frames.Length / 2]);
    }

    internal void CountCalls() => Console.WriteLine(painter.DrawCallCount);

    /// <summary>Prints the duration of the game's whole frame, divided by that of the simple loop.</summary>
    internal void Compare()
    {
        Time(Ours);
        Time(Bare);
        Console.WriteLine(Rounds.Median(() => Time(Ours) / Time(Bare)));
    }

    internal void CountBytes()
    {
        const int frames = 200;
        // One of each kind of object that moves during a run.
        SceneObject runner = Content.LoadPrefab("AIPlayer/low/AIPlayer2")!.CreateObject();
        runner.IsActive = true;
        runner.Add<Trail>();
        runner.Add(new ParticleEffect { PlaysWhenShown = true, Loops = true });
        Panel.LoadWithoutComponents("LoadingScreen").IsActive = true;
        for (int i = 0; i < frames; i++) Ours();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < frames; i++) Ours();
        Console.WriteLine((GC.GetAllocatedBytesForCurrentThread() - before) / frames);
    }

    private static double Time(Action frame)
    {
        long began = Stopwatch.GetTimestamp();
        int frames = 0;
        for (; Stopwatch.GetElapsedTime(began).TotalSeconds < SecondsARound; frames++) frame();
        return Stopwatch.GetElapsedTime(began).TotalSeconds / frames;
    }

    private void Ours()
    {
        Frame.Step(1 / 60f);
        Frame.DrawOverlay();
        BeginDrawing();
        painter.DrawFrame();
        EndDrawing();
    }

    private void Bare()
    {
        BeginDrawing();
        painter.Target.Begin();
        BeginMode3D(default);
        SetShaderValueMatrix(material.Shader, sightPlace, Matrix4x4.Transpose(Renderer.GetViewProjection(eye)));
        foreach ((Mesh mesh, Matrix4x4 place) in bare) DrawMesh(mesh, material, place);
        EndMode3D();
        painter.Target.CopyToWindow();
        EndDrawing();
    }

    /// <summary>Returns the town's shader with the inputs that the window library provides.</summary>
    private Raylib_cs.Shader SameLook()
    {
        string air = Desktop.Shader.LoadSource("air.glsl");
        string vertex = Desktop.Shader.LoadSource("town.vert");
        foreach ((string ours, string theirs) in new[]
        {
            ("uniform vec4 transforms[3 * 72];", "uniform mat4 matModel;"),
            ("x = transforms[first_row], y = transforms[first_row + 1], z = transforms[first_row + 2], local_position", "local_position"),
            ("vec3(dot(x, local_position), dot(y, local_position), dot(z, local_position))", "(matModel * local_position).xyz"),
            ("vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal))", "mat3(matModel) * normal"),
        })
        {
            if (!vertex.Contains(ours, StringComparison.Ordinal)) throw new InvalidDataException($"The shader town.vert no longer contains '{ours}'");
            vertex = vertex.Replace(ours, theirs, StringComparison.Ordinal);
        }
        Raylib_cs.Shader shader = LoadShaderFromMemory(air + vertex, air + Desktop.Shader.LoadSource("town.frag"));
        void Set(string name, Vector4 value) => SetShaderValue(shader, GetShaderLocation(shader, name), value, ShaderUniformDataType.Vec4);
        Set("camera_position", new(eye.Object.Position, 1));
        Set("sun_direction", new(Atmosphere.SunDirection, 0));
        Set("sun", Atmosphere.SunColor.RgbaVector);
        Set("ambient", Atmosphere.AmbientColor.RgbaVector);
        Set("horizon", Atmosphere.FogColor.RgbaVector);
        Set("zenith", Atmosphere.FogColor.RgbaVector);
        Set("atmosphere", new(Atmosphere.FogStartDistance, Atmosphere.FogEndDistance, 0, 1));
        Set("tint", Vector4.One);
        return shader;
    }

    private void Lay(string name, MaterialMapIndex slot)
    {
        Picture picture = Content.LoadPicture("Town/" + name)!;
        material.Maps[(int)slot].Texture = new()
        {
            Id = GpuTexture.GetTextureId(picture, repeats: true), Width = picture.Width, Height = picture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        SetShaderValue(material.Shader, GetShaderLocation(material.Shader, name), (int)slot, ShaderUniformDataType.Int);
    }

    private static Mesh Send(Engine.Mesh from)
    {
        var mesh = new Mesh(from.Positions.Length, from.TriangleIndices.Length / 3);
        mesh.AllocVertices();
        mesh.AllocNormals();
        mesh.AllocColors();
        mesh.AllocTexCoords();
        mesh.AllocIndices();
        from.Positions.CopyTo(mesh.VerticesAs<Vector3>());
        from.Normals.CopyTo(mesh.NormalsAs<Vector3>());
        if (from.VertexColors.Length > 0) from.VertexColors.CopyTo(mesh.ColorsAs<uint>());
        if (from.Uvs.Length > 0) from.Uvs.CopyTo(mesh.TexCoordsAs<Vector2>());
        Span<ushort> corners = mesh.IndicesAs<ushort>();
        for (int i = 0; i < corners.Length; i++) corners[i] = (ushort)from.TriangleIndices[i];
        UploadMesh(ref mesh, false);
        return mesh;
    }
}
