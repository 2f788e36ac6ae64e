using System.Numerics;
using Engine;

namespace Game;

public static partial class StreetObjectPool
{
    private static SceneObject? suitcase;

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

    public static int cnt_Single_Lane_Ladder { get => CountUsedCopies(Hero.Current.AlleyObjects.Ladders); set { } }
    public static int cnt_Single_Lane_Box { get => CountUsedCopies(Hero.Current.AlleyObjects.Boxes); set { } }
    public static int cnt_Single_Lane_Pipe { get => CountUsedCopies(Hero.Current.AlleyObjects.Planks); set { } }
    public static int cnt_Single_Lane_Pipe_Bamboo { get => CountUsedCopies(Hero.Current.AlleyObjects.BambooPoles); set { } }
    public static int cnt_Single_Lane_Barrel { get => CountUsedCopies(Hero.Current.AlleyObjects.Barrels); set { } }

    public static SceneObject Suitcase => suitcase is { IsDestroyed: false } ? suitcase : suitcase = SetCollisionLayer(CreateUnusedObject("Objects/suitcase"));

    private static SceneObject[] CopiesOf(int id) => obstaclePools.GetValueOrDefault(id) ?? [];

    private static int CountUsedCopies(SceneObject[] copies) => copies.Count(static copy => copy.Parent is not null);

    // ---- placement/AlleyObjects.cs

    public static ref SceneObject[] _Single_Lane_Ladder => ref Hero.Current.AlleyObjects.Ladders;
    public static ref SceneObject[] _Single_Lane_Box => ref Hero.Current.AlleyObjects.Boxes;
    public static ref SceneObject[] _Single_Lane_Pipe => ref Hero.Current.AlleyObjects.Planks;
    public static ref SceneObject[] _Single_Lane_Pipe_Bamboo => ref Hero.Current.AlleyObjects.BambooPoles;
    public static ref SceneObject[] _Single_Lane_Barrel => ref Hero.Current.AlleyObjects.Barrels;
    public static ref SceneObject[] _Single_Lane_HandBox_Drop => ref Hero.Current.AlleyObjects.DroppedBoxes;
    public static ref SceneObject[] _Single_Lane_HandBox_Lift => ref Hero.Current.AlleyObjects.LiftedBoxes;
    public static ref int cnt_Single_Lane_HandBox_Drop => ref Hero.Current.AlleyObjects.NextDroppedBoxIndex;
    public static ref int cnt_Single_Lane_HandBox_Lift => ref Hero.Current.AlleyObjects.NextLiftedBoxIndex;
    public static ref int passingPlayerID => ref Hero.Current.AlleyObjects.LastPorterIndex;
    public static ref int receivingPlayerID => ref Hero.Current.AlleyObjects.LastPorterIndex;
    public static string[] PassingClips { get => Hero.Current.AlleyObjects.PassingClips; set => Hero.Current.AlleyObjects.PassingClips = value; }
    public static string[] ReceivingClips { get => Hero.Current.AlleyObjects.ReceivingClips; set => Hero.Current.AlleyObjects.ReceivingClips = value; }
    public static string[] IdleClips { get => Hero.Current.AlleyObjects.IdleClips; set => Hero.Current.AlleyObjects.IdleClips = value; }
    public static void PlaceSingleLaneDynaObjects(SceneObject GO) => Hero.Current.AlleyObjects.PlaceWallObject(GO);
    public static void PlaceSinglePassingObstacle(SceneObject GO) => Hero.Current.AlleyObjects.PlacePorters(GO);
    public static void ResetPassingPosition(SceneObject GO) => AlleyObjects.RemovePorters(GO);
    public static void removePassingObjFromHands(SceneObject character) => AlleyObjects.RemoveBoxesFromHands(character);
    public static void HideSingleLaneObstacles() => Hero.Current.AlleyObjects.HideObjectsInHeroAlley();

    // ---- placement/StreetObjectPool.Pickups.cs

    public static ref SceneObject spl_MagnetYellow => ref magnetTemplate;
    public static ref SceneObject spl_PotionGreen => ref smallHealthTemplate;
    public static ref SceneObject spl_PotionBig => ref healthKitTemplate;
    public static ref SceneObject spl_Coin_2x => ref doubleCoinsTemplate;
    public static ref SceneObject spl_Coin_3x => ref tripleCoinsTemplate;
    public static ref SceneObject spl_Bomb => ref bombTemplate;
    public static ref SceneObject spl_Trap => ref trapTemplate;
    public static ref SceneObject spl_Auto => ref shieldTemplate;
    public static ref SceneObject spl_SpdInc => ref speedUpTemplate;
    public static ref SceneObject spl_SpdDec => ref speedDownTemplate;
    public static ref SceneObject coin => ref coinTemplate;
    public static ref SceneObject coin_2x => ref coin2xTemplate;
    public static ref SceneObject coin_3x => ref coin3xTemplate;
    public static ref SceneObject Anim_coin => ref FlyingCoinTemplate;
    public static ref SceneObject Anim_coin_2x => ref FlyingCoin2xTemplate;
    public static ref SceneObject Anim_coin_3x => ref FlyingCoin3xTemplate;
    public static int nCoinCount = CoinPoolSize;
    public static ref SceneObject[] _Coins => ref coinPool;
    public static int[] Alphabetics { get => field ??= [.. Enumerable.Range('A', 26)]; set; }
    public static ref List<SceneObject> Coin_PlacingList => ref ShownCoins;
    public static ref List<SceneObject> missionObjInstanceList => ref ShownMissionItems;
    public static ref List<SceneObject> splPowersInstanceList => ref ShownPowerUps;
    public static ref List<SceneObject> GlowInstanceList => ref ShownGlows;
    public static void Load_splPowersObjectes() => LoadPowerUps();
    public static void load_CoinDatas() => LoadCoins();
    public static void loadAllAlphabetics() => LoadLetters();
    public static void splPowersPlacing(ref List<StreetObject> objData) => ShowPowerUps(objData);
    public static void splPowersobjDestruction() => HidePowerUps();
    public static void addGlow(Vector3 position, Vector3 rotation, float height) => ShowGlow(position, rotation, height);
    public static void glowObjDestruction() => HideGlows();
    public static void destroy_GlowObjBased_GivenPos(Vector3 pos) => HideGlowAt(pos);
    public static void CollectionItemPlacing(ref List<StreetObject> objData) => ShowMissionItems(objData);
    public static void collectionItemsDestruction() => HideMissionItems();
    public static void Rotate_CollectionItems_Coins() => VaryMissionCoinRotation();
    public static void wordPlacing(ref List<StreetObject> objData) => ShowLetters(objData);
    public static void Coin_Placing(ref List<StreetObject> objData) => ShowCoins(objData);
    public static void Coin_Destruction() => HideCoins();
    public static void Rotation_Coin() => VaryCoinRotation();
    public static void Change_CoinTexture(int idx) => SetCoinPictures(idx);

    // ---- placement/StreetObjectPool.cs

    public static Vector3 tPos = new(300, -100, 300);
    public static int nObsCount = ObstaclePoolSize, nVehicleCount = VehiclePoolSize, SingleLane_nObsCount = AlleyObjects.PoolSize;
    public static ref List<SceneObject> dynObjList => ref ShownObstacles;
    public static ref SceneObject kick_BasketBall => ref basketballTemplate;
    public static ref SceneObject kick_Football => ref footballTemplate;
    public static ref SceneObject kick_RugbyBall => ref rugbyBallTemplate;
    public static ref SceneObject kick_PlasticBall => ref plasticBallTemplate;
    public static ref SceneObject Throw_Bottle => ref BottleTemplate;
    public static ref SceneObject secondBottleThrow => ref YellowBottleTemplate;
    public static ref SceneObject thirdBottle => ref VioletBottleTemplate;
    public static ref SceneObject fourthBottle => ref BowlingPinTemplate;
    public static ref SceneObject fifthBottle => ref vaseTemplate;
    public static ref SceneObject sixthBottle => ref plungerTemplate;
    public static ref SceneObject seventhBottle => ref malletTemplate;
    public static ref SceneObject Throw_BottleCrackAnim => ref BrokenBottleTemplate;
    public static ref SceneObject secondBottleCrack => ref BrokenYellowBottleTemplate;
    public static ref SceneObject thirdBottleCrack => ref BrokenVioletBottleTemplate;
    public static ref SceneObject fourthBottleCrack => ref BrokenBowlingPinTemplate;
    public static ref SceneObject fifthBottleCrack => ref BrokenVaseTemplate;
    public static ref SceneObject sixthBottleCrack => ref BrokenPlungerTemplate;
    public static ref SceneObject seventhBottleCrack => ref BrokenMalletTemplate;
    public static ref SceneObject coll_Diamond => ref DiamondTemplate;
    public static ref SceneObject coll_Chain => ref PendantTemplate;
    public static ref SceneObject coll_Ring => ref RingTemplate;
    public static ref SceneObject coll_Hat => ref HatTemplate;
    public static ref SceneObject coll_Cooler => ref SunglassesTemplate;
    public static ref SceneObject coll_Necklace => ref CarcanetTemplate;
    public static ref SceneObject coll_Necklace1 => ref TorcTemplate;
    public static ref SceneObject coll_Necklace2 => ref NecklaceTemplate;
    public static ref SceneObject Bag => ref BagTemplate;
    public static ref SceneObject EndWall => ref GateTemplate;
    public static ref SceneObject SL_EndWall => ref AlleyGateTemplate;
    public static ref SceneObject BB_DestinationArea => ref BringBackLightTemplate;
    public static ref SceneObject Glow_Spin => ref GlowTemplate;
    public static void objInstantiating() => LoadObjects(Hero.Current.AlleyObjects);
    public static void objDestruction() => HideObstacles();
    public static void objPlaceAtRuntime(ref List<StreetObject> objData) => ShowObstacles(objData);
}
