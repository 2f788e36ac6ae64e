using Engine;

namespace Game;

/// <summary>Vehicles for a traffic that the town does not have yet.</summary>
public static partial class QEL_MovingObjPlacing
{
    public static List<SceneObject> MovObjList = [];

    public static void MovingObjInstantiating()
    {
        Car_Taxi = parked("Objects/Car_Taxi");
        Car_Cop = parked("Objects/Car_Cop");
        Car_FoodVan = parked("Objects/Car_FoodVan");
        Car_IceVan = parked("Objects/Car_IceVan");

        static SceneObject parked(string path) => QEL_ObjPlacing.Parked(path);
    }

    public static void MovObjDestruction()
    {
        foreach (SceneObject vehicle in MovObjList) vehicle.Destroy();
        MovObjList.Clear();
    }
}
