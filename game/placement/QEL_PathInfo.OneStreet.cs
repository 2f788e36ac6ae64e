using Engine;

namespace Game;

// Finds the objects on one street.
public sealed partial class QEL_PathInfo
{
    /// <summary>Returns copies of all objects on a street that haven't been taken, except coins.</summary>
    public List<QEL_ObjInfo> objDetInGivenPath(int pathId)
    {
        var found = new List<QEL_ObjInfo>();
        foreach (QEL_ObjInfo thing in pObj.GetObjects(pathId))
            if (!thing.bplyrCrsd) found.Add(thing.Copy());
        return found;
    }

    /// <summary>Copies all objects on a street except coins into the table that the searches below use.</summary>
    public void objDetInCurPath(int pathId) => pObj.List(pathId);

    /// <summary>Returns the index of the nearest object beyond a distance, or −1.</summary>
    public int findNxtObjIdBasedDistinFrwdPath(float dist) => pObj.FindBeyond(dist);

    /// <summary>Returns the index of the nearest object before a distance, or −1.</summary>
    public int findNxtObjIdBasedDistinRevPath(float dist) => pObj.FindBefore(dist);

    /// <summary>Updates the lists of objects to which the hero and the robber react. Objects that the hero has already passed stay marked.</summary>
    private void updateNearbyObjects(int heroStreet)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        List<QEL_ObjInfo> previous = pObj.ObjListInCurPathOfHero, current = objDetInGivenPath(heroStreet);
        foreach (QEL_ObjInfo thing in current)
        {
            QEL_ObjInfo? same = previous.Find(old => old.objID == thing.objID && old.nPathId == thing.nPathId
                && old.ObjPos.NearlyEquals(thing.ObjPos));
            if (same is null) continue;
            thing.bplyrCrsd = same.bplyrCrsd;
            thing.bDisabled = same.bDisabled;
        }
        pObj.ObjListInCurPathOfHero = current;

        if (!hero.isAIplayerAvailable || QEL_AIPlayer.AI_PlayerObj is not { } robber) return;
        QEL_AIPlayer.ObjListInCurPathOfAIPlayer = objDetInGivenPath(robber.currentPathIndex);
    }
}
