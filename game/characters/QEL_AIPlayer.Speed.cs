using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// The robber's speed and energy.
public sealed partial class QEL_AIPlayer
{
    private const float MinSpeed = 2, OutOfSightDistance = 13, MinRecoveryDistance = 25, HighSpeedSeconds = 5;
    private const float MinEnergy = 0.02f, LowEnergy = 0.05f, BeatenEnergy = 0.1f;

    /// <summary>Whether the robber is out of the hero's sight, and whether he runs faster for a few seconds because of that.</summary>
    public static bool bRobberDisconnect, bRobberHighSpd;

    public static float fRobberHighSpdStrtTime;

    /// <summary>Whether the robber has been hit in the last two seconds. During this time he doesn't regain his lead.</summary>
    public static bool bAttacked;

    public static double dAttackedStartTime, dAttackedTotTime = 2;

    /// <summary>The robber's speed before he began to pull down an object in an alley.</summary>
    public static float speedBeforePusing;

    /// <summary>The remaining energy loss of an earlier hit, which is added to the next one.</summary>
    public float DecreaseExtraEnergy;

    private static float DistanceToHero => Vector3.Distance(pHero.player.Position, AI_Player!.Position);

    /// <summary>The duration of this frame in 60ths of a second, because speed changes are defined per 60th of a second.</summary>
    private static float FrameDurationInSixtieths => Clock.DeltaTime * 60;

    private static Energy RobberEnergy
    {
        get => RobberPath.Energy;
        set
        {
            RobberPath.Energy = value;
            QEL_GameView.nHelath_Enemy = value.Level;
        }
    }

    /// <summary>
    /// Whether the robber has so little energy that the hero can catch him without further hits. An energy loss in progress counts as complete.
    /// </summary>
    internal static bool IsBeaten
    {
        get
        {
            if (AI_PlayerObj is null) return false;
            Energy current = RobberEnergy;
            return (current.IsChanging ? current.TargetLevel : current.Level) < BeatenEnergy;
        }
    }

    private static void ResetEnergy()
    {
        RobberEnergy = Energy.Full;
        QEL_GameView.bLowEnergy_Enemy = false;
        QEL_GameView.fLowEnergy_Enemy_StrtTime = 0;
        bRobberHighSpd = bRobberDisconnect = false;
        fRobberHighSpdStrtTime = 0;
    }

    private void UpdateSpeedAndEnergy()
    {
        if (pHero.IsInLesson) LoseEnergyInLesson();
        else if (pHero.IsMissionOfType(MissionTypes.MT_Challenges)) energyMeterChanges_ChallengeMode();
        else if (!pHero.bSpdInc && (pHero.IsInChase || pHero.IsMissionOfType(MissionTypes.MT_Catching))) SpeedCalc_AI();
    }

    private void LoseEnergyInLesson()
    {
        if (pHero.nMissionID is not (Lesson.ChaseIndex or Lesson.CatchRobberIndex)) return;

        AI_EnergyMeterChanges(0);
        BodyAnimator.Speed = QEL_Constants.nAnimation_Default_Spd;
        if (RobberPath.nEnergyMeter >= BeatenEnergy) return;
        if (pHero.nMissionID == Lesson.ChaseIndex)
        {
            RobberPath.speed = Math.Max(1.5f, RobberPath.speed - 0.04f * FrameDurationInSixtieths);
            // Move the robber to the middle lane, because the hero would run past him if he were two lanes away.
            if (AI_DestinationOffset != pHero.centerOffset) RestartLaneChange(pHero.centerOffset);
            QEL_Constants.AI_dStrtTimefrOffsetSwitchng = Clock.SceneTime;
        }
        else
        {
            RobberPath.speed = Math.Max(2, RobberPath.speed - 0.005f * FrameDurationInSixtieths);
            BodyAnimator.Speed *= 0.75f;
        }
    }

    /// <summary>Updates speed and energy of the robber, and checks whether he is out of the hero's sight.</summary>
    public void SpeedCalc_AI()
    {
        if (AnimationState == Human_Anim_GrabObstacle)
        {
            RobberPath.speed = speedBeforePusing - 0.2f * (1 - MathF.Cos(pAIPlayerAnimController!.getAnimTime()));
            return;
        }
        if (pHero.CatchState == ActionState_AI.ActionState_None && QEL_Hero.bRobbingSceneFinished)
        {
            AI_EnergyMeterChanges(DistanceToHero);
            UpdateSpeed();
        }
        LimitSpeed();
        if (RobberPath.nEnergyMeter > 0.06f) StopEnergyBarBlinking();

        if (bRobberDisconnect)
        {
            bool isHeroNear = DistanceToHero < 1.1f * QEL_Constants.INITIAL_DISTGAP_BTW_HERO_ENEMY;
            if (!bRobberHighSpd && isHeroNear) bRobberDisconnect = false;
        }
        else if (!IsHeroOnSameStreet && DistanceToHero > OutOfSightDistance) setDissconnectSpdCalc();
    }

    private static void UpdateSpeed()
    {
        if (bAttacked) bAttacked = Clock.SceneTime - dAttackedStartTime <= dAttackedTotTime;
        else if (RobberPath.nEnergyMeter < LowEnergy)
        {
            RobberPath.speed -= 0.0015f * FrameDurationInSixtieths;
            if (!QEL_GameView.bLowEnergy_Enemy) StartEnergyBarBlinking();
        }
        else if (!bRobberDisconnect)
        {
            float speedFactor = pHero.IsInChase
                ? QEL_Constants.fGlobal_Spd_Multiplier
                : QEL_Constants.fDiffSpd_CurVal_Mission * QEL_Constants.fMission_Spd_Multiplier;
            RobberPath.speed = GetSpeedToKeepLead(HeroPath.BaseSpeed * speedFactor);
        }
        else if (!bRobberHighSpd) RobberPath.speed = HeroPath.BaseSpeed;
        else if (QEL_Hero.GameTime - fRobberHighSpdStrtTime > HighSpeedSeconds) bRobberHighSpd = false;
        else RobberPath.speed = 1.25f * HeroPath.BaseSpeed;
    }

    // Returns the speed that keeps the robber at the intended distance from the hero.
    private static float GetSpeedToKeepLead(float normalSpeed)
    {
        float intendedDistance = QEL_Constants.INITIAL_DISTGAP_BTW_HERO_ENEMY;
        if (DistanceToHero > intendedDistance) return RobberPath.speed - 0.015f * FrameDurationInSixtieths;
        if (DistanceToHero < intendedDistance - 0.25f) return RobberPath.speed + 0.05f * FrameDurationInSixtieths;
        return normalSpeed;
    }

    private static void LimitSpeed()
    {
        RobberPath.speed = Math.Max(MinSpeed, Math.Min(RobberPath.speed, RobberPath.MaxSpeed));
        BodyAnimator.Speed = QEL_Constants.nAnimation_Default_Spd - 0.1f;
    }

    private static void StartEnergyBarBlinking()
    {
        QEL_GameView.bLowEnergy_Enemy = true;
        QEL_GameView.fLowEnergy_Enemy_StrtTime = QEL_Hero.GameTime;
    }

    // Ends the blinking of the robber's energy bar after two seconds.
    private static void StopEnergyBarBlinking()
    {
        if (QEL_GameView.bLowEnergy_Enemy && QEL_Hero.GameTime - QEL_GameView.fLowEnergy_Enemy_StrtTime > 2) QEL_GameView.bLowEnergy_Enemy = false;
    }

    /// <summary>Updates the robber's energy. It decreases while he runs, and recovers while he is far from the hero on another street.</summary>
    public void AI_EnergyMeterChanges(float distance)
    {
        bool isRecovering = !IsHeroOnSameStreet && DistanceToHero > MinRecoveryDistance;
        float lossPerSecond = isRecovering ? -RobberPath.EnergyDeAcceleratorFactorPerSecond : RobberPath.EnergyDeAcceleratorFactorPerSecond;
        Energy updated = RobberEnergy.GetEnergyAfter(Clock.DeltaTime, lossPerSecond);
        RobberEnergy = updated with { Level = Math.Max(MinEnergy, updated.Level) };
    }

    /// <summary>Updates the robber's energy and speed in a challenge, in which only hits cost energy.</summary>
    public void energyMeterChanges_ChallengeMode()
    {
        RobberEnergy = RobberEnergy.GetEnergyAfter(Clock.DeltaTime, 0);
        RobberPath.speed = GetSpeedToKeepLead(HeroPath.BaseSpeed * QEL_Constants.fDiffSpd_CurVal_Mission);
        LimitSpeed();
        StopEnergyBarBlinking();
    }

    /// <summary>Marks the robber as out of the hero's sight, so that he runs faster for a few seconds.</summary>
    public static void setDissconnectSpdCalc()
    {
        bRobberDisconnect = bRobberHighSpd = true;
        fRobberHighSpdStrtTime = QEL_Hero.GameTime;
    }
}
