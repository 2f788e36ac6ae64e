using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Finds colliders that overlap at the end of a fixed step, or that have met during the step. A pair counts only if at least one of the two belongs
/// to a body, which is the nearest one on its object or a parent. Two solid colliders meet only if both belong to a body.
/// </summary>
internal static class ContactDetector
{
    private static readonly List<PlacedCollider> placedColliders = [];
    private static readonly List<int> movingIndices = [];
    private static readonly List<Contact> activeContacts = [];
    private static readonly List<Contact> begunContacts = [];
    private static readonly List<Contact> endedContacts = [];
    private static Collider? reportedCollider;
    private static long step;

    private readonly record struct PlacedCollider(Collider Collider, Body? Body, ColliderShape Shape, Vector3 HalfSize, Vector3 Movement);

    private readonly record struct Contact(PlacedCollider A, PlacedCollider B, bool HasTrigger, long LastStep)
    {
        internal bool IsBetween(Collider a, Collider b) => A.Collider == a && B.Collider == b || A.Collider == b && B.Collider == a;
    }

    /// <summary>Removes the contacts of a hidden collider without reporting their end. When it is shown again, its contacts begin anew.</summary>
    internal static void RemoveContacts(Collider hidden)
    {
        for (int i = activeContacts.Count - 1; i >= 0; i--)
            if (activeContacts[i].A.Collider == hidden || activeContacts[i].B.Collider == hidden) activeContacts.RemoveAt(i);
    }

    internal static void UpdateContacts(List<Collider> colliders, bool anyBody)
    {
        step++;
        placedColliders.Clear();
        movingIndices.Clear();
        if (anyBody) UpdatePlacedColliders(colliders);
        ReadOnlySpan<PlacedCollider> placed = CollectionsMarshal.AsSpan(placedColliders); // a span, because a list would copy each of these large records
        foreach (int mover in movingIndices)
            for (int i = 0; i < placed.Length; i++)
                // A pair in which both move is checked only once.
                if (placed[i].Body is null || i < mover) CheckPair(placed[i], placed[mover]);

        for (int i = activeContacts.Count - 1; i >= 0; i--)
        {
            if (activeContacts[i].LastStep == step) continue;
            if (activeContacts[i].HasTrigger) endedContacts.Add(activeContacts[i]);
            activeContacts.RemoveAt(i);
        }
    }

    private static void UpdatePlacedColliders(List<Collider> colliders)
    {
        foreach (Collider collider in colliders)
        {
            Body? body = collider.Object.FindInParents<Body>();
            if (body is { IsLive: false }) body = null;
            if (body is not null) movingIndices.Add(placedColliders.Count);
            ColliderShape shape = collider.Shape;
            placedColliders.Add(new(collider, body, shape, shape.BoundingHalfSize, body?.Movement ?? default));
        }
    }

    private static void CheckPair(in PlacedCollider a, in PlacedCollider b)
    {
        // The movement of the second one relative to the first.
        Vector3 movement = b.Movement - a.Movement;
        Vector3 apart = Vector3.Abs(a.Shape.Centre - b.Shape.Centre) - a.HalfSize - b.HalfSize - Vector3.Abs(movement);
        if (apart.X > 0 || apart.Y > 0 || apart.Z > 0 || a.Body == b.Body) return;
        bool touching = a.Collider.IsTrigger || b.Collider.IsTrigger;
        if (!touching && a.Body is null) return;

        for (int i = 0; i < activeContacts.Count; i++)
        {
            if (!activeContacts[i].IsBetween(a.Collider, b.Collider)) continue;
            // Whether a contact lasts depends only on the current positions, not on the movement.
            if (ColliderShape.AreOverlapping(a.Shape, b.Shape)) activeContacts[i] = activeContacts[i] with { LastStep = step };
            return;
        }
        if (!ColliderShape.AreOverlapping(a.Shape, b.Shape.CreateSwept(movement))) return;
        var pair = new Contact(a, b, touching, step);
        activeContacts.Add(pair);
        begunContacts.Add(pair);
    }

    internal static void ReportContacts()
    {
        foreach (Contact pair in endedContacts) ReportContacts(pair, static c => c.OnOverlapEnded(reportedCollider!));
        foreach (Contact pair in begunContacts)
            if (pair.HasTrigger) ReportContacts(pair, static c => c.OnOverlapBegan(reportedCollider!));
            else ReportContacts(pair, static c => c.OnCollision(reportedCollider!));
        endedContacts.Clear();
        begunContacts.Clear();
    }

    private static void ReportContacts(in Contact pair, Action<Component> notify)
    {
        // An earlier call may have hidden one of them. Then the contact isn't reported.
        if (!pair.A.Collider.IsLive || !pair.B.Collider.IsLive) return;
        ReportContacts(pair.A, pair.B.Collider, notify);
        ReportContacts(pair.B, pair.A.Collider, notify);
    }

    private static void ReportContacts(in PlacedCollider placed, Collider otherCollider, Action<Component> notify)
    {
        ReportContacts(placed.Collider.Object, otherCollider, notify);
        if (placed.Body is not null && placed.Body.Object != placed.Collider.Object) ReportContacts(placed.Body.Object, otherCollider, notify);
    }

    private static void ReportContacts(SceneObject receiver, Collider otherCollider, Action<Component> notify)
    {
        for (int i = 0; i < receiver.Components.Count; i++)
        {
            reportedCollider = otherCollider;
            if (receiver.Components[i].IsLive) receiver.Components[i].RunGuarded(notify);
        }
    }

    internal static void Reset()
    {
        activeContacts.Clear();
        begunContacts.Clear();
        endedContacts.Clear();
    }
}
