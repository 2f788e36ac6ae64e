using Engine;

namespace Game;

// Pictures of power-ups, rewards, goals and faces, which several displays and dialogs show.
public sealed partial class QEL_Hero
{
    private const string IconFolder = "Images/UI/";

    public Picture? Coin_Img = LoadIcon("Coin"), Coin_2X_Img = LoadIcon("coin_2x_Store"), Coin_3X_Img = LoadIcon("coin_3x_Store");
    public Picture? Magnet_Img = LoadIcon("magnet"), Shield_Img = LoadIcon("invisible"), MedkitPlus_Img = LoadIcon("MedPlus"), MedBox_Img = LoadIcon("MedKit");
    public Picture? SpeedInc_Img = LoadIcon("SpeedInc"), SpeedDec_Img = LoadIcon("SpeedDec");
    public Picture? Life_Img = LoadIcon("Life"), Key_Img = LoadIcon("Key"), LuckyWheel_Img = Content.LoadPicture("UI/wheel");

    /// <summary>The pictures of items to collect. The index is a value of <see cref="CollectionItemTypes"/>.</summary>
    public Picture?[] CanvasCollectionImg =
        [.. Enum.GetValues<CollectionItemTypes>().Select(static kind => Content.LoadPicture(QEL_Constants.Path_CollectionItemsImages + (int)kind))];

    private static Picture? LoadIcon(string name) => Content.LoadPicture(IconFolder + name);

    // The pictures of the balls to kick and of the objects to throw, in the order of their numbers.
    public Picture?[] BallTypeSprites = [.. Enumerable.Range(500, 4).Select(static ball => LoadIcon($"Ball_{ball}"))];
    public Picture?[] BottleTypeSprites = [.. Enumerable.Range(700, 7).Select(static bottle => LoadIcon($"Bottle_{bottle}"))];

    public Picture? Bottle_Img = LoadIcon("Bottle"), Ball_Img = LoadIcon("Ball"), Jump_Img = LoadIcon("jump"), Slide_Img = LoadIcon("slide");
    public Picture? LearnToChase_Img = Content.LoadPicture("UI/learn_chase"), WordFind_Img = Content.LoadPicture("UI/word_find");

    internal void LoadFacePictures()
    {
        enemyFaceSprite = Array.ConvertAll(QEL_Constants.AIPlayer_FacePicx, Content.LoadPicture);
        heroFaceSprites = Array.ConvertAll(QEL_Constants.Hero_FacePicx, Content.LoadPicture);
    }
}
