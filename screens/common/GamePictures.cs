using Engine;

namespace Game;

/// <summary>Pictures that several panels show: power-ups, rewards and goals.</summary>
internal sealed class GamePictures(Func<Run> getCurrentRun)
{
    // The pictures of the lost items, in the order of BringBackItemType. The cooler looks like the sunglasses.
    private static readonly CollectionItemType[] lostItemTypes =
    [
        CollectionItemType.Hat, CollectionItemType.Sunglasses, CollectionItemType.Ring, CollectionItemType.Pendant,
        CollectionItemType.Carcanet, CollectionItemType.Torc, CollectionItemType.Necklace,
    ];

    private static string[] collectionItemPicturePaths =
        [.. Enum.GetValues<CollectionItemType>().Select(static item => ScreenConstants.CollectionItemPictureFolder + (int)item)];
    private static string[] lostItemPicturePaths = Array.ConvertAll(lostItemTypes, GetPicturePath);

    private readonly Picture? bottleIcon = LoadIcon("Bottle"), ballIcon = LoadIcon("Ball");

    // The icons of the power-ups, in the order of PowerUpKind.
    private readonly Picture?[] powerUpIcons = Array.ConvertAll(PowerUp.All, static powerUp => powerUp.IconName is { } name ? LoadIcon(name) : null);

    private readonly Picture?[] collectionItemPictures =
        [.. Enum.GetValues<CollectionItemType>().Select(static item => Content.LoadPicture(GetPicturePath(item)))];

    private readonly Picture[] lostItemPictures = Array.ConvertAll(lostItemTypes, static item => Content.LoadPicture(GetPicturePath(item))!);

    // The pictures of the balls that the hero can kick, and of the objects that he can throw.
    private readonly Picture?[] ballPictures = Array.ConvertAll(ThrowableKind.Balls, static ball => LoadIcon("Ball_" + ball.ObjectName));
    private readonly Picture?[] throwablePictures = Array.ConvertAll(ThrowableKind.Bottles, static bottle => LoadIcon("Bottle_" + bottle.ObjectName));

    private static Picture? LoadIcon(string iconFileName) => Content.LoadPicture("Images/UI/" + iconFileName);

    public static string GetPicturePath(CollectionItemType item) => collectionItemPicturePaths[(int)item];
    public static string GetPicturePath(BringBackItemType item) => lostItemPicturePaths[(int)item];

    public Picture? Coin { get; } = LoadIcon("Coin");
    public Picture? Life { get; } = LoadIcon("Life");
    public Picture? Key { get; } = LoadIcon("Key");
    public Picture? LuckyWheel { get; } = Content.LoadPicture("UI/wheel");
    public Picture? Jump { get; } = LoadIcon("jump");
    public Picture? Slide { get; } = LoadIcon("slide");
    public Picture? Chase { get; } = Content.LoadPicture("UI/learn_chase");
    public Picture? Word { get; } = Content.LoadPicture("UI/word_find");

    public Picture? GetPowerUp(PowerUpKind kind) => powerUpIcons[kind - PowerUpKind.Magnet];
    public Picture GetBringBackItem(BringBackItemType item) => lostItemPictures[(int)item];

    /// <summary>The items that the hero collects in missions. The index is a <see cref="CollectionItemType"/>.</summary>
    public IReadOnlyList<Picture?> CollectionItems => collectionItemPictures;

    /// <summary>The kinds of balls and of objects to throw, in the order of <see cref="ThrowableKind"/>.</summary>
    public IReadOnlyList<Picture?> Balls => ballPictures;
    public IReadOnlyList<Picture?> Throwables => throwablePictures;

    // ---- The pictures of the current mission

    private Run Run => getCurrentRun();

    /// <summary>The item that the current mission asks for.</summary>
    public Picture? RequiredCollectionItem => collectionItemPictures[(int)Run.Mission.CollectionItemType];

    /// <summary>What the hero has to collect, kick, throw, jump over or slide under in the current mission or lesson.</summary>
    public Picture? MissionGoal => Run.LevelIndex switch
    {
        Lesson.ThrowLevelIndex when Run.IsLesson => bottleIcon,
        Lesson.KickLevelIndex when Run.IsLesson => ballIcon,
        _ when Run.MissionType != MissionType.Challenge => RequiredCollectionItem,
        _ => Run.Mission.ChallengeType switch
        {
            ChallengeType.Kick => ballPictures[Run.RequestedThrowables.BallKindIndex],
            ChallengeType.Throw => throwablePictures[Run.RequestedThrowables.BottleKindIndex],
            ChallengeType.Slide => Slide,
            _ => Jump,
        },
    };
}
