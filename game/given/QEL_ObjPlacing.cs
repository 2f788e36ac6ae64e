/*
 * Finds the pooled copies of street objects by a fixed id and counts those in use. The array
 * properties call CopiesOf, which looks in obstaclePools on each read, and the counters pass an
 * array to CountUsedCopies. The suitcase is kept apart from these ids as one object that is
 * created when first read.
 */
using Engine;

namespace Game;

public static partial class QEL_ObjPlacing
{
    private static SceneObject? suitcase;

    public static SceneObject[] _Three_laneBlock_Orange => CopiesOf(100);
    public static SceneObject[] _Three_laneBlock_Red => CopiesOf(101);
    public static SceneObject[] _Single_LaneJump_Red => CopiesOf(102);
    public static SceneObject[] _Single_LaneJump_Orange => CopiesOf(103);
    public static SceneObject[] _Three_laneSlide_Red => CopiesOf(200);
    public static SceneObject[] _Three_laneSlide_Orange => CopiesOf(201);
    public static SceneObject[] _Three_laneSlide1_Red => CopiesOf(202);
    public static SceneObject[] _Three_laneSlide1_Orange => CopiesOf(203);
    public static SceneObject[] _Single_LaneSlide_Red => CopiesOf(204);
    public static SceneObject[] _Single_LaneSlide_Orange => CopiesOf(205);
    public static SceneObject[] _Two_LaneSlide => CopiesOf(206);
    public static SceneObject[] _Single_LaneBlock_Barrel_B => CopiesOf(605);
    public static SceneObject[] _Single_LaneBlock_Barrel_R => CopiesOf(606);
    public static SceneObject[] _Single_LaneBlock_R => CopiesOf(607);
    public static SceneObject[] _Single_LaneBlock_O => CopiesOf(608);
    public static SceneObject[] _Car_Cop => CopiesOf(400);
    public static SceneObject[] _Car_FoodVan => CopiesOf(401);
    public static SceneObject[] _Car_Taxi => CopiesOf(402);
    public static SceneObject[] _Car_IceVan => CopiesOf(403);

    public static int cnt_Single_Lane_Ladder => CountUsedCopies(_Single_Lane_Ladder);
    public static int cnt_Single_Lane_Box => CountUsedCopies(_Single_Lane_Box);
    public static int cnt_Single_Lane_Pipe => CountUsedCopies(_Single_Lane_Pipe);
    public static int cnt_Single_Lane_Pipe_Bamboo => CountUsedCopies(_Single_Lane_Pipe_Bamboo);
    public static int cnt_Single_Lane_Barrel => CountUsedCopies(_Single_Lane_Barrel);

    /// <summary>
    /// The field still refers to a suitcase after it is destroyed, so a null check alone wouldn't
    /// be enough. A destroyed or missing one is replaced here, which means that a reference kept
    /// from an earlier read can be outdated.
    /// </summary>
    public static SceneObject Suitcase => suitcase is { IsDestroyed: false } ? suitcase : suitcase = SetCollisionLayer(CreateUnusedObject("Objects/suitcase"));

    /// <summary>
    /// An id without a pool gives an empty array instead of null, so callers can loop over the
    /// result without a check.
    /// </summary>
    private static SceneObject[] CopiesOf(int id) => obstaclePools.GetValueOrDefault(id) ?? [];

    /// <summary>
    /// A copy counts as used while it has a parent: of four copies with one attached to a street,
    /// the result is 1.
    /// </summary>
    private static int CountUsedCopies(SceneObject[] copies) => copies.Count(static copy => copy.Parent is not null);
}
