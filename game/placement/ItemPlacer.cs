using System.Numerics;

namespace Game;

/// <summary>Places the items that a mission asks for: in gaps, over and under obstacles, and sometimes a few in a row.</summary>
internal sealed class ItemPlacer(PlacementContext filling, QEL_Missions mission, float[] lastFilled)
{
    /// <summary>How many seconds a street stays as it is before it gets new items.</summary>
    public const float RefillSeconds = 30;

    private const float Size = 0.25f, HeightOverObstacle = 0.75f, FloatingHeight = 0.3f, MinDistanceFromEnd = 3;
    private const int MaxSteps = 100, ClusterPercent = 9, ObstaclePercent = 20;

    private readonly QEL_Objects placed = filling.PlacedObjects;
    private readonly Draw draw = filling.ObjectDraws;
    private int kind = 1, chance = filling.Items, next;
    private float minDistance = filling.ItemGap, lane;

    /// <param name="porter">The place of the last people in an alley who pass boxes, if there are any.</param>
    public void PlaceItems(int path, Vector3? porter)
    {
        if (!PlacementContext.TryRefill(lastFilled, path, RefillSeconds, filling.Progress.Now)) return;
        placed.List(path);

        bool alley = StreetMap.IsAlley(path), clustered = false;
        float end = filling.Map.Lengths[path] - MinDistanceFromEnd, from = 4, reached = 4, last = 0;
        for (int steps = 0; steps < MaxSteps && reached < end;)
        {
            if (Near(porter, reached, QEL_Constants.singleLaneDistBtwPassingObj + 3))
            {
                reached++;
                continue;
            }
            chooseKind();
            NextObject ahead = placed.GetNextObject(from, end, 0);
            float spread = DrawSpread(draw, filling.MaxSpread);
            if (Near(porter, last, QEL_Constants.singleLaneDistBtwPassingObj))
            {
                reached++;
                continue;
            }

            int first = draw(0, 100), second = draw(0, 100);
            if (first < chance && !clustered && ahead.Distance - ahead.Width / 2 - reached > 6 && second <= ClusterPercent)
            {
                clustered = true;
                last = layCluster(from + 1.5f * minDistance);
                from = reached = last + 2.25f;
                continue;
            }

            Place place = choosePlace(ahead, from, spread);
            if (place.Free)
            {
                if (place.Distance < end && draw(0, 100) < chance) lay(place);
                last = place.Distance;
            }
            next = (next + 1) % 3;
            steps++;
            from = reached = place.ContinueAt;
        }

        bool Near(Vector3? person, float distance, float reach) =>
            person is { } there && Vector3.Distance(filling.Map.PositionAt(path, distance, lane), there) < reach;

        // Places a few items in one lane. Returns where the next one would be.
        float layCluster(float first)
        {
            lane = alley ? 0 : Beside(LaneChooser.Lanes[draw(0, 3)], first);
            int count = draw(2, 4);
            float spot = first, free = first + Size / 2;
            for (int item = 0; item < count; item++)
            {
                add(spot, FloatingHeight);
                spot = free + 1.5f;
                free = spot + 2.25f;
                if (free > end) break;
            }
            return spot;
        }

        void lay(in Place place)
        {
            lane = alley ? 0 : Beside(place.Lane, place.Distance);
            add(place.Distance, place.Height);
        }

        float Beside(float wanted, float spot) => LaneChooser.LaneAvoidingItems(wanted, path, spot, placed.pCoinDatas, placed.missionObj_PlacedDetails);

        void add(float spot, float height) => placed.missionObj_PlacedDetails.Add(
            new ItemSize(Size, Size, height, Size, 2, minDistance).CreateRecord(path, spot, lane, filling.Map.ObjectPose(path, spot, lane), kind, (float)filling.Progress.Now));
    }

    // Chooses a place over or under the object ahead, or in the gap before it if that is wide enough.
    private Place choosePlace(in NextObject ahead, float from, float spread)
    {
        int over = draw(0, 100);
        _ = draw(0, 100); // not used, but all racers must make the same number of draws
        if (over < ObstaclePercent && over < chance && ahead.IsPassable && ahead.Distance - from < minDistance + Size + ahead.Gap + ahead.Width / 2)
        {
            float height = ahead.Kind == Collision_Based_Anim_Type.Collision_Type_Jump ? HeightOverObstacle : 0;
            return new(true, ahead.Distance, ahead.Lane, height, ContinueAt: ahead.Distance + minDistance + Size + spread);
        }

        float spot = from + minDistance + spread;
        bool free = ahead.HasRoomBefore(spot);
        return new(free, spot, LaneChooser.Lanes[next], FloatingHeight, ContinueAt: free ? spot + Size / 2 : ahead.Distance + ahead.Width / 2);
    }

    /// <summary>Returns a small random distance that is added to the minimum distance.</summary>
    public static float DrawSpread(Draw draw, float max) => draw.NextFloat(0.1f * max, 0.3f * max);

    private void chooseKind()
    {
        if (mission.nMissionType != (int)MissionTypes.MT_MultipleCollection) kind = mission.nCollectionInnerItemType;
        else if (DrawKind(mission, draw) is var (drawn, gap, percent)) (kind, minDistance, chance) = (drawn, gap, percent);
    }

    /// <summary>Draws one of the kinds of items that a mission asks for, according to their chances.</summary>
    public static (int Kind, float Gap, int Chance)? DrawKind(QEL_Missions mission, Draw draw)
    {
        int[,] kinds = mission.nMultipleCollectionDatas;
        int drawn = draw(0, 100), sum = 0;
        for (int row = 0; row < mission.nNumOfMultipleCollection; row++)
        {
            sum += kinds[row, (int)MultipleCollectionDetails.MCD_ObjProb];
            if (sum >= drawn)
                return (kinds[row, (int)MultipleCollectionDetails.MCD_ObjType], kinds[row, (int)MultipleCollectionDetails.MCD_MinDist],
                    kinds[row, (int)MultipleCollectionDetails.MCD_PlacingProb]);
        }
        return null;
    }

    /// <summary>A place for the next item, if it is free, and the distance from which the search continues.</summary>
    private readonly record struct Place(bool Free, float Distance, float Lane, float Height, float ContinueAt);
}
