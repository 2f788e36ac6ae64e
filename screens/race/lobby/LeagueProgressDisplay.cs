/*
 * Runs the lobby's progress animations as a set of small timers: ShowProgress,
 * RestartLeagueStepAnimations and CelebrateNewLeague set targets and flags, and Update then
 * advances the flagged animations in each frame. FindWidgets has to come first, because the
 * animations write to the widgets that it stores. The animations also start each other: the end of
 * the coin flight releases the level bar, a bar that was filled for a new level starts the change
 * of the level number, and the league bar starts the step of each league that it passes. Points,
 * levels and leagues come from PlayerLeague, which also holds the state of the celebration.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Shows the player's progress in the lobby: a bar for the current level, and the leagues as stairs. Celebrates new levels and leagues.
/// </summary>
internal sealed class LeagueProgressDisplay(SeededRandom random, Sounds sounds, RaceManager raceManager)
{
    private const float LevelBarAnimationSeconds = 1.5f, PointCounterAnimationSeconds = 2, LeagueBarAnimationSeconds = 2, CoinFlightsPerSecond = 0.8f;
    /// <summary>
    /// With a fade factor of 4, the text about the new league is gone after a quarter of the coin
    /// flight, about 0.3 seconds.
    /// </summary>
    private const float EmptyBarFillAmount = 0.01f, LeagueNameY = 10, LeagueTextFadeFactor = 4;

    private static readonly Vector2 coinFlightStartAnchor = new(0.4804021f, 0.431f), coinFlightEndAnchor = new(0.742598f, 0.983f);
    private static readonly Vector2 coinCounterWideWindowOffset = new(275, -12); // in a wide window, the coin counter is at the window's edge
    private static readonly Color wonLeagueColor = new(0, 1, 0), nextLeagueColor = new(1, 0.92f, 0.016f), futureLeagueColor = new(0.5f, 0.5f, 0.5f);

    private SceneObject lobbyPanel = null!;
    private Text leagueTitleText = null!, levelText = null!, currentPointsText = null!, requiredPointsText = null!;
    private Text newLeagueText = null!, leagueRewardText = null!;
    private Image levelBar = null!, leagueBar = null!;

    /// <summary>
    /// While hasAnimatedNewLevel is false, a new level may still have to be celebrated. The other
    /// flags each switch on one animation in Update, and several can be on at once.
    /// </summary>
    private bool hasAnimatedNewLevel, isLevelBarAnimating, isLevelNumberAnimating, isLeagueBarAnimating, isLeagueNameJumping;
    /// <summary>
    /// A target of 1 also marks a bar that fills up for a new level; IsOldLevelShown and
    /// AnimateLevelBar test for it.
    /// </summary>
    private float levelBarTargetFillAmount = EmptyBarFillAmount, levelBarElapsedSeconds, levelNumberElapsedSeconds;
    private float leagueBarTargetFillAmount, leagueBarElapsedSeconds, leagueNameJumpElapsedSeconds, coinFlightProgress;
    private int pointCounterTargetPoints;
    /// <summary>
    /// Has one entry per league, by league index, but is empty until RestartLeagueStepAnimations
    /// has run. That has to happen before Update if the player has already won a league, because
    /// AnimateLeagueSteps indexes the list without a check.
    /// </summary>
    private List<LeagueStepAnimation> leagueStepAnimations = [];

    private PlayerLeague PlayerLeague => raceManager.PlayerLeague;

    public void FindWidgets(SceneObject lobbyPanel)
    {
        this.lobbyPanel = lobbyPanel;
        leagueTitleText = lobbyPanel.GetWidget<Text>("Text/CurrentLeague");
        levelText = lobbyPanel.GetWidget<Text>("Text/Text_level_No");
        currentPointsText = lobbyPanel.GetWidget<Text>("Image_level/Text_currPoints");
        requiredPointsText = lobbyPanel.GetWidget<Text>("Image_level/Text_TotPoints");
        newLeagueText = lobbyPanel.GetWidget<Text>("StageUPText");
        leagueRewardText = lobbyPanel.GetWidget<Text>("StageCoins");
        levelBar = lobbyPanel.GetWidget<Image>("Image_level/Image_Green");
        leagueBar = lobbyPanel.GetWidget<Image>("Image_league/Image_Leaguebar");
    }

    // ---- Events

    /// <summary>Updates the progress through all leagues. If the player has reached a new level, it is celebrated when the lobby opens.</summary>
    public void OnLeagueProgressChanged(bool hasNewLevel)
    {
        // The flag is only ever cleared here. A call without a new level leaves a pending
        // celebration pending.
        if (hasNewLevel) hasAnimatedNewLevel = false;
        // AnimateLeagueBar reads this target in each frame while it runs. After that, the bar
        // keeps its fill until RestartLeagueStepAnimations starts it again.
        leagueBarTargetFillAmount = League.GetOverallProgress(PlayerLeague.LeagueProgress);
    }

    /// <summary>Shows the current progress. Fills the bar of the current level again.</summary>
    public void ShowProgress()
    {
        // Has to run before the texts are updated, because it sets the target by which
        // IsOldLevelShown chooses between the old and the new level number.
        StartLevelBarAnimation();
        OnLeagueProgressChanged(hasNewLevel: false);
        UpdateLeagueAndLevelTexts();
    }

    /// <summary>Restarts the animation that fills the progress steps of the leagues.</summary>
    public void RestartLeagueStepAnimations()
    {
        leagueStepAnimations = [.. Enumerable.Range(0, League.LeagueCount).Select(static _ => new LeagueStepAnimation())];
        for (int league = 0; league < League.LeagueCount; league++)
        {
            GetLeagueStep(league).GetWidget<Image>("img").FillAmount = 0;
            Text name = GetLeagueStep(league).GetWidget<Text>("Text_Level");
            name.Value = Texts.LeagueNames[league];
            // Only the first league can get the colour of the next league here. For later ones,
            // AnimateLeagueSteps sets it when the step before them is full.
            name.Color = league == 0 && PlayerLeague.CurrentLeagueIndex == 0 ? nextLeagueColor : futureLeagueColor;
        }
        StartLeagueBarAnimation();
    }

    private void StartLeagueBarAnimation()
    {
        isLeagueBarAnimating = true;
        leagueBarElapsedSeconds = 0;
    }

    /// <summary>
    /// League indices start at 0, but the widgets are numbered from 1, so index 0 is "League1".
    /// </summary>
    private SceneObject GetLeagueStep(int leagueIndex) => lobbyPanel.GetWidget($"Image_league/Image_Leaguebar/League{leagueIndex + 1}");

    // Updates the texts about the player's league and level.
    private void UpdateLeagueAndLevelTexts()
    {
        int league = PlayerLeague.CurrentLeagueIndex;
        bool hasWonAllLeagues = PlayerLeague.HasWonAllLeagues;
        leagueTitleText.Value = League.GetPlayerTitle(league);
        lobbyPanel.GetWidget<Image>("NextLeaguePlate").IsEnabled = !hasWonAllLeagues;
        // After the last league there is no next one, so the texts stay empty and the tables
        // aren't read with the league index.
        lobbyPanel.GetWidget<Text>("Text_LeagueName").Value = hasWonAllLeagues ? "" : Texts.LeagueNames[league];
        lobbyPanel.GetWidget<Text>("Text_League").Value = hasWonAllLeagues ? ""
            : $"{ScreenTexts.CompletePrefix} <color=\"white\"><b> {League.LevelRulesByLeague[league, 0]} </b></color> {ScreenTexts.LevelsToMoveUpSuffix}";
        // After a new level, the old number stays until AnimateLevelNumber replaces it halfway
        // through its animation.
        levelText.Value = hasWonAllLeagues ? "" : FormatLevel(IsOldLevelShown ? PlayerLeague.PreviousLeagueLevel : PlayerLeague.CurrentLeagueLevel);
        lobbyPanel.GetWidget("Image_level/centerline").IsActive = !hasWonAllLeagues;
        currentPointsText.Object.IsActive = requiredPointsText.Object.IsActive = !hasWonAllLeagues;
        lobbyPanel.GetWidget("Image_level/Totalpoints").IsActive = hasWonAllLeagues;
        // The leaderboard entry and the player's own total can differ, so the larger one is taken.
        // It is visible only when all leagues are won.
        long totalPoints = Math.Max(RaceLeaderboard.OwnLeaderboardEntry.Score, PlayerLeague.TotalLeaguePoints);
        lobbyPanel.GetWidget<Text>("Image_level/Totalpoints").Value = totalPoints.ToString(CultureInfo.InvariantCulture);
        lobbyPanel.GetWidget<Text>("Image_level/PointsTitle").Value =
            hasWonAllLeagues ? ScreenTexts.OnlineLeague.ToUpper(CultureInfo.CurrentCulture) : ScreenTexts.Points;
    }

    private static string FormatLevel(int levelIndex) => $"{ScreenTexts.Level} {levelIndex + 1}";

    // ---- Each frame

    public void Update()
    {
        if (isLevelNumberAnimating) AnimateLevelNumber();
        // The coins take off only when the clip on the reward text has ended. This comes before
        // the level bar, so a bar released by the end of the flight starts in the same frame.
        if (PlayerLeague.IsCelebratingNewLeague && !leagueRewardText.Object.Get<ClipPlayer>()!.IsPlaying) AnimateLeagueReward();
        if (isLevelBarAnimating) AnimateLevelBar();
        if (isLeagueBarAnimating) AnimateLeagueBar();
        AnimateLeagueSteps();
        // The name waits for the league bar. When all leagues are won, there is no next step whose
        // name could jump.
        if (!isLeagueBarAnimating && !PlayerLeague.HasWonAllLeagues) AnimateNextLeagueName();
    }

    // ---- The current level

    // Animates the progress bar of the current level. After a new level, the bar first fills completely.
    private void StartLevelBarAnimation()
    {
        if (PlayerLeague.HasWonAllLeagues)
        {
            isLevelBarAnimating = false;
            levelBar.FillAmount = 0; // otherwise the bar would still show the progress in the last level
            return;
        }
        // Has to come before the target and the texts below, which use the required points.
        PlayerLeague.UpdatePointsRequiredForNextLevel();
        // Once a new level has been animated, it counts as the same level, even if
        // PreviousLeagueLevel still differs. Otherwise each ShowProgress would celebrate it again.
        bool isSameLevel = PlayerLeague.CurrentLeagueLevel == PlayerLeague.PreviousLeagueLevel || hasAnimatedNewLevel;
        levelBarTargetFillAmount = isSameLevel ? LevelBarFillAmount : 1;
        // For a new level, the counter first runs up to the points that the old level required, in
        // step with the bar that fills completely.
        pointCounterTargetPoints = isSameLevel ? PlayerLeague.PointsTowardsNextLevel : Math.Max(0, PlayerLeague.PointsRequiredForPreviousLevel);
        requiredPointsText.Value = $"{(isSameLevel ? PlayerLeague.PointsRequiredForNextLevel : pointCounterTargetPoints)}";
        if (!isSameLevel) sounds.Play(SoundEffect.LevelUp);
        hasAnimatedNewLevel = true;
        levelBarElapsedSeconds = 0;
        // During a celebration the bar waits with its targets already set, until
        // EndNewLeagueCelebration starts it.
        isLevelBarAnimating = !PlayerLeague.IsCelebratingNewLeague;
    }

    // Whether the animation of a new level still shows the number of the old level.
    private bool IsOldLevelShown =>
        PlayerLeague.CurrentLeagueLevel != PlayerLeague.PreviousLeagueLevel
            && (isLevelNumberAnimating ? levelNumberElapsedSeconds < 1 : levelBarTargetFillAmount >= 1);

    /// <summary>
    /// With 30 of 120 points, this is 0.25 + 0.01 = 0.26, so a level without points still shows a
    /// sliver. Math.Max prevents a division by zero.
    /// </summary>
    private float LevelBarFillAmount => (float)PlayerLeague.PointsTowardsNextLevel / Math.Max(1, PlayerLeague.PointsRequiredForNextLevel) + EmptyBarFillAmount;

    private void AnimateLevelBar()
    {
        levelBarElapsedSeconds += Clock.DeltaTime;
        float time = levelBarElapsedSeconds;
        levelBar.FillAmount = EasingFunctions.InterpolateLinearly(time, EmptyBarFillAmount, levelBarTargetFillAmount, LevelBarAnimationSeconds);
        currentPointsText.Value = $"{(int)EasingFunctions.InterpolateLinearly(time, 0, pointCounterTargetPoints, PointCounterAnimationSeconds)}";
        if (levelBarElapsedSeconds < LevelBarAnimationSeconds) return;

        // Has to be read before the next line overwrites the target. The levels are compared too,
        // because 119 of 120 points also give a target just above 1.
        bool hasNewLevel = levelBarTargetFillAmount >= 1 && PlayerLeague.CurrentLeagueLevel != PlayerLeague.PreviousLeagueLevel;
        // The bar jumps from full to the progress in the new level. If the target stayed at 1,
        // IsOldLevelShown would report the old level again after the number's animation.
        levelBar.FillAmount = levelBarTargetFillAmount = LevelBarFillAmount;
        // Sets the exact number, because the counter is timed for 2 seconds but stops with the bar
        // after 1.5.
        currentPointsText.Value = $"{PlayerLeague.PointsTowardsNextLevel}";
        requiredPointsText.Value = $"{PlayerLeague.PointsRequiredForNextLevel}";
        levelBarElapsedSeconds = 0;
        isLevelBarAnimating = false;
        if (!hasNewLevel) return;
        isLevelNumberAnimating = true;
        levelNumberElapsedSeconds = 0;
    }

    // Animates the number of a new level: the old number leaves to the right, and the new one enters from the left.
    private void AnimateLevelNumber()
    {
        // Comparing the time before and after the step finds the one frame that crosses 1 second,
        // so the text is replaced once, while the number is out of sight.
        bool wasOldLevelShown = levelNumberElapsedSeconds < 1;
        levelNumberElapsedSeconds += Clock.DeltaTime;
        if (wasOldLevelShown && levelNumberElapsedSeconds >= 1) levelText.Value = FormatLevel(PlayerLeague.CurrentLeagueLevel);
        float x = levelNumberElapsedSeconds switch
        {
            < 1 => EasingFunctions.EaseInOutBack(levelNumberElapsedSeconds, 0, 320, 1),
            < 2 => EasingFunctions.EaseOutBack(levelNumberElapsedSeconds - 1, -120, 0, 1),
            _ => 0,
        };
        levelText.AnchoredPosition = levelText.AnchoredPosition with { X = x };
        // The number is opaque up to 60 units from the centre, half transparent at 90 and
        // invisible from 120, which is where the new number starts.
        levelText.Alpha = Math.Clamp(2 - MathF.Abs(x) / 60, 0, 1);
        if (levelNumberElapsedSeconds >= 2) isLevelNumberAnimating = false;
    }

    // ---- The leagues

    private void AnimateLeagueBar()
    {
        leagueBarElapsedSeconds += Clock.DeltaTime;
        float fill = leagueBarElapsedSeconds > LeagueBarAnimationSeconds ? leagueBarTargetFillAmount
            : EasingFunctions.EaseInOutCubic(leagueBarElapsedSeconds, 0, leagueBarTargetFillAmount, LeagueBarAnimationSeconds);
        leagueBar.FillAmount = fill;
        // A step starts when the bar reaches the end of its league. The small tolerance absorbs
        // rounding when the bar stops exactly there. Start is called again in later frames for
        // steps already passed.
        for (int league = 0; league < League.LeagueCount; league++)
            if (fill >= League.OverallProgressPerLeague * (league + 1) - 0.0001f) leagueStepAnimations[league].Start();
        if (leagueBarElapsedSeconds > LeagueBarAnimationSeconds) isLeagueBarAnimating = false;
    }

    // Fills the progress step of each league that the player has won, and then colours the league's name.
    private void AnimateLeagueSteps()
    {
        // If CurrentLeagueIndex is 2, steps 0 and 1 fill up, and the end of step 1 gives the name
        // at index 2 the colour of the next league.
        for (int league = 0; league < Math.Min(PlayerLeague.CurrentLeagueIndex, League.LeagueCount); league++)
        {
            LeagueStepAnimation animation = leagueStepAnimations[league];
            if (!animation.IsRunning || !animation.Update(GetLeagueStep(league).GetWidget<Image>("img"))) continue;
            GetLeagueStep(league).GetWidget<Text>("Text_Level").Color = wonLeagueColor;
            if (league + 1 == PlayerLeague.CurrentLeagueIndex && !PlayerLeague.HasWonAllLeagues)
                GetLeagueStep(league + 1).GetWidget<Text>("Text_Level").Color = nextLeagueColor;
        }
    }

    // Makes the name of the player's next league jump at random intervals.
    private void AnimateNextLeagueName()
    {
        leagueNameJumpElapsedSeconds += Clock.DeltaTime;
        Widget name = GetLeagueStep(PlayerLeague.CurrentLeagueIndex).GetWidget<Widget>("Text_Level");
        // In the frame that reaches 1 second the height is 0, so the name is back at its base
        // position before the next jump is decided.
        bool isInAir = isLeagueNameJumping && leagueNameJumpElapsedSeconds < 1;
        float jumpHeight = isInAir ? EasingFunctions.GetDampedOscillation(leagueNameJumpElapsedSeconds, 8, 1, 2) : 0;
        name.AnchoredPosition = name.AnchoredPosition with { Y = LeagueNameY + jumpHeight };
        if (leagueNameJumpElapsedSeconds < 1) return;
        leagueNameJumpElapsedSeconds = 0;
        isLeagueNameJumping = random.Next(0, 4) == 1;
    }

    // ---- A new league

    /// <summary>Shows the new league, and lets its reward fly to the coin counter. The player already owns these coins.</summary>
    public void CelebrateNewLeague()
    {
        PlayerLeague.BeginLeagueCelebration();
        coinFlightProgress = 0;
        // The previous flight left the coins at the counter, so they are put back before they
        // become visible.
        MoveLeagueRewardCoins(0);
        leagueRewardText.Value = $"{PlayerLeague.CelebratedLeagueRewardCoins}";
        newLeagueText.Object.GetWidget<Text>("League").Value = League.GetPlayerTitle(PlayerLeague.CurrentLeagueIndex);
        SetNewLeagueCelebrationVisible(true);
        sounds.Play(SoundEffect.LevelUp);
    }

    private void SetNewLeagueCelebrationVisible(bool isVisible)
    {
        leagueRewardText.Object.IsActive = isVisible;
        newLeagueText.Object.IsActive = lobbyPanel.GetWidget("StartUpTintBG").IsActive = isVisible;
        // The fade during the coin flight leaves the text transparent, so it is made opaque for
        // the next celebration.
        newLeagueText.Alpha = 1;
    }

    private void AnimateLeagueReward()
    {
        // At 0.8 flights per second, one flight takes 1.25 seconds.
        coinFlightProgress += Clock.DeltaTime * CoinFlightsPerSecond;
        MoveLeagueRewardCoins(Math.Min(1, coinFlightProgress));
        // Fade the text out quickly, because the coins fly across it.
        newLeagueText.Alpha = Math.Max(0, 1 - LeagueTextFadeFactor * coinFlightProgress);
        if (coinFlightProgress >= 1) EndNewLeagueCelebration();
    }

    // Moves the reward coins from the text about the new league (progress 0) to the coin counter (progress 1).
    private void MoveLeagueRewardCoins(float flightProgress)
    {
        // The end point is also the control point, so the path is straight and slows down: at
        // progress 0.5, the coins have covered 1 - 0.5 * 0.5 = 75% of it.
        leagueRewardText.Anchor = EasingFunctions.GetBezierPoint(coinFlightStartAnchor, coinFlightEndAnchor, coinFlightEndAnchor, flightProgress);
        leagueRewardText.WideWindowOffset = Vector2.Lerp(newLeagueText.WideWindowOffset, coinCounterWideWindowOffset, flightProgress);
        leagueRewardText.AnchoredPosition = Vector2.Zero;
        leagueRewardText.Object.LocalScale = new(1 - 0.6f * flightProgress);
    }

    private void EndNewLeagueCelebration()
    {
        // Has to come before UpdateCoinCounter, because the displayed coin count includes the
        // reward only after the celebration.
        PlayerLeague.EndLeagueCelebration();
        leagueRewardText.Object.LocalScale = Vector3.One;
        SetNewLeagueCelebrationVisible(false);
        raceManager.Lobby.UpdateCoinCounter();
        sounds.Play(SoundEffect.Coin);
        // Starts the level bar that StartLevelBarAnimation has held back. After the last league,
        // the bar stays empty.
        isLevelBarAnimating = !PlayerLeague.HasWonAllLeagues;
    }
}
