using System.Numerics;
using Engine;

namespace Game;

// Pits and building sites. Each has a fixed place in the town and is open for some time.
public sealed partial class QEL_PathInfo
{
    private const int FirstPit = 300, LastPit = 399;
    private const float RoomAtVehicles = 5;

    /// <summary>Reads the pits and building sites from the object table, and finds their scene objects.</summary>
    public void SelectStaticObjectsDetailsFromFile()
    {
        ObjectTableRow[] rows = Array.FindAll(ObjectTable.Current.Rows, static row => row.IsFixed);
        pObj.staticObj_TotalDetails = [.. rows.Select(static row => new QEL_ObjInfo(
            row.PlaceType, row.Path, row.Distance, row.Offset, Vector3.Zero, new(270, 90, 0), row.Id, (int)row.Kind, row.Name,
            row.Length, row.Width, row.Height, row.Height1, false, 0, row.LifeTime, row.Gap, true, 0))];
        pObj.staticObjects = Array.ConvertAll(rows, static row => row.Id is >= FirstPit and <= LastPit
            ? found(QEL_Constants.Path_StaticObjString + row.Name + QEL_Constants.Cap) : addWorkSound(found(row.Name)));
        QEL_Constants.nValfrStaticObjEnablingInPath = 20;
        QEL_Constants.nValArrForEachStaticObjEnableProbability = [10, 25, 40];
        Enable_PlacedStaticObjects();

        static SceneObject found(string name) => Scene.Find(name) ?? throw new InvalidDataException($"the scene has no {name}");
    }

    private static SceneObject addWorkSound(SceneObject site)
    {
        SoundSource work = site.Get<SoundSource>() ?? site.Add<SoundSource>();
        work.Stop();
        work.Clip = Content.Sound(QEL_Constants.AudioClipsPath + "construction");
        work.Volume = 0.2f;
        work.Loops = true;
        work.PlaysWhenShown = false;
        work.IsPositional = true;
        work.FullVolumeDistance = 1;
        work.SilentDistance = 3;
        return site;
    }

    /// <summary>Removes the records of pits and building sites that have been open long enough and are not near the hero.</summary>
    public void RemoveTimeExceeded_StaticObj()
    {
        double now = RunProgress.Now;
        pObj.staticObj_PlacedDetails.RemoveAll(site => !site.IsDynamic && !IsNearHero(site.nPathId)
            && now - site.fObjPlacedTime > site.fLifeTime);
    }

    /// <summary>Chooses pits and building sites on the given streets.</summary>
    public void StaticObjPlacingInfoselection(List<int> PIDx)
    {
        foreach (int path in PIDx)
        {
            if (getRandomNumber(100) > QEL_Constants.nValfrStaticObjEnablingInPath) continue;
            foreach (QEL_ObjInfo site in StaticObjDetailsInGivenPath(path))
            {
                if (isStaticObjAlreadyPlaced(site.objID) || isSelectedStaticObjCollidedWithAlreadyPlacedObjects(site)) continue;
                if (RandomStreams.Objects(0, 100) <= QEL_Constants.nValArrForEachStaticObjEnableProbability[0] && site.objID is not (600 or 601))
                    pObj.staticObj_PlacedDetails.Add(site);
            }
        }
    }

    /// <summary>Returns copies of all pits and building sites of a street. Their time begins now.</summary>
    public List<QEL_ObjInfo> StaticObjDetailsInGivenPath(int pathId)
    {
        float now = (float)RunProgress.Running;
        List<QEL_ObjInfo> sites = [.. pObj.staticObj_TotalDetails.Where(site => site.nPathId == pathId).Select(static site => site.Copy())];
        foreach (QEL_ObjInfo site in sites)
        {
            site.fObjPlacedTime = now;
            site.bDisabled = false;
        }
        return sites;
    }

    public bool isStaticObjAlreadyPlaced(int objId) => pObj.staticObj_PlacedDetails.Exists(site => site.objID == objId);

    /// <summary>Whether a pit or building site would be too close to another object on its street.</summary>
    public bool isSelectedStaticObjCollidedWithAlreadyPlacedObjects(QEL_ObjInfo rec)
    {
        objDetInCurPath(rec.nPathId);
        float distance = rec.fDistFrmStrtPnt;
        return findNxtObjIdBasedDistinFrwdPath(distance) is >= 0 and int ahead && TooClose(rec, pObj.obj[ahead]!)
            || findNxtObjIdBasedDistinRevPath(MathF.BitIncrement(distance)) is >= 0 and int behind && TooClose(pObj.obj[behind]!, rec);

        // Pits and building sites in different lanes are never too close, because there is room for both.
        bool TooClose(QEL_ObjInfo first, QEL_ObjInfo second)
        {
            QEL_ObjInfo other = first == rec ? second : first;
            return (other.IsDynamic || other.fOffset == rec.fOffset)
                && first.fDistFrmStrtPnt + Room(first) > second.fDistFrmStrtPnt - Room(second);
        }

        static float Room(QEL_ObjInfo thing) => Math.Max(
            thing.fWidth / 2 + thing.fMinDstBwObj,
            thing.Kind == Collision_Based_Anim_Type.Collision_Type_Vehicle ? RoomAtVehicles : 0);
    }

    /// <summary>Opens the chosen pits and shows the chosen building sites. All other pits are covered, and all other sites hidden.</summary>
    public void Enable_PlacedStaticObjects()
    {
        for (int i = 0; i < pObj.staticObjects.Length; i++)
        {
            QEL_ObjInfo site = pObj.staticObj_TotalDetails[i];
            bool isOpen = pObj.staticObj_PlacedDetails.Exists(placed => placed.objID == site.objID && !placed.bDisabled);
            SceneObject sceneObject = pObj.staticObjects[i];
            bool isPit = site.objID is >= FirstPit and <= LastPit;
            if (isPit)
            {
                sceneObject.IsActive = !isOpen; // the scene object of a pit is its lid
                continue;
            }
            bool appears = isOpen && !sceneObject.IsActive;
            sceneObject.IsActive = isOpen;
            if (appears) QEL_ObjPlacing.growIntoView(sceneObject);
            if (sceneObject.Get<SoundSource>() is not { } workSound) continue;
            if (!isOpen) workSound.Stop();
            else if (!workSound.Playing && QEL_GameView.pHero.nSound == 0) workSound.Play();
        }
    }
}
