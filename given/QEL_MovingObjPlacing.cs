/*
 * Keeps one vehicle for each template path, created on first use and reused until it is destroyed.
 * The properties don't add to MovObjList, so MovObjDestruction only destroys what callers have put
 * there.
 */
using Engine;

namespace Game;

/// <summary>Vehicles that drive through the streets. The town has no traffic, so the game itself doesn't use this class.</summary>
public static class QEL_MovingObjPlacing
{
    public static List<SceneObject> MovObjList = [];

    private static Dictionary<string, SceneObject> parked = [];

    public static SceneObject Car_Taxi => Made("Objects/Car_Taxi");
    public static SceneObject Car_Cop => Made("Objects/Car_Cop");
    public static SceneObject Car_FoodVan => Made("Objects/Car_FoodVan");
    public static SceneObject Car_IceVan => Made("Objects/Car_IceVan");

    /// <summary>
    /// Reading the properties is what creates the vehicles; the tuple is discarded.
    /// </summary>
    public static void MovingObjInstantiating() => _ = (Car_Taxi, Car_Cop, Car_FoodVan, Car_IceVan);

    /// <summary>
    /// The pattern fails for an unknown path and for a destroyed vehicle; both get a new object.
    /// </summary>
    private static SceneObject Made(string path) =>
        parked.GetValueOrDefault(path) is { IsDestroyed: false } vehicle ? vehicle : parked[path] = ObjectTemplates.CreateUnusedObject(path);

    public static void MovObjDestruction()
    {
        foreach (SceneObject vehicle in MovObjList) vehicle.Destroy();
        MovObjList.Clear();
    }
}
