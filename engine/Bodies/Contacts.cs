using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Which colliders overlap at the end of a fixed step, or have met on their way through it. A pair counts when one of the two belongs to a body: the nearest
/// one on its object or above it. Solid ones meet only if both do.
/// </summary>
internal static class Contacts
{
    private static readonly List<Placed> all = [];
    private static readonly List<int> moving = [];
    private static readonly List<Pair> standing = [];
    private static readonly List<Pair> begun = [];
    private static readonly List<Pair> ended = [];
    private static Collider? other;
    private static long round;

    private readonly record struct Placed(Collider Collider, Body? Body, Shape Shape, Vector3 Reach, Vector3 Way);

    private readonly record struct Pair(Placed A, Placed B, bool Touching, long Seen)
    {
        internal bool Joins(Collider a, Collider b) => A.Collider == a && B.Collider == b || A.Collider == b && B.Collider == a;
    }

    /// <summary>A hidden collider leaves without a word; when it comes back, its contacts begin anew.</summary>
    internal static void Forget(Collider hidden)
    {
        for (int i = standing.Count - 1; i >= 0; i--)
            if (standing[i].A.Collider == hidden || standing[i].B.Collider == hidden) standing.RemoveAt(i);
    }

    internal static void Find(List<Collider> colliders, bool anyBody)
    {
        round++;
        all.Clear();
        moving.Clear();
        if (anyBody) Place(colliders);
        ReadOnlySpan<Placed> placed = CollectionsMarshal.AsSpan(all); // large records: a list would copy each
        foreach (int mover in moving)
            for (int i = 0; i < placed.Length; i++)
                // Two that move are looked at once, from the later one.
                if (placed[i].Body is null || i < mover) Look(placed[i], placed[mover]);

        for (int i = standing.Count - 1; i >= 0; i--)
        {
            if (standing[i].Seen == round) continue;
            if (standing[i].Touching) ended.Add(standing[i]);
            standing.RemoveAt(i);
        }
    }

    private static void Place(List<Collider> colliders)
    {
        foreach (Collider collider in colliders)
        {
            Body? body = collider.Object.GetAbove<Body>();
            if (body is { Live: false }) body = null;
            if (body is not null) moving.Add(all.Count);
            Shape shape = collider.Shape;
            all.Add(new(collider, body, shape, shape.Reach, body?.Way ?? default));
        }
    }

    private static void Look(in Placed a, in Placed b)
    {
        // Seen from the first one, the other has come this way.
        Vector3 way = b.Way - a.Way;
        Vector3 apart = Vector3.Abs(a.Shape.Centre - b.Shape.Centre) - a.Reach - b.Reach - Vector3.Abs(way);
        if (apart.X > 0 || apart.Y > 0 || apart.Z > 0 || a.Body == b.Body) return;
        bool touching = a.Collider.Trigger || b.Collider.Trigger;
        if (!touching && a.Body is null) return;

        for (int i = 0; i < standing.Count; i++)
        {
            if (!standing[i].Joins(a.Collider, b.Collider)) continue;
            // Whether they still touch is told by where they are, not by where they were.
            if (Shape.Overlap(a.Shape, b.Shape)) standing[i] = standing[i] with { Seen = round };
            return;
        }
        if (!Shape.Overlap(a.Shape, b.Shape.After(way))) return;
        var pair = new Pair(a, b, touching, round);
        standing.Add(pair);
        begun.Add(pair);
    }

    internal static void Tell()
    {
        foreach (Pair pair in ended) Tell(pair, static c => c.TouchEnded(other!));
        foreach (Pair pair in begun)
            if (pair.Touching) Tell(pair, static c => c.TouchBegan(other!));
            else Tell(pair, static c => c.Struck(other!));
        ended.Clear();
        begun.Clear();
    }

    private static void Tell(in Pair pair, Action<Component> what)
    {
        // An earlier call may have hidden one of them: then there is nothing to tell.
        if (!pair.A.Collider.Live || !pair.B.Collider.Live) return;
        Tell(pair.A, pair.B.Collider, what);
        Tell(pair.B, pair.A.Collider, what);
    }

    private static void Tell(in Placed to, Collider of, Action<Component> what)
    {
        Tell(to.Collider.Object, of, what);
        if (to.Body is not null && to.Body.Object != to.Collider.Object) Tell(to.Body.Object, of, what);
    }

    private static void Tell(SceneObject told, Collider of, Action<Component> what)
    {
        for (int i = 0; i < told.Components.Count; i++)
        {
            other = of;
            if (told.Components[i].Live) told.Components[i].Guard(what);
        }
    }

    internal static void Fresh()
    {
        standing.Clear();
        begun.Clear();
        ended.Clear();
    }
}
