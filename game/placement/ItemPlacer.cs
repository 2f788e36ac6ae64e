using System.Numerics;

namespace Game;

/// <summary>Places the items that a mission asks for: in gaps, and over or under obstacles.</summary>
internal sealed class ItemPlacer(PlacementContext context, Mission mission, float[] lastRefillTimeByStreet)
{
    /// <summary>The minimum time before a street gets new items again.</summary>
    public const float RefillIntervalSeconds = 30;

    private const float ItemDiameter = 0.25f, ItemHeightOverObstacle = 0.75f, FloatingItemHeight = 0.3f, MinDistanceFromStreetEnd = 3,
        GapBehindItem = 2.25f;
    private const int MaxPlacesTried = 100, ItemClusterPercent = 9, ItemAtObstaclePercent = 20;

    private readonly PlacedObjects placedObjects = context.PlacedObjects;
    private readonly RandomInRange randomInRange = context.ObjectRandomInRange;

    // ---- The next item: its kind, the chance in percent that it is placed, its lane, and its distance from the item before it

    private int itemKind = 1, itemChancePercent = context.ItemChancePercent, nextLaneIndex;
    private float itemGap = context.MinItemGap;

    /// <summary>The lane offset of the last item.</summary>
    private float itemLaneOffset;

    // ---- The current street. No item is placed beyond the maximum distance.

    private int streetIndex;
    private float maxItemDistanceFromStart;

    /// <summary>Places items at the marks of a street: the places that patterns have kept free for items.</summary>
    public void PlaceItemsAtPatternMarks(int streetIndex)
    {
        foreach (PlacedPatternMark mark in placedObjects.PatternMarks)
            if (mark.StreetIndex == streetIndex && mark.Kind == PatternMark.Item) PlaceItemAtPatternMark(mark);
    }

    private void PlaceItemAtPatternMark(in PlacedPatternMark mark)
    {
        int kind = (int)mission.CollectionItemType, percent = context.ItemChancePercent;
        float gap = mission.Type == MissionType.Collection ? context.MinItemGap : 1.5f;
        if (mission.Type == MissionType.MultipleCollection) (kind, gap, percent) = ChooseRandomItemKind(mission, randomInRange);
        if (randomInRange(0, 100) < percent)
            context.AddMissionItem(mark.StreetIndex, mark.DistanceFromStart, Lane.All[mark.LaneIndex], kind, new(0.4f, 0.25f, 0.35f, 0.25f, 2, gap));
    }

    /// <param name="porterPosition">
    /// The position of the porters (people who pass boxes) in the alley, or null if there are none. Once a place for an item is near them, the rest
    /// of the alley stays empty.
    /// </param>
    public void PlaceItems(int streetIndex, Vector3? porterPosition)
    {
        if (!PlacementContext.TryStartItemRefill(lastRefillTimeByStreet, streetIndex, RefillIntervalSeconds, context.Progress.Time)) return;

        StreetSearch search = placedObjects.SearchStreet(streetIndex);
        this.streetIndex = streetIndex;
        maxItemDistanceFromStart = context.Map.StreetLengths[streetIndex] - MinDistanceFromStreetEnd;
        bool hasCluster = false;
        float searchStart = 4, reachedDistance = 4, lastPlaceDistance = 0;
        for (int placesTried = 0; placesTried < MaxPlacesTried && reachedDistance < maxItemDistanceFromStart;)
        {
            if (IsNearPorters(porterPosition, reachedDistance, Porters.MinDistanceToOtherObjects + 3))
            {
                reachedDistance++;
                continue;
            }
            ChooseNextItemKind();
            NextObject ahead = search.GetNextObject(searchStart, maxItemDistanceFromStart, 0);
            float extraGap = GetRandomExtraGap(randomInRange, context.MaxRandomGap);
            // No more items follow. Continue to the end of the street anyway, because all racers must request the same random numbers.
            if (IsNearPorters(porterPosition, lastPlaceDistance, Porters.MinDistanceToOtherObjects))
            {
                reachedDistance++;
                continue;
            }

            int itemRandom = randomInRange(0, 100), clusterRandom = randomInRange(0, 100);
            bool hasRoomForCluster = !hasCluster && ahead.DistanceFromStart - ahead.SizeAlongStreet / 2 - reachedDistance > 6;
            if (hasRoomForCluster && itemRandom < itemChancePercent && clusterRandom <= ItemClusterPercent)
            {
                hasCluster = true;
                lastPlaceDistance = PlaceItemClusterAndGetNextDistance(searchStart + 1.5f * itemGap);
                searchStart = reachedDistance = lastPlaceDistance + GapBehindItem;
                continue;
            }

            ItemPlace itemPlace = ChooseItemPlace(ahead, searchStart, extraGap);
            if (itemPlace.IsFree)
            {
                if (itemPlace.DistanceFromStart < maxItemDistanceFromStart && randomInRange(0, 100) < itemChancePercent)
                {
                    itemLaneOffset = GetFreeLaneOffset(itemPlace.LaneOffset, itemPlace.DistanceFromStart);
                    AddItem(itemPlace.DistanceFromStart, itemPlace.Height);
                }
                lastPlaceDistance = itemPlace.DistanceFromStart;
            }
            nextLaneIndex = (nextLaneIndex + 1) % 3;
            placesTried++;
            searchStart = reachedDistance = itemPlace.NextSearchStart;
        }
    }

    private bool IsNearPorters(Vector3? porterPosition, float distanceFromStart, float maxPorterDistance) =>
        porterPosition is { } position
        && Vector3.Distance(context.Map.GetPosition(streetIndex, distanceFromStart, itemLaneOffset), position) < maxPorterDistance;

    /// <summary>
    /// Places a few items one after another in the same lane. Returns the distance from the start of the street at which the next item would follow.
    /// </summary>
    private float PlaceItemClusterAndGetNextDistance(float firstItemDistance)
    {
        float wantedLaneOffset = StreetMap.IsAlley(streetIndex) ? 0 : Lane.All[randomInRange(0, 3)];
        itemLaneOffset = GetFreeLaneOffset(wantedLaneOffset, firstItemDistance);
        int count = randomInRange(2, 4);
        float itemDistance = firstItemDistance, freeDistance = firstItemDistance + ItemDiameter / 2;
        for (int i = 0; i < count; i++)
        {
            AddItem(itemDistance, FloatingItemHeight);
            itemDistance = freeDistance + 1.5f;
            freeDistance = itemDistance + GapBehindItem;
            if (freeDistance > maxItemDistanceFromStart) break;
        }
        return itemDistance;
    }

    /// <summary>Returns the given lane offset, or another one if a coin or item is in the way. In an alley, it is always the middle.</summary>
    private float GetFreeLaneOffset(float wantedLaneOffset, float distanceFromStart) => StreetMap.IsAlley(streetIndex) ? 0
        : LaneChooser.GetLaneOffsetAvoidingItems(
            wantedLaneOffset, streetIndex, distanceFromStart, placedObjects.Coins, placedObjects.MissionItems);

    private void AddItem(float distanceFromStart, float height) => context.AddMissionItem(
        streetIndex, distanceFromStart, itemLaneOffset, itemKind, new(ItemDiameter, ItemDiameter, height, ItemDiameter, 2, itemGap));

    /// <summary>Chooses a place over or under the next object, or in the gap before it.</summary>
    private ItemPlace ChooseItemPlace(in NextObject nextObject, float searchStart, float extraGap)
    {
        int obstacleRandom = randomInRange(0, 100);
        _ = randomInRange(0, 100); // not used, but all racers must request the same random numbers
        bool isObstacleNear =
            nextObject.DistanceFromStart - searchStart < itemGap + ItemDiameter + nextObject.MinGapToNextObject + nextObject.SizeAlongStreet / 2;
        if (obstacleRandom < ItemAtObstaclePercent && obstacleRandom < itemChancePercent && nextObject.IsPassable && isObstacleNear)
        {
            float height = nextObject.Kind == StreetObjectKind.JumpObstacle ? ItemHeightOverObstacle : 0;
            return new(true, nextObject.DistanceFromStart, nextObject.NearestLaneOffset, height,
                NextSearchStart: nextObject.DistanceFromStart + itemGap + ItemDiameter + extraGap);
        }

        float distance = searchStart + itemGap + extraGap;
        bool isFree = nextObject.LeavesRoomAt(distance);
        float nextSearchStart = isFree ? distance + ItemDiameter / 2 : nextObject.DistanceFromStart + nextObject.SizeAlongStreet / 2;
        return new(isFree, distance, Lane.All[nextLaneIndex], FloatingItemHeight, nextSearchStart);
    }

    /// <summary>Returns the random part of the distance between two items.</summary>
    public static float GetRandomExtraGap(RandomInRange randomInRange, float maxExtraGap) =>
        randomInRange.NextFloat(0.1f * maxExtraGap, 0.3f * maxExtraGap);

    private void ChooseNextItemKind()
    {
        if (mission.Type != MissionType.MultipleCollection) itemKind = (int)mission.CollectionItemType;
        else (itemKind, itemGap, itemChancePercent) = ChooseRandomItemKind(mission, randomInRange);
    }

    /// <summary>
    /// Chooses a random kind of item for a mission, weighted by the shares of the kinds. Also returns the distance between two items, and the chance
    /// in percent that an item is placed.
    /// </summary>
    public static (int Kind, float Gap, int Percent) ChooseRandomItemKind(Mission mission, RandomInRange randomInRange)
    {
        int[] shares = [.. Enumerable.Range(0, mission.ItemKindCount).Select(i => mission.GetItemDetail(i, ItemDetail.Share))];
        int kindIndex = WeightedChoice.FindIndexInclusive(shares, randomInRange(0, 100));
        return (mission.GetItemDetail(kindIndex, ItemDetail.Kind), mission.GetItemDetail(kindIndex, ItemDetail.MinSpacing),
            mission.GetItemDetail(kindIndex, ItemDetail.PlacementPercent));
    }

    /// <summary>A possible place for the next item. The search for further places continues at NextSearchStart.</summary>
    private readonly record struct ItemPlace(bool IsFree, float DistanceFromStart, float LaneOffset, float Height, float NextSearchStart);
}
