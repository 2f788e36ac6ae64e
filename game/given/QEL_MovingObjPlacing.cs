using Engine;

namespace Game;

public static partial class QEL_MovingObjPlacing
{
    private static Dictionary<string, SceneObject> parked = [];

    public static SceneObject Car_Taxi => Made("Objects/Car_Taxi");
    public static SceneObject Car_Cop => Made("Objects/Car_Cop");
    public static SceneObject Car_FoodVan => Made("Objects/Car_FoodVan");
    public static SceneObject Car_IceVan => Made("Objects/Car_IceVan");

    public static void MovingObjInstantiating() => _ = (Car_Taxi, Car_Cop, Car_FoodVan, Car_IceVan);

    private static SceneObject Made(string path) =>
        parked.GetValueOrDefault(path) is { IsDestroyed: false } vehicle ? vehicle : parked[path] = QEL_ObjPlacing.CreateUnusedObject(path);

    // ---- placement/QEL_MovingObjPlacing.cs

    public static ref List<SceneObject> MovObjList => ref Vehicles;
    public static void MovObjDestruction() => DestroyVehicles();
}
