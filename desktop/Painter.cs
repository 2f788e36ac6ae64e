using System.Numerics;
using Engine;
using Raylib_cs;
using Camera = Engine.Camera;
using Color = Engine.Color;

namespace Desktop;

/// <summary>Draws the scene with all cameras, and then the panels.</summary>
internal sealed unsafe partial class Painter
{
    // The time in the shaders restarts after so many seconds, when clouds and water are where they were. It is a float, which would become too
    // imprecise after some days.
    private const double Tide = 5000;

    private readonly (Surfaces Kind, Shader Shader)[] town;
    private readonly Shader figure = new("figure", "figure");
    private readonly Shader ghost = new("figure", "ghost");
    private readonly Shader clear = new("figure", "clear");
    private readonly Shader sky = new("sky", "sky");
    private readonly Shader flat = new("flat", "flat");
    private readonly Quads quads = new();
    private readonly TownPictures townPictures = new();
    private readonly Effects effects;
    private readonly WholeWindow wholeWindow = new();
    private readonly LastPicture lastPicture;
    private readonly Sharpness sharpness = new();
    private readonly Forerunner forerunner = new();

    /// <summary>Shaders that the first frame doesn't need. They are compiled afterwards, one per frame.</summary>
    private readonly Queue<Shader> later;

    // Sort distances. Spots on the road count as farthest, because they lie below all other transparent things. Things that look alike get the same
    // distance, so that one draw call can draw them together.
    private const float OnTheRoad = 1e6f, AfterStreets = 1e5f;

    private readonly List<Sight> seen = [];
    private readonly HashSet<MeshView> details = [];
    private readonly Vector4[] places = new Vector4[3 * Shader.MostPlaces];
    private readonly Vector4[] edges = new Vector4[6];
    private int rows;

    /// <param name="smooth">
    /// Whether edges are smoothed even with software rendering. This is slow, and meant for pictures that are saved to a file.
    /// </param>
    internal Painter(bool smooth = false)
    {
        effects = new(quads);
        (lastPicture, Target) = (new(wholeWindow), new(wholeWindow, inSoftware: !smooth && OpenGl.InSoftware()));
        MeshOnCard.BySurface = Target.InSoftware;
        // Without this the wait for the screen's refresh would be measured as drawing time.
        if (Target.InSoftware) Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        Surfaces[] kinds = MeshOnCard.BySurface ? Enum.GetValues<Surfaces>() : [Surfaces.All];
        town = [.. kinds.Select(static kind => (kind, new Shader("town", "town", $"#define SURFACES {(int)kind}\n")))];
        later = new([.. town.Select(static one => one.Shader), figure, clear, shadow, plain, ghost, wholeWindow.Shader]);
        // Default values for meshes without texture coordinates, bones and weights.
        Vector4 none = Vector4.Zero;
        foreach (int place in (ReadOnlySpan<int>)[1, 6, 7])
            Rlgl.SetVertexAttributeDefault(place, &none, (int)ShaderAttributeDataType.Vec4, 4);
    }

    /// <summary>
    /// Waits until the textures of the town are loaded. The game doesn't need this, because they are ready before its first screen closes.
    /// </summary>
    internal void WaitForPictures() => townPictures.Wait();

    /// <summary>The meshes that were visible to the last camera, from near to far.</summary>
    internal IEnumerable<(MeshView View, Matrix4x4 Place)> Seen => seen.Select(static s => (s.View, s.Place));

    internal RenderTarget Target { get; }

    /// <summary>The number of draw calls for the meshes of the last frame.</summary>
    internal int Calls { get; private set; }

    /// <summary>Draws one frame into the whole window.</summary>
    internal void Draw()
    {
        Calls = 0;
        Display.Gather();
        Glide.ToPicture();
        MeshOnCard.Tidy();
        PictureOnCard.Tidy();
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
        if (Target.InSoftware) Target.Show(); // before the panels, so that these are drawn in full resolution
        flat.Use();
        // Rounded, because letters are aligned to whole pixels but the upright picture may begin at half a pixel.
        float left = MathF.Round(Screen.Window.X * Display.Density) / Display.Density;
        flat.Set("sight", Matrix4x4.CreateOrthographicOffCenter(left, left + Screen.Window.Width, Screen.Height, 0, -1, 1));
        if (outside) DimEdges();
        AddSheets(null);
        quads.Draw();
        lastPicture.FadeOver();
        if (!Target.InSoftware) Target.Show();
        lastPicture.Keep();

        if (Clock.Frames > 1)
        {
            townPictures.Fetch();
            if (later.TryDequeue(out Shader? next)) next.Make();
        }
        forerunner.SendNext();

        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Glide.ToTruth();
    }

    /// <summary>With software rendering, adapts the resolution of the next frame to the speed of the processor.</summary>
    /// <param name="seconds">The time that this frame has taken.</param>
    internal void Adapt(double seconds)
    {
        if (!Target.InSoftware) return;
        if (Calls > 0) sharpness.Note(seconds, 1.0 / Clock.FramesPerSecond);
        Target.Sharpness = sharpness.Share;
    }

    // Darkens the sides of windows that are wider than 2:1, because the perspective stretches the houses there.
    private void DimEdges()
    {
        const int steps = 8;
        const float width = 0.28f, darkest = 0.85f;
        float middle = Screen.Width / 2f, half = Screen.Window.Width / 2;
        for (int step = 0; step < steps; step++)
        {
            float from = Screen.Height * (1 + width * step / steps), to = step == steps - 1 ? half : Screen.Height * (1 + width * (step + 1) / steps);
            if (from >= half) return;
            uint inner = Shade((float)step / steps), outer = Shade((step + 1f) / steps);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                quads.Add(PictureOnCard.Of(null), At(side * from, 0, inner), At(side * from, Screen.Height, inner), At(side * to, Screen.Height, outer), At(side * to, 0, outer));
        }

        Quads.Point At(float aside, float down, uint color) => new(new(middle + aside, down, 0), default, color);
        static uint Shade(float part) => new Color(0.07f, 0.06f, 0.16f, darkest * part * part * (3 - 2 * part)).Bytes;
    }

    private void Draw(Camera camera)
    {
        Rlgl.EnableDepthMask();
        Color ground = camera.GroundColor;
        // A camera without a background draws over the picture of the previous camera. Only the depth is cleared, so that nothing there hides its
        // objects.
        if (camera.Ground == Ground.Nothing) Rlgl.ColorMask(false, false, false, false);
        uint bytes = ground.Bytes;
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);

        Look(camera);
        Matrix4x4 sight = SightOf(camera);

        Rlgl.DisableColorBlend();
        DrawTown(camera, sight);
        Rlgl.EnableColorBlend();
        DrawShadows(camera, sight);
        if (SeesSky(camera)) DrawSky(camera, sight);
        DrawOutlines(camera, sight);
        DrawTown(camera, sight, Turn.Outlined);
        DrawAll(figure, "figure", camera, sight);
        DrawGhosts(camera, sight);
        DrawClear(camera, sight);
        DrawVeiled(camera, sight);
        Rlgl.DisableDepthTest();
        DrawAll(clear, "over", camera, sight);
        Rlgl.EnableDepthTest();
    }

    /// <summary>
    /// Returns the matrix from world coordinates to clip space. The game's projection has a depth from 0 to 1, but OpenGL needs -1 to 1.
    /// </summary>
    internal static Matrix4x4 SightOf(Camera camera) =>
        camera.ToEye * Lens(camera) * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    private static bool SeesSky(Camera camera) => camera is { Ground: Ground.Sky, Layers: not 0 };

    // The projection is widened if the window is wider than the upright picture, for which the camera is set up.
    private static Matrix4x4 Lens(Camera camera) => camera.Projection * Matrix4x4.CreateScale(Screen.Width / Screen.Window.Width, 1, 1);

    // ---- Visibility

    internal void Look(Camera camera)
    {
        seen.Clear();
        camera.Settle();
        findEdges(camera);
        Vector3 eye = camera.Object.Position;
        var veil = Veil.Of(camera);
        IReadOnlyList<MeshView> all = MeshView.All;
        for (int i = 0; i < all.Count; i++)
        {
            MeshView next = all[i];
            if (next.Mesh is null || !camera.SeesLayer(next.Object.Layer) || LeftOut(next)) continue;

            bool boned = IsBoned(next);
            Matrix4x4 place = boned ? next.Mesh.Skin!.ToRest[0] * next.Bones[0].ToWorld : next.Place;
            foreach (MeshOnCard.Part part in MeshOnCard.Of(next.Mesh).Parts)
            {
                // Figures get a larger box, because their animations move arms and legs out of the original one.
                MeshOnCard.Box box = boned ? part.Box with { Reach = part.Box.Reach * 2 } : part.Box;
                if (!InSight(box, place)) continue;
                Stretch shown = part.Slices.Length == 1 ? Stretch.Of(part.Slices[0]) : InSight(part.Slices, place);
                if (shown.Corners == 0) continue;
                Vector3 middle = Vector3.Transform(box.Middle, place);
                Cover cover = veil?.Over(middle, part.Box, place, boned) ?? Cover.None;
                Stretch covers = cover == Cover.Street ? InTheWay(part.Slices, place, veil!.Value) : shown;
                if (covers.Corners == 0) cover = Cover.None;
                // Solid things that look alike also get the same distance, behind the streets.
                float distance = next.Shade > 0 ? OnTheRoad + PictureOnCard.Of(next.Material.Picture, tiles: true)
                    : part.Slices.Length == 1 && !boned && next.Material.Shader is "town" or "figure" ? AfterStreets + part.Array
                    : Vector3.DistanceSquared(middle, eye);
                seen.Add(new(next, part.Array, part.Surfaces, place, distance, cover, shown, covers));
            }
        }
        seen.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        if (camera == Camera.Main) keepDetails();
    }

    // Details that are visible stay until they are out of view, so that nothing disappears before the player's eyes.
    private bool LeftOut(MeshView view) => view.Detail > 0 && Surroundings.Quality >= view.Detail && !details.Contains(view);

    private void keepDetails()
    {
        details.Clear();
        foreach (Sight one in seen)
            if (one.View.Detail > 0) details.Add(one.View);
    }

    // Fog stays on while the draw distance is still shrinking to a lower value. Otherwise the end of the town would become visible at once.
    private static bool Foggy(Camera camera) => Surroundings.Fog || camera.Reach > camera.Far;

    // Computes the six planes of the view frustum for culling. Inside, all distances are positive. If there is fog, the frustum ends where it gets
    // opaque.
    private void findEdges(Camera camera)
    {
        Matrix4x4 m = Matrix4x4.Transpose(camera.ToEye * Lens(camera));
        var x = new Vector4(m.M11, m.M12, m.M13, m.M14);
        var y = new Vector4(m.M21, m.M22, m.M23, m.M24);
        var z = new Vector4(m.M31, m.M32, m.M33, m.M34);
        var w = new Vector4(m.M41, m.M42, m.M43, m.M44);
        (edges[0], edges[1], edges[2], edges[3], edges[4], edges[5]) = (w + x, w - x, w + y, w - y, z, w - z);
        Vector3 ahead = camera.Object.Ahead;
        if (Foggy(camera)) edges[5] = new(-ahead, Vector3.Dot(ahead, camera.Object.Position) + Math.Min(Surroundings.FogEnd, camera.Reach));
    }

    private Stretch InSight(MeshOnCard.Slice[] slices, in Matrix4x4 place)
    {
        Stretch all = default;
        foreach (MeshOnCard.Slice slice in slices)
            if (InSight(slice.Box, place)) all = all.With(slice);
        return all;
    }

    private static Stretch InTheWay(MeshOnCard.Slice[] slices, in Matrix4x4 place, in Veil veil)
    {
        Stretch all = default;
        foreach (MeshOnCard.Slice slice in slices)
            if (veil.Meets(slice.Box, place)) all = all.With(slice);
        return all;
    }

    private bool InSight(in MeshOnCard.Box box, in Matrix4x4 place)
    {
        Vector3 middle = Vector3.Transform(box.Middle, place);
        Vector3 x = new Vector3(place.M11, place.M12, place.M13) * box.Reach.X;
        Vector3 y = new Vector3(place.M21, place.M22, place.M23) * box.Reach.Y;
        Vector3 z = new Vector3(place.M31, place.M32, place.M33) * box.Reach.Z;
        foreach (Vector4 edge in edges)
        {
            var inwards = new Vector3(edge.X, edge.Y, edge.Z);
            float most = MathF.Abs(Vector3.Dot(inwards, x)) + MathF.Abs(Vector3.Dot(inwards, y)) + MathF.Abs(Vector3.Dot(inwards, z));
            if (Vector3.Dot(inwards, middle) + edge.W < -most) return false;
        }
        return true;
    }

    // ---- Drawing

    private void DrawTown(Camera camera, in Matrix4x4 sight, Turn turn = Turn.Solid)
    {
        foreach ((Surfaces kind, Shader shader) in town) DrawAll(shader, "town", camera, sight, turn, kind);
    }

    private void DrawAll(Shader shader, string name, Camera camera, in Matrix4x4 sight, Turn turn = Turn.Solid, Surfaces? only = null)
    {
        int alike = 0;
        Sight last = default;
        foreach (Sight next in seen)
        {
            if (next.View.Material.Shader != name || !next.Comes(turn) || only is { } kind && next.Surfaces != kind) continue;
            if (last.View is null)
            {
                Begin(shader, camera, sight);
                townPictures.Lay(shader);
            }
            else if (alike == Shader.MostPlaces || !next.LooksLike(last))
            {
                Draw(shader, last, alike, turn);
                alike = 0;
            }
            if (alike++ == 0) rows = 0;
            AddPlace(next);
            last = next;
        }
        if (alike > 0) Draw(shader, last, alike, turn);
    }

    // The depth is drawn first, so that the town is visible through a ghost, but not one part of the ghost through another.
    private void DrawGhosts(Camera camera, in Matrix4x4 sight)
    {
        Rlgl.ColorMask(false, false, false, false);
        DrawAll(ghost, "ghost", camera, sight);
        Rlgl.ColorMask(true, true, true, true);
        DrawAll(ghost, "ghost", camera, sight);
    }

    // Draws everything that hides the hero half transparent over what is behind it. The depth is drawn first here too, except for streets, which are
    // large.
    private void DrawVeiled(Camera camera, in Matrix4x4 sight)
    {
        Rlgl.ColorMask(false, false, false, false);
        DrawTown(camera, sight, Turn.VeilDepth);
        DrawAll(figure, "figure", camera, sight, Turn.VeilDepth);
        Rlgl.ColorMask(true, true, true, true);
        DrawTown(camera, sight, Turn.Veil);
        DrawAll(figure, "figure", camera, sight, Turn.Veil);
    }

    private void DrawClear(Camera camera, in Matrix4x4 sight)
    {
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        seen.Reverse();
        DrawAll(clear, "clear", camera, sight);

        flat.Use();
        flat.Set("sight", sight);
        effects.Add(camera);
        AddSheets(camera);
        quads.Draw();
        if (effects.AddPuffs(camera, glowing: true))
        {
            flat.Set("glow", new Vector4(0.5f));
            quads.Draw();
            flat.Set("glow", Vector4.Zero);
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    /// <summary>Draws several things that look alike with one draw call (instancing).</summary>
    private void Draw(Shader shader, in Sight look, int things, Turn turn = Turn.Solid)
    {
        Shader.Set(shader.Veil, new(turn >= Turn.VeilDepth ? 1 : 0, look.Cover == Cover.Street ? 1 : 0, 0, 0));
        fixed (Vector4* start = places) Shader.Set(shader.Places, start, rows);
        Shader.Set(shader.Tint, look.View.Material.Color.Vector);
        Rlgl.EnableTexture(PictureOnCard.Of(look.View.Material.Picture, tiles: true));
        Rlgl.EnableVertexArray(look.Array);
        Stretch stretch = turn == Turn.Veil ? look.Covers : look.Shown;
        Rlgl.DrawVertexArrayElementsInstanced(stretch.First, stretch.Corners, null, things);
        Calls++;
    }

    // Adds the transform of a thing, or those of all bones of a figure.
    private void AddPlace(in Sight next)
    {
        if (!next.Boned)
        {
            AddPlace(next.Place);
            return;
        }
        Skin skin = next.View.Mesh!.Skin!;
        SceneObject[] skeleton = next.View.Bones;
        for (int i = 0; i < Math.Min(skeleton.Length, Shader.MostPlaces); i++) AddPlace(skin.ToRest[i] * skeleton[i].ToWorld);
    }

    private void AddPlace(in Matrix4x4 place)
    {
        places[rows++] = new(place.M11, place.M21, place.M31, place.M41);
        places[rows++] = new(place.M12, place.M22, place.M32, place.M42);
        places[rows++] = new(place.M13, place.M23, place.M33, place.M43);
    }

    private static void Begin(Shader shader, Camera camera, in Matrix4x4 sight)
    {
        shader.Use();
        shader.Set("sight", sight);
        shader.Set("eye", new(camera.Object.Position, 1));
        shader.Set("subject", Veil.Of(camera) is { } veil ? new(veil.Subject, veil.Along) : default);
        shader.Set("sunlight", new(Surroundings.Sunlight, 0));
        shader.Set("sun", Surroundings.Sun.Vector);
        shader.Set("ambient", Surroundings.Ambient.Vector);
        shader.Set("horizon", Surroundings.FogColor.Vector);
        shader.Set("zenith", (Surroundings.Sky?.Color ?? new(0.27f, 0.56f, 0.92f)).Vector);
        float brightness = Surroundings.Sky?["_Exposure"] ?? 1;
        float now = (float)(Clock.Now % Tide);
        shader.Set("air", Foggy(camera) ? new(Surroundings.FogStart, Surroundings.FogEnd, now, brightness) : new(0, 0, now, brightness));
    }

    private void DrawSky(Camera camera, in Matrix4x4 sight)
    {
        Begin(sky, camera, sight);
        Matrix4x4.Invert(sight, out Matrix4x4 back);
        sky.Set("back", back);
        townPictures.Lay(sky);
        sky.Set("cover", new(1, 1, 1, Surroundings.Sky?["clouds"] is > 0 and var cover ? cover : 0.5f));
        Rlgl.DisableBackfaceCulling();
        quads.Add(0, new(new(-1, -1, 0), default, 0), new(new(1, -1, 0), default, 0), new(new(1, 1, 0), default, 0), new(new(-1, 1, 0), default, 0));
        quads.Draw();
        Rlgl.EnableBackfaceCulling();
    }

    private void AddSheets(Camera? camera)
    {
        for (int i = 0; i < Display.Sheets.Count; i++)
            if (Display.Sheets[i].Camera == camera) Add(Display.Sheets[i]);
    }

    private void Add(Sheet sheet)
    {
        foreach (ref readonly Quad quad in sheet.Quads)
        {
            float beyond = Spans(quad) ? Screen.Beside : 0;
            quads.Add(PictureOnCard.Of(quad.Picture),
                Point(sheet, quad.A, quad.Color, beyond), Point(sheet, quad.B, quad.Color, beyond),
                Point(sheet, quad.C, quad.Color, beyond), Point(sheet, quad.D, quad.Color, beyond));
        }
    }

    // Whether a quad has a plain colour and the full width of the upright picture, such as the backdrop of a dialog. It is extended to the whole
    // window.
    private static bool Spans(in Quad quad) =>
        quad.Picture is null or { Width: 1 } && MathF.Min(quad.A.At.X, quad.C.At.X) <= 1 && MathF.Max(quad.A.At.X, quad.C.At.X) >= Screen.Width - 1;

    private static Quads.Point Point(Sheet sheet, in Corner corner, uint color, float beyond)
    {
        float outwards = corner.At.X <= 1 ? -beyond : corner.At.X >= Screen.Width - 1 ? beyond : 0;
        var at = new Vector3(corner.At.X + outwards, corner.At.Y, 0);
        return new(sheet.Camera is null ? at : Vector3.Transform(at, sheet.ToWorld), corner.Uv, color);
    }

    private static bool IsBoned(MeshView view) => view.Mesh!.Skin is not null && view.Bones.Length > 0;

    /// <summary>A range of indices.</summary>
    private readonly record struct Stretch(int First, int Corners)
    {
        public static Stretch Of(in MeshOnCard.Slice slice) => new(slice.First, slice.End - slice.First);

        public Stretch With(in MeshOnCard.Slice next) => Corners == 0 ? Of(next) : this with { Corners = next.End - First };
    }

    /// <summary>
    /// A visible part of a mesh: the range of indices that is drawn (<c>Shown</c>), and the range that may hide the hero (<c>Covers</c>).
    /// </summary>
    private readonly record struct Sight(
        MeshView View, uint Array, Surfaces Surfaces, Matrix4x4 Place, float Distance, Cover Cover, Stretch Shown, Stretch Covers)
    {
        public bool Boned => IsBoned(View);

        private bool Outlined => View.Outline.A > 0 && View.Material.Shader == "town";

        public bool Comes(Turn turn) => turn switch
        {
            Turn.Solid => Cover != Cover.Thing && !Outlined,
            Turn.Outlined => Cover != Cover.Thing && Outlined,
            Turn.VeilDepth => Cover == Cover.Thing,
            _ => Cover != Cover.None,
        };

        public bool LooksLike(in Sight other) => Array == other.Array && !Boned && Shown == other.Shown && Covers == other.Covers
            && View.Material.Picture == other.View.Material.Picture && View.Material.Color == other.View.Material.Color;
    }

    /// <summary>
    /// The passes of a frame. Things with an outline are drawn after the outlines, and things that hide the hero after everything else.
    /// </summary>
    private enum Turn { Solid, Outlined, VeilDepth, Veil }
}
