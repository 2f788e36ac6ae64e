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

    private static void findChase(SceneObject panel)
    {
        (headingTxt, scoreTxt) = (panel.Widget<Text>("HeadingText"), panel.Widget<Text>("ScoreNumber"));
        (nickNameTxt, robberNameTxt) = (panel.Widget<Text>("NickName"), panel.Widget<Text>("RobberName"));
        (lifebarHeroTxt, lifebarRobberTxt) = (panel.Widget<Text>("HeroLifePercent"), panel.Widget<Text>("EnemyLifePercent"));
        distanceBetweenTxt = panel.Widget("MapDock").FindInChildren<Text>(hidden: true)!;
        (coinCount, ChallengeCountTxt) = (panel.Widget<Text>("CoinCount"), panel.Widget<Text>("ChallengeTargetText"));
        (heroLifeBar, heroLifeRedBar) = (panel.Widget<Image>("LifeBarHero"), panel.Widget<Image>("LifeBarHeroRed"));
        (EnemyLifeBar, EnemyLifeRedBar) = (panel.Widget<Image>("LifeBarEnemy"), panel.Widget<Image>("LifeBarEnemyRed"));
        (HeroFaceImg, EnemyFaceImg) = (panel.Widget<Image>("HeroFace"), panel.Widget<Image>("EnemyFace"));
        EnemyFace = EnemyFaceImg;
        (ChallengeImg, ChaseTintImg, ChaseCoinImg) =
            (panel.Widget<Image>("ChallengeImage"), panel.Widget<Image>("TintImage"), panel.Widget<Image>("CoinImage"));
    }

    private void drawChase()
    {
        drawRivals();
        coins.Show(coinCount, QEL_Constants.nNoOfCollectedCoins);
        showEnergies(hero: !IsBlinkedOff(bLowEnergy_Hero, fLowEnergy_Hero_StrtTime), robber: !IsBlinkedOff(bLowEnergy_Enemy, fLowEnergy_Enemy_StrtTime));
        drawGoalOfChase();
    }

    private static void showEnergies(bool hero, bool robber)
    {
        lifebarHeroTxt.IsEnabled = heroLifeRedBar.IsEnabled = heroLifeBar.IsEnabled = nickNameTxt.IsEnabled = hero;
        lifebarRobberTxt.IsEnabled = robberNameTxt.IsEnabled = EnemyLifeRedBar.IsEnabled = EnemyLifeBar.IsEnabled = robber;
    }

    private void drawRivals()
    {
        nickNameTxt.Value = PlayerName;
        robberNameTxt.Value = pHero.pAIPlayerData[Math.Clamp(pHero.nAIPlayerIndex, 0, pHero.pAIPlayerData.Count - 1)].Name;
        drawEnergy(heroEnergy, lifebarHeroTxt, heroLifeRedBar, nHealth_hero);
        drawEnergy(robberEnergy, lifebarRobberTxt, EnemyLifeRedBar, nHelath_Enemy);
        EnemyFace.Place = onMap(enemyAngle);
        distance.Show(distanceBetweenTxt, Tenths(fDirMapDist));
    }

    private static int Tenths(float metres) => (int)MathF.Round(10 * metres);

    private static void drawEnergy(CachedText<int> shown, Text words, Image redBar, float energy)
    {
        shown.Show(words, (int)(energy * 100));
        redBar.Fill = 1 - energy;
    }

    private static Vector2 onMap(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(degrees * QEL_Hero.RadiansOfMap);
        return new(MapRadius * sin, MapRadius * cos);
    }

    private void drawGoalOfChase()
    {
        if (pHero.IsChase)
        {
            headingTxt.Value = QEL_Constants.Score;
            scoreTxt.Value = pHero.sDispChaseScore;
            return;
        }
        if (pHero.Mission == MissionTypes.MT_Challenges)
        {
            count(achieved, ChallengeCountTxt, ChallengeImg, Progress);
            return;
        }
        bool off = IsBlinkedOff(bCatchMode_End, fCatchMode_StartTime);
        switch ((CatchingModeTypes)pHero.pMissionData.nCatchingInnerItemType)
        {
            case CatchingModeTypes.CT_Time:
                headingTxt.Value = QEL_Constants.Time;
                nTimeValueForTimeBasedMsn = (int)Math.Max(pHero.dMissionStrtTime - Clock.SceneTime + pHero.pMissionData.nTargetCount, 0);
                if (!off) clock.Show(scoreTxt, nTimeValueForTimeBasedMsn);
                scoreTxt.IsEnabled = !off;
                break;
            case CatchingModeTypes.CT_Dist:
                headingTxt.Value = QEL_Constants.Distance;
                int metres = (int)(pHero.PlayerObj.fTotDistTraveled * QEL_Constants.GAME_TO_REAL_WORLD_DIST_MULTIPLIER);
                if (!off) achieved.Show(scoreTxt, (metres, pHero.pMissionData.nTargetCount));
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
