using System.Numerics;

namespace Engine;

/// <summary>The physics simulation: moves bodies and reports which colliders touch, once in each fixed step.</summary>
public static class Physics
{
    private static readonly List<Body> bodies = [];
    private static readonly List<Collider> colliders = [];

    public static Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    /// <summary>The height of the ground on which falling bodies come to rest. By default there is no ground.</summary>
    public static float GroundHeight { get; set; } = float.NegativeInfinity;

    /// <summary>Whether the simulation is paused. During a pause, no contacts are reported, and bodies keep their velocity for the time after it.</summary>
    public static bool IsPaused { get; set; }

    /// <summary>Game time in seconds without the pauses of the simulation. Effects use it, so that they also stand still during a pause.</summary>
    public static double Time { get; private set; }

    internal static void AdvanceTime()
    {
        if (!IsPaused) Time += Clock.DeltaTime;
    }

    /// <summary>Returns the first visible collider that a ray hits, or null.</summary>
    public static Collider? Raycast(Ray ray, float maxDistance = float.PositiveInfinity)
    {
        ray = ray with { Direction = ray.Direction.Normalized() };
        Collider? nearestCollider = null;
        foreach (Collider collider in colliders)
        {
            if (!collider.IsLive || collider.WorldShape.FindRayHitDistance(ray) is not { } distance || distance > maxDistance) continue;
            maxDistance = distance;
            nearestCollider = collider;
        }
        return nearestCollider;
    }

    internal static void Register(Body body)
    {
        if (!body.IsRegisteredInPhysics) bodies.Add(body);
        body.IsRegisteredInPhysics = true;
    }

    internal static void Register(Collider collider)
    {
        if (!collider.IsRegisteredInPhysics) colliders.Add(collider);
        collider.IsRegisteredInPhysics = true;
    }

    internal static void MoveBodies(float elapsedSeconds)
    {
        bodies.RemoveAll(static body => !(body.IsRegisteredInPhysics = body.IsLive));
        if (IsPaused) return;
        for (int i = 0; i < bodies.Count; i++) bodies[i].UpdateMotion(elapsedSeconds);
    }

    internal static void UpdateAndReportContacts()
    {
        colliders.RemoveAll(static collider => !(collider.IsRegisteredInPhysics = collider.IsLive));
        if (IsPaused) return;
        ContactDetector.UpdateContacts(colliders, hasBodies: bodies.Count > 0);
        foreach (Body body in bodies) body.StorePositionForContactSearch();
        ContactDetector.NotifyOfContactChanges();
    }

    internal static void ResetPhysicsWorld()
    {
        bodies.Clear();
        colliders.Clear();
        ContactDetector.RemoveAllContacts();
        Gravity = new(0, -9.81f, 0);
        GroundHeight = float.NegativeInfinity;
        IsPaused = false;
        Time = 0;
    }
}
