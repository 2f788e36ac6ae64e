/*
 * Holds the strings by which the code refers to bones, prefabs, materials, sounds, tags and
 * layers, as compile-time constants without logic or state. The compiler can't compare a value
 * with the content, so a name must be changed on both sides together. A value that ends in a slash
 * or an underscore is only the beginning of a name, and the rest is appended to it. Spelling and
 * case belong to the value, even where the constant's own name differs.
 */
namespace Game;

/// <summary>Names that are used in the code and also in `content/`: bones, objects, tags, layers and paths.</summary>
public static partial class Constants
{
    // ---- Bones, as paths below the character

    internal const string LeftHandBonePath = "Body/hip/spine/chest/shoulder.L/upper_arm.L/forearm.L/hand.L";
    internal const string RightHandBonePath = "Body/hip/spine/chest/shoulder.R/upper_arm.R/forearm.R/hand.R";
    internal const string HeadTopBonePath = "Body/hip/spine/chest/neck/head/head_end";
    /// <summary>
    /// One step below RightHandBonePath. The path repeats every parent, so renaming or moving one
    /// bone above the hand invalidates both constants.
    /// </summary>
    internal const string RightHandEndBonePath = "Body/hip/spine/chest/shoulder.R/upper_arm.R/forearm.R/hand.R/hand.R_end";
    internal const string LeftHandEndBonePath = "Body/hip/spine/chest/shoulder.L/upper_arm.L/forearm.L/hand.L/hand.L_end";
    /// <summary>
    /// The hand and head paths start with this text but are separate literals, so a change here
    /// doesn't reach them.
    /// </summary>
    internal const string ChestBonePath = "Body/hip/spine/chest";
    internal const string RightThighBonePath = "Body/hip/thigh.R";
    internal const string LeftThighBonePath = "Body/hip/thigh.L";

    // ---- The hero and the companion

    internal const string HeroFacePathPrefix = "HeroMaterials/face/hero";
    internal const string HeroMaterialPathPrefix = "HeroMaterials/Materials/Hero_";
    /// <summary>
    /// A complete path, unlike the prefix above, and with a small "h": appending "Transparent" to
    /// HeroMaterialPathPrefix would give "Hero_Transparent", a different string.
    /// </summary>
    internal const string TransparentHeroMaterialPath = "HeroMaterials/Materials/hero_Transparent";
    internal const string HeroPrefabPathPrefix = "HeroMaterials/Hero_";
    internal const string LowDetailHeroPrefabPathPrefix = "HeroMaterials/low/Hero_";
    internal const string HeroAnimationControllerPath = "Controller/Hero";
    internal const string CompanionAnimationControllerPath = "Controller/Heroine";

    // ---- Robbers and other runners

    internal const string RobberAnimationControllerPath = "Controller/AIPlayerCtrlr";
    internal const string AttackerAnimationControllerPath = "Controller/Surprise_playerController";
    internal const string RobberPrefabFolder = "AIPlayer/low/";
    internal const string RobberFacePathPrefix = "AIPlayer/Materials/Faces/AIPlayer";
    internal const string PorterPrefabFolder = "SingleLaneObjects/Characters/";

    // ---- Other content

    internal const string StaticObjectScenePathPrefix = "StaticObjects/";
    internal const string LetterPrefabFolder = "Objects/Letters/";
    internal const string ObjectTextureFolder = "Objects/Materials/Texture/";
    internal const string SoundFolder = "Audio/";
    internal const string CoinSoundPathPrefix = "Audio/CoinSounds/Coin_";

    // ---- Tags, by which the rules distinguish objects

    internal const string HeroTagPrefix = "Hero_";
    internal const string BringBackItemTag = "BB_Items";
    internal const string PlayerTag = "Player";
    internal const string EndGateTag = "MissionFailedGate";
    internal const string BottleTag = "ThrowObj";
    /// <summary>
    /// Compare this tag as a whole. "Obj" is also contained in "ThrowObj", "KickObj" and the alley
    /// tags, so a search for part of the text would take a bottle or a ball for an obstacle.
    /// </summary>
    internal const string ObstacleTag = "Obj";
    internal const string BallTag = "KickObj";
    internal const string CoinTag = "Coin";
    internal const string LetterTag = "Letters";
    internal const string PickupGlowTag = "Glow";
    internal const string PowerUpTag = "SplPowers";
    internal const string StolenBagTag = "Bag";
    internal const string FinishTag = "Finish";
    internal const string AlleyWallObjectTag = "SingleLaneAIObj";
    internal const string CollectionItemTag = "CollectionItems";
    internal const string AlleyObstacleTag = "SingleLaneHeroObj";
    internal const string PorterTag = "SingleLanePassingObj";
    /// <summary>
    /// Differs from PorterTag only by the letters "AI" in the middle.
    /// </summary>
    internal const string CarriedBoxTriggerTag = "SingleLaneAIPassingObj";

    // ---- Layers

    internal const string CollisionLayerName = "CollsionCheck";
    internal const string CharacterLayerName = "Characters";

    // ---- Objects and states

    internal const string HeroNamePrefix = "Hero_";
    /// <summary>
    /// Doesn't start with HeroNamePrefix, because that ends in an underscore: a test for "Hero_"
    /// accepts "Hero_1" but not "Heroine".
    /// </summary>
    internal const string CompanionObjectName = "Heroine";
    internal const string PitLidNameSuffix = "Cap";
    internal const string RobberNamePrefix = "AIPlayer";
    /// <summary>
    /// This is a tag, although it stands among the object names.
    /// </summary>
    internal const string AttackerTag = "SurpriseAIPlayer";
    internal const string RobberHitAnimationStateName = "Attacked";
    internal const string IntroCameraTargetName = "CamIntroTarget";
    internal const string StolenBagObjectName = "EndlessBag";
    internal const string WristObjectName = "AIWRIST";
    internal const string PorterNamePrefix = "SingleLaneChar";
}
