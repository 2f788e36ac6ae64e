using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Shows the objects on the streets, mostly by moving existing scene objects to where they
/// are needed. <see cref="QEL_PathInfo"/> decides which objects there are, and where.
/// </summary>
public static partial class QEL_ObjPlacing
{
    /// <summary>The place of unused objects.</summary>
    public static Vector3 tPos = new(300, -100, 300);

    public static int nObsCount = 15, nVehicleCount = 5, SingleLane_nObsCount = 5;

    /// <summary>The obstacles, balls and bottles that are shown, including those that are still flying.</summary>
    public static List<SceneObject> dynObjList = [];

    // ---- One original of each kind, at the place of unused objects. The streets get copies.

    public static SceneObject kick_BasketBall = null!, kick_Football = null!, kick_RugbyBall = null!, kick_PlasticBall = null!;

    public static SceneObject Throw_Bottle = null!, secondBottleThrow = null!, thirdBottle = null!, fourthBottle = null!;
    public static SceneObject fifthBottle = null!, sixthBottle = null!, seventhBottle = null!;

    public static SceneObject Throw_BottleCrackAnim = null!, secondBottleCrack = null!, thirdBottleCrack = null!, fourthBottleCrack = null!;
    public static SceneObject fifthBottleCrack = null!, sixthBottleCrack = null!, seventhBottleCrack = null!;

    public static SceneObject coll_Diamond = null!, coll_Chain = null!, coll_Ring = null!, coll_Hat = null!, coll_Cooler = null!;
    public static SceneObject coll_Necklace = null!, coll_Necklace1 = null!, coll_Necklace2 = null!;

    public static SceneObject Bag = null!, EndWall = null!, SL_EndWall = null!, BB_DestinationArea = null!, Glow_Spin = null!;

    /// <summary>Obstacles and vehicles, by the ID of their kind. They are created at the start of the game, and later only moved.</summary>
    private static Dictionary<int, SceneObject[]> pools = [];

    /// <summary>How many obstacles and vehicles of each kind are in use.</summary>
    private static Dictionary<int, int> usedCounts = [];

    /// <summary>Balls, bottles and other objects to throw.</summary>
    private static ObjectPool throwables = new();

    // ---- Creating the objects

    public static void objInstantiating()
    {
        kick_Football = createHidden("Objects/Kick_FootBall");
        kick_BasketBall = createHidden("Objects/Kick_BasketBall");
        kick_RugbyBall = createHidden("Objects/Kick_RugbyBall");
        kick_PlasticBall = createHidden("Objects/Kick_PlasticBall");

        Throw_Bottle = createHidden("Objects/Throw_Bottle");
        Throw_BottleCrackAnim = createHidden("Objects/Throw_BottleCrackAnim");
        secondBottleThrow = createHidden("Objects/Sec_Throw_Bottle");
        thirdBottle = createHidden("Objects/thirdBot");
        fourthBottle = createHidden("Objects/fourthBot");
        fifthBottle = createHidden("Objects/fifthBot");
        sixthBottle = createHidden("Objects/sixthBot");
        seventhBottle = createHidden("Objects/seventhBot");
        secondBottleCrack = createHidden("Objects/YellowBottleCrackAnim");
        thirdBottleCrack = createHidden("Objects/VioletBottleCrackAnim");
        fourthBottleCrack = createHidden("Objects/BowlingPinCrackAnim");
        fifthBottleCrack = createHidden("Objects/flowervaseCrackAnim");
        sixthBottleCrack = createHidden("Objects/PlungerCrackAnim");
        seventhBottleCrack = createHidden("Objects/MalletCrackAnim");

        coll_Diamond = CreateParked("Objects/col_Dimond");
        coll_Necklace = CreateParked("Objects/col_Carcanet");
        coll_Necklace1 = CreateParked("Objects/col_Torc");
        coll_Necklace2 = CreateParked("Objects/col_Necklaces");
        coll_Chain = CreateParked("Objects/col_Chain");
        coll_Cooler = CreateParked("Objects/col_Cooler");
        coll_Ring = CreateParked("Objects/col_Ring");
        coll_Hat = CreateParked("Objects/col_Hat");

        Bag = setCollisionLayer(CreateParked("Objects/Bag"));
        EndWall = CreateParked("Objects/EndWall");
        SL_EndWall = CreateParked("SingleLaneObjects/Prefabs/EndWall");
        BB_DestinationArea = CreateParked("Objects/BB_Destination");
        // Otherwise the copies would start in the middle of its pulse and become larger with every use.
        Glow_Spin = createHidden("Objects/Glow_Spin");

        Load_DynamicObstacles();
        Load_splPowersObjectes();
        load_CoinDatas();
        loadAllAlphabetics();
    }

    private static void Load_DynamicObstacles()
    {
        makeVehicles(402, "Objects/Car_Taxi", "car", 0.6f);
        makeVehicles(400, "Objects/Car_Cop", "policevehicle", 0.2f);
        makeVehicles(401, "Objects/Car_FoodVan", "car", 0.6f);
        makeVehicles(403, "Objects/Car_IceVan", "icecreamtruck", 0.6f);

        loadAlleyThings();

        makeObstacles(100, "Objects/3_laneBlock_O");
        makeObstacles(101, "Objects/3_laneBlock_R");
        makeObstacles(102, "Objects/1_LaneJump_R");
        makeObstacles(103, "Objects/1_LaneJump_O");
        makeObstacles(200, "Objects/3_laneSlide_R");
        makeObstacles(201, "Objects/3_laneSlide_O");
        makeObstacles(202, "Objects/3_laneSlide1_R");
        makeObstacles(203, "Objects/3_laneSlide1_O");
        makeObstacles(204, "Objects/1_LaneSlide_R");
        makeObstacles(205, "Objects/1_LaneSlide_O");
        makeObstacles(206, "Objects/2_LaneSlide");
        makeObstacles(605, "Objects/1_LaneBlock_Barrel_B");
        makeObstacles(606, "Objects/1_LaneBlock_Barrel_R");
        makeObstacles(607, "Objects/1_LaneBlock_R");
        makeObstacles(608, "Objects/1_LaneBlock_O");
    }

    private static void makeObstacles(int id, string path) =>
        pools[id] = makeCopies(id, makeObstacle(path), nObsCount);

    private static void makeVehicles(int id, string path, string sound, float volume)
    {
        SceneObject model = makeObstacle(path);
        SoundSource engine = model.Get<SoundSource>() ?? model.Add<SoundSource>();
        engine.Clip = Content.Sound(QEL_Constants.AudioClipsPath + sound);
        engine.Volume = volume;
        engine.Loops = true;
        engine.PlaysWhenShown = false;
        engine.IsPositional = true;
        engine.FullVolumeDistance = 4;
        engine.SilentDistance = 6;
        model.IsActive = false;
        SceneObject[] made = pools[id] = makeCopies(id, model, nVehicleCount);
        // Two equal engine sounds side by side would be heard as one louder engine,
        // so every other one has a lower pitch. Taxi and food van use the same sound.
        for (int i = 0; i < made.Length; i++)
            if ((id + i) % 2 != 0) made[i].Get<SoundSource>()!.Pitch = 0.94f;
    }

    private static SceneObject makeObstacle(string path)
    {
        SceneObject model = setCollisionLayer(CreateParked(path));
        model.Tag = QEL_Constants.Tag_DynamicObj;
        if (model.Get<BoxCollider>() is null) model.Add<BoxCollider>();
        return model;
    }

    private static SceneObject[] makeCopies(int id, SceneObject model, int count)
    {
        var made = new SceneObject[count];
        for (int i = 0; i < count; i++)
        {
            made[i] = model.Copy();
            made[i].Name = id.ToString(CultureInfo.InvariantCulture);
        }
        model.Destroy();
        return made;
    }

    /// <summary>Creates an object and moves it to the place of unused objects.</summary>
    internal static SceneObject CreateParked(string path)
    {
        SceneObject made = Content.Prefab(path)?.Create() ?? throw new InvalidDataException($"the game cannot start without {path}");
        (made.Position, made.Rotation) = (tPos, Quaternion.Identity);
        return made;
    }

    private static SceneObject createHidden(string path)
    {
        SceneObject made = CreateParked(path);
        made.IsActive = false;
        return made;
    }

    /// <summary>Puts an object on the layer for collisions with runners.</summary>
    private static SceneObject setCollisionLayer(SceneObject thing)
    {
        thing.Layer = Layers.FindNumber(QEL_Constants.layer_CollisionCheck) ?? Layers.Default;
        return thing;
    }

    // ---- Showing and hiding

    /// <summary>The positions of the obstacles that were shown before. An obstacle that is still there doesn't grow into view again.</summary>
    private static HashSet<Vector3> previousPlaces = [];

    /// <summary>Forgets where objects were shown in the last run, and starts again with the first people and boxes in the alleys.</summary>
    internal static void forgetLastRun()
    {
        throwables.ForgetPositions();
        pickups.ForgetPositions();
        previousPlaces.Clear();
        previousRotations.Clear();
        passingPlayerID = receivingPlayerID = cnt_Single_Lane_HandBox_Drop = cnt_Single_Lane_HandBox_Lift = 0;
    }

    /// <summary>Lets a newly placed object grow into view. At the start of a run, all objects have their full size at once.</summary>
    internal static void growIntoView(SceneObject thing)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        bool hasRunBegun = Clock.SceneTime > (hero.IsChase ? hero.dChaseModeStrtTime : hero.dMissionStrtTime);
        if (hasRunBegun) (thing.Get<GrowIntoView>() ?? thing.Add<GrowIntoView>()).Begin();
    }

    /// <summary>Hides all obstacles, balls and bottles, except those that are flying.</summary>
    public static void objDestruction()
    {
        SceneObject? kicked = dynObjList.ElementAtOrDefault(QEL_Objects.kickObj_InstanceID);
        previousPlaces.Clear();
        foreach (SceneObject sceneObject in dynObjList)
        {
            if (sceneObject.Tag == QEL_Constants.Tag_DynamicObj) previousPlaces.Add(sceneObject.Position);
            else if (sceneObject.Tag is QEL_Constants.Tag_ThrowObj or QEL_Constants.Tag_KickObj && !IsFlying(sceneObject))
                throwables.Return(sceneObject);
        }
        dynObjList.RemoveAll(static sceneObject => !IsFlying(sceneObject));
        QEL_Objects.kickObj_InstanceID = kicked is null ? -1 : dynObjList.IndexOf(kicked);

        foreach (SceneObject[] pool in pools.Values)
            foreach (SceneObject copy in pool) copy.IsActive = false;

        bool isAttackerThrowing = QEL_SurpriseAIplayer.SurpriseAI is not null
            && QEL_SurpriseAIplayer.playerAction == (int)SurpriseAIplayerActions.stand_Throw;
        if (!isAttackerThrowing) Scene.Find(QEL_Constants.SurpriseAIplayer + QEL_Constants.Tag_ThrowObj)?.Destroy();
    }

    /// <summary>Whether a ball or bottle flies towards the robber, or has been knocked aside and still moves.</summary>
    private static bool IsFlying(SceneObject thing) =>
        !thing.IsDestroyed && thing.IsActive && thing.Get<Body>() is { } body && (body.IsKinematic || body.Velocity != Vector3.Zero);

    /// <summary>Shows the given obstacles, balls and bottles, as long as there are unused scene objects of their kinds.</summary>
    public static void objPlaceAtRuntime(ref List<QEL_ObjInfo> objData)
    {
        usedCounts.Clear();
        foreach (QEL_ObjInfo record in objData)
        {
            if (!record.IsDynamic || record.bplyrCrsd) continue;
            if (record.nPathId == StreetMap.HomeStreet) record.objRot = Vector3.Zero;
            record.objID = requestedKind(record.objID);
            if (show(record) is not { } shown) continue;

            dynObjList.Add(shown);
            if (!record.ObjPos.NearlyEquals(QEL_Objects.ThrowObj_Placed_Pos)) continue;
            QEL_Objects.PickedObj_InstanceID = dynObjList.Count - 1;
            shown.Get<GrowIntoView>()?.End(); // the hero already holds it
        }
    }

    /// <summary>Returns the ID of the ball or bottle that a mission asks for instead of another one. All other IDs stay as they are.</summary>
    private static int requestedKind(int id) => id switch
    {
        >= 700 and <= 706 when QEL_GameView.bChooseMissionBasedBottleType =>
            700 + (QEL_GameView.nBottleTypeIndex is >= 1 and <= 6 and var kindIndex ? kindIndex : 0),
        >= 500 and <= 503 when QEL_GameView.bChooseMissionBasedBallType =>
            500 + (QEL_GameView.nBallTypeIndex is >= 1 and <= 3 and var kindIndex ? kindIndex : 0),
        _ => id,
    };

    /// <summary>Shows an obstacle, ball or bottle. Returns null if there is no unused scene object of its kind.</summary>
    private static SceneObject? show(QEL_ObjInfo record)
    {
        float heading = record.objRot.Z;
        if (pools.TryGetValue(record.objID, out SceneObject[]? pool))
        {
            int usedCount = usedCounts.GetValueOrDefault(record.objID);
            if (usedCount == pool.Length) return null;
            usedCounts[record.objID] = usedCount + 1;
            SceneObject copy = pool[usedCount];
            copy.Position = record.ObjPos;
            copy.Angles = new(0, heading, 0);
            copy.IsActive = true;
            if (!previousPlaces.Contains(copy.Position)) growIntoView(copy);
            if (copy.Get<SoundSource>() is { } engine && QEL_GameView.pHero.nSound == 0) engine.Play();
            return copy;
        }
        if (ThrowablePose(record.objID, heading) is not var (template, height, angles)) return null;

        SceneObject thing = throwables.Take(template, record.ObjPos + new Vector3(0, height, 0), angles);
        thing.Name = record.objID.ToString(CultureInfo.InvariantCulture);
        thing.Tag = record.objID < 700 ? QEL_Constants.Tag_KickObj : QEL_Constants.Tag_ThrowObj;
        if (record.objID >= 700 && thing.Get<BoxCollider>() is null) thing.Add<BoxCollider>();
        return thing;
    }

    /// <summary>
    /// Returns the original of a ball or bottle, its height above the street, and its angles. Bottles are tilted, and the last two kinds stand on
    /// their handles.
    /// </summary>
    private static (SceneObject Template, float Height, Vector3 Angles)? ThrowablePose(int id, float heading) => id switch
    {
        500 => (kick_BasketBall, 0, new(0, heading, 0)),
        501 => (kick_Football, 0, new(0, heading, 0)),
        502 => (kick_RugbyBall, 0, new(0, heading, 0)),
        503 => (kick_PlasticBall, 0, new(0, heading, 0)),
        700 => (Throw_Bottle, 0.06f, new(-50, heading, 30)),
        701 => (secondBottleThrow, 0.07f, new(-50, heading, 30)),
        702 => (thirdBottle, 0.07f, new(-50, heading, 30)),
        703 => (fourthBottle, 0.07f, new(-50, heading, 30)),
        704 => (fifthBottle, 0.08f, new(-50, 90, 30)),
        705 => (sixthBottle, 0.25f, new(130, heading, 30)),
        706 => (seventhBottle, 0.25f, new(130, heading, 30)),
        _ => null,
    };
}
