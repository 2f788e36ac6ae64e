using System.Numerics;
using Engine;

namespace Game;

// The rules of a run. They come with the things that lie on the streets.
public sealed partial class QEL_Hero
{
    public List<QEL_CoinAnimation> pCoinAnim = [];
    public List<SceneObject> pCoinObj = [];

    public Vector3 lastCollidedCoinPosition, lastCollidedEnergyItemPos;
    public float lastCollidedTime, fDispChaseScoreTime;
    public int nScore_Coin_Chase;
    public string sDispChaseScore = "0";
    public bool bEnergyItemsAnimation;

    public int bSpeedIncCnt, bSpeedDecCnt;
    public float fSpd_Inc_PrevSpd, fSpd_Dec_PrevSpd;
    public SceneObject? _Go_Smoke;

    [Awaited] public void Checking_LevelUp() { }
    [Awaited] public void DemoLevels_LevelUp_Checking() { }
    [Awaited] public void Game_LevelUp() { }
    [Awaited] public void DisplayDirectionOfEnemy() { }
    [Awaited] public void EnergyMeterCalcHero() { }
    [Awaited] public void SpeedCalc() { }
    [Awaited] public void GlobalSpdMultiplierCalc() { }
    [Awaited] public void ScoreCalculation() { }
    [Awaited] public void MissionCompletionChecking() { }
    [Awaited] public void kickObjects() { }
    [Awaited] public void pickingThrowObjects() { }
    [Awaited] public void Throw_pickedObjects() { }
    [Awaited] public void splPowers_Instantiation() { }
    [Awaited] public void splPowersFunctionalities() { }
    [Awaited] public void splPower_Hide() { }
    [Awaited] public void CoinAnimation() { }
    [Awaited] public void removeCoinAnimationDatas() { }
    [Awaited] public void createEndingWall() { }
    [Awaited] public void ReducingPlayerAlphaWhileUsingUseKey(bool bShowOriginal) { }

    [Awaited]
    public int AIMode_CollisonCheck(
        float distance, Vector3 position, float offset, bool reversed, float length, float speed, int path) =>
        (int)Collision_Based_Anim_Type.Collision_Type_Escape;

    // The next robber picks up the purse after a catch.
    [Awaited] private void nextRobberPicksBag() { }
}

/// <summary>Reports what the hero's body touches.</summary>
[Awaited]
public sealed class QEL_EnergyItemCollision : Component;
