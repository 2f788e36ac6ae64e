using Engine;

namespace Game;

// Finds the objects on one street.
public sealed partial class QEL_PathInfo
{
    /// <summary>Returns copies of all objects on a street, except coins and objects that have already been taken.</summary>
    public List<QEL_ObjInfo> objDetInGivenPath(int pathId)
    {
        var copies = new List<QEL_ObjInfo>();
        foreach (QEL_ObjInfo streetObject in pObj.GetObjectsOnStreet(pathId))
            if (!streetObject.bplyrCrsd) copies.Add(streetObject.Copy());
        return copies;
    }

    /// <summary>Copies all objects on a street except coins for the searches below.</summary>
    public void objDetInCurPath(int pathId) => pObj.CopyObjectsOnStreet(pathId);

    /// <summary>Returns the index of the nearest object beyond a distance, or −1.</summary>
    public int findNxtObjIdBasedDistinFrwdPath(float dist) => pObj.FindObjectIndexBeyond(dist);

    /// <summary>Returns the index of the nearest object before a distance, or −1.</summary>
    public int findNxtObjIdBasedDistinRevPath(float dist) => pObj.FindObjectIndexBefore(dist);

    /// <summary>Updates the lists of objects near the hero and the robber. Objects that the hero has passed stay marked as passed.</summary>
    private void UpdateNearbyObjects(int heroStreetIndex)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        List<QEL_ObjInfo> previousObjects = pObj.ObjListInCurPathOfHero, currentObjects = objDetInGivenPath(heroStreetIndex);
        foreach (QEL_ObjInfo streetObject in currentObjects)
        {
            QEL_ObjInfo? previousObject = previousObjects.Find(other => other.objID == streetObject.objID && other.nPathId == streetObject.nPathId
                && other.ObjPos.NearlyEquals(streetObject.ObjPos));
            if (previousObject is null) continue;
            streetObject.bplyrCrsd = previousObject.bplyrCrsd;
            streetObject.bDisabled = previousObject.bDisabled;
        }
        pObj.ObjListInCurPathOfHero = currentObjects;

        if (!hero.isAIplayerAvailable || QEL_AIPlayer.AI_PlayerObj is not { } robber) return;
        QEL_AIPlayer.ObjListInCurPathOfAIPlayer = objDetInGivenPath(robber.currentPathIndex);
    }
}
