using Engine;

namespace Game;

// Screen changes: open another screen, and update the panels, the music and the adverts for this screen.
public sealed partial class Screens
{
    internal GameScreen CurrentScreen { get; private set; }
    internal GameScreen PreviousScreen { get; private set; }
    internal GameScreen ScreenBeforePrevious { get; private set; } // only used by programs that use the old names

    internal ScreenProperties CurrentScreenProperties => ScreenProperties.GetProperties(CurrentScreen);

    internal bool IsRaceResultShown => CurrentScreen == GameScreen.RaceOver;

    /// <summary>Whether a run or a lesson is in progress: it is the current screen, and the player hasn't won or lost yet.</summary>
    internal bool IsInRun => CurrentScreen is GameScreen.InRun or GameScreen.InLesson && !game.Run.IsOver;

    internal bool IsRunResultShown => CurrentScreenProperties.ShowsRunResult;

    /// <summary>Changes to another screen, and updates everything that depends on the screen, such as panels and music.</summary>
    internal void ChangeScreen(GameScreen screen)
    {
        ScreenBeforePrevious = PreviousScreen;
        PreviousScreen = CurrentScreen;
        CurrentScreen = screen;
        TellRulesWhatIsVisible();

        if (IsRunResultShown) game.Town.GraphicsQuality.UpdateQualityAfterRun();
        ShowAdvertOnScreenEntry();
        if (screen == GameScreen.Home && LuckyWheel is { IsOpen: true }) LuckyWheel.Show();
        UpdateTownVisibility();
        FindPanel<PickupIcons>()?.OnScreenChanged(); // null only in tests that open no panels
        PrepareStateForScreen(screen);
        ChangeSoundsAndMusic();
        if (IsRunResultShown) Suggestions.OnRunEnded(hasRunOutOfEnergy: game.Run.RunEnd.LossReason == LossReason.OutOfEnergy);
        UpdateTargetFrameRate();
        ShowPanelsOfScreen();
        FindPanel<HomeScreen>()?.PointingHands.OnScreenChanged();
    }

    /// <summary>
    /// Hides the pause button when the run is over, and lets confetti fall while the hero cheers. The goal of the run stays visible. Called in each
    /// frame, before the update of the run, because this update can open the next screen.
    /// </summary>
    internal void ShowEndOfRun()
    {
        if (CurrentScreen == GameScreen.InRun && game.Run.IsOver) ChangeScreen(GameScreen.None);
        if (game.Run.RunEnd.IsHeroCheering) ResultScreenCharacters.ShowConfetti();
    }

    // Changes to the music of the new screen, unless the previous screen had the same music.
    private void ChangeSoundsAndMusic()
    {
        ScreenProperties current = CurrentScreenProperties, previous = ScreenProperties.GetProperties(PreviousScreen);
        game.Sounds.OnScreenChanged(isResultClosed: previous.InterruptsMusicOnEntry && !current.InterruptsMusicOnEntry);

        MusicPlayer music = game.Sounds.Music;
        bool isRunStarting = (PreviousScreen, CurrentScreen) is (GameScreen.None, GameScreen.InRun);
        bool hasLeftRun = PreviousScreen is GameScreen.Pause or GameScreen.MissionInfo || previous.InterruptsMusicOnEntry;
        if (current.InterruptsMusicOnEntry) music.PlayTrackOfScreenAfterPause();
        else if (isRunStarting || hasLeftRun && current.Music == ScreenMusic.Menu) music.PlayTrackOfScreen();
    }

    // The panel of the current screen. It is stored, because GetPanel could return another one as soon as the next run has been created.
    private PanelComponent? currentPanel;

    // Shows the panels of the current screen, and hides those of the previous screen.
    internal void ShowPanelsOfScreen()
    {
        if (PanelsByComponentType.Count == 0) return; // only in tests that open no panels
        PanelComponent? panel = CurrentScreenProperties.GetPanel(this);
        if (panel != currentPanel) currentPanel?.Hide();
        currentPanel = panel;
        game.RaceManager.ShowPanelsOfScreen(CurrentScreen);
        if (game.RaceManager.ReplacesPanelsOfScreen(CurrentScreen)) return;
        panel?.Show();
        RunPanels.OnScreenChanged(game.Run, this);
    }

    private void ShowAdvertOnScreenEntry()
    {
        if (game.Online.Adverts is null) return; // only in tests that open no panels

        if (CurrentScreenProperties.OffersRewardedVideo) game.Online.Adverts.RequestRewardedVideo();
        bool isRatingRequested = RatingRequest is { IsRatingDialogPending: true } && CurrentScreen is not (GameScreen.Map or GameScreen.CharacterMenu);
        if (!CurrentScreenProperties.AllowsAdvertOnEntry || !AdvertRules.IsAdvertFreePeriodOver()) return; // a new player sees no adverts at first
        if (!isRatingRequested && !HomeScreen.PointingHands.WasMissionsHandShown) game.Online.Adverts.ShowInterstitial(isAtStartUp: false);
    }

    // Draws the town only if the current screen doesn't cover it completely.
    private void UpdateTownVisibility()
    {
        if (!CurrentScreenProperties.CoversTown) TownObject?.IsActive = true;
        else if (game.Hero.Path is { IsInAlley: false }) TownObject?.IsActive = false;
        // Hide the characters and the sky too, because they aren't parts of the town object.
        Camera.Main?.LayerMask = CurrentScreenProperties.CoversTown ? 0 : -1;
    }

    /// <summary>Tells the rules what the player sees and hears, because they can't ask for the current screen.</summary>
    internal void TellRulesWhatIsVisible()
    {
        game.Town.View = CurrentScreen switch
        {
            GameScreen.Home => TownView.HomeSquare,
            GameScreen.Map => TownView.Map,
            GameScreen.InRun or GameScreen.InLesson => TownView.Run,
            GameScreen.None => TownView.Cutscene,
            _ => TownView.Covered,
        };
        game.Sounds.IsRunVisible = CurrentScreenProperties.BelongsToRun;
        game.Sounds.Music.ScreenMusic = CurrentScreenProperties.Music;
    }

    private void UpdateTargetFrameRate()
    {
        int previousRate = Clock.TargetFrameRate;
        Clock.TargetFrameRate = CurrentScreenProperties.KeepsFullFrameRate ? 60 : game.Town.GraphicsQuality.TargetFrameRate;
        if (Clock.TargetFrameRate != previousRate) game.Town.GraphicsQuality.RestartFrameRateMeasurement();
    }

    /// <summary>
    /// Resets the state of the previous screen, and prepares the state of the new screen, for example the figure of the hero on a result screen.
    /// </summary>
    private void PrepareStateForScreen(GameScreen screen)
    {
        ResultScreenCharacters.HideFiguresAndPanels();
        CharacterCarousel?.Hide();
        switch (screen)
        {
            case GameScreen.Home:
                game.Town.GraphicsQuality.RestartHomeScreenFrameRateMeasurement();
                game.Profile.UnlockedFeatures.UpdateMissionsMarkedAsNew();
                if (game.Profile.WheelSpins.IsWheelMarkedAsNew) game.Online.MoreGamesVisits.HideNewBadge(); // new players already see enough other badges
                if (!game.Profile.WheelSpins.IsFreeSpinAnnounced) IconFlights.Clear();
                break;
            case GameScreen.InRun:
                game.Online.CoinDoubling.OnRunScreenShown();
                game.Profile.WheelSpins.OnRunScreenShown();
                break;
            case GameScreen.Revive:
                game.Online.RewardedVideos.OnReviveOffered();
                break;
            case GameScreen.GameOver:
                ResultScreenCharacters.ShowHeroFigure(game.Run, hasLost: !game.Run.IsLastRobberCaught);
                game.Online.CoinDoubling.OnResultScreenShown(game.Run.Score);
                break;
            case GameScreen.Map:
                LevelMap.PrepareTownForMap(game.Run);
                break;
            case GameScreen.MissionWon:
                ResultScreenCharacters.ShowHeroFigure(game.Run, hasLost: false);
                game.Online.CoinDoubling.OnResultScreenShown(game.Run.Score);
                break;
        }
    }

    /// <summary>Returns from the shop or the character menu to the previous screen, or to the home screen if that was the shop.</summary>
    internal void GoBack()
    {
        if (ScreenProperties.GetProperties(PreviousScreen).IsRaceScreen) game.RaceManager.Lobby.Open();
        // The shop is the previous screen if the player has visited it from the character menu, or has visited the lucky wheel from the shop.
        else if (PreviousScreen is GameScreen.Home or GameScreen.Shop || LuckyWheel.IsOpen) OpenHomeScreen();
        else ChangeScreen(PreviousScreen);
    }

    /// <summary>Opens the home screen, and resets the town square behind it to its state before the robbery.</summary>
    internal void OpenHomeScreen()
    {
        ChangeScreen(GameScreen.Home);
        ResetTownSquare();
    }

    /// <summary>
    /// Opens the list of daily challenges after a run, and resets the town square behind the home screen to its state before the robbery.
    /// </summary>
    internal void OpenDailyChallenges()
    {
        OpenHomeScreen();
        ChangeScreen(GameScreen.DailyChallenges);
    }

    internal void ResetTownSquare()
    {
        game.Run.Protection.EndPaleLook();
        game.Town.ResetHomeSquare(game.Run);
        game.Town.StreetModels.ShowStreetsAround(StreetMap.HomeStreetIndex, false, showsStreetAhead: false);
    }
}
