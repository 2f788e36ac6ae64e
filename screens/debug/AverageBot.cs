using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A bot that plays like an average person: it only knows what was visible on the screen, reacts late, makes mistakes, and doesn't know the shortest
/// way to the goal.
/// </summary>
internal sealed class AverageBot(PelloranGame game, int seed) : SkilledBot(game, seed)
{
    // The bot reacts after the minimum time and a random delay.
    private const double MinReactionSeconds = 0.3, MeanReactionDelaySeconds = 0.12;

    // The bot tries to jump or slide this long before the hero reaches the obstacle, but does it a random delay later.
    private const double IntendedSecondsToObstacle = 0.36, MeanJumpDelaySeconds = 0.06;

    private const double MinSecondsBetweenSwipes = 0.2;
    private const int WrongSwipePercent = 1, WrongTurnPercent = 3;

    // Something that the bot hasn't seen for this long is new to it. Otherwise it would already know the reused objects in the next alley.
    private const double MemorySeconds = 5;

    // Makes streets seem longer each time the bot has taken them, so that it doesn't run in circles for ever.
    private const float VisitedStreetPenaltyDistance = 30;

    private static readonly Key[] swipes = [Key.Left, Key.Right, Key.Up, Key.Down];

    private readonly SeededRandom random = new(seed);
    private readonly PlayerView view = new(game);
    private readonly Dictionary<object, Sighting> sightings = [];
    private readonly List<int> visitedStreetIndices = [];
    private double nextSwipeTime, hitChanceNoticeTime;
    private bool seesHitChance;

    /// <summary>Something that the bot has seen.</summary>
    /// <param name="NoticeTime">When the bot can react to it.</param>
    /// <param name="SecondsToObstacle">For an obstacle: how long before it the bot jumps or slides.</param>
    private sealed record Sighting(double NoticeTime, double SecondsToObstacle)
    {
        public double LastSeenTime { get; set; }
        public bool HasPressedKey { get; set; }
    }

    // ---- What the bot sees

    protected override void ControlHero()
    {
        foreach (object thing in view.FindVisibleThings(AlleyObstacles.Select(static found => found.Obstacle)))
        {
            Sighting sighting = FindSighting(thing)
                ?? new(Clock.SceneTime + GetReactionSeconds(), IntendedSecondsToObstacle - GetRandomDelay(MeanJumpDelaySeconds));
            sighting.LastSeenTime = Clock.SceneTime;
            sightings[thing] = sighting;
        }
        WatchRobber();
        base.ControlHero();
    }

    // The bot also reacts late if the robber enters or leaves a place where he can be hit.
    private void WatchRobber()
    {
        if (base.CanHitRobber == seesHitChance) hitChanceNoticeTime = Clock.SceneTime + GetReactionSeconds();
        else if (Clock.SceneTime >= hitChanceNoticeTime) seesHitChance = !seesHitChance;
    }

    protected override bool CanHitRobber => seesHitChance;

    protected override bool HasNoticed(object thing) => Clock.SceneTime >= FindSighting(thing)?.NoticeTime;

    private Sighting? FindSighting(object thing) =>
        sightings.TryGetValue(thing, out Sighting? sighting) && Clock.SceneTime < sighting.LastSeenTime + MemorySeconds ? sighting : null;

    private double GetReactionSeconds() => MinReactionSeconds + GetRandomDelay(MeanReactionDelaySeconds);

    // Most delays are short, but a few are several times as long as the mean.
    private double GetRandomDelay(double meanSeconds) => -meanSeconds * Math.Log(1 - random.NextDouble());

    // ---- What the bot does

    protected override bool TryPressKeyWhenClose(Key key, object obstacle, float distanceAhead)
    {
        if (obstacle is StreetObject streetObject) distanceAhead -= streetObject.SizeAlongStreet / 2; // a person looks at the near edge, also of pits
        if (distanceAhead <= 0 || FindSighting(obstacle) is not { HasPressedKey: false } sighting) return false;
        return distanceAhead / HeroPath.Speed <= sighting.SecondsToObstacle && (sighting.HasPressedKey = PressKey(key));
    }

    protected override bool PressKey(Key key)
    {
        if (!swipes.Contains(key)) return base.PressKey(key);
        if (Clock.SceneTime < nextSwipeTime) return false;
        nextSwipeTime = Clock.SceneTime + MinSecondsBetweenSwipes;
        return base.PressKey(IsMistake(WrongSwipePercent) ? swipes[random.Next(0, swipes.Length)] : key);
    }

    private bool IsMistake(int percent) => random.Next(0, 100) < percent;

    protected override Side ChooseTurnSide()
    {
        Side[] openSides = [.. StreetMap.Sides.Where(side => HeroPath.GetNextStreet(side).Exists)];
        if (IsMistake(WrongTurnPercent)) return openSides[random.Next(0, openSides.Length)];
        foreach (Side side in openSides)
            if (HeroPath.GetNextStreet(side).StreetIndex == GoalStreetIndex) return side;

        visitedStreetIndices.Add(HeroPath.CurrentStreetIndex);
        return openSides.MinBy(side =>
        {
            NextStreet nextStreet = HeroPath.GetNextStreet(side);
            float distance = GoalStreetIndex is { } goalStreetIndex ? GetDistanceToGoal(nextStreet, goalStreetIndex)
                : random.Next(0, 3) - CalculateTurnValue(side, searchedStreetCount: 1);
            return distance + VisitedStreetPenaltyDistance * visitedStreetIndices.Count(streetIndex => streetIndex == nextStreet.StreetIndex);
        });
    }

    // Returns the straight-line distance from the far end of a street to the goal. The small map shows players where the goal is, but not which
    // streets lead there.
    private float GetDistanceToGoal(NextStreet startStreet, int goalStreetIndex)
    {
        int lastWaypointIndex = startStreet.IsStreetReversed ? 0 : HeroPath.WaypointCounts[startStreet.StreetIndex] - 1;
        Vector3 streetEnd = HeroPath.GetWaypoint(startStreet.StreetIndex, lastWaypointIndex);
        return Vector3.Distance(streetEnd, HeroPath.GetWaypoint(goalStreetIndex, HeroPath.WaypointCounts[goalStreetIndex] / 2));
    }
}
