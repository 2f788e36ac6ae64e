using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A pool of scene objects that are shown on the streets. Without it, creating the objects of a whole street would take too long for one
/// frame. An object that is shown at the same position again is the same copy, so that it continues to rotate and bounce without a break.
/// </summary>
internal sealed class ObjectPool
{
    private readonly List<Item> items = [];

    /// <summary>A copy in the pool, and the object from which it was copied.</summary>
    private sealed record Item(SceneObject Thing, SceneObject Template)
    {
        public Vector3 Place { get; set; }
        public bool Free { get; set; }

        /// <summary>The number of the frame in which the copy was returned.</summary>
        public long FreeSince { get; set; }

        /// <summary>
        /// Whether the copy was last shown at this position and is still there. Its height may have changed, because some copies bounce.
        /// </summary>
        public bool IsAt(Vector3 place) => Place == place && Thing.Position.X == place.X && Thing.Position.Z == place.Z;
    }

    /// <summary>Returns a visible copy of the template at the given position.</summary>
    public SceneObject Take(SceneObject template, Vector3 place, Vector3 angles)
    {
        Item? item = FindFree(template, place);
        if (item is not null && item.IsAt(place))
        {
            item.Free = false;
            item.Thing.IsActive = true;
            return item.Thing;
        }
        if (item is null) items.Add(item = new(template.Copy(), template));
        item.Free = false;
        item.Place = place;

        SceneObject copy = item.Thing;
        copy.LocalScale = template.LocalScale;
        copy.Position = place;
        copy.Angles = angles;
        copy.Get<QEL_ObjBouncing>()?.Restart();
        copy.IsActive = true;
        QEL_ObjPlacing.growIntoView(copy);
        return copy;
    }

    /// <summary>Returns a free copy, if possible the one that was shown at this position before.</summary>
    private Item? FindFree(SceneObject template, Vector3 place)
    {
        Item? found = null;
        foreach (Item item in items)
        {
            if (!item.Free || item.Template != template) continue;
            if (item.IsAt(place)) return item;
            bool mayBeNeededAtOldPlace = item.FreeSince >= Clock.FrameCount; // it was returned in this frame
            if (!mayBeNeededAtOldPlace) found = item;
        }
        return found;
    }

    /// <summary>Lets all copies count as new, so that none of them is taken for one that is still at its place.</summary>
    internal void ForgetPositions()
    {
        foreach (Item item in items)
        {
            item.Place = new(float.NaN);
            item.FreeSince = 0;
        }
    }

    /// <summary>Returns a copy to the pool. Destroys it instead if the hero has used it, for example by kicking it.</summary>
    public void Return(SceneObject thing)
    {
        Item? item = items.Find(copy => copy.Thing == thing);
        if (item is null || thing.IsDestroyed || thing.Parent is not null || thing.Get<Body>() is not null)
        {
            thing.Destroy();
            if (item is not null) items.Remove(item);
            return;
        }
        thing.IsActive = false;
        item.Free = true;
        item.FreeSince = Clock.FrameCount;
    }
}
