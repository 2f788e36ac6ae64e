using System.Numerics;

namespace Engine;

/// <summary>An eye in the scene. It knows what is where on the screen, with or without a window.</summary>
public sealed class Camera : Component
{
    // A camera that moves further between two frames has jumped: it sees another picture.
    private const float LongestStep = 6;

    private static readonly List<Camera> all = [];

    private float reach;
    private Vector3 drawnFrom;

    /// <summary>The cameras that are on, the deepest first: later ones draw over earlier ones.</summary>
    public static IReadOnlyList<Camera> All => all;

    /// <summary>The one through which the player follows the game, and with whose ears he hears it.</summary>
    public static Camera? Main => Scene.Tagged("MainCamera")?.Get<Camera>() ?? (all.Count > 0 ? all[0] : null);

    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.05f;
    public float Far { get; set; } = 100;

    /// <summary>How far it draws now. When <see cref="Far"/> shrinks, what stands in the picture stays: the end comes nearer only as the eye does.</summary>
    public float Reach => MathF.Max(Far, reach);

    /// <summary>Draws without perspective, so many units from the middle to the upper edge. 0: with perspective.</summary>
    public float FlatHalfHeight { get; set; }

    /// <summary>A bit for every layer it sees. 0: not even the sky, as panels lie over all of it.</summary>
    public int Layers { get; set; } = -1;

    /// <summary>What it draws on: the sky, one colour, or the picture of the cameras before it.</summary>
    public Ground Ground { get; set; } = Ground.Sky;

    public Color GroundColor { get; set; } = Color.Black;

    /// <summary>What it follows, in the world. What comes between the two turns transparent where it would hide it.</summary>
    public Vector3? Subject { get; set; }

    /// <summary>Its subject runs through things: what it is in hides it no more than what lies before it.</summary>
    public bool PassesThings { get; set; }

    /// <summary>Houses too may come between it and its subject, as at corners and in alleys. They are drawn twice then.</summary>
    public bool BetweenWalls { get; set; }

    private float depth;

    public float Depth
    {
        get => depth;
        set
        {
            depth = value;
            if (Live) Sort();
        }
    }

    /// <summary>A picture is drawn from here.</summary>
    public void Settle()
    {
        Vector3 way = Object.Position - drawnFrom;
        drawnFrom = Object.Position;
        reach = Layers == 0 || way.Length() > LongestStep ? Far : MathF.Max(Far, reach - MathF.Max(0, Vector3.Dot(way, Object.Ahead)));
    }

    public bool SeesLayer(int layer) => (Layers & 1 << layer) != 0;

    public Matrix4x4 ToEye =>
        Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(Object.Rotation) * Matrix4x4.CreateTranslation(Object.Position), out Matrix4x4 back)
            ? back : Matrix4x4.Identity;

    /// <summary>From the eye's space (x right, y up, z ahead) to -1..1 in x and y and 0..1 in depth.</summary>
    public Matrix4x4 Projection => FlatHalfHeight > 0
        ? Matrix4x4.CreateOrthographicLeftHanded(2 * FlatHalfHeight * Screen.Aspect, 2 * FlatHalfHeight, Near, Reach)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * Space.RadiansPerDegree, Screen.Aspect, Near, Reach);

    /// <summary>Degrees from the way ahead to the right edge of the window, which may lie beyond that of the picture.</summary>
    public float ToSide => MathF.Atan(MathF.Tan(FieldOfView * Space.RadiansPerDegree / 2) * Screen.Window.Width / Screen.Height) / Space.RadiansPerDegree;

    /// <summary>Pixels from the bottom left, and the distance ahead of the eye (negative behind it).</summary>
    public Vector3 ToScreen(Vector3 point)
    {
        Vector3 seen = Vector3.Transform(point, ToEye);
        Vector4 flat = Vector4.Transform(new Vector4(seen, 1), Projection);
        float w = MathF.Abs(flat.W) < 1e-6f ? 1e-6f : flat.W;
        return new(Screen.Width * (flat.X / w + 1) / 2, Screen.Height * (flat.Y / w + 1) / 2, seen.Z);
    }

    /// <summary>The ray that leaves the eye through a pixel.</summary>
    public Ray RayThrough(Vector2 pixel)
    {
        float x = 2 * pixel.X / Screen.Width - 1, y = 2 * pixel.Y / Screen.Height - 1;
        if (FlatHalfHeight > 0)
        {
            Vector3 beside = Object.Right * (x * FlatHalfHeight * Screen.Aspect) + Object.Up * (y * FlatHalfHeight);
            return new(Object.Position + beside + Object.Ahead * Near, Object.Ahead);
        }
        float half = MathF.Tan(FieldOfView * Space.RadiansPerDegree / 2);
        Vector3 direction = Object.Ahead + Object.Right * (x * half * Screen.Aspect) + Object.Up * (y * half);
        return new(Object.Position, direction.Normalized());
    }

    /// <summary>Whether a point is on the screen, before the far end of sight.</summary>
    public bool Sees(Vector3 point)
    {
        Vector3 at = ToScreen(point);
        return at.Z > Near && at.Z < Far && at.X >= 0 && at.X <= Screen.Width && at.Y >= 0 && at.Y <= Screen.Height;
    }

    public override void Shown()
    {
        all.Add(this);
        Sort();
    }

    public override void Hidden() => all.Remove(this);

    protected internal override void CopyFrom(Component original, Twins copies)
    {
        var from = (Camera)original;
        (FieldOfView, Near, Far, FlatHalfHeight) = (from.FieldOfView, from.Near, from.Far, from.FlatHalfHeight);
        (Layers, Ground, GroundColor, Depth) = (from.Layers, from.Ground, from.GroundColor, from.Depth);
    }

    // Few cameras, seldom changed. Equal depths keep their order.
    private static void Sort()
    {
        Camera[] sorted = [.. all.OrderBy(static c => c.Depth)];
        all.Clear();
        all.AddRange(sorted);
    }
}

public enum Ground { Sky, Color, Nothing }

public readonly record struct Ray(Vector3 From, Vector3 Direction);
