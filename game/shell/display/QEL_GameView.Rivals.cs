using System.Numerics;
using Engine;

namespace Game;

// Chase display: names and energy of hero and robber, the distance between them, and the progress towards the goal.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static SceneObject GameCanvas;
    public static Text headingTxt, scoreTxt, nickNameTxt, robberNameTxt, lifebarHeroTxt, lifebarRobberTxt, distanceBetweenTxt, coinCount;
    public static Text ChallengeCountTxt;
    public static Widget EnemyFace;
    public static Image heroLifeBar, heroLifeRedBar, EnemyLifeBar, EnemyLifeRedBar, HeroFaceImg, EnemyFaceImg, ChallengeImg, ChaseTintImg;
    public static Image ChaseCoinImg;

    public static float nHealth_hero, nHelath_Enemy, fDirMapDist, enemyAngle;
    public static bool bLowEnergy_Hero, bLowEnergy_Enemy, bCatchMode_End;
    public static float fLowEnergy_Hero_StrtTime, fLowEnergy_Enemy_StrtTime, fCatchMode_StartTime;
    public static Rect rect_Game_ChaseHeader, rect_HeroHealthBar;
#nullable restore annotations

    private static void FindChaseWidgets(SceneObject panel)
    {
        headingTxt = panel.GetWidget<Text>("HeadingText");
        scoreTxt = panel.GetWidget<Text>("ScoreNumber");
        nickNameTxt = panel.GetWidget<Text>("NickName");
        robberNameTxt = panel.GetWidget<Text>("RobberName");
        lifebarHeroTxt = panel.GetWidget<Text>("HeroLifePercent");
        lifebarRobberTxt = panel.GetWidget<Text>("EnemyLifePercent");
        distanceBetweenTxt = panel.GetWidget<Text>("MapDock/Distance");
        coinCount = panel.GetWidget<Text>("CoinCount");
        ChallengeCountTxt = panel.GetWidget<Text>("ChallengeTargetText");
        heroLifeBar = panel.GetWidget<Image>("LifeBarHero");
        heroLifeRedBar = panel.GetWidget<Image>("LifeBarHeroRed");
        EnemyLifeBar = panel.GetWidget<Image>("LifeBarEnemy");
        EnemyLifeRedBar = panel.GetWidget<Image>("LifeBarEnemyRed");
        HeroFaceImg = panel.GetWidget<Image>("HeroFace");
        EnemyFaceImg = panel.GetWidget<Image>("EnemyFace");
        EnemyFace = EnemyFaceImg;
        ChallengeImg = panel.GetWidget<Image>("ChallengeImage");
        ChaseTintImg = panel.GetWidget<Image>("TintImage");
        ChaseCoinImg = panel.GetWidget<Image>("CoinImage");
    }

    private void UpdateChaseDisplay()
    {
        UpdateHeroAndRobber();
        coinCountText.ShowIfChanged(coinCount, QEL_Constants.nNoOfCollectedCoins);
        SetEnergyBarsVisible(
            isHeroVisible: !IsHiddenByBlinking(bLowEnergy_Hero, fLowEnergy_Hero_StrtTime),
            isRobberVisible: !IsHiddenByBlinking(bLowEnergy_Enemy, fLowEnergy_Enemy_StrtTime));
        UpdateChaseGoal();
    }

    private static void SetEnergyBarsVisible(bool isHeroVisible, bool isRobberVisible)
    {
        lifebarHeroTxt.IsEnabled = heroLifeRedBar.IsEnabled = heroLifeBar.IsEnabled = nickNameTxt.IsEnabled = isHeroVisible;
        lifebarRobberTxt.IsEnabled = robberNameTxt.IsEnabled = EnemyLifeRedBar.IsEnabled = EnemyLifeBar.IsEnabled = isRobberVisible;
    }

    private void UpdateHeroAndRobber()
    {
        nickNameTxt.Value = PlayerNameOrYou;
        robberNameTxt.Value = pHero.pAIPlayerData[Math.Clamp(pHero.nAIPlayerIndex, 0, pHero.pAIPlayerData.Count - 1)].Name;
        UpdateEnergyBar(heroEnergyText, lifebarHeroTxt, heroLifeRedBar, nHealth_hero);
        UpdateEnergyBar(robberEnergyText, lifebarRobberTxt, EnemyLifeRedBar, nHelath_Enemy);
        EnemyFace.AnchoredPosition = GetSmallMapPosition(enemyAngle);
        distanceText.ShowIfChanged(distanceBetweenTxt, GetTenthsOfMeter(fDirMapDist));
    }

    private static int GetTenthsOfMeter(float meters) => (int)MathF.Round(10 * meters);

    private static void UpdateEnergyBar(CachedText<int> cachedText, Text text, Image redBar, float energy)
    {
        cachedText.ShowIfChanged(text, (int)(energy * 100));
        redBar.FillAmount = 1 - energy;
    }

    // Updates the hero's name and energy on a panel that shows no robber. Both blink while the energy is low.
    private static void UpdateHeroNameAndEnergy(Text name, Text percentage, Image greenBar, Image redBar)
    {
        name.Value = PlayerNameOrYou;
        UpdateEnergyBar(heroEnergyText, percentage, redBar, nHealth_hero);
        bool isVisible = !IsHiddenByBlinking(bLowEnergy_Hero, fLowEnergy_Hero_StrtTime);
        name.IsEnabled = percentage.IsEnabled = greenBar.IsEnabled = redBar.IsEnabled = isVisible;
    }

    private static Vector2 GetSmallMapPosition(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(degrees * QEL_Hero.MapRadiansPerDegree);
        return new(SmallMapRadius * sin, SmallMapRadius * cos);
    }

    private void UpdateChaseGoal()
    {
        if (pHero.IsInChase)
        {
            headingTxt.Value = QEL_Constants.Score;
            scoreTxt.Value = pHero.sDispChaseScore;
            return;
        }
        if (pHero.CurrentMissionType == MissionTypes.MT_Challenges)
        {
            UpdateCounter(goalProgressText, ChallengeCountTxt, ChallengeImg, CollectionProgress);
            return;
        }
        bool isHiddenByBlinking = IsHiddenByBlinking(bCatchMode_End, fCatchMode_StartTime);
        switch ((CatchingModeTypes)pHero.pMissionData.nCatchingInnerItemType)
        {
            case CatchingModeTypes.CT_Time:
                headingTxt.Value = QEL_Constants.Time;
                nTimeValueForTimeBasedMsn = (int)Math.Max(pHero.dMissionStrtTime - Clock.SceneTime + pHero.pMissionData.nTargetCount, 0);
                if (!isHiddenByBlinking) remainingTimeText.ShowIfChanged(scoreTxt, nTimeValueForTimeBasedMsn);
                scoreTxt.IsEnabled = !isHiddenByBlinking;
                break;
            case CatchingModeTypes.CT_Dist:
                headingTxt.Value = QEL_Constants.Distance;
                int metres = (int)(pHero.PlayerObj.fTotDistTraveled * QEL_Constants.GAME_TO_REAL_WORLD_DIST_MULTIPLIER);
                if (!isHiddenByBlinking) goalProgressText.ShowIfChanged(scoreTxt, (metres, pHero.pMissionData.nTargetCount));
                scoreTxt.IsEnabled = !isHiddenByBlinking;
                break;
        }
    }

    internal static Picture? HeroFacePicture => pHero.heroFaceSprites.ElementAtOrDefault(pHero.nHeroIndex);

    private static void ShowHeroAndRobberFaces()
    {
        HeroFaceImg.Picture = HeroFacePicture;
        EnemyFaceImg.Picture = pHero.enemyFaceSprite[Math.Max(pHero.nAIPlayerIndex, 0)];
    }
}
