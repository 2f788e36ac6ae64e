using Engine;
using Game;

namespace Tests.Characters;

/// <summary>Checks how the robber avoids obstacles.</summary>
public sealed class ObstacleTests : ChaseGame
{
    private const int LongStreet = 4;

    private static QEL_ObjInfo Thing(float at, float lane, Collision_Based_Anim_Type kind, float across = 0.5f, float along = 0.8f, bool dynamic = true) =>
        new(dynamic ? 1 : 0, LongStreet, at, lane) { objType = (int)kind, fLength = across, fWidth = along };

    /// <summary>Starts a chase and places the robber at the beginning of a street, or at its end to run in the other direction.</summary>
    private static void RunAlone(bool reversed)
    {
        BeginChase();
        QEL_AIPlayer.AI_player_Restart(LongStreet, reversed ? Robber.pointCount[LongStreet] : 0);
    }

    // Runs one frame with only these obstacles on the robber's street. The hero's street is filled as usual.
    private static void StepAt(float speed, List<QEL_ObjInfo> things)
    {
        QEL_AIPlayer.ObjListInCurPathOfAIPlayer = things;
        Robber.speed = speed;
        (QEL_AIPlayer.bAttacked, QEL_AIPlayer.dAttackedStartTime) = (true, Clock.SceneTime); // keeps this speed
        QEL_Constants.useKeyLifeStartTime = (float)Clock.SceneTime;
        Hero.PlayerObj.nEnergyMeter = 1; // the hero tires while the robber is far away
        Step();
    }

    [Theory]
    [InlineData(3.5f, false)]
    [InlineData(3.5f, true)]
    [InlineData(6, false)]
    [InlineData(6, true)]
    public void Robber_avoids_all_obstacles_in_his_lane(float speed, bool reversed)
    {
        var dice = new SeededRandom(3);
        var things = new List<QEL_ObjInfo>();
        for (float at = 12; at < 150; at += 3.4f)
        {
            // Each row has a free lane, and at most one obstacle in each of the others.
            int free = dice.Next(-1, 2);
            for (int lane = -1; lane <= 1; lane++)
                if (lane != free && dice.Next(0, 3) > 0)
                    things.Add(Thing(at + dice.Next(-1, 2) * 0.1f, lane * 0.45f, dice.Next(0, 2) == 0 ? Collision_Based_Anim_Type.Collision_Type_Vehicle : Collision_Based_Anim_Type.Collision_Type_Blocked));
        }
        RunAlone(reversed);
        float length = Robber.pathLength[LongStreet];
        while (Robber.currentPathIndex == LongStreet)
        {
            StepAt(speed, things);
            float at = reversed ? length - Robber.fDistFrmStrtPnt : Robber.fDistFrmStrtPnt;
            float lane = reversed ? -QEL_AIPlayer.AI_offset_Laneoffset : QEL_AIPlayer.AI_offset_Laneoffset;
            Assert.DoesNotContain(things, thing =>
                MathF.Abs(at - thing.fDistFrmStrtPnt) < thing.fWidth / 2 && MathF.Abs(lane - thing.fOffset) < thing.fLength / 2);
        }
    }
}
