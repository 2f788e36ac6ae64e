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
    private const float InSight = 40;
    private const int Short = 4;

    private static readonly int minutes = int.Parse(Environment.GetEnvironmentVariable("CHASE_MINUTES") ?? $"{Short}", CultureInfo.InvariantCulture);

    public static TheoryData<int> Robbers => minutes > Short ? [.. Enumerable.Range(0, 10)] : [0, 9];

    private Vector3 last;
    private int still;
    private (int Street, int Things) known;
    private double filled;

    [Theory]
    [MemberData(nameof(Robbers))]
    public void Robber_stays_on_the_streets_and_avoids_all_obstacles(int robber)
    {
        BeginChase();
        Hero.AIPlayerSelection(robber, StreetMap.HomeStreetIndex, 4);
        last = Model.Position;
        int street = StreetMap.HomeStreetIndex, streets = 0;
        for (int frame = 0; frame < minutes * 3600; frame++)
        {
            if (Hero.PlayerObj.currentPathIndex != street) streets++;
            street = Hero.PlayerObj.currentPathIndex;
            Hero.bAutoMaticModefrTesting = streets % 7 != 6 || !Hero.PlayerObj.GetNextStreet(0).Exists;
            if (Robber.nEnergyMeter < 0.2f) Robber.nEnergyMeter = 1;
            Follow(FrameSeconds);
            CheckRobber($"robber {robber} in frame {frame} on {Robber.currentPathIndex} after {Robber.prevPathIndex}, {Robber.fDistFrmStrtPnt:0.0} from its beginning, lane {QEL_AIPlayer.AI_offset_Laneoffset:0.00}, {Body}");
        }
        Assert.True(streets > 3, "the hero has run through too few streets");
    }

    private void CheckRobber(string where)
    {
        Vector3 now = Model.Position;
        float step = Vector3.Distance(last, now);
        bool between = Robber.bMovingFinishdInPath || Robber.bTotalTarReached;
        Assert.True(step < 0.3f, $"the robber jumps by {step}: {where}");
        Assert.True(RunTests.FromStreets(Robber, now) < (between ? 2 : 0.65f), $"the robber has left the streets: {where}");
        Assert.False(Walls.OfTown.Between(last + 0.25f * WorldSpace.Up, now + 0.25f * WorldSpace.Up), $"the robber goes through a wall: {where}");
        still = step < 0.001f && !QEL_AIPlayer.bUTurnAnimationPlaying ? still + 1 : 0;
        Assert.True(still < 10, $"the robber stands still: {where}");
        last = now;
        // Obstacles aren't checked where the street may just have been filled again out of the
        // hero's sight, nor while the robber turns round, because he may then stand in front of one.
        List<QEL_ObjInfo> things = Hero.PlayerObj.objDetInGivenPath(Robber.currentPathIndex);
        if (known.Street == Robber.currentPathIndex && known.Things != things.Count) filled = Clock.SceneTime;
        known = (Robber.currentPathIndex, things.Count);
        bool turned = QEL_AIPlayer.bUTurnAnimationPlaying || Clock.SceneTime - QEL_AIPlayer.dAttackedStartTime < 0.5;
        if (between || turned || Lead > InSight || Clock.SceneTime - filled < 1) return;
        foreach (QEL_ObjInfo thing in things)
            Assert.True(Passes(thing), $"the robber runs through {thing.objName}: {where}");
    }

    private static bool Passes(QEL_ObjInfo thing)
    {
        (float at, float lane) = Robber.bTraverseReverse
            ? (Robber.pathLength[thing.nPathId] - Robber.fDistFrmStrtPnt, -QEL_AIPlayer.AI_offset_Laneoffset)
            : (Robber.fDistFrmStrtPnt, QEL_AIPlayer.AI_offset_Laneoffset);
        if (MathF.Abs(at - thing.fDistFrmStrtPnt) > thing.fWidth / 2 || MathF.Abs(lane - thing.fOffset) > thing.fLength / 2) return true;
        return (Collision_Based_Anim_Type)thing.objType switch
        {
            Collision_Type_Blocked or Collision_Type_Vehicle => false,
            Collision_Type_Jump => Body == Human_Anim_Jumping,
            Collision_Type_Slide => Body == Human_Anim_Sliding,
            _ => true,
        };
    }
}
