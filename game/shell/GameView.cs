using Engine;

namespace Game;

/// <summary>
/// Manages the screens of the game, and contains what several screens need. Belongs to the same scene object as <see cref="Hero"/>.
/// </summary>
public sealed partial class GameView : Component
{
    /// <summary>Manages the online races. It exists even when no race is running.</summary>
    internal static RaceManager Multiplayer = new();

#nullable disable annotations
    internal static GameView Instance;
    internal static Hero Hero;
    internal static SceneObject Town;
    internal static LevelMap Map;
    internal static GamesService GamesService;
    internal static bool ArePanelsLoaded;
    private static float lastGarbageCollectionTime;
#nullable restore annotations

    internal static RandomNumbers RandomNumbers { get; private set; } = new();
    internal static ResultFigures ResultFigures { get; private set; } = new();
    internal static AchievementAnnouncements Achievements { get; private set; } = new();
    internal static Suggestions Suggestions { get; private set; } = new();
    internal static SpecialOffers SpecialOffers { get; private set; } = new();

    /// <summary>The current race, and the player's progress in the leagues.</summary>
    internal static RaceData RaceData => Multiplayer.RaceData;

    /// <summary>Whether the town has been loaded and the game has started.</summary>
    public static bool HasGameStarted { get; private set; }

    // The ids for a provider of adverts. The game's own adverts need none.
    private string interstitialAdUnitId = "", rewardedVideoAdUnitId = "";

    public override void OnCreated()
    {
        ArePanelsLoaded = false;
        Instance = this;
        Hero = Object.Get<Hero>()!;
        Hero.NickName.LoadChosenName();
        Multiplayer.LoadRacePanels();
        LoadPanels();
        Hero.CreateAdverts(interstitialAdUnitId, rewardedVideoAdUnitId);
        Hero.Robbers.LoadFaces();
        Hero.Characters.LoadFaces();
        ResultFigures.Create();
        ChangeScreen(GameScreen.None);
        Hero.SmallMap.ResetDistance();
        Map = new();
        lastGarbageCollectionTime = Hero.GameTime;
        Hero.RewardedVideos.Load();
        Hero.ShopVideo.Load();
        Hero.MoreGames.Load();
        Suggestions.Load();
        Rating = new();
        LuckyWheel = Scene.Find("Luckywheel")?.GetWidget<LuckyWheel>("Wheel");
        LuckyWheel?.SetVisible(false); // null only in tests that open no town
        Hero.Invitations.CreateInvitation();
        Hero.ShareRewards.Load();
        Town = Scene.Find("Terrian");
        HasGameStarted = true;
    }

    internal static string GameVersionText => typeof(GameView).Assembly.GetName().Version!.ToString(3);
}
