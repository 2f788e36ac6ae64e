using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// One original of each ball, bottle, item and other object, at the place of unused objects. The streets get copies, because loading an object takes
/// too long for one frame.
/// </summary>
public sealed class ObjectTemplates
{
    /// <summary>The position of unused objects, out of the player's sight.</summary>
    internal static readonly Vector3 UnusedObjectPosition = new(300, -100, 300);

    // Balls and bottles by their IDs in the object table, and items by their kinds.
    private readonly Dictionary<int, SceneObject> throwables = [], brokenThrowables = [];
    private readonly Dictionary<CollectionItemType, SceneObject> items = [];

    internal SceneObject LostBag { get; private set; } = null!;
    internal SceneObject StreetGate { get; private set; } = null!;
    internal SceneObject AlleyGate { get; private set; } = null!;
    internal SceneObject BringBackDestinationLight { get; private set; } = null!;
    internal SceneObject BombGlow { get; private set; } = null!;

    /// <summary>The bottle that passers-by throw at the hero, and its pieces.</summary>
    internal SceneObject Bottle => throwables[ThrowableKind.BottleId];
    internal SceneObject BrokenBottle => brokenThrowables[ThrowableKind.BottleId];

    /// <summary>Returns the ball or bottle with this ID in the object table, or null for other objects.</summary>
    internal SceneObject? FindThrowable(int objectId) => throwables.GetValueOrDefault(objectId);

    /// <summary>Returns the pieces of a bottle or another object that the hero has thrown, or null for other objects.</summary>
    internal SceneObject? FindBrokenThrowable(int objectId) => brokenThrowables.GetValueOrDefault(objectId);

    /// <summary>Returns an item that a mission asks for, or null for coins.</summary>
    internal SceneObject? FindItem(CollectionItemType kind) => items.GetValueOrDefault(kind);

    // ---- Creating the objects

    internal void Load()
    {
        foreach (ThrowableKind kind in ThrowableKind.All)
        {
            throwables[kind.Id] = CreateHiddenObject(kind.PrefabPath);
            if (kind.BrokenPrefabPath is { } brokenPrefabPath) brokenThrowables[kind.Id] = CreateHiddenObject(brokenPrefabPath);
        }

        items[CollectionItemType.Diamond] = CreateUnusedObject("Objects/col_Dimond");
        items[CollectionItemType.Carcanet] = CreateUnusedObject("Objects/col_Carcanet");
        items[CollectionItemType.Torc] = CreateUnusedObject("Objects/col_Torc");
        items[CollectionItemType.Necklace] = CreateUnusedObject("Objects/col_Necklaces");
        items[CollectionItemType.Pendant] = CreateUnusedObject("Objects/col_Chain");
        items[CollectionItemType.Sunglasses] = CreateUnusedObject("Objects/col_Cooler");
        items[CollectionItemType.Ring] = CreateUnusedObject("Objects/col_Ring");
        items[CollectionItemType.Hat] = CreateUnusedObject("Objects/col_Hat");

        LostBag = SetCollisionLayer(CreateUnusedObject("Objects/Bag"));
        StreetGate = CreateUnusedObject("Objects/EndWall");
        AlleyGate = CreateUnusedObject("SingleLaneObjects/Prefabs/EndWall");
        BringBackDestinationLight = CreateUnusedObject("Objects/BB_Destination");
        // Hide this template so that its size doesn't pulse. Otherwise copies would start in the middle of the pulse and grow with every use.
        BombGlow = CreateHiddenObject("Objects/Glow_Spin");
    }

    internal static SceneObject[] CreateCopies(int objectId, SceneObject model, int count)
    {
        var copies = new SceneObject[count];
        for (int i = 0; i < count; i++)
        {
            copies[i] = model.Copy();
            copies[i].Name = objectId.ToString(CultureInfo.InvariantCulture);
            ShownStreetObject.Link(copies[i], new() { Id = objectId });
        }
        model.Destroy();
        return copies;
    }

    /// <summary>Creates an object for later use, out of the player's sight.</summary>
    internal static SceneObject CreateUnusedObject(string prefabPath)
    {
        SceneObject sceneObject = Content.LoadPrefab(prefabPath)?.CreateObject()
            ?? throw new InvalidDataException($"the game cannot start without {prefabPath}");
        (sceneObject.Position, sceneObject.Rotation) = (UnusedObjectPosition, Quaternion.Identity);
        return sceneObject;
    }

    internal static SceneObject CreateHiddenObject(string prefabPath)
    {
        SceneObject sceneObject = CreateUnusedObject(prefabPath);
        sceneObject.IsActive = false;
        return sceneObject;
    }

    /// <summary>Puts an object on the layer for collisions with runners.</summary>
    internal static SceneObject SetCollisionLayer(SceneObject sceneObject)
    {
        sceneObject.Layer = Layers.FindNumberOrDefault(Constants.CollisionLayerName);
        return sceneObject;
    }
}
