using System.Numerics;
using Engine;

namespace Game;

/// <summary>How two porters pass a box across an alley. The scene object of the box is named after the enum value.</summary>
public enum PorterAction { Lift, Lift_1, Drop, Idle }

/// <summary>The porters: people who pass boxes to each other across the alleys.</summary>
internal sealed class Porters(Town town)
{
    /// <summary>The minimum distance between porters and other objects, in scene units.</summary>
    internal const float MinDistanceToOtherObjects = 4;

    /// <summary>The path of the porters' animation controller.</summary>
    private const string AnimationControllerPath = "SingleLaneObjects/Animations/CharacterAnimOverRider";

    /// <summary>The placeholder clip in the porters' animation controller. It is replaced by the clip for each porter's action.</summary>
    private const string PlaceholderClipName = "SingleLaneFallingAnim";

    private static readonly Vector3 boxScaleInHand = new(4, 3.5f, 3.5f);

    /// <summary>
    /// The scene objects of porters and boxes, which are reused in turn. The indices belong to the porter that was used last and to the boxes that
    /// are used next.
    /// </summary>
    private readonly SceneObject[] models = new SceneObject[8];
    private int lastModelIndex, nextDroppedBoxIndex, nextLiftedBoxIndex;

    private string[] passingClipNames = new string[3], receivingClipNames = new string[3], idleClipNames = new string[5];

    public SceneObject[] DroppedBoxes { get; private set; } = [];
    public SceneObject[] LiftedBoxes { get; private set; } = [];

    // ---- Creating the scene objects

    public void CreateBoxes()
    {
        DroppedBoxes = AlleyObjects.CreatePool(AlleyObjectKind.DroppedBox, "HandBox_Drop");
        LiftedBoxes = AlleyObjects.CreatePool(AlleyObjectKind.LiftedBox, "HandBox_Lift");
    }

    public void CreateModels()
    {
        for (int i = 0; i < models.Length; i++)
        {
            string path = $"{Constants.PorterPrefabFolder}Robber{i / 2 + 1}";
            SceneObject porter = Content.LoadPrefab(path)?.CreateObject() ?? throw new InvalidDataException($"the game cannot start without {path}");
            porter.Name = $"{Constants.PorterNamePrefix}_{i}";
            porter.Tag = Constants.PorterTag;
            porter.Layer = Layers.DefaultNumber;
            porter.Position = new(-2000);
            porter.EulerAngles = new(0, 180, 0);
            Animator animator = porter.GetOrAdd<Animator>();
            animator.ControllerPath = AnimationControllerPath;
            animator.PausesWithPhysics = true;
            porter.Get<Body>()?.Remove();
            porter.IsActive = false;
            models[i] = porter;
        }
        SortClipNames(models[0].Get<Animator>()!.AvailableClipNames);
    }

    /// <summary>
    /// Sorts the clips into passing, receiving and idle clips. Passing and receiving clips are in the order of <see cref="PorterAction"/>.
    /// </summary>
    private void SortClipNames(IEnumerable<string> clipNames)
    {
        string[] allClips = [.. clipNames];
        passingClipNames = FindClips("Passing");
        receivingClipNames = FindClips("Receiving");
        idleClipNames = FindClips("Idle");

        string[] FindClips(string action) => Array.FindAll(allClips, clip => clip.Contains(action, StringComparison.Ordinal));
    }

    // ---- Placing porters in an alley

    /// <summary>Lets the next run reuse the porters and boxes from the beginning of their lists.</summary>
    public void PrepareForRun() => lastModelIndex = nextDroppedBoxIndex = nextLiftedBoxIndex = 0;

    private SceneObject[] GetPorterPlaces(int streetIndex) => streetIndex >= town.StreetModels.Streets.Length ? []
        : [.. town.StreetModels.Streets[streetIndex].Children.Where(static place => place.Tag == Constants.PorterTag)];

    /// <summary>Returns the position of the last porters in an alley, or null if there are none.</summary>
    public Vector3? FindLastPorterPosition(int streetIndex) => GetPorterPlaces(streetIndex).LastOrDefault()?.FindChild("1")!.Position;

    /// <summary>Places porters in an alley where there is room, and returns their positions.</summary>
    /// <param name="avoidedPoint">The position of an object that needs free space around it. If it is null, the alley gets no porters.</param>
    public List<Vector3> PlacePortersInAlley(int streetIndex, PlacementContext context, Vector3? avoidedPoint)
    {
        List<Vector3> porterPositions = [];
        if (context.RunKind.IsChase && context.Progress is { RobberEnergy: < 0.1f } or { HeroEnergy: <= 0.12f }) return porterPositions;

        foreach (SceneObject place in GetPorterPlaces(streetIndex))
        {
            place.IsActive = HasRoomAt(place.Position);
            if (place.IsActive)
            {
                PlacePorterPair(place);
                porterPositions.Add(place.FindChild("1")!.Position);
            }
            else RemovePorters(place);
        }
        return porterPositions;

        bool HasRoomAt(Vector3 position)
        {
            if (avoidedPoint is not { } avoidedPosition || Vector3.Distance(position, avoidedPosition) <= MinDistanceToOtherObjects) return false;
            return !context.PlacedObjects.MissionItems.Exists(item =>
                item.StreetIndex == streetIndex && Vector3.Distance(item.Position, position) < MinDistanceToOtherObjects);
        }
    }

    /// <summary>Places one porter at each side of an alley. They start to move when the hero comes near.</summary>
    internal void PlacePorterPair(SceneObject porterPlace)
    {
        int action = RandomStreams.AlleyObjects(0, passingClipNames.Length + idleClipNames.Length);
        // Two thirds of the idle porters drop a box instead.
        if (action > (int)PorterAction.Drop && RandomStreams.AlleyObjects(0, 3) >= 1) action = (int)PorterAction.Drop;

        SceneObject giver = PlacePorter(porterPlace.FindChild("1")!, 0.4f, new(90, 0, 0));
        if (action <= (int)PorterAction.Drop) GiveBoxTo(giver, (PorterAction)action);
        SetClip(giver, passingClipNames, action);

        SetClip(PlacePorter(porterPlace.FindChild("2")!, -0.4f, new(-90, 180, 0)), receivingClipNames, action);
        porterPlace.FindChild("TriggerAnim")!.IsActive = true;
    }

    /// <summary>Places a porter at one side of an alley. The porter stays hidden until the hero comes near.</summary>
    private SceneObject PlacePorter(SceneObject porterPlace, float sidewaysOffset, Vector3 eulerAngles)
    {
        if (porterPlace.Children.Count > 0) RemovePorters(porterPlace);
        porterPlace.LocalPosition = porterPlace.LocalPosition with { Y = sidewaysOffset };
        porterPlace.IsActive = false;

        lastModelIndex = (lastModelIndex + 1) % models.Length;
        SceneObject porter = models[lastModelIndex];
        porter.SetParent(porterPlace, keepWorldTransform: false);
        porter.LocalPosition = Vector3.Zero;
        porter.LocalEulerAngles = eulerAngles;
        porter.LocalScale = Vector3.One;
        porter.IsActive = true;
        RemoveBoxesFromHands(porter);
        return porter;
    }

    private void GiveBoxTo(SceneObject porter, PorterAction action)
    {
        bool isDropped = action == PorterAction.Drop;
        ref int nextIndex = ref isDropped ? ref nextDroppedBoxIndex : ref nextLiftedBoxIndex;
        SceneObject box = (isDropped ? DroppedBoxes : LiftedBoxes)[nextIndex];
        nextIndex = (nextIndex + 1) % AlleyObjects.CopyCountPerKind;

        box.SetParent(porter.FindChild(Constants.LeftHandEndBonePath), keepWorldTransform: false);
        box.LocalPosition = isDropped ? new(-0.00334f, 0.0071f, 0.00344f) : new(-0.0017f, 0.0078f, 0.00332f);
        box.LocalEulerAngles = isDropped ? new(-7.902f, 9.55f, -107.407f) : new(1.3f, 1.22f, -107.407f);
        box.LocalScale = boxScaleInHand;
        box.Name = action.ToString();
        box.FindChild("Count")!.IsActive = true;
        if (box.Get<BoxCollider>() is { } boxCollider) boxCollider.IsEnabled = true;
        box.IsActive = true;
    }

    private void SetClip(SceneObject porter, string[] clipNames, int clipIndex)
    {
        Animator animator = porter.Get<Animator>()!;
        animator.SetSlotClip(PlaceholderClipName, clipIndex < clipNames.Length ? clipNames[clipIndex] : idleClipNames[clipIndex - clipNames.Length]);
        animator.SetParameter("TimeVal", 0f);
        animator.SetParameter("AnimVal", 1);
    }

    /// <summary>Lets two porters start to pass their box.</summary>
    /// <param name="trigger">The trigger that the hero touches shortly before he reaches the porters.</param>
    internal static void StartPassingBox(SceneObject trigger, float animationSpeed)
    {
        TryStartPorter("1");
        if (TryStartPorter("2")) trigger.IsActive = false;

        bool TryStartPorter(string placeName)
        {
            if (trigger.Parent?.FindChild(placeName) is not { } porter) return false;
            porter.IsActive = true;
            if (porter.FindInChildren<Animator>() is not { } animator) return false;
            animator.SetParameter("AnimVal", 1);
            animator.SetParameter("TimeVal", 1f);
            animator.Speed = animationSpeed;
            return true;
        }
    }

    /// <summary>Removes the porters who stand at the given place in an alley, and the boxes in their hands.</summary>
    internal static void RemovePorters(SceneObject porterPlace)
    {
        foreach (Animator animator in porterPlace.FindAllInChildren<Animator>(includeHidden: true).ToArray())
        {
            animator.SetParameter("AnimVal", 1);
            animator.SetParameter("TimeVal", 0f);
            AlleyObjects.HideUnusedObject(animator.Object);
            RemoveBoxesFromHands(animator.Object);
        }
    }

    /// <summary>Removes all boxes from a porter's hands.</summary>
    internal static void RemoveBoxesFromHands(SceneObject character)
    {
        foreach (SceneObject box in character.FindChild(Constants.LeftHandEndBonePath)?.Children.ToArray() ?? []) AlleyObjects.HideUnusedObject(box);
    }
}
