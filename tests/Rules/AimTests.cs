using System.Numerics;
using Engine;
using Game;
using Tests.Characters;
using Arrow = Engine.Key;

namespace Tests.Rules;

/// <summary>Checks that a ball or bottle hits the robber if it is kicked or thrown in time and he stays in his lane.</summary>
public sealed class AimTests : ChaseGame
{
    private const int Trials = 40;

    [Theory]
    [InlineData(Football, 60, 4.5f)]
    [InlineData(Football, 30, 4.5f)]
    [InlineData(Bottle, 60, 4.5f)]
    [InlineData(Bottle, 30, 4.5f)]
    [InlineData(Bottle, 60, 2.8f)] // the robber's distance in missions that ask for hits
    public void Balls_and_bottles_hit_the_robber(int thing, int framesPerSecond, float leastLead)
    {
        BeginChase();
        var missed = new List<string>();
        for (int trial = 0; trial < Trials; trial++)
        {
            (float lane, float robbers) = ((trial % 3 - 1) * 0.4f, (trial / 3 % 3 - 1) * 0.4f);
            if (!Hits(thing, lane, robbers, 3.5f + trial % 5 * 0.5f, 1f / framesPerSecond, leastLead, out float lead)) missed.Add($"{lane} to {robbers}, {lead:0.0} ahead, speed {3.5f + trial % 5 * 0.5f}");
        }
        Assert.True(missed.Count <= 2, string.Join('\n', missed));
    }

    [Theory]
    [InlineData(-0.4f, "foot.L")]
    [InlineData(0, "foot.R")]
    public void Foot_touches_the_ball_when_it_is_kicked(float lane, string foot)
    {
        const float ballsRadius = 0.07f, footsLength = 0.08f;
        BeginChase();
        Hero.PlaceHeroOnStreet(Street, false);
        Hero.PartialObjPlacement_curStep = QEL_Constants.PartialObjPlacement_MaxStep;
        Hero.offset_Laneoffset = Hero.fLaneTempOffset = Hero.fDestinationLaneOffset = lane;
        PlaceObject(Football, lane);
        while (!QEL_Hero.bkickObjFly)
        {
            if (QEL_Hero.bKickWithinAnimRange && Hero.PlayerObj.pObj.fDistfrmPlyrTo_KickObj < 2) Input.ReleaseKey(Arrow.Space);
            Follow(FrameSeconds);
        }
        Vector3 ball = QEL_ObjPlacing.dynObjList[QEL_Objects.kickObj_InstanceID].Position + ballsRadius * WorldSpace.Up;
        Assert.InRange(Vector3.Distance(Hero.player.FindDescendant(foot)!.Position, ball), 0, ballsRadius + footsLength);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Ball_follows_the_robber_into_the_next_street_from_either_direction(bool cameReversed)
    {
        BeginChase();
        QEL_PathInfo p = Hero.PlayerObj;
        int waypoint = p.pointCount[Street] - 1;
        while (p.pathLength[Street] - p.objDistFrmStrtPoint(Street, waypoint, p.GetWaypoint(Street, waypoint)) < 5) waypoint--;
        Hero.PlaceHeroOnStreet(Street, false, waypoint);
        p.bTravRevFrPrevPath = cameReversed;
        Hero.PartialObjPlacement_curStep = QEL_Constants.PartialObjPlacement_MaxStep;
        PlaceObject(Football, 0);
        NextStreet next = StreetMap.Town.GetNextStreet(Street, false, 0);
        QEL_AIPlayer.PlaceOnStreet(next.StreetIndex, next.SecondWaypointIndex, next.IsReversed, 0);
        while (!QEL_Hero.bkickObjFly)
        {
            if (QEL_Hero.bKickWithinAnimRange) Input.ReleaseKey(Arrow.Space);
            Follow(FrameSeconds);
        }
        Follow(0.1);
        Assert.True(QEL_ObjPlacing.dynObjList.Single(static thing => thing.Get<QEL_KickObjects>() is not null).Get<QEL_KickObjects>()!.canFollow);
    }

    private static bool Hits(int thing, float lane, float robbers, float speed, float frame, float leastLead, out float lead)
    {
        QEL_PathInfo p = Hero.PlayerObj;
        if (p.currentPathIndex != Street || p.bMovingFinishdInPath || p.fDistFrmStrtPnt > 150) Hero.PlaceHeroOnStreet(Street, false);
        Hero.PartialObjPlacement_curStep = QEL_Constants.PartialObjPlacement_MaxStep;
        Hero.offset_Laneoffset = Hero.fLaneTempOffset = Hero.fDestinationLaneOffset = lane;
        PlaceObject(thing, lane);
        int ahead = 0;
        while (p.objDistFrmStrtPoint(Street, ahead, p.GetWaypoint(Street, ahead)) < p.fDistFrmStrtPnt + leastLead) ahead++;
        QEL_AIPlayer.PlaceOnStreet(Street, ahead, false, robbers);
        lead = Lead;

        int hits = Hero.nTot_KickCount + Hero.nTot_ThrowCount;
        for (float seconds = 0; seconds < 3 && hits == Hero.nTot_KickCount + Hero.nTot_ThrowCount; seconds += frame)
        {
            (QEL_AIPlayer.bAttacked, QEL_AIPlayer.dAttackedStartTime, QEL_Constants.AI_dStrtTimefrOffsetSwitchng) = (true, Clock.SceneTime, Clock.SceneTime);
            (p.nEnergyMeter, Robber.nEnergyMeter, Hero.bInvisibleMode) = (1, 1, true);
            p.BaseSpeed = p.MaxSpeed = Robber.speed = Robber.MaxSpeed = speed;
            QEL_Constants.fGlobal_Spd_Multiplier = 1;
            if (QEL_Hero.bThrwObjPicked || QEL_Hero.bKickWithinAnimRange && p.pObj.fDistfrmPlyrTo_KickObj < 2) Input.ReleaseKey(Arrow.Space);
            Frame.Step(frame);
        }
        return hits < Hero.nTot_KickCount + Hero.nTot_ThrowCount;
    }
}
