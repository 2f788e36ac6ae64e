using Engine;

namespace Game;

// The hero's speed. All code may read PlayerObj.speed, but it is written only by the methods in this file.
public sealed partial class QEL_Hero
{
    private const float SpeedUpFactor = 1.25f, SlowDownFactor = 0.6f, MinSpeedAfterRun = 0.005f;

    // ---- The start of a run

    /// <summary>Sets the hero's speed to that of his character, or in a chase to that of the robber whom he follows.</summary>
    public void HeroParametersSel()
    {
        QEL_HeroData heroData = pHeroData[nHeroIndex];
        QEL_PathInfo heroPath = PlayerObj;
        if (IsInChase && bStrtButton && nAIPlayerIndex >= 0 && nAIPlayerIndex < pAIPlayerData.Count)
        {
            QEL_AIPlayerData robberData = pAIPlayerData[nAIPlayerIndex];
            heroPath.BaseSpeed =
                Math.Clamp(robberData.BaseSpeed * GetFactorOrOneInRace(QEL_GameView.chaseSpeedFactor), robberData.MinSpeed, robberData.MaxSpeed);
            heroPath.Ref_BaseSpeed = robberData.BaseSpeed;
            heroPath.MaxSpeed = robberData.MaxSpeed;
        }
        else
        {
            heroPath.BaseSpeed = heroData.BaseSpeed;
            heroPath.MaxSpeed = heroData.MaxSpeed;
        }
        heroPath.speed = heroPath.BaseSpeed;
        heroPath.EnergyDeAcceleratorFactorPerSecond = heroData.EnergyDeAccelerationFactorPerSecond;
        heroPath.EnergyDecMinVal = heroData.EnergyIncreasingMinValue;
        heroPath.EnergyDecMaxVal = heroData.EnergyIncreasingMaxVal;
        heroPath.DamageValue = heroData.HeroDamagePower;
    }

    /// <summary>Sets a speed that a mission or lesson asks for.</summary>
    internal void SetHeroSpeed(float speed) => PlayerObj.speed = speed;

    private void IncreaseHeroSpeed(float speedIncrease) => PlayerObj.speed += speedIncrease;

    // ---- During the run

    /// <summary>The hero's speed after the acceleration at the start, in a chase and in a mission.</summary>
    public float fTempChaseSpdStrtUpAdj, fTempMissionSpdStrtUpAdj;

    private void UpdateHeroSpeed()
    {
        bool isChallenge = IsMissionOfType(MissionTypes.MT_Challenges);
        if (isAIplayerAvailable && (IsInChase ? !IsSpeedPowerUpActive : isChallenge || IsMissionOfType(MissionTypes.MT_Catching))) SpeedCalc();
        if (!IsSpeedPowerUpActive && CurrentChallenge is ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide or ChallengesTypes.CT_Jump_Slide) SpeedCalc();
    }

    /// <summary>Calculates the hero's speed from his base speed and the multipliers of the run.</summary>
    public void SpeedCalc()
    {
        QEL_PathInfo heroPath = PlayerObj;
        heroPath.speed = heroPath.BaseSpeed;
        if (IsInChase) fTempChaseSpdStrtUpAdj = heroPath.speed *= QEL_Constants.fGlobal_Spd_Multiplier;
        if (IsInMission)
        {
            fTempMissionSpdStrtUpAdj = heroPath.speed *= QEL_Constants.fDiffSpd_CurVal_Mission * QEL_Constants.fMission_Spd_Multiplier;
            float minSpeed = heroPath.BaseSpeed * QEL_Constants.fDiffSpd_MinVal_Mission * QEL_Constants.fMission_Spd_Multiplier;
            if (IsInMapLevel && FindRemoteDifficultyFactor(nMissionID) is { } difficulty)
                heroPath.speed = RunSpeed.ApplyDifficulty(heroPath.speed, difficulty, minSpeed);
        }
        heroPath.speed = Math.Min(heroPath.speed, heroPath.MaxSpeed);
    }

    /// <summary>Increases the speed multiplier of a chase for one frame.</summary>
    public void GlobalSpdMultiplierCalc() =>
        QEL_Constants.fGlobal_Spd_Multiplier = RunSpeed.IncreaseMultiplier(QEL_Constants.fGlobal_Spd_Multiplier, Clock.DeltaTime);

    /// <summary>Lets the hero accelerate at the start of a run, and adapts his running animation.</summary>
    public void AnimationSpeedCalc()
    {
        QEL_Animator startAnimation = QEL_GameView.pAnim_MissionCompleted_star1;
        if (IsInMission && nMissionID > Lesson.KickIndex && !startAnimation.bAnimFinished)
            PlayerObj.speed = startAnimation.easeFunctions(0.1f, 1, 1.5f, 0) * fTempMissionSpdStrtUpAdj;
        if (IsInChase && !startAnimation.bAnimFinished)
            PlayerObj.speed = startAnimation.easeFunctions(0.1f, 1, 1, 0) * fTempChaseSpdStrtUpAdj;

        if (PlayerObj.nEnergyMeter >= 0.05f)
            BodyAnimator.Speed = Math.Min(
                1.35f, pLegrangeInterPolation_AI.getResultValue(PlayerObj.speed / PlayerObj.BaseSpeed) + 0.15f);
    }

    // ---- The two speed power-ups

    public bool bSpdInc, bSpdDec;

    /// <summary>
    /// The number of active power-ups that make the hero faster, and of those that make him slower. Additional ones only prolong the effect.
    /// </summary>
    public int bSpeedIncCnt, bSpeedDecCnt;

    /// <summary>
    /// The hero's speed before any speed power-up, before the first one that made him faster, and before the first one that made him slower.
    /// </summary>
    public float fSpd_BeforeAll, fSpd_Inc_PrevSpd, fSpd_Dec_PrevSpd;

    private bool IsSpeedPowerUpActive => bSpdInc || bSpdDec;

    private void StartSpeedUp() => StartSpeedPowerUp(SplPowerId.SpeedUp, SpeedUpFactor, ref bSpdInc, ref bSpeedIncCnt,
        ref QEL_Constants.fSpdInc_StartTime, ref fSpd_Inc_PrevSpd, QEL_Constants.fSpdInc_TotTime, SpeedInc_Img);

    private void StartSlowDown() => StartSpeedPowerUp(SplPowerId.SpeedDown, SlowDownFactor, ref bSpdDec, ref bSpeedDecCnt,
        ref QEL_Constants.fSpdDec_StartTime, ref fSpd_Dec_PrevSpd, QEL_Constants.fSpdDec_TotTime, SpeedDec_Img);

    private void StartSpeedPowerUp(
        SplPowerId powerUpId, float speedFactor, ref bool isActive, ref int activeCount, ref float startTime, ref float speedBefore,
        float seconds, Picture? picture)
    {
        playSound(SoundIdx.Sound_PowerPick, 0.8f);
        isActive = bSplPowersActivated = true;
        if (activeCount == 0)
        {
            if (bSpeedIncCnt + bSpeedDecCnt == 0) fSpd_BeforeAll = PlayerObj.speed;
            startTime = GameTime;
            speedBefore = PlayerObj.speed;
            PlayerObj.speed *= speedFactor;
        }
        activeCount++;
        AddPowerUpIcon(powerUpId, picture, startTime, seconds * activeCount);
    }

    private void EndExpiredSpeedPowerUps()
    {
        EndSpeedPowerUpIfExpired(SplPowerId.SpeedUp, ref bSpdInc, ref bSpeedIncCnt,
            QEL_Constants.fSpdInc_StartTime, QEL_Constants.fSpdInc_TotTime, fSpd_Inc_PrevSpd);
        EndSpeedPowerUpIfExpired(SplPowerId.SpeedDown, ref bSpdDec, ref bSpeedDecCnt,
            QEL_Constants.fSpdDec_StartTime, QEL_Constants.fSpdDec_TotTime, fSpd_Dec_PrevSpd);
    }

    private void EndSpeedPowerUpIfExpired(SplPowerId powerUpId, ref bool isActive, ref int activeCount, float startTime, float seconds, float speedBefore)
    {
        if (!isActive || GameTime - startTime <= seconds * activeCount) return;
        remove_SplPowerDisplayPos((int)powerUpId);
        if (activeCount > 0)
        {
            activeCount--;
            return;
        }
        isActive = false;
        PlayerObj.speed = IsSpeedPowerUpActive ? speedBefore : fSpd_BeforeAll;
    }

    private void EndSpeedPowerUps()
    {
        if (bSpdInc) PlayerObj.speed = fSpd_Inc_PrevSpd;
        else if (bSpdDec)
        {
            PlayerObj.speed = fSpd_Dec_PrevSpd;
            if (isAIplayerAvailable) QEL_AIPlayer.bRobberDisconnect = false;
        }
        ResetSpeedPowerUps();
    }

    private void ResetSpeedPowerUps()
    {
        bSpdInc = bSpdDec = false;
        bSpeedIncCnt = bSpeedDecCnt = 0;
        fSpd_Dec_PrevSpd = fSpd_Inc_PrevSpd = PlayerObj.speed;
    }

    // ---- The hero slows down after the run

    /// <summary>Slows the hero down after a run, but never to a standstill.</summary>
    private void SlowDownAfterRun(float speedDecrease) => PlayerObj.speed = Math.Max(PlayerObj.speed - speedDecrease, MinSpeedAfterRun);
}
