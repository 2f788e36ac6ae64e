using Engine;

namespace Game;

/// <summary>The result screen of a mission or a daily challenge. It shows stars, score and coins, and has buttons to continue.</summary>
public sealed partial class MissionResultScreen : PanelComponent
{
    /// <summary>The time from the opening of the screen until the animation of the last star has ended.</summary>
    internal const float SecondsUntilStarsLanded = 1.8f;

    private const float SecondsBetweenStars = 0.4f, NextButtonHintStartSeconds = 3, NextButtonHintEndSeconds = 6,
        SuggestionDelayAfterLossSeconds = 0.8f;
    private const int SkipLevelPriceInCoins = 1000, FailuresBeforeSkipOffer = 5;

    // The sound of a star is a C major chord. These pitches turn the three stars into C, D and G major, which end in the key of the music that follows.
    private static readonly float[] starPitches = [1, 9 / 8f, 3 / 2f];

    private readonly CachedText<int> cachedTotalScoreText = new();
    private ScoreAnimation scoreAnimation = null!;
    private RunCoinsDisplay runCoinsDisplay = null!;

    private ScheduledCall? scheduledSuggestion;
    private bool isNextButtonHintDue;
    private bool hasRetryReplacedNextButton; // the retry button has moved to the position of the button for the next level

    private static bool HasWonMission => Screens.CurrentScreen == GameScreen.MissionWon;
    private static bool WasLevelWonBefore => Run.Mission.StarCount != -1;

    // ---- Opening

    protected override void OnOpened()
    {
        Online.ReportScoreAndRequestLeaderboards(RunMode.Mission, "msnEnd_");
        UpdateLeaderboards();
        resultLists.OpenTab(ResultLists.BestPlayersTabIndex);
        if (Run.IsMapLevel && Run.LevelIndex == Lesson.ChaseLevelIndex) ScheduleNextButtonHint();
        scoreAnimation.Restart();
        if (!HasWonMission && WasLevelWonBefore) Online.CoinDoubling.WithdrawOffer();
        Sounds.StopEnvironmentSound();
        Screens.ResultScreenCharacters.DrawPanelBehindFigure(Object);

        ShowMissionResult();
        ArrangeResultButtons();
        skipButton.IsActive = CanSkipLevel;
        inviteButton.IsActive = !CanSkipLevel;
        missingCoinsDialog.IsActive = false;
        scheduledSuggestion = CallAfter(HasWonMission ? SecondsUntilStarsLanded : SuggestionDelayAfterLossSeconds, SuggestActivityOrUpgrade);
        UpdateCoinsAndTotalScore();
    }

    private void ScheduleNextButtonHint()
    {
        CallAfter(NextButtonHintStartSeconds, ShowNextButtonHint);
        CallAfter(NextButtonHintEndSeconds, HideNextButtonHint);
        Analytics.ReportTap("Level1", "gameOver");
    }

    private void ShowNextButtonHint()
    {
        isNextButtonHintDue = true;
        screenDimmer.IsActive = Dialogs.Topmost == Object;
    }

    private void HideNextButtonHint() => screenDimmer.IsActive = false;

    private void ShowMissionResult()
    {
        titleText.Value = Run.IsDailyChallenge ? ScreenTexts.DailyChallenges : $"{ScreenTexts.Level} {Run.LevelIndex + 1}";
        failureText.Value = Run.Language.IsEnglish ? "Mission\n\t\tFailed" : ScreenTexts.MissionFailed;
        GreyStars.IsActive = scoreText.IsEnabled = HasWonMission;
        failureText.IsEnabled = !HasWonMission;
        firstStar.IsActive = secondStar.IsActive = thirdStar.IsActive = false;
        if (HasWonMission && Run.Score.StarCount > 0) ShowFirstStar();
    }

    private void ShowFirstStar()
    {
        firstStar.IsActive = true;
        if (Run.Score.StarCount > 1) CallAfter(SecondsBetweenStars, ShowSecondStar);
    }

    private void ShowSecondStar()
    {
        secondStar.IsActive = true;
        if (Run.Score.StarCount > 2) CallAfter(SecondsBetweenStars, ShowThirdStar);
    }

    private void ShowThirdStar() => thirdStar.IsActive = true;

    /// <summary>Plays a sound. Called by the animation of a star when the star reaches its final position.</summary>
    public void OnStarLanded() => Sounds.Play(SoundEffect.PowerUp, 0.7f, pitchFactor: starPitches[thirdStar.IsActive ? 2 : secondStar.IsActive ? 1 : 0]);

    // Without a button for the next level, the retry and home buttons move to close the gap.
    private void ArrangeResultButtons()
    {
        bool canPlayNextLevel = HasWonMission || WasLevelWonBefore;
        nextButton.IsEnabled = canPlayNextLevel;
        if (!canPlayNextLevel) nextButtonLabel.Value = "";
        else nextButtonLabel.Value = Run.IsDailyChallenge ? ScreenTexts.DailyChallenges : $"{ScreenTexts.Level} {Run.LevelIndex + 2}";
        if (hasRetryReplacedNextButton == !canPlayNextLevel) return;

        hasRetryReplacedNextButton = !canPlayNextLevel;
        // Swapping the buttons in the opposite order restores their usual positions.
        Widget[] buttons = hasRetryReplacedNextButton ? [retryButton, homeButton] : [homeButton, retryButton];
        foreach (Widget button in buttons) button.SwapPositionAndSizeWith(nextButton);
    }

    private static bool CanSkipLevel => !HasWonMission && Run.IsMapLevel && Run.LevelIndex + 1 >= Profile.MapProgress.HighestUnlockedLevel
        && Run.Mission.FailedRunCount >= FailuresBeforeSkipOffer;

    // Opens a dialog with a suggestion, except on levels after which another dialog opens.
    private void SuggestActivityOrUpgrade()
    {
        int level = Run.LevelIndex + 1;
        if (Run.IsDailyChallenge || level % 10 == 5 && Web.IsConnected || Profile.NickName.IsNameQuestionDue(level)) return;
        if (!Screens.CanOpenUnrequestedDialog) return;

        if (HasWonMission) Screens.Suggestions.SuggestActivity(Run);
        else Screens.Suggestions.SuggestUpgrade(Run);
    }

    // ---- While it is open

    public override void FrameStep()
    {
        if (scheduledSuggestion is not { IsPending: true }) Screens.ShowNextAchievement();
        ShowReceivedLeaderboards();
        tappingHand.IsActive = isNextButtonHintDue && Dialogs.Topmost == Object; // a dialog covers the button to which the hand points
        if (HasWonMission) scoreAnimation.Update(Run.Score.Points);
        UpdateCoinsAndTotalScore();
    }

    private void UpdateCoinsAndTotalScore()
    {
        runCoinsDisplay.Update(Run.Score);
        cachedTotalScoreText.ShowIfChanged(totalScoreLabel, Profile.Records.TotalMissionScore);
    }

    /// <summary>Handles the back key: closes the screen. Does nothing while the stars are animated.</summary>
    public void GoBack()
    {
        if (firstStarAnimation.IsPlaying || secondStarAnimation.IsPlaying || thirdStarAnimation.IsPlaying) return;

        if (Run.IsDailyChallenge) OpenDailyChallenges();
        else
        {
            Run.Leave();
            Screens.ChangeScreen(GameScreen.Map);
        }
    }

    /// <summary>Opens the list of daily challenges.</summary>
    internal static void OpenDailyChallenges()
    {
        Screens.ChangeScreen(GameScreen.DailyChallenges);
        Screens.ResetTownSquare();
    }

    protected override void OnClosed()
    {
        CancelAllCalls();
        isNextButtonHintDue = false;
        Screens.ActivitySuggestionDialog.Hide();
        skipButton.IsActive = inviteButton.IsActive = screenDimmer.IsActive = tappingHand.IsActive = missingCoinsDialog.IsActive = false;
    }

    // ---- Buttons

    public void OpenHomeScreen() => Screens.OpenHomeScreen();

    public void PlayNextLevel()
    {
        if (Run.LevelIndex == Lesson.ChaseLevelIndex) Analytics.ReportTap("Level1", "nextBtn");
        if (!Run.IsDailyChallenge && LivesDialog.OpenIfLifeMissing(Run.LevelIndex + 1)) return;
        RunStarter.ContinueAfterMission();
    }

    public void Retry()
    {
        if (!Run.IsDailyChallenge && LivesDialog.OpenIfLifeMissing(Run.LevelIndex)) return;
        Sounds.Music.Stop();
        RunStarter.RestartMission();
    }

    public void SkipLevel()
    {
        if (LivesDialog.OpenIfLifeMissing(Run.LevelIndex + 1)) return;
        if (!Wallet.TryPay(Currency.Coin, SkipLevelPriceInCoins, static () => Profile.MapProgress.StoreStarCount(Run.LevelIndex + 1, -1)))
        {
            InsufficientFundsDialog.ShowMissingCoins(missingCoinsDialog, Wallet.GetMissingAmount(Currency.Coin, SkipLevelPriceInCoins));
            return;
        }
        Sounds.Music.Stop();
        RunStarter.GoToNextLevel();
    }

    public void CloseMissingCoinsDialog() => missingCoinsDialog.IsActive = false;

    public void OpenFreeRewards() => Screens.ShopScreen.Open(ShopTab.FreeRewards);

    public void PlayCoinDoublingVideo() => Online.CoinDoubling.PlayDoublingVideo();

    public void InviteFriends() => Screens.InviteDialog.Show();
}
