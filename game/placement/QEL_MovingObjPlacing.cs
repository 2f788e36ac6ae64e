using Engine;

namespace Game;

/// <summary>Vehicles for a traffic that the town does not have yet.</summary>
public static partial class QEL_MovingObjPlacing
{
    public static List<SceneObject> MovObjList = [];

    public static void MovObjDestruction()
    {
        foreach (SceneObject vehicle in MovObjList) vehicle.Destroy();
        MovObjList.Clear();
    }
}
