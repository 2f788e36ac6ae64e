using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The kinds of objects in the alleys. Their numbers are higher than all IDs in the object table, because <see cref="StreetObject.Id"/> can contain both.
/// </summary>
public enum AlleyObjectKind
{
    Ladder = 1901, Box = 1905, Planks = 1910, BambooPoles = 1911, Barrel = 1912, DroppedBox = 1913, LiftedBox = 1914,

    /// <summary>Lets the porters begin to pass a box when the hero comes near.</summary>
    PorterTrigger = 1915,

    /// <summary>Counts that the hero has passed a porter's box by a jump or slide.</summary>
    PassedBoxTrigger = 1916,

    /// <summary>Lets the robber jump over a porter's box or slide under it.</summary>
    RobberTrigger = 1917,
}

/// <summary>The objects at the walls of the alleys.</summary>
internal sealed class AlleyObjects(Town town, Hero hero)
{
    internal const int CopyCountPerKind = 5;

    /// <summary>
    /// The kinds of objects at the walls of the alleys. The name of each place has a flag for each kind in this order, for example "1_0_0_1_1".
    /// </summary>
    private static readonly AlleyObjectKind[] wallObjectKinds =
    [
        AlleyObjectKind.Ladder, AlleyObjectKind.Box, AlleyObjectKind.Planks, AlleyObjectKind.BambooPoles, AlleyObjectKind.Barrel,
    ];

    private SceneObject[] ladders = [], boxes = [], planks = [], bambooPoles = [], barrels = [];

    public void Load()
    {
        ladders = CreatePool(AlleyObjectKind.Ladder, "Pipe_Ladder");
        boxes = CreatePool(AlleyObjectKind.Box, "Box");
        planks = CreatePool(AlleyObjectKind.Planks, "Pipe_Plank");
        bambooPoles = CreatePool(AlleyObjectKind.BambooPoles, "Pipe_Bamboo");
        barrels = CreatePool(AlleyObjectKind.Barrel, "Barrel");
    }

    internal static SceneObject[] CreatePool(AlleyObjectKind kind, string prefabName) =>
        ObjectTemplates.CreateCopies((int)kind, ObjectTemplates.CreateHiddenObject("SingleLaneObjects/Prefabs/" + prefabName), CopyCountPerKind);

    /// <summary>Returns the kind of an object in an alley.</summary>
    public static AlleyObjectKind GetKind(SceneObject sceneObject) => (AlleyObjectKind)ShownStreetObject.GetRecord(sceneObject).Id;

    /// <summary>Returns the copies of a kind of object. Those that are in use have a parent.</summary>
    public SceneObject[] GetCopies(AlleyObjectKind kind) => kind switch
    {
        AlleyObjectKind.Ladder => ladders,
        AlleyObjectKind.Box => boxes,
        AlleyObjectKind.Planks => planks,
        AlleyObjectKind.BambooPoles => bambooPoles,
        AlleyObjectKind.Barrel => barrels,
        AlleyObjectKind.DroppedBox => town.Porters.DroppedBoxes,
        _ => town.Porters.LiftedBoxes,
    };

    /// <summary>Shows objects at the walls of an alley.</summary>
    public void FillAlley(SceneObject alley)
    {
        foreach (SceneObject place in alley.Children.ToArray())
            if (place.Tag == Constants.AlleyWallObjectTag) PlaceWallObject(place);
    }

    /// <summary>
    /// Shows a random object at a place at a wall. The name of the place states which kinds are allowed. If there are none, the place is hidden.
    /// </summary>
    internal void PlaceWallObject(SceneObject place)
    {
        if (place.Children.Count > 0) return;

        string[] flags = place.Name.Split('_');
        AlleyObjectKind[] allowed = [.. wallObjectKinds.Where((_, field) => field < flags.Length && flags[field] == "1")];
        place.IsActive = false;
        if (allowed.Length == 0) return;
        AlleyObjectKind kind = allowed[RandomStreams.AlleyObjects(0, allowed.Length)];
        if (Array.Find(GetCopies(kind), static copy => copy.Parent is null) is not { } wallObject) return;

        wallObject.SetParent(place, keepWorldTransform: false);
        wallObject.LocalPosition = new(0, 0, kind == AlleyObjectKind.Ladder ? 0 : 0.058f);
        wallObject.LocalRotation = Quaternion.Identity;
        wallObject.LocalScale = Vector3.One;
        wallObject.IsActive = place.IsActive = true;
    }

    /// <summary>Removes the objects and porters from an alley that is no longer visible.</summary>
    public static void ClearAlley(SceneObject alley)
    {
        foreach (SceneObject place in alley.Children)
        {
            if (place.Tag == Constants.AlleyWallObjectTag)
            {
                if (place.FindInChildren<Animator>(includeHidden: true) is { } wallObject) HideUnusedObject(wallObject.Object);
            }
            else if (place.Tag == Constants.PorterTag) Porters.RemovePorters(place);
        }
    }

    /// <summary>Hides the objects and porters in the hero's alley.</summary>
    public void HideObjectsInHeroAlley()
    {
        if (!hero.Path.IsInAlley) return;
        foreach (SceneObject place in town.StreetModels.Streets[hero.Path.CurrentStreetIndex].Children)
            if (place.Tag is Constants.AlleyWallObjectTag or Constants.PorterTag) place.IsActive = false;
    }

    /// <summary>Hides an object, and moves it out of the town until it is needed again.</summary>
    internal static void HideUnusedObject(SceneObject sceneObject)
    {
        sceneObject.IsActive = false;
        sceneObject.SetParent(null);
        (sceneObject.Position, sceneObject.Rotation) = (ObjectTemplates.UnusedObjectPosition, Quaternion.Identity);
    }
}
