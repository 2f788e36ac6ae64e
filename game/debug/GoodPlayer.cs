using System.Numerics;
using Engine;
using static Game.Collision_Based_Anim_Type;
using Arrow = Engine.Key;

namespace Game;

/// <summary>
/// A bot that plays well. It sees what any player sees, only the next part of the
/// street, and uses the same keys and taps. If it can't pass an obstacle, nobody can.
/// </summary>
internal class GoodPlayer(QEL_Hero hero, int seed = 1) : Player(hero)
{
    private const float Body = 0.09f, TurnFrom = 1.7f, LaneUntil = 2.3f;

    private const int Remembered = 6, Emptied = 30;

    /// <summary>Whether the bot kicks and throws. Otherwise it only runs after the robber.</summary>
    public bool Hits { get; init; } = true;

    private readonly Dice dice = new(seed);
    private readonly LanePlan plan = new();
    private readonly List<int> lately = [];
    private int street = -1, turn;

    private static float Lane(int lane) => lane * 0.4f;

    protected QEL_PathInfo Path => Hero.PlayerObj;

    private float Left => Path.pathLength[Path.currentPathIndex] - Path.fDistFrmStrtPnt;

    private int Present => (int)MathF.Round((Shifts ? Hero.fDestinationLaneOffset : Hero.offset_Laneoffset) / Lane(1));

    private bool Shifts => Hero.bLeftLaneShift || Hero.bRightLaneShift;

    protected override void Run()
    {
        if (!Path.bMovingFinishdInPath && !leap() && !steer() && Hits) attack();
    }

    // ---- Choosing a street

    private bool steer()
    {
        if (Left < TurnFrom)
        {
            if (street != Path.currentPathIndex) (street, turn) = (Path.currentPathIndex, Side());
            return turn > 0 && QEL_Hero.Asked != (Touch_Swipe_Action)turn && press(turn == 1 ? Arrow.Left : Arrow.Right);
        }
        street = -1;
        if (Shifts || Path.InAlley) return false;
        look();
        int next = plan.Next(Present, 0.3f * Path.speed, Left - LaneUntil);
        return next != Present && press(next < Present ? Arrow.Left : Arrow.Right);
    }

    /// <summary>
    /// Returns the side to which the bot turns: towards the robber or the mission's item, otherwise to the streets with the most useful objects.
    /// </summary>
    protected virtual int Side()
    {
        if (Goal is { } goal && StreetMap.Town.WayTo(goal, Path.currentPathIndex, Path.bTraverseReverse) is { } way) return way.Side; // it knows the town
        // Streets that the bot has just run have few objects left. Without this it might run round the same two streets for ever.
        lately.Add(Path.currentPathIndex);
        if (lately.Count > Remembered) lately.RemoveAt(0);
        return Enumerable.Range(0, 3).MaxBy(side => Promise(Path.currentPathIndex, Path.bTraverseReverse, side, 3) + dice.Next(0, 3)
            - Emptied * lately.Count(street => street == StreetMap.Town.After(Path.currentPathIndex, Path.bTraverseReverse, side).Path));
    }

    // Returns the value of the objects that are visible on a street and on the
    // best ones after it. Long streets are worth less, because they take time.
    protected float Promise(int path, bool reversed, int side, int streets)
    {
        if (StreetMap.Town.After(path, reversed, side) is not { Exists: true, Path: var street } next) return -100;
        float worth = Seen(street).Sum(thing => Math.Max(0, Worth(thing))) - Path.pathLength[street] / 2;
        return streets == 1 ? worth : worth + Enumerable.Range(0, 3).Max(further => Promise(street, next.Reversed, further, streets - 1));
    }

    protected int? Goal => Hero.isAIplayerAvailable ? QEL_AIPlayer.AI_PlayerObj?.currentPathIndex
        : !Hero.Doing(MissionTypes.MT_BringBackHere) ? null
        : Hero.bHasPicked_BBitem ? Path.nGameStrtPath : Path.pObj.missionObj_PlacedDetails[0].nPathId;

    // ---- What the bot sees

    protected virtual bool Notices(QEL_ObjInfo thing) => true;

    private IEnumerable<QEL_ObjInfo> Seen(int street) => Path.pObj.On(street).Where(Notices);

    private void look()
    {
        plan.Clear();
        foreach (QEL_ObjInfo thing in Seen(Path.currentPathIndex).Concat(Path.pObj.pCoinDatas.Where(coin => coin.nPathId == Path.currentPathIndex)))
        {
            float ahead = Ahead(thing), half = thing.objType == -1 ? 0 : thing.fWidth / 2;
            if (ahead < -half - Body || ahead > LanePlan.Sight || thing.bplyrCrsd) continue;
            for (int lane = -1; lane <= 1; lane++)
                if (In(thing, lane)) see(thing, lane, ahead, half + Body);
        }
        if (Stranger() is var (side, meets) && Math.Abs(side) <= 1) plan.Wall(side, meets - 0.4f, meets + 0.4f);
    }

    private void see(QEL_ObjInfo thing, int lane, float ahead, float halfWidth)
    {
        if (Bars(thing)) plan.Wall(lane, ahead - halfWidth, ahead + halfWidth);
        else plan.Add(lane, ahead, Worth(thing));
        if (KeyFor(thing) is not null) plan.KeepLane(lane, ahead - halfWidth - 0.15f * Path.speed, ahead + halfWidth);
    }

    private float Ahead(QEL_ObjInfo thing) =>
        (Path.bTraverseReverse ? Path.pathLength[thing.nPathId] - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt) - Path.fDistFrmStrtPnt;

    private bool In(QEL_ObjInfo thing, int lane) => In(thing, Lane(lane));

    private bool In(QEL_ObjInfo thing, float lane) => MathF.Abs((Path.bTraverseReverse ? -lane : lane) - thing.fOffset) < thing.fLength / 2 + Body;

    private static bool Bars(QEL_ObjInfo thing) =>
        thing.Kind is Collision_Type_Blocked or Collision_Type_Vehicle || (SplPowerId)thing.objID is SplPowerId.Bomb or SplPowerId.Trap;

    private static Arrow? KeyFor(QEL_ObjInfo thing) => thing.Kind switch
    {
        Collision_Type_Jump or Collision_Type_Pit => Arrow.Up,
        Collision_Type_Slide => Arrow.Down,
        _ => null,
    };

    private float Worth(QEL_ObjInfo thing)
    {
        QEL_Missions mission = Hero.pMissionData;
        if (thing.objType == -1)
            return Hero.Mission switch
            {
                MissionTypes.MT_WordFinding => Array.Exists(Hero.pCharArray, letter => !letter.isEnable && letter.character == QEL_ObjPlacing.Alphabetics[thing.objID]) ? 10 : 0,
                MissionTypes.MT_BringBackHere => Hero.bHasPicked_BBitem ? 0 : 10,
                _ => 10,
            };
        if (Hero.Doing(MissionTypes.MT_Challenges) && thing.Kind == Chances.Served((ChallengesTypes)mission.nChallengesInnerItemType)) return 10;
        return thing.Kind switch
        {
            Collision_Type_Throw or Collision_Type_Kick => Hero.isAIplayerAvailable ? 5 : 0,
            Collision_Type_Coins => 1,
            Collision_Type_SpcialObj => (SplPowerId)thing.objID switch
            {
                SplPowerId.SmallHealth or SplPowerId.HealthKit => Path.nEnergyMeter < 0.6f ? 30 : 3,
                SplPowerId.SpeedUp => Hero.Doing(MissionTypes.MT_WordFinding) ? 5 : -2, // time is short there
                SplPowerId.SpeedDown => -2,
                _ => 3,
            },
            _ => -0.5f,
        };
    }

    // Returns the lane and distance of an attacker. One who runs at the hero follows
    // his lane changes until it is too late, so he is ignored while he is further away.
    private (int Lane, float Ahead)? Stranger()
    {
        if (!Hero.isSurpriseAiAvailable || QEL_SurpriseAIplayer.SurpriseAI is not { Gone: false } model || QEL_SurpriseAIplayer.Surprise_PlayerObj is not { } he) return null;
        Vector3 place = Hero.player.ToLocal(model.Position);
        bool runs = QEL_SurpriseAIplayer.playerAction == (int)SurpriseAIplayerActions.Run_Slide, follows = runs && place.Z > 4.8f && he.currentPathIndex == Path.currentPathIndex;
        if (follows || place.Z is < -0.5f or > LanePlan.Sight || MathF.Abs(place.X) > 1) return null;
        return ((int)MathF.Round((Hero.offset_Laneoffset + place.X) / Lane(1)), runs ? place.Z * Path.speed / (Path.speed + he.speed) : place.Z);
    }

    // ---- What the bot does

    // Jumps or slides when it is time to. A jump carries the hero from an eighth of
    // a second after the key press to half a second; a slide takes a little longer.
    private bool leap()
    {
        foreach (QEL_ObjInfo thing in Seen(Path.currentPathIndex))
            if (KeyFor(thing) is { } key && In(thing, Present) && leapOver(key, Ahead(thing))) return true;
        if (!Path.InAlley) return Stranger() is var (lane, meets) && lane == Present && leapOver(Arrow.Up, meets); // the attacker slides at his legs
        foreach ((SceneObject[] things, Arrow key) in InAlleys)
            foreach (SceneObject thing in things)
                if (thing.Visible && (thing.Get<Animator>()?.Is("Falls") ?? true) && leapOver(key, Vector3.Dot(thing.Position - Hero.player.Position, Hero.player.Ahead))) return true;
        return false;
    }

    // The obstacles in alleys: boxes that people pass, and objects that the robber has pulled down.
    private static (SceneObject[] Things, Arrow Key)[] InAlleys =>
    [
        (QEL_ObjPlacing._Single_Lane_HandBox_Drop, Arrow.Up), (QEL_ObjPlacing._Single_Lane_Box, Arrow.Up), (QEL_ObjPlacing._Single_Lane_Barrel, Arrow.Up),
        (QEL_ObjPlacing._Single_Lane_HandBox_Lift, Arrow.Down), (QEL_ObjPlacing._Single_Lane_Ladder, Arrow.Down),
        (QEL_ObjPlacing._Single_Lane_Pipe, Arrow.Down), (QEL_ObjPlacing._Single_Lane_Pipe_Bamboo, Arrow.Down),
    ];

    private bool leapOver(Arrow key, float ahead)
    {
        return ahead / Path.speed is >= 0.1f and <= 0.33f && press(key);
    }

    // Taps to kick the ball in front of the hero, or to throw what he holds.
    private void attack()
    {
        bool ball = QEL_Hero.bKickWithinAnimRange && Path.pObj.fDistfrmPlyrTo_KickObj is > 1.05f and < 2.4f;
        if ((ball || QEL_Hero.bThrwObjPicked) && RobberInReach) press(Arrow.Space);
    }

    // Whether the robber can be hit. A ball or bottle needs most of a second, and misses him if he
    // changes lanes or turns off meanwhile, which he does for obstacles and at the end of the street.
    private bool RobberInReach
    {
        get
        {
            if (!Hero.isAIplayerAvailable || QEL_AIPlayer.AI_PlayerObj is not { } robber || robber.currentPathIndex != Path.currentPathIndex
                || robber.bTraverseReverse != Path.bTraverseReverse || QEL_AIPlayer.AI_offset_Laneoffset != QEL_AIPlayer.AI_DestinationOffset) return false;
            float lead = robber.fDistFrmStrtPnt - Path.fDistFrmStrtPnt, way = 1.6f * Path.speed, lane = QEL_AIPlayer.AI_offset_Laneoffset;
            return lead is > 1 and < 9 && Left - lead > 0.6f * way && !Path.pObj.On(Path.currentPathIndex).Any(thing => Bars(thing) && In(thing, lane) && Ahead(thing) - lead is > 0 and var free && free < way);
        }
    }
}
