using Engine;

namespace Game;

/// <summary>
/// Manages the screens of the game, and contains what several screens need. Belongs to the same scene object as <see cref="QEL_Hero"/>.
/// </summary>
public sealed partial class QEL_GameView : Component
{
#nullable disable annotations
    internal static QEL_GameView Instance;
    internal static QEL_Hero Hero;
    internal static SceneObject Town;
    internal static string DeviceId;
    internal static bool ArePanelsLoaded;
    private static float lastGarbageCollectionTime;
#nullable restore annotations

    /// <summary>Whether the town has been loaded and the game has started.</summary>
    public static bool HasGameStarted { get; private set; }

    public override void OnCreated()
    {
        ArePanelsLoaded = false;
        ClearRemoteSettings();
        ResetRaceSettings();
        Instance = this;
        Hero = Object.Get<QEL_Hero>()!;
        LoadNickName();
        Multiplayer.LoadRacePanels();
        LoadPanels();
        CreateAdManager();
        SetFacePicturePaths();
        Hero.LoadFacePictures();
        LoadItemPictures();
        CreateResultFigures();
        ChangeScreen(GameScreen.None);
        StartAcceleration = new();
        GestureHintAnimation = new();
        ResetRunDisplay();
        ResetFriendSettings();
        ResetLeaderboards();
        Map = new();
        lastGarbageCollectionTime = QEL_Hero.GameTime;
        LoadLastVideoTimes();
        LoadMoreGamesVisitTime();
        ReadLastSuggestionTime();
        PageView = new();
        Rating = new();
        SetLuckyWheelVisible(false);
        CoinDoublingAnimation = new();
        DailyChallengeIndex = -1;
        DeviceId = GetDeviceId();
        ResetShareSettings();
        Town = Scene.Find("Terrian");
        RunResultHandler = SaveStarsAndReportScore;
        HasGameStarted = true;
    }

    internal static string GameVersionText => typeof(QEL_GameView).Assembly.GetName().Version!.ToString(3);

    private static void SetFacePicturePaths()
    {
        for (int i = 0; i < QEL_Hero.RobberFacePaths.Length; i++)
            QEL_Hero.RobberFacePaths[i] = QEL_Constants.RobberFacePathPrefix + i;
        for (int i = 0; i < QEL_Hero.HeroFacePaths.Length; i++)
            QEL_Hero.HeroFacePaths[i] = QEL_Constants.HeroFacePathPrefix + QEL_Hero.GetModelNumber(i);
    }

    private static void LoadItemPictures()
    {
        string[] itemPaths = [.. Enumerable.Range(0, 9).Select(itemIndex => QEL_Constants.CollectionItemPictureFolder + itemIndex)];
        int[] bringBackItemIndexes = [4, 5, 3, 2, 6, 7, 8];
        QEL_Hero.CollectionItemPicturePaths = itemPaths;
        QEL_Hero.BringBackItemPicturePaths = Array.ConvertAll(bringBackItemIndexes, itemIndex => itemPaths[itemIndex]);
        QEL_Hero.BringBackItemPictures = Array.ConvertAll(QEL_Hero.BringBackItemPicturePaths, path => Content.LoadPicture(path)!);
    }
}
