using Engine;

namespace Game;

// Pictures that several panels show: power-ups, rewards, goals and faces.
public sealed partial class Hero
{
    private const string IconFolder = "Images/UI/";

    internal static string[] RobberFacePaths = new string[10], HeroFacePaths = new string[13];
    internal static string[] CollectionItemPicturePaths = null!, BringBackItemPicturePaths = null!;
    internal static Picture[] BringBackItemPictures = null!;

    public Picture? CoinIcon = LoadIcon("Coin");
    public Picture? LifeIcon = LoadIcon("Life"), KeyIcon = LoadIcon("Key"), LuckyWheelIcon = Content.LoadPicture("UI/wheel");

    /// <summary>The icons of the power-ups, in the order of <see cref="PowerUpKind"/>. Bombs and traps have none.</summary>
    private readonly Picture?[] powerUpIcons =
    [
        LoadIcon("magnet"), LoadIcon("MedPlus"), LoadIcon("MedKit"), LoadIcon("coin_2x_Store"), LoadIcon("coin_3x_Store"),
        null, null, LoadIcon("invisible"), LoadIcon("SpeedInc"), LoadIcon("SpeedDec"),
    ];

    internal Picture? GetPowerUpIcon(PowerUpKind kind) => powerUpIcons[kind - PowerUpKind.Magnet];

    /// <summary>The picture of the items that the current mission asks for.</summary>
    internal Picture? GoalItemPicture => ItemPictures[(int)Mission.CollectionItemType];

    /// <summary>The picture of what the hero has to collect, kick, throw, jump over or slide under in the current mission or lesson.</summary>
    internal Picture? GoalPicture => LevelIndex switch
    {
        Lesson.ThrowIndex when IsInLesson => BottleIcon,
        Lesson.KickIndex when IsInLesson => BallIcon,
        _ => CurrentChallenge switch
        {
            null => GoalItemPicture,
            ChallengeType.Kick => BallPictures[RequestedThrowables.BallKind],
            ChallengeType.Throw => ThrowablePictures[RequestedThrowables.BottleKind],
            ChallengeType.Slide => SlideIcon,
            _ => JumpIcon,
        },
    };

    /// <summary>The pictures of the items that the hero collects in missions. The index is a <see cref="CollectionItemType"/>.</summary>
    public Picture?[] ItemPictures =
        [.. Enum.GetValues<CollectionItemType>().Select(static kind => Content.LoadPicture(Constants.CollectionItemPictureFolder + (int)kind))];

    private static Picture? LoadIcon(string name) => Content.LoadPicture(IconFolder + name);

    // The pictures of the balls that the hero can kick (numbers 500 to 503), and of the objects that he can throw (numbers 700 to 706).
    public Picture?[] BallPictures = [.. Enumerable.Range(500, 4).Select(static ballNumber => LoadIcon($"Ball_{ballNumber}"))];
    public Picture?[] ThrowablePictures = [.. Enumerable.Range(700, 7).Select(static objectNumber => LoadIcon($"Bottle_{objectNumber}"))];

    public Picture? BottleIcon = LoadIcon("Bottle"), BallIcon = LoadIcon("Ball"), JumpIcon = LoadIcon("jump"), SlideIcon = LoadIcon("slide");
    public Picture? ChaseIcon = Content.LoadPicture("UI/learn_chase");
    public Picture? WordIcon = Content.LoadPicture("UI/word_find");

    internal void LoadFacePictures()
    {
        Robbers.LoadFaces(RobberFacePaths);
        Characters.LoadFaces(HeroFacePaths);
    }
}
