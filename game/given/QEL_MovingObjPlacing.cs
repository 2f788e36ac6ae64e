using Engine;

namespace Game;

public static partial class QEL_MovingObjPlacing
{
    private static Dictionary<string, SceneObject> parked = [];

    public static SceneObject Car_Taxi => made("Objects/Car_Taxi");
    public static SceneObject Car_Cop => made("Objects/Car_Cop");
    public static SceneObject Car_FoodVan => made("Objects/Car_FoodVan");
    public static SceneObject Car_IceVan => made("Objects/Car_IceVan");

    public static void MovingObjInstantiating() => _ = (Car_Taxi, Car_Cop, Car_FoodVan, Car_IceVan);

    private static SceneObject made(string path) =>
        parked.GetValueOrDefault(path) is { IsDestroyed: false } vehicle ? vehicle : parked[path] = QEL_ObjPlacing.CreateUnusedObject(path);
}
