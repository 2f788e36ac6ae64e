/*
 * Collects the strings that tie the code to the content: bone paths, animation controllers,
 * pictures, fonts, tags, layers and object names. They are compile-time constants, so nothing has
 * to be loaded or called before they are used. A mismatch with the content doesn't show when the
 * code is built, only when a name is looked up in the game. Constants with a prefix or folder in
 * their name need an ending from the caller, while the bone, controller, picture and font paths
 * are complete.
 */
namespace Game;

/// <summary>Names that are used in the code and also in `content/`: bones, objects, tags, layers and paths.</summary>
public static partial class Constants
{
    // ---- Bones, as paths below the character

    internal const string LeftHandBonePath = "Body/hip/spine/chest/shoulder.L/upper_arm.L/forearm.L/hand.L";
    internal const string RightHandBonePath = "Body/hip/spine/chest/shoulder.R/upper_arm.R/forearm.R/hand.R";
    /// <summary>
    /// Goes through neck and head, which branch off at the chest beside the two shoulders.
    /// </summary>
    internal const string HeadEndBonePath = "Body/hip/spine/chest/neck/head/head_end";
    internal const string RightHandEndBonePath = "Body/hip/spine/chest/shoulder.R/upper_arm.R/forearm.R/hand.R/hand.R_end";
    internal const string LeftHandEndBonePath = "Body/hip/spine/chest/shoulder.L/upper_arm.L/forearm.L/hand.L/hand.L_end";
    internal const string ChestBonePath = "Body/hip/spine/chest";
    internal const string RightThighBonePath = "Body/hip/thigh.R";
    internal const string LeftThighBonePath = "Body/hip/thigh.L";

    // ---- The hero and the heroine

    internal const string HeroFacePathPrefix = "HeroMaterials/face/hero";
    internal const string HeroMaterialPathPrefix = "HeroMaterials/Materials/Hero_";
    internal const string TransparentHeroMaterialPath = "HeroMaterials/Materials/hero_Transparent";
    internal const string HeroPrefabPathPrefix = "HeroMaterials/Hero_";
    /// <summary>
    /// Differs from HeroPrefabPathPrefix only by the folder "low", so the same ending selects the
    /// same hero in both: 3 gives "HeroMaterials/Hero_3" and "HeroMaterials/low/Hero_3".
    /// </summary>
    internal const string LowDetailHeroPrefabPathPrefix = "HeroMaterials/low/Hero_";
    internal const string HeroControllerPath = "Controller/Hero";
    internal const string HeroineControllerPath = "Controller/Heroine";
    internal const string MenuControllerPath = "Controller/Anim_menu";
    /// <summary>
    /// The spelling "Contoller" is part of the path; correcting it here alone would make the path
    /// differ from the content.
    /// </summary>
    internal const string ResultFigureControllerPath = "Controller/GUI_Char_Contoller";

    // ---- Robbers and other runners

    internal const string RobberControllerPath = "Controller/AIPlayerCtrlr";
    internal const string AttackerControllerPath = "Controller/Surprise_playerController";
    internal const string RobberPrefabFolder = "AIPlayer/low/";
    internal const string RobberFacePathPrefix = "AIPlayer/Materials/Faces/AIPlayer";
    internal const string PorterPrefabFolder = "SingleLaneObjects/Characters/";

    // ---- Other content

    internal const string FixedObjectsPath = "StaticObjects/";
    /// <summary>
    /// The slash at the end is included, so the caller appends the bare name; a second slash would
    /// give a different path.
    /// </summary>
    internal const string LetterPrefabFolder = "Objects/Letters/";
    internal const string CollectionItemPictureFolder = "Images/CollectionItems/";
    internal const string ObjectTextureFolder = "Objects/Materials/Texture/";
    internal const string SoundFolder = "Audio/";
    /// <summary>
    /// Lies inside SoundFolder but already contains it, so it must not be appended to that folder:
    /// the result would begin with "Audio/Audio/".
    /// </summary>
    internal const string CoinSoundPathPrefix = "Audio/CoinSounds/Coin_";
    internal const string DefaultProfilePicturePath = "New_UI/default_fb";
    internal const string BottlePicturePath = "Images/UI/Bottle";
    internal const string BallPicturePath = "Images/UI/Ball";
    internal const string JumpPicturePath = "Images/UI/jump";
    internal const string SlidePicturePath = "Images/UI/slide";

    // ---- Fonts

    internal const string TitanOneFontPath = "Fonts/TitanOne-Regular";
    internal const string NunitoBoldFontPath = "Fonts/Nunito-Bold";

    // ---- Tags, by which the rules distinguish objects

    internal const string HeroTagPrefix = "Hero_";
    internal const string BringBackItemTag = "BB_Items";
    /// <summary>
    /// Both "AIPlayer" and "SurpriseAIPlayer" end in this word, so only a comparison of the whole
    /// tag tells the player from robbers and attackers.
    /// </summary>
    internal const string PlayerTag = "Player";
    internal const string EndGateTag = "MissionFailedGate";
    internal const string BottleTag = "ThrowObj";
    internal const string ObstacleTag = "Obj";
    internal const string BallTag = "KickObj";
    internal const string CoinTag = "Coin";
    internal const string LetterTag = "Letters";
    internal const string GlowTag = "Glow";
    internal const string PowerUpTag = "SplPowers";
    /// <summary>
    /// The tag of the bag, not its object name, which is BagName with the value "EndlessBag". The
    /// two can't replace each other in a lookup.
    /// </summary>
    internal const string BagTag = "Bag";
    internal const string FinishTag = "Finish";
    internal const string WallObjectTag = "SingleLaneAIObj";
    internal const string CollectionItemTag = "CollectionItems";
    internal const string AlleyObstacleTag = "SingleLaneHeroObj";
    internal const string PorterTag = "SingleLanePassingObj";
    internal const string CarriedBoxTriggerTag = "SingleLaneAIPassingObj";

    // ---- Layers

    internal const string CollisionLayer = "CollsionCheck";
    /// <summary>
    /// A layer name, to be looked up as text; the digit at its start is not a layer number.
    /// </summary>
    internal const string ResultFigureLayer = "3DUI";
    internal const string CharacterLayer = "Characters";
    internal const string CharacterMenuLayer = "selection";

    // ---- Objects and states

    internal const string HeroNamePrefix = "Hero_";
    internal const string HeroineName = "Heroine";
    internal const string PitLidSuffix = "Cap";
    internal const string RobberNamePrefix = "AIPlayer";
    /// <summary>
    /// Contains RobberNamePrefix but doesn't start with it, so a test of the beginning keeps the
    /// two apart and a test for containing it doesn't.
    /// </summary>
    internal const string AttackerTag = "SurpriseAIPlayer";
    internal const string RobberHitStateName = "Attacked";
    internal const string IntroCameraTargetName = "CamIntroTarget";
    internal const string BagName = "EndlessBag";
    internal const string WristName = "AIWRIST";
    internal const string PorterNamePrefix = "SingleLaneChar";
}
