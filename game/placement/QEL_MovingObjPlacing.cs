using Engine;

namespace Game;

/// <summary>The moving vehicles. The town has no traffic yet, so the list stays empty.</summary>
public static partial class QEL_MovingObjPlacing
{
    internal static List<SceneObject> Vehicles = [];

    internal static void DestroyVehicles()
    {
        foreach (SceneObject vehicle in Vehicles) vehicle.Destroy();
        Vehicles.Clear();
    }
}
