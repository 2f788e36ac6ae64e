using System.Numerics;
using Engine;
using static Game.Collision_Based_Anim_Type;
using Arrow = Engine.Key;

namespace Game;

/// <summary>
/// A bot that plays well. It uses only what a player can see, and presses the same keys. Tests therefore use it to find obstacles that can't be passed
/// and levels that can't be won.
/// </summary>
internal class SkilledBot(QEL_Hero hero, int seed = 1) : Player(hero)
{
    private const float HalfWidth = 0.09f, TurnDistance = 1.7f, LaneChangeEndDistance = 2.3f;

    private const int RememberedStreets = 6, RevisitPenalty = 30;

    /// <summary>Whether the bot kicks balls and throws objects at the robber. Otherwise it only runs after him.</summary>
    public bool CanAttack { get; init; } = true;

    private readonly SeededRandom dice = new(seed);
    private readonly LanePlanner plan = new();
    private readonly List<int> recentStreets = [];
    private int street = -1, turn;

    private static float Lane(int lane) => lane * 0.4f;

    protected QEL_PathInfo Path => Hero.PlayerObj;

    private float DistanceLeft => Path.pathLength[Path.currentPathIndex] - Path.fDistFrmStrtPnt;

    private int CurrentLane => (int)MathF.Round((IsChangingLane ? Hero.fDestinationLaneOffset : Hero.offset_Laneoffset) / Lane(1));

    private bool IsChangingLane => Hero.bLeftLaneShift || Hero.bRightLaneShift;

    protected override void Run()
    {
        if (!Path.bMovingFinishdInPath && !passObstacle() && !steer() && CanAttack) attack();
    }

    // ---- Choosing a street

    private bool steer()
    {
        if (DistanceLeft < TurnDistance)
        {
            if (street != Path.currentPathIndex) (street, turn) = (Path.currentPathIndex, ChooseSide());
            return turn > 0 && QEL_Hero.RequestedAction != (Touch_Swipe_Action)turn && press(turn == 1 ? Arrow.Left : Arrow.Right);
        }
        street = -1;
        if (IsChangingLane || Path.InAlley) return false;
        updatePlan();
        int next = plan.ChooseLane(CurrentLane, 0.3f * Path.speed, DistanceLeft - LaneChangeEndDistance);
        return next != CurrentLane && press(next < CurrentLane ? Arrow.Left : Arrow.Right);
    }

    /// <summary>
    /// Returns the side to which the bot turns: towards the robber or the mission's item, otherwise to the streets with the most useful objects.
    /// </summary>
    protected virtual int ChooseSide()
    {
        if (GoalStreet is { } goal && StreetMap.Town.FindWay(goal, Path.currentPathIndex, Path.bTraverseReverse) is { } way) return way.Side;

        // The bot avoids streets that it has just run, because few objects are left there. Otherwise it might always run round the same two streets.
        recentStreets.Add(Path.currentPathIndex);
        if (recentStreets.Count > RememberedStreets) recentStreets.RemoveAt(0);
        return Enumerable.Range(0, 3).MaxBy(side => StreetValue(Path.currentPathIndex, Path.bTraverseReverse, side, 3) + dice.Next(0, 3)
            - RevisitPenalty * recentStreets.Count(street => street == StreetMap.Town.GetNextStreet(Path.currentPathIndex, Path.bTraverseReverse, side).Path));
    }

    // Returns the total value of the objects on a street and on the best streets after it, up to the given number of streets. Long streets have a
    // lower value, because they take time.
    protected float StreetValue(int path, bool reversed, int side, int streets)
    {
        if (StreetMap.Town.GetNextStreet(path, reversed, side) is not { Exists: true, Path: var street } next) return -100;
        float worth = VisibleObjects(street).Sum(thing => Math.Max(0, ValueOf(thing))) - Path.pathLength[street] / 2;
        return streets == 1 ? worth : worth + Enumerable.Range(0, 3).Max(further => StreetValue(street, next.Reversed, further, streets - 1));
    }

    /// <summary>The street of the robber, or of the item that the hero has to bring back, or of the place to which he brings it.</summary>
    protected int? GoalStreet
    {
        get
        {
            if (Hero.isAIplayerAvailable) return QEL_AIPlayer.AI_PlayerObj?.currentPathIndex;
            if (!Hero.IsOnMission(MissionTypes.MT_BringBackHere)) return null;
            return Hero.bHasPicked_BBitem ? Path.nGameStrtPath : Path.pObj.missionObj_PlacedDetails[0].nPathId;
        }
    }

    // ---- What the bot sees

    /// <summary>Whether the bot has noticed an object. Less skilled bots overlook some.</summary>
    protected virtual bool Notices(QEL_ObjInfo thing) => true;

    private IEnumerable<QEL_ObjInfo> VisibleObjects(int street) => Path.pObj.GetObjects(street).Where(Notices);

    private void updatePlan()
    {
        plan.Clear();
        foreach (QEL_ObjInfo thing in VisibleObjects(Path.currentPathIndex).Concat(Path.pObj.pCoinDatas.Where(coin => coin.nPathId == Path.currentPathIndex)))
        {
            float ahead = DistanceAhead(thing), half = thing.objType == -1 ? 0 : thing.fWidth / 2;
            if (ahead < -half - HalfWidth || ahead > LanePlanner.ViewDistance || thing.bplyrCrsd) continue;
            for (int lane = -1; lane <= 1; lane++)
                if (IsInLane(thing, lane)) addToPlan(thing, lane, ahead, half + HalfWidth);
        }
        if (FindAttacker() is var (side, meets) && Math.Abs(side) <= 1) plan.AddObstacle(side, meets - 0.4f, meets + 0.4f);
    }

    private void addToPlan(QEL_ObjInfo thing, int lane, float ahead, float halfWidth)
    {
        if (IsObstacle(thing)) plan.AddObstacle(lane, ahead - halfWidth, ahead + halfWidth);
        else plan.Add(lane, ahead, ValueOf(thing));
        if (KeyFor(thing) is not null) plan.KeepLane(lane, ahead - halfWidth - 0.15f * Path.speed, ahead + halfWidth);
    }

    private float DistanceAhead(QEL_ObjInfo thing) =>
        (Path.bTraverseReverse ? Path.pathLength[thing.nPathId] - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt) - Path.fDistFrmStrtPnt;

    private bool IsInLane(QEL_ObjInfo thing, int lane) => IsInLane(thing, Lane(lane));

    private bool IsInLane(QEL_ObjInfo thing, float lane) => MathF.Abs((Path.bTraverseReverse ? -lane : lane) - thing.fOffset) < thing.fLength / 2 + HalfWidth;

    private static bool IsObstacle(QEL_ObjInfo thing) =>
        thing.Kind is Collision_Type_Blocked or Collision_Type_Vehicle || (SplPowerId)thing.objID is SplPowerId.Bomb or SplPowerId.Trap;

    private static Arrow? KeyFor(QEL_ObjInfo thing) => thing.Kind switch
    {
        Collision_Type_Jump or Collision_Type_Pit => Arrow.Up,
        Collision_Type_Slide => Arrow.Down,
        _ => null,
    };

    private float ValueOf(QEL_ObjInfo thing)
    {
        QEL_Missions mission = Hero.pMissionData;
        if (thing.objType == -1)
            return Hero.Mission switch
            {
                MissionTypes.MT_WordFinding => Array.Exists(Hero.pCharArray, letter => !letter.isEnable && letter.character == QEL_ObjPlacing.Alphabetics[thing.objID]) ? 10 : 0,
                MissionTypes.MT_BringBackHere => Hero.bHasPicked_BBitem ? 0 : 10,
                _ => 10,
            };
        if (Hero.IsOnMission(MissionTypes.MT_Challenges) && thing.Kind == SpawnWeights.ObstacleKindFor((ChallengesTypes)mission.nChallengesInnerItemType)) return 10;
        return thing.Kind switch
        {
            Collision_Type_Throw or Collision_Type_Kick => Hero.isAIplayerAvailable ? 5 : 0,
            Collision_Type_Coins => 1,
            Collision_Type_SpcialObj => (SplPowerId)thing.objID switch
            {
                SplPowerId.SmallHealth or SplPowerId.HealthKit => Path.nEnergyMeter < 0.6f ? 30 : 3,
                SplPowerId.SpeedUp => Hero.IsOnMission(MissionTypes.MT_WordFinding) ? 5 : -2, // time is short there
                SplPowerId.SpeedDown => -2,
                _ => 3,
            },
            _ => -0.5f,
        };
    }

    // Returns the lane of an attacker and the distance at which the hero will meet him. As long as a running attacker is far away, he follows the
    // lane changes of the hero. The bot ignores him then, because it can't avoid him by changing lanes.
    private (int Lane, float Ahead)? FindAttacker()
    {
        if (!Hero.isSurpriseAiAvailable || QEL_SurpriseAIplayer.SurpriseAI is not { IsDestroyed: false } model || QEL_SurpriseAIplayer.Surprise_PlayerObj is not { } he) return null;
        Vector3 place = Hero.player.ToLocal(model.Position);
        bool runs = QEL_SurpriseAIplayer.playerAction == (int)SurpriseAIplayerActions.Run_Slide, follows = runs && place.Z > 4.8f && he.currentPathIndex == Path.currentPathIndex;
        if (follows || place.Z is < -0.5f or > LanePlanner.ViewDistance || MathF.Abs(place.X) > 1) return null;
        return ((int)MathF.Round((Hero.offset_Laneoffset + place.X) / Lane(1)), runs ? place.Z * Path.speed / (Path.speed + he.speed) : place.Z);
    }

    // ---- What the bot does

    // Presses the key for the next obstacle when the hero is close enough. He is in the air from 0.125 s to 0.5 s after the key press. A slide takes
    // a little longer.
    private bool passObstacle()
    {
        foreach (QEL_ObjInfo streetObject in VisibleObjects(Path.currentPathIndex))
            if (KeyFor(streetObject) is { } key && IsInLane(streetObject, CurrentLane) && pressInTime(key, DistanceAhead(streetObject))) return true;
        if (!Path.InAlley) return FindAttacker() is var (lane, meets) && lane == CurrentLane && pressInTime(Arrow.Up, meets); // the attacker slides at his legs
        foreach ((SceneObject[] obstacles, Arrow key) in AlleyObstacles)
            foreach (SceneObject obstacle in obstacles)
                if (obstacle.IsVisible && (obstacle.Get<Animator>()?.IsInState("Falls") ?? true) && pressInTime(key, Vector3.Dot(obstacle.Position - Hero.player.Position, Hero.player.Forward))) return true;
        return false;
    }

    // The obstacles in alleys: boxes that people pass, and objects that the robber has pulled down.
    private static (SceneObject[] Obstacles, Arrow Key)[] AlleyObstacles =>
    [
        (QEL_ObjPlacing._Single_Lane_HandBox_Drop, Arrow.Up), (QEL_ObjPlacing._Single_Lane_Box, Arrow.Up), (QEL_ObjPlacing._Single_Lane_Barrel, Arrow.Up),
        (QEL_ObjPlacing._Single_Lane_HandBox_Lift, Arrow.Down), (QEL_ObjPlacing._Single_Lane_Ladder, Arrow.Down),
        (QEL_ObjPlacing._Single_Lane_Pipe, Arrow.Down), (QEL_ObjPlacing._Single_Lane_Pipe_Bamboo, Arrow.Down),
    ];

    private bool pressInTime(Arrow key, float ahead) => ahead / Path.speed is >= 0.1f and <= 0.33f && press(key);

    // Kicks the ball in front of the hero or throws the object in his hand, if this can hit the robber.
    private void attack()
    {
        bool ball = QEL_Hero.bKickWithinAnimRange && Path.pObj.fDistfrmPlyrTo_KickObj is > 1.05f and < 2.4f;
        if ((ball || QEL_Hero.bThrwObjPicked) && IsRobberInReach) press(Arrow.Space);
    }

    // Whether the robber can be hit. A ball or bottle takes almost a second to reach him. It misses him if he leaves his lane meanwhile, which he does
    // before an obstacle and at the end of the street.
    private bool IsRobberInReach
    {
        get
        {
            if (!Hero.isAIplayerAvailable || QEL_AIPlayer.AI_PlayerObj is not { } robber) return false;
            if (robber.currentPathIndex != Path.currentPathIndex || robber.bTraverseReverse != Path.bTraverseReverse) return false;

            float lane = QEL_AIPlayer.AI_offset_Laneoffset;
            if (lane != QEL_AIPlayer.AI_DestinationOffset) return false; // he is changing lanes

            float lead = robber.fDistFrmStrtPnt - Path.fDistFrmStrtPnt, neededRoom = 1.6f * Path.speed;
            if (lead is <= 1 or >= 9 || DistanceLeft - lead <= 0.6f * neededRoom) return false;
            return !Path.pObj.GetObjects(Path.currentPathIndex).Any(thing => IsObstacle(thing) && IsInLane(thing, lane)
                && DistanceAhead(thing) - lead is > 0 and var distance && distance < neededRoom);
        }
    }
}
