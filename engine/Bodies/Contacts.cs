using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Finds colliders that overlap at the end of a fixed step, or that have met during the step. A pair counts only if at least one of the two belongs
/// to a body, which is the nearest one on its object or a parent. Two solid colliders meet only if both belong to a body.
/// </summary>
internal static class Contacts
{
    private static readonly List<PlacedCollider> all = [];
    private static readonly List<int> moving = [];
    private static readonly List<Contact> contacts = [];
    private static readonly List<Contact> begun = [];
    private static readonly List<Contact> ended = [];
    private static Collider? other;
    private static long step;

    private readonly record struct PlacedCollider(Collider Collider, Body? Body, Shape Shape, Vector3 HalfSize, Vector3 Movement);

    private readonly record struct Contact(PlacedCollider A, PlacedCollider B, bool Touching, long Seen)
    {
        internal bool IsBetween(Collider a, Collider b) => A.Collider == a && B.Collider == b || A.Collider == b && B.Collider == a;
    }

    /// <summary>Removes the contacts of a hidden collider without reporting their end. When it is shown again, its contacts begin anew.</summary>
    internal static void Remove(Collider hidden)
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
        ReadOnlySpan<PlacedCollider> placed = CollectionsMarshal.AsSpan(all); // a span, because a list would copy each of these large records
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
            Body? body = collider.Object.FindInParents<Body>();
            if (body is { IsLive: false }) body = null;
            if (body is not null) moving.Add(all.Count);
            Shape shape = collider.Shape;
            all.Add(new(collider, body, shape, shape.HalfSize, body?.Movement ?? default));
        }
    }

    private static void Check(in PlacedCollider a, in PlacedCollider b)
    {
        // The movement of the second one relative to the first.
        Vector3 movement = b.Movement - a.Movement;
        Vector3 apart = Vector3.Abs(a.Shape.Centre - b.Shape.Centre) - a.HalfSize - b.HalfSize - Vector3.Abs(movement);
        if (apart.X > 0 || apart.Y > 0 || apart.Z > 0 || a.Body == b.Body) return;
        bool touching = a.Collider.IsTrigger || b.Collider.IsTrigger;
        if (!touching && a.Body is null) return;

        for (int i = 0; i < contacts.Count; i++)
        {
            if (!contacts[i].IsBetween(a.Collider, b.Collider)) continue;
            // Whether a contact lasts depends only on the current positions, not on the movement.
            if (Shape.Overlap(a.Shape, b.Shape)) contacts[i] = contacts[i] with { Seen = step };
            return;
        }
        if (!Shape.Overlap(a.Shape, b.Shape.Sweep(movement))) return;
        var pair = new Contact(a, b, touching, step);
        contacts.Add(pair);
        begun.Add(pair);
    }

    internal static void Report()
    {
        foreach (Contact pair in ended) Report(pair, static c => c.OnOverlapEnded(other!));
        foreach (Contact pair in begun)
            if (pair.Touching) Report(pair, static c => c.OnOverlapBegan(other!));
            else Report(pair, static c => c.OnCollision(other!));
        ended.Clear();
        begun.Clear();
    }

    private static void Report(in Contact pair, Action<Component> notify)
    {
        // An earlier call may have hidden one of them. Then the contact isn't reported.
        if (!pair.A.Collider.IsLive || !pair.B.Collider.IsLive) return;
        Report(pair.A, pair.B.Collider, notify);
        Report(pair.B, pair.A.Collider, notify);
    }

    private static void Report(in PlacedCollider placed, Collider otherCollider, Action<Component> notify)
    {
        Report(placed.Collider.Object, otherCollider, notify);
        if (placed.Body is not null && placed.Body.Object != placed.Collider.Object) Report(placed.Body.Object, otherCollider, notify);
    }

    private static void Report(SceneObject receiver, Collider otherCollider, Action<Component> notify)
    {
        for (int i = 0; i < receiver.Components.Count; i++)
        {
            other = otherCollider;
            if (receiver.Components[i].IsLive) receiver.Components[i].RunGuarded(notify);
        }
    }

    internal static void Reset()
    {
        contacts.Clear();
        begun.Clear();
        ended.Clear();
    }
}
