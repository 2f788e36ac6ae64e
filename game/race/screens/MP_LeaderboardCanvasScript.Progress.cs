using System.Numerics;
using Engine;

namespace Game;

// Animates the player's progress in the lobby: the bar with the points of the current level, the bar over all leagues with a step for each of
// them, and the celebration of a new league.
public sealed partial class MP_LeaderboardCanvasScript
{
    private const float LevelBarSeconds = 1.5f, CounterSeconds = 2, LeagueBarSeconds = 2, CoinFlightsPerSecond = 0.8f, EmptyBarFill = 0.01f, LeagueNameY = 10, TextFadeFactor = 4;

    private static readonly Vector2 coinFlightStart = new(0.4804021f, 0.431f), coinFlightEnd = new(0.742598f, 0.983f);
    private static readonly Color wonLeagueColor = new(0, 1, 0), next = new(1, 0.92f, 0.016f), futureLeagueColor = new(0.5f, 0.5f, 0.5f);

    public static bool bPrgoressGreen, bLeagueProgress;
    public static float fGreenProgress = EmptyBarFill, fGreenProgressTime, fLeagueProgress, nProgressfillSize_Stage, nLeagueRewardCoinAnimTime;
    public static int nAnimCurrentRewardPoint;
    public static List<MP_LeagueNameAnim> mLeagueNameObj = [];

    /// <summary>Whether the lobby has already shown the animation for the latest new level.</summary>
    public bool bLevelUpOnceAnim;

    public bool bLevelUpTextAnim;
    public float nLevelAnimTime;

    /// <summary>The icon of the top bar that is turning: 1 is the heart, 2 the key, 3 the coin. Other values mean none.</summary>
    public int nAnimVal = -1;

    public float fTopImageAnimTime, fNextLeagueNameTime;
    public bool bLeagueNameAnim;

    // ---- Target values of the bars

    /// <summary>Calculates how far the bar over all leagues will be filled.</summary>
    public void MP_SetLeagueCanvasData() => nProgressfillSize_Stage = League.Progress(Race.LeaguePlace);

    // Starts the animation of the level's bar. For a new level, the bar first fills completely with the points of the old one.
    private void setUpLevelBar()
    {
        if (Race.bFinishedMultiplayer) return;
        Race.nTotalRewardPoints = League.RequiredPoints(Race.nCurrLeague, Race.nCurrLevel);
        bool sameLevel = Race.nCurrLevel == Race.nPrevLevel || bLevelUpOnceAnim;
        fGreenProgress = sameLevel ? LevelProgress : 1;
        nAnimCurrentRewardPoint = sameLevel ? Race.nCurrRewardPoints : Math.Max(0, Race.nPrevRewardPoints);
        PLevelTotPoints.Value = $"{(sameLevel ? Race.nTotalRewardPoints : nAnimCurrentRewardPoint)}";
        if (!sameLevel) Hero.playSound(SoundIdx.Sound_LevelUp);
        bLevelUpOnceAnim = true;
        fGreenProgressTime = 0;
        setLevelProgressAnim(!Race.bLeagueUP);
    }

    // Whether the player has reached a new level, but the lobby still shows the number of the old one.
    private bool ShowsOldLevel => Race.nCurrLevel != Race.nPrevLevel && (bLevelUpTextAnim ? nLevelAnimTime < 1 : fGreenProgress >= 1);

    private static float LevelProgress => (float)Race.nCurrRewardPoints / Math.Max(1, Race.nTotalRewardPoints) + EmptyBarFill;

    public static void setLevelProgressAnim(bool bAnim) => bPrgoressGreen = bAnim;

    public static void setLeagueProgress(bool bAnim)
    {
        bLeagueProgress = bAnim;
        if (bAnim) fLeagueProgress = 0;
    }

    // Empties the steps of all leagues, and starts the animation that fills them up to the player's league.
    private void showLeagues()
    {
        mLeagueNameObj = [.. Enumerable.Range(0, League.Count).Select(static _ => new MP_LeagueNameAnim())];
        for (int league = 0; league < League.Count; league++)
        {
            step(league).GetWidget<Image>("img").FillAmount = 0;
            Text name = step(league).GetWidget<Text>("Text_Level");
            name.Value = QEL_Constants.sLeagueName[league];
            name.Color = league == 0 && Race.nCurrLeague == 0 ? next : futureLeagueColor;
        }
        setLeagueProgress(true);
    }

    private SceneObject step(int league) => Object.GetWidget($"Image_league/Image_Leaguebar/League{league + 1}");

    // ---- Each frame

    private void updateProgress()
    {
        if (bLevelUpTextAnim) drawLevelNameAnim();
        if (Race.bLeagueUP && !pStageCoins.Object.Get<ClipPlayer>()!.Playing) drawLeagueRewardCoinAnim();
        if (bPrgoressGreen) drawLevProgress();
        if (bLeagueProgress) drawLeagueProgress();
        MP_LeagueNameAnim();
        DrawTopBarImageAnim();
        if (!bLeagueProgress && !Race.bFinishedMultiplayer) DrawNextLeagueNameAnim();
    }

    public void drawLevProgress()
    {
        fGreenProgressTime += Clock.DeltaTime;
        pImageLevelProgress.FillAmount = QEL_EaseFunction.Linear_ease(fGreenProgressTime, EmptyBarFill, fGreenProgress, LevelBarSeconds);
        pLevelCurrPoints.Value = $"{(int)QEL_EaseFunction.Linear_ease(fGreenProgressTime, 0, nAnimCurrentRewardPoint, CounterSeconds)}";
        if (fGreenProgressTime < LevelBarSeconds) return;

        bool newLevel = fGreenProgress >= 1 && Race.nCurrLevel != Race.nPrevLevel;
        pImageLevelProgress.FillAmount = fGreenProgress = LevelProgress;
        pLevelCurrPoints.Value = $"{Race.nCurrRewardPoints}";
        PLevelTotPoints.Value = $"{Race.nTotalRewardPoints}";
        fGreenProgressTime = 0;
        setLevelProgressAnim(false);
        if (!newLevel) return;
        bLevelUpTextAnim = true;
        nLevelAnimTime = 0;
    }

    /// <summary>Moves the number of the old level out to the right, and that of the new one in from the left.</summary>
    public void drawLevelNameAnim()
    {
        bool before = nLevelAnimTime < 1;
        nLevelAnimTime += Clock.DeltaTime;
        if (before && nLevelAnimTime >= 1) pTextLevelNumber.Value = LevelText(Race.nCurrLevel);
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
        float fill = fLeagueProgress > LeagueBarSeconds ? nProgressfillSize_Stage
            : QEL_EaseFunction.Cubic_easeInOut(fLeagueProgress, 0, nProgressfillSize_Stage, LeagueBarSeconds);
        pLeagueStatus.FillAmount = fill;
        for (int league = 0; league < League.Count; league++) mLeagueNameObj[league].bAnim |= fill >= League.ProgressPerLeague * (league + 1) - 0.0001f;
        if (fLeagueProgress > LeagueBarSeconds) setLeagueProgress(false);
    }

    /// <summary>
    /// Continues the animation that fills the step of each league that the player has won. After that the name of the league becomes green, and
    /// finally the name of the player's next league becomes yellow.
    /// </summary>
    public void MP_LeagueNameAnim()
    {
        for (int league = 0; league < Math.Min(Race.nCurrLeague, League.Count); league++)
        {
            MP_LeagueNameAnim state = mLeagueNameObj[league];
            if (!state.bAnim || state.fTime >= state.fTotTime) continue;
            state.fTime = Math.Min(state.fTime + Clock.DeltaTime, state.fTotTime);
            state.fIncVal = QEL_EaseFunction.Cubic_easeInOut(state.fTime, 0, 1, state.fTotTime);
            step(league).GetWidget<Image>("img").FillAmount = state.fIncVal;
            if (state.fTime < state.fTotTime) continue;
            state.fIncVal = 1;
            step(league).GetWidget<Text>("Text_Level").Color = wonLeagueColor;
            if (league + 1 == Race.nCurrLeague && !Race.bFinishedMultiplayer) step(league + 1).GetWidget<Text>("Text_Level").Color = next;
        }
    }

    /// <summary>Lets the name of the next league jump from time to time.</summary>
    public void DrawNextLeagueNameAnim()
    {
        fNextLeagueNameTime += Clock.DeltaTime;
        Widget name = step(Race.nCurrLeague).GetWidget<Widget>("Text_Level");
        name.AnchoredPosition = name.AnchoredPosition with { Y = LeagueNameY + (bLeagueNameAnim && fNextLeagueNameTime < 1 ? QEL_EaseFunction.customeBounce(fNextLeagueNameTime, 8, 1, 2) : 0) };
        if (fNextLeagueNameTime < 1) return;
        fNextLeagueNameTime = 0;
        bLeagueNameAnim = sysRandom.Next(0, 4) == 1;
    }

    /// <summary>Turns the heart, the key or the coin once from time to time.</summary>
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

    // Starts the animation for a new league and its reward. The coins were already added when the player won the league.
    private void celebrateLeague()
    {
        Race.bLeagueUP = true;
        Race.nReward_LeagueCompleted = QEL_GameView.LeagueReward(Race.nPrevLeague);
        nLeagueRewardCoinAnimTime = 0;
        moveLeagueCoins(0);
        pStageCoins.Value = $"{Race.nReward_LeagueCompleted}";
        Object.GetWidget<Text>("StageUPText/League").Value = Title;
        showCelebration(true);
        Hero.playSound(SoundIdx.Sound_LevelUp);
    }

    private void showCelebration(bool on)
    {
        pStageCoins.Object.IsActive = on;
        Object.GetWidget("StageUPText").IsActive = Object.GetWidget("StartUpTintBG").IsActive = on;
        Object.GetWidget<Text>("StageUPText").Alpha = 1;
    }

    public void drawLeagueRewardCoinAnim()
    {
        nLeagueRewardCoinAnimTime += Clock.DeltaTime * CoinFlightsPerSecond;
        moveLeagueCoins(Math.Min(1, nLeagueRewardCoinAnimTime));
        Object.GetWidget<Text>("StageUPText").Alpha = Math.Max(0, 1 - TextFadeFactor * nLeagueRewardCoinAnimTime); // it fades quickly, because the coins fly across it
        if (nLeagueRewardCoinAnimTime >= 1) endCelebration();
    }

    // Moves the coins from below the text about the new league (0) to the coin counter (1). In a wide window, the text is beside the character.
    private void moveLeagueCoins(float way)
    {
        pStageCoins.Anchor = QEL_EaseFunction.getBezierCurve(coinFlightStart, coinFlightEnd, coinFlightEnd, way);
        pStageCoins.WideWindowOffset = (1 - way) * Object.GetWidget<Text>("StageUPText").WideWindowOffset;
        pStageCoins.AnchoredPosition = Vector2.Zero;
        pStageCoins.Object.LocalScale = new(1 - 0.6f * way);
    }

    private void endCelebration()
    {
        Race.bLeagueUP = false;
        pStageCoins.Object.LocalScale = Vector3.One;
        showCelebration(false);
        updateCoinValue();
        Hero.playSound(SoundIdx.Sound_Coin);
        setLevelProgressAnim(!Race.bFinishedMultiplayer);
    }
}

public sealed partial class QEL_GameView
{
    /// <summary>Counts the coins in the lobby down by the entry fee.</summary>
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
