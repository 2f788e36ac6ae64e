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
        distanceBetweenTxt = panel.Widget("MapDock").GetBelow<Text>(hidden: true)!;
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
        coins.Write(coinCount, QEL_Constants.nNoOfCollectedCoins);
        showStrength(hero: !BlinksOff(bLowEnergy_Hero, fLowEnergy_Hero_StrtTime), robber: !BlinksOff(bLowEnergy_Enemy, fLowEnergy_Enemy_StrtTime));
        drawGoalOfChase();
    }

    private static void showStrength(bool hero, bool robber)
    {
        lifebarHeroTxt.On = heroLifeRedBar.On = heroLifeBar.On = nickNameTxt.On = hero;
        lifebarRobberTxt.On = robberNameTxt.On = EnemyLifeRedBar.On = EnemyLifeBar.On = robber;
    }

    private void drawRivals()
    {
        nickNameTxt.Words = PlayerName;
        robberNameTxt.Words = pHero.pAIPlayerData[Math.Clamp(pHero.nAIPlayerIndex, 0, pHero.pAIPlayerData.Count - 1)].Name;
        drawEnergy(heroEnergy, lifebarHeroTxt, heroLifeRedBar, nHealth_hero);
        drawEnergy(robberEnergy, lifebarRobberTxt, EnemyLifeRedBar, nHelath_Enemy);
        EnemyFace.Place = onMap(enemyAngle);
        distance.Write(distanceBetweenTxt, Tenths(fDirMapDist));
    }

    private static int Tenths(float metres) => (int)MathF.Round(10 * metres);

    private static void drawEnergy(Readout<int> shown, Text words, Image redBar, float energy)
    {
        shown.Write(words, (int)(energy * 100));
        redBar.Fill = 1 - energy;
    }

    private static Vector2 onMap(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(degrees * QEL_Hero.RadiansOfMap);
        return new(MapRadius * sin, MapRadius * cos);
    }

    private void drawGoalOfChase()
    {
        if (pHero.Chasing)
        {
            headingTxt.Words = QEL_Constants.Score;
            scoreTxt.Words = pHero.sDispChaseScore;
            return;
        }
        if (pHero.Mission == MissionTypes.MT_Challenges)
        {
            count(achieved, ChallengeCountTxt, ChallengeImg, Progress);
            return;
        }
        bool off = BlinksOff(bCatchMode_End, fCatchMode_StartTime);
        switch ((CatchingModeTypes)pHero.pMissionData.nCatchingInnerItemType)
        {
            case CatchingModeTypes.CT_Time:
                headingTxt.Words = QEL_Constants.Time;
                nTimeValueForTimeBasedMsn = (int)Math.Max(pHero.dMissionStrtTime - Clock.Now + pHero.pMissionData.nTargetCount, 0);
                if (!off) clock.Write(scoreTxt, nTimeValueForTimeBasedMsn);
                scoreTxt.On = !off;
                break;
            case CatchingModeTypes.CT_Dist:
                headingTxt.Words = QEL_Constants.Distance;
                int metres = (int)(pHero.PlayerObj.fTotDistTraveled * QEL_Constants.GAME_TO_REAL_WORLD_DIST_MULTIPLIER);
                if (!off) achieved.Write(scoreTxt, (metres, pHero.pMissionData.nTargetCount));
                scoreTxt.On = !off;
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
