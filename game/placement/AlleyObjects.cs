using System.Numerics;
using Engine;

namespace Game;

/// <summary>The kinds of objects in the alleys. Each scene object has the number of its kind as its name.</summary>
public enum AlleyObjectKind
{
    Ladder = 1901, Box = 1905, Planks = 1910, BambooPoles = 1911, Barrel = 1912, DroppedBox = 1913, LiftedBox = 1914,
}

/// <summary>How two porters pass a box across an alley. The scene object of the box has the name of this value.</summary>
public enum PorterAction { Lift, Lift_1, Drop, Idle }

/// <summary>The objects at the walls of the alleys, and the porters who pass boxes from one side of an alley to the other.</summary>
internal sealed partial class AlleyObjects(Hero hero)
{
    /// <summary>The distance that other objects keep from porters.</summary>
    internal const float PorterDistance = 4;

    internal const int PoolSize = 5;

    /// <summary>The placeholder clip in the porters' animation controller. It is replaced by the clip for each porter's action.</summary>
    private const string PorterClipName = "SingleLaneFallingAnim";

    private static readonly Vector3 boxSizeInHand = new(4, 3.5f, 3.5f);

    /// <summary>
    /// The kinds of objects at the walls of the alleys. The name of each place has a flag for each kind in this order, for example "1_0_0_1_1".
    /// </summary>
    private static readonly AlleyObjectKind[] wallObjectKinds =
    [
        AlleyObjectKind.Ladder, AlleyObjectKind.Box, AlleyObjectKind.Planks, AlleyObjectKind.BambooPoles, AlleyObjectKind.Barrel,
    ];

    private SceneObject[] ladders = [], boxes = [], planks = [], bambooPoles = [], barrels = [], droppedBoxes = [], liftedBoxes = [];

    /// <summary>The indices of the next dropped box and of the next lifted box. The boxes are used in turn.</summary>
    private int nextDroppedBoxIndex, nextLiftedBoxIndex;

    /// <summary>The index of the last porter. The porters are used in turn.</summary>
    private int lastPorterIndex;

    private string[] passingClips = new string[3], receivingClips = new string[3], idleClips = new string[5];

    public void Load()
    {
        ladders = CreatePool(AlleyObjectKind.Ladder, "Pipe_Ladder");
        boxes = CreatePool(AlleyObjectKind.Box, "Box");
        planks = CreatePool(AlleyObjectKind.Planks, "Pipe_Plank");
        bambooPoles = CreatePool(AlleyObjectKind.BambooPoles, "Pipe_Bamboo");
        barrels = CreatePool(AlleyObjectKind.Barrel, "Barrel");
        droppedBoxes = CreatePool(AlleyObjectKind.DroppedBox, "HandBox_Drop");
        liftedBoxes = CreatePool(AlleyObjectKind.LiftedBox, "HandBox_Lift");

        static SceneObject[] CreatePool(AlleyObjectKind kind, string prefabName) =>
            ObjectTemplates.CreateCopies((int)kind, ObjectTemplates.CreateHiddenObject("SingleLaneObjects/Prefabs/" + prefabName), PoolSize);
    }

    /// <summary>Returns the copies of a kind of object. Those that are in use have a parent.</summary>
    public SceneObject[] GetCopies(AlleyObjectKind kind) => kind switch
    {
        AlleyObjectKind.Ladder => ladders,
        AlleyObjectKind.Box => boxes,
        AlleyObjectKind.Planks => planks,
        AlleyObjectKind.BambooPoles => bambooPoles,
        AlleyObjectKind.Barrel => barrels,
        AlleyObjectKind.DroppedBox => droppedBoxes,
        _ => liftedBoxes,
    };

    /// <summary>Starts again with the first porters and boxes.</summary>
    public void BeginRun() => lastPorterIndex = nextDroppedBoxIndex = nextLiftedBoxIndex = 0;

    // ---- Objects at the walls

    /// <summary>Shows objects at the walls of an alley.</summary>
    public void FillAlley(SceneObject alley)
    {
        foreach (SceneObject place in alley.Children.ToArray())
            if (place.Tag == Constants.WallObjectTag) PlaceWallObject(place);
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

        wallObject.SetParent(place, keepWorldPlace: false);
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
            if (place.Tag == Constants.WallObjectTag)
            {
                if (place.FindInChildren<Animator>(includeHidden: true) is { } wallObject) HideUnusedObject(wallObject.Object);
            }
            else if (place.Tag == Constants.PorterTag) RemovePorters(place);
        }
    }

    /// <summary>Hides the objects and porters in the hero's alley.</summary>
    public void HideObjectsInHeroAlley()
    {
        if (!hero.HeroPath.IsInAlley) return;
        foreach (SceneObject place in hero.StreetModels.Streets[hero.HeroPath.CurrentStreetIndex].Children)
            if (place.Tag is Constants.WallObjectTag or Constants.PorterTag) place.IsActive = false;
    }

    /// <summary>Hides an object, and moves it out of the town until it is needed again.</summary>
    private static void HideUnusedObject(SceneObject sceneObject)
    {
        sceneObject.IsActive = false;
        sceneObject.SetParent(null);
        (sceneObject.Position, sceneObject.Rotation) = (ObjectTemplates.UnusedObjectPosition, Quaternion.Identity);
    }

    // ---- People who pass boxes

    /// <summary>
    /// Sorts the porters' clips into passing, receiving and idle clips. Passing and receiving clips are in the order of <see cref="PorterAction"/>.
    /// </summary>
    public void SortPorterClips(IEnumerable<string> clipNames)
    {
        string[] allClips = [.. clipNames];
        passingClips = FindClips("Passing");
        receivingClips = FindClips("Receiving");
        idleClips = FindClips("Idle");

        string[] FindClips(string action) => Array.FindAll(allClips, clip => clip.Contains(action, StringComparison.Ordinal));
    }

    private SceneObject[] GetPorterPlaces(int streetIndex) => streetIndex >= hero.StreetModels.Streets.Length ? []
        : [.. hero.StreetModels.Streets[streetIndex].Children.Where(static place => place.Tag == Constants.PorterTag)];

    /// <summary>Returns the position of the last porters in an alley, or null if there are none.</summary>
    public Vector3? FindLastPorterPosition(int streetIndex) => GetPorterPlaces(streetIndex).LastOrDefault()?.FindChild("1")!.Position;

    /// <summary>Places porters in an alley where there is room, and returns their positions.</summary>
    /// <param name="avoidedPoint">A position near which no porters are placed. If it is null, there are no porters at all.</param>
    public List<Vector3> PlacePorters(int streetIndex, PlacementContext context, Vector3? avoidedPoint)
    {
        List<Vector3> porterPositions = [];
        if (hero.IsInChase && context.Progress is { RobberEnergy: < 0.1f } or { HeroEnergy: <= 0.12f }) return porterPositions;

        foreach (SceneObject place in GetPorterPlaces(streetIndex))
        {
            place.IsActive = HasRoomAt(place.Position);
            if (place.IsActive)
            {
                PlacePorters(place);
                porterPositions.Add(place.FindChild("1")!.Position);
            }
            else RemovePorters(place);
        }
        return porterPositions;

        bool HasRoomAt(Vector3 position)
        {
            if (avoidedPoint is not { } avoidedPosition || Vector3.Distance(position, avoidedPosition) <= PorterDistance) return false;
            return !context.PlacedObjects.MissionItems.Exists(item =>
                item.StreetIndex == streetIndex && Vector3.Distance(item.Position, position) < PorterDistance);
        }
    }

    /// <summary>Places one porter at each side of an alley. They start to move when the hero comes near.</summary>
    internal void PlacePorters(SceneObject place)
    {
        int action = RandomStreams.AlleyObjects(0, passingClips.Length + idleClips.Length);
        // Two thirds of the idle porters drop a box instead.
        if (action > (int)PorterAction.Drop && RandomStreams.AlleyObjects(0, 3) >= 1) action = (int)PorterAction.Drop;

        SceneObject giver = PlacePorter(place.FindChild("1")!, 0.4f, new(90, 0, 0));
        if (action <= (int)PorterAction.Drop) GiveBoxTo(giver, (PorterAction)action);
        SetPorterClip(giver, passingClips, action);

        SetPorterClip(PlacePorter(place.FindChild("2")!, -0.4f, new(-90, 180, 0)), receivingClips, action);
        place.FindChild("TriggerAnim")!.IsActive = true;
    }

    /// <summary>Places a porter at one side of an alley. The porter stays hidden until the hero comes near.</summary>
    private SceneObject PlacePorter(SceneObject porterPlace, float sidewaysOffset, Vector3 angles)
    {
        if (porterPlace.Children.Count > 0) RemovePorters(porterPlace);
        porterPlace.LocalPosition = porterPlace.LocalPosition with { Y = sidewaysOffset };
        porterPlace.IsActive = false;

        IReadOnlyList<SceneObject> porters = hero.Porters.Models;
        lastPorterIndex = (lastPorterIndex + 1) % porters.Count;
        SceneObject porter = porters[lastPorterIndex];
        porter.SetParent(porterPlace, keepWorldPlace: false);
        porter.LocalPosition = Vector3.Zero;
        porter.LocalAngles = angles;
        porter.LocalScale = Vector3.One;
        porter.IsActive = true;
        RemoveBoxesFromHands(porter);
        return porter;
    }

    private void GiveBoxTo(SceneObject porter, PorterAction state)
    {
        bool isDropped = state == PorterAction.Drop;
        ref int nextIndex = ref isDropped ? ref nextDroppedBoxIndex : ref nextLiftedBoxIndex;
        SceneObject box = (isDropped ? droppedBoxes : liftedBoxes)[nextIndex];
        nextIndex = (nextIndex + 1) % PoolSize;

        box.SetParent(porter.FindChild(Constants.LeftHandEndBonePath), keepWorldPlace: false);
        box.LocalPosition = isDropped ? new(-0.00334f, 0.0071f, 0.00344f) : new(-0.0017f, 0.0078f, 0.00332f);
        box.LocalAngles = isDropped ? new(-7.902f, 9.55f, -107.407f) : new(1.3f, 1.22f, -107.407f);
        box.LocalScale = boxSizeInHand;
        box.Name = state.ToString();
        box.FindChild("Count")!.IsActive = true;
        if (box.Get<BoxCollider>() is { } boxCollider) boxCollider.IsEnabled = true;
        box.IsActive = true;
    }

    private void SetPorterClip(SceneObject porter, string[] clips, int clipIndex)
    {
        Animator animator = porter.Get<Animator>()!;
        animator.SetSlotClip(PorterClipName, clipIndex < clips.Length ? clips[clipIndex] : idleClips[clipIndex - clips.Length]);
        animator.SetParameter("TimeVal", 0f);
        animator.SetParameter("AnimVal", 1);
    }

    /// <summary>Removes the porters who stand at the given place in an alley, and the boxes in their hands.</summary>
    internal static void RemovePorters(SceneObject place)
    {
        foreach (Animator animator in place.FindAllInChildren<Animator>(includeHidden: true).ToArray())
        {
            animator.SetParameter("AnimVal", 1);
            animator.SetParameter("TimeVal", 0f);
            HideUnusedObject(animator.Object);
            RemoveBoxesFromHands(animator.Object);
        }
    }

    /// <summary>Removes all boxes from a porter's hands.</summary>
    internal static void RemoveBoxesFromHands(SceneObject character)
    {
        foreach (SceneObject box in character.FindChild(Constants.LeftHandEndBonePath)?.Children.ToArray() ?? []) HideUnusedObject(box);
    }
}
