/*
 * Offers the street's scene objects and the calls that show or hide them as static members, while
 * the state stays with the parts of the current hero: obstacles, alley objects, porters, pickups
 * and templates. Nearly all members look up Hero.Current at the moment of use, so a hero must
 * exist first, and a change of hero changes what they return. Ref properties allow the owner's
 * field or dictionary slot to be replaced. The suitcase, tPos, the letter codes and the copied
 * pool sizes are held here instead and are shared by all heroes.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Game;

public partial class ObjectTemplates
{
    /// <summary>
    /// Static, so it outlives a hero. Read it through Suitcase, which checks that the object still
    /// exists.
    /// </summary>
    private static SceneObject? suitcase;

    /// <summary>
    /// The number is the object id under which ShownObstacles keeps its pool of copies. These
    /// properties return the array by value: a caller can change its elements but can't put another
    /// array into the pool.
    /// </summary>
    public static SceneObject[] _Three_laneBlock_Orange => CopiesOf(100);
    public static SceneObject[] _Three_laneBlock_Red => CopiesOf(101);
    public static SceneObject[] _Single_LaneJump_Red => CopiesOf(102);
    public static SceneObject[] _Single_LaneJump_Orange => CopiesOf(103);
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

    /// <summary>
    /// Counted afresh at every read from the ladders that have a parent. The empty setter lets
    /// callers assign or increment the count without effect, because the result depends on the
    /// parents alone. With 10 ladders of which 3 have a parent, the result is 3, also after a
    /// caller has set it to 0.
    /// </summary>
    public static int cnt_Single_Lane_Ladder { get => CountUsedCopies(Hero.Current.AlleyObjects.Ladders); set { } }
    public static int cnt_Single_Lane_Box { get => CountUsedCopies(Hero.Current.AlleyObjects.Boxes); set { } }
    public static int cnt_Single_Lane_Pipe { get => CountUsedCopies(Hero.Current.AlleyObjects.Planks); set { } }
    public static int cnt_Single_Lane_Pipe_Bamboo { get => CountUsedCopies(Hero.Current.AlleyObjects.BambooPoles); set { } }
    public static int cnt_Single_Lane_Barrel { get => CountUsedCopies(Hero.Current.AlleyObjects.Barrels); set { } }

    /// <summary>
    /// Both null and a destroyed object fail the pattern, so the first read and the first read
    /// after destruction create a new suitcase and store it. The collision layer is set before the
    /// object is stored, so callers get it ready for contacts.
    /// </summary>
    public static SceneObject Suitcase => suitcase is { IsDestroyed: false } ? suitcase : suitcase = SetCollisionLayer(CreateUnusedObject("Objects/suitcase"));

    /// <summary>
    /// An id without a pool gives an empty array, so callers can loop over the result without a
    /// null check.
    /// </summary>
    private static SceneObject[] CopiesOf(int id) => Hero.Current.ShownObstacles.GetCopies(id);

    /// <summary>
    /// A copy counts as used while it has a parent. Code that puts a copy away must therefore clear
    /// the parent, or the copy stays in the count.
    /// </summary>
    private static int CountUsedCopies(SceneObject[] copies) => copies.Count(static copy => copy.Parent is not null);

    // ---- placement/AlleyObjects.cs and characters/Porters.cs

    public static ref SceneObject[] _Single_Lane_Ladder => ref Hero.Current.AlleyObjects.Ladders;
    /// <summary>
    /// Refers to the same array from which cnt_Single_Lane_Box counts, so replacing the array here
    /// also changes that count.
    /// </summary>
    public static ref SceneObject[] _Single_Lane_Box => ref Hero.Current.AlleyObjects.Boxes;
    public static ref SceneObject[] _Single_Lane_Pipe => ref Hero.Current.AlleyObjects.Planks;
    public static ref SceneObject[] _Single_Lane_Pipe_Bamboo => ref Hero.Current.AlleyObjects.BambooPoles;
    public static ref SceneObject[] _Single_Lane_Barrel => ref Hero.Current.AlleyObjects.Barrels;
    public static ref SceneObject[] _Single_Lane_HandBox_Drop => ref Hero.Current.Porters.DropBoxes;
    public static ref SceneObject[] _Single_Lane_HandBox_Lift => ref Hero.Current.Porters.LiftBoxes;
    /// <summary>
    /// A real reference to the index in Porters, in contrast to the computed counts of the ladders,
    /// boxes, pipes and barrels. Writing it changes which box Porters takes next.
    /// </summary>
    public static ref int cnt_Single_Lane_HandBox_Drop => ref Hero.Current.Porters.NextDroppedBoxIndex;
    public static ref int cnt_Single_Lane_HandBox_Lift => ref Hero.Current.Porters.NextLiftedBoxIndex;
    /// <summary>
    /// This and receivingPlayerID are the same field. Setting one to 4 makes the other read 4 as
    /// well, so they can't hold two different porters.
    /// </summary>
    public static ref int passingPlayerID => ref Hero.Current.Porters.LastPorterIndex;
    public static ref int receivingPlayerID => ref Hero.Current.Porters.LastPorterIndex;
    public static ref string[] PassingClips => ref Hero.Current.Porters.PassingClips;
    public static ref string[] ReceivingClips => ref Hero.Current.Porters.ReceivingClips;
    public static ref string[] IdleClips => ref Hero.Current.Porters.IdleClips;
    public static void PlaceSingleLaneDynaObjects(SceneObject GO) => Hero.Current.AlleyObjects.PlaceWallObject(GO);
    public static void PlaceSinglePassingObstacle(SceneObject GO) => Hero.Current.Porters.PlacePorterPair(GO);
    /// <summary>
    /// Calls a static method of Porters, as does removePassingObjFromHands, so the forwarding
    /// itself doesn't read Hero.Current.
    /// </summary>
    public static void ResetPassingPosition(SceneObject GO) => Porters.RemovePorters(GO);
    public static void removePassingObjFromHands(SceneObject character) => Porters.RemoveBoxesFromHands(character);
    public static void HideSingleLaneObstacles() => Hero.Current.AlleyObjects.HideObjectsInHeroAlley();

    // ---- placement/ShownPickups.cs

    public static ref SceneObject spl_MagnetYellow => ref Hero.Current.ShownPickups.Magnet;
    /// <summary>
    /// The spl_ names differ from those of the fields: PotionGreen is SmallHealth, PotionBig is
    /// HealthKit and Auto is Shield. Assigning through the reference replaces the object that
    /// ShownPickups holds.
    /// </summary>
    public static ref SceneObject spl_PotionGreen => ref Hero.Current.ShownPickups.SmallHealth;
    public static ref SceneObject spl_PotionBig => ref Hero.Current.ShownPickups.HealthKit;
    public static ref SceneObject spl_Coin_2x => ref Hero.Current.ShownPickups.DoubleCoins;
    public static ref SceneObject spl_Coin_3x => ref Hero.Current.ShownPickups.TripleCoins;
    public static ref SceneObject spl_Bomb => ref Hero.Current.ShownPickups.Bomb;
    public static ref SceneObject spl_Trap => ref Hero.Current.ShownPickups.Trap;
    public static ref SceneObject spl_Auto => ref Hero.Current.ShownPickups.Shield;
    public static ref SceneObject spl_SpdInc => ref Hero.Current.ShownPickups.SpeedUp;
    public static ref SceneObject spl_SpdDec => ref Hero.Current.ShownPickups.SlowDown;
    public static ref SceneObject coin => ref Hero.Current.ShownPickups.Coin;
    public static ref SceneObject coin_2x => ref Hero.Current.ShownPickups.Coin2x;
    public static ref SceneObject coin_3x => ref Hero.Current.ShownPickups.Coin3x;
    /// <summary>
    /// The flying coins are fields separate from coin, coin_2x and coin_3x, so replacing a coin
    /// that lies on the street leaves its flying counterpart as it was.
    /// </summary>
    public static ref SceneObject Anim_coin => ref Hero.Current.ShownPickups.FlyingCoin;
    public static ref SceneObject Anim_coin_2x => ref Hero.Current.ShownPickups.FlyingCoin2x;
    public static ref SceneObject Anim_coin_3x => ref Hero.Current.ShownPickups.FlyingCoin3x;
    /// <summary>
    /// Copied once when the class is initialized. Changing this number doesn't resize CoinPool or
    /// alter CoinPoolSize.
    /// </summary>
    public static int nCoinCount = ShownPickups.CoinPoolSize;
    public static ref SceneObject[] _Coins => ref Hero.Current.ShownPickups.CoinPool;
    /// <summary>
    /// Holds the character codes of A to Z, 65 to 90, built at the first read and then kept. Later
    /// reads return the same array, so a changed element stays changed until another array is set.
    /// Setting null makes the next read build the codes again.
    /// </summary>
    public static int[] Alphabetics { get => field ??= [.. Enumerable.Range('A', 26)]; set; }
    /// <summary>
    /// The four lists that start here belong to ShownPickups. Clearing or replacing one changes
    /// what its methods find later, and doesn't by itself remove scene objects from the street.
    /// </summary>
    public static ref List<SceneObject> Coin_PlacingList => ref Hero.Current.ShownPickups.Coins;
    public static ref List<SceneObject> missionObjInstanceList => ref Hero.Current.ShownPickups.MissionItems;
    public static ref List<SceneObject> splPowersInstanceList => ref Hero.Current.ShownPickups.PowerUpObjects;
    public static ref List<SceneObject> GlowInstanceList => ref Hero.Current.ShownPickups.Glows;
    public static void Load_splPowersObjectes() => Hero.Current.ShownPickups.CreatePowerUps();
    public static void load_CoinDatas() => Hero.Current.ShownPickups.CreateCoins();
    public static void loadAllAlphabetics() => Hero.Current.ShownPickups.CreateLetters();
    /// <summary>
    /// The list is passed on by value although the parameter is a ref, so the caller's variable
    /// still refers to the same list afterwards. The same holds for the other placing methods with
    /// a ref list.
    /// </summary>
    public static void splPowersPlacing(ref List<StreetObject> objData) => Hero.Current.ShownPickups.ShowPowerUps(objData);
    public static void splPowersobjDestruction() => Hero.Current.ShownPickups.HidePowerUps();
    public static void addGlow(Vector3 position, Vector3 rotation, float height) => Hero.Current.ShownPickups.AddGlow(position, rotation, height);
    public static void glowObjDestruction() => Hero.Current.ShownPickups.HideGlows();
    /// <summary>
    /// Selects the glow by its position, so the caller must pass the position of the glow and not
    /// that of the hero.
    /// </summary>
    public static void destroy_GlowObjBased_GivenPos(Vector3 pos) => Hero.Current.ShownPickups.HideGlowAt(pos);
    public static void CollectionItemPlacing(ref List<StreetObject> objData) => Hero.Current.ShownPickups.ShowMissionItems(objData);
    public static void collectionItemsDestruction() => Hero.Current.ShownPickups.HideMissionItems();
    public static void Rotate_CollectionItems_Coins() => Hero.Current.ShownPickups.VaryMissionCoinRotation();
    public static void wordPlacing(ref List<StreetObject> objData) => Hero.Current.ShownPickups.ShowLetters(objData);
    public static void Coin_Placing(ref List<StreetObject> objData) => Hero.Current.ShownPickups.ShowCoins(objData);
    public static void Coin_Destruction() => Hero.Current.ShownPickups.HideCoins();
    public static void Rotation_Coin() => Hero.Current.ShownPickups.VaryCoinRotation();
    public static void Change_CoinTexture(int idx) => Hero.Current.ShownPickups.SetCoinPictures(idx);

    // ---- placement/ObjectTemplates.cs and placement/ShownObstacles.cs

    private ref SceneObject GetThrowable(int objectId) => ref CollectionsMarshal.GetValueRefOrAddDefault(throwables, objectId, out _)!;
    /// <summary>
    /// Returns a reference to the dictionary's slot, which lets a caller assign the object
    /// directly. Even a read adds an entry with null when the id is missing, and the null-forgiving
    /// mark hides that from the compiler. Don't hold the reference while entries are added or
    /// removed: after the dictionary has grown, it may point to storage no longer in use.
    /// GetThrowable and GetItem work in the same way.
    /// </summary>
    private ref SceneObject GetBrokenThrowable(int objectId) => ref CollectionsMarshal.GetValueRefOrAddDefault(brokenThrowables, objectId, out _)!;
    /// <summary>
    /// Keyed by the kind of item instead of an object id, so two properties with the same kind
    /// would share one object.
    /// </summary>
    private ref SceneObject GetItem(CollectionItemType kind) => ref CollectionsMarshal.GetValueRefOrAddDefault(items, kind, out _)!;

    public static Vector3 tPos = new(300, -100, 300);
    /// <summary>
    /// Three copies of pool sizes, taken when the class is initialized. Writing them has no effect
    /// on the pools.
    /// </summary>
    public static int nObsCount = ShownObstacles.ObstaclePoolSize, nVehicleCount = ShownObstacles.VehiclePoolSize, SingleLane_nObsCount = AlleyObjects.PoolSize;
    /// <summary>
    /// The list of obstacles that ShownObstacles itself uses, not a snapshot. Changing it while
    /// looping over it throws, as with other lists.
    /// </summary>
    public static ref List<SceneObject> dynObjList => ref Hero.Current.ShownObstacles.Objects;
    /// <summary>
    /// Balls have the ids 500 to 503 and bottles 700 to 706, all in the one dictionary of
    /// throwables.
    /// </summary>
    public static ref SceneObject kick_BasketBall => ref Hero.Current.ObjectTemplates.GetThrowable(500);
    public static ref SceneObject kick_Football => ref Hero.Current.ObjectTemplates.GetThrowable(501);
    public static ref SceneObject kick_RugbyBall => ref Hero.Current.ObjectTemplates.GetThrowable(502);
    public static ref SceneObject kick_PlasticBall => ref Hero.Current.ObjectTemplates.GetThrowable(503);
    public static ref SceneObject Throw_Bottle => ref Hero.Current.ObjectTemplates.GetThrowable(700);
    public static ref SceneObject secondBottleThrow => ref Hero.Current.ObjectTemplates.GetThrowable(701);
    public static ref SceneObject thirdBottle => ref Hero.Current.ObjectTemplates.GetThrowable(702);
    public static ref SceneObject fourthBottle => ref Hero.Current.ObjectTemplates.GetThrowable(703);
    public static ref SceneObject fifthBottle => ref Hero.Current.ObjectTemplates.GetThrowable(704);
    public static ref SceneObject sixthBottle => ref Hero.Current.ObjectTemplates.GetThrowable(705);
    public static ref SceneObject seventhBottle => ref Hero.Current.ObjectTemplates.GetThrowable(706);
    /// <summary>
    /// A broken bottle has the id of the whole one but lies in a second dictionary. Id 702, for
    /// example, gives thirdBottle from throwables and thirdBottleCrack from brokenThrowables, so a
    /// new bottle needs an entry under the same id in both.
    /// </summary>
    public static ref SceneObject Throw_BottleCrackAnim => ref Hero.Current.ObjectTemplates.GetBrokenThrowable(700);
    public static ref SceneObject secondBottleCrack => ref Hero.Current.ObjectTemplates.GetBrokenThrowable(701);
    public static ref SceneObject thirdBottleCrack => ref Hero.Current.ObjectTemplates.GetBrokenThrowable(702);
    public static ref SceneObject fourthBottleCrack => ref Hero.Current.ObjectTemplates.GetBrokenThrowable(703);
    public static ref SceneObject fifthBottleCrack => ref Hero.Current.ObjectTemplates.GetBrokenThrowable(704);
    public static ref SceneObject sixthBottleCrack => ref Hero.Current.ObjectTemplates.GetBrokenThrowable(705);
    public static ref SceneObject seventhBottleCrack => ref Hero.Current.ObjectTemplates.GetBrokenThrowable(706);
    /// <summary>
    /// The kind decides which object is returned, and several property names don't match it: Chain
    /// is Pendant, Cooler is Sunglasses, Necklace is Carcanet, Necklace1 is Torc, and Necklace2 is
    /// Necklace.
    /// </summary>
    public static ref SceneObject coll_Diamond => ref Hero.Current.ObjectTemplates.GetItem(CollectionItemType.Diamond);
    public static ref SceneObject coll_Chain => ref Hero.Current.ObjectTemplates.GetItem(CollectionItemType.Pendant);
    public static ref SceneObject coll_Ring => ref Hero.Current.ObjectTemplates.GetItem(CollectionItemType.Ring);
    public static ref SceneObject coll_Hat => ref Hero.Current.ObjectTemplates.GetItem(CollectionItemType.Hat);
    public static ref SceneObject coll_Cooler => ref Hero.Current.ObjectTemplates.GetItem(CollectionItemType.Sunglasses);
    public static ref SceneObject coll_Necklace => ref Hero.Current.ObjectTemplates.GetItem(CollectionItemType.Carcanet);
    public static ref SceneObject coll_Necklace1 => ref Hero.Current.ObjectTemplates.GetItem(CollectionItemType.Torc);
    public static ref SceneObject coll_Necklace2 => ref Hero.Current.ObjectTemplates.GetItem(CollectionItemType.Necklace);
    /// <summary>
    /// From here to Glow_Spin the references lead to single fields of the current hero's
    /// ObjectTemplates, so they involve no dictionary and add no entries.
    /// </summary>
    public static ref SceneObject Bag => ref Hero.Current.ObjectTemplates.purse;
    public static ref SceneObject EndWall => ref Hero.Current.ObjectTemplates.gate;
    public static ref SceneObject SL_EndWall => ref Hero.Current.ObjectTemplates.alleyGate;
    public static ref SceneObject BB_DestinationArea => ref Hero.Current.ObjectTemplates.bringBackLight;
    public static ref SceneObject Glow_Spin => ref Hero.Current.ObjectTemplates.glow;
    /// <summary>
    /// Loading goes through the hero, not through ObjectTemplates or ShownObstacles directly.
    /// </summary>
    public static void objInstantiating() => Hero.Current.LoadStreetObjects();
    public static void objDestruction() => Hero.Current.ShownObstacles.Hide();
    public static void objPlaceAtRuntime(ref List<StreetObject> objData) => Hero.Current.ShownObstacles.Show(objData);
}
