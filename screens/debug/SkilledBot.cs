using System.Numerics;
using Engine;
using static Game.StreetObjectKind;
using Arrow = Engine.Key;

namespace Game;

/// <summary>
/// A bot that plays well, with the same information and keys as a player. Tests use it to find obstacles that can't be passed, and levels that can't
/// be won.
/// </summary>
internal class SkilledBot(PelloranGame game, int seed = 1) : BotPlayer(game)
{
    private const float HeroHalfLength = 0.09f, TurnDecisionDistanceToStreetEnd = 1.7f, MinLaneChangeDistanceToStreetEnd = 2.3f;

    private const int MaxRecentStreetCount = 6, RecentStreetValuePenalty = 30;

    /// <summary>Whether the bot attacks the robber with balls and thrown objects, instead of only running after him.</summary>
    public bool ShouldAttackRobber { get; init; } = true;

    private readonly SeededRandom random = new(seed);
    private readonly LanePlanner lanePlanner = new();
    private readonly List<int> recentStreetIndices = [];
    private int turnDecisionStreetIndex = -1;
    private Side chosenSide;

    private static float GetLaneOffset(int lane) => lane * 0.4f;

    protected RunnerPath HeroPath => Game.Hero.Path;

    private int CurrentLane => (int)MathF.Round((IsChangingLane ? Game.Run.Lanes.TargetLaneOffset : Game.Run.Lanes.LaneOffset) / GetLaneOffset(1));

    private bool IsChangingLane => Game.Run.Lanes.IsChangingLane;

    protected override void ControlHero()
    {
        if (!HeroPath.IsInJunction && !TryPressKeyForObstacle() && !TryPressKeyForTurnOrLaneChange() && ShouldAttackRobber) AttackRobber();
    }

    // ---- Choosing a street

    private bool TryPressKeyForTurnOrLaneChange()
    {
        if (HeroPath.DistanceToStreetEnd < TurnDecisionDistanceToStreetEnd)
        {
            // The robber's next street isn't known until he enters it.
            if (turnDecisionStreetIndex != HeroPath.CurrentStreetIndex && !IsRobberAheadOnStreet)
                (turnDecisionStreetIndex, chosenSide) = (HeroPath.CurrentStreetIndex, ChooseTurnSide());
            bool isTurnMissing = chosenSide != Side.Straight && chosenSide != Game.Run.RequestedAction.Side;
            return isTurnMissing && PressKey(chosenSide == Side.Left ? Arrow.Left : Arrow.Right);
        }
        (turnDecisionStreetIndex, chosenSide) = (-1, Side.Straight);
        if (IsChangingLane || HeroPath.IsInAlley) return false;
        UpdateLanePlan();
        int nextLane = lanePlanner.ChooseLane(CurrentLane, 0.3f * HeroPath.Speed, HeroPath.DistanceToStreetEnd - MinLaneChangeDistanceToStreetEnd);
        return nextLane != CurrentLane && PressKey(nextLane < CurrentLane ? Arrow.Left : Arrow.Right);
    }

    private bool IsRobberAheadOnStreet =>
        Game.Run.HasRobber && Game.Run.Robber.Path is { } robber && robber.CurrentStreetIndex == HeroPath.CurrentStreetIndex
        && robber.IsStreetReversed == HeroPath.IsStreetReversed && robber.DistanceOnStreet > HeroPath.DistanceOnStreet;

    /// <summary>
    /// Returns the side to which the bot turns at the next junction: towards its goal, otherwise to the street with the most useful objects.
    /// </summary>
    protected virtual Side ChooseTurnSide()
    {
        if (GoalStreetIndex is { } goalStreetIndex
            && StreetMap.Town.FindShortestWay(goalStreetIndex, HeroPath.CurrentStreetIndex, HeroPath.IsStreetReversed) is { } way)
            return way.FirstTurnSide;

        // Avoid recent streets, because few objects are left there. Otherwise the bot might run round the same two streets for ever.
        recentStreetIndices.Add(HeroPath.CurrentStreetIndex);
        if (recentStreetIndices.Count > MaxRecentStreetCount) recentStreetIndices.RemoveAt(0);
        return StreetMap.Sides.MaxBy(side =>
        {
            int nextStreetIndex = HeroPath.GetNextStreet(side).StreetIndex;
            int visitCount = recentStreetIndices.Count(streetIndex => streetIndex == nextStreetIndex);
            return CalculateTurnValue(side, searchedStreetCount: 3) + random.Next(0, 3) - RecentStreetValuePenalty * visitCount;
        });
    }

    // Returns how useful the next streets are for the hero if he turns to the given side.
    protected float CalculateTurnValue(Side turnSide, int searchedStreetCount) =>
        CalculateStreetValue(HeroPath.CurrentStreetIndex, HeroPath.IsStreetReversed, turnSide, searchedStreetCount);

    // Returns how useful the next street and the best streets after it are. Objects add to the value, and long streets reduce it.
    private float CalculateStreetValue(int currentStreetIndex, bool isStreetReversed, Side turnSide, int searchedStreetCount)
    {
        if (StreetMap.Town.GetNextStreet(currentStreetIndex, isStreetReversed, turnSide) is not { Exists: true, StreetIndex: var streetIndex } next)
            return -100;
        float objectValue = GetNoticedObjects(streetIndex).Sum(streetObject => Math.Max(0, CalculateObjectValue(streetObject)));
        float value = objectValue - HeroPath.StreetLengths[streetIndex] / 2;
        if (searchedStreetCount == 1) return value;
        return value + StreetMap.Sides.Max(nextSide => CalculateStreetValue(streetIndex, next.IsStreetReversed, nextSide, searchedStreetCount - 1));
    }

    /// <summary>The street where the robber or the lost item is. If the hero has already found the item, the street where he started.</summary>
    protected int? GoalStreetIndex
    {
        get
        {
            if (Game.Run.HasRobber) return Game.Run.Robber.Path?.CurrentStreetIndex;
            if (!Game.Run.IsMissionOfType(MissionType.BringBack)) return null;
            return Game.Run.BringBackMission.IsCarryingItem ? HeroPath.StartStreetIndex : Game.Run.PlacedObjects.MissionItems[0].StreetIndex;
        }
    }

    // ---- What the bot sees

    /// <summary>Whether the bot has noticed an object or a person. Less skilled bots don't see everything at once.</summary>
    /// <param name="thing">A <see cref="StreetObject"/>, the scene object of an obstacle in an alley, or an <see cref="Attacker"/>.</param>
    protected virtual bool HasNoticed(object thing) => true;

    private IEnumerable<StreetObject> GetNoticedObjects(int streetIndex) =>
        Game.Run.PlacedObjects.GetObjectsExceptCoins(streetIndex).Where(HasNoticed);

    /// <summary>The objects in the hero's alley over which he would fall, and the key with which he passes each of them.</summary>
    protected IEnumerable<(SceneObject Obstacle, Arrow Key)> AlleyObstacles =>
        !HeroPath.IsInAlley ? [] : alleyObstacleKeys.SelectMany(kind => Game.Town.AlleyObjects.GetCopies(kind.Kind)
            .Where(static obstacle => obstacle.IsVisible && obstacle.Get<Animator>()?.IsInState("Falls") != false)
            .Select(obstacle => (obstacle, kind.Key)));

    private void UpdateLanePlan()
    {
        lanePlanner.ClearPlan();
        IEnumerable<StreetObject> coins =
            Game.Run.PlacedObjects.Coins.Where(coin => coin.StreetIndex == HeroPath.CurrentStreetIndex && HasNoticed(coin));
        foreach (StreetObject streetObject in GetNoticedObjects(HeroPath.CurrentStreetIndex).Concat(coins))
        {
            float distanceAhead = HeroPath.GetDistanceAhead(streetObject);
            float halfWidth = streetObject.IsMissionItem ? 0 : streetObject.SizeAlongStreet / 2;
            if (distanceAhead < -halfWidth - HeroHalfLength || distanceAhead > LanePlanner.MaxPlannedDistanceAhead || streetObject.IsPassed) continue;
            for (int lane = -1; lane <= 1; lane++)
                if (IsInLane(streetObject, lane)) AddToLanePlan(streetObject, lane, distanceAhead, halfWidth + HeroHalfLength);
        }
        if (FindAttacker() is var (attackerLane, attackerDistance) && Math.Abs(attackerLane) <= 1)
            lanePlanner.AddObstacle(attackerLane, attackerDistance - 0.4f, attackerDistance + 0.4f);
    }

    private void AddToLanePlan(StreetObject streetObject, int lane, float distanceAhead, float halfLength)
    {
        if (IsObstacle(streetObject)) lanePlanner.AddObstacle(lane, distanceAhead - halfLength, distanceAhead + halfLength);
        else lanePlanner.AddObjectValue(lane, distanceAhead, CalculateObjectValue(streetObject));
        if (GetKeyForObstacle(streetObject) is not null)
            lanePlanner.ForbidLaneChange(lane, distanceAhead - halfLength - 0.15f * HeroPath.Speed, distanceAhead + halfLength);
    }

    private bool IsInLane(StreetObject streetObject, int lane) => IsInLane(streetObject, GetLaneOffset(lane));

    private bool IsInLane(StreetObject streetObject, float laneOffset) =>
        MathF.Abs(laneOffset - HeroPath.GetLaneOffsetSeenByRunner(streetObject)) < streetObject.SizeAcrossStreet / 2 + HeroHalfLength;

    private static bool IsObstacle(StreetObject streetObject) =>
        streetObject.Kind is Blocker or Vehicle || PowerUp.FindById(streetObject.Id) is { MakesHeroFall: true };

    private static Arrow? GetKeyForObstacle(StreetObject streetObject) => streetObject.Kind switch
    {
        JumpObstacle or Pit => Arrow.Up,
        SlideObstacle => Arrow.Down,
        _ => null,
    };

    private float CalculateObjectValue(StreetObject streetObject)
    {
        if (streetObject.IsMissionItem)
            return Game.Run.MissionType switch
            {
                MissionType.Word => Game.Run.WordMission.IsLetterMissing(streetObject.Letter) ? 10 : 0,
                MissionType.BringBack => Game.Run.BringBackMission.IsCarryingItem ? 0 : 10,
                _ => 10,
            };
        if (Game.Run.Challenge is { } challenge && streetObject.Kind == SpawnWeights.GetRequiredObstacleKind(challenge)) return 10;
        return streetObject.Kind switch
        {
            Bottle or Ball => Game.Run.HasRobber ? 5 : 0,
            Coin => 1,
            StreetObjectKind.PowerUp => (PowerUpKind)streetObject.Id switch
            {
                PowerUpKind.SmallHealth or PowerUpKind.HealthKit => Game.Run.Energy.Level < 0.6f ? 30 : 3,
                PowerUpKind.SpeedUp => Game.Run.IsMissionOfType(MissionType.Word) ? 5 : -2, // time is short there
                PowerUpKind.SlowDown => -2,
                _ => 3,
            },
            _ => -0.5f,
        };
    }

    // Returns the attacker's lane and the distance at which the hero will meet him. Ignores a distant attacker who still follows the hero's lane
    // changes.
    private (int Lane, float DistanceAhead)? FindAttacker()
    {
        if (Game.Town.Attackers.Current is not { Model.IsDestroyed: false } attacker || !HasNoticed(attacker)) return null;
        RunnerPath path = attacker.Path;
        bool hasOppositeDirection = path.IsStreetReversed != HeroPath.IsStreetReversed, isRunning = attacker.AttackKind == AttackKind.SlideTackle;
        float distanceAhead = (hasOppositeDirection ? path.DistanceToStreetEnd : path.DistanceOnStreet) - HeroPath.DistanceOnStreet;
        if (path.CurrentStreetIndex != HeroPath.CurrentStreetIndex || distanceAhead < -0.5f) return null;
        if (distanceAhead > (isRunning ? 4.8f : LanePlanner.MaxPlannedDistanceAhead)) return null;
        int lane = (int)MathF.Round((hasOppositeDirection ? -attacker.LaneOffset : attacker.LaneOffset) / GetLaneOffset(1));
        float meetingDistance = isRunning ? distanceAhead * HeroPath.Speed / (HeroPath.Speed + path.Speed) : distanceAhead;
        return (lane, meetingDistance);
    }

    // ---- What the bot does

    // Presses the key for the next obstacle when it is close enough. After the key press, the hero is in the air from 0.125 s to 0.5 s.
    private bool TryPressKeyForObstacle()
    {
        foreach (StreetObject streetObject in GetNoticedObjects(HeroPath.CurrentStreetIndex))
        {
            if (GetKeyForObstacle(streetObject) is not { } key || !IsInLane(streetObject, CurrentLane)) continue;
            if (TryPressKeyWhenClose(key, streetObject, HeroPath.GetDistanceAhead(streetObject))) return true;
        }
        if (!HeroPath.IsInAlley)
        {
            // The attacker slides towards the hero's legs, so the hero has to jump.
            return FindAttacker() is var (lane, attackerDistance) && lane == CurrentLane
                && TryPressKeyWhenClose(Arrow.Up, Game.Town.Attackers.Current!, attackerDistance);
        }
        foreach ((SceneObject obstacle, Arrow key) in AlleyObstacles)
        {
            float distanceAhead = Vector3.Dot(obstacle.Position - Game.Hero.Model.Position, Game.Hero.Model.Forward);
            if (HasNoticed(obstacle) && TryPressKeyWhenClose(key, obstacle, distanceAhead)) return true;
        }
        return false;
    }

    // The obstacles that only occur in alleys, and the key with which the hero passes them.
    private static readonly (AlleyObjectKind Kind, Arrow Key)[] alleyObstacleKeys =
    [
        (AlleyObjectKind.DroppedBox, Arrow.Up), (AlleyObjectKind.Box, Arrow.Up), (AlleyObjectKind.Barrel, Arrow.Up),
        (AlleyObjectKind.LiftedBox, Arrow.Down), (AlleyObjectKind.Ladder, Arrow.Down),
        (AlleyObjectKind.Planks, Arrow.Down), (AlleyObjectKind.BambooPoles, Arrow.Down),
    ];

    /// <summary>Presses the key with which the hero passes an obstacle, if he reaches the obstacle in a moment.</summary>
    protected virtual bool TryPressKeyWhenClose(Arrow key, object obstacle, float distanceAhead) =>
        distanceAhead / HeroPath.Speed is >= 0.1f and <= 0.33f && PressKey(key);

    // Kicks the ball in front of the hero or throws the object in his hand, if it can hit the robber.
    private void AttackRobber()
    {
        bool isBallInReach = Game.Run.Kicks.IsBallInReach && Game.Run.ObjectsAhead.DistanceToReachableBall is > 1.05f and < 2.4f;
        if ((isBallInReach || Game.Run.Throws.IsHoldingObject) && CanHitRobber) PressKey(Arrow.Space);
    }

    /// <summary>Whether the robber will stay in his lane for almost a second, which a ball or bottle needs to reach him.</summary>
    protected virtual bool CanHitRobber
    {
        get
        {
            if (!Game.Run.HasRobber || Game.Run.Robber.Path is not { } robber) return false;
            if (robber.CurrentStreetIndex != HeroPath.CurrentStreetIndex || robber.IsStreetReversed != HeroPath.IsStreetReversed) return false;

            float robberLaneOffset = Game.Run.Robber.LaneOffset;
            if (robberLaneOffset != Game.Run.Robber.TargetLaneOffset) return false; // he is changing lanes

            float robberLead = robber.DistanceOnStreet - HeroPath.DistanceOnStreet, neededRoom = 1.6f * HeroPath.Speed;
            if (robberLead is <= 1 or >= 9 || HeroPath.DistanceToStreetEnd - robberLead <= 0.6f * neededRoom) return false;
            IEnumerable<StreetObject> robberObstacles = Game.Run.PlacedObjects.GetObjectsExceptCoins(HeroPath.CurrentStreetIndex)
                .Where(streetObject => IsObstacle(streetObject) && IsInLane(streetObject, robberLaneOffset));
            return !robberObstacles.Any(obstacle =>
                HeroPath.GetDistanceAhead(obstacle) - robberLead is > 0 and var distance && distance < neededRoom);
        }
    }
}
