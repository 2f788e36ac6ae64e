using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The kinds of objects in the alleys. Each scene object has the number of its kind as its name.</summary>
public enum SingeLaneObj_SceneName
{
    Pipe_Ladder = 1901, Box = 1905, Pipe_Plank = 1910, Pipe_Bamboo = 1911, Barrel = 1912, HandBox_Drop = 1913, HandBox_Lift = 1914,
}

/// <summary>How two people pass a box across an alley. The scene object of the box has the name of this value.</summary>
public enum HandBoxState { Lift, Lift_1, Drop, Idle }

// Places objects in the alleys: those at the walls, and boxes that people pass from one side to the other.
public static partial class QEL_ObjPlacing
{
    /// <summary>The clip in the animation controller of these people that is replaced by the one for their action.</summary>
    private const string PorterClipSlot = "SingleLaneFallingAnim";

    private static readonly Vector3 boxSizeInHand = new(4, 3.5f, 3.5f);

    /// <summary>
    /// The kinds of objects at the walls. The name of each place contains a flag for each of them in this order, for example "1_0_0_1_1".
    /// </summary>
    private static readonly SingeLaneObj_SceneName[] wallObjects =
    [
        SingeLaneObj_SceneName.Pipe_Ladder, SingeLaneObj_SceneName.Box, SingeLaneObj_SceneName.Pipe_Plank,
        SingeLaneObj_SceneName.Pipe_Bamboo, SingeLaneObj_SceneName.Barrel,
    ];

    public static SceneObject[] _Single_Lane_Ladder = [], _Single_Lane_Box = [];
    public static SceneObject[] _Single_Lane_Pipe = [], _Single_Lane_Pipe_Bamboo = [], _Single_Lane_Barrel = [];
    public static SceneObject[] _Single_Lane_HandBox_Drop = [], _Single_Lane_HandBox_Lift = [];

    /// <summary>How many objects of each kind are in the alleys.</summary>
    public static int cnt_Single_Lane_Ladder, cnt_Single_Lane_Box, cnt_Single_Lane_Pipe, cnt_Single_Lane_Pipe_Bamboo, cnt_Single_Lane_Barrel;

    /// <summary>The index of the next box of each kind that people will pass. The boxes are used in turn.</summary>
    public static int cnt_Single_Lane_HandBox_Drop, cnt_Single_Lane_HandBox_Lift;

    /// <summary>The indices of the last people who were placed: the one who has the box, and the one who takes it. The people are used in turn.</summary>
    public static int passingPlayerID, receivingPlayerID;

    public static string[] PassingClips = new string[3], ReceivingClips = new string[3], IdleClips = new string[5];

    /// <summary>Sorts the clips of the people who pass boxes. Passing and receiving clips have the same order: lift, lift again, drop.</summary>
    internal static void sortPassingClips(IEnumerable<string> clips)
    {
        string[] all = [.. clips];
        PassingClips = named("Passing");
        ReceivingClips = named("Receiving");
        IdleClips = named("Idle");

        string[] named(string word) => Array.FindAll(all, clip => clip.Contains(word, StringComparison.Ordinal));
    }

    private static void loadAlleyThings()
    {
        _Single_Lane_Ladder = stock(SingeLaneObj_SceneName.Pipe_Ladder);
        _Single_Lane_Box = stock(SingeLaneObj_SceneName.Box);
        _Single_Lane_Pipe = stock(SingeLaneObj_SceneName.Pipe_Plank);
        _Single_Lane_Pipe_Bamboo = stock(SingeLaneObj_SceneName.Pipe_Bamboo);
        _Single_Lane_Barrel = stock(SingeLaneObj_SceneName.Barrel);
        _Single_Lane_HandBox_Drop = stock(SingeLaneObj_SceneName.HandBox_Drop);
        _Single_Lane_HandBox_Lift = stock(SingeLaneObj_SceneName.HandBox_Lift);

        static SceneObject[] stock(SingeLaneObj_SceneName kind) =>
            makeCopies((int)kind, createHidden($"SingleLaneObjects/Prefabs/{kind}"), SingleLane_nObsCount);
    }

    // ---- Objects at the walls

    /// <summary>Returns the copies of a kind, and how high above its place it stands.</summary>
    private static (SceneObject[] Copies, float Height) CopiesOf(SingeLaneObj_SceneName kind) => kind switch
    {
        SingeLaneObj_SceneName.Pipe_Ladder => (_Single_Lane_Ladder, 0),
        SingeLaneObj_SceneName.Box => (_Single_Lane_Box, 0.058f),
        SingeLaneObj_SceneName.Pipe_Plank => (_Single_Lane_Pipe, 0.058f),
        SingeLaneObj_SceneName.Pipe_Bamboo => (_Single_Lane_Pipe_Bamboo, 0.058f),
        _ => (_Single_Lane_Barrel, 0.058f),
    };

    /// <summary>Changes the number of objects of a kind that are in the alleys.</summary>
    private static void count(SingeLaneObj_SceneName kind, int change)
    {
        ref int inUse = ref cnt_Single_Lane_Barrel;
        switch (kind)
        {
            case SingeLaneObj_SceneName.Pipe_Ladder: inUse = ref cnt_Single_Lane_Ladder; break;
            case SingeLaneObj_SceneName.Box: inUse = ref cnt_Single_Lane_Box; break;
            case SingeLaneObj_SceneName.Pipe_Plank: inUse = ref cnt_Single_Lane_Pipe; break;
            case SingeLaneObj_SceneName.Pipe_Bamboo: inUse = ref cnt_Single_Lane_Pipe_Bamboo; break;
            case SingeLaneObj_SceneName.Barrel: break;
            default: return;
        }
        inUse = Math.Max(0, inUse + change);
    }

    /// <summary>Counts that an object has been removed from an alley. Its name is the number of its kind.</summary>
    internal static void countRemoved(string name)
    {
        if (int.TryParse(name, CultureInfo.InvariantCulture, out int kind)) count((SingeLaneObj_SceneName)kind, -1);
    }

    /// <summary>
    /// Puts an object on a place at a wall. The name of the place states which kinds are allowed. If there are none, the place is hidden.
    /// </summary>
    public static void PlaceSingleLaneDynaObjects(SceneObject GO)
    {
        if (GO.Children.Count > 0) return;

        string[] flags = GO.Name.Split('_');
        SingeLaneObj_SceneName[] allowed = [.. wallObjects.Where((_, field) => field < flags.Length && flags[field] == "1")];
        GO.IsActive = false;
        if (allowed.Length == 0) return;
        SingeLaneObj_SceneName kind = allowed[RandomStreams.Alleys(0, allowed.Length)];
        (SceneObject[] copies, float height) = CopiesOf(kind);
        if (Array.Find(copies, static copy => copy.Parent is null) is not { } thing) return;

        thing.SetParent(GO, keepPlace: false);
        (thing.LocalPosition, thing.LocalRotation, thing.LocalScale) = (new(0, 0, height), Quaternion.Identity, Vector3.One);
        thing.IsActive = GO.IsActive = true;
        count(kind, 1);
    }

    // ---- People who pass boxes

    /// <summary>Places two people at both sides of an alley. They begin to move when the hero comes near.</summary>
    public static void PlaceSinglePassingObstacle(SceneObject GO)
    {
        int action = RandomStreams.Alleys(0, PassingClips.Length + IdleClips.Length);
        // Two thirds of the people who would only stand there drop a box instead.
        if (action > (int)HandBoxState.Drop && RandomStreams.Alleys(0, 3) >= 1) action = (int)HandBoxState.Drop;

        passingPlayerID = next(passingPlayerID);
        SceneObject giver = placePerson(GO.FindChild("1")!, 0.4f, passingPlayerID, new(90, 0, 0));
        if (action <= (int)HandBoxState.Drop) giveBox(giver, (HandBoxState)action);
        setClips(giver, PassingClips, action);

        receivingPlayerID = passingPlayerID = next(passingPlayerID);
        setClips(placePerson(GO.FindChild("2")!, -0.4f, receivingPlayerID, new(-90, 180, 0)), ReceivingClips, action);
        GO.FindChild("TriggerAnim")!.IsActive = true;

        static int next(int personIndex) => (personIndex + 1) % QEL_GameView.pHero.SingeLaneCharacters.Length;
    }

    /// <summary>Places a person at one side of an alley. The person stays hidden until the hero comes near.</summary>
    private static SceneObject placePerson(SceneObject place, float aside, int person, Vector3 angles)
    {
        if (place.Children.Count > 0) ResetPassingPosition(place);
        place.LocalPosition = place.LocalPosition with { Y = aside };
        place.IsActive = false;

        SceneObject porter = QEL_GameView.pHero.SingeLaneCharacters[person];
        porter.SetParent(place, keepPlace: false);
        (porter.LocalPosition, porter.LocalAngles, porter.LocalScale) = (Vector3.Zero, angles, Vector3.One);
        porter.IsActive = true;
        removePassingObjFromHands(porter);
        return porter;
    }

    private static void giveBox(SceneObject porter, HandBoxState state)
    {
        bool low = state == HandBoxState.Drop;
        ref int nextIndex = ref low ? ref cnt_Single_Lane_HandBox_Drop : ref cnt_Single_Lane_HandBox_Lift;
        SceneObject box = (low ? _Single_Lane_HandBox_Drop : _Single_Lane_HandBox_Lift)[nextIndex];
        nextIndex = (nextIndex + 1) % SingleLane_nObsCount;

        box.SetParent(porter.FindChild(QEL_Constants.Path_Hero_Wrist_Left), keepPlace: false);
        box.LocalPosition = low ? new(-0.00334f, 0.0071f, 0.00344f) : new(-0.0017f, 0.0078f, 0.00332f);
        box.LocalAngles = low ? new(-7.902f, 9.55f, -107.407f) : new(1.3f, 1.22f, -107.407f);
        box.LocalScale = boxSizeInHand;
        box.Name = state.ToString();
        box.FindChild("Count")!.IsActive = true;
        if (box.Get<BoxCollider>() is { } shape) shape.IsEnabled = true;
        box.IsActive = true;
    }

    private static void setClips(SceneObject porter, string[] clips, int action)
    {
        Animator body = porter.Get<Animator>()!;
        body.SetSlotClip(PorterClipSlot, action < clips.Length ? clips[action] : IdleClips[action - clips.Length]);
        body.SetParameter("TimeVal", 0f);
        body.SetParameter("AnimVal", 1);
    }

    /// <summary>Removes the people who stand at a place.</summary>
    public static void ResetPassingPosition(SceneObject GO)
    {
        foreach (Animator body in GO.FindAllInChildren<Animator>(hidden: true).ToArray())
        {
            body.SetParameter("AnimVal", 1);
            body.SetParameter("TimeVal", 0f);
            park(body.Object);
        }
    }

    /// <summary>Removes the boxes in the hands of a person.</summary>
    public static void removePassingObjFromHands(SceneObject character)
    {
        foreach (SceneObject box in character.FindChild(QEL_Constants.Path_Hero_Wrist_Left)!.Children.ToArray()) park(box);
    }

    /// <summary>Hides an object and moves it to the place of unused objects.</summary>
    internal static void park(SceneObject thing)
    {
        thing.IsActive = false;
        thing.SetParent(null);
        (thing.Position, thing.Rotation) = (tPos, Quaternion.Identity);
    }

    /// <summary>If the hero is in an alley, hides the objects and people in his way.</summary>
    public static void HideSingleLaneObstacles()
    {
        QEL_PathInfo hero = QEL_GameView.pHero.PlayerObj;
        if (!hero.InAlley) return;
        foreach (SceneObject carrier in hero.pStreets[hero.currentPathIndex].Children)
            if (carrier.Tag is QEL_Constants.Tag_SingleLaneAIObj or QEL_Constants.Tag_SingleLanePassingObj) carrier.IsActive = false;
    }
}
