using System.Numerics;

namespace Game;

/// <summary>Places the items that a mission asks for: in gaps, and over or under obstacles.</summary>
internal sealed class ItemPlacer(PlacementContext context, Mission mission, float[] lastItemRefillTimeByStreet)
{
    /// <summary>The minimum time before a street gets new items again.</summary>
    public const float StreetRefillIntervalSeconds = 30;

    private const float ItemDiameter = 0.25f, ItemHeightOverObstacle = 0.75f, FloatingItemHeight = 0.3f, MinDistanceFromStreetEnd = 3,
        GapBehindItem = 2.25f;
    private const int MaxPlacesTriedPerStreet = 100, ItemClusterPercent = 9, ItemAtObstaclePercent = 20;

    private readonly PlacedObjects placedObjects = context.PlacedObjects;
    private readonly RandomInRange randomInRange = context.StreetObjectsRandom;

    // ---- The next item: its kind, the chance in percent that it is placed, its lane, and its distance from the item before it

    private int nextItemKind = 1, nextItemChancePercent = context.ItemChancePercent, nextLaneIndex;
    private float nextItemGap = context.MinItemGap;

    /// <summary>The lane offset of the last item.</summary>
    private float itemLaneOffset;

    // ---- The current street. No item is placed beyond the maximum distance.

    private int streetIndex;
    private float maxItemDistanceFromStreetStart;

    /// <summary>Places items in the slots of a street: the places that patterns have kept free for items.</summary>
    public void PlaceItemsInPatternSlots(int streetIndex)
    {
        foreach (PlacedPatternSlot slot in placedObjects.PatternSlots)
            if (slot.StreetIndex == streetIndex && slot.Kind == PatternSlotKind.Item) PlaceItemInPatternSlot(slot);
    }

    private void PlaceItemInPatternSlot(in PlacedPatternSlot slot)
    {
        int kind = (int)mission.CollectionItemType, percent = context.ItemChancePercent;
        float gap = mission.Type == MissionType.Collection ? context.MinItemGap : 1.5f;
        if (mission.Type == MissionType.MultipleCollection) (kind, gap, percent) = ChooseRandomItemKind(mission, randomInRange);
        if (randomInRange(0, 100) < percent)
            context.AddMissionItem(slot.StreetIndex, slot.DistanceFromStreetStart, Lane.All[slot.LaneIndex], kind,
                new(0.4f, 0.25f, 0.35f, 0.25f, 2, gap));
    }

    /// <param name="porterPosition">
    /// The position of the porters (people who pass boxes) in the alley, or null if there are none. Once a place for an item is near them, the rest
    /// of the alley stays empty.
    /// </param>
    public void PlaceItems(int streetIndex, Vector3? porterPosition)
    {
        if (!PlacementContext.TryStartItemRefill(lastItemRefillTimeByStreet, streetIndex, StreetRefillIntervalSeconds, context.Progress.Time)) return;

        StreetSearch search = placedObjects.SearchStreet(streetIndex);
        this.streetIndex = streetIndex;
        maxItemDistanceFromStreetStart = context.Map.StreetLengths[streetIndex] - MinDistanceFromStreetEnd;
        bool hasCluster = false;
        float searchStart = 4, reachedDistance = 4, lastPlaceDistance = 0;
        for (int placesTried = 0; placesTried < MaxPlacesTriedPerStreet && reachedDistance < maxItemDistanceFromStreetStart;)
        {
            if (IsNearPorters(porterPosition, reachedDistance, Porters.MinDistanceToOtherObjects + 3))
            {
                reachedDistance++;
                continue;
            }
            ChooseNextItemKind();
            NextObject ahead = search.GetNextObject(searchStart, maxItemDistanceFromStreetStart, 0);
            float extraGap = GetRandomExtraGap(randomInRange, context.MaxRandomGap);
            // No more items follow. Continue to the end of the street anyway, because all racers must request the same random numbers.
            if (IsNearPorters(porterPosition, lastPlaceDistance, Porters.MinDistanceToOtherObjects))
            {
                reachedDistance++;
                continue;
            }

            int itemRandom = randomInRange(0, 100), clusterRandom = randomInRange(0, 100);
            bool hasRoomForCluster = !hasCluster && ahead.DistanceFromStreetStart - ahead.SizeAlongStreet / 2 - reachedDistance > 6;
            if (hasRoomForCluster && itemRandom < nextItemChancePercent && clusterRandom <= ItemClusterPercent)
            {
                hasCluster = true;
                lastPlaceDistance = PlaceItemClusterAndGetNextDistance(searchStart + 1.5f * nextItemGap);
                searchStart = reachedDistance = lastPlaceDistance + GapBehindItem;
                continue;
            }

            ItemPlace itemPlace = ChooseItemPlace(ahead, searchStart, extraGap);
            if (itemPlace.IsFree)
            {
                if (itemPlace.DistanceFromStreetStart < maxItemDistanceFromStreetStart && randomInRange(0, 100) < nextItemChancePercent)
                {
                    itemLaneOffset = GetFreeLaneOffset(itemPlace.LaneOffset, itemPlace.DistanceFromStreetStart);
                    AddItem(itemPlace.DistanceFromStreetStart, itemPlace.Height);
                }
                lastPlaceDistance = itemPlace.DistanceFromStreetStart;
            }
            nextLaneIndex = (nextLaneIndex + 1) % 3;
            placesTried++;
            searchStart = reachedDistance = itemPlace.NextSearchStart;
        }
    }

    private bool IsNearPorters(Vector3? porterPosition, float distanceFromStreetStart, float maxPorterDistance) =>
        porterPosition is { } position
        && Vector3.Distance(context.Map.GetPosition(streetIndex, distanceFromStreetStart, itemLaneOffset), position) < maxPorterDistance;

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
            if (freeDistance > maxItemDistanceFromStreetStart) break;
        }
        return itemDistance;
    }

    /// <summary>Returns the given lane offset, or another one if a coin or item is in the way. In an alley, it is always the middle.</summary>
    private float GetFreeLaneOffset(float wantedLaneOffset, float distanceFromStreetStart) =>
        StreetMap.IsAlley(streetIndex) ? 0 : context.GetItemLaneOffset(wantedLaneOffset, streetIndex, distanceFromStreetStart);

    private void AddItem(float distanceFromStreetStart, float height) => context.AddMissionItem(
        streetIndex, distanceFromStreetStart, itemLaneOffset, nextItemKind, new(ItemDiameter, ItemDiameter, height, ItemDiameter, 2, nextItemGap));

    /// <summary>Chooses a place over or under the next object, or in the gap before it.</summary>
    private ItemPlace ChooseItemPlace(in NextObject nextObject, float searchStart, float extraGap)
    {
        int obstacleRandom = randomInRange(0, 100);
        _ = randomInRange(0, 100); // not used, but all racers must request the same random numbers
        bool isObstacleNear =
            nextObject.DistanceFromStreetStart - searchStart
                < nextItemGap + ItemDiameter + nextObject.MinGapToNextObject + nextObject.SizeAlongStreet / 2;
        if (obstacleRandom < ItemAtObstaclePercent && obstacleRandom < nextItemChancePercent && nextObject.IsPassable && isObstacleNear)
        {
            float height = nextObject.Kind == StreetObjectKind.JumpObstacle ? ItemHeightOverObstacle : 0;
            return new(true, nextObject.DistanceFromStreetStart, nextObject.NearestLaneOffset, height,
                NextSearchStart: nextObject.DistanceFromStreetStart + nextItemGap + ItemDiameter + extraGap);
        }

        float distance = searchStart + nextItemGap + extraGap;
        bool isFree = nextObject.LeavesRoomAt(distance);
        float nextSearchStart = isFree ? distance + ItemDiameter / 2 : nextObject.DistanceFromStreetStart + nextObject.SizeAlongStreet / 2;
        return new(isFree, distance, Lane.All[nextLaneIndex], FloatingItemHeight, nextSearchStart);
    }

    /// <summary>Returns the random part of the distance between two items.</summary>
    public static float GetRandomExtraGap(RandomInRange randomInRange, float maxExtraGap) =>
        randomInRange.NextFloat(0.1f * maxExtraGap, 0.3f * maxExtraGap);

    private void ChooseNextItemKind()
    {
        if (mission.Type != MissionType.MultipleCollection) nextItemKind = (int)mission.CollectionItemType;
        else (nextItemKind, nextItemGap, nextItemChancePercent) = ChooseRandomItemKind(mission, randomInRange);
    }

    /// <summary>
    /// Chooses a random kind of item for a mission, weighted by the shares of the kinds. Also returns the distance between two items, and the chance
    /// in percent that an item is placed.
    /// </summary>
    public static (int Kind, float Gap, int PlacementPercent) ChooseRandomItemKind(Mission mission, RandomInRange randomInRange)
    {
        int[] shares = [.. Enumerable.Range(0, mission.ItemKindCount).Select(i => mission.GetItemDetail(i, ItemDetail.Share))];
        int kindIndex = WeightedChoice.FindIndexInclusive(shares, randomInRange(0, 100));
        return (mission.GetItemDetail(kindIndex, ItemDetail.Kind), mission.GetItemDetail(kindIndex, ItemDetail.MinSpacing),
            mission.GetItemDetail(kindIndex, ItemDetail.PlacementPercent));
    }

    /// <summary>A possible place for the next item. The search for further places continues at NextSearchStart.</summary>
    private readonly record struct ItemPlace(bool IsFree, float DistanceFromStreetStart, float LaneOffset, float Height, float NextSearchStart);
}
