using Engine;

namespace Game;

/// <summary>What the copies in the alleys are, by the numbers that are their names.</summary>
public enum SingeLaneObj_SceneName
{
    Pipe_Ladder = 1901, Box = 1905, Pipe_Plank = 1910, Pipe_Bamboo = 1911, Barrel = 1912, HandBox_Drop = 1913, HandBox_Lift = 1914,
}

/// <summary>How a box is passed. A box in somebody's hands bears the name of its state.</summary>
public enum HandBoxState { Lift, Lift_1, Drop, Idle }

// The alleys: things at the walls, and people who pass boxes.
public static partial class QEL_ObjPlacing
{
    /// <summary>The next free copy of each kind.</summary>
    public static int cnt_Single_Lane_Ladder, cnt_Single_Lane_Box, cnt_Single_Lane_Pipe, cnt_Single_Lane_Pipe_Bamboo, cnt_Single_Lane_Barrel;
    public static int cnt_Single_Lane_HandBox_Drop, cnt_Single_Lane_HandBox_Lift;

    public static int passingPlayerID, receivingPlayerID;

    /// <summary>Nothing is left to fill the carrier with.</summary>
    [Awaited] public static void PlaceSingleLaneDynaObjects(SceneObject GO) => GO.Active = false;

    [Awaited] public static void PlaceSinglePassingObstacle(SceneObject GO) { }
    [Awaited] public static void ResetPassingPosition(SceneObject GO) { }
    [Awaited] public static void removePassingObjFromHands(SceneObject character) { }
    [Awaited] public static void HideSingleLaneObstacles() { }
    [Awaited] internal static void countBack(string name) { }
}
