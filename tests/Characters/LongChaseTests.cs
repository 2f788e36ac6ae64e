using System.Globalization;
using System.Numerics;
using Engine;
using Game;
using Tests.Run;
using static Game.Collision_Based_Anim_Type;
using static Game.Human_Animation_Types;

namespace Tests.Characters;

/// <summary>
/// Lets a robber run through streets full of obstacles, followed by a hero who sometimes misses a
/// turn. `CHASE_MINUTES=60 ./test --filter LongChase` runs an hour with each of the ten robbers.
/// </summary>
public sealed class LongChaseTests : ChaseGame
{
    private const float MaxCheckedLead = 40;
    private const int DefaultMinutes = 4;

    private static readonly int chaseMinutes =
        int.Parse(Environment.GetEnvironmentVariable("CHASE_MINUTES") ?? $"{DefaultMinutes}", CultureInfo.InvariantCulture);

    public static TheoryData<int> RobberIndices => chaseMinutes > DefaultMinutes ? [.. Enumerable.Range(0, 10)] : [0, 9];

    private Vector3 lastRobberPosition;
    private int motionlessFrames;
    private (int StreetIndex, int ObjectCount) lastCheckedStreet;
    private double lastFillingTime;

    [Theory]
    [MemberData(nameof(RobberIndices))]
    public void Robber_stays_on_the_streets_and_avoids_all_obstacles(int robberIndex)
    {
        StartChase();
        Hero.AIPlayerSelection(robberIndex, StreetMap.HomeStreetIndex, 4);
        lastRobberPosition = RobberModel.Position;
        int lastStreetIndex = StreetMap.HomeStreetIndex, streetCount = 0;
        for (int frameIndex = 0; frameIndex < chaseMinutes * 3600; frameIndex++)
        {
            if (Hero.PlayerObj.currentPathIndex != lastStreetIndex) streetCount++;
            lastStreetIndex = Hero.PlayerObj.currentPathIndex;

            // On every seventh street, the hero doesn't follow the robber but misses the turn, if he can run straight on.
            Hero.bAutoMaticModefrTesting = streetCount % 7 != 6 || !Hero.PlayerObj.GetNextStreet(0).Exists;
            if (Robber.nEnergyMeter < 0.2f) Robber.nEnergyMeter = 1;
            FollowRobber(FrameSeconds);
            string situation = $"robber {robberIndex} in frame {frameIndex} on street {Robber.currentPathIndex} after {Robber.prevPathIndex}, "
                + $"{Robber.fDistFrmStrtPnt:0.0} from its beginning, lane {QEL_AIPlayer.AI_offset_Laneoffset:0.00}, {RobberAnimation}";
            CheckRobberMovement(situation);
            CheckRobberAvoidsObstacles(situation);
        }
        Assert.True(streetCount > 3, "the hero has run through too few streets");
    }

    private static bool IsRobberOnJunction => Robber.bMovingFinishdInPath || Robber.bTotalTarReached;

    private void CheckRobberMovement(string situation)
    {
        Vector3 position = RobberModel.Position;
        float distance = Vector3.Distance(lastRobberPosition, position);
        Assert.True(distance < 0.3f, $"the robber jumps by {distance}: {situation}");
        Assert.True(RunTests.GetDistanceFromStreets(Robber, position) < (IsRobberOnJunction ? 2 : 0.65f), $"the robber has left the streets: {situation}");

        Vector3 chestHeight = 0.25f * WorldSpace.Up;
        Assert.False(Walls.Town.HasWallBetween(lastRobberPosition + chestHeight, position + chestHeight), $"the robber goes through a wall: {situation}");

        bool hasStopped = distance < 0.001f && !QEL_AIPlayer.bUTurnAnimationPlaying;
        motionlessFrames = hasStopped ? motionlessFrames + 1 : 0;
        Assert.True(motionlessFrames < 10, $"the robber stands still: {situation}");
        lastRobberPosition = position;
    }

    private void CheckRobberAvoidsObstacles(string situation)
    {
        List<QEL_ObjInfo> streetObjects = Hero.PlayerObj.objDetInGivenPath(Robber.currentPathIndex);
        bool isSameStreet = lastCheckedStreet.StreetIndex == Robber.currentPathIndex;
        if (isSameStreet && lastCheckedStreet.ObjectCount != streetObjects.Count) lastFillingTime = Clock.SceneTime;
        lastCheckedStreet = (Robber.currentPathIndex, streetObjects.Count);

        // Far from the hero, and where a street has just been filled, an obstacle may appear in front of the robber.
        // After a turn or a hit, he may stand in front of one.
        bool canObstacleAppear = RobberLead > MaxCheckedLead || Clock.SceneTime - lastFillingTime < 1;
        bool isTurningOrHit = QEL_AIPlayer.bUTurnAnimationPlaying || Clock.SceneTime - QEL_AIPlayer.dAttackedStartTime < 0.5;
        if (IsRobberOnJunction || canObstacleAppear || isTurningOrHit) return;

        foreach (QEL_ObjInfo streetObject in streetObjects)
            Assert.False(IsRobberRunningThrough(streetObject), $"the robber runs through {streetObject.objName}: {situation}");
    }

    private static bool IsRobberRunningThrough(QEL_ObjInfo streetObject)
    {
        // Objects are stored with their distance from the start of the street, also if the robber runs in the other direction.
        bool isReversed = Robber.bTraverseReverse;
        float distance = isReversed ? Robber.pathLength[streetObject.nPathId] - Robber.fDistFrmStrtPnt : Robber.fDistFrmStrtPnt;
        float laneOffset = isReversed ? -QEL_AIPlayer.AI_offset_Laneoffset : QEL_AIPlayer.AI_offset_Laneoffset;
        if (MathF.Abs(distance - streetObject.fDistFrmStrtPnt) > streetObject.fWidth / 2) return false;
        if (MathF.Abs(laneOffset - streetObject.fOffset) > streetObject.fLength / 2) return false;

        return (Collision_Based_Anim_Type)streetObject.objType switch
        {
            Collision_Type_Blocked or Collision_Type_Vehicle => true,
            Collision_Type_Jump => RobberAnimation != Human_Anim_Jumping,
            Collision_Type_Slide => RobberAnimation != Human_Anim_Sliding,
            _ => false,
        };
    }
}
