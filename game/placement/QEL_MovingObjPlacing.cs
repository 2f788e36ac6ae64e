using Engine;

namespace Game;

/// <summary>The moving vehicles. The town has no traffic yet, so the list stays empty.</summary>
public static partial class QEL_MovingObjPlacing
{
    public static List<SceneObject> MovObjList = [];

    public static void MovObjDestruction()
    {
        foreach (SceneObject vehicle in MovObjList) vehicle.Destroy();
        MovObjList.Clear();
    }
}
