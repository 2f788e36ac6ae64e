namespace Game;

/// <summary>Names that are used in the code and also in `content/`: bones, objects, tags, layers and paths.</summary>
public static partial class QEL_Constants
{
    // ---- Bones, as paths below the character

    public const string Path_AIPlayerWrist_Left = "Body/hip/spine/chest/shoulder.L/upper_arm.L/forearm.L/hand.L";
    public const string Path_AIPlayerWrist_Right = "Body/hip/spine/chest/shoulder.R/upper_arm.R/forearm.R/hand.R";
    public const string Path_AIPlayer_Head = "Body/hip/spine/chest/neck/head/head_end";
    public const string Path_Hero_Wrist = "Body/hip/spine/chest/shoulder.R/upper_arm.R/forearm.R/hand.R/hand.R_end";
    public const string Path_Hero_Wrist_Left = "Body/hip/spine/chest/shoulder.L/upper_arm.L/forearm.L/hand.L/hand.L_end";
    public const string Path_Hero_Chest = "Body/hip/spine/chest";
    public const string Path_Hero_thingR = "Body/hip/thigh.R";
    public const string Path_Hero_thingL = "Body/hip/thigh.L";

    // ---- The hero and the heroine

    public const string Path_HeroFace = "HeroMaterials/face/hero";
    public const string Path_HeroMaterials = "HeroMaterials/Materials/Hero_";
    public const string Path_HeroMat_Transparent = "HeroMaterials/Materials/hero_Transparent";
    public const string Path_Hero_Prefab = "HeroMaterials/Hero_";
    public const string Path_Hero_Prefab_Low = "HeroMaterials/low/Hero_";
    public const string Path_Controller_Hero = "Controller/Hero";
    public const string Path_Controller_Heroine = "Controller/Heroine";
    public const string Path_Controller_Menu = "Controller/Anim_menu";
    public const string Path_Controller_3DUI = "Controller/GUI_Char_Contoller";

    // ---- Robbers and other runners

    public const string Path_Controller_AIPlayer = "Controller/AIPlayerCtrlr";
    public const string Path_Controller_SurpriseAIPlayer = "Controller/Surprise_playerController";
    public const string Path_AIPlayerModels_Low = "AIPlayer/low/";
    public const string Path_AIPlayerFace = "AIPlayer/Materials/Faces/AIPlayer";
    public const string Path_SingleLanePlayerModels = "SingleLaneObjects/Characters/";

    // ---- Other content

    public const string Path_StaticObjString = "StaticObjects/";
    public const string Path_Alphabetics = "Objects/Letters/";
    public const string Path_CollectionItemsImages = "Images/CollectionItems/";
    public const string Path_ObjTextures = "Objects/Materials/Texture/";
    public const string AudioClipsPath = "Audio/";
    public const string AudioClipsPath_Coins = "Audio/CoinSounds/Coin_";
    public const string defaultFB = "New_UI/default_fb";
    public const string _Bottle = "Images/UI/Bottle";
    public const string _Ball = "Images/UI/Ball";
    public const string _Jump = "Images/UI/jump";
    public const string _Slide = "Images/UI/slide";

    // ---- Fonts

    public const string Font_TitanOne = "Fonts/TitanOne-Regular";
    public const string Font_Nunito_Bold = "Fonts/Nunito-Bold";

    // ---- Tags, by which the rules distinguish objects

    public const string Tag_Hero = "Hero_";
    public const string Tag_BB_Item = "BB_Items";
    public const string Tag_Player = "Player";
    public const string Tag_MissionFailedGate = "MissionFailedGate";
    public const string Tag_ThrowObj = "ThrowObj";
    public const string Tag_DynamicObj = "Obj";
    public const string Tag_KickObj = "KickObj";
    public const string Tag_Coin = "Coin";
    public const string Tag_Letter = "Letters";
    public const string Tag_Glow = "Glow";
    public const string Tag_SplPowers = "SplPowers";
    public const string Tag_Bag = "Bag";
    public const string Tag_Finish = "Finish";
    public const string Tag_SingleLaneAIObj = "SingleLaneAIObj";
    public const string Tag_CollectionObj = "CollectionItems";
    public const string Tag_SingleLaneHeroObj = "SingleLaneHeroObj";
    public const string Tag_SingleLanePassingObj = "SingleLanePassingObj";
    public const string Tag_SingleLaneAIPassingObj = "SingleLaneAIPassingObj";

    // ---- Layers

    public const string layer_CollisionCheck = "CollsionCheck";
    public const string layer_3DUI = "3DUI";
    public const string layer_Characters = "Characters";
    public const string layer_selection = "selection";

    // ---- Objects and states

    public const string Hero_String = "Hero_";
    public const string Heroine_String = "Heroine";
    public const string Cap = "Cap";
    public const string AIPlayerString = "AIPlayer";
    public const string SurpriseAIplayer = "SurpriseAIPlayer";
    public const string AI_AttackedState = "Attacked";
    public const string CamIntroTarget = "CamIntroTarget";
    public const string EndlessBag = "EndlessBag";
    public const string String_AIWrist = "AIWRIST";
    public const string SingleLaneChar = "SingleLaneChar";
}
