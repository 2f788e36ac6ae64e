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

    private static readonly int chaseMinutes = int.Parse(Environment.GetEnvironmentVariable("CHASE_MINUTES") ?? $"{DefaultMinutes}", CultureInfo.InvariantCulture);

    public static TheoryData<int> RobberIndices => chaseMinutes > DefaultMinutes ? [.. Enumerable.Range(0, 10)] : [0, 9];

    private Vector3 lastRobberPosition;
    private int motionlessFrames;
    private (int Street, int Things) lastKnownStreet;
    private double lastFillingTime;

    [Theory]
    [MemberData(nameof(RobberIndices))]
    public void Robber_stays_on_the_streets_and_avoids_all_obstacles(int robberIndex)
    {
        BeginChase();
        Hero.AIPlayerSelection(robberIndex, StreetMap.HomeStreetIndex, 4);
        lastRobberPosition = Model.Position;
        int lastStreetIndex = StreetMap.HomeStreetIndex, streetCount = 0;
        for (int frameIndex = 0; frameIndex < chaseMinutes * 3600; frameIndex++)
        {
            if (Hero.PlayerObj.currentPathIndex != lastStreetIndex) streetCount++;
            lastStreetIndex = Hero.PlayerObj.currentPathIndex;
            Hero.bAutoMaticModefrTesting = streetCount % 7 != 6 || !Hero.PlayerObj.GetNextStreet(0).Exists;
            if (Robber.nEnergyMeter < 0.2f) Robber.nEnergyMeter = 1;
            Follow(FrameSeconds);
            CheckRobber($"robber {robberIndex} in frame {frameIndex} on {Robber.currentPathIndex} after {Robber.prevPathIndex}, {Robber.fDistFrmStrtPnt:0.0} from its beginning, lane {QEL_AIPlayer.AI_offset_Laneoffset:0.00}, {Body}");
        }
        Assert.True(streetCount > 3, "the hero has run through too few streets");
    }

    private void CheckRobber(string situation)
    {
        Vector3 position = Model.Position;
        float distance = Vector3.Distance(lastRobberPosition, position);
        bool isOnJunction = Robber.bMovingFinishdInPath || Robber.bTotalTarReached;
        Assert.True(distance < 0.3f, $"the robber jumps by {distance}: {situation}");
        Assert.True(RunTests.FromStreets(Robber, position) < (isOnJunction ? 2 : 0.65f), $"the robber has left the streets: {situation}");
        Assert.False(Walls.OfTown.Between(lastRobberPosition + 0.25f * WorldSpace.Up, position + 0.25f * WorldSpace.Up), $"the robber goes through a wall: {situation}");
        motionlessFrames = distance < 0.001f && !QEL_AIPlayer.bUTurnAnimationPlaying ? motionlessFrames + 1 : 0;
        Assert.True(motionlessFrames < 10, $"the robber stands still: {situation}");
        lastRobberPosition = position;
        // Obstacles aren't checked where the street may just have been filled again out of the
        // hero's sight, nor while the robber turns round, because he may then stand in front of one.
        List<QEL_ObjInfo> streetObjects = Hero.PlayerObj.objDetInGivenPath(Robber.currentPathIndex);
        if (lastKnownStreet.Street == Robber.currentPathIndex && lastKnownStreet.Things != streetObjects.Count) lastFillingTime = Clock.SceneTime;
        lastKnownStreet = (Robber.currentPathIndex, streetObjects.Count);
        bool isTurningOrHit = QEL_AIPlayer.bUTurnAnimationPlaying || Clock.SceneTime - QEL_AIPlayer.dAttackedStartTime < 0.5;
        if (isOnJunction || isTurningOrHit || Lead > MaxCheckedLead || Clock.SceneTime - lastFillingTime < 1) return;
        foreach (QEL_ObjInfo streetObject in streetObjects)
            Assert.True(IsRobberUnharmedBy(streetObject), $"the robber runs through {streetObject.objName}: {situation}");
    }

    private static bool IsRobberUnharmedBy(QEL_ObjInfo streetObject)
    {
        (float distance, float laneOffset) = Robber.bTraverseReverse
            ? (Robber.pathLength[streetObject.nPathId] - Robber.fDistFrmStrtPnt, -QEL_AIPlayer.AI_offset_Laneoffset)
            : (Robber.fDistFrmStrtPnt, QEL_AIPlayer.AI_offset_Laneoffset);
        if (MathF.Abs(distance - streetObject.fDistFrmStrtPnt) > streetObject.fWidth / 2 || MathF.Abs(laneOffset - streetObject.fOffset) > streetObject.fLength / 2) return true;
        return (Collision_Based_Anim_Type)streetObject.objType switch
        {
            Collision_Type_Blocked or Collision_Type_Vehicle => false,
            Collision_Type_Jump => Body == Human_Anim_Jumping,
            Collision_Type_Slide => Body == Human_Anim_Sliding,
            _ => true,
        };
    }
}
