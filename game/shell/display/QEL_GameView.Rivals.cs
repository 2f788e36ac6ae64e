using System.Numerics;
using Engine;

namespace Game;

// The hero and the robber: their names, their energy, and the distance between them.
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

    private static void findChaseWidgets(SceneObject panel)
    {
        (headingTxt, scoreTxt) = (panel.GetWidget<Text>("HeadingText"), panel.GetWidget<Text>("ScoreNumber"));
        (nickNameTxt, robberNameTxt) = (panel.GetWidget<Text>("NickName"), panel.GetWidget<Text>("RobberName"));
        (lifebarHeroTxt, lifebarRobberTxt) = (panel.GetWidget<Text>("HeroLifePercent"), panel.GetWidget<Text>("EnemyLifePercent"));
        distanceBetweenTxt = panel.GetWidget("MapDock").FindInChildren<Text>(hidden: true)!;
        (coinCount, ChallengeCountTxt) = (panel.GetWidget<Text>("CoinCount"), panel.GetWidget<Text>("ChallengeTargetText"));
        (heroLifeBar, heroLifeRedBar) = (panel.GetWidget<Image>("LifeBarHero"), panel.GetWidget<Image>("LifeBarHeroRed"));
        (EnemyLifeBar, EnemyLifeRedBar) = (panel.GetWidget<Image>("LifeBarEnemy"), panel.GetWidget<Image>("LifeBarEnemyRed"));
        (HeroFaceImg, EnemyFaceImg) = (panel.GetWidget<Image>("HeroFace"), panel.GetWidget<Image>("EnemyFace"));
        EnemyFace = EnemyFaceImg;
        (ChallengeImg, ChaseTintImg, ChaseCoinImg) =
            (panel.GetWidget<Image>("ChallengeImage"), panel.GetWidget<Image>("TintImage"), panel.GetWidget<Image>("CoinImage"));
    }

    private void updateChaseDisplay()
    {
        updateRivalsDisplay();
        coinCountText.Show(coinCount, QEL_Constants.nNoOfCollectedCoins);
        showEnergies(hero: !IsBlinkedOff(bLowEnergy_Hero, fLowEnergy_Hero_StrtTime), robber: !IsBlinkedOff(bLowEnergy_Enemy, fLowEnergy_Enemy_StrtTime));
        updateChaseGoal();
    }

    private static void showEnergies(bool hero, bool robber)
    {
        lifebarHeroTxt.IsEnabled = heroLifeRedBar.IsEnabled = heroLifeBar.IsEnabled = nickNameTxt.IsEnabled = hero;
        lifebarRobberTxt.IsEnabled = robberNameTxt.IsEnabled = EnemyLifeRedBar.IsEnabled = EnemyLifeBar.IsEnabled = robber;
    }

    private void updateRivalsDisplay()
    {
        nickNameTxt.Value = PlayerName;
        robberNameTxt.Value = pHero.pAIPlayerData[Math.Clamp(pHero.nAIPlayerIndex, 0, pHero.pAIPlayerData.Count - 1)].Name;
        updateEnergyBar(heroEnergyText, lifebarHeroTxt, heroLifeRedBar, nHealth_hero);
        updateEnergyBar(robberEnergyText, lifebarRobberTxt, EnemyLifeRedBar, nHelath_Enemy);
        EnemyFace.AnchoredPosition = getSmallMapPosition(enemyAngle);
        distance.Show(distanceBetweenTxt, ToTenths(fDirMapDist));
    }

    private static int ToTenths(float metres) => (int)MathF.Round(10 * metres);

    private static void updateEnergyBar(CachedText<int> shown, Text words, Image redBar, float energy)
    {
        shown.Show(words, (int)(energy * 100));
        redBar.FillAmount = 1 - energy;
    }

    private static Vector2 getSmallMapPosition(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(degrees * QEL_Hero.MapRadiansPerDegree);
        return new(SmallMapRadius * sin, SmallMapRadius * cos);
    }

    private void updateChaseGoal()
    {
        if (pHero.IsChase)
        {
            headingTxt.Value = QEL_Constants.Score;
            scoreTxt.Value = pHero.sDispChaseScore;
            return;
        }
        if (pHero.Mission == MissionTypes.MT_Challenges)
        {
            count(goalProgressText, ChallengeCountTxt, ChallengeImg, CollectionProgress);
            return;
        }
        bool off = IsBlinkedOff(bCatchMode_End, fCatchMode_StartTime);
        switch ((CatchingModeTypes)pHero.pMissionData.nCatchingInnerItemType)
        {
            case CatchingModeTypes.CT_Time:
                headingTxt.Value = QEL_Constants.Time;
                nTimeValueForTimeBasedMsn = (int)Math.Max(pHero.dMissionStrtTime - Clock.SceneTime + pHero.pMissionData.nTargetCount, 0);
                if (!off) remainingTimeText.Show(scoreTxt, nTimeValueForTimeBasedMsn);
                scoreTxt.IsEnabled = !off;
                break;
            case CatchingModeTypes.CT_Dist:
                headingTxt.Value = QEL_Constants.Distance;
                int metres = (int)(pHero.PlayerObj.fTotDistTraveled * QEL_Constants.GAME_TO_REAL_WORLD_DIST_MULTIPLIER);
                if (!off) goalProgressText.Show(scoreTxt, (metres, pHero.pMissionData.nTargetCount));
                scoreTxt.IsEnabled = !off;
                break;
        }
    }

    private static Picture? HeroFace => pHero.heroFaceSprites[pHero.nHeroIndex];

    private static void showFaces()
    {
        HeroFaceImg.Picture = HeroFace;
        EnemyFaceImg.Picture = pHero.enemyFaceSprite[Math.Max(pHero.nAIPlayerIndex, 0)];
    }
}
