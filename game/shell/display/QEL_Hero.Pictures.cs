using Engine;

namespace Game;

// Pictures of power-ups, rewards, goals and faces, which several displays and dialogs show.
public sealed partial class QEL_Hero
{
    private const string IconFolder = "Images/UI/";

    public Picture? Coin_Img = Icon("Coin"), Coin_2X_Img = Icon("coin_2x_Store"), Coin_3X_Img = Icon("coin_3x_Store");
    public Picture? Magnet_Img = Icon("magnet"), Shield_Img = Icon("invisible"), MedkitPlus_Img = Icon("MedPlus"), MedBox_Img = Icon("MedKit");
    public Picture? SpeedInc_Img = Icon("SpeedInc"), SpeedDec_Img = Icon("SpeedDec");
    public Picture? Life_Img = Icon("Life"), Key_Img = Icon("Key"), LuckyWheel_Img = Content.LoadPicture("UI/wheel");

    /// <summary>The pictures of items to collect. The index is a value of <see cref="CollectionItemTypes"/>.</summary>
    public Picture?[] CanvasCollectionImg =
        [.. Enum.GetValues<CollectionItemTypes>().Select(static kind => Content.LoadPicture(QEL_Constants.Path_CollectionItemsImages + (int)kind))];

    private static Picture? Icon(string name) => Content.LoadPicture(IconFolder + name);

    // The pictures of the balls to kick and of the objects to throw, in the order of their numbers.
    public Picture?[] BallTypeSprites = [.. Enumerable.Range(500, 4).Select(static ball => Icon($"Ball_{ball}"))];
    public Picture?[] BottleTypeSprites = [.. Enumerable.Range(700, 7).Select(static bottle => Icon($"Bottle_{bottle}"))];

    public Picture? Bottle_Img = Icon("Bottle"), Ball_Img = Icon("Ball"), Jump_Img = Icon("jump"), Slide_Img = Icon("slide");
    public Picture? LearnToChase_Img = Content.LoadPicture("UI/learn_chase"), WordFind_Img = Content.LoadPicture("UI/word_find");

    internal void loadFaces()
    {
        enemyFaceSprite = Array.ConvertAll(QEL_Constants.AIPlayer_FacePicx, Content.LoadPicture);
        heroFaceSprites = Array.ConvertAll(QEL_Constants.Hero_FacePicx, Content.LoadPicture);
    }
}
