using Engine;

namespace Game;

// The hero's speed. All code may read HeroPath.Speed, but it is written only by the methods in this file.
public sealed partial class Hero
{
    private const float MinSpeedAfterRun = 0.005f;

    /// <summary>Grows from its minimum to its maximum during a chase.</summary>
    internal static float ChaseSpeedMultiplier;

    internal static float MissionSpeedFactor = 0.85f, MinMissionSpeedFactor = 0.65f, MaxMissionSpeedFactor = 1.25f;
    internal static float CatchMissionSpeedFactor = 1;

    // ---- The start of a run

    /// <summary>Sets the hero's speed to that of his character, or in a chase to that of the robber whom he follows.</summary>
    internal void ApplyHeroAbilities()
    {
        HeroProfile heroData = Characters.CurrentProfile;
        RunnerPath heroPath = HeroPath;
        if (IsInChase && HasRunStarted && RobberIndex >= 0 && RobberIndex < Robbers.Profiles.Count)
        {
            RobberProfile robberData = Robbers.Profiles[RobberIndex];
            float speedFactor = RemoteDifficulty.GetFactorOrOneInRace(RemoteDifficulty.SpeedFactor);
            heroPath.BaseSpeed = Math.Clamp(robberData.BaseSpeed * speedFactor, robberData.MinSpeed, robberData.MaxSpeed);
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

    /// <summary>Sets a speed that a mission, lesson or power-up asks for.</summary>
    internal void SetHeroSpeed(float speed) => HeroPath.Speed = speed;

    internal void IncreaseHeroSpeed(float speedIncrease) => HeroPath.Speed += speedIncrease;

    // ---- During the run

    /// <summary>The hero's speed after the acceleration at the start, in a chase and in a mission.</summary>
    private float chaseSpeedAfterStart, missionSpeedAfterStart;

    /// <summary>Stores the current speed of a mission as that after the acceleration at the start.</summary>
    internal void StoreMissionSpeed() => missionSpeedAfterStart = HeroPath.Speed;

    private LagrangeInterpolation legSpeedInterpolation = null!;

    private void UpdateHeroSpeed()
    {
        bool isChallenge = IsMissionOfType(MissionType.Challenge);
        if (HasRobber && (IsInChase ? !PowerUps.IsSpeedChanged : isChallenge || IsMissionOfType(MissionType.Catch))) RecalculateSpeed();
        if (!PowerUps.IsSpeedChanged && CurrentChallenge is ChallengeType.Jump or ChallengeType.Slide or ChallengeType.JumpOrSlide) RecalculateSpeed();
    }

    /// <summary>Calculates the hero's speed from his base speed and the multipliers of the run.</summary>
    private void RecalculateSpeed()
    {
        RunnerPath heroPath = HeroPath;
        heroPath.Speed = heroPath.BaseSpeed;
        if (IsInChase) chaseSpeedAfterStart = heroPath.Speed *= ChaseSpeedMultiplier;
        if (IsInMission)
        {
            missionSpeedAfterStart = heroPath.Speed *= MissionSpeedFactor * CatchMissionSpeedFactor;
            float minSpeed = heroPath.BaseSpeed * MinMissionSpeedFactor * CatchMissionSpeedFactor;
            if (IsInMapLevel && LevelDifficulty.FindFactor(LevelIndex) is { } difficulty)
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
        Tween startAnimation = GameView.StartAcceleration;
        if (IsInMission && LevelIndex > Lesson.KickIndex && !startAnimation.HasFinished)
            HeroPath.Speed = startAnimation.GetEasedValue(0.1f, 1, 1.5f) * missionSpeedAfterStart;
        if (IsInChase && !startAnimation.HasFinished)
            HeroPath.Speed = startAnimation.GetEasedValue(0.1f, 1, 1) * chaseSpeedAfterStart;

        if (HeroPath.EnergyLevel >= 0.05f)
            BodyAnimator.Speed = Math.Min(
                1.35f, legSpeedInterpolation.Interpolate(HeroPath.Speed / HeroPath.BaseSpeed) + 0.15f);
    }

    // ---- The hero slows down after the run

    /// <summary>Slows the hero down after a run, but never to a standstill.</summary>
    internal void SlowDownAfterRun(float speedDecrease) => HeroPath.Speed = Math.Max(HeroPath.Speed - speedDecrease, MinSpeedAfterRun);
}
