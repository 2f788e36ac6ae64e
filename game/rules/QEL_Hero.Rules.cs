using System.Numerics;
using Engine;

namespace Game;

// The rules of a run. They come with the things that lie on the streets.
public sealed partial class QEL_Hero
{
    public float fDispChaseScoreTime;
    public int nScore_Current, nStar_Current = -1;
    public string sDispChaseScore = "0";
    public bool bEnergyItemsAnimation;

    // ---- Scores

    public int DisplayVar;
    public float test_fTime;

    // ---- After a catch

    public Vector3 AIplayerToHeroStrtVecInGameLevelUpScreen, AIplayerToHeroCurVecInGameLevelUpScreen;
    public Vector3 PlayerToAIStrtVecwhileGonnaPickPurse, PlayerToAICurVecwhileGonnaPickPurse;

    public float fBB_DirMapAngle;

    /// <summary>From the grab until the chase goes on, nothing ends the run.</summary>
    internal bool CatchIsOn => nAIPlayerActionState == 2 || bLevelUp || bNextAIPlayerGonnaPickPurse;

    [Awaited] public void Checking_LevelUp() { }
    [Awaited] public void DemoLevels_LevelUp_Checking() { }
    [Awaited] public void Game_LevelUp() { }
    [Awaited] public bool CanPlayLevelUpSeq() => false;
    [Awaited] public void offsetSel_HeroMovingTowardsAI() { }
    [Awaited] public float findOffsetforPurseandAIinLevelup() => 0;
    [Awaited] public void BagMovementinCurveShape() { }
    [Awaited] public void NextAIplayerDataSelectionAftrLevelUp() { }
    [Awaited] public void DisplayDirectionOfEnemy() { }
    [Awaited] public void ScoreCalculation() { }
    [Awaited] public void HighScore_calc() { }
    [Awaited] public void ScoreCalc_Missions() { }
    [Awaited] public void missionStarAcheivemetnsCalc(int prevStarVal, int CurStarVal) { }
    [Awaited] public void setAlertEnable() { }
    [Awaited] public void display_BringBackHereMap() { }
    [Awaited] public void MissionCompletionChecking() { }
    [Awaited] public void manualMissionEnding() { }
    [Awaited] public void setData_MissionCompleted() { }
    [Awaited] public void setMissionFailedInCatchMode() { }
    [Awaited] public void createEndingWall() { }

    [Awaited]
    public int AIMode_CollisonCheck(
        float distance, Vector3 position, float offset, bool reversed, float length, float speed, int path) =>
        (int)Collision_Based_Anim_Type.Collision_Type_Escape;

    // The next robber picks up the purse after a catch.
    [Awaited] private void nextRobberPicksBag() { }

    private void clearScores()
    {
        QEL_Constants.nNoOfCollectedCoins = nScore_Current = nScore_Coin_Chase = 0;
        nStar_Current = -1;
        (fDispChaseScoreTime, fDispChaseScoreTotTime, sDispChaseScore) = (0, 0.25f, "0");
        lastCollidedCoinPosition = Vector3.Zero;
        lastCollidedTime = 0;
    }

    private void clearEnergy()
    {
        QEL_PathInfo p = PlayerObj;
        p.nEnergyMeter = p.nEnergyMeterPrev = p.nEnergyMeterNext = QEL_GameView.nHealth_hero = 1;
        p.bEnergyMeterChangesinBezier = QEL_GameView.bLowEnergy_Hero = QEL_GameView.bDirMapBlink = false;
        p.fTimeForEnergyMeterChanges = QEL_GameView.fLowEnergy_Hero_StrtTime = QEL_GameView.fDirMapBlink_StartTime = 0;
    }
}
