using System.Numerics;
using Engine;
using static Game.ObjectTemplates;

namespace Game;

/// <summary>
/// The obstacles, vehicles, balls and bottles that are visible on the streets. Existing scene objects are moved from place to place, because creating
/// them takes too long for one frame.
/// </summary>
internal sealed class ShownObstacles(ObjectTemplates templates, PlayerSettings settings)
{
    internal const int ObstaclePoolSize = 15, VehiclePoolSize = 5;

    /// <summary>The obstacles and vehicles, by their ID in the object table, and how many of each kind are in use.</summary>
    private readonly Dictionary<int, SceneObject[]> obstaclePools = [];
    private readonly Dictionary<int, int> usedObstacleCounts = [];

    private readonly ObjectPool throwablePool = new();
    private readonly List<SceneObject> sceneObjects = [];

    /// <summary>The positions of the obstacles that were already visible, so that they don't grow into view again.</summary>
    private readonly HashSet<Vector3> previousObstaclePositions = [];

    /// <summary>The scene objects, including balls and bottles that the hero holds or that are still flying.</summary>
    public IReadOnlyList<SceneObject> SceneObjects => sceneObjects;

    /// <summary>Returns the scene object of a ball or bottle, or null if it has already been kicked, thrown or knocked aside.</summary>
    public SceneObject? FindRestingThrowable(StreetObject throwable) =>
        ShownStreetObject.Find(sceneObjects, throwable) is { } sceneObject && sceneObject.Get<Body>() is null ? sceneObject : null;

    // ---- Creating the objects

    public void CreateVehicles()
    {
        foreach (ObstacleKind kind in ObstacleKind.Vehicles) CreateVehiclePool(kind);
    }

    public void CreateObstacles()
    {
        foreach (ObstacleKind kind in ObstacleKind.Obstacles)
            obstaclePools[kind.Id] = CreateCopies(kind.Id, CreateUnusedObject(kind.PrefabPath), ObstaclePoolSize);
    }

    private void CreateVehiclePool(ObstacleKind kind)
    {
        SceneObject[] vehicles = obstaclePools[kind.Id] = CreateCopies(kind.Id, CreateHiddenObject(kind.PrefabPath), VehiclePoolSize);
        // Every other engine sound has a lower pitch, because two equal sounds side by side would be heard as one louder engine.
        // The ID also counts, because taxi and food van use the same sound.
        for (int i = 0; i < vehicles.Length; i++)
            if ((kind.Id + i) % 2 != 0) vehicles[i].Get<SoundSource>()!.Pitch = 0.94f;
    }

    // ---- Showing and hiding

    /// <summary>Forgets which objects were visible in the last run.</summary>
    public void PrepareForRun()
    {
        throwablePool.ForgetShownPositions();
        previousObstaclePositions.Clear();
    }

    /// <summary>Hides all obstacles, balls and bottles, except those that are flying.</summary>
    /// <param name="heldObject">The ball or bottle in the hero's hand, which stays visible too.</param>
    public void Hide(SceneObject? heldObject)
    {
        previousObstaclePositions.Clear();
        for (int i = sceneObjects.Count - 1; i >= 0; i--)
        {
            SceneObject sceneObject = sceneObjects[i];
            if (sceneObject == heldObject || IsFlying(sceneObject)) continue;
            if (sceneObject.Tag == Constants.ObstacleTag) previousObstaclePositions.Add(sceneObject.Position);
            else throwablePool.ReturnCopy(sceneObject);
            sceneObjects.RemoveAt(i);
        }

        foreach (SceneObject[] pool in obstaclePools.Values)
            foreach (SceneObject obstacle in pool) obstacle.IsActive = false;
    }

    /// <summary>Whether a ball or bottle has been kicked, thrown or knocked aside, and is still moving.</summary>
    private static bool IsFlying(SceneObject sceneObject) =>
        !sceneObject.IsDestroyed && sceneObject.IsActive && sceneObject.Get<Body>() is { } body
            && (body.IsKinematic || body.Velocity != Vector3.Zero);

    /// <summary>Shows the given balls and bottles, and the obstacles whose pools contain unused objects.</summary>
    /// <param name="requestedThrowables">The kind of ball or bottle that replaces the others in a challenge.</param>
    public void Show(List<StreetObject> streetObjects, RequestedThrowables requestedThrowables)
    {
        usedObstacleCounts.Clear();
        foreach (StreetObject streetObject in streetObjects)
        {
            if (streetObject.IsPassed) continue;
            streetObject.Id = requestedThrowables.GetReplacementObjectId(streetObject.Id);
            SceneObject? sceneObject = obstaclePools.TryGetValue(streetObject.Id, out SceneObject[]? pool)
                ? ShowObstacle(streetObject, pool) : ShowThrowable(streetObject);
            if (sceneObject is not null) sceneObjects.Add(sceneObject);
        }
    }

    /// <summary>Shows an obstacle. Returns null if all obstacles of its kind are in use.</summary>
    private SceneObject? ShowObstacle(StreetObject streetObject, SceneObject[] pool)
    {
        int usedCount = usedObstacleCounts.GetValueOrDefault(streetObject.Id);
        if (usedCount == pool.Length) return null;
        usedObstacleCounts[streetObject.Id] = usedCount + 1;
        SceneObject obstacle = pool[usedCount];
        ShownStreetObject.Link(obstacle, streetObject);
        obstacle.Position = streetObject.Position;
        obstacle.EulerAngles = new(0, streetObject.Angles.Z, 0);
        obstacle.IsActive = true;
        if (!previousObstaclePositions.Contains(obstacle.Position)) GrowIntoView.GrowNewObject(obstacle);
        if (obstacle.Get<SoundSource>() is { } engine && settings.IsSoundOn) engine.Play();
        return obstacle;
    }

    /// <summary>Shows a ball or bottle. Returns null for all other objects.</summary>
    private SceneObject? ShowThrowable(StreetObject streetObject)
    {
        if (ThrowableKind.FindById(streetObject.Id) is not { } kind || templates.FindThrowable(kind.Id) is not { } template) return null;

        Vector3 position = streetObject.Position + new Vector3(0, kind.HeightOnStreet, 0);
        SceneObject throwable = throwablePool.ShowCopy(streetObject, template, position, kind.GetAnglesOnStreet(streetObject.Angles.Z));
        throwable.Name = kind.ObjectName;
        return throwable;
    }
}
