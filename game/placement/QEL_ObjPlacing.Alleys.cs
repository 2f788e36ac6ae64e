using System.Numerics;
using Engine;

namespace Game;

/// <summary>The kinds of objects in the alleys. Each scene object has the number of its kind as its name.</summary>
public enum SingeLaneObj_SceneName
{
    Pipe_Ladder = 1901, Box = 1905, Pipe_Plank = 1910, Pipe_Bamboo = 1911, Barrel = 1912, HandBox_Drop = 1913, HandBox_Lift = 1914,
}

/// <summary>How two porters pass a box across an alley. The scene object of the box has the name of this value.</summary>
public enum HandBoxState { Lift, Lift_1, Drop, Idle }

// Places objects at the walls of the alleys, and porters who pass boxes from one side to the other.
public static partial class QEL_ObjPlacing
{
    /// <summary>The placeholder clip in the porters' animation controller. It is replaced by the clip for each porter's action.</summary>
    private const string PorterClipName = "SingleLaneFallingAnim";

    private static readonly Vector3 boxSizeInHand = new(4, 3.5f, 3.5f);

    /// <summary>
    /// The kinds of objects at the walls of the alleys. The name of each place has a flag for each kind in this order, for example "1_0_0_1_1".
    /// </summary>
    private static readonly SingeLaneObj_SceneName[] wallObjectKinds =
    [
        SingeLaneObj_SceneName.Pipe_Ladder, SingeLaneObj_SceneName.Box, SingeLaneObj_SceneName.Pipe_Plank,
        SingeLaneObj_SceneName.Pipe_Bamboo, SingeLaneObj_SceneName.Barrel,
    ];

    public static SceneObject[] _Single_Lane_Ladder = [], _Single_Lane_Box = [];
    public static SceneObject[] _Single_Lane_Pipe = [], _Single_Lane_Pipe_Bamboo = [], _Single_Lane_Barrel = [];
    public static SceneObject[] _Single_Lane_HandBox_Drop = [], _Single_Lane_HandBox_Lift = [];

    /// <summary>The indices of the next dropped box and of the next lifted box. The boxes are used in turn.</summary>
    public static int cnt_Single_Lane_HandBox_Drop, cnt_Single_Lane_HandBox_Lift;

    /// <summary>The index of the last porter. The porters are used in turn. After each pair, both fields contain the index of the receiver.</summary>
    public static int passingPlayerID, receivingPlayerID;

    public static string[] PassingClips = new string[3], ReceivingClips = new string[3], IdleClips = new string[5];

    /// <summary>
    /// Sorts the porters' clips into passing, receiving and idle clips. Passing and receiving clips are in the order of <see cref="HandBoxState"/>.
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
        _Single_Lane_Ladder = CreateAlleyPool(SingeLaneObj_SceneName.Pipe_Ladder);
        _Single_Lane_Box = CreateAlleyPool(SingeLaneObj_SceneName.Box);
        _Single_Lane_Pipe = CreateAlleyPool(SingeLaneObj_SceneName.Pipe_Plank);
        _Single_Lane_Pipe_Bamboo = CreateAlleyPool(SingeLaneObj_SceneName.Pipe_Bamboo);
        _Single_Lane_Barrel = CreateAlleyPool(SingeLaneObj_SceneName.Barrel);
        _Single_Lane_HandBox_Drop = CreateAlleyPool(SingeLaneObj_SceneName.HandBox_Drop);
        _Single_Lane_HandBox_Lift = CreateAlleyPool(SingeLaneObj_SceneName.HandBox_Lift);

        static SceneObject[] CreateAlleyPool(SingeLaneObj_SceneName kind) =>
            CreateCopies((int)kind, CreateHiddenObject($"SingleLaneObjects/Prefabs/{kind}"), SingleLane_nObsCount);
    }

    // ---- Objects at the walls

    /// <summary>Returns the pooled copies of a kind of object at the walls, and the height at which they are shown above a place.</summary>
    private static (SceneObject[] Copies, float Height) GetWallObjects(SingeLaneObj_SceneName kind) => kind switch
    {
        SingeLaneObj_SceneName.Pipe_Ladder => (_Single_Lane_Ladder, 0),
        SingeLaneObj_SceneName.Box => (_Single_Lane_Box, 0.058f),
        SingeLaneObj_SceneName.Pipe_Plank => (_Single_Lane_Pipe, 0.058f),
        SingeLaneObj_SceneName.Pipe_Bamboo => (_Single_Lane_Pipe_Bamboo, 0.058f),
        _ => (_Single_Lane_Barrel, 0.058f),
    };

    /// <summary>
    /// Shows a random object at a place at a wall. The name of the place states which kinds are allowed. If there are none, the place is hidden.
    /// </summary>
    public static void PlaceSingleLaneDynaObjects(SceneObject GO)
    {
        if (GO.Children.Count > 0) return;

        string[] flags = GO.Name.Split('_');
        SingeLaneObj_SceneName[] allowed = [.. wallObjectKinds.Where((_, field) => field < flags.Length && flags[field] == "1")];
        GO.IsActive = false;
        if (allowed.Length == 0) return;
        (SceneObject[] copies, float height) = GetWallObjects(allowed[RandomStreams.AlleyObjects(0, allowed.Length)]);
        if (Array.Find(copies, static copy => copy.Parent is null) is not { } wallObject) return;

        wallObject.SetParent(GO, keepWorldPlace: false);
        wallObject.LocalPosition = new(0, 0, height);
        wallObject.LocalRotation = Quaternion.Identity;
        wallObject.LocalScale = Vector3.One;
        wallObject.IsActive = GO.IsActive = true;
    }

    // ---- People who pass boxes

    /// <summary>Places one porter at each side of an alley. They start to move when the hero comes near.</summary>
    public static void PlaceSinglePassingObstacle(SceneObject GO)
    {
        int action = RandomStreams.AlleyObjects(0, PassingClips.Length + IdleClips.Length);
        // Two thirds of the idle porters drop a box instead.
        if (action > (int)HandBoxState.Drop && RandomStreams.AlleyObjects(0, 3) >= 1) action = (int)HandBoxState.Drop;

        passingPlayerID = GetNextPersonIndex(passingPlayerID);
        SceneObject giver = PlacePorter(GO.FindChild("1")!, 0.4f, passingPlayerID, new(90, 0, 0));
        if (action <= (int)HandBoxState.Drop) GiveBoxTo(giver, (HandBoxState)action);
        SetPorterClip(giver, PassingClips, action);

        receivingPlayerID = passingPlayerID = GetNextPersonIndex(passingPlayerID);
        SetPorterClip(PlacePorter(GO.FindChild("2")!, -0.4f, receivingPlayerID, new(-90, 180, 0)), ReceivingClips, action);
        GO.FindChild("TriggerAnim")!.IsActive = true;

        static int GetNextPersonIndex(int personIndex) => (personIndex + 1) % QEL_GameView.pHero.SingeLaneCharacters.Length;
    }

    /// <summary>Places a porter at one side of an alley. The porter stays hidden until the hero comes near.</summary>
    private static SceneObject PlacePorter(SceneObject porterPlace, float sidewaysOffset, int personIndex, Vector3 angles)
    {
        if (porterPlace.Children.Count > 0) ResetPassingPosition(porterPlace);
        porterPlace.LocalPosition = porterPlace.LocalPosition with { Y = sidewaysOffset };
        porterPlace.IsActive = false;

        SceneObject porter = QEL_GameView.pHero.SingeLaneCharacters[personIndex];
        porter.SetParent(porterPlace, keepWorldPlace: false);
        porter.LocalPosition = Vector3.Zero;
        porter.LocalAngles = angles;
        porter.LocalScale = Vector3.One;
        porter.IsActive = true;
        removePassingObjFromHands(porter);
        return porter;
    }

    private static void GiveBoxTo(SceneObject porter, HandBoxState state)
    {
        bool isDropped = state == HandBoxState.Drop;
        ref int nextIndex = ref isDropped ? ref cnt_Single_Lane_HandBox_Drop : ref cnt_Single_Lane_HandBox_Lift;
        SceneObject box = (isDropped ? _Single_Lane_HandBox_Drop : _Single_Lane_HandBox_Lift)[nextIndex];
        nextIndex = (nextIndex + 1) % SingleLane_nObsCount;

        box.SetParent(porter.FindChild(QEL_Constants.Path_Hero_Wrist_Left), keepWorldPlace: false);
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
    public static void ResetPassingPosition(SceneObject GO)
    {
        foreach (Animator animator in GO.FindAllInChildren<Animator>(includeHidden: true).ToArray())
        {
            animator.SetParameter("AnimVal", 1);
            animator.SetParameter("TimeVal", 0f);
            HideUnusedObject(animator.Object);
            removePassingObjFromHands(animator.Object);
        }
    }

    /// <summary>Removes all boxes from a porter's hands.</summary>
    public static void removePassingObjFromHands(SceneObject character)
    {
        foreach (SceneObject box in character.FindChild(QEL_Constants.Path_Hero_Wrist_Left)!.Children.ToArray()) HideUnusedObject(box);
    }

    /// <summary>Hides an object, and moves it out of the town until it is needed again.</summary>
    internal static void HideUnusedObject(SceneObject sceneObject)
    {
        sceneObject.IsActive = false;
        sceneObject.SetParent(null);
        (sceneObject.Position, sceneObject.Rotation) = (tPos, Quaternion.Identity);
    }

    /// <summary>Hides the objects and porters in the hero's alley.</summary>
    public static void HideSingleLaneObstacles()
    {
        QEL_PathInfo hero = QEL_GameView.pHero.PlayerObj;
        if (!hero.IsInAlley) return;
        foreach (SceneObject obstaclePlace in hero.pStreets[hero.currentPathIndex].Children)
            if (obstaclePlace.Tag is QEL_Constants.Tag_SingleLaneAIObj or QEL_Constants.Tag_SingleLanePassingObj) obstaclePlace.IsActive = false;
    }
}
