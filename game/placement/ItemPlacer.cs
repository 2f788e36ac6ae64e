using System.Numerics;

namespace Game;

/// <summary>Places the items that a mission asks for: in gaps, over and under obstacles, and sometimes a few in a row.</summary>
internal sealed class ItemPlacer(PlacementContext filling, QEL_Missions mission, float[] lastFilled)
{
    /// <summary>How many seconds pass before a street gets new items.</summary>
    public const float RefillSeconds = 30;

    private const float Size = 0.25f, HeightOverObstacle = 0.75f, FloatingHeight = 0.3f, MinDistanceFromEnd = 3, GapBehindItem = 2.25f;
    private const int MaxSteps = 100, ClusterPercent = 9, ObstaclePercent = 20;

    private readonly QEL_Objects placed = filling.PlacedObjects;
    private readonly Draw draw = filling.ObjectDraws;

    // ---- The next item: its kind, the chance that it is placed, its lane, and its distance from the item before it

    private int kind = 1, chance = filling.Items, next;
    private float minDistance = filling.ItemGap;

    /// <summary>The lane offset of the last item.</summary>
    private float lane;

    // ---- The current street. No item is placed beyond the maximum distance.

    private int streetIndex;
    private float maxDistance;

    /// <param name="porter">The position of the people in the alley who pass boxes, or null if there are none. Items keep away from them.</param>
    public void PlaceItems(int streetIndex, Vector3? porter)
    {
        if (!PlacementContext.TryRefill(lastFilled, streetIndex, RefillSeconds, filling.Progress.Now)) return;

        placed.List(streetIndex);
        this.streetIndex = streetIndex;
        maxDistance = filling.Map.Lengths[streetIndex] - MinDistanceFromEnd;
        bool hasCluster = false;
        float searchStart = 4, reachedDistance = 4, lastItemDistance = 0;
        for (int steps = 0; steps < MaxSteps && reachedDistance < maxDistance;)
        {
            if (IsNear(porter, reachedDistance, QEL_Constants.singleLaneDistBtwPassingObj + 3))
            {
                reachedDistance++;
                continue;
            }
            chooseKind();
            NextObject ahead = placed.GetNextObject(searchStart, maxDistance, 0);
            float spread = DrawSpread(draw, filling.MaxSpread);
            if (IsNear(porter, lastItemDistance, QEL_Constants.singleLaneDistBtwPassingObj))
            {
                reachedDistance++;
                continue;
            }

            int itemRandom = draw(0, 100), clusterRandom = draw(0, 100);
            bool hasRoomForCluster = !hasCluster && ahead.Distance - ahead.Width / 2 - reachedDistance > 6;
            if (hasRoomForCluster && itemRandom < chance && clusterRandom <= ClusterPercent)
            {
                hasCluster = true;
                lastItemDistance = PlaceClusterAndGetEnd(searchStart + 1.5f * minDistance);
                searchStart = reachedDistance = lastItemDistance + GapBehindItem;
                continue;
            }

            Place place = choosePlace(ahead, searchStart, spread);
            if (place.Free)
            {
                if (place.Distance < maxDistance && draw(0, 100) < chance)
                {
                    lane = LaneAvoidingOthers(place.Lane, place.Distance);
                    AddItem(place.Distance, place.Height);
                }
                lastItemDistance = place.Distance;
            }
            next = (next + 1) % 3;
            steps++;
            searchStart = reachedDistance = place.ContinueAt;
        }
    }

    private bool IsNear(Vector3? person, float distance, float reach) =>
        person is { } position && Vector3.Distance(filling.Map.PositionAt(streetIndex, distance, lane), position) < reach;

    /// <summary>Places a few items in one lane. Returns the distance at which the next one would be.</summary>
    private float PlaceClusterAndGetEnd(float firstDistance)
    {
        float wantedLane = StreetMap.IsAlley(streetIndex) ? 0 : LaneChooser.Lanes[draw(0, 3)];
        lane = LaneAvoidingOthers(wantedLane, firstDistance);
        int count = draw(2, 4);
        float itemDistance = firstDistance, freeDistance = firstDistance + Size / 2;
        for (int item = 0; item < count; item++)
        {
            AddItem(itemDistance, FloatingHeight);
            itemDistance = freeDistance + 1.5f;
            freeDistance = itemDistance + GapBehindItem;
            if (freeDistance > maxDistance) break;
        }
        return itemDistance;
    }

    /// <summary>Returns the given lane offset, or another one if a coin or item is in the way. An alley has only the middle lane.</summary>
    private float LaneAvoidingOthers(float laneOffset, float distance) => StreetMap.IsAlley(streetIndex) ? 0
        : LaneChooser.LaneAvoidingItems(
            laneOffset, streetIndex, distance, placed.pCoinDatas, placed.missionObj_PlacedDetails);

    private void AddItem(float distance, float height)
    {
        var item = new ItemSize(Size, Size, height, Size, 2, minDistance);
        (Vector3, Vector3) pose = filling.Map.ObjectPose(streetIndex, distance, lane);
        placed.missionObj_PlacedDetails.Add(
            item.CreateRecord(streetIndex, distance, lane, pose, kind, (float)filling.Progress.Now));
    }

    /// <summary>Chooses a place over or under the object ahead, or in the gap before it if that is wide enough.</summary>
    private Place choosePlace(in NextObject ahead, float searchStart, float spread)
    {
        int obstacleRandom = draw(0, 100);
        _ = draw(0, 100); // not used, but all racers must request the same random numbers
        bool isObstacleNear = ahead.Distance - searchStart < minDistance + Size + ahead.Gap + ahead.Width / 2;
        if (obstacleRandom < ObstaclePercent && obstacleRandom < chance && ahead.IsPassable && isObstacleNear)
        {
            float height = ahead.Kind == Collision_Based_Anim_Type.Collision_Type_Jump ? HeightOverObstacle : 0;
            return new(true, ahead.Distance, ahead.Lane, height, ContinueAt: ahead.Distance + minDistance + Size + spread);
        }

        float distance = searchStart + minDistance + spread;
        bool isFree = ahead.HasRoomBefore(distance);
        float continueAt = isFree ? distance + Size / 2 : ahead.Distance + ahead.Width / 2;
        return new(isFree, distance, LaneChooser.Lanes[next], FloatingHeight, continueAt);
    }

    /// <summary>Returns a small random distance that is added to the minimum distance.</summary>
    public static float DrawSpread(Draw draw, float max) => draw.NextFloat(0.1f * max, 0.3f * max);

    private void chooseKind()
    {
        if (mission.nMissionType != (int)MissionTypes.MT_MultipleCollection) kind = mission.nCollectionInnerItemType;
        else if (DrawKind(mission, draw) is { } chosen)
        {
            kind = chosen.Kind;
            minDistance = chosen.Gap;
            chance = chosen.Percent;
        }
    }

    /// <summary>
    /// Chooses one of the kinds of items that a mission asks for, according to their shares.
    /// Also returns the distance between two such items, and how likely each of them is placed.
    /// </summary>
    public static (int Kind, float Gap, int Percent)? DrawKind(QEL_Missions mission, Draw draw)
    {
        int[,] kinds = mission.nMultipleCollectionDatas;
        int randomPercent = draw(0, 100), sum = 0;
        for (int row = 0; row < mission.nNumOfMultipleCollection; row++)
        {
            sum += kinds[row, (int)MultipleCollectionDetails.MCD_ObjProb];
            if (sum >= randomPercent)
                return (kinds[row, (int)MultipleCollectionDetails.MCD_ObjType], kinds[row, (int)MultipleCollectionDetails.MCD_MinDist],
                    kinds[row, (int)MultipleCollectionDetails.MCD_PlacingProb]);
        }
        return null;
    }

    /// <summary>A place for the next item, whether it is free, and the distance from which the search continues.</summary>
    private readonly record struct Place(bool Free, float Distance, float Lane, float Height, float ContinueAt);
}
