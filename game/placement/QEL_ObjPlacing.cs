using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Shows the objects on the streets, mostly by moving existing scene objects. <see cref="QEL_PathInfo"/> decides which objects appear, and where.
/// </summary>
public static partial class QEL_ObjPlacing
{
    /// <summary>The position of unused objects, out of the player's sight.</summary>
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

    /// <summary>Pools of obstacles and vehicles, by their ID in the object table.</summary>
    private static Dictionary<int, SceneObject[]> obstaclePools = [];

    /// <summary>The number of used objects in each pool of obstacles or vehicles, by ID.</summary>
    private static Dictionary<int, int> usedObstacleCounts = [];

    /// <summary>Balls, bottles and other objects to throw.</summary>
    private static ObjectPool throwablePool = new();

    // ---- Creating the objects

    public static void objInstantiating()
    {
        kick_Football = CreateHiddenObject("Objects/Kick_FootBall");
        kick_BasketBall = CreateHiddenObject("Objects/Kick_BasketBall");
        kick_RugbyBall = CreateHiddenObject("Objects/Kick_RugbyBall");
        kick_PlasticBall = CreateHiddenObject("Objects/Kick_PlasticBall");

        Throw_Bottle = CreateHiddenObject("Objects/Throw_Bottle");
        Throw_BottleCrackAnim = CreateHiddenObject("Objects/Throw_BottleCrackAnim");
        secondBottleThrow = CreateHiddenObject("Objects/Sec_Throw_Bottle");
        thirdBottle = CreateHiddenObject("Objects/thirdBot");
        fourthBottle = CreateHiddenObject("Objects/fourthBot");
        fifthBottle = CreateHiddenObject("Objects/fifthBot");
        sixthBottle = CreateHiddenObject("Objects/sixthBot");
        seventhBottle = CreateHiddenObject("Objects/seventhBot");
        secondBottleCrack = CreateHiddenObject("Objects/YellowBottleCrackAnim");
        thirdBottleCrack = CreateHiddenObject("Objects/VioletBottleCrackAnim");
        fourthBottleCrack = CreateHiddenObject("Objects/BowlingPinCrackAnim");
        fifthBottleCrack = CreateHiddenObject("Objects/flowervaseCrackAnim");
        sixthBottleCrack = CreateHiddenObject("Objects/PlungerCrackAnim");
        seventhBottleCrack = CreateHiddenObject("Objects/MalletCrackAnim");

        coll_Diamond = CreateUnusedObject("Objects/col_Dimond");
        coll_Necklace = CreateUnusedObject("Objects/col_Carcanet");
        coll_Necklace1 = CreateUnusedObject("Objects/col_Torc");
        coll_Necklace2 = CreateUnusedObject("Objects/col_Necklaces");
        coll_Chain = CreateUnusedObject("Objects/col_Chain");
        coll_Cooler = CreateUnusedObject("Objects/col_Cooler");
        coll_Ring = CreateUnusedObject("Objects/col_Ring");
        coll_Hat = CreateUnusedObject("Objects/col_Hat");

        Bag = SetCollisionLayer(CreateUnusedObject("Objects/Bag"));
        EndWall = CreateUnusedObject("Objects/EndWall");
        SL_EndWall = CreateUnusedObject("SingleLaneObjects/Prefabs/EndWall");
        BB_DestinationArea = CreateUnusedObject("Objects/BB_Destination");
        // Hide this template so that its size doesn't pulse. Otherwise copies would start in the middle of the pulse and grow with every use.
        Glow_Spin = CreateHiddenObject("Objects/Glow_Spin");

        Load_DynamicObstacles();
        Load_splPowersObjectes();
        load_CoinDatas();
        loadAllAlphabetics();
    }

    private static void Load_DynamicObstacles()
    {
        CreateVehiclePool(402, "Objects/Car_Taxi", "car", 0.6f);
        CreateVehiclePool(400, "Objects/Car_Cop", "policevehicle", 0.2f);
        CreateVehiclePool(401, "Objects/Car_FoodVan", "car", 0.6f);
        CreateVehiclePool(403, "Objects/Car_IceVan", "icecreamtruck", 0.6f);

        LoadAlleyObjects();

        CreateObstaclePool(100, "Objects/3_laneBlock_O");
        CreateObstaclePool(101, "Objects/3_laneBlock_R");
        CreateObstaclePool(102, "Objects/1_LaneJump_R");
        CreateObstaclePool(103, "Objects/1_LaneJump_O");
        CreateObstaclePool(200, "Objects/3_laneSlide_R");
        CreateObstaclePool(201, "Objects/3_laneSlide_O");
        CreateObstaclePool(202, "Objects/3_laneSlide1_R");
        CreateObstaclePool(203, "Objects/3_laneSlide1_O");
        CreateObstaclePool(204, "Objects/1_LaneSlide_R");
        CreateObstaclePool(205, "Objects/1_LaneSlide_O");
        CreateObstaclePool(206, "Objects/2_LaneSlide");
        CreateObstaclePool(605, "Objects/1_LaneBlock_Barrel_B");
        CreateObstaclePool(606, "Objects/1_LaneBlock_Barrel_R");
        CreateObstaclePool(607, "Objects/1_LaneBlock_R");
        CreateObstaclePool(608, "Objects/1_LaneBlock_O");
    }

    private static void CreateObstaclePool(int objectId, string prefabPath) =>
        obstaclePools[objectId] = CreateCopies(objectId, CreateObstacle(prefabPath), nObsCount);

    private static void CreateVehiclePool(int objectId, string prefabPath, string soundName, float volume)
    {
        SceneObject model = CreateObstacle(prefabPath);
        AddLoopingSound(model, soundName, volume, fullVolumeDistance: 4, silentDistance: 6);
        model.IsActive = false;
        SceneObject[] vehicles = obstaclePools[objectId] = CreateCopies(objectId, model, nVehicleCount);
        // Every other engine sound has a lower pitch, because two equal sounds side by side would be heard as one louder engine.
        // The ID also counts, because taxi and food van use the same sound.
        for (int i = 0; i < vehicles.Length; i++)
            if ((objectId + i) % 2 != 0) vehicles[i].Get<SoundSource>()!.Pitch = 0.94f;
    }

    /// <summary>Adds a sound that is repeated until it is stopped. It can only be heard near the object.</summary>
    internal static void AddLoopingSound(SceneObject sceneObject, string soundName, float volume, float fullVolumeDistance, float silentDistance)
    {
        SoundSource source = sceneObject.GetOrAdd<SoundSource>();
        source.Clip = Content.LoadSound(QEL_Constants.AudioClipsPath + soundName);
        source.Volume = volume;
        source.Loops = true;
        source.IsPositional = true;
        source.FullVolumeDistance = fullVolumeDistance;
        source.SilentDistance = silentDistance;
    }

    private static SceneObject CreateObstacle(string prefabPath)
    {
        SceneObject model = SetCollisionLayer(CreateUnusedObject(prefabPath));
        model.Tag = QEL_Constants.Tag_DynamicObj;
        model.GetOrAdd<BoxCollider>();
        return model;
    }

    private static SceneObject[] CreateCopies(int objectId, SceneObject model, int count)
    {
        var copies = new SceneObject[count];
        for (int i = 0; i < count; i++)
        {
            copies[i] = model.Copy();
            copies[i].Name = objectId.ToString(CultureInfo.InvariantCulture);
        }
        model.Destroy();
        return copies;
    }

    /// <summary>Creates an object for later use, out of the player's sight.</summary>
    internal static SceneObject CreateUnusedObject(string prefabPath)
    {
        SceneObject sceneObject = Content.LoadPrefab(prefabPath)?.CreateObject()
            ?? throw new InvalidDataException($"the game cannot start without {prefabPath}");
        (sceneObject.Position, sceneObject.Rotation) = (tPos, Quaternion.Identity);
        return sceneObject;
    }

    private static SceneObject CreateHiddenObject(string prefabPath)
    {
        SceneObject sceneObject = CreateUnusedObject(prefabPath);
        sceneObject.IsActive = false;
        return sceneObject;
    }

    /// <summary>Puts an object on the layer for collisions with runners.</summary>
    private static SceneObject SetCollisionLayer(SceneObject sceneObject)
    {
        sceneObject.Layer = Layers.FindNumber(QEL_Constants.layer_CollisionCheck) ?? Layers.Default;
        return sceneObject;
    }

    // ---- Showing and hiding

    /// <summary>The positions of the obstacles that were already visible, so that they don't grow into view again.</summary>
    private static HashSet<Vector3> previousObstaclePositions = [];

    /// <summary>Forgets which objects were visible in the last run, and starts again with the first porters and boxes.</summary>
    internal static void ResetForNewRun()
    {
        throwablePool.ForgetLastPositions();
        pickupPool.ForgetLastPositions();
        previousObstaclePositions.Clear();
        previousCoinRotations.Clear();
        passingPlayerID = receivingPlayerID = cnt_Single_Lane_HandBox_Drop = cnt_Single_Lane_HandBox_Lift = 0;
    }

    /// <summary>Lets a new object grow into view. At the start of a run, objects have their full size at once.</summary>
    internal static void StartGrowingIntoView(SceneObject sceneObject)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        bool hasRunBegun = Clock.SceneTime > hero.RunStartTime;
        if (hasRunBegun) sceneObject.GetOrAdd<GrowIntoView>().StartGrowing();
    }

    /// <summary>Hides all obstacles, balls and bottles, except those that are flying.</summary>
    public static void objDestruction()
    {
        SceneObject? kickedBall = dynObjList.ElementAtOrDefault(QEL_Objects.kickObj_InstanceID);
        previousObstaclePositions.Clear();
        foreach (SceneObject sceneObject in dynObjList)
        {
            if (sceneObject.Tag == QEL_Constants.Tag_DynamicObj) previousObstaclePositions.Add(sceneObject.Position);
            else if (sceneObject.Tag is QEL_Constants.Tag_ThrowObj or QEL_Constants.Tag_KickObj && !IsFlying(sceneObject))
                throwablePool.ReturnCopy(sceneObject);
        }
        dynObjList.RemoveAll(static sceneObject => !IsFlying(sceneObject));
        QEL_Objects.kickObj_InstanceID = kickedBall is null ? -1 : dynObjList.IndexOf(kickedBall);

        foreach (SceneObject[] pool in obstaclePools.Values)
            foreach (SceneObject obstacle in pool) obstacle.IsActive = false;

        bool isAttackerThrowing = QEL_SurpriseAIplayer.SurpriseAI is not null
            && QEL_SurpriseAIplayer.playerAction == (int)SurpriseAIplayerActions.stand_Throw;
        if (!isAttackerThrowing) Scene.Find(QEL_Constants.SurpriseAIplayer + QEL_Constants.Tag_ThrowObj)?.Destroy();
    }

    /// <summary>Whether a ball or bottle has been kicked, thrown or knocked aside, and is still moving.</summary>
    private static bool IsFlying(SceneObject sceneObject) =>
        !sceneObject.IsDestroyed && sceneObject.IsActive && sceneObject.Get<Body>() is { } body && (body.IsKinematic || body.Velocity != Vector3.Zero);

    /// <summary>Shows the given balls and bottles, and the obstacles whose pools contain unused objects.</summary>
    public static void objPlaceAtRuntime(ref List<QEL_ObjInfo> objData)
    {
        usedObstacleCounts.Clear();
        foreach (QEL_ObjInfo streetObject in objData)
        {
            if (!streetObject.IsDynamic || streetObject.bplyrCrsd) continue;
            if (streetObject.nPathId == StreetMap.HomeStreetIndex) streetObject.objRot = Vector3.Zero;
            streetObject.objID = GetRequestedObjectId(streetObject.objID);
            if (ShowStreetObject(streetObject) is not { } sceneObject) continue;

            dynObjList.Add(sceneObject);
            if (!streetObject.ObjPos.NearlyEquals(QEL_Objects.ThrowObj_Placed_Pos)) continue;
            QEL_Objects.PickedObj_InstanceID = dynObjList.Count - 1;
            sceneObject.Get<GrowIntoView>()?.FinishGrowing(); // the hero already holds it
        }
    }

    /// <summary>Replaces the ID of a ball or bottle by the kind that the mission asks for. All other IDs stay as they are.</summary>
    private static int GetRequestedObjectId(int objectId) => objectId switch
    {
        >= 700 and <= 706 when QEL_GameView.bChooseMissionBasedBottleType =>
            700 + (QEL_GameView.nBottleTypeIndex is >= 1 and <= 6 and var kindIndex ? kindIndex : 0),
        >= 500 and <= 503 when QEL_GameView.bChooseMissionBasedBallType =>
            500 + (QEL_GameView.nBallTypeIndex is >= 1 and <= 3 and var kindIndex ? kindIndex : 0),
        _ => objectId,
    };

    /// <summary>Shows an obstacle, ball or bottle. Returns null if all obstacles of its kind are in use.</summary>
    private static SceneObject? ShowStreetObject(QEL_ObjInfo streetObject)
    {
        float heading = streetObject.objRot.Z;
        if (obstaclePools.TryGetValue(streetObject.objID, out SceneObject[]? pool))
        {
            int usedCount = usedObstacleCounts.GetValueOrDefault(streetObject.objID);
            if (usedCount == pool.Length) return null;
            usedObstacleCounts[streetObject.objID] = usedCount + 1;
            SceneObject obstacle = pool[usedCount];
            obstacle.Position = streetObject.ObjPos;
            obstacle.Angles = new(0, heading, 0);
            obstacle.IsActive = true;
            if (!previousObstaclePositions.Contains(obstacle.Position)) StartGrowingIntoView(obstacle);
            if (obstacle.Get<SoundSource>() is { } engine && QEL_GameView.pHero.IsSoundOn) engine.Play();
            return obstacle;
        }
        if (GetThrowablePlacement(streetObject.objID, heading) is not var (template, height, angles)) return null;

        SceneObject throwable = throwablePool.ShowCopy(template, streetObject.ObjPos + new Vector3(0, height, 0), angles);
        throwable.Name = streetObject.objID.ToString(CultureInfo.InvariantCulture);
        throwable.Tag = streetObject.objID < 700 ? QEL_Constants.Tag_KickObj : QEL_Constants.Tag_ThrowObj;
        if (streetObject.objID >= 700) throwable.GetOrAdd<BoxCollider>();
        return throwable;
    }

    /// <summary>
    /// Returns the template, height and angles of a ball or bottle. Bottles are tilted, and the last two kinds stand on their handles.
    /// </summary>
    private static (SceneObject Template, float Height, Vector3 Angles)? GetThrowablePlacement(int objectId, float heading) => objectId switch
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
