/*
 * Gives names to the templates, pools and lists from which the game places obstacles, vehicles,
 * pickups, throwables and porters. Although the names extend ObjectTemplates, the public ones are
 * static and mostly find their data in the current game's Town. Ref members mostly refer to fields
 * or dictionary entries of the classes there, so assigning an object changes what the game itself
 * uses. A few values live in static fields of this class instead. Reading a list through
 * ChangeablePickups also starts FrameSteps, which links objects that callers add.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenObjectTemplates
{
    extension(ObjectTemplates templates)
    {
        // The number is the key of the pool in ShownObstacles. The result is the pool's own array,
        // not a copy, so changing an element changes the pool; a key without a pool gives an empty
        // array.
        public static SceneObject[] _Three_laneBlock_Orange => CopiesOf(100);
        public static SceneObject[] _Three_laneBlock_Red => CopiesOf(101);
        public static SceneObject[] _Single_LaneJump_Red => CopiesOf(102);
        public static SceneObject[] _Single_LaneJump_Orange => CopiesOf(103);
        // Colours have no fixed place in the ids: 100 is orange and 101 red, but 200 is red and
        // 201 orange. Take an id from this table and do not derive it from the name.
        public static SceneObject[] _Three_laneSlide_Red => CopiesOf(200);
        public static SceneObject[] _Three_laneSlide_Orange => CopiesOf(201);
        public static SceneObject[] _Three_laneSlide1_Red => CopiesOf(202);
        public static SceneObject[] _Three_laneSlide1_Orange => CopiesOf(203);
        public static SceneObject[] _Single_LaneSlide_Red => CopiesOf(204);
        public static SceneObject[] _Single_LaneSlide_Orange => CopiesOf(205);
        public static SceneObject[] _Two_LaneSlide => CopiesOf(206);
        public static SceneObject[] _Single_LaneBlock_Barrel_B => CopiesOf(605);
        public static SceneObject[] _Single_LaneBlock_Barrel_R => CopiesOf(606);
        public static SceneObject[] _Single_LaneBlock_R => CopiesOf(607);
        public static SceneObject[] _Single_LaneBlock_O => CopiesOf(608);
        public static SceneObject[] _Car_Cop => CopiesOf(400);
        public static SceneObject[] _Car_FoodVan => CopiesOf(401);
        public static SceneObject[] _Car_Taxi => CopiesOf(402);
        public static SceneObject[] _Car_IceVan => CopiesOf(403);

        // Counted afresh from the copies that have a parent. The empty setter accepts assignments
        // and ignores them: if 2 of 5 copies are in use, setting 0 still leaves 2 as the next
        // value read.
        public static int cnt_Single_Lane_Ladder { get => CountUsedCopies(Private.ladders(PelloranGame.CurrentOrUnused.Town.AlleyObjects)); set { } }
        public static int cnt_Single_Lane_Box { get => CountUsedCopies(Private.boxes(PelloranGame.CurrentOrUnused.Town.AlleyObjects)); set { } }
        public static int cnt_Single_Lane_Pipe { get => CountUsedCopies(Private.planks(PelloranGame.CurrentOrUnused.Town.AlleyObjects)); set { } }
        public static int cnt_Single_Lane_Pipe_Bamboo { get => CountUsedCopies(Private.bambooPoles(PelloranGame.CurrentOrUnused.Town.AlleyObjects)); set { } }
        public static int cnt_Single_Lane_Barrel { get => CountUsedCopies(Private.barrels(PelloranGame.CurrentOrUnused.Town.AlleyObjects)); set { } }

        // Created on first use and then reused. The pattern fails for null as well as for a
        // destroyed object, so once the suitcase has been destroyed the next read makes a new one
        // instead of returning a dead object.
        public static SceneObject Suitcase =>
            suitcase is { IsDestroyed: false } ? suitcase : suitcase = ObjectTemplates.SetCollisionLayer(ObjectTemplates.CreateUnusedObject("Objects/suitcase"));

        // ---- town/AlleyObjects.cs, characters/Porters.cs and

        public static ref SceneObject[] _Single_Lane_Ladder => ref Private.ladders(PelloranGame.CurrentOrUnused.Town.AlleyObjects);
        // Refers to the array variable in AlleyObjects. A new array assigned here is also the one
        // that cnt_Single_Lane_Box counts from then on.
        public static ref SceneObject[] _Single_Lane_Box => ref Private.boxes(PelloranGame.CurrentOrUnused.Town.AlleyObjects);
        public static ref SceneObject[] _Single_Lane_Pipe => ref Private.planks(PelloranGame.CurrentOrUnused.Town.AlleyObjects);
        public static ref SceneObject[] _Single_Lane_Pipe_Bamboo => ref Private.bambooPoles(PelloranGame.CurrentOrUnused.Town.AlleyObjects);
        public static ref SceneObject[] _Single_Lane_Barrel => ref Private.barrels(PelloranGame.CurrentOrUnused.Town.AlleyObjects);
        public static ref SceneObject[] _Single_Lane_HandBox_Drop => ref Private.DroppedBoxes(PelloranGame.CurrentOrUnused.Town.Porters);
        public static ref SceneObject[] _Single_Lane_HandBox_Lift => ref Private.LiftedBoxes(PelloranGame.CurrentOrUnused.Town.Porters);
        // Unlike the counts of ladders or boxes, this refers to an index that Porters keeps, so an
        // assignment takes effect. It is a position in the pool rather than a number of copies in
        // use.
        public static ref int cnt_Single_Lane_HandBox_Drop => ref Private.nextDroppedBoxIndex(PelloranGame.CurrentOrUnused.Town.Porters);
        public static ref int cnt_Single_Lane_HandBox_Lift => ref Private.nextLiftedBoxIndex(PelloranGame.CurrentOrUnused.Town.Porters);
        public static ref int passingPlayerID => ref Private.lastModelIndex(PelloranGame.CurrentOrUnused.Town.Porters);
        // The same field as passingPlayerID. After passingPlayerID = 2 and receivingPlayerID = 4,
        // both read 4.
        public static ref int receivingPlayerID => ref Private.lastModelIndex(PelloranGame.CurrentOrUnused.Town.Porters);
        public static ref string[] PassingClips => ref Private.passingClipNames(PelloranGame.CurrentOrUnused.Town.Porters);
        public static ref string[] ReceivingClips => ref Private.receivingClipNames(PelloranGame.CurrentOrUnused.Town.Porters);
        public static ref string[] IdleClips => ref Private.idleClipNames(PelloranGame.CurrentOrUnused.Town.Porters);
        public static void PlaceSingleLaneDynaObjects(SceneObject GO) => PelloranGame.CurrentOrUnused.Town.AlleyObjects.PlaceWallObject(GO);
        public static void PlaceSinglePassingObstacle(SceneObject GO) => PelloranGame.CurrentOrUnused.Town.Porters.PlacePorterPair(GO);
        public static void ResetPassingPosition(SceneObject GO) => Porters.RemovePorters(GO);
        public static void removePassingObjFromHands(SceneObject character) => Porters.RemoveBoxesFromHands(character);
        public static void HideSingleLaneObstacles() => PelloranGame.CurrentOrUnused.Town.AlleyObjects.HideObjectsInHeroAlley();

        // ---- placement/ShownPickups.cs

        public static ref SceneObject spl_MagnetYellow => ref GetPowerUp(PowerUpKind.Magnet);
        // The kind, not the name, selects the template: spl_PotionGreen is SmallHealth, and
        // spl_Auto further down is Shield.
        public static ref SceneObject spl_PotionGreen => ref GetPowerUp(PowerUpKind.SmallHealth);
        public static ref SceneObject spl_PotionBig => ref GetPowerUp(PowerUpKind.HealthKit);
        public static ref SceneObject spl_Coin_2x => ref GetPowerUp(PowerUpKind.DoubleCoins);
        public static ref SceneObject spl_Coin_3x => ref GetPowerUp(PowerUpKind.TripleCoins);
        public static ref SceneObject spl_Bomb => ref GetPowerUp(PowerUpKind.Bomb);
        public static ref SceneObject spl_Trap => ref GetPowerUp(PowerUpKind.Trap);
        public static ref SceneObject spl_Auto => ref GetPowerUp(PowerUpKind.Shield);
        public static ref SceneObject spl_SpdInc => ref GetPowerUp(PowerUpKind.SpeedUp);
        public static ref SceneObject spl_SpdDec => ref GetPowerUp(PowerUpKind.SlowDown);
        public static ref SceneObject coin => ref Private.coinTemplate(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        public static ref SceneObject coin_2x => ref Private.coin2xTemplate(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        public static ref SceneObject coin_3x => ref Private.coin3xTemplate(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        public static ref SceneObject Anim_coin => ref Private.flyingCoinTemplate(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        public static ref SceneObject Anim_coin_2x => ref Private.flyingCoin2xTemplate(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        public static ref SceneObject Anim_coin_3x => ref Private.flyingCoin3xTemplate(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        // Refers to the static field of this name in this class. It starts as CoinPoolSize, but
        // assigning it does not resize the pool that _Coins returns.
        public static ref int nCoinCount => ref nCoinCount;
        public static ref SceneObject[] _Coins => ref Private.coinPool(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        // The character codes of the capital letters, 65 for A to 90 for Z. The array is built on
        // the first read and reused, so changed elements persist; setting null makes the next read
        // build it again.
        public static int[] Alphabetics { get => Alphabetics ??= [.. Enumerable.Range('A', 26)]; set => Alphabetics = value; }
        // Goes through ChangeablePickups, because a caller may add objects to the list, which must
        // then be linked in a later frame step.
        public static ref List<SceneObject> Coin_PlacingList => ref Private.visibleCoins(ChangeablePickups);
        public static ref List<SceneObject> missionObjInstanceList => ref Private.missionItems(ChangeablePickups);
        public static ref List<SceneObject> splPowersInstanceList => ref Private.powerUps(ChangeablePickups);
        // Reads the pickups directly, so using the glow list does not start the frame steps.
        public static ref List<SceneObject> GlowInstanceList => ref Private.bombGlows(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        public static void Load_splPowersObjectes() => Private.LoadPowerUpTemplates(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        public static void load_CoinDatas() => Private.LoadCoinTemplates(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        public static void loadAllAlphabetics() => Private.LoadLetterTemplates(PelloranGame.CurrentOrUnused.Town.ShownPickups);
        // The ref matters to the signature alone: the list is passed on by value, and the caller's
        // variable is not replaced.
        public static void splPowersPlacing(ref List<StreetObject> objData) => PelloranGame.CurrentOrUnused.Town.ShownPickups.ShowPowerUps(objData);
        public static void splPowersobjDestruction() => PelloranGame.CurrentOrUnused.Town.ShownPickups.HidePowerUps();
        // Builds a record with just the place, angles and height of the glow; its other members
        // keep their defaults. destroy_GlowObjBased_GivenPos can later find the glow by its X and
        // Z.
        public static void addGlow(Vector3 position, Vector3 rotation, float height) =>
            Private.ShowBombGlow(PelloranGame.CurrentOrUnused.Town.ShownPickups, new() { Position = position, Angles = rotation, Height = height });
        public static void glowObjDestruction() => PelloranGame.CurrentOrUnused.Town.ShownPickups.HideBombGlows();
        public static void destroy_GlowObjBased_GivenPos(Vector3 pos)
        {
            // Compares X and Z exactly and ignores Y, so pass the position of the glow itself:
            // with a glow at (3, 1, 8), (3, 0, 8) finds it and (3.01, 1, 8) does not. Destroyed
            // glows are sorted out before their position is read. The first match is hidden by way
            // of its record, and without a match nothing happens.
            if (ObjectTemplates.GlowInstanceList.Find(glow => !glow.IsDestroyed && glow.Position.X == pos.X && glow.Position.Z == pos.Z) is { } found)
                PelloranGame.CurrentOrUnused.Town.ShownPickups.HideBombGlow(ShownStreetObject.GetRecord(found));
        }
        // Supplies the coin value of the active power-ups at the time of the call, so callers do
        // not pass it. Coin_Placing does the same.
        public static void CollectionItemPlacing(ref List<StreetObject> objData) => PelloranGame.CurrentOrUnused.Town.ShownPickups.ShowMissionItems(objData, PelloranGame.CurrentOrUnused.Run.ActivePowerUps.CoinValue);
        public static void collectionItemsDestruction() => PelloranGame.CurrentOrUnused.Town.ShownPickups.HideMissionItems();
        public static void Rotate_CollectionItems_Coins() => PelloranGame.CurrentOrUnused.Town.ShownPickups.VaryMissionCoinRotationSpeeds();
        public static void wordPlacing(ref List<StreetObject> objData) => PelloranGame.CurrentOrUnused.Town.ShownPickups.ShowLetters(objData);
        public static void Coin_Placing(ref List<StreetObject> objData) => PelloranGame.CurrentOrUnused.Town.ShownPickups.ShowCoins(objData, PelloranGame.CurrentOrUnused.Run.ActivePowerUps.CoinValue);
        public static void Coin_Destruction() => PelloranGame.CurrentOrUnused.Town.ShownPickups.HideCoins();
        public static void Rotation_Coin() => PelloranGame.CurrentOrUnused.Town.ShownPickups.VaryCoinRotationSpeeds();
        // The caller chooses the picture index; whether the mission is about coins comes from the
        // current run and cannot be passed in.
        public static void Change_CoinTexture(int idx) => PelloranGame.CurrentOrUnused.Town.ShownPickups.SetCoinPictures(idx, PelloranGame.CurrentOrUnused.Run.IsCoinMission);

        // ---- placement/ObjectTemplates.cs, ShownObstacles.cs and

        private ref SceneObject GetThrowable(int objectId) =>
            ref CollectionsMarshal.GetValueRefOrAddDefault(Private.throwables(templates), objectId, out _)!;
        // Adds an entry with null if the id is missing, so that a caller can assign a template to
        // it. Merely reading a name can therefore put a null entry into the dictionary, despite
        // the non-nullable return type.
        private ref SceneObject GetBrokenThrowable(int objectId) =>
            ref CollectionsMarshal.GetValueRefOrAddDefault(Private.brokenThrowables(templates), objectId, out _)!;
        // The reference points into the dictionary's storage. Use it before entries are added or
        // removed, as it may then refer to storage the dictionary no longer uses.
        private ref SceneObject GetItem(CollectionItemType kind) =>
            ref CollectionsMarshal.GetValueRefOrAddDefault(Private.items(templates), kind, out _)!;
        public static ref Vector3 tPos => ref tPos;
        // Starts as the pool size of ShownObstacles. It is a variable of this class, so assigning
        // it changes what later reads return but not the number of copies in the pools.
        public static ref int nObsCount => ref nObsCount;
        public static ref int nVehicleCount => ref nVehicleCount;
        public static ref int SingleLane_nObsCount => ref SingleLane_nObsCount;
        public static ref List<SceneObject> dynObjList => ref Private.sceneObjects(PelloranGame.CurrentOrUnused.Town.ShownObstacles);
        // Ids 500 to 503 are the balls and 700 to 706 the bottles. They are keys of the throwables
        // dictionary, separate from the obstacle pools that CopiesOf reads.
        public static ref SceneObject kick_BasketBall => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetThrowable(500);
        public static ref SceneObject kick_Football => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetThrowable(501);
        public static ref SceneObject kick_RugbyBall => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetThrowable(502);
        public static ref SceneObject kick_PlasticBall => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetThrowable(503);
        public static ref SceneObject Throw_Bottle => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetThrowable(700);
        public static ref SceneObject secondBottleThrow => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetThrowable(701);
        public static ref SceneObject thirdBottle => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetThrowable(702);
        public static ref SceneObject fourthBottle => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetThrowable(703);
        public static ref SceneObject fifthBottle => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetThrowable(704);
        public static ref SceneObject sixthBottle => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetThrowable(705);
        public static ref SceneObject seventhBottle => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetThrowable(706);
        // Broken objects use the id of the intact one in a second dictionary: Throw_Bottle and
        // Throw_BottleCrackAnim share 700. Keep the ids of such a pair equal.
        public static ref SceneObject Throw_BottleCrackAnim => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetBrokenThrowable(700);
        public static ref SceneObject secondBottleCrack => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetBrokenThrowable(701);
        public static ref SceneObject thirdBottleCrack => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetBrokenThrowable(702);
        public static ref SceneObject fourthBottleCrack => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetBrokenThrowable(703);
        public static ref SceneObject fifthBottleCrack => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetBrokenThrowable(704);
        public static ref SceneObject sixthBottleCrack => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetBrokenThrowable(705);
        public static ref SceneObject seventhBottleCrack => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetBrokenThrowable(706);
        public static ref SceneObject coll_Diamond => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetItem(CollectionItemType.Diamond);
        public static ref SceneObject coll_Chain => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetItem(CollectionItemType.Pendant);
        public static ref SceneObject coll_Ring => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetItem(CollectionItemType.Ring);
        public static ref SceneObject coll_Hat => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetItem(CollectionItemType.Hat);
        public static ref SceneObject coll_Cooler => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetItem(CollectionItemType.Sunglasses);
        // The names and kinds do not line up: coll_Necklace is Carcanet, coll_Necklace1 is Torc,
        // and coll_Necklace2 is Necklace. Follow the kind when changing a template.
        public static ref SceneObject coll_Necklace => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetItem(CollectionItemType.Carcanet);
        public static ref SceneObject coll_Necklace1 => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetItem(CollectionItemType.Torc);
        public static ref SceneObject coll_Necklace2 => ref PelloranGame.CurrentOrUnused.Town.ObjectTemplates.GetItem(CollectionItemType.Necklace);
        // Refers to the field behind the property of ObjectTemplates, so the object can be
        // replaced without going through a setter.
        public static ref SceneObject Bag => ref Private.LostBag(PelloranGame.CurrentOrUnused.Town.ObjectTemplates);
        public static ref SceneObject EndWall => ref Private.StreetGate(PelloranGame.CurrentOrUnused.Town.ObjectTemplates);
        public static ref SceneObject SL_EndWall => ref Private.AlleyGate(PelloranGame.CurrentOrUnused.Town.ObjectTemplates);
        public static ref SceneObject BB_DestinationArea => ref Private.BringBackDestinationLight(PelloranGame.CurrentOrUnused.Town.ObjectTemplates);
        public static ref SceneObject Glow_Spin => ref Private.BombGlow(PelloranGame.CurrentOrUnused.Town.ObjectTemplates);
        public static void objInstantiating() => PelloranGame.CurrentOrUnused.Town.LoadStreetObjects();
        public static void objDestruction() => PelloranGame.CurrentOrUnused.Town.ShownObstacles.Hide(PelloranGame.CurrentOrUnused.Run.Throws.HeldObject);
        // Shows the objects of the list that are placed during a run and leaves out the others.
        // FindAll returns a new list, so the caller's list keeps its length: of 5 objects with 2
        // fixed ones, 3 are shown and 5 remain. The objects themselves are shared, and a change to
        // one is seen through both lists.
        public static void objPlaceAtRuntime(ref List<StreetObject> objData)
        {
            // The game itself passes no fixed objects, and its objects on the home street are never rotated.
            List<StreetObject> placedObjects = objData.FindAll(static found => found.IsPlacedDuringRun);
            // Has to come before Show, which receives the angles in these records. The zeroed
            // angles stay in the caller's objects afterwards; objects on other streets keep
            // theirs.
            foreach (StreetObject found in placedObjects)
                if (found.StreetIndex == StreetMap.HomeStreetIndex) found.Angles = Vector3.Zero;
            PelloranGame.CurrentOrUnused.Town.ShownObstacles.Show(placedObjects, PelloranGame.CurrentOrUnused.Run.RequestedThrowables);
        }
    }

    private static ShownPickups ChangeablePickups
    {
        get
        {
            // FrameSteps calls LinkAddedPickups late in each frame, and without it that step would
            // not run for objects added to the lists. Repeated reads add nothing further, because
            // Start checks whether the hero already has the component, and it does nothing without
            // a game.
            FrameSteps.Start();
            return PelloranGame.CurrentOrUnused.Town.ShownPickups;
        }
    }

    /// <summary>
    /// Static, so it can outlive the scene that held the object; Suitcase checks IsDestroyed for
    /// this reason.
    /// </summary>
    private static SceneObject? suitcase;

    /// <summary>
    /// GetValueOrDefault gives null for an unknown id, and the empty array in its place lets
    /// callers loop without a check.
    /// </summary>
    private static SceneObject[] CopiesOf(int id) => Private.obstaclePools(PelloranGame.CurrentOrUnused.Town.ShownObstacles).GetValueOrDefault(id) ?? [];

    /// <summary>
    /// As with throwables, a missing kind gets a null entry that the caller can fill through the
    /// reference.
    /// </summary>
    private static ref SceneObject GetPowerUp(PowerUpKind kind) =>
        ref CollectionsMarshal.GetValueRefOrAddDefault(Private.powerUpTemplates(PelloranGame.CurrentOrUnused.Town.ShownPickups), kind, out _)!;

    /// <summary>
    /// A copy counts as unused while it has no parent, so code that shows or hides copies has to
    /// set and clear Parent for this count to be right.
    /// </summary>
    private static int CountUsedCopies(SceneObject[] copies) => copies.Count(static copy => copy.Parent is not null);
    private static int nCoinCount = ShownPickups.CoinPoolSize;
    private static int[]? Alphabetics;
    private static Vector3 tPos = new(300, -100, 300);
    private static int nObsCount = ShownObstacles.ObstaclePoolSize, nVehicleCount = ShownObstacles.VehiclePoolSize, SingleLane_nObsCount = AlleyObjects.CopyCountPerKind;

    private static class Private
    {
        /// <summary>
        /// AlleyGate is an auto-property, whose field has a name that is no valid C# identifier, so
        /// Name has to give it. Accessors without Name look for a member called like the extern
        /// method.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<AlleyGate>k__BackingField")] public static extern ref SceneObject AlleyGate(ObjectTemplates owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] bambooPoles(AlleyObjects owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] barrels(AlleyObjects owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] boxes(AlleyObjects owner);
        [UnsafeAccessor(Field, Name = "<BringBackDestinationLight>k__BackingField")] public static extern ref SceneObject BringBackDestinationLight(ObjectTemplates owner);
        [UnsafeAccessor(Field)] public static extern ref Dictionary<int, SceneObject> brokenThrowables(ObjectTemplates owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject coin2xTemplate(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject coin3xTemplate(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] coinPool(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject coinTemplate(ShownPickups owner);
        [UnsafeAccessor(Field, Name = "<DroppedBoxes>k__BackingField")] public static extern ref SceneObject[] DroppedBoxes(Porters owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject flyingCoin2xTemplate(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject flyingCoin3xTemplate(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject flyingCoinTemplate(ShownPickups owner);
        [UnsafeAccessor(Field, Name = "<StreetGate>k__BackingField")] public static extern ref SceneObject StreetGate(ObjectTemplates owner);
        [UnsafeAccessor(Field, Name = "<BombGlow>k__BackingField")] public static extern ref SceneObject BombGlow(ObjectTemplates owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> bombGlows(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref string[] idleClipNames(Porters owner);
        [UnsafeAccessor(Field)] public static extern ref Dictionary<CollectionItemType, SceneObject> items(ObjectTemplates owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] ladders(AlleyObjects owner);
        [UnsafeAccessor(Field)] public static extern ref int lastModelIndex(Porters owner);
        [UnsafeAccessor(Field, Name = "<LiftedBoxes>k__BackingField")] public static extern ref SceneObject[] LiftedBoxes(Porters owner);
        [UnsafeAccessor(Method)] public static extern void LoadCoinTemplates(ShownPickups owner);
        [UnsafeAccessor(Method)] public static extern void LoadLetterTemplates(ShownPickups owner);
        [UnsafeAccessor(Method)] public static extern void LoadPowerUpTemplates(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> missionItems(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref int nextDroppedBoxIndex(Porters owner);
        [UnsafeAccessor(Field)] public static extern ref int nextLiftedBoxIndex(Porters owner);
        [UnsafeAccessor(Field)] public static extern ref Dictionary<int, SceneObject[]> obstaclePools(ShownObstacles owner);
        [UnsafeAccessor(Field)] public static extern ref string[] passingClipNames(Porters owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject[] planks(AlleyObjects owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> powerUps(ShownPickups owner);
        [UnsafeAccessor(Field)] public static extern ref Dictionary<PowerUpKind, SceneObject> powerUpTemplates(ShownPickups owner);
        [UnsafeAccessor(Field, Name = "<LostBag>k__BackingField")] public static extern ref SceneObject LostBag(ObjectTemplates owner);
        [UnsafeAccessor(Field)] public static extern ref string[] receivingClipNames(Porters owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> sceneObjects(ShownObstacles owner);
        /// <summary>
        /// The parameter types must match those of the private method exactly; a mismatch is not
        /// found until the first call.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void ShowBombGlow(ShownPickups owner, StreetObject bomb);
        [UnsafeAccessor(Field)] public static extern ref Dictionary<int, SceneObject> throwables(ObjectTemplates owner);
        [UnsafeAccessor(Field)] public static extern ref List<SceneObject> visibleCoins(ShownPickups owner);
    }
}
