using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Finds colliders that overlap at the end of a fixed step, or that have met during the step. A pair counts only if at least one of the two belongs
/// to a body, which is the nearest one on its object or a parent. Two solid colliders meet only if both belong to a body.
/// </summary>
internal static class Contacts
{
    private static readonly List<Placed> all = [];
    private static readonly List<int> moving = [];
    private static readonly List<Pair> contacts = [];
    private static readonly List<Pair> begun = [];
    private static readonly List<Pair> ended = [];
    private static Collider? other;
    private static long step;

    private readonly record struct Placed(Collider Collider, Body? Body, Shape Shape, Vector3 Reach, Vector3 Way);

    private readonly record struct Pair(Placed A, Placed B, bool Touching, long Seen)
    {
        internal bool Joins(Collider a, Collider b) => A.Collider == a && B.Collider == b || A.Collider == b && B.Collider == a;
    }

    /// <summary>Removes the contacts of a hidden collider without reporting their end. When it is shown again, its contacts begin anew.</summary>
    internal static void Forget(Collider hidden)
    {
        for (int i = contacts.Count - 1; i >= 0; i--)
            if (contacts[i].A.Collider == hidden || contacts[i].B.Collider == hidden) contacts.RemoveAt(i);
    }

    internal static void Find(List<Collider> colliders, bool anyBody)
    {
        step++;
        all.Clear();
        moving.Clear();
        if (anyBody) Place(colliders);
        ReadOnlySpan<Placed> placed = CollectionsMarshal.AsSpan(all); // a span, because a list would copy each of these large records
        foreach (int mover in moving)
            for (int i = 0; i < placed.Length; i++)
                // A pair in which both move is checked only once.
                if (placed[i].Body is null || i < mover) Check(placed[i], placed[mover]);

        for (int i = contacts.Count - 1; i >= 0; i--)
        {
            if (contacts[i].Seen == step) continue;
            if (contacts[i].Touching) ended.Add(contacts[i]);
            contacts.RemoveAt(i);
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

    private static void Check(in Placed a, in Placed b)
    {
        // The movement of the second one relative to the first.
        Vector3 movement = b.Way - a.Way;
        Vector3 apart = Vector3.Abs(a.Shape.Centre - b.Shape.Centre) - a.Reach - b.Reach - Vector3.Abs(movement);
        if (apart.X > 0 || apart.Y > 0 || apart.Z > 0 || a.Body == b.Body) return;
        bool touching = a.Collider.Trigger || b.Collider.Trigger;
        if (!touching && a.Body is null) return;

        for (int i = 0; i < contacts.Count; i++)
        {
            if (!contacts[i].Joins(a.Collider, b.Collider)) continue;
            // Whether a contact lasts depends only on the current positions, not on the movement.
            if (Shape.Overlap(a.Shape, b.Shape)) contacts[i] = contacts[i] with { Seen = step };
            return;
        }
        if (!Shape.Overlap(a.Shape, b.Shape.After(movement))) return;
        var pair = new Pair(a, b, touching, step);
        contacts.Add(pair);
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

    private static void Tell(in Pair pair, Action<Component> notify)
    {
        // An earlier call may have hidden one of them. Then the contact isn't reported.
        if (!pair.A.Collider.Live || !pair.B.Collider.Live) return;
        Tell(pair.A, pair.B.Collider, notify);
        Tell(pair.B, pair.A.Collider, notify);
    }

    private static void Tell(in Placed placed, Collider otherCollider, Action<Component> notify)
    {
        Tell(placed.Collider.Object, otherCollider, notify);
        if (placed.Body is not null && placed.Body.Object != placed.Collider.Object) Tell(placed.Body.Object, otherCollider, notify);
    }

    private static void Tell(SceneObject receiver, Collider otherCollider, Action<Component> notify)
    {
        for (int i = 0; i < receiver.Components.Count; i++)
        {
            other = otherCollider;
            if (receiver.Components[i].Live) receiver.Components[i].Guard(notify);
        }
    }

    internal static void Fresh()
    {
        contacts.Clear();
        begun.Clear();
        ended.Clear();
    }
}
