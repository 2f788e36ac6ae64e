using Engine;

namespace Game;

public static partial class QEL_ObjPlacing
{
    public static SceneObject[] _Three_laneBlock_Orange = [], _Three_laneBlock_Red = [], _Single_LaneJump_Red = [], _Single_LaneJump_Orange = [];
    public static SceneObject[] _Three_laneSlide_Red = [], _Three_laneSlide_Orange = [], _Three_laneSlide1_Red = [], _Three_laneSlide1_Orange = [];
    public static SceneObject[] _Single_LaneSlide_Red = [], _Single_LaneSlide_Orange = [], _Two_LaneSlide = [];
    public static SceneObject[] _Single_LaneBlock_Barrel_B = [], _Single_LaneBlock_Barrel_R = [], _Single_LaneBlock_R = [], _Single_LaneBlock_O = [];
    public static SceneObject[] _Car_FoodVan = [], _Car_Taxi = [], _Car_IceVan = [];
    public static SceneObject Suitcase = null!;
}
