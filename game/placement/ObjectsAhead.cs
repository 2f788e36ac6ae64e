using static Game.StreetObjectKind;

namespace Game;

/// <summary>
/// The objects on the hero's street. Finds the objects that he reaches, and counts the objects that he has passed. Each run has its own instance.
/// </summary>
internal sealed class ObjectsAhead(Run run)
{
    private const float MaxKickDistance = 4, MaxPickUpDistance = 0.75f, PitEdgeWidth = 0.25f;

    /// <summary>A ball or bottle that is further behind the hero counts as passed, so he can't kick the ball any more.</summary>
    internal const float MaxThrowableDistanceBehindHero = 0.15f;

    /// <summary>The hero can't pick up a bottle that is further behind him.</summary>
    internal const float MaxPickUpDistanceBehindHero = 0.1f;

    private int streetIndex;

    /// <summary>The ball and the bottle within the hero's reach: indices in the list of objects, or −1.</summary>
    private int reachableBallIndex = -1, reachableBottleIndex = -1;

    // ---- The hero at the last check: the index of his street, how far he had run on it, and whether his feet were in the air

    private int lastHeroStreetIndex = -1;
    private float lastHeroDistanceOnStreet;
    private bool wasHeroInAir;

    /// <summary>The last obstacle that a challenge has counted, so that obstacles beside it don't count again.</summary>
    private (int StreetIndex, float Distance) lastCountedObstacle;

    /// <summary>
    /// Copies of the objects on the street that the hero hadn't passed when he entered it. A List, because a loop over an IReadOnlyList would
    /// allocate memory in each frame.
    /// </summary>
    public List<StreetObject> StreetObjects { get; private set; } = [];

    /// <summary>The ball and the bottle within the hero's reach, or null, and the distances to them.</summary>
    public StreetObject? ReachableBall => StreetObjects.ElementAtOrDefault(reachableBallIndex);
    public StreetObject? ReachableBottle => StreetObjects.ElementAtOrDefault(reachableBottleIndex);
    public float DistanceToReachableBall { get; private set; }
    public float DistanceToReachableBottle { get; private set; }

    /// <summary>Must be called when the hero enters a street.</summary>
    public void OnHeroEnteredStreet(int enteredStreetIndex)
    {
        streetIndex = enteredStreetIndex;
        StreetObjects = run.PlacedObjects.CopyObjectsNotPassed(streetIndex);
    }

    /// <summary>
    /// Adds the objects that have been placed since the hero entered the street. Objects that he has already passed stay marked as passed.
    /// </summary>
    public void AddNewObjects()
    {
        List<StreetObject> currentObjects = run.PlacedObjects.CopyObjectsNotPassed(streetIndex);
        foreach (StreetObject streetObject in currentObjects)
        {
            if (StreetObjects.Find(previous => previous.Original == streetObject.Original) is not { } previousObject) continue;
            streetObject.IsPassed = previousObject.IsPassed;
            streetObject.IsDisabled = previousObject.IsDisabled;
        }
        StreetObjects = currentObjects;
    }

    /// <summary>
    /// Returns the kind of object that the hero reaches: a ball to kick, a bottle to pick up or a pit, otherwise Nothing. Also marks
    /// and counts the objects that he has passed.
    /// </summary>
    public StreetObjectKind FindReachedObjectKind(
        float heroDistanceOnStreet, float heroHeight, float heroLaneOffset, bool isStreetReversed, float streetLength)
    {
        float previousDistance = lastHeroStreetIndex == streetIndex ? Math.Min(lastHeroDistanceOnStreet, heroDistanceOnStreet) : heroDistanceOnStreet;
        var heroSegment = new SweptSegment(
            previousDistance, heroDistanceOnStreet, isStreetReversed ? -heroLaneOffset : heroLaneOffset, isStreetReversed, streetLength);
        bool wasInAirBefore = wasHeroInAir;
        lastHeroStreetIndex = streetIndex;
        lastHeroDistanceOnStreet = heroDistanceOnStreet;
        wasHeroInAir = run.Hero.AnimationControl.FeetHeightAboveGround > heroHeight + Constants.HeroHeight / 2;

        StreetObject? lastItem = null;
        for (int i = 0; i < StreetObjects.Count; i++)
        {
            StreetObject streetObject = StreetObjects[i];
            bool isOnHeroStreet = streetObject.StreetIndex == streetIndex;
            if (!streetObject.IsPassed)
            {
                StreetObjectKind kind = GetReachedObjectKind(streetObject, i, isOnHeroStreet, heroSegment, heroHeight, wasInAirBefore);
                if (kind != Nothing) return kind;
            }
            if (isOnHeroStreet && streetObject.IsPlacedDuringRun && run.IsMission)
                CountIfMissionRequestsObject(streetObject, heroSegment, ref lastItem);
        }
        return Nothing;
    }

    /// <summary>
    /// Returns the kind of an object if the hero reaches it, otherwise Nothing. Also marks the object if he has passed it.
    /// </summary>
    private StreetObjectKind GetReachedObjectKind(
        StreetObject streetObject, int objectIndex, bool isOnHeroStreet, in SweptSegment heroSegment, float heroHeight, bool wasHeroInAirBefore)
    {
        float distanceAhead = heroSegment.GetDistanceAhead(streetObject);
        if (!streetObject.IsPlacedDuringRun)
        {
            if (isOnHeroStreet && IsHeroFallingIntoPit(streetObject, heroSegment, heroHeight, wasHeroInAirBefore)) return Pit;
            streetObject.IsPassed = distanceAhead < -streetObject.SizeAlongStreet / 2;
        }
        else if (streetObject.Kind.IsThrowable() && !heroSegment.IsStillInReach(streetObject, MaxThrowableDistanceBehindHero))
        {
            streetObject.IsPassed = true;
            if (streetObject.Kind == Ball) run.Kicks.OnBallPassed();
        }
        else if (isOnHeroStreet && heroSegment.IsHeroInLane(streetObject, Constants.HeroWidth))
        {
            if (streetObject.Kind == Ball && distanceAhead <= MaxKickDistance)
            {
                reachableBallIndex = objectIndex;
                DistanceToReachableBall = distanceAhead;
                return Ball;
            }
            if (streetObject.Kind == Bottle && distanceAhead <= MaxPickUpDistance
                && heroSegment.IsStillInReach(streetObject, MaxPickUpDistanceBehindHero))
            {
                reachableBottleIndex = objectIndex;
                DistanceToReachableBottle = distanceAhead;
                return Bottle;
            }
        }
        return Nothing;
    }

    /// <summary>
    /// Whether the hero falls into a pit: he is above it with his feet on the ground. If he has crossed the whole pit in one frame, he is safe if his
    /// feet were in the air before.
    /// </summary>
    private bool IsHeroFallingIntoPit(StreetObject pit, in SweptSegment heroSegment, float heroHeight, bool wasHeroInAirBefore)
    {
        float innerHalfLength = pit.SizeAlongStreet / 2 - PitEdgeWidth;
        if (pit.IsDisabled || pit.Kind != Pit || !heroSegment.IsHeroInLane(pit)
            || !heroSegment.HasHeroBeenNear(pit, innerHalfLength, innerHalfLength))
            return false;
        bool isStillAbove = heroSegment.GetDistanceAhead(pit) >= -innerHalfLength;
        return run.Hero.AnimationControl.FeetHeightAboveGround <= pit.Height + heroHeight && (isStillAbove || !wasHeroInAirBefore);
    }

    // ---- Counting for missions

    /// <summary>Counts an object that the hero passes, if the mission asks for this kind.</summary>
    /// <param name="lastCountedItem">The last item that was counted in this frame.</param>
    private void CountIfMissionRequestsObject(StreetObject streetObject, in SweptSegment heroSegment, ref StreetObject? lastCountedItem)
    {
        if (run.MissionType == MissionType.Challenge)
        {
            CountIfChallengeRequestsObject(streetObject, heroSegment);
            return;
        }
        if (!streetObject.IsMissionItem || streetObject.IsPassed) return;
        if (!heroSegment.HasHeroBeenNear(streetObject, streetObject.SizeAlongStreet / 2, streetObject.SizeAlongStreet / 2)) return;
        if (run.MissionType is not (MissionType.Collection or MissionType.Word or MissionType.MultipleCollection)) return;

        streetObject.IsPassed = true;
        switch (run.MissionType)
        {
            case MissionType.Collection:
                // Count two items side by side only once.
                if (lastCountedItem?.DistanceFromStreetStart != streetObject.DistanceFromStreetStart) run.MissionProgress.CountPassedObject();
                lastCountedItem = streetObject;
                break;
            case MissionType.Word:
                if (run.WordMission.IsLetterMissing(streetObject.Letter)) run.MissionProgress.CountPassedMissingLetter();
                break;
            default:
                CountPassedItem(streetObject.Id);
                break;
        }
    }

    private void CountPassedItem(int objectId)
    {
        int kindIndex = run.Mission.FindIndexOfItemKind(objectId);
        if (kindIndex >= 0) run.MissionProgress.CountPassedItem(kindIndex);
    }

    /// <summary>Counts an obstacle, ball or bottle that the hero passes in a challenge, and a jump or slide if the challenge asks for it.</summary>
    private void CountIfChallengeRequestsObject(StreetObject streetObject, in SweptSegment heroSegment)
    {
        var challenge = run.Mission.ChallengeType;
        if (streetObject.Kind != SpawnWeights.GetRequiredObstacleKind(challenge)) return;

        if (!streetObject.IsDisabled)
        {
            if (heroSegment.HasHeroBeenNear(streetObject, 0.25f, 0.25f))
            {
                (int, float) place = (streetObject.StreetIndex, heroSegment.GetDistanceFromStreetEntry(streetObject));
                if (lastCountedObstacle != place) run.MissionProgress.CountPassedObject();
                lastCountedObstacle = place;
                streetObject.IsDisabled = true;
            }
            else streetObject.IsPassed = false;
        }
        if (streetObject.IsPassed || challenge is not (ChallengeType.Jump or ChallengeType.Slide)) return;
        if (!heroSegment.IsHeroInLane(streetObject) || !heroSegment.HasHeroBeenNear(streetObject, 0.05f, 0.25f)) return;
        if (run.Hero.AnimationControl.Animator is not { } animator || !animator.IsInState("Sliding") && !animator.IsInState("Jump")) return;

        streetObject.IsPassed = true;
        run.MissionProgress.AddProgressTowardsTarget();
        run.Report(new CollectedObject(CollectedKind.Point, streetObject.Position));
    }

    // ---- Hints in the lessons

    /// <summary>Chooses the gesture that the animated hand shows in a lesson.</summary>
    public void UpdateLessonGesture()
    {
        RunnerPath path = run.Hero.Path;
        bool isStreetReversed = path.IsStreetReversed;
        float heroDistance = path.DistanceOnStreet, streetLength = path.StreetLengths[path.CurrentStreetIndex];
        if (path.CurrentStreetIndex == StreetMap.LanternStreetIndex && heroDistance >= streetLength - Lesson.GateClosingDistanceFromStreetEnd)
            run.EndGates.CloseStreetGate();

        var heroSegment =
            new SweptSegment(heroDistance, heroDistance, isStreetReversed ? -run.Lanes.LaneOffset : run.Lanes.LaneOffset,
                isStreetReversed, streetLength);
        LessonGesture gesture = LessonGesture.None;
        foreach (StreetObject streetObject in StreetObjects)
        {
            if (streetObject.StreetIndex != path.CurrentStreetIndex || !streetObject.IsPlacedDuringRun) continue;
            bool isThrowable = streetObject.Kind.IsThrowable();
            bool isThrowableAside = isThrowable && heroSegment.LaneOffset != streetObject.LaneOffset;
            float maxDistanceBefore = streetObject.SizeAlongStreet + (isThrowableAside ? 5 : 2.5f);
            if (!heroSegment.HasHeroBeenNear(streetObject, maxDistanceBefore, streetObject.SizeAlongStreet / 2)) continue;

            if (isThrowableAside)
                gesture = DoesHeroNeedThrowable
                    ? GetGestureToLane(streetObject.LaneOffset, heroSegment.LaneOffset, isStreetReversed) : LessonGesture.None;
            else if (GetGestureForObjectInLane(streetObject, heroSegment, run.Lanes.LaneOffset) is { } gestureInLane) gesture = gestureInLane;
            else return; // the hand continues its current gesture
            if (gesture == LessonGesture.None) continue;
            break;
        }
        run.Lessons.RequestGesture(gesture);
    }

    private bool DoesHeroNeedThrowable => !run.Throws.IsHoldingObject && !run.Robber.Pace.IsBeaten && !run.MissionProgress.IsChallengeTargetReached;

    /// <summary>
    /// Returns the gesture with which the hero kicks or avoids an object in his lane. Objects in other lanes need none. Returns null if the hero has
    /// to leave his lane, but is between two lanes.
    /// </summary>
    private static LessonGesture? GetGestureForObjectInLane(StreetObject streetObject, in SweptSegment heroSegment, float heroLaneOffset)
    {
        if (streetObject.Kind == Ball) return LessonGesture.Tap;
        if (!heroSegment.IsHeroInLane(streetObject)) return LessonGesture.None;
        return streetObject.Kind switch
        {
            JumpObstacle => LessonGesture.Jump,
            SlideObstacle => LessonGesture.Slide,
            Blocker => GetGestureToLeaveLane(heroLaneOffset),
            _ => LessonGesture.None,
        };
    }

    private static LessonGesture? GetGestureToLeaveLane(float heroLaneOffset) => heroLaneOffset switch
    {
        Lane.Left or 0 => LessonGesture.Right,
        Lane.Right => LessonGesture.Left,
        _ => null,
    };

    /// <summary>Returns the gesture that moves the hero to the lane of an object. Both offsets are given in the direction of the street.</summary>
    internal static LessonGesture GetGestureToLane(float objectLaneOffset, float heroLaneOffset, bool isStreetReversed)
    {
        bool isLeft = objectLaneOffset < 0 || objectLaneOffset == 0 && heroLaneOffset > 0;
        return isLeft != isStreetReversed ? LessonGesture.Left : LessonGesture.Right;
    }
}
