using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// An object pool. Creating the objects for a whole street would take too long for one frame. An object that is
/// shown at the same place again is the same copy, so that it continues to rotate and bounce without a break.
/// </summary>
internal sealed class ObjectPool
{
    private readonly List<Item> items = [];

    private sealed record Item(SceneObject Thing, SceneObject Template)
    {
        public Vector3 Place { get; set; }
        public bool Free { get; set; }
        public long FreeSince { get; set; }

        public bool IsAt(Vector3 place) => Place == place && Thing.Position is var now && now.X == place.X && now.Z == place.Z;
    }

    /// <summary>Returns a visible copy of the template at a place.</summary>
    public SceneObject Take(SceneObject template, Vector3 place, Vector3 angles)
    {
        Item? item = null;
        foreach (Item free in items)
        {
            if (!free.Free || free.Template != template) continue;
            bool stays = free.IsAt(place);
            if (stays || free.FreeSince < Clock.FrameCount) item = free; // a copy that was returned in this frame may still be needed at its old place
            if (stays) break;
        }
        if (item is null) items.Add(item = new(template.Copy(), template));
        else if (item.IsAt(place))
        {
            item.Free = false;
            item.Thing.IsActive = true;
            return item.Thing;
        }
        (item.Free, item.Place) = (false, place);
        (item.Thing.LocalScale, item.Thing.Position, item.Thing.Angles) = (template.LocalScale, place, angles);
        item.Thing.Get<QEL_ObjBouncing>()?.Restart();
        item.Thing.IsActive = true;
        QEL_ObjPlacing.growIntoView(item.Thing);
        return item.Thing;
    }

    internal void ForgetPositions() => items.ForEach(static item => (item.Place, item.FreeSince) = (new(float.NaN), 0));

    /// <summary>Returns an object to the pool, or destroys it if it has been used up.</summary>
    public void Return(SceneObject thing)
    {
        Item? item = items.Find(item => item.Thing == thing);
        if (item is null || thing.IsDestroyed || thing.Parent is not null || thing.Get<Body>() is not null)
        {
            thing.Destroy();
            if (item is not null) items.Remove(item);
            return;
        }
        thing.IsActive = false;
        (item.Free, item.FreeSince) = (true, Clock.FrameCount);
    }
}
