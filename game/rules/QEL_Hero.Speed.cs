using Engine;

namespace Game;

// The hero's speed. All code may read HeroPath.speed, but it is written only by the methods in this file.
public sealed partial class QEL_Hero
{
    internal const float SpeedUpSeconds = 10;
    internal const float SpeedDownSeconds = 10;
    internal static float SpeedUpStartTime;
    internal static float SpeedDownStartTime;
    internal static float ChaseSpeedMultiplier; // grows from its minimum to its maximum during a chase
    internal static float MissionSpeedFactor = 0.85f;
    internal static float MinMissionSpeedFactor = 0.65f;
    internal static float MaxMissionSpeedFactor = 1.25f;
    internal static float CatchMissionSpeedFactor = 1;
    private const float SpeedUpFactor = 1.25f, SlowDownFactor = 0.6f, MinSpeedAfterRun = 0.005f;

    // ---- The start of a run

    /// <summary>Sets the hero's speed to that of his character, or in a chase to that of the robber whom he follows.</summary>
    private void ApplyHeroAbilities()
    {
        QEL_HeroData heroData = CharacterData[CharacterIndex];
        QEL_PathInfo heroPath = HeroPath;
        if (IsInChase && HasRunStarted && RobberIndex >= 0 && RobberIndex < RobberData.Count)
        {
            QEL_AIPlayerData robberData = RobberData[RobberIndex];
            heroPath.BaseSpeed =
                Math.Clamp(robberData.BaseSpeed * GetFactorOrOneInRace(QEL_GameView.ChaseSpeedFactor), robberData.MinSpeed, robberData.MaxSpeed);
            heroPath.ReferenceSpeed = robberData.BaseSpeed;
            heroPath.MaxSpeed = robberData.MaxSpeed;
        }
        else
        {
            heroPath.BaseSpeed = heroData.BaseSpeed;
            heroPath.MaxSpeed = heroData.MaxSpeed;
        }
        heroPath.Speed = heroPath.BaseSpeed;
        heroPath.EnergyLossPerSecond = heroData.EnergyLossPerSecond;
        heroPath.MinEnergyLossPerHit = heroData.MinEnergyChange;
        heroPath.MaxEnergyLossPerHit = heroData.MaxEnergyChange;
        heroPath.HitDamageFactor = heroData.DamagePower;
    }

    /// <summary>Sets a speed that a mission or lesson asks for.</summary>
    internal void SetHeroSpeed(float speed) => HeroPath.Speed = speed;

    private void IncreaseHeroSpeed(float speedIncrease) => HeroPath.Speed += speedIncrease;

    // ---- During the run

    /// <summary>The hero's speed after the acceleration at the start, in a chase and in a mission.</summary>
    private float chaseSpeedAfterStart, missionSpeedAfterStart;

    private QEL_LagrangeInterPolation legSpeedInterpolation = null!;

    private void UpdateHeroSpeed()
    {
        bool isChallenge = IsMissionOfType(MissionType.Challenge);
        if (HasRobber && (IsInChase ? !IsSpeedPowerUpActive : isChallenge || IsMissionOfType(MissionType.Catch))) RecalculateSpeed();
        if (!IsSpeedPowerUpActive && CurrentChallenge is ChallengeType.Jump or ChallengeType.Slide or ChallengeType.JumpOrSlide) RecalculateSpeed();
    }

    /// <summary>Calculates the hero's speed from his base speed and the multipliers of the run.</summary>
    private void RecalculateSpeed()
    {
        QEL_PathInfo heroPath = HeroPath;
        heroPath.Speed = heroPath.BaseSpeed;
        if (IsInChase) chaseSpeedAfterStart = heroPath.Speed *= ChaseSpeedMultiplier;
        if (IsInMission)
        {
            missionSpeedAfterStart = heroPath.Speed *= MissionSpeedFactor * CatchMissionSpeedFactor;
            float minSpeed = heroPath.BaseSpeed * MinMissionSpeedFactor * CatchMissionSpeedFactor;
            if (IsInMapLevel && FindRemoteDifficultyFactor(LevelIndex) is { } difficulty)
                heroPath.Speed = RunSpeed.ApplyDifficulty(heroPath.Speed, difficulty, minSpeed);
        }
        heroPath.Speed = Math.Min(heroPath.Speed, heroPath.MaxSpeed);
    }

    /// <summary>Increases the speed multiplier of a chase for one frame.</summary>
    private void IncreaseChaseSpeedMultiplier() =>
        ChaseSpeedMultiplier = RunSpeed.IncreaseMultiplier(ChaseSpeedMultiplier, Clock.DeltaTime);

    /// <summary>Lets the hero accelerate at the start of a run, and adapts his running animation.</summary>
    private void UpdateAnimationSpeed()
    {
        QEL_Animator startAnimation = QEL_GameView.StartAcceleration;
        if (IsInMission && LevelIndex > Lesson.KickIndex && !startAnimation.HasFinished)
            HeroPath.Speed = startAnimation.GetEasedValue(0.1f, 1, 1.5f) * missionSpeedAfterStart;
        if (IsInChase && !startAnimation.HasFinished)
            HeroPath.Speed = startAnimation.GetEasedValue(0.1f, 1, 1) * chaseSpeedAfterStart;

        if (HeroPath.EnergyLevel >= 0.05f)
            BodyAnimator.Speed = Math.Min(
                1.35f, legSpeedInterpolation.Interpolate(HeroPath.Speed / HeroPath.BaseSpeed) + 0.15f);
    }

    // ---- The two speed power-ups

    public bool IsSpeedUpActive, IsSlowDownActive;

    /// <summary>
    /// The number of active power-ups that make the hero faster, and of those that make him slower. Additional ones only prolong the effect.
    /// </summary>
    public int SpeedUpCount, SlowDownCount;

    /// <summary>The hero's speed before the first power-up that made him faster, and before the first one that made him slower.</summary>
    public float SpeedBeforeSpeedUp, SpeedBeforeSlowDown;

    private float speedBeforePowerUps;

    private bool IsSpeedPowerUpActive => IsSpeedUpActive || IsSlowDownActive;

    private void StartSpeedUp() => StartSpeedPowerUp(PowerUpKind.SpeedUp, SpeedUpFactor, ref IsSpeedUpActive, ref SpeedUpCount,
        ref SpeedUpStartTime, ref SpeedBeforeSpeedUp, SpeedUpSeconds, speedUpIcon);

    private void StartSlowDown() => StartSpeedPowerUp(PowerUpKind.SlowDown, SlowDownFactor, ref IsSlowDownActive, ref SlowDownCount,
        ref SpeedDownStartTime, ref SpeedBeforeSlowDown, SpeedDownSeconds, slowDownIcon);

    private void StartSpeedPowerUp(
        PowerUpKind powerUpId, float speedFactor, ref bool isActive, ref int activeCount, ref float startTime, ref float speedBefore,
        float seconds, Picture? picture)
    {
        PlaySound(SoundEffect.PowerUp, 0.8f);
        isActive = IsPowerUpActive = true;
        if (activeCount == 0)
        {
            if (SpeedUpCount + SlowDownCount == 0) speedBeforePowerUps = HeroPath.Speed;
            startTime = GameTime;
            speedBefore = HeroPath.Speed;
            HeroPath.Speed *= speedFactor;
        }
        activeCount++;
        AddPowerUpIcon(powerUpId, picture, startTime, seconds * activeCount);
    }

    private void EndExpiredSpeedPowerUps()
    {
        EndSpeedPowerUpIfExpired(PowerUpKind.SpeedUp, ref IsSpeedUpActive, ref SpeedUpCount,
            SpeedUpStartTime, SpeedUpSeconds, SpeedBeforeSpeedUp);
        EndSpeedPowerUpIfExpired(PowerUpKind.SlowDown, ref IsSlowDownActive, ref SlowDownCount,
            SpeedDownStartTime, SpeedDownSeconds, SpeedBeforeSlowDown);
    }

    private void EndSpeedPowerUpIfExpired(PowerUpKind powerUpId, ref bool isActive, ref int activeCount, float startTime, float seconds, float speedBefore)
    {
        if (!isActive || GameTime - startTime <= seconds * activeCount) return;
        RemovePowerUpIcon((int)powerUpId);
        if (activeCount > 0)
        {
            activeCount--;
            return;
        }
        isActive = false;
        HeroPath.Speed = IsSpeedPowerUpActive ? speedBefore : speedBeforePowerUps;
    }

    private void EndSpeedPowerUps()
    {
        if (IsSpeedUpActive) HeroPath.Speed = SpeedBeforeSpeedUp;
        else if (IsSlowDownActive)
        {
            HeroPath.Speed = SpeedBeforeSlowDown;
            if (HasRobber) QEL_AIPlayer.IsOutOfSight = false;
        }
        ResetSpeedPowerUps();
    }

    private void ResetSpeedPowerUps()
    {
        IsSpeedUpActive = IsSlowDownActive = false;
        SpeedUpCount = SlowDownCount = 0;
        SpeedBeforeSlowDown = SpeedBeforeSpeedUp = HeroPath.Speed;
    }

    // ---- The hero slows down after the run

    /// <summary>Slows the hero down after a run, but never to a standstill.</summary>
    private void SlowDownAfterRun(float speedDecrease) => HeroPath.Speed = Math.Max(HeroPath.Speed - speedDecrease, MinSpeedAfterRun);
}
