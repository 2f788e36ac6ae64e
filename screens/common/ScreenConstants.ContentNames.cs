namespace Game;

/// <summary>Names that are used in the screens and also in `content/`: animation controllers, pictures, fonts and layers.</summary>
internal static partial class ScreenConstants
{
    // ---- Animation controllers

    internal const string MenuCharacterAnimationControllerPath = "Controller/Anim_menu";
    internal const string ResultScreenCharacterAnimationControllerPath = "Controller/GUI_Char_Contoller";

    // ---- Pictures

    internal const string CollectionItemPictureFolder = "Images/CollectionItems/";
    internal const string DefaultProfilePicturePath = "New_UI/default_fb";
    internal const string BottlePicturePath = "Images/UI/Bottle";
    internal const string BallPicturePath = "Images/UI/Ball";
    internal const string JumpPicturePath = "Images/UI/jump";
    internal const string SlidePicturePath = "Images/UI/slide";

    // ---- Fonts

    internal const string TitanOneFontPath = "Fonts/TitanOne-Regular";

    // ---- Layers

    internal const string ResultScreenCharacterLayerName = "3DUI";
    internal const string CharacterMenuLayerName = "selection";
}
