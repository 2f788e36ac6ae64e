using Engine;

namespace Game;

// What lies on one street.
public sealed partial class QEL_PathInfo
{
    /// <summary>Copies of all that lies on a street and has not been taken. Coins are not among it.</summary>
    public List<QEL_ObjInfo> objDetInGivenPath(int pathId)
    {
        var found = new List<QEL_ObjInfo>();
        foreach (QEL_ObjInfo thing in pObj.On(pathId))
            if (!thing.bplyrCrsd) found.Add(thing.Copy());
        return found;
    }

    /// <summary>The same in a table of its own, for the searches below.</summary>
    public void objDetInCurPath(int pathId) => pObj.List(pathId);

    /// <summary>The nearest thing beyond a distance, or −1.</summary>
    public int findNxtObjIdBasedDistinFrwdPath(float dist) => pObj.Beyond(dist);

    /// <summary>The nearest thing before a distance, or −1.</summary>
    public int findNxtObjIdBasedDistinRevPath(float dist) => pObj.Before(dist);

    // What hero and robber look at. What he has passed already stays passed.
    private void listNearby(int heroStreet)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        List<QEL_ObjInfo> before = pObj.ObjListInCurPathOfHero, now = objDetInGivenPath(heroStreet);
        foreach (QEL_ObjInfo thing in now)
            if (before.Find(old => old.objID == thing.objID && old.nPathId == thing.nPathId && old.ObjPos.Same(thing.ObjPos)) is { } old)
                (thing.bplyrCrsd, thing.bDisabled) = (old.bplyrCrsd, old.bDisabled);
        pObj.ObjListInCurPathOfHero = now;

        if (!hero.isAIplayerAvailable || QEL_AIPlayer.AI_PlayerObj is not { } robber) return;
        QEL_AIPlayer.ObjListInCurPathOfAIPlayer = objDetInGivenPath(robber.currentPathIndex);
    }
}
