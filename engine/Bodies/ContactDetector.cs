using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Finds the colliders that touch in a fixed step, even if they have only passed each other. Two solid colliders count if they belong to two
/// different bodies. For a pair with a trigger, a single body is enough. A collider belongs to the nearest body on its object or a parent.
/// </summary>
internal static class ContactDetector
{
    private static readonly List<ColliderSnapshot> colliderSnapshots = [];

    // The bounding boxes of these colliders, including their movement. A separate list, because each step compares thousands of them.
    private static readonly List<(Vector3 Low, Vector3 High)> boundingBoxes = [];

    private static readonly List<int> indicesOfCollidersWithBody = [];
    private static readonly List<Contact> activeContacts = [];
    private static readonly List<Contact> begunContacts = [];
    private static readonly List<Contact> endedContacts = [];

    // The argument of the callbacks that report a contact. A closure would allocate memory for each contact.
    private static Collider? otherColliderForCallback;

    private static long fixedStepNumber;

    private readonly record struct ColliderSnapshot(Collider Collider, Body? Body, ColliderShape Shape, Vector3 Movement);

    private readonly record struct Contact(ColliderSnapshot A, ColliderSnapshot B, bool HasTrigger, long LastOverlapFixedStepNumber)
    {
        internal bool IsBetween(Collider a, Collider b) => A.Collider == a && B.Collider == b || A.Collider == b && B.Collider == a;
    }

    /// <summary>Removes the contacts of a hidden collider without calling <see cref="Component.OnOverlapEnded"/>.</summary>
    internal static void RemoveContacts(Collider hiddenCollider)
    {
        for (int i = activeContacts.Count - 1; i >= 0; i--)
            if (activeContacts[i].A.Collider == hiddenCollider || activeContacts[i].B.Collider == hiddenCollider) activeContacts.RemoveAt(i);
    }

    internal static void UpdateContacts(List<Collider> colliders, bool hasBodies)
    {
        fixedStepNumber++;
        colliderSnapshots.Clear();
        boundingBoxes.Clear();
        indicesOfCollidersWithBody.Clear();
        if (hasBodies) UpdateColliderSnapshots(colliders);
        // A span, because a list would copy each of these large records.
        ReadOnlySpan<ColliderSnapshot> colliderSpan = CollectionsMarshal.AsSpan(colliderSnapshots);
        ReadOnlySpan<(Vector3 Low, Vector3 High)> boxes = CollectionsMarshal.AsSpan(boundingBoxes);
        foreach (int bodyColliderIndex in indicesOfCollidersWithBody)
        {
            var (low, high) = boxes[bodyColliderIndex];
            for (int i = 0; i < boxes.Length; i++)
            {
                if (Vector3.GreaterThanAny(low, boxes[i].High) || Vector3.GreaterThanAny(boxes[i].Low, high)) continue;
                // Checks each pair only once if both colliders have a body.
                if (colliderSpan[i].Body is null || i < bodyColliderIndex) UpdateContactBetween(colliderSpan[i], colliderSpan[bodyColliderIndex]);
            }
        }

        for (int i = activeContacts.Count - 1; i >= 0; i--)
        {
            if (activeContacts[i].LastOverlapFixedStepNumber == fixedStepNumber) continue;
            if (activeContacts[i].HasTrigger) endedContacts.Add(activeContacts[i]);
            activeContacts.RemoveAt(i);
        }
    }

    private static void UpdateColliderSnapshots(List<Collider> colliders)
    {
        foreach (Collider collider in colliders)
        {
            Body? body = collider.Object.FindInParents<Body>();
            if (body is { IsLive: false }) body = null;
            if (body is not null) indicesOfCollidersWithBody.Add(colliderSnapshots.Count);
            ColliderShape shape = collider.WorldShape;
            Vector3 movement = body?.MovementSinceLastContactSearch ?? default, halfSize = shape.BoundingBoxHalfSize + Vector3.Abs(movement);
            colliderSnapshots.Add(new(collider, body, shape, movement));
            boundingBoxes.Add((shape.Center - halfSize, shape.Center + halfSize));
        }
    }

    private static void UpdateContactBetween(in ColliderSnapshot a, in ColliderSnapshot b)
    {
        if (a.Body == b.Body) return;
        bool hasTrigger = a.Collider.IsTrigger || b.Collider.IsTrigger;
        if (!hasTrigger && a.Body is null) return;

        for (int i = 0; i < activeContacts.Count; i++)
        {
            if (!activeContacts[i].IsBetween(a.Collider, b.Collider)) continue;
            // An existing contact continues only if the colliders overlap at their current positions. Their movement doesn't count.
            if (ColliderShape.AreOverlapping(a.Shape, b.Shape))
                activeContacts[i] = activeContacts[i] with { LastOverlapFixedStepNumber = fixedStepNumber };
            return;
        }
        if (!ColliderShape.AreOverlapping(a.Shape, b.Shape.CreateSweptShape(b.Movement - a.Movement))) return;
        var contact = new Contact(a, b, hasTrigger, fixedStepNumber);
        activeContacts.Add(contact);
        begunContacts.Add(contact);
    }

    internal static void NotifyOfContactChanges()
    {
        foreach (Contact contact in endedContacts) NotifyBothSides(contact, static c => c.OnOverlapEnded(otherColliderForCallback!));
        foreach (Contact contact in begunContacts)
        {
            if (contact.HasTrigger) NotifyBothSides(contact, static c => c.OnOverlapBegan(otherColliderForCallback!));
            else NotifyBothSides(contact, static c => c.OnCollision(otherColliderForCallback!));
        }
        endedContacts.Clear();
        begunContacts.Clear();
    }

    private static void NotifyBothSides(in Contact contact, Action<Component> notify)
    {
        // An earlier callback may have hidden one of the colliders.
        if (!contact.A.Collider.IsLive || !contact.B.Collider.IsLive) return;
        NotifyColliderAndBody(contact.A, contact.B.Collider, notify);
        NotifyColliderAndBody(contact.B, contact.A.Collider, notify);
    }

    private static void NotifyColliderAndBody(in ColliderSnapshot receiver, Collider otherCollider, Action<Component> notify)
    {
        NotifyComponents(receiver.Collider.Object, otherCollider, notify);
        if (receiver.Body is not null && receiver.Body.Object != receiver.Collider.Object) NotifyComponents(receiver.Body.Object, otherCollider, notify);
    }

    private static void NotifyComponents(SceneObject receiver, Collider otherCollider, Action<Component> notify)
    {
        for (int i = 0; i < receiver.Components.Count; i++)
        {
            otherColliderForCallback = otherCollider;
            if (receiver.Components[i].IsLive) receiver.Components[i].RunAndLogErrors(notify);
        }
    }

    internal static void RemoveAllContacts()
    {
        colliderSnapshots.Clear();
        boundingBoxes.Clear();
        indicesOfCollidersWithBody.Clear();
        activeContacts.Clear();
        begunContacts.Clear();
        endedContacts.Clear();
    }
}
