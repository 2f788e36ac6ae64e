using System.Numerics;
using Engine;

namespace Game;

// Pits and building sites. Each has a fixed place in the town and is open for some time.
public sealed partial class QEL_PathInfo
{
    private const int FirstPitId = 300, LastPitId = 399;
    private const float MinGapAtVehicles = 5;

    /// <summary>Reads the pits and building sites from the object table, and finds their scene objects.</summary>
    public void SelectStaticObjectsDetailsFromFile()
    {
        ObjectTableRow[] rows = Array.FindAll(ObjectTable.Current.Rows, static row => row.HasFixedPlace);
        pObj.staticObj_TotalDetails = [.. rows.Select(static row => new QEL_ObjInfo(
            row.PlacementType, row.StreetIndex, row.DistanceFromStart, row.LaneOffset, Vector3.Zero, new(270, 90, 0), row.Id, (int)row.Kind, row.Name,
            row.SizeAcrossStreet, row.SizeAlongStreet, row.Height, row.UndersideHeight, false, 0, row.MinLifetimeSeconds, row.MinGap, true, 0))];
        pObj.staticSceneObjects = Array.ConvertAll(rows, static row => row.Id is >= FirstPitId and <= LastPitId
            ? FindSceneObject(QEL_Constants.Path_StaticObjString + row.Name + QEL_Constants.Cap) : FindBuildingSite(row.Name));
        QEL_Constants.nValfrStaticObjEnablingInPath = 20;
        QEL_Constants.nValArrForEachStaticObjEnableProbability = [10, 25, 40];
        Enable_PlacedStaticObjects();

        static SceneObject FindSceneObject(string name) => Scene.Find(name) ?? throw new InvalidDataException($"the scene has no {name}");

        static SceneObject FindBuildingSite(string name)
        {
            SceneObject buildingSite = FindSceneObject(name);
            QEL_ObjPlacing.AddLoopingSound(buildingSite, "construction", volume: 0.2f, fullVolumeDistance: 1, silentDistance: 3);
            return buildingSite;
        }
    }

    /// <summary>Removes the records of pits and building sites whose time is over and that are not near the hero.</summary>
    public void RemoveTimeExceeded_StaticObj()
    {
        double currentTime = RunProgress.GameTime;
        pObj.staticObj_PlacedDetails.RemoveAll(site => !site.IsDynamic && !IsStreetNearHero(site.nPathId)
            && currentTime - site.fObjPlacedTime > site.fLifeTime);
    }

    /// <summary>Chooses pits and building sites on the given streets.</summary>
    public void StaticObjPlacingInfoselection(List<int> PIDx)
    {
        foreach (int streetIndex in PIDx)
        {
            if (getRandomNumber(100) > QEL_Constants.nValfrStaticObjEnablingInPath) continue;
            foreach (QEL_ObjInfo site in StaticObjDetailsInGivenPath(streetIndex))
            {
                if (isStaticObjAlreadyPlaced(site.objID) || isSelectedStaticObjCollidedWithAlreadyPlacedObjects(site)) continue;
                if (RandomStreams.StreetObjects(0, 100) <= QEL_Constants.nValArrForEachStaticObjEnableProbability[0] && site.objID is not (600 or 601))
                    pObj.staticObj_PlacedDetails.Add(site);
            }
        }
    }

    /// <summary>Returns copies of all pits and building sites on a street, with the current time as their placement time.</summary>
    public List<QEL_ObjInfo> StaticObjDetailsInGivenPath(int pathId)
    {
        float currentTime = (float)RunProgress.RealTime;
        List<QEL_ObjInfo> sites = [.. pObj.staticObj_TotalDetails.Where(site => site.nPathId == pathId).Select(static site => site.Copy())];
        foreach (QEL_ObjInfo site in sites)
        {
            site.fObjPlacedTime = currentTime;
            site.bDisabled = false;
        }
        return sites;
    }

    public bool isStaticObjAlreadyPlaced(int objId) => pObj.staticObj_PlacedDetails.Exists(site => site.objID == objId);

    /// <summary>Whether a pit or building site would be too close to another object.</summary>
    public bool isSelectedStaticObjCollidedWithAlreadyPlacedObjects(QEL_ObjInfo rec)
    {
        objDetInCurPath(rec.nPathId);
        float distance = rec.fDistFrmStrtPnt;
        return findNxtObjIdBasedDistinFrwdPath(distance) is >= 0 and int nextIndex && AreTooClose(rec, pObj.obj[nextIndex]!)
            || findNxtObjIdBasedDistinRevPath(MathF.BitIncrement(distance)) is >= 0 and int previousIndex && AreTooClose(pObj.obj[previousIndex]!, rec);

        // Pits and building sites in different lanes are never too close, because there is room for both.
        bool AreTooClose(QEL_ObjInfo first, QEL_ObjInfo second)
        {
            QEL_ObjInfo other = first == rec ? second : first;
            return (other.IsDynamic || other.fOffset == rec.fOffset)
                && first.fDistFrmStrtPnt + GetReservedHalfLength(first) > second.fDistFrmStrtPnt - GetReservedHalfLength(second);
        }

        static float GetReservedHalfLength(QEL_ObjInfo streetObject) => Math.Max(
            streetObject.fWidth / 2 + streetObject.fMinDstBwObj,
            streetObject.Kind == Collision_Based_Anim_Type.Collision_Type_Vehicle ? MinGapAtVehicles : 0);
    }

    /// <summary>Opens the chosen pits and shows the chosen building sites. All other pits are covered, and all other sites hidden.</summary>
    public void Enable_PlacedStaticObjects()
    {
        for (int i = 0; i < pObj.staticSceneObjects.Length; i++)
        {
            QEL_ObjInfo site = pObj.staticObj_TotalDetails[i];
            bool isOpen = pObj.staticObj_PlacedDetails.Exists(placedSite => placedSite.objID == site.objID && !placedSite.bDisabled);
            SceneObject sceneObject = pObj.staticSceneObjects[i];
            bool isPit = site.objID is >= FirstPitId and <= LastPitId;
            if (isPit)
            {
                sceneObject.IsActive = !isOpen; // the scene object of a pit is its lid
                continue;
            }
            bool appears = isOpen && !sceneObject.IsActive;
            sceneObject.IsActive = isOpen;
            if (appears) QEL_ObjPlacing.StartGrowingIntoView(sceneObject);
            if (sceneObject.Get<SoundSource>() is not { } constructionSound) continue;
            if (!isOpen) constructionSound.Stop();
            else if (!constructionSound.IsPlaying && QEL_GameView.pHero.IsSoundOn) constructionSound.Play();
        }
    }
}
