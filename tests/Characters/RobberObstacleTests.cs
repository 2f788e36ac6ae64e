using Engine;
using Game;

namespace Tests.Characters;

/// <summary>Checks how the robber avoids obstacles.</summary>
public sealed class RobberObstacleTests : ChaseGame
{
    private static QEL_ObjInfo CreateObstacle(float distance, float laneOffset, Collision_Based_Anim_Type collisionType) =>
        new(1, LongStreetIndex, distance, laneOffset) { objType = (int)collisionType, fLength = 0.5f, fWidth = 0.8f };

    /// <summary>Starts a chase and places the robber at the beginning of a street, or at its end to run in the other direction.</summary>
    private static void StartRobberOnLongStreet(bool isReversed)
    {
        StartChase();
        QEL_AIPlayer.AI_player_Restart(LongStreetIndex, isReversed ? Robber.pointCount[LongStreetIndex] : 0);
    }

    // Runs one frame with only these obstacles on the robber's street. The hero's street is filled as usual.
    private static void StepAtSpeed(float speed, List<QEL_ObjInfo> obstacles)
    {
        QEL_AIPlayer.ObjListInCurPathOfAIPlayer = obstacles;
        Robber.speed = speed;
        QEL_AIPlayer.bAttacked = true; // otherwise the game would change his speed
        QEL_AIPlayer.dAttackedStartTime = Clock.SceneTime;
        QEL_Constants.useKeyLifeStartTime = (float)Clock.SceneTime;
        Hero.PlayerObj.nEnergyMeter = 1; // the hero tires while the robber is far away
        StepFrames();
    }

    [Theory]
    [InlineData(3.5f, false)]
    [InlineData(3.5f, true)]
    [InlineData(6, false)]
    [InlineData(6, true)]
    public void Robber_avoids_all_obstacles_in_his_lane(float speed, bool isReversed)
    {
        var random = new SeededRandom(3);
        var obstacles = new List<QEL_ObjInfo>();
        for (float distance = 12; distance < 150; distance += 3.4f)
        {
            // Each row has a free lane, and at most one obstacle in each of the others.
            int freeLane = random.Next(-1, 2);
            for (int lane = -1; lane <= 1; lane++)
                if (lane != freeLane && random.Next(0, 3) > 0)
                    obstacles.Add(CreateObstacle(distance + random.Next(-1, 2) * 0.1f, lane * 0.45f,
                        random.Next(0, 2) == 0 ? Collision_Based_Anim_Type.Collision_Type_Vehicle : Collision_Based_Anim_Type.Collision_Type_Blocked));
        }
        StartRobberOnLongStreet(isReversed);
        float streetLength = Robber.pathLength[LongStreetIndex];
        while (Robber.currentPathIndex == LongStreetIndex)
        {
            StepAtSpeed(speed, obstacles);
            float robberDistance = isReversed ? streetLength - Robber.fDistFrmStrtPnt : Robber.fDistFrmStrtPnt;
            float robberLaneOffset = isReversed ? -QEL_AIPlayer.AI_offset_Laneoffset : QEL_AIPlayer.AI_offset_Laneoffset;
            Assert.DoesNotContain(obstacles, obstacle =>
                MathF.Abs(robberDistance - obstacle.fDistFrmStrtPnt) < obstacle.fWidth / 2
                && MathF.Abs(robberLaneOffset - obstacle.fOffset) < obstacle.fLength / 2);
        }
    }
}
