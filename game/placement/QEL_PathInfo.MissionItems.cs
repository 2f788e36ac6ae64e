using System.Numerics;
using Engine;

namespace Game;

/// <summary>The size of an item to collect, how many seconds it stays at least, and the smallest distance to the next object.</summary>
internal readonly record struct ItemSize(
    float Length, float Width, float Height, float Height1, float LifeTime, float Gap)
{
    /// <summary>Creates an item on a street.</summary>
    public QEL_ObjInfo CreateRecord(
        int path, float distance, float offset, (Vector3 Position, Vector3 Angles) pose, int id, float now) => new(
        (int)OBJECT_PLACING_TYPE.OPT_Dynamic, path, distance, offset, pose.Position, pose.Angles, id, -1, "null",
        Length, Width, Height, Height1, false, now, LifeTime, Gap, false, 0);
}

// Places the items that a mission asks the player to collect or to bring back.
public sealed partial class QEL_PathInfo
{
    private const int BringBackTries = 100, ProbesPerStreet = 50;

    /// <summary>
    /// The longest way to an item and back. The hero needs two and a half of his three minutes for
    /// it, so that the player may miss a turn. From every street, some place can be reached within it.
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
    /// Places coins and items on the street where a mission begins. Without them the player would have nothing to do at first, because some
    /// streets take a minute.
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
        var itemPlacer = new ItemPlacer(PlacementContext, QEL_GameView.pHero.pMissionData, collItemPlacdTimeInPath);
        foreach (int street in PIDx)
        {
            patternBased_TrapItems_Placement(street, (int)PatternTrapIDx.PTI_Collection);
            itemPlacer.PlaceItems(street, StreetMap.IsAlley(street) ? FindLastPorter(street) : null);
        }
    }

    private void placeItem(int path, float distance, float offset, int id, in ItemSize size, in RunProgress progress)
    {
        (Vector3, Vector3) pose = ObjectPose(path, distance, offset);
        pObj.missionObj_PlacedDetails.Add(size.CreateRecord(path, distance, offset, pose, id, (float)progress.Now));
    }

    /// <summary>Returns the position of the last people in an alley who pass boxes, or null if there are none.</summary>
    private Vector3? FindLastPorter(int path)
    {
        if (path >= pStreets.Length) return null;
        Vector3? position = null;
        foreach (SceneObject carrier in pStreets[path].Children)
            if (carrier.Tag == QEL_Constants.Tag_SingleLanePassingObj && carrier.FindChild("1") is { } porter) position = porter.Position;
        return position;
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
        int kind = mission.nCollectionInnerItemType, percent = QEL_Constants.nCollItemPlacingProb;
        float gap = mission.nMissionType == (int)MissionTypes.MT_Collection ? QEL_Constants.fMinDistBtwCollectionItems : 1.5f;
        if (mission.nMissionType == (int)MissionTypes.MT_MultipleCollection && ItemPlacer.DrawKind(mission, RandomStreams.Objects) is { } chosen)
        {
            kind = chosen.Kind;
            gap = chosen.Gap;
            percent = chosen.Percent;
        }
        if (RandomStreams.Objects(0, 100) < percent)
            placeItem(mark.nPathId, mark.fDistFrmStrtPnt, LaneChooser.Lanes[(int)mark.fOffset], kind,
                new(0.4f, 0.25f, 0.35f, 0.25f, 2, gap), progress);
    }

    private void placeMarkedPower(QEL_ObjInfo mark, in RunProgress progress)
    {
        int path = mark.nPathId;
        float distance = mark.fDistFrmStrtPnt;
        if (RandomStreams.Powers(0, 100) >= QEL_Constants.nSplPowers_PlacingProb) return;
        if (pObj.splPowersObj_PlacedDetails.Exists(power => power.nPathId == path && MathF.Abs(power.fDistFrmStrtPnt - distance) < 10))
            return;
        int row = specialPowerObjIndexSeletion(path);
        if (row < 0) return;

        ObjectTableRow kind = ObjectTable.Current.Rows[row];
        float offset = patternBasedOffsetSel((int)kind.Kind, kind.Length, path, (int)mark.fOffset);
        (Vector3, Vector3) pose = ObjectPose(path, distance, offset);
        pObj.splPowersObj_PlacedDetails.Add(kind.CreateRecord(path, distance, offset, pose, kind.Gap, (float)progress.Now));
    }

    /// <summary>Whether an object, with the free distance around it, would reach into a pattern on its street.</summary>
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
        List<int> streets = [.. Enumerable.Range(0, PathCount).Where(index => index != strtPID && index != StreetMap.IntroPath)];
        QEL_Suffle.Shuffle(streets);
        foreach (int street in streets)
        {
            float distance = RandomStreams.Objects.NextFloat(1, 3);
            for (int probe = 0; probe < ProbesPerStreet && distance < pathLength[street] - 2.5f; probe++)
            {
                float distanceFromStart = Vector3.Distance(findPos(street, distance, 0), start);
                bool isFarEnough = distanceFromStart >= 0.8f * absDist && distanceFromStart <= 1.5f * absDist;
                if (isFarEnough && CanBringBack(street, strtPID, travRev)) return placeLostItem(street, distance, 0, 0.25f, 0.35f);
                distance += RandomStreams.Objects.NextFloat(1, 3);
            }
        }
        return Vector3.Zero;
    }

    /// <summary>
    /// Whether the way from the street where the hero starts to another one and back is short enough. The
    /// hero can't turn round, so even the way to a near place may be long.
    /// </summary>
    private bool CanBringBack(int street, int start, bool reversed)
    {
        if (map.FindWay(street, start, reversed) is not { } there
            || map.FindWay(start, street, there.Reversed) is not { } back)
            return false;
        // If the hero comes back in the other direction, he may have to run the whole street twice.
        float startStreetLength = pathLength[start] * (back.Reversed == reversed ? 1 : 2);
        return startStreetLength + there.Way + pathLength[street] + back.Way < MaxWayBack;
    }

    private Vector3 placeLostItem(int street, float distance, float offset, float length, float height1)
    {
        placeItem(street, distance, offset, -1,
            new(length, 0.25f, 0.35f, height1, 10, QEL_Constants.fMinDistBtwCollectionItems), RunProgress);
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
            float spread = ItemPlacer.DrawSpread(RandomStreams.Objects, QEL_Constants.fRandValFrObjPlacing);
            float distance = QEL_Constants.fMinDistBtwCollectionItems + from + spread;
            if (!ahead.HasRoomBefore(distance) || !CanBringBack(street, curPathID, bTraverseReverse)) continue;
            float offset = LaneChooser.Lanes[RandomStreams.Objects(0, 3)];
            if (distance < end) return placeLostItem(street, distance, StreetMap.IsAlley(street) ? 0 : offset, 0.5f, 0.25f);
        }
        int farthest = FindFarthestStreet(curPathID);
        return placeLostItem(farthest, pathLength[farthest] / 2, 0, 0.5f, 0.25f);
    }

    /// <summary>Returns the farthest street that can be reached from the given one.</summary>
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
