using Engine;

namespace Game;

public static partial class QEL_ObjPlacing
{
    private static SceneObject? suitcase;

    public static SceneObject[] _Three_laneBlock_Orange => copiesOf(100);
    public static SceneObject[] _Three_laneBlock_Red => copiesOf(101);
    public static SceneObject[] _Single_LaneJump_Red => copiesOf(102);
    public static SceneObject[] _Single_LaneJump_Orange => copiesOf(103);
    public static SceneObject[] _Three_laneSlide_Red => copiesOf(200);
    public static SceneObject[] _Three_laneSlide_Orange => copiesOf(201);
    public static SceneObject[] _Three_laneSlide1_Red => copiesOf(202);
    public static SceneObject[] _Three_laneSlide1_Orange => copiesOf(203);
    public static SceneObject[] _Single_LaneSlide_Red => copiesOf(204);
    public static SceneObject[] _Single_LaneSlide_Orange => copiesOf(205);
    public static SceneObject[] _Two_LaneSlide => copiesOf(206);
    public static SceneObject[] _Single_LaneBlock_Barrel_B => copiesOf(605);
    public static SceneObject[] _Single_LaneBlock_Barrel_R => copiesOf(606);
    public static SceneObject[] _Single_LaneBlock_R => copiesOf(607);
    public static SceneObject[] _Single_LaneBlock_O => copiesOf(608);
    public static SceneObject[] _Car_Cop => copiesOf(400);
    public static SceneObject[] _Car_FoodVan => copiesOf(401);
    public static SceneObject[] _Car_Taxi => copiesOf(402);
    public static SceneObject[] _Car_IceVan => copiesOf(403);

    public static SceneObject Suitcase => suitcase is { IsDestroyed: false } ? suitcase : suitcase = setCollisionLayer(CreateUnusedObject("Objects/suitcase"));

    private static SceneObject[] copiesOf(int id) => obstaclePools.GetValueOrDefault(id) ?? [];
}
