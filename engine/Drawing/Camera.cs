using System.Numerics;

namespace Engine;

/// <summary>A camera in the scene. Also converts between world and screen coordinates.</summary>
public sealed class Camera : Component
{
    // A camera that moves further than this between two frames counts as teleported.
    private const float MinTeleportDistance = 6;

    private static readonly List<Camera> activeCameras = [];

    private float lastDrawDistance;
    private Vector3 lastDrawnPosition;

    /// <summary>The active cameras, sorted by <see cref="DrawOrder"/>.</summary>
    public static IReadOnlyList<Camera> ActiveCameras => activeCameras;

    /// <summary>The camera that shows the game to the player. Sounds are heard from its position.</summary>
    public static Camera? Main => Scene.FindTagged("MainCamera")?.Get<Camera>() ?? (activeCameras.Count > 0 ? activeCameras[0] : null);

    /// <summary>The vertical field of view in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float NearPlaneDistance { get; set; } = 0.05f;
    public float FarPlaneDistance { get; set; } = 100;

    /// <summary>
    /// The current draw distance. If <see cref="FarPlaneDistance"/> is reduced, the draw distance shrinks only as fast as the camera moves forward,
    /// so that no visible object disappears.
    /// </summary>
    public float DrawDistance => MathF.Max(FarPlaneDistance, lastDrawDistance);

    /// <summary>The distance up to which the camera draws even if <see cref="FarPlaneDistance"/> is shorter.</summary>
    public float MinDrawDistance { get; set; }

    /// <summary>Half the height of the view in an orthographic projection. 0 for a camera with perspective.</summary>
    public float OrthographicHalfHeight { get; set; }

    /// <summary>The layers that the camera draws, one bit each. With 0 it doesn't even draw the sky.</summary>
    public int LayerMask { get; set; } = -1;

    /// <summary>What the camera shows behind the objects: the sky, one colour, or the pictures of the cameras that were drawn before.</summary>
    public CameraBackground Background { get; set; } = CameraBackground.Sky;

    public Color BackgroundColor { get; set; } = Color.Black;

    /// <summary>The position in the world that the camera follows. Objects in front of it are drawn transparent.</summary>
    public Vector3? SubjectPosition { get; set; }

    /// <summary>Whether objects around the subject are drawn transparent too, because the subject runs through them.</summary>
    public bool FadesObjectsAroundSubject { get; set; }

    /// <summary>
    /// Whether houses in front of the subject are drawn transparent too, for example at corners. This is slower, because the houses are drawn twice.
    /// </summary>
    public bool HousesCanHideSubject { get; set; }

    private float drawOrder;

    /// <summary>Cameras with a higher number draw later, over the pictures of the others.</summary>
    public float DrawOrder
    {
        get => drawOrder;
        set
        {
            drawOrder = value;
            if (IsLive) SortActiveCameras();
        }
    }

    /// <summary>Updates <see cref="DrawDistance"/>. Must be called before each drawing.</summary>
    public void UpdateDrawDistance()
    {
        Vector3 movement = Object.Position - lastDrawnPosition;
        lastDrawnPosition = Object.Position;
        bool showsNewPicture = LayerMask == 0 || movement.Length() > MinTeleportDistance;
        float movementForward = MathF.Max(0, Vector3.Dot(movement, Object.Forward));
        float minDistance = MathF.Max(FarPlaneDistance, MinDrawDistance);
        lastDrawDistance = showsNewPicture ? minDistance : MathF.Max(minDistance, lastDrawDistance - movementForward);
    }

    public bool DrawsLayer(int layerNumber) => (LayerMask & 1 << layerNumber) != 0;

    public Matrix4x4 WorldToCameraMatrix =>
        Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(Object.Rotation) * Matrix4x4.CreateTranslation(Object.Position), out Matrix4x4 inverse)
            ? inverse : Matrix4x4.Identity;

    /// <summary>Transforms camera coordinates (x right, y up, z forward) to the range -1 to 1 in x and y, and 0 to 1 in depth.</summary>
    public Matrix4x4 ProjectionMatrix => OrthographicHalfHeight > 0
        ? Matrix4x4.CreateOrthographicLeftHanded(
            2 * OrthographicHalfHeight * Screen.AspectRatio, 2 * OrthographicHalfHeight, NearPlaneDistance, DrawDistance)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(
            FieldOfView * WorldSpace.RadiansPerDegree, Screen.AspectRatio, NearPlaneDistance, DrawDistance);

    /// <summary>The angle in degrees between the viewing direction and the right edge of the whole window.</summary>
    public float HalfWindowFieldOfViewDegrees
    {
        get
        {
            float halfHeight = MathF.Tan(FieldOfView * WorldSpace.RadiansPerDegree / 2);
            return MathF.Atan(halfHeight * Screen.WindowArea.Width / Screen.Height) / WorldSpace.RadiansPerDegree;
        }
    }

    /// <summary>
    /// Converts a world position to screen pixels from the bottom left. Z is the distance in front of the camera, negative behind it.
    /// </summary>
    public Vector3 WorldToScreen(Vector3 worldPosition)
    {
        Vector3 cameraPosition = Vector3.Transform(worldPosition, WorldToCameraMatrix);
        Vector4 projected = Vector4.Transform(new Vector4(cameraPosition, 1), ProjectionMatrix);
        float w = MathF.Abs(projected.W) < 1e-6f ? 1e-6f : projected.W;
        return new(Screen.Width * (projected.X / w + 1) / 2, Screen.Height * (projected.Y / w + 1) / 2, cameraPosition.Z);
    }

    /// <summary>Returns the ray from the camera through a pixel.</summary>
    public Ray GetRayThrough(Vector2 pixel)
    {
        float x = 2 * pixel.X / Screen.Width - 1, y = 2 * pixel.Y / Screen.Height - 1;
        if (OrthographicHalfHeight > 0)
        {
            Vector3 offset = Object.Right * (x * OrthographicHalfHeight * Screen.AspectRatio) + Object.Up * (y * OrthographicHalfHeight);
            return new(Object.Position + offset + Object.Forward * NearPlaneDistance, Object.Forward);
        }
        float halfHeight = MathF.Tan(FieldOfView * WorldSpace.RadiansPerDegree / 2);
        Vector3 direction = Object.Forward + Object.Right * (x * halfHeight * Screen.AspectRatio) + Object.Up * (y * halfHeight);
        return new(Object.Position, direction.Normalized());
    }

    /// <summary>Whether a point is on the screen and not too far away to be drawn.</summary>
    public bool IsOnScreen(Vector3 worldPosition)
    {
        Vector3 screenPosition = WorldToScreen(worldPosition);
        if (screenPosition.Z <= NearPlaneDistance || screenPosition.Z >= FarPlaneDistance) return false;
        return screenPosition.X >= 0 && screenPosition.X <= Screen.Width && screenPosition.Y >= 0 && screenPosition.Y <= Screen.Height;
    }

    public override void OnShown()
    {
        activeCameras.Add(this);
        SortActiveCameras();
    }

    public override void OnHidden() => activeCameras.Remove(this);

    protected internal override void CopyPrivateStateFrom(Component original, CopyMap copiesByOriginal) => drawOrder = ((Camera)original).drawOrder;

    // Uses a stable sort, so that cameras with equal numbers keep their order.
    private static void SortActiveCameras()
    {
        Camera[] sorted = [.. activeCameras.OrderBy(static c => c.DrawOrder)];
        activeCameras.Clear();
        activeCameras.AddRange(sorted);
    }
}

public enum CameraBackground { Sky, Color, Nothing }

public readonly record struct Ray(Vector3 Origin, Vector3 Direction);
