using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Shows the objects on the streets, mostly by moving existing scene objects. <see cref="RunnerPath"/> decides which objects appear, and where.
/// </summary>
public static partial class StreetObjectPool
{
    /// <summary>The position of unused objects, out of the player's sight.</summary>
    internal static readonly Vector3 UnusedObjectPosition = new(300, -100, 300);

    private const int ObstaclePoolSize = 15, VehiclePoolSize = 5;

    /// <summary>The obstacles, balls and bottles that are shown, including those that are still flying.</summary>
    internal static List<SceneObject> ShownObstacles = [];

    // ---- One original of each kind, at the place of unused objects. The streets get copies.

    private static SceneObject basketballTemplate = null!, footballTemplate = null!, rugbyBallTemplate = null!, plasticBallTemplate = null!;

    internal static SceneObject BottleTemplate = null!, YellowBottleTemplate = null!, VioletBottleTemplate = null!, BowlingPinTemplate = null!;
    private static SceneObject vaseTemplate = null!, plungerTemplate = null!, malletTemplate = null!;

    internal static SceneObject BrokenBottleTemplate = null!, BrokenYellowBottleTemplate = null!, BrokenVioletBottleTemplate = null!;
    internal static SceneObject BrokenBowlingPinTemplate = null!, BrokenVaseTemplate = null!, BrokenPlungerTemplate = null!, BrokenMalletTemplate = null!;

    internal static SceneObject DiamondTemplate = null!, PendantTemplate = null!, RingTemplate = null!, HatTemplate = null!, SunglassesTemplate = null!;
    internal static SceneObject CarcanetTemplate = null!, TorcTemplate = null!, NecklaceTemplate = null!;

    internal static SceneObject BagTemplate = null!, GateTemplate = null!, AlleyGateTemplate = null!;
    internal static SceneObject BringBackLightTemplate = null!, GlowTemplate = null!;

    /// <summary>Pools of obstacles and vehicles, by their ID in the object table.</summary>
    private static Dictionary<int, SceneObject[]> obstaclePools = [];

    /// <summary>The number of used objects in each pool of obstacles or vehicles, by ID.</summary>
    private static Dictionary<int, int> usedObstacleCounts = [];

    /// <summary>Balls, bottles and other objects to throw.</summary>
    private static ObjectPool throwablePool = new();

    // ---- Creating the objects

    internal static void LoadObjects(AlleyObjects alleyObjects)
    {
        footballTemplate = CreateHiddenObject("Objects/Kick_FootBall");
        basketballTemplate = CreateHiddenObject("Objects/Kick_BasketBall");
        rugbyBallTemplate = CreateHiddenObject("Objects/Kick_RugbyBall");
        plasticBallTemplate = CreateHiddenObject("Objects/Kick_PlasticBall");

        BottleTemplate = CreateHiddenObject("Objects/Throw_Bottle");
        BrokenBottleTemplate = CreateHiddenObject("Objects/Throw_BottleCrackAnim");
        YellowBottleTemplate = CreateHiddenObject("Objects/Sec_Throw_Bottle");
        VioletBottleTemplate = CreateHiddenObject("Objects/thirdBot");
        BowlingPinTemplate = CreateHiddenObject("Objects/fourthBot");
        vaseTemplate = CreateHiddenObject("Objects/fifthBot");
        plungerTemplate = CreateHiddenObject("Objects/sixthBot");
        malletTemplate = CreateHiddenObject("Objects/seventhBot");
        BrokenYellowBottleTemplate = CreateHiddenObject("Objects/YellowBottleCrackAnim");
        BrokenVioletBottleTemplate = CreateHiddenObject("Objects/VioletBottleCrackAnim");
        BrokenBowlingPinTemplate = CreateHiddenObject("Objects/BowlingPinCrackAnim");
        BrokenVaseTemplate = CreateHiddenObject("Objects/flowervaseCrackAnim");
        BrokenPlungerTemplate = CreateHiddenObject("Objects/PlungerCrackAnim");
        BrokenMalletTemplate = CreateHiddenObject("Objects/MalletCrackAnim");

        DiamondTemplate = CreateUnusedObject("Objects/col_Dimond");
        CarcanetTemplate = CreateUnusedObject("Objects/col_Carcanet");
        TorcTemplate = CreateUnusedObject("Objects/col_Torc");
        NecklaceTemplate = CreateUnusedObject("Objects/col_Necklaces");
        PendantTemplate = CreateUnusedObject("Objects/col_Chain");
        SunglassesTemplate = CreateUnusedObject("Objects/col_Cooler");
        RingTemplate = CreateUnusedObject("Objects/col_Ring");
        HatTemplate = CreateUnusedObject("Objects/col_Hat");

        BagTemplate = SetCollisionLayer(CreateUnusedObject("Objects/Bag"));
        GateTemplate = CreateUnusedObject("Objects/EndWall");
        AlleyGateTemplate = CreateUnusedObject("SingleLaneObjects/Prefabs/EndWall");
        BringBackLightTemplate = CreateUnusedObject("Objects/BB_Destination");
        // Hide this template so that its size doesn't pulse. Otherwise copies would start in the middle of the pulse and grow with every use.
        GlowTemplate = CreateHiddenObject("Objects/Glow_Spin");

        LoadObstacles(alleyObjects);
        LoadPowerUps();
        LoadCoins();
        LoadLetters();
    }

    private static void LoadObstacles(AlleyObjects alleyObjects)
    {
        CreateVehiclePool(402, "Objects/Car_Taxi", "car", 0.6f);
        CreateVehiclePool(400, "Objects/Car_Cop", "policevehicle", 0.2f);
        CreateVehiclePool(401, "Objects/Car_FoodVan", "car", 0.6f);
        CreateVehiclePool(403, "Objects/Car_IceVan", "icecreamtruck", 0.6f);

        alleyObjects.Load();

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
        obstaclePools[objectId] = CreateCopies(objectId, CreateObstacle(prefabPath), ObstaclePoolSize);

    private static void CreateVehiclePool(int objectId, string prefabPath, string soundName, float volume)
    {
        SceneObject model = CreateObstacle(prefabPath);
        AddLoopingSound(model, soundName, volume, fullVolumeDistance: 4, silentDistance: 6);
        model.IsActive = false;
        SceneObject[] vehicles = obstaclePools[objectId] = CreateCopies(objectId, model, VehiclePoolSize);
        // Every other engine sound has a lower pitch, because two equal sounds side by side would be heard as one louder engine.
        // The ID also counts, because taxi and food van use the same sound.
        for (int i = 0; i < vehicles.Length; i++)
            if ((objectId + i) % 2 != 0) vehicles[i].Get<SoundSource>()!.Pitch = 0.94f;
    }

    /// <summary>Adds a sound that is repeated until it is stopped. It can only be heard near the object.</summary>
    internal static void AddLoopingSound(SceneObject sceneObject, string soundName, float volume, float fullVolumeDistance, float silentDistance)
    {
        SoundSource source = sceneObject.GetOrAdd<SoundSource>();
        source.Clip = Content.LoadSound(Constants.SoundFolder + soundName);
        source.Volume = volume;
        source.Loops = true;
        source.IsPositional = true;
        source.FullVolumeDistance = fullVolumeDistance;
        source.SilentDistance = silentDistance;
    }

    private static SceneObject CreateObstacle(string prefabPath)
    {
        SceneObject model = SetCollisionLayer(CreateUnusedObject(prefabPath));
        model.Tag = Constants.ObstacleTag;
        model.GetOrAdd<BoxCollider>();
        return model;
    }

    internal static SceneObject[] CreateCopies(int objectId, SceneObject model, int count)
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
    private static SceneObject SetCollisionLayer(SceneObject sceneObject)
    {
        sceneObject.Layer = Layers.FindNumber(Constants.CollisionLayer) ?? Layers.Default;
        return sceneObject;
    }

    // ---- Showing and hiding

    /// <summary>The positions of the obstacles that were already visible, so that they don't grow into view again.</summary>
    private static HashSet<Vector3> previousObstaclePositions = [];

    /// <summary>Forgets which objects were visible in the last run.</summary>
    internal static void ResetForNewRun()
    {
        throwablePool.ForgetLastPositions();
        pickupPool.ForgetLastPositions();
        previousObstaclePositions.Clear();
        previousCoinRotations.Clear();
    }

    /// <summary>Lets a new object grow into view. At the start of a run, objects have their full size at once.</summary>
    internal static void StartGrowingIntoView(SceneObject sceneObject)
    {
        Hero hero = GameView.Hero;
        bool hasRunBegun = Clock.SceneTime > hero.RunStartTime;
        if (hasRunBegun) sceneObject.GetOrAdd<GrowIntoView>().StartGrowing();
    }

    /// <summary>Hides all obstacles, balls and bottles, except those that are flying.</summary>
    internal static void HideObstacles()
    {
        Kicks kicks = GameView.Hero.Kicks;
        SceneObject? lastBall = kicks.Ball;
        previousObstaclePositions.Clear();
        foreach (SceneObject sceneObject in ShownObstacles)
        {
            if (sceneObject.Tag == Constants.ObstacleTag) previousObstaclePositions.Add(sceneObject.Position);
            else if (sceneObject.Tag is Constants.BottleTag or Constants.BallTag && !IsFlying(sceneObject))
                throwablePool.ReturnCopy(sceneObject);
        }
        ShownObstacles.RemoveAll(static sceneObject => !IsFlying(sceneObject));
        kicks.OnShownObstaclesChanged(lastBall);

        foreach (SceneObject[] pool in obstaclePools.Values)
            foreach (SceneObject obstacle in pool) obstacle.IsActive = false;
    }

    /// <summary>Whether a ball or bottle has been kicked, thrown or knocked aside, and is still moving.</summary>
    private static bool IsFlying(SceneObject sceneObject) =>
        !sceneObject.IsDestroyed && sceneObject.IsActive && sceneObject.Get<Body>() is { } body && (body.IsKinematic || body.Velocity != Vector3.Zero);

    /// <summary>Shows the given balls and bottles, and the obstacles whose pools contain unused objects.</summary>
    internal static void ShowObstacles(List<StreetObject> streetObjects)
    {
        usedObstacleCounts.Clear();
        foreach (StreetObject streetObject in streetObjects)
        {
            if (!streetObject.IsDynamic || streetObject.IsPassed) continue;
            if (streetObject.StreetIndex == StreetMap.HomeStreetIndex) streetObject.Angles = Vector3.Zero;
            streetObject.Id = GameView.Hero.RequestedThrowables.ReplaceObjectId(streetObject.Id);
            if (ShowStreetObject(streetObject) is not { } sceneObject) continue;

            ShownObstacles.Add(sceneObject);
            if (GameView.Hero.Throws.TryReplacePickedUpObject(streetObject, ShownObstacles.Count - 1)) sceneObject.Get<GrowIntoView>()?.FinishGrowing();
        }
    }

    /// <summary>Shows an obstacle, ball or bottle. Returns null if all obstacles of its kind are in use.</summary>
    private static SceneObject? ShowStreetObject(StreetObject streetObject)
    {
        float heading = streetObject.Angles.Z;
        if (obstaclePools.TryGetValue(streetObject.Id, out SceneObject[]? pool))
        {
            int usedCount = usedObstacleCounts.GetValueOrDefault(streetObject.Id);
            if (usedCount == pool.Length) return null;
            usedObstacleCounts[streetObject.Id] = usedCount + 1;
            SceneObject obstacle = pool[usedCount];
            obstacle.Position = streetObject.Position;
            obstacle.Angles = new(0, heading, 0);
            obstacle.IsActive = true;
            if (!previousObstaclePositions.Contains(obstacle.Position)) StartGrowingIntoView(obstacle);
            if (obstacle.Get<SoundSource>() is { } engine && GameView.Hero.IsSoundOn) engine.Play();
            return obstacle;
        }
        if (GetThrowablePlacement(streetObject.Id, heading) is not var (template, height, angles)) return null;

        SceneObject throwable = throwablePool.ShowCopy(template, streetObject.Position + new Vector3(0, height, 0), angles);
        throwable.Name = streetObject.Id.ToString(CultureInfo.InvariantCulture);
        throwable.Tag = streetObject.Id < 700 ? Constants.BallTag : Constants.BottleTag;
        if (streetObject.Id >= 700) throwable.GetOrAdd<BoxCollider>();
        return throwable;
    }

    /// <summary>
    /// Returns the template, height and angles of a ball or bottle. Bottles are tilted, and the last two kinds stand on their handles.
    /// </summary>
    private static (SceneObject Template, float Height, Vector3 Angles)? GetThrowablePlacement(int objectId, float heading) => objectId switch
    {
        500 => (basketballTemplate, 0, new(0, heading, 0)),
        501 => (footballTemplate, 0, new(0, heading, 0)),
        502 => (rugbyBallTemplate, 0, new(0, heading, 0)),
        503 => (plasticBallTemplate, 0, new(0, heading, 0)),
        700 => (BottleTemplate, 0.06f, new(-50, heading, 30)),
        701 => (YellowBottleTemplate, 0.07f, new(-50, heading, 30)),
        702 => (VioletBottleTemplate, 0.07f, new(-50, heading, 30)),
        703 => (BowlingPinTemplate, 0.07f, new(-50, heading, 30)),
        704 => (vaseTemplate, 0.08f, new(-50, 90, 30)),
        705 => (plungerTemplate, 0.25f, new(130, heading, 30)),
        706 => (malletTemplate, 0.25f, new(130, heading, 30)),
        _ => null,
    };
}
