using System.Numerics;
using Engine;

namespace Game;

// Race lobby: animates the player's progress in the current level and in the leagues.
public sealed partial class MP_LeaderboardCanvasScript
{
    private const float LevelBarAnimationSeconds = 1.5f, PointCounterAnimationSeconds = 2, LeagueBarAnimationSeconds = 2, CoinFlightsPerSecond = 0.8f;
    private const float EmptyBarFill = 0.01f, LeagueNameY = 10, LeagueTextFadeFactor = 4;

    private static readonly Vector2 coinFlightStart = new(0.4804021f, 0.431f), coinFlightEnd = new(0.742598f, 0.983f);
    private static readonly Color wonLeagueColor = new(0, 1, 0), nextLeagueColor = new(1, 0.92f, 0.016f), futureLeagueColor = new(0.5f, 0.5f, 0.5f);

    public static bool bPrgoressGreen, bLeagueProgress;
    public static float fGreenProgress = EmptyBarFill, fGreenProgressTime, fLeagueProgress, nProgressfillSize_Stage, nLeagueRewardCoinAnimTime;
    public static int nAnimCurrentRewardPoint;
    public static List<MP_LeagueNameAnim> mLeagueNameObj = [];

    /// <summary>Whether the lobby has already animated the player's new level.</summary>
    public bool bLevelUpOnceAnim;

    public bool bLevelUpTextAnim;
    public float nLevelAnimTime;

    /// <summary>Which icon of the top bar is rotating: 1 is the heart, 2 the key, 3 the coin. Other values mean none.</summary>
    public int nAnimVal = -1;

    public float fTopImageAnimTime, fNextLeagueNameTime;
    public bool bLeagueNameAnim;

    // ---- Target values of the bars

    /// <summary>Sets the value up to which the progress bar of all leagues is animated.</summary>
    public void MP_SetLeagueCanvasData() => nProgressfillSize_Stage = League.GetOverallProgress(RaceData.LeagueProgress);

    // Animates the progress bar of the current level. After a new level, the bar first fills completely.
    private void StartLevelBarAnimation()
    {
        if (RaceData.bFinishedMultiplayer) return;
        RaceData.nTotalRewardPoints = League.GetRequiredPoints(RaceData.nCurrLeague, RaceData.nCurrLevel);
        bool isSameLevel = RaceData.nCurrLevel == RaceData.nPrevLevel || bLevelUpOnceAnim;
        fGreenProgress = isSameLevel ? LevelBarFillAmount : 1;
        nAnimCurrentRewardPoint = isSameLevel ? RaceData.nCurrRewardPoints : Math.Max(0, RaceData.nPrevRewardPoints);
        PLevelTotPoints.Value = $"{(isSameLevel ? RaceData.nTotalRewardPoints : nAnimCurrentRewardPoint)}";
        if (!isSameLevel) Hero.playSound(SoundIdx.Sound_LevelUp);
        bLevelUpOnceAnim = true;
        fGreenProgressTime = 0;
        setLevelProgressAnim(!RaceData.bLeagueUP);
    }

    // Whether the animation of a new level still shows the number of the old level.
    private bool IsOldLevelShown => RaceData.nCurrLevel != RaceData.nPrevLevel && (bLevelUpTextAnim ? nLevelAnimTime < 1 : fGreenProgress >= 1);

    private static float LevelBarFillAmount => (float)RaceData.nCurrRewardPoints / Math.Max(1, RaceData.nTotalRewardPoints) + EmptyBarFill;

    public static void setLevelProgressAnim(bool bAnim) => bPrgoressGreen = bAnim;

    public static void setLeagueProgress(bool bAnim)
    {
        bLeagueProgress = bAnim;
        if (bAnim) fLeagueProgress = 0;
    }

    // Restarts the animation that fills the progress steps of the leagues.
    private void ResetLeagueSteps()
    {
        mLeagueNameObj = [.. Enumerable.Range(0, League.Count).Select(static _ => new MP_LeagueNameAnim())];
        for (int league = 0; league < League.Count; league++)
        {
            GetLeagueStepWidget(league).GetWidget<Image>("img").FillAmount = 0;
            Text name = GetLeagueStepWidget(league).GetWidget<Text>("Text_Level");
            name.Value = QEL_Constants.sLeagueName[league];
            name.Color = league == 0 && RaceData.nCurrLeague == 0 ? nextLeagueColor : futureLeagueColor;
        }
        setLeagueProgress(true);
    }

    private SceneObject GetLeagueStepWidget(int league) => Object.GetWidget($"Image_league/Image_Leaguebar/League{league + 1}");

    // ---- Each frame

    private void UpdateProgressAnimations()
    {
        if (bLevelUpTextAnim) drawLevelNameAnim();
        if (RaceData.bLeagueUP && !pStageCoins.Object.Get<ClipPlayer>()!.IsPlaying) drawLeagueRewardCoinAnim();
        if (bPrgoressGreen) drawLevProgress();
        if (bLeagueProgress) drawLeagueProgress();
        MP_LeagueNameAnim();
        DrawTopBarImageAnim();
        if (!bLeagueProgress && !RaceData.bFinishedMultiplayer) DrawNextLeagueNameAnim();
    }

    public void drawLevProgress()
    {
        fGreenProgressTime += Clock.DeltaTime;
        pImageLevelProgress.FillAmount = QEL_EaseFunction.Linear_ease(fGreenProgressTime, EmptyBarFill, fGreenProgress, LevelBarAnimationSeconds);
        pLevelCurrPoints.Value = $"{(int)QEL_EaseFunction.Linear_ease(fGreenProgressTime, 0, nAnimCurrentRewardPoint, PointCounterAnimationSeconds)}";
        if (fGreenProgressTime < LevelBarAnimationSeconds) return;

        bool newLevel = fGreenProgress >= 1 && RaceData.nCurrLevel != RaceData.nPrevLevel;
        pImageLevelProgress.FillAmount = fGreenProgress = LevelBarFillAmount;
        pLevelCurrPoints.Value = $"{RaceData.nCurrRewardPoints}";
        PLevelTotPoints.Value = $"{RaceData.nTotalRewardPoints}";
        fGreenProgressTime = 0;
        setLevelProgressAnim(false);
        if (!newLevel) return;
        bLevelUpTextAnim = true;
        nLevelAnimTime = 0;
    }

    /// <summary>Animates the number of a new level: the old number leaves to the right, and the new one enters from the left.</summary>
    public void drawLevelNameAnim()
    {
        bool wasOldLevelShown = nLevelAnimTime < 1;
        nLevelAnimTime += Clock.DeltaTime;
        if (wasOldLevelShown && nLevelAnimTime >= 1) pTextLevelNumber.Value = FormatLevel(RaceData.nCurrLevel);
        float x = nLevelAnimTime switch
        {
            < 1 => QEL_EaseFunction.Back_easeInOut(nLevelAnimTime, 0, 320, 1),
            < 2 => QEL_EaseFunction.Back_easeOut(nLevelAnimTime - 1, -120, 0, 1),
            _ => 0,
        };
        pTextLevelNumber.AnchoredPosition = pTextLevelNumber.AnchoredPosition with { X = x };
        pTextLevelNumber.Alpha = Math.Clamp(2 - MathF.Abs(x) / 60, 0, 1);
        if (nLevelAnimTime >= 2) bLevelUpTextAnim = false;
    }

    public void drawLeagueProgress()
    {
        fLeagueProgress += Clock.DeltaTime;
        float fill = fLeagueProgress > LeagueBarAnimationSeconds ? nProgressfillSize_Stage
            : QEL_EaseFunction.Cubic_easeInOut(fLeagueProgress, 0, nProgressfillSize_Stage, LeagueBarAnimationSeconds);
        pLeagueStatus.FillAmount = fill;
        for (int league = 0; league < League.Count; league++) mLeagueNameObj[league].bAnim |= fill >= League.OverallProgressPerLeague * (league + 1) - 0.0001f;
        if (fLeagueProgress > LeagueBarAnimationSeconds) setLeagueProgress(false);
    }

    /// <summary>Fills the progress step of each league that the player has won, and then colours the league's name.</summary>
    public void MP_LeagueNameAnim()
    {
        for (int league = 0; league < Math.Min(RaceData.nCurrLeague, League.Count); league++)
        {
            MP_LeagueNameAnim animation = mLeagueNameObj[league];
            if (!animation.bAnim || animation.fTime >= animation.fTotTime) continue;
            animation.fTime = Math.Min(animation.fTime + Clock.DeltaTime, animation.fTotTime);
            animation.fIncVal = QEL_EaseFunction.Cubic_easeInOut(animation.fTime, 0, 1, animation.fTotTime);
            GetLeagueStepWidget(league).GetWidget<Image>("img").FillAmount = animation.fIncVal;
            if (animation.fTime < animation.fTotTime) continue;
            animation.fIncVal = 1;
            GetLeagueStepWidget(league).GetWidget<Text>("Text_Level").Color = wonLeagueColor;
            if (league + 1 == RaceData.nCurrLeague && !RaceData.bFinishedMultiplayer)
                GetLeagueStepWidget(league + 1).GetWidget<Text>("Text_Level").Color = nextLeagueColor;
        }
    }

    /// <summary>Makes the name of the player's next league jump at random intervals.</summary>
    public void DrawNextLeagueNameAnim()
    {
        fNextLeagueNameTime += Clock.DeltaTime;
        Widget name = GetLeagueStepWidget(RaceData.nCurrLeague).GetWidget<Widget>("Text_Level");
        float jumpHeight = bLeagueNameAnim && fNextLeagueNameTime < 1 ? QEL_EaseFunction.customeBounce(fNextLeagueNameTime, 8, 1, 2) : 0;
        name.AnchoredPosition = name.AnchoredPosition with { Y = LeagueNameY + jumpHeight };
        if (fNextLeagueNameTime < 1) return;
        fNextLeagueNameTime = 0;
        bLeagueNameAnim = sysRandom.Next(0, 4) == 1;
    }

    /// <summary>Rotates the heart, the key or the coin at random intervals.</summary>
    public void DrawTopBarImageAnim()
    {
        fTopImageAnimTime += Clock.DeltaTime;
        SceneObject? icon = nAnimVal switch { 1 => pLifeImg, 2 => pKeyImg, 3 => pCoinImg, _ => null };
        if (icon is not null) icon.LocalAngles = new(0, fTopImageAnimTime < 1 ? 360 * fTopImageAnimTime : 0, 0);
        if (fTopImageAnimTime < 1) return;
        fTopImageAnimTime = 0;
        nAnimVal = sysRandom.Next(0, 3) == 1 ? sysRandom.Next(0, 4) : -1;
    }

    // ---- A new league

    // Shows the new league and its reward. The player already owns these coins.
    private void CelebrateNewLeague()
    {
        RaceData.bLeagueUP = true;
        RaceData.nReward_LeagueCompleted = QEL_GameView.GetLeagueRewardCoins(RaceData.nPrevLeague);
        nLeagueRewardCoinAnimTime = 0;
        MoveLeagueCoins(0);
        pStageCoins.Value = $"{RaceData.nReward_LeagueCompleted}";
        newLeagueText.Object.GetWidget<Text>("League").Value = League.GetTitle(RaceData.nCurrLeague);
        SetCelebrationVisible(true);
        Hero.playSound(SoundIdx.Sound_LevelUp);
    }

    private void SetCelebrationVisible(bool isVisible)
    {
        pStageCoins.Object.IsActive = isVisible;
        newLeagueText.Object.IsActive = Object.GetWidget("StartUpTintBG").IsActive = isVisible;
        newLeagueText.Alpha = 1;
    }

    public void drawLeagueRewardCoinAnim()
    {
        nLeagueRewardCoinAnimTime += Clock.DeltaTime * CoinFlightsPerSecond;
        MoveLeagueCoins(Math.Min(1, nLeagueRewardCoinAnimTime));
        // Fade the text out quickly, because the coins fly across it.
        newLeagueText.Alpha = Math.Max(0, 1 - LeagueTextFadeFactor * nLeagueRewardCoinAnimTime);
        if (nLeagueRewardCoinAnimTime >= 1) EndCelebration();
    }

    // Moves the reward coins from the text about the new league (progress 0) to the coin counter (progress 1).
    private void MoveLeagueCoins(float progress)
    {
        pStageCoins.Anchor = QEL_EaseFunction.getBezierCurve(coinFlightStart, coinFlightEnd, coinFlightEnd, progress);
        pStageCoins.WideWindowOffset = (1 - progress) * newLeagueText.WideWindowOffset;
        pStageCoins.AnchoredPosition = Vector2.Zero;
        pStageCoins.Object.LocalScale = new(1 - 0.6f * progress);
    }

    private void EndCelebration()
    {
        RaceData.bLeagueUP = false;
        pStageCoins.Object.LocalScale = Vector3.One;
        SetCelebrationVisible(false);
        updateCoinValue();
        Hero.playSound(SoundIdx.Sound_Coin);
        setLevelProgressAnim(!RaceData.bFinishedMultiplayer);
    }
}

public sealed partial class QEL_GameView
{
    /// <summary>Counts the displayed coins in the lobby down by the entry fee. The player pays the fee only when the race begins.</summary>
    public static void DecreaseCoinAnim()
    {
        fDecreaseCoinTime += Clock.DeltaTime;
        nTempCoinCount = QEL_EaseFunction.Linear_ease(Math.Min(fDecreaseCoinTime, fDecreaseCoinTotTime), nTotalCoin, nReduceCoin, fDecreaseCoinTotTime);
        MP_LeaderboardCanvasScript.txtCoinCount.Value = $"{(int)nTempCoinCount}";
        if (fDecreaseCoinTime < fDecreaseCoinTotTime) return;
        fDecreaseCoinTime = 0;
        bDecreaseCoinAnim = false;
    }
}
