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
        QEL_HeroData hero = pHeroData[nHeroIndex];
        QEL_PathInfo p = PlayerObj;
        if (IsChase && bStrtButton && nAIPlayerIndex >= 0 && nAIPlayerIndex < pAIPlayerData.Count)
        {
            QEL_AIPlayerData robber = pAIPlayerData[nAIPlayerIndex];
            p.BaseSpeed =
                Math.Clamp(robber.BaseSpeed * FactorOutsideRaces(QEL_GameView.chaseSpeedFactor), robber.MinSpeed, robber.MaxSpeed);
            p.Ref_BaseSpeed = robber.BaseSpeed;
            p.MaxSpeed = robber.MaxSpeed;
        }
        else
        {
            p.BaseSpeed = hero.BaseSpeed;
            p.MaxSpeed = hero.MaxSpeed;
        }
        p.speed = p.BaseSpeed;
        p.EnergyDeAcceleratorFactorPerSecond = hero.EnergyDeAccelerationFactorPerSecond;
        p.EnergyDecMinVal = hero.EnergyIncreasingMinValue;
        p.EnergyDecMaxVal = hero.EnergyIncreasingMaxVal;
        p.DamageValue = hero.HeroDamagePower;
    }

    /// <summary>Sets a speed that a mission or lesson asks for.</summary>
    internal void setRunSpeed(float speed) => PlayerObj.speed = speed;

    private void increaseRunSpeed(float by) => PlayerObj.speed += by;

    // ---- During the run

    /// <summary>The speed that the hero reaches after the start, in a chase and in a mission.</summary>
    public float fTempChaseSpdStrtUpAdj, fTempMissionSpdStrtUpAdj;

    private void updateSpeed()
    {
        bool challenge = IsOnMission(MissionTypes.MT_Challenges);
        if (isAIplayerAvailable && (IsChase ? !IsSpeedPowerActive : challenge || IsOnMission(MissionTypes.MT_Catching))) SpeedCalc();
        if (challenge && !IsSpeedPowerActive && pMissionData.nChallengesInnerItemType is 2 or 3 or 4) SpeedCalc();
    }

    /// <summary>Calculates the hero's speed from his base speed and the multipliers of the run.</summary>
    public void SpeedCalc()
    {
        QEL_PathInfo p = PlayerObj;
        p.speed = p.BaseSpeed;
        if (IsChase) fTempChaseSpdStrtUpAdj = p.speed *= QEL_Constants.fGlobal_Spd_Multiplier;
        if (OnMission)
        {
            fTempMissionSpdStrtUpAdj = p.speed *= QEL_Constants.fDiffSpd_CurVal_Mission * QEL_Constants.fMission_Spd_Multiplier;
            int tuned = QEL_GameView.difficultyLevels.IndexOf(nMissionID);
            if (tuned >= 0 && OnMap)
                p.speed = RunSpeed.ApplyDifficulty(p.speed, QEL_GameView.difficultyFactor[tuned],
                    p.BaseSpeed * QEL_Constants.fDiffSpd_MinVal_Mission * QEL_Constants.fMission_Spd_Multiplier);
        }
        p.speed = Math.Min(p.speed, p.MaxSpeed);
    }

    /// <summary>Increases the speed multiplier of a chase for one frame.</summary>
    public void GlobalSpdMultiplierCalc() =>
        QEL_Constants.fGlobal_Spd_Multiplier = RunSpeed.IncreaseMultiplier(QEL_Constants.fGlobal_Spd_Multiplier, Clock.DeltaTime);

    /// <summary>Lets the hero accelerate at the start of a run, and adapts his running animation to the speed.</summary>
    public void AnimationSpeedCalc()
    {
        QEL_Animator ramp = QEL_GameView.pAnim_MissionCompleted_star1;
        if (OnMission && nMissionID > Lesson.Kick && !ramp.bAnimFinished)
            PlayerObj.speed = ramp.easeFunctions(0.1f, 1, 1.5f, 0) * fTempMissionSpdStrtUpAdj;
        if (IsChase && !ramp.bAnimFinished)
            PlayerObj.speed = ramp.easeFunctions(0.1f, 1, 1, 0) * fTempChaseSpdStrtUpAdj;

        if (PlayerObj.nEnergyMeter >= 0.05f)
            QEL_AnimStatesCntrler.HeroAnimator!.Speed = Math.Min(
                1.35f, pLegrangeInterPolation_AI.getResultValue(PlayerObj.speed / PlayerObj.BaseSpeed) + 0.15f);
    }

    // ---- The two speed power-ups

    public bool bSpdInc, bSpdDec;

    /// <summary>How many power-ups of each kind are active. Each additional one prolongs the effect, but doesn't change the speed again.</summary>
    public int bSpeedIncCnt, bSpeedDecCnt;

    /// <summary>The hero's speed before the first active power-up of any kind, and before the first active one of each kind.</summary>
    public float fSpd_BeforeAll, fSpd_Inc_PrevSpd, fSpd_Dec_PrevSpd;

    private bool IsSpeedPowerActive => bSpdInc || bSpdDec;

    private void speedUp() => beginSpeedPower(SplPowerId.SpeedUp, SpeedUpFactor, ref bSpdInc, ref bSpeedIncCnt,
        ref QEL_Constants.fSpdInc_StartTime, ref fSpd_Inc_PrevSpd, QEL_Constants.fSpdInc_TotTime, SpeedInc_Img);

    private void slowDown() => beginSpeedPower(SplPowerId.SpeedDown, SlowDownFactor, ref bSpdDec, ref bSpeedDecCnt,
        ref QEL_Constants.fSpdDec_StartTime, ref fSpd_Dec_PrevSpd, QEL_Constants.fSpdDec_TotTime, SpeedDec_Img);

    private void beginSpeedPower(
        SplPowerId id, float factor, ref bool runs, ref int taken, ref float since, ref float before,
        float seconds, Picture? picture)
    {
        playSound(SoundIdx.Sound_PowerPick, 0.8f);
        runs = bSplPowersActivated = true;
        if (taken == 0)
        {
            if (bSpeedIncCnt + bSpeedDecCnt == 0) fSpd_BeforeAll = PlayerObj.speed;
            since = Now;
            before = PlayerObj.speed;
            PlayerObj.speed *= factor;
        }
        taken++;
        addPowerIcon(id, picture, since, seconds * taken);
    }

    private void updateSpeedPowers()
    {
        endSpeedPowerWhenDue(SplPowerId.SpeedUp, ref bSpdInc, ref bSpeedIncCnt,
            QEL_Constants.fSpdInc_StartTime, QEL_Constants.fSpdInc_TotTime, fSpd_Inc_PrevSpd);
        endSpeedPowerWhenDue(SplPowerId.SpeedDown, ref bSpdDec, ref bSpeedDecCnt,
            QEL_Constants.fSpdDec_StartTime, QEL_Constants.fSpdDec_TotTime, fSpd_Dec_PrevSpd);
    }

    private void endSpeedPowerWhenDue(SplPowerId id, ref bool runs, ref int taken, float since, float seconds, float before)
    {
        if (!runs || Now - since <= seconds * taken) return;
        remove_SplPowerDisplayPos((int)id);
        if (taken > 0)
        {
            taken--;
            return;
        }
        runs = false;
        PlayerObj.speed = IsSpeedPowerActive ? before : fSpd_BeforeAll;
    }

    private void endSpeedPowers()
    {
        if (bSpdInc) PlayerObj.speed = fSpd_Inc_PrevSpd;
        else if (bSpdDec)
        {
            PlayerObj.speed = fSpd_Dec_PrevSpd;
            if (isAIplayerAvailable) QEL_AIPlayer.bRobberDisconnect = false;
        }
        clearSpeedPowers();
    }

    private void clearSpeedPowers()
    {
        bSpdInc = bSpdDec = false;
        bSpeedIncCnt = bSpeedDecCnt = 0;
        fSpd_Dec_PrevSpd = fSpd_Inc_PrevSpd = PlayerObj.speed;
    }

    // ---- The hero slows down after the run

    /// <summary>Slows the hero down by the given speed. He never stands quite still.</summary>
    private void brake(float by) => PlayerObj.speed = Math.Max(PlayerObj.speed - by, MinSpeedAfterRun);
}
