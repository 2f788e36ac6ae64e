using Engine;

namespace Game;

/// <summary>What comes next on a street.</summary>
internal readonly record struct Ahead(float At, float Width, float Gap, float Offset, Collision_Based_Anim_Type Kind)
{
    /// <summary>He can jump over it or slide below it.</summary>
    public bool Passable => Kind is Collision_Based_Anim_Type.Collision_Type_Jump or Collision_Based_Anim_Type.Collision_Type_Slide;

    public float Lane => MathF.Abs(Offset) <= 0.2f ? 0 : MathF.CopySign(FreeLane.Side, Offset);

    /// <summary>Whether a thing at that distance keeps clear of it.</summary>
    public bool Leaves(float distance) => distance < At - Width / 2 - Gap / 2;
}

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
    public void objDetInCurPath(int pathId)
    {
        pObj.nTotObjinCurPath = 0;
        foreach (QEL_ObjInfo thing in pObj.On(pathId))
        {
            if (pObj.nTotObjinCurPath == pObj.obj.Length) return;
            pObj.obj[pObj.nTotObjinCurPath++] = thing.Copy();
        }
    }

    /// <summary>The nearest thing beyond a distance, or −1.</summary>
    public int findNxtObjIdBasedDistinFrwdPath(float dist)
    {
        int nearest = -1;
        for (int i = 0; i < pObj.nTotObjinCurPath; i++)
            if (At(i) > dist && (nearest < 0 || At(i) < At(nearest))) nearest = i;
        return nearest;
    }

    /// <summary>The nearest thing before a distance, or −1.</summary>
    public int findNxtObjIdBasedDistinRevPath(float dist)
    {
        int nearest = -1;
        for (int i = 0; i < pObj.nTotObjinCurPath; i++)
            if (At(i) < dist && (nearest < 0 || At(i) > At(nearest))) nearest = i;
        return nearest;
    }

    /// <summary>The same, or the street's end where nothing follows.</summary>
    internal Ahead NextThing(float from, float end, float gap) => findNxtObjIdBasedDistinFrwdPath(from) is >= 0 and int next && pObj.obj[next] is { } thing
        ? new(thing.fDistFrmStrtPnt, thing.fWidth, thing.fMinDstBwObj, thing.fOffset, thing.Kind) : new(end, 0, gap, 0, (Collision_Based_Anim_Type)(-1));

    private float At(int thing) => pObj.obj[thing]!.fDistFrmStrtPnt;

    /// <summary>The things at the walls of an alley.</summary>
    public List<SceneObject> singleLaneObjInGivenPath(int pathId) => pathId >= pStreets.Length ? []
        : [.. pStreets[pathId].Children.Where(static child => child.Tag == QEL_Constants.Tag_SingleLaneAIObj)];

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
        QEL_AIPlayer.ObjListInSinglePath = singleLaneObjInGivenPath(robber.currentPathIndex);
    }
}
