using static Game.Collision_Based_Anim_Type;

namespace Game;

/// <summary>What a bar asks of a runner: to go round it, to go round it if he can, to jump or slide.</summary>
internal enum Past { Round, RoundIfHeCan, Over }

/// <summary>
/// Something that bars lanes, seen by a runner: where it begins and ends on his way, and how far it reaches to his left (below 0)
/// and right.
/// </summary>
internal readonly record struct Bar(float Near, float Far, float Left, float Right, Past Past)
{
    private const float HalfBody = QEL_Constants.AIPlayerWidth / 2;

    internal bool Covers(float lane) => Reaches(lane, lane);

    internal bool Reaches(float from, float to) =>
        Math.Max(from, to) + HalfBody > Left && Math.Min(from, to) - HalfBody < Right;

    internal bool Beside(float from, float to) => Near < to && Far > from;
}

/// <summary>The bars on one street, as one runner sees them.</summary>
internal sealed class Bars : List<Bar>
{
    internal void Gather(List<QEL_ObjInfo> things, QEL_PathInfo runner)
    {
        Clear();
        float length = runner.pathLength[runner.currentPathIndex];
        foreach (QEL_ObjInfo thing in things)
        {
            if (thing.nPathId != runner.currentPathIndex || Asks(thing) is not { } past) continue;
            float at = runner.bTraverseReverse ? length - thing.fDistFrmStrtPnt : thing.fDistFrmStrtPnt;
            Add(at, thing.fWidth / 2, runner.bTraverseReverse ? -thing.fOffset : thing.fOffset, thing.fLength / 2, past);
        }
    }

    internal void Add(float at, float halfAlong, float lane, float halfAcross, Past past) =>
        Add(new(at - halfAlong, at + halfAlong, lane - halfAcross, lane + halfAcross, past));

    private static Past? Asks(QEL_ObjInfo thing) => thing.Kind switch
    {
        Collision_Type_Blocked or Collision_Type_Vehicle => Past.Round,
        Collision_Type_SpcialObj when thing.Dynamic => Past.RoundIfHeCan,
        Collision_Type_Jump or Collision_Type_Slide when thing.Dynamic => Past.Over,
        Collision_Type_Pit when !thing.Dynamic => thing.fOffset == 0 ? Past.Over : Past.Round,
        _ => null,
    };
}

/// <summary>A runner who looks ahead and is in a free lane by the time he comes to what bars his own.</summary>
internal readonly record struct StepAside(Bars Bars, float Place, float Offset, float LaneWidth)
{
    /// <summary>He has changed lane this much before the thing begins, for its neighbours may begin a little earlier.</summary>
    private const float Margin = 0.3f;

    /// <summary>Room that a change of lane needs behind a hurdle. With less, he changes before it.</summary>
    private const float RoomBehindHurdle = 0.6f;

    /// <summary>The first thing within reach that he must go round in the lane he runs in or goes to.</summary>
    internal Bar? Ahead(float lane, float reach)
    {
        Bar? first = null;
        foreach (Bar bar in Bars)
            if (bar.Past != Past.Over && bar.Near > Place && bar.Near - Margin < Place + reach && bar.Covers(lane) && !(bar.Near >= first?.Near)) first = bar;
        return first;
    }

    /// <summary>The lane he must reach, and the way he has for it. None when his own is free, or something beside him bars the way.</summary>
    internal (float Lane, float Room)? Due(float lane, float reach, bool reversed)
    {
        if (Ahead(lane, reach) is not { } ahead)
            // He is on his way to a free one, and must only be there in time.
            return lane != Offset && Ahead(Offset, reach) is { } left ? (lane, Room(left)) : null;

        float middle = (ahead.Left + ahead.Right) / 2;
        float wished = QEL_AIPlayer.FindDestinationOffset(Offset, reversed ? -middle : middle, (ahead.Right - ahead.Left) / 2, reversed);
        return Around(ahead, wished) is { } free ? (free, Room(ahead)) : null;
    }

    /// <summary>Nothing lies near in any lane.</summary>
    internal bool Clear(float reach)
    {
        foreach (Bar bar in Bars)
            if (bar.Beside(Place - Margin, Place + reach + Margin)) return false;
        return true;
    }

    private float Room(Bar ahead) => Math.Max(0, ahead.Near - Margin - Place);

    /// <summary>The lane in which he passes it: the wished one, or if that is barred too, the nearest free one. None while something beside him bars the way there.</summary>
    private float? Around(Bar ahead, float wished)
    {
        if (Free(wished, ahead)) return wished;

        float? best = null;
        for (int lane = -1; lane <= 1; lane++)
        {
            float at = lane * LaneWidth;
            if (Free(at, ahead) && !(MathF.Abs(at - Offset) >= MathF.Abs((best ?? float.MaxValue) - Offset))) best = at;
        }
        return best;
    }

    private bool Free(float lane, Bar ahead)
    {
        foreach (Bar bar in Bars)
        {
            if (bar.Past == Past.RoundIfHeCan && ahead.Past == Past.Round) continue;
            // He doesn't jump or slide from one lane into the next.
            bool hurdle = bar.Past == Past.Over;
            bool onTheWay = bar.Beside(Place, ahead.Near - (hurdle ? Margin + RoomBehindHurdle : Margin)) && bar.Reaches(Offset, lane);
            bool besideIt = !hurdle && bar.Beside(ahead.Near, ahead.Far) && bar.Covers(lane);
            if (onTheWay || besideIt) return false;
        }
        return true;
    }
}
