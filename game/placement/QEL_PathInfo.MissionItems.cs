using System.Numerics;
using Engine;

namespace Game;

/// <summary>Measures of an item to collect: its size, how long it stays, and how much room it keeps free.</summary>
internal readonly record struct ItemSize(float Length, float Width, float Height, float Height1, float LifeTime, float Gap)
{
    /// <summary>Creates an item of this size at a place on a street.</summary>
    public QEL_ObjInfo CreateRecord(int path, float distance, float offset, (Vector3 Place, Vector3 Turn) spot, int id, float now) => new(
        (int)OBJECT_PLACING_TYPE.OPT_Dynamic, path, distance, offset, spot.Place, spot.Turn, id, -1, "null",
        Length, Width, Height, Height1, false, now, LifeTime, Gap, false, 0);
}

// Items that a mission asks the player to collect or to bring back.
public sealed partial class QEL_PathInfo
{
    private const int BringBackTries = 100, ProbesPerStreet = 50;
    /// <summary>
    /// The longest way to an item and back. It takes two and a half of the player's three
    /// minutes, so that he may miss a corner. Every street has a place within this distance.
    /// </summary>
    private const float MaxWayBack = 400;

    private void placeCoinsAndItems(List<int> streets)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        Coin_PlacingInfoSel(streets, false);
        if (CollectsCoins) Coin_PlacingInfoSel(streets, true);
        else if (CollectsItems) CollectionObjPlacementInObjstacles(streets);
        else if (hero.IsOnMission(MissionTypes.MT_WordFinding)) WF_CharPlacementSel(streets, 0, hero.pMissionData.nWF_NoOfCharPer_20Meters);
    }

    /// <summary>
    /// Places coins and items on the street where a mission begins. They are needed there too, because it takes a minute to run some streets.
    /// </summary>
    internal void placeItemsAtStart(int street)
    {
        placeCoinsAndItems([street]);
        showCoinsAndItems();
        updateNearbyObjects(street);
    }

    private void showCoinsAndItems()
    {
        if (CollectsItems) showItems();
        showCoins();
    }

    private void showItems()
    {
        QEL_ObjPlacing.collectionItemsDestruction();
        QEL_ObjPlacing.CollectionItemPlacing(ref pObj.missionObj_PlacedDetails);
        if (CollectsCoins) QEL_ObjPlacing.Rotate_CollectionItems_Coins();
    }

    /// <summary>Removes the records of items that are not near the hero.</summary>
    public void removingTimeExceeded_missionItemDatas() => pObj.missionObj_PlacedDetails.RemoveAll(item => !IsNearHero(item.nPathId));

    public void CollectionObjPlacementInObjstacles(List<int> PIDx)
    {
        var walk = new ItemPlacer(PlacementContext, QEL_GameView.pHero.pMissionData, collItemPlacdTimeInPath);
        foreach (int street in PIDx)
        {
            patternBased_TrapItems_Placement(street, (int)PatternTrapIDx.PTI_Collection);
            walk.PlaceItems(street, StreetMap.IsAlley(street) ? FindLastPorter(street) : null);
        }
    }

    private void placeItem(int path, float distance, float offset, int id, in ItemSize size, in RunProgress progress) =>
        pObj.missionObj_PlacedDetails.Add(size.CreateRecord(path, distance, offset, ObjectPose(path, distance, offset), id, (float)progress.Now));

    /// <summary>Returns the place of the last people in an alley who pass boxes, or null.</summary>
    private Vector3? FindLastPorter(int path)
    {
        if (path >= pStreets.Length) return null;
        Vector3? place = null;
        foreach (SceneObject carrier in pStreets[path].Children)
            if (carrier.Tag == QEL_Constants.Tag_SingleLanePassingObj && carrier.FindChild("1") is { } porter) place = porter.Position;
        return place;
    }

    // ---- Places that patterns keep free for items and power-ups

    /// <summary>Places items to collect or power-ups at the marks that patterns have left on a street.</summary>
    public void patternBased_TrapItems_Placement(int pid, int objTypId)
    {
        RunProgress progress = RunProgress;
        foreach (QEL_ObjInfo mark in pObj.patternBasedTrapItemsDetails)
        {
            if (mark.nPathId != pid || mark.objPlaceType != objTypId) continue;
            if (objTypId == (int)PatternTrapIDx.PTI_Collection) placeMarkedItem(mark, progress);
            else if (objTypId == (int)PatternTrapIDx.PTI_Special) placeMarkedPower(mark, progress);
        }
    }

    private void placeMarkedItem(QEL_ObjInfo mark, in RunProgress progress)
    {
        QEL_Missions mission = QEL_GameView.pHero.pMissionData;
        int kind = mission.nCollectionInnerItemType, chance = QEL_Constants.nCollItemPlacingProb;
        float gap = mission.nMissionType == (int)MissionTypes.MT_Collection ? QEL_Constants.fMinDistBtwCollectionItems : 1.5f;
        if (mission.nMissionType == (int)MissionTypes.MT_MultipleCollection && ItemPlacer.DrawKind(mission, RandomStreams.Objects) is var (drawn, apart, percent))
            (kind, gap, chance) = (drawn, apart, percent);
        if (RandomStreams.Objects(0, 100) < chance)
            placeItem(mark.nPathId, mark.fDistFrmStrtPnt, LaneChooser.Lanes[(int)mark.fOffset], kind, new(0.4f, 0.25f, 0.35f, 0.25f, 2, gap), progress);
    }

    private void placeMarkedPower(QEL_ObjInfo mark, in RunProgress progress)
    {
        (int path, float distance) = (mark.nPathId, mark.fDistFrmStrtPnt);
        int drawn = RandomStreams.Powers(0, 100);
        if (drawn >= QEL_Constants.nSplPowers_PlacingProb
            || pObj.splPowersObj_PlacedDetails.Exists(power => power.nPathId == path && MathF.Abs(power.fDistFrmStrtPnt - distance) < 10)
            || specialPowerObjIndexSeletion(path) is not (>= 0 and int row)) return;

        ObjectTableRow kind = ObjectTable.Current.Rows[row];
        float offset = patternBasedOffsetSel((int)kind.Kind, kind.Length, path, (int)mark.fOffset);
        pObj.splPowersObj_PlacedDetails.Add(kind.CreateRecord(path, distance, offset, ObjectPose(path, distance, offset), kind.Gap, (float)progress.Now));
    }

    /// <summary>Whether an object would reach into a pattern on its street.</summary>
    public bool isSelectedObjColllidedWithAlreadyPlacedPattern(int pathID, float ObjDistFrmStart, float ObjWid, float minDist)
    {
        float reach = minDist + ObjWid / 2;
        for (int row = 0; row < nPatternPlacedCount; row++)
        {
            if (nPatternPlacementDetails[row, 0] != pathID) continue;
            int start = nPatternPlacementDetails[row, 3], end = nPatternPlacementDetails[row, 4];
            if (Within(ObjDistFrmStart - reach) || Within(ObjDistFrmStart + reach)) return true;

            bool Within(float distance) => distance > Math.Min(start, end) && distance < Math.Max(start, end);
        }
        return false;
    }

    // ---- Items to bring back

    /// <summary>
    /// Places an item on another street, at about this distance from the start in
    /// a straight line. Returns its position, or zero if there is no such place.
    /// </summary>
    public Vector3 findPos_Based_AbsoluteDist(int strtPID, int strtPointID, bool travRev, float absDist)
    {
        Vector3 start = Waypoint(strtPID, Math.Min(strtPointID, pointCount[strtPID] - 1));
        List<int> streets = [.. Enumerable.Range(0, PathCount).Where(street => street != strtPID && street != StreetMap.IntroPath)];
        QEL_Suffle.Shuffle(streets);
        foreach (int street in streets)
        {
            float distance = RandomStreams.Objects.NextFloat(1, 3);
            for (int probe = 0; probe < ProbesPerStreet && distance < pathLength[street] - 2.5f; probe++, distance += RandomStreams.Objects.NextFloat(1, 3))
            {
                float away = Vector3.Distance(findPos(street, distance, 0), start);
                if (away >= 0.8f * absDist && away <= 1.5f * absDist && CanBringBack(street, strtPID, travRev)) return placeLostItem(street, distance, 0, 0.25f, 0.35f);
            }
        }
        return Vector3.Zero;
    }

    // Whether the way to a street and back is short enough. The hero can't turn round, so the way to a near place may be long.
    private bool CanBringBack(int street, int start, bool reversed)
    {
        if (map.FindWay(street, start, reversed) is not { } there || map.FindWay(start, street, there.Reversed) is not { } back) return false;
        float home = pathLength[start] * (back.Reversed == reversed ? 1 : 2);
        return home + there.Way + pathLength[street] + back.Way < MaxWayBack;
    }

    private Vector3 placeLostItem(int street, float distance, float offset, float length, float height1)
    {
        placeItem(street, distance, offset, -1, new(length, 0.25f, 0.35f, height1, 10, QEL_Constants.fMinDistBtwCollectionItems), RunProgress);
        return pObj.missionObj_PlacedDetails[^1].ObjPos;
    }

    /// <summary>Places an item on another street where there is room, and returns its position.</summary>
    public Vector3 bringBackHere_DataSel(int curPathID)
    {
        for (int tries = 0; tries < BringBackTries; tries++)
        {
            int street = selectRandom_StartPath(curPathID);
            objDetInCurPath(street);
            float end = pathLength[street] - 3, from = RandomStreams.Objects.NextFloat(2, 4) + 5;
            NextObject ahead = pObj.GetNextObject(from, end, 0);
            float distance = QEL_Constants.fMinDistBtwCollectionItems + from + ItemPlacer.DrawSpread(RandomStreams.Objects, QEL_Constants.fRandValFrObjPlacing);
            if (!ahead.HasRoomBefore(distance) || !CanBringBack(street, curPathID, bTraverseReverse)) continue;
            float offset = LaneChooser.Lanes[RandomStreams.Objects(0, 3)];
            if (distance < end) return placeLostItem(street, distance, StreetMap.IsAlley(street) ? 0 : offset, 0.5f, 0.25f);
        }
        int farthest = FindFarthestStreet(curPathID);
        return placeLostItem(farthest, pathLength[farthest] / 2, 0, 0.5f, 0.25f);
    }

    // Returns the farthest street that can be reached from the given one.
    private int FindFarthestStreet(int from)
    {
        Vector3 here = findPos(from, pathLength[from] / 2, 0);
        HashSet<int> reached = [from];
        var open = new Queue<int>(reached);
        while (open.TryDequeue(out int street))
            foreach (int next in (int[])[.. findAdjPathFrObjPlacing(street, false), .. findAdjPathFrObjPlacing(street, true)])
                if (reached.Add(next)) open.Enqueue(next);
        return reached.MaxBy(street => Vector3.Distance(here, findPos(street, pathLength[street] / 2, 0)));
    }
}
