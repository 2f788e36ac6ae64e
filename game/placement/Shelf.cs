using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// An object pool, copies that are used again: making one costs more than a frame can spare for a whole street. What is shown at the same
/// place as before stays the same thing, and with it its turn and its hop.
/// </summary>
internal sealed class Shelf
{
    private readonly List<Item> items = [];

    private sealed record Item(SceneObject Thing, SceneObject Template)
    {
        public Vector3 Place { get; set; }
        public bool Free { get; set; }
        public long FreeSince { get; set; }

        public bool Stands(Vector3 place) => Place == place && Thing.Position is var now && now.X == place.X && now.Z == place.Z;
    }

    /// <summary>A shown copy of the template at a place.</summary>
    public SceneObject Take(SceneObject template, Vector3 place, Vector3 angles)
    {
        Item? item = null;
        foreach (Item free in items)
        {
            if (!free.Free || free.Template != template) continue;
            bool stays = free.Stands(place);
            if (stays || free.FreeSince < Clock.Frames) item = free; // what was taken back just now may be wanted where it stood
            if (stays) break;
        }
        if (item is null) items.Add(item = new(template.Copy(), template));
        else if (item.Stands(place))
        {
            item.Free = false;
            item.Thing.Active = true;
            return item.Thing;
        }
        (item.Free, item.Place) = (false, place);
        (item.Thing.LocalScale, item.Thing.Position, item.Thing.Angles) = (template.LocalScale, place, angles);
        item.Thing.Get<QEL_ObjBouncing>()?.Restart();
        item.Thing.Active = true;
        QEL_ObjPlacing.appear(item.Thing);
        return item.Thing;
    }

    internal void ForgetPlaces() => items.ForEach(static item => (item.Place, item.FreeSince) = (new(float.NaN), 0));

    /// <summary>Takes a thing back. One that has been used up is destroyed.</summary>
    public void Return(SceneObject thing)
    {
        Item? item = items.Find(item => item.Thing == thing);
        if (item is null || thing.Gone || thing.Parent is not null || thing.Get<Body>() is not null)
        {
            thing.Destroy();
            if (item is not null) items.Remove(item);
            return;
        }
        thing.Active = false;
        (item.Free, item.FreeSince) = (true, Clock.Frames);
    }
}
