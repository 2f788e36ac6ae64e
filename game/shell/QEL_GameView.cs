using Engine;

namespace Game;

/// <summary>
/// Manages the screens of the game, and contains what several screens need. Belongs to the same scene object as <see cref="QEL_Hero"/>.
/// </summary>
public sealed partial class QEL_GameView : Component
{
#nullable disable annotations
    public static QEL_GameView inst;
    public static QEL_Hero pHero;
    public static SceneObject terrianObj;
    public static string strDeviceID;
    public static bool Inst_Canvas;
    public static float fGcCollectStrtTime;
#nullable restore annotations

    /// <summary>Whether the town has been loaded and the game has started.</summary>
    public static bool HasGameStarted { get; private set; }

    public override void OnCreated()
    {
        Inst_Canvas = false;
        ClearRemoteSettings();
        ResetRaceSettings();
        inst = this;
        pHero = Object.Get<QEL_Hero>()!;
        LoadNickName();
        pMultiplayerManager.LoadRacePanels();
        InstantiateCanvasPrefabs();
        CreateAdManager();
        SetFacePicturePaths();
        pHero.LoadFacePictures();
        loadAllCollectionImages();
        Instantiate_3DGUIcharacters();
        setScreenMode(ScreenModes.Screen_None);
        pAnim_MissionCompleted_star1 = new();
        pAnim_MissionCompleted_star3 = new();
        ResetRunDisplay();
        ResetFriendSettings();
        ResetLeaderboards();
        pMapObj = new();
        fGcCollectStrtTime = QEL_Hero.GameTime;
        LoadLastVideoTimes();
        LoadMoreGamesVisitTime();
        ReadLastSuggestionTime();
        pMoregame = new();
        pRateit = new();
        LuckyWheel_Setup(false);
        pAnim_NoSpin = new();
        nDailyChallengeCurIndex = -1;
        strDeviceID = getDeviceID();
        ResetShareSettings();
        terrianObj = Scene.Find("Terrian");
        pMissionLevelComplitedInfo = gameMissionsLeveUpItems;
        HasGameStarted = true;
    }

    /// <summary>Does nothing, because <see cref="OnCreated"/> does all the work.</summary>
    public static void _Start() { }

    internal static string GameVersionText => typeof(QEL_GameView).Assembly.GetName().Version!.ToString(3);

    private static void SetFacePicturePaths()
    {
        for (int i = 0; i < QEL_Constants.AIPlayer_FacePicx.Length; i++)
            QEL_Constants.AIPlayer_FacePicx[i] = QEL_Constants.Path_AIPlayerFace + i;
        for (int i = 0; i < QEL_Constants.Hero_FacePicx.Length; i++)
            QEL_Constants.Hero_FacePicx[i] = QEL_Constants.Path_HeroFace + QEL_Hero.charDisplayMapping(i);
    }

    private static void loadAllCollectionImages()
    {
        string[] itemPaths = [.. Enumerable.Range(0, 9).Select(itemIndex => QEL_Constants.Path_CollectionItemsImages + itemIndex)];
        int[] bringBackItemIndexes = [4, 5, 3, 2, 6, 7, 8];
        QEL_Constants.collectionItemsImg = itemPaths;
        QEL_Constants.BringBackItemsImg = Array.ConvertAll(bringBackItemIndexes, itemIndex => itemPaths[itemIndex]);
        QEL_Constants.CanvasBringBack = Array.ConvertAll(QEL_Constants.BringBackItemsImg, path => Content.LoadPicture(path)!);
    }
}
