/*
 * Walks along one street from distance 4 to 3 short of its end and lays mission items on the way.
 * Each pass of Lay picks the kind, asks for the next thing ahead, then lays a cluster, an item at
 * that thing, an item in the gap before it, or nothing. Kind, gap, chance and lane are fields
 * shared by the passes, so chooseKind must run before the distances are worked out, and lane must
 * be set before add.
 */
using System.Numerics;

namespace Game;

/// <summary>Lays what a mission wants collected: in gaps, over hurdles, under bars, now and then a few in a row.</summary>
internal sealed class ItemWalk(QEL_PathInfo streets, Standpoint at)
{
    private const float Size = 0.25f, HighUp = 0.75f, Floating = 0.3f, EndsBefore = 3;
    private const int MostSteps = 100, ClusterPercent = 9, ObstaclePercent = 20;

    /// <summary>
    /// Read once at construction, so the hero and his mission data must be there by then.
    /// </summary>
    private readonly QEL_Missions mission = QEL_GameView.pHero.pMissionData;
    /// <summary>
    /// These values outlast a call of Lay, so the lane rotation goes on from street to street.
    /// </summary>
    private int kind = 1, chance = QEL_Constants.nCollItemPlacingProb, next;
    private float apart = QEL_Constants.fMinDistBtwCollectionItems, lane;

    public void Lay(int path)
    {
        streets.patternBased_TrapItems_Placement(path, (int)PatternTrapIDx.PTI_Collection);
        if (!streets.giveItems(path, 30, at)) return;
        streets.objDetInCurPath(path);

        bool alley = path >= QEL_Constants.singleLanePathStartID, clustered = false;
        float end = streets.pathLength[path] - EndsBefore, from = 4, reached = 4, last = 0;
        // Null outside alleys, which makes both Near tests false there.
        Vector3? porter = alley ? streets.LastPorter(path) : null;
        // Passes near the porter and the one cluster don't count as steps, but the former still
        // raise reached, so the loop ends.
        for (int steps = 0; steps < MostSteps && reached < end;)
        {
            if (Near(porter, reached, QEL_Constants.singleLaneDistBtwPassingObj + 3))
            {
                reached++;
                continue;
            }
            chooseKind();
            Ahead ahead = streets.NextThing(from, end, 0);
            float spread = Spread(Draws.Things);
            if (Near(porter, last, QEL_Constants.singleLaneDistBtwPassingObj))
            {
                reached++;
                continue;
            }

            // Both numbers are drawn before the test, so the count of draws doesn't depend on the
            // first.
            int first = Draws.Things(0, 100), second = Draws.Things(0, 100);
            if (first < chance && !clustered && ahead.At - ahead.Width / 2 - reached > 6 && second <= ClusterPercent)
            {
                clustered = true;
                last = layCluster(from + 1.5f * apart);
                from = reached = last + 2.25f;
                continue;
            }

            int over = Draws.Things(0, 100);
            _ = Draws.Things(0, 100); // racers count it
            float spot = from + apart + spread, height = Floating, wanted = FreeLane.Lanes[next], onwards = spot + Size / 2;
            bool room = ahead.Leaves(spot);
            // With from 10, apart 4, Gap 2 and Width 1, the thing must be less than 6.75 ahead.
            // The item then takes its place and lane, whether or not the gap has room.
            if (over < ObstaclePercent && over < chance && ahead.Passable && ahead.At - from < apart + Size + ahead.Gap + ahead.Width / 2)
            {
                (spot, height, wanted, room) = (ahead.At, ahead.Kind == Collision_Based_Anim_Type.Collision_Type_Jump ? HighUp : 0, ahead.Lane, true);
                onwards = spot + apart + Size + spread;
            }
            else if (!room) onwards = ahead.At + ahead.Width / 2;

            if (room)
            {
                if (spot < end && Draws.Things(0, 100) < chance) lay(spot, wanted, height);
                // Set even if the chance draw failed, so a skipped place counts as used.
                last = spot;
            }
            next = (next + 1) % 3;
            steps++;
            from = reached = onwards;
        }

        bool Near(Vector3? person, float distance, float reach) =>
            person is { } there && Vector3.Distance(streets.findPos(path, distance, lane), there) < reach;

        // A few in one lane; the answer is where the next one would lie.
        float layCluster(float first)
        {
            lane = alley ? 0 : streets.offset_Adjustment_fr_Splpowers(FreeLane.Lanes[Draws.Things(0, 3)], path, first);
            // Two or three items. Starting at 10, they lie at 10, 11.625 and 15.375, and three
            // items return 19.125.
            int count = Draws.Things(2, 4);
            float spot = first, free = first + Size / 2;
            for (int item = 0; item < count; item++)
            {
                add(spot, Floating);
                spot = free + 1.5f;
                free = spot + 2.25f;
                if (free > end) break;
            }
            return spot;
        }

        void lay(float spot, float wanted, float height)
        {
            lane = alley ? 0 : streets.offset_Adjustment_fr_Splpowers(wanted, path, spot);
            add(spot, height);
        }

        void add(float spot, float height) => streets.layItem(path, spot, lane, kind, new(Size, Size, height, Size, 2, apart), at);
    }

    /// <summary>A little more than the least distance.</summary>
    public static float Spread(Draw draw) =>
        draw.Real(0.1f * QEL_Constants.fRandValFrObjPlacing, 0.3f * QEL_Constants.fRandValFrObjPlacing);

    private void chooseKind()
    {
        if (mission.nMissionType != (int)MissionTypes.MT_MultipleCollection) kind = mission.nCollectionInnerItemType;
        else if (DrawKind(mission) is var (drawn, gap, percent)) (kind, apart, chance) = (drawn, gap, percent);
    }

    /// <summary>One of several kinds, by their shares.</summary>
    public static (int Kind, float Gap, int Chance)? DrawKind(QEL_Missions mission)
    {
        int[,] kinds = mission.nMultipleCollectionDatas;
        int drawn = Draws.Things(0, 100), sum = 0;
        for (int row = 0; row < mission.nNumOfMultipleCollection; row++)
        {
            // Running total: with shares 30 and 50, a draw of 30 takes the first row, 31 the
            // second, and 81 or more none.
            sum += kinds[row, (int)MultipleCollectionDetails.MCD_ObjProb];
            if (sum >= drawn)
                return (kinds[row, (int)MultipleCollectionDetails.MCD_ObjType], kinds[row, (int)MultipleCollectionDetails.MCD_MinDist],
                    kinds[row, (int)MultipleCollectionDetails.MCD_PlacingProb]);
        }
        return null;
    }
}
