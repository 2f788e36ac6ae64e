using Engine;
using Arrow = Engine.Key;

namespace Game;

/// <summary>
/// Somebody who plays well. He sees what any player sees, the next few steps of his way, and asks with the same keys.
/// Whatever he cannot pass, nobody can.
/// </summary>
internal sealed class GoodPlayer(QEL_Hero hero, int seed = 1)
{
    private const float Sight = 16, Body = 0.09f, Abreast = 1.6f;

    private enum Way { Through, Over, Under, Beside }

    /// <summary>A thing on his way: how far ahead its middle is, where across the street, and how he gets past it.</summary>
    private readonly record struct Thing(float Ahead, float Offset, float Half, float Along, Way Past)
    {
        public bool In(int lane) => MathF.Abs(Lane(lane) - Offset) < Half + Body;
    }

    private readonly Dice dice = new(seed);
    private int street = -1, turn;

    private static float Lane(int lane) => lane * 0.4f;

    private QEL_PathInfo Path => hero.PlayerObj;

    private float Left => Path.pathLength[Path.currentPathIndex] - Path.fDistFrmStrtPnt;

    /// <summary>Looks ahead and presses a key if one is due. To be called before every frame.</summary>
    public void Play()
    {
        if (Path.bMovingFinishdInPath) return;
        if (street != Path.currentPathIndex || turn < 0) decideTurn();
        List<Thing> things = Look();
        if (moveOver(things)) return;
        if (Left < 1.7f)
        {
            if (turn > 0) press(turn == 1 ? Arrow.Left : Arrow.Right);
            return;
        }
        changeLane(things);
    }

    private void decideTurn()
    {
        street = Path.currentPathIndex;
        int[] open = [.. Enumerable.Range(0, 3).Where(side => Path.getAdjPathID(street, Path.bTraverseReverse, side) >= 0)];
        turn = open.Length == 0 ? 0 : open[dice.Next(0, open.Length)];
    }

    private List<Thing> Look()
    {
        var seen = new List<Thing>();
        foreach (QEL_ObjInfo thing in Path.pObj.On(street))
        {
            float ahead = (Path.bTraverseReverse ? Path.pathLength[street] - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt) - Path.fDistFrmStrtPnt;
            if (ahead < -thing.fWidth / 2 - Body || ahead > Sight || Past(thing) is not (not Way.Through and var past)) continue;
            seen.Add(new(ahead, Path.bTraverseReverse ? -thing.fOffset : thing.fOffset, thing.fLength / 2, thing.fWidth / 2, past));
        }
        foreach (SceneObject box in QEL_ObjPlacing._Single_Lane_HandBox_Drop.Concat(QEL_ObjPlacing._Single_Lane_HandBox_Lift))
            if (box.Shown && System.Numerics.Vector3.Dot(box.Position - hero.player.Position, hero.player.Ahead) is > 0 and < 4 and var ahead)
                seen.Add(new(ahead, 0, 0.2f, 0.12f, box.Name == "Drop" ? Way.Over : Way.Under));
        seen.Sort(static (a, b) => a.Ahead.CompareTo(b.Ahead));
        return seen;
    }

    private static Way Past(QEL_ObjInfo thing) => (Collision_Based_Anim_Type)thing.objType switch
    {
        Collision_Based_Anim_Type.Collision_Type_Jump or Collision_Based_Anim_Type.Collision_Type_Pit => Way.Over,
        Collision_Based_Anim_Type.Collision_Type_Slide => Way.Under,
        Collision_Based_Anim_Type.Collision_Type_Blocked or Collision_Based_Anim_Type.Collision_Type_Vehicle => Way.Beside,
        Collision_Based_Anim_Type.Collision_Type_SpcialObj when (SplPowerId)thing.objID is SplPowerId.Bomb or SplPowerId.Trap => Way.Beside,
        _ => Way.Through,
    };

    private int Present => (int)MathF.Round((hero.bLeftLaneShift || hero.bRightLaneShift ? hero.fDestinationLaneOffset : hero.offset_Laneoffset) / 0.4f);

    // A jump carries him from an eighth of a second after the key to half a second; a slide a little longer.
    private bool moveOver(List<Thing> things)
    {
        foreach (Thing thing in things)
        {
            if (thing.Past is not (Way.Over or Way.Under) || !thing.In(Present)) continue;
            float seconds = thing.Ahead / Path.speed;
            if (seconds is < 0.1f or > 0.33f) continue;
            press(thing.Past == Way.Over ? Arrow.Up : Arrow.Down);
            return true;
        }
        return false;
    }

    private void changeLane(List<Thing> things)
    {
        if (hero.bLeftLaneShift || hero.bRightLaneShift || Path.currentPathIndex >= QEL_Constants.singleLanePathStartID) return;
        float change = Path.speed * 0.25f;
        List<Thing> walls = things.FindAll(thing => thing.Past == Way.Beside);
        int lane = Present, wanted = lane, best = -1;
        foreach (int to in (int[])[lane, lane - 1, lane + 1, lane - 2, lane + 2])
            if (to is >= -1 and <= 1 && Rows(walls, lane, to, 0, change) is var rows && rows > best) (wanted, best) = (to, rows);
        int next = lane + Math.Sign(wanted - lane);
        if (next != lane && Free(next)) press(next < lane ? Arrow.Left : Arrow.Right);

        // While he changes he neither jumps nor slides.
        bool Free(int to) => !things.Exists(thing =>
            thing.Ahead - thing.Along - Body < change + (thing.Past == Way.Beside ? 0 : 0.15f * Path.speed)
            && (thing.In(to) || thing.Past != Way.Beside && thing.In(lane)));
    }

    /// <summary>How many rows of walls he gets past when he takes the next one in a given lane.</summary>
    private static int Rows(List<Thing> walls, int lane, int to, int from, float change)
    {
        if (from >= walls.Count) return 9;
        float way = walls[from].Ahead - (from == 0 ? 0 : walls[from - 1].Ahead) - 0.5f;
        if (Math.Abs(to - lane) * change > way) return -1;
        int next = from;
        while (next < walls.Count && walls[next].Ahead - walls[from].Ahead < Abreast) next++;
        for (int i = from; i < next; i++)
            if (walls[i].In(to)) return 0;
        int most = 0;
        for (int then = -1; then <= 1; then++) most = Math.Max(most, Rows(walls, to, then, next, change));
        return 1 + most;
    }

    private static void press(Arrow key)
    {
        Input.Press(key);
        Input.Release(key);
    }
}
