using System.Numerics;

namespace Engine;

/// <summary>A camera in the scene. It converts between the world and the screen, also without a window.</summary>
public sealed class Camera : Component
{
    // A camera that moves further than this between two frames has jumped, and shows a different picture.
    private const float LongestStep = 6;

    private static readonly List<Camera> all = [];

    private float reach;
    private Vector3 drawnFrom;

    /// <summary>The active cameras, sorted by depth: later ones draw over earlier ones.</summary>
    public static IReadOnlyList<Camera> All => all;

    /// <summary>The camera that shows the game to the player. Sounds are heard from its position.</summary>
    public static Camera? Main => Scene.FindTagged("MainCamera")?.Get<Camera>() ?? (all.Count > 0 ? all[0] : null);

    /// <summary>The vertical field of view in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.05f;
    public float Far { get; set; } = 100;

    /// <summary>
    /// The distance up to which it draws now. If <see cref="Far"/> becomes smaller, objects in the picture don't disappear: this distance only shrinks
    /// as the camera moves forward.
    /// </summary>
    public float DrawDistance => MathF.Max(Far, reach);

    /// <summary>For a camera without perspective (orthographic): half the height of the view in units. 0 for a camera with perspective.</summary>
    public float OrthographicHalfHeight { get; set; }

    /// <summary>The layers that it draws, one bit each. With 0 it doesn't even draw the sky, because panels cover the whole picture.</summary>
    public int Layers { get; set; } = -1;

    /// <summary>The background: the sky, one colour, or the picture of the cameras before it.</summary>
    public CameraBackground Background { get; set; } = CameraBackground.Sky;

    public Color BackgroundColor { get; set; } = Color.Black;

    /// <summary>The position in the world that the camera follows. Objects that would hide it are drawn transparent.</summary>
    public Vector3? Subject { get; set; }

    /// <summary>Whether the subject runs through objects. Then objects around it are drawn transparent too, not only those in front of it.</summary>
    public bool SubjectPassesThings { get; set; }

    /// <summary>Whether houses can hide the subject too, as at corners and in alleys. They are drawn twice then.</summary>
    public bool HousesCanHideSubject { get; set; }

    private float depth;

    public float Depth
    {
        get => depth;
        set
        {
            depth = value;
            if (IsLive) Sort();
        }
    }

    /// <summary>Updates <see cref="DrawDistance"/>. Has to be called before a picture is drawn.</summary>
    public void UpdateDrawDistance()
    {
        Vector3 movement = Object.Position - drawnFrom;
        drawnFrom = Object.Position;
        reach = Layers == 0 || movement.Length() > LongestStep ? Far : MathF.Max(Far, reach - MathF.Max(0, Vector3.Dot(movement, Object.Forward)));
    }

    public bool SeesLayer(int layer) => (Layers & 1 << layer) != 0;

    public Matrix4x4 WorldToCamera =>
        Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(Object.Rotation) * Matrix4x4.CreateTranslation(Object.Position), out Matrix4x4 back)
            ? back : Matrix4x4.Identity;

    /// <summary>Transforms the camera's coordinates (x right, y up, z ahead) to -1..1 in x and y, and 0..1 in depth.</summary>
    public Matrix4x4 Projection => OrthographicHalfHeight > 0
        ? Matrix4x4.CreateOrthographicLeftHanded(2 * OrthographicHalfHeight * Screen.Aspect, 2 * OrthographicHalfHeight, Near, DrawDistance)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * WorldSpace.RadiansPerDegree, Screen.Aspect, Near, DrawDistance);

    /// <summary>The angle in degrees between the viewing direction and the right edge of the window, which may lie beyond that of the portrait area.</summary>
    public float AngleToWindowEdge => MathF.Atan(MathF.Tan(FieldOfView * WorldSpace.RadiansPerDegree / 2) * Screen.Window.Width / Screen.Height) / WorldSpace.RadiansPerDegree;

    /// <summary>Returns a point's position on the screen, in pixels from the bottom left, and its distance ahead of the camera (negative behind it).</summary>
    public Vector3 ToScreen(Vector3 point)
    {
        Vector3 local = Vector3.Transform(point, WorldToCamera);
        Vector4 projected = Vector4.Transform(new Vector4(local, 1), Projection);
        float w = MathF.Abs(projected.W) < 1e-6f ? 1e-6f : projected.W;
        return new(Screen.Width * (projected.X / w + 1) / 2, Screen.Height * (projected.Y / w + 1) / 2, local.Z);
    }

    /// <summary>Returns the ray from the camera through a pixel.</summary>
    public Ray RayThrough(Vector2 pixel)
    {
        float x = 2 * pixel.X / Screen.Width - 1, y = 2 * pixel.Y / Screen.Height - 1;
        if (OrthographicHalfHeight > 0)
        {
            Vector3 beside = Object.Right * (x * OrthographicHalfHeight * Screen.Aspect) + Object.Up * (y * OrthographicHalfHeight);
            return new(Object.Position + beside + Object.Forward * Near, Object.Forward);
        }
        float half = MathF.Tan(FieldOfView * WorldSpace.RadiansPerDegree / 2);
        Vector3 direction = Object.Forward + Object.Right * (x * half * Screen.Aspect) + Object.Up * (y * half);
        return new(Object.Position, direction.Normalized());
    }

    /// <summary>Whether a point is on the screen and not too far away to be drawn.</summary>
    public bool IsOnScreen(Vector3 point)
    {
        Vector3 position = ToScreen(point);
        return position.Z > Near && position.Z < Far && position.X >= 0 && position.X <= Screen.Width && position.Y >= 0 && position.Y <= Screen.Height;
    }

    public override void OnShown()
    {
        all.Add(this);
        Sort();
    }

    public override void OnHidden() => all.Remove(this);

    protected internal override void CopyFrom(Component original, CopyMap copies)
    {
        var from = (Camera)original;
        (FieldOfView, Near, Far, OrthographicHalfHeight) = (from.FieldOfView, from.Near, from.Far, from.OrthographicHalfHeight);
        (Layers, Background, BackgroundColor, Depth) = (from.Layers, from.Background, from.BackgroundColor, from.Depth);
    }

    // Keeps the order of cameras with equal depth. There are few cameras, and they seldom change.
    private static void Sort()
    {
        Camera[] sorted = [.. all.OrderBy(static c => c.Depth)];
        all.Clear();
        all.AddRange(sorted);
    }
}

public enum CameraBackground { Sky, Color, Nothing }

public readonly record struct Ray(Vector3 From, Vector3 Direction);
