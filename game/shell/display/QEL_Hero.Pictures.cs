using Engine;

namespace Game;

// Pictures that several panels show: power-ups, rewards, goals and faces.
public sealed partial class QEL_Hero
{
    private const string IconFolder = "Images/UI/";

    public Picture? Coin_Img = LoadIcon("Coin"), Coin_2X_Img = LoadIcon("coin_2x_Store"), Coin_3X_Img = LoadIcon("coin_3x_Store");
    public Picture? Magnet_Img = LoadIcon("magnet"), Shield_Img = LoadIcon("invisible"), MedkitPlus_Img = LoadIcon("MedPlus"), MedBox_Img = LoadIcon("MedKit");
    public Picture? SpeedInc_Img = LoadIcon("SpeedInc"), SpeedDec_Img = LoadIcon("SpeedDec");
    public Picture? Life_Img = LoadIcon("Life"), Key_Img = LoadIcon("Key"), LuckyWheel_Img = Content.LoadPicture("UI/wheel");

    /// <summary>The pictures of the items that the hero collects in missions. The index is a <see cref="CollectionItemTypes"/>.</summary>
    public Picture?[] CanvasCollectionImg =
        [.. Enum.GetValues<CollectionItemTypes>().Select(static kind => Content.LoadPicture(QEL_Constants.Path_CollectionItemsImages + (int)kind))];

    private static Picture? LoadIcon(string name) => Content.LoadPicture(IconFolder + name);

    // The pictures of the balls that the hero can kick (numbers 500 to 503), and of the objects that he can throw (numbers 700 to 706).
    public Picture?[] BallTypeSprites = [.. Enumerable.Range(500, 4).Select(static ballNumber => LoadIcon($"Ball_{ballNumber}"))];
    public Picture?[] BottleTypeSprites = [.. Enumerable.Range(700, 7).Select(static objectNumber => LoadIcon($"Bottle_{objectNumber}"))];

    public Picture? Bottle_Img = LoadIcon("Bottle"), Ball_Img = LoadIcon("Ball"), Jump_Img = LoadIcon("jump"), Slide_Img = LoadIcon("slide");
    public Picture? LearnToChase_Img = Content.LoadPicture("UI/learn_chase"), WordFind_Img = Content.LoadPicture("UI/word_find");

    internal void LoadFacePictures()
    {
        enemyFaceSprite = Array.ConvertAll(QEL_Constants.AIPlayer_FacePicx, Content.LoadPicture);
        heroFaceSprites = Array.ConvertAll(QEL_Constants.Hero_FacePicx, Content.LoadPicture);
    }
}
