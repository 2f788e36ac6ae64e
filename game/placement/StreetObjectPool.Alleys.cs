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

// Places objects at the walls of the alleys, and porters who pass boxes from one side to the other.
public static partial class StreetObjectPool
{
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

    internal static SceneObject[] AlleyLadders = [], AlleyBoxes = [];
    internal static SceneObject[] AlleyPlanks = [], AlleyBambooPoles = [], AlleyBarrels = [];
    internal static SceneObject[] DroppedBoxes = [], LiftedBoxes = [];

    /// <summary>The indices of the next dropped box and of the next lifted box. The boxes are used in turn.</summary>
    private static int nextDroppedBoxIndex, nextLiftedBoxIndex;

    /// <summary>The index of the last porter. The porters are used in turn.</summary>
    private static int lastPorterIndex;

    public static string[] PassingClips = new string[3], ReceivingClips = new string[3], IdleClips = new string[5];

    /// <summary>
    /// Sorts the porters' clips into passing, receiving and idle clips. Passing and receiving clips are in the order of <see cref="PorterAction"/>.
    /// </summary>
    internal static void SortPorterClips(IEnumerable<string> clipNames)
    {
        string[] allClips = [.. clipNames];
        PassingClips = FindClips("Passing");
        ReceivingClips = FindClips("Receiving");
        IdleClips = FindClips("Idle");

        string[] FindClips(string action) => Array.FindAll(allClips, clip => clip.Contains(action, StringComparison.Ordinal));
    }

    private static void LoadAlleyObjects()
    {
        AlleyLadders = CreateAlleyPool(AlleyObjectKind.Ladder, "Pipe_Ladder");
        AlleyBoxes = CreateAlleyPool(AlleyObjectKind.Box, "Box");
        AlleyPlanks = CreateAlleyPool(AlleyObjectKind.Planks, "Pipe_Plank");
        AlleyBambooPoles = CreateAlleyPool(AlleyObjectKind.BambooPoles, "Pipe_Bamboo");
        AlleyBarrels = CreateAlleyPool(AlleyObjectKind.Barrel, "Barrel");
        DroppedBoxes = CreateAlleyPool(AlleyObjectKind.DroppedBox, "HandBox_Drop");
        LiftedBoxes = CreateAlleyPool(AlleyObjectKind.LiftedBox, "HandBox_Lift");

        static SceneObject[] CreateAlleyPool(AlleyObjectKind kind, string prefabName) =>
            CreateCopies((int)kind, CreateHiddenObject("SingleLaneObjects/Prefabs/" + prefabName), AlleyPoolSize);
    }

    // ---- Objects at the walls

    /// <summary>Returns the pooled copies of a kind of object at the walls, and the height at which they are shown above a place.</summary>
    private static (SceneObject[] Copies, float Height) GetWallObjects(AlleyObjectKind kind) => kind switch
    {
        AlleyObjectKind.Ladder => (AlleyLadders, 0),
        AlleyObjectKind.Box => (AlleyBoxes, 0.058f),
        AlleyObjectKind.Planks => (AlleyPlanks, 0.058f),
        AlleyObjectKind.BambooPoles => (AlleyBambooPoles, 0.058f),
        _ => (AlleyBarrels, 0.058f),
    };

    /// <summary>
    /// Shows a random object at a place at a wall. The name of the place states which kinds are allowed. If there are none, the place is hidden.
    /// </summary>
    internal static void PlaceWallObject(SceneObject place)
    {
        if (place.Children.Count > 0) return;

        string[] flags = place.Name.Split('_');
        AlleyObjectKind[] allowed = [.. wallObjectKinds.Where((_, field) => field < flags.Length && flags[field] == "1")];
        place.IsActive = false;
        if (allowed.Length == 0) return;
        (SceneObject[] copies, float height) = GetWallObjects(allowed[RandomStreams.AlleyObjects(0, allowed.Length)]);
        if (Array.Find(copies, static copy => copy.Parent is null) is not { } wallObject) return;

        wallObject.SetParent(place, keepWorldPlace: false);
        wallObject.LocalPosition = new(0, 0, height);
        wallObject.LocalRotation = Quaternion.Identity;
        wallObject.LocalScale = Vector3.One;
        wallObject.IsActive = place.IsActive = true;
    }

    // ---- People who pass boxes

    /// <summary>Places one porter at each side of an alley. They start to move when the hero comes near.</summary>
    internal static void PlacePorters(SceneObject place)
    {
        int action = RandomStreams.AlleyObjects(0, PassingClips.Length + IdleClips.Length);
        // Two thirds of the idle porters drop a box instead.
        if (action > (int)PorterAction.Drop && RandomStreams.AlleyObjects(0, 3) >= 1) action = (int)PorterAction.Drop;

        SceneObject giver = PlacePorter(place.FindChild("1")!, 0.4f, new(90, 0, 0));
        if (action <= (int)PorterAction.Drop) GiveBoxTo(giver, (PorterAction)action);
        SetPorterClip(giver, PassingClips, action);

        SetPorterClip(PlacePorter(place.FindChild("2")!, -0.4f, new(-90, 180, 0)), ReceivingClips, action);
        place.FindChild("TriggerAnim")!.IsActive = true;
    }

    /// <summary>Places a porter at one side of an alley. The porter stays hidden until the hero comes near.</summary>
    private static SceneObject PlacePorter(SceneObject porterPlace, float sidewaysOffset, Vector3 angles)
    {
        if (porterPlace.Children.Count > 0) RemovePorters(porterPlace);
        porterPlace.LocalPosition = porterPlace.LocalPosition with { Y = sidewaysOffset };
        porterPlace.IsActive = false;

        IReadOnlyList<SceneObject> porters = GameView.Hero.Porters.Models;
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

    private static void GiveBoxTo(SceneObject porter, PorterAction state)
    {
        bool isDropped = state == PorterAction.Drop;
        ref int nextIndex = ref isDropped ? ref nextDroppedBoxIndex : ref nextLiftedBoxIndex;
        SceneObject box = (isDropped ? DroppedBoxes : LiftedBoxes)[nextIndex];
        nextIndex = (nextIndex + 1) % AlleyPoolSize;

        box.SetParent(porter.FindChild(Constants.LeftHandEndBonePath), keepWorldPlace: false);
        box.LocalPosition = isDropped ? new(-0.00334f, 0.0071f, 0.00344f) : new(-0.0017f, 0.0078f, 0.00332f);
        box.LocalAngles = isDropped ? new(-7.902f, 9.55f, -107.407f) : new(1.3f, 1.22f, -107.407f);
        box.LocalScale = boxSizeInHand;
        box.Name = state.ToString();
        box.FindChild("Count")!.IsActive = true;
        if (box.Get<BoxCollider>() is { } boxCollider) boxCollider.IsEnabled = true;
        box.IsActive = true;
    }

    private static void SetPorterClip(SceneObject porter, string[] clips, int clipIndex)
    {
        Animator animator = porter.Get<Animator>()!;
        animator.SetSlotClip(PorterClipName, clipIndex < clips.Length ? clips[clipIndex] : IdleClips[clipIndex - clips.Length]);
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
    private static void RemoveBoxesFromHands(SceneObject character)
    {
        foreach (SceneObject box in character.FindChild(Constants.LeftHandEndBonePath)?.Children.ToArray() ?? []) HideUnusedObject(box);
    }

    /// <summary>Hides an object, and moves it out of the town until it is needed again.</summary>
    internal static void HideUnusedObject(SceneObject sceneObject)
    {
        sceneObject.IsActive = false;
        sceneObject.SetParent(null);
        (sceneObject.Position, sceneObject.Rotation) = (UnusedObjectPosition, Quaternion.Identity);
    }

    /// <summary>Hides the objects and porters in the hero's alley.</summary>
    internal static void HideAlleyObjects()
    {
        RunnerPath hero = GameView.Hero.HeroPath;
        if (!hero.IsInAlley) return;
        foreach (SceneObject obstaclePlace in hero.Streets[hero.CurrentStreetIndex].Children)
            if (obstaclePlace.Tag is Constants.WallObjectTag or Constants.PorterTag) obstaclePlace.IsActive = false;
    }
}
