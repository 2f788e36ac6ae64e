using Engine;

namespace Game;

/// <summary>
/// The coordinator of the screens: which subjects they share, and what happens in each frame. The other files of this class contain the panels and the
/// changes from screen to screen. Belongs to the same scene object as <see cref="PelloranGame"/>.
/// </summary>
public sealed partial class Screens : Component
{
    private static PelloranGame Game => PelloranGame.Current;

#nullable disable annotations // null until the town has been loaded

    // ---- The hero, his town, and the map with the levels

    internal static SceneObject TownObject;
    internal static LevelMap Map;

    /// <summary>The ring of characters in the character menu.</summary>
    internal static CharacterCarousel CharacterCarousel { get; private set; }

    internal static Screens Instance;

    // ---- Races and other online services

    /// <summary>Manages the online races. It exists even when no race is running.</summary>
    internal static RaceManager RaceManager = new();

    /// <summary>Whether a race is running, and the player's score in it.</summary>
    internal static CurrentRace CurrentRace => RaceManager.CurrentRace;

    /// <summary>The player's progress in the leagues of the races.</summary>
    internal static PlayerLeague PlayerLeague => RaceManager.PlayerLeague;

    // ---- Dialogs that the player hasn't requested, and what results show

    internal static RatingRequest RatingRequest;
    internal static AchievementAnnouncements AchievementAnnouncements { get; private set; } = new();
    internal static Suggestions Suggestions { get; private set; } = new();
    internal static SpecialOffers SpecialOffers { get; private set; } = new();
    internal static ResultScreenCharacters ResultScreenCharacters { get; private set; } = new();

    // Only programs that use the given names set these. The game itself has no such dialogs.
    internal static bool IsMissionDialogWaiting, IsNewVersionDialogOpen, IsPurchaseDialogOpen;

#nullable restore annotations

    internal static string GameVersionText => typeof(Screens).Assembly.GetName().Version!.ToString(3);

    // The ids for a provider of adverts. The game's own adverts need none.
    internal string InterstitialAdUnitId = "", RewardedVideoAdUnitId = "";

    // ---- The start of the game

    public override void OnCreated()
    {
        Instance = this;
        lastGarbageCollectionTime = Clock.SceneSeconds;
        CharacterCarousel = new(Game.Hero.Characters, Game.Profile.OwnedCharacters, Game.Sounds);
        RaceManager.LoadRacePanels(static () => Game.Run);
        LoadPanels();
    }

    /// <summary>Finds what belongs to the screens, but is loaded with the town. There is none of it in tests that open no town.</summary>
    internal static void FindTownObjects()
    {
        LuckyWheel = Scene.Find("Luckywheel")?.GetWidget<LuckyWheel>("Wheel");
        LuckyWheel?.Hide();
        TownObject = Scene.Find("Terrian");
    }

    // ---- One frame

    public override void FrameStep()
    {
        App.RunsInBackground = MustRunInBackground;
        if (CurrentScreen == GameScreen.InLesson) GestureHint.UpdateVisibility();
        // After a run has been won, its panel is hidden, but the hero still runs a few steps, which count.
        if (CurrentScreen == GameScreen.None && PreviousScreen == GameScreen.InRun) RunPanels.FindGoalDisplay(Game.Run)?.FrameStep();
        RaceManager.UpdateScreens();
        Map.HandleTouches();
        CharacterCarousel.HandleTouches();
        CloseMissionDialogAfterTap();
        if (!IsResultShown) AchievementAnnouncements.ShowNext();
        Game.Sounds.Music.ChangeTrackDuringLongChase();
        Map.NextLevelAnimation.Update();
        Game.Online.ShareRewards.PayNextReward();
        bool canAnnounceSpin = CurrentScreen == GameScreen.Home && !IsPurchaseDialogOpen && !IsNewVersionDialogOpen;
        if (canAnnounceSpin && Game.Profile.WheelSpins.Count < 1) Game.Profile.WheelSpins.AddFreeSpinIfDue();
        if (LuckyWheel is { IsOpen: true }) LuckyWheel.UpdateRotation();
    }

    /// <summary>
    /// Whether the game continues while the player uses another window: until the home screen is ready, during a race, because the other racers don't
    /// wait, and while the result of a race shows the reward.
    /// </summary>
    private static bool MustRunInBackground => PelloranGame.StartPhase != StartPhase.Complete || RaceManager.Controller is not null
        || IsRaceResultShown && RaceManager.ResultScreen.HasRaceJustEnded;

    /// <summary>Closes the dialog that explains a mission when the player taps the screen.</summary>
    private static void CloseMissionDialogAfterTap()
    {
        if (CurrentScreen != GameScreen.MissionInfo || !IsMissionDialogWaiting || !Game.Run.PlayerInput.TryTakeTap()) return;

        IsMissionDialogWaiting = false;
        Game.Sounds.PlayClick();
    }
}
