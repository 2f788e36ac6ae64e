using Engine;

namespace Game;

public static partial class QEL_MovingObjPlacing
{
    public static SceneObject Car_Taxi = null!, Car_Cop = null!, Car_FoodVan = null!, Car_IceVan = null!;
}
