using System.Numerics;
using Engine;

namespace Game;

// Race lobby: animates the player's progress in the current level and in the leagues.
public sealed partial class RaceLobbyScreen
{
    private const float LevelBarAnimationSeconds = 1.5f, PointCounterAnimationSeconds = 2, LeagueBarAnimationSeconds = 2, CoinFlightsPerSecond = 0.8f;
    private const float EmptyBarFill = 0.01f, LeagueNameY = 10, LeagueTextFadeFactor = 4;

    private static readonly Vector2 coinFlightStart = new(0.4804021f, 0.431f), coinFlightEnd = new(0.742598f, 0.983f);
    private static readonly Color wonLeagueColor = new(0, 1, 0), nextLeagueColor = new(1, 0.92f, 0.016f), futureLeagueColor = new(0.5f, 0.5f, 0.5f);

    private static bool isLevelBarAnimating, isLeagueBarAnimating;
    private static float levelBarTargetFill = EmptyBarFill, levelBarElapsedSeconds, leagueBarElapsedSeconds, leagueBarTargetFill, coinFlightProgress;
    private static int pointCounterTarget;
    private static List<LeagueStepAnimation> leagueStepAnimations = [];

    /// <summary>Whether the lobby has already animated the player's new level.</summary>
    public bool HasAnimatedNewLevel;

    private bool isLevelNumberAnimating;
    private float levelNumberElapsedSeconds;

    /// <summary>The icon of the top bar that is rotating, or null.</summary>
    private SceneObject? rotatingIcon;

    private float iconElapsedSeconds, leagueNameElapsedSeconds;
    private bool isLeagueNameJumping;

    // ---- Target values of the bars

    /// <summary>Sets the value up to which the progress bar of all leagues is animated.</summary>
    internal void UpdateLeagueBarTarget() => leagueBarTargetFill = League.GetOverallProgress(RaceData.LeagueProgress);

    // Animates the progress bar of the current level. After a new level, the bar first fills completely.
    private void StartLevelBarAnimation()
    {
        if (RaceData.HasWonAllLeagues) return;
        RaceData.RequiredPoints = League.GetRequiredPoints(RaceData.CurrentLeague, RaceData.CurrentLevel);
        bool isSameLevel = RaceData.CurrentLevel == RaceData.PreviousLevel || HasAnimatedNewLevel;
        levelBarTargetFill = isSameLevel ? LevelBarFillAmount : 1;
        pointCounterTarget = isSameLevel ? RaceData.CurrentPoints : Math.Max(0, RaceData.PreviousRequiredPoints);
        requiredPointsText.Value = $"{(isSameLevel ? RaceData.RequiredPoints : pointCounterTarget)}";
        if (!isSameLevel) Hero.PlaySound(SoundEffect.LevelUp);
        HasAnimatedNewLevel = true;
        levelBarElapsedSeconds = 0;
        isLevelBarAnimating = !RaceData.IsCelebratingNewLeague;
    }

    // Whether the animation of a new level still shows the number of the old level.
    private bool IsOldLevelShown =>
        RaceData.CurrentLevel != RaceData.PreviousLevel && (isLevelNumberAnimating ? levelNumberElapsedSeconds < 1 : levelBarTargetFill >= 1);

    private static float LevelBarFillAmount => (float)RaceData.CurrentPoints / Math.Max(1, RaceData.RequiredPoints) + EmptyBarFill;

    private static void StartLeagueBarAnimation()
    {
        isLeagueBarAnimating = true;
        leagueBarElapsedSeconds = 0;
    }

    // Restarts the animation that fills the progress steps of the leagues.
    private void ResetLeagueSteps()
    {
        leagueStepAnimations = [.. Enumerable.Range(0, League.Count).Select(static _ => new LeagueStepAnimation())];
        for (int league = 0; league < League.Count; league++)
        {
            GetLeagueStepWidget(league).GetWidget<Image>("img").FillAmount = 0;
            Text name = GetLeagueStepWidget(league).GetWidget<Text>("Text_Level");
            name.Value = Constants.LeagueNames[league];
            name.Color = league == 0 && RaceData.CurrentLeague == 0 ? nextLeagueColor : futureLeagueColor;
        }
        StartLeagueBarAnimation();
    }

    private SceneObject GetLeagueStepWidget(int league) => Object.GetWidget($"Image_league/Image_Leaguebar/League{league + 1}");

    // ---- Each frame

    private void UpdateProgressAnimations()
    {
        if (isLevelNumberAnimating) AnimateLevelNumber();
        if (RaceData.IsCelebratingNewLeague && !leagueRewardText.Object.Get<ClipPlayer>()!.IsPlaying) AnimateLeagueReward();
        if (isLevelBarAnimating) AnimateLevelBar();
        if (isLeagueBarAnimating) AnimateLeagueBar();
        AnimateLeagueSteps();
        RotateTopBarIcon();
        if (!isLeagueBarAnimating && !RaceData.HasWonAllLeagues) AnimateNextLeagueName();
    }

    internal void AnimateLevelBar()
    {
        levelBarElapsedSeconds += Clock.DeltaTime;
        float time = levelBarElapsedSeconds;
        levelBar.FillAmount = EasingFunctions.InterpolateLinearly(time, EmptyBarFill, levelBarTargetFill, LevelBarAnimationSeconds);
        currentPointsText.Value = $"{(int)EasingFunctions.InterpolateLinearly(time, 0, pointCounterTarget, PointCounterAnimationSeconds)}";
        if (levelBarElapsedSeconds < LevelBarAnimationSeconds) return;

        bool newLevel = levelBarTargetFill >= 1 && RaceData.CurrentLevel != RaceData.PreviousLevel;
        levelBar.FillAmount = levelBarTargetFill = LevelBarFillAmount;
        currentPointsText.Value = $"{RaceData.CurrentPoints}";
        requiredPointsText.Value = $"{RaceData.RequiredPoints}";
        levelBarElapsedSeconds = 0;
        isLevelBarAnimating = false;
        if (!newLevel) return;
        isLevelNumberAnimating = true;
        levelNumberElapsedSeconds = 0;
    }

    /// <summary>Animates the number of a new level: the old number leaves to the right, and the new one enters from the left.</summary>
    private void AnimateLevelNumber()
    {
        bool wasOldLevelShown = levelNumberElapsedSeconds < 1;
        levelNumberElapsedSeconds += Clock.DeltaTime;
        if (wasOldLevelShown && levelNumberElapsedSeconds >= 1) LevelText.Value = FormatLevel(RaceData.CurrentLevel);
        float x = levelNumberElapsedSeconds switch
        {
            < 1 => EasingFunctions.EaseInOutBack(levelNumberElapsedSeconds, 0, 320, 1),
            < 2 => EasingFunctions.EaseOutBack(levelNumberElapsedSeconds - 1, -120, 0, 1),
            _ => 0,
        };
        LevelText.AnchoredPosition = LevelText.AnchoredPosition with { X = x };
        LevelText.Alpha = Math.Clamp(2 - MathF.Abs(x) / 60, 0, 1);
        if (levelNumberElapsedSeconds >= 2) isLevelNumberAnimating = false;
    }

    internal void AnimateLeagueBar()
    {
        leagueBarElapsedSeconds += Clock.DeltaTime;
        float fill = leagueBarElapsedSeconds > LeagueBarAnimationSeconds ? leagueBarTargetFill
            : EasingFunctions.EaseInOutCubic(leagueBarElapsedSeconds, 0, leagueBarTargetFill, LeagueBarAnimationSeconds);
        leagueBar.FillAmount = fill;
        for (int league = 0; league < League.Count; league++)
            leagueStepAnimations[league].HasStarted |= fill >= League.OverallProgressPerLeague * (league + 1) - 0.0001f;
        if (leagueBarElapsedSeconds > LeagueBarAnimationSeconds) isLeagueBarAnimating = false;
    }

    /// <summary>Fills the progress step of each league that the player has won, and then colours the league's name.</summary>
    private void AnimateLeagueSteps()
    {
        for (int league = 0; league < Math.Min(RaceData.CurrentLeague, League.Count); league++)
        {
            LeagueStepAnimation animation = leagueStepAnimations[league];
            if (!animation.HasStarted || animation.ElapsedSeconds >= animation.DurationSeconds) continue;
            animation.ElapsedSeconds = Math.Min(animation.ElapsedSeconds + Clock.DeltaTime, animation.DurationSeconds);
            animation.FillAmount = EasingFunctions.EaseInOutCubic(animation.ElapsedSeconds, 0, 1, animation.DurationSeconds);
            GetLeagueStepWidget(league).GetWidget<Image>("img").FillAmount = animation.FillAmount;
            if (animation.ElapsedSeconds < animation.DurationSeconds) continue;
            animation.FillAmount = 1;
            GetLeagueStepWidget(league).GetWidget<Text>("Text_Level").Color = wonLeagueColor;
            if (league + 1 == RaceData.CurrentLeague && !RaceData.HasWonAllLeagues)
                GetLeagueStepWidget(league + 1).GetWidget<Text>("Text_Level").Color = nextLeagueColor;
        }
    }

    /// <summary>Makes the name of the player's next league jump at random intervals.</summary>
    private void AnimateNextLeagueName()
    {
        leagueNameElapsedSeconds += Clock.DeltaTime;
        Widget name = GetLeagueStepWidget(RaceData.CurrentLeague).GetWidget<Widget>("Text_Level");
        bool isInAir = isLeagueNameJumping && leagueNameElapsedSeconds < 1;
        float jumpHeight = isInAir ? EasingFunctions.GetDampedOscillation(leagueNameElapsedSeconds, 8, 1, 2) : 0;
        name.AnchoredPosition = name.AnchoredPosition with { Y = LeagueNameY + jumpHeight };
        if (leagueNameElapsedSeconds < 1) return;
        leagueNameElapsedSeconds = 0;
        isLeagueNameJumping = random.Next(0, 4) == 1;
    }

    /// <summary>Rotates the heart, the key or the coin at random intervals.</summary>
    private void RotateTopBarIcon()
    {
        iconElapsedSeconds += Clock.DeltaTime;
        rotatingIcon?.LocalAngles = new(0, iconElapsedSeconds < 1 ? 360 * iconElapsedSeconds : 0, 0);
        if (iconElapsedSeconds < 1) return;
        iconElapsedSeconds = 0;
        rotatingIcon = random.Next(0, 3) != 1 ? null : random.Next(0, 4) switch { 1 => lifeIcon, 2 => keyIcon, 3 => coinIcon, _ => null };
    }

    // ---- A new league

    // Shows the new league and its reward. The player already owns these coins.
    private void CelebrateNewLeague()
    {
        RaceData.IsCelebratingNewLeague = true;
        RaceData.LeagueRewardCoins = GameView.GetLeagueRewardCoins(RaceData.PreviousLeague);
        coinFlightProgress = 0;
        MoveLeagueCoins(0);
        leagueRewardText.Value = $"{RaceData.LeagueRewardCoins}";
        newLeagueText.Object.GetWidget<Text>("League").Value = League.GetTitle(RaceData.CurrentLeague);
        SetCelebrationVisible(true);
        Hero.PlaySound(SoundEffect.LevelUp);
    }

    private void SetCelebrationVisible(bool isVisible)
    {
        leagueRewardText.Object.IsActive = isVisible;
        newLeagueText.Object.IsActive = Object.GetWidget("StartUpTintBG").IsActive = isVisible;
        newLeagueText.Alpha = 1;
    }

    private void AnimateLeagueReward()
    {
        coinFlightProgress += Clock.DeltaTime * CoinFlightsPerSecond;
        MoveLeagueCoins(Math.Min(1, coinFlightProgress));
        // Fade the text out quickly, because the coins fly across it.
        newLeagueText.Alpha = Math.Max(0, 1 - LeagueTextFadeFactor * coinFlightProgress);
        if (coinFlightProgress >= 1) EndCelebration();
    }

    // Moves the reward coins from the text about the new league (progress 0) to the coin counter (progress 1).
    private void MoveLeagueCoins(float progress)
    {
        leagueRewardText.Anchor = EasingFunctions.GetBezierPoint(coinFlightStart, coinFlightEnd, coinFlightEnd, progress);
        leagueRewardText.WideWindowOffset = (1 - progress) * newLeagueText.WideWindowOffset;
        leagueRewardText.AnchoredPosition = Vector2.Zero;
        leagueRewardText.Object.LocalScale = new(1 - 0.6f * progress);
    }

    private void EndCelebration()
    {
        RaceData.IsCelebratingNewLeague = false;
        leagueRewardText.Object.LocalScale = Vector3.One;
        SetCelebrationVisible(false);
        UpdateCoinCounter();
        Hero.PlaySound(SoundEffect.Coin);
        isLevelBarAnimating = !RaceData.HasWonAllLeagues;
    }
}

public sealed partial class GameView
{
    /// <summary>Counts the displayed coins in the lobby down by the entry fee. The player pays the fee only when the race begins.</summary>
    private static void UpdateEntryFeeAnimation()
    {
        entryFeeAnimationElapsedSeconds += Clock.DeltaTime;
        float time = Math.Min(entryFeeAnimationElapsedSeconds, entryFeeAnimationDurationSeconds);
        animatedCoinCount = EasingFunctions.InterpolateLinearly(time, coinCountBeforeFee, coinCountAfterFee, entryFeeAnimationDurationSeconds);
        RaceLobbyScreen.CoinCounterText.Value = $"{(int)animatedCoinCount}";
        if (entryFeeAnimationElapsedSeconds < entryFeeAnimationDurationSeconds) return;
        entryFeeAnimationElapsedSeconds = 0;
        IsEntryFeeAnimating = false;
    }
}
