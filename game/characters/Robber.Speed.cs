using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

// The robber's speed and energy.
public sealed partial class Robber
{
    private const float MinSpeed = 2, OutOfSightDistance = 13, MinRecoveryDistance = 25, HighSpeedSeconds = 5, HitEffectSeconds = 2;
    private const float MinEnergy = 0.02f, LowEnergy = 0.05f, BeatenEnergy = 0.1f;

    /// <summary>The distance that the robber tries to keep from the hero. Each hit reduces it.</summary>
    internal float IntendedLead;

    /// <summary>Whether the robber is out of the hero's sight, and whether he runs faster for a few seconds because of that.</summary>
    internal bool IsOutOfSight, HasHighSpeed;

    private float highSpeedStartTime;

    /// <summary>Whether the robber has been hit in the last two seconds. During this time he doesn't regain his lead.</summary>
    internal bool WasJustHit;

    internal double LastHitTime;

    /// <summary>The robber's speed before he began to pull down an object in an alley.</summary>
    internal float SpeedBeforePullDown;

    internal float DistanceToHero => Vector3.Distance(Hero.Model.Position, Model!.Position);

    /// <summary>The duration of this frame in 60ths of a second, because speed changes are defined per 60th of a second.</summary>
    private static float FrameDurationInSixtieths => Clock.DeltaTime * 60;

    private Energy RobberEnergy
    {
        get => RobberPath.Energy;
        set
        {
            RobberPath.Energy = value;
            GameView.RobberEnergy = value.Level;
        }
    }

    /// <summary>
    /// Whether the robber has so little energy that the hero can catch him without further hits. An energy loss in progress counts as complete.
    /// </summary>
    internal bool IsBeaten
    {
        get
        {
            if (RobberPath is null) return false;
            Energy current = RobberEnergy;
            return (current.IsChanging ? current.TargetLevel : current.Level) < BeatenEnergy;
        }
    }

    private void ResetEnergy()
    {
        RobberEnergy = Energy.Full;
        GameView.IsRobberEnergyLow = false;
        GameView.RobberEnergyLowStartTime = 0;
        HasHighSpeed = IsOutOfSight = false;
        highSpeedStartTime = 0;
    }

    private void UpdateSpeedAndEnergy()
    {
        if (Hero.IsInLesson) LoseEnergyInLesson();
        else if (Hero.IsMissionOfType(MissionType.Challenge)) UpdateSpeedInChallenge();
        else if (!Hero.PowerUps.HasSpeedUp && (Hero.IsInChase || Hero.IsMissionOfType(MissionType.Catch))) UpdateSpeedInChase();
    }

    private void LoseEnergyInLesson()
    {
        if (Hero.LevelIndex is not (Lesson.ChaseIndex or Lesson.CatchRobberIndex)) return;

        UpdateEnergy(0);
        BodyAnimator.Speed = Constants.DefaultAnimationSpeed;
        if (RobberPath.EnergyLevel >= BeatenEnergy) return;
        if (Hero.LevelIndex == Lesson.ChaseIndex)
        {
            RobberPath.Speed = Math.Max(1.5f, RobberPath.Speed - 0.04f * FrameDurationInSixtieths);
            // Move the robber to the middle lane, because the hero would run past him if he were two lanes away.
            if (TargetLaneOffset != Lane.Middle) RestartLaneChange(Lane.Middle);
            LastLaneChangeTime = Clock.SceneTime;
        }
        else
        {
            RobberPath.Speed = Math.Max(2, RobberPath.Speed - 0.005f * FrameDurationInSixtieths);
            BodyAnimator.Speed *= 0.75f;
        }
    }

    /// <summary>Updates speed and energy of the robber, and checks whether he is out of the hero's sight.</summary>
    private void UpdateSpeedInChase()
    {
        if (AnimationState == PullingDownObject)
        {
            RobberPath.Speed = SpeedBeforePullDown - 0.2f * (1 - MathF.Cos(AnimationControl!.GetAnimationProgress()));
            return;
        }
        if (Hero.RobberCatch.State == CatchState.None && Hero.IsRobberyOver)
        {
            UpdateEnergy(DistanceToHero);
            UpdateSpeed();
        }
        LimitSpeed();
        if (RobberPath.EnergyLevel > 0.06f) StopEnergyBarBlinking();

        if (IsOutOfSight)
        {
            bool isHeroNear = DistanceToHero < 1.1f * IntendedLead;
            if (!HasHighSpeed && isHeroNear) IsOutOfSight = false;
        }
        else if (!IsHeroOnSameStreet && DistanceToHero > OutOfSightDistance) MarkOutOfSight();
    }

    private void UpdateSpeed()
    {
        if (WasJustHit) WasJustHit = Clock.SceneTime - LastHitTime <= HitEffectSeconds;
        else if (RobberPath.EnergyLevel < LowEnergy)
        {
            RobberPath.Speed -= 0.0015f * FrameDurationInSixtieths;
            if (!GameView.IsRobberEnergyLow) StartEnergyBarBlinking();
        }
        else if (!IsOutOfSight)
        {
            float speedFactor = Hero.IsInChase
                ? Hero.ChaseSpeedMultiplier
                : Hero.MissionSpeedFactor * Hero.CatchMissionSpeedFactor;
            RobberPath.Speed = GetSpeedToKeepLead(HeroPath.BaseSpeed * speedFactor);
        }
        else if (!HasHighSpeed) RobberPath.Speed = HeroPath.BaseSpeed;
        else if (Hero.GameTime - highSpeedStartTime > HighSpeedSeconds) HasHighSpeed = false;
        else RobberPath.Speed = 1.25f * HeroPath.BaseSpeed;
    }

    // Returns the speed that keeps the robber at the intended distance from the hero.
    private float GetSpeedToKeepLead(float normalSpeed)
    {
        float intendedDistance = IntendedLead;
        if (DistanceToHero > intendedDistance) return RobberPath.Speed - 0.015f * FrameDurationInSixtieths;
        if (DistanceToHero < intendedDistance - 0.25f) return RobberPath.Speed + 0.05f * FrameDurationInSixtieths;
        return normalSpeed;
    }

    private void LimitSpeed()
    {
        RobberPath.Speed = Math.Max(MinSpeed, Math.Min(RobberPath.Speed, RobberPath.MaxSpeed));
        BodyAnimator.Speed = Constants.DefaultAnimationSpeed - 0.1f;
    }

    private void StartEnergyBarBlinking()
    {
        GameView.IsRobberEnergyLow = true;
        GameView.RobberEnergyLowStartTime = Hero.GameTime;
    }

    // Ends the blinking of the robber's energy bar after two seconds.
    private void StopEnergyBarBlinking()
    {
        if (GameView.IsRobberEnergyLow && Hero.GameTime - GameView.RobberEnergyLowStartTime > 2) GameView.IsRobberEnergyLow = false;
    }

    /// <summary>Updates the robber's energy. It decreases while he runs, and recovers while he is far from the hero on another street.</summary>
    private void UpdateEnergy(float distance)
    {
        bool isRecovering = !IsHeroOnSameStreet && DistanceToHero > MinRecoveryDistance;
        float lossPerSecond = isRecovering ? -RobberPath.EnergyLossPerSecond : RobberPath.EnergyLossPerSecond;
        Energy updated = RobberEnergy.GetEnergyAfter(Clock.DeltaTime, lossPerSecond);
        RobberEnergy = updated with { Level = Math.Max(MinEnergy, updated.Level) };
    }

    /// <summary>Updates the robber's energy and speed in a challenge, in which only hits cost energy.</summary>
    private void UpdateSpeedInChallenge()
    {
        RobberEnergy = RobberEnergy.GetEnergyAfter(Clock.DeltaTime, 0);
        RobberPath.Speed = GetSpeedToKeepLead(HeroPath.BaseSpeed * Hero.MissionSpeedFactor);
        LimitSpeed();
        StopEnergyBarBlinking();
    }

    /// <summary>Marks the robber as out of the hero's sight, so that he runs faster for a few seconds.</summary>
    internal void MarkOutOfSight()
    {
        IsOutOfSight = HasHighSpeed = true;
        highSpeedStartTime = Hero.GameTime;
    }

    /// <summary>Marks the robber as in sight again, because the hero isn't slowed down any more.</summary>
    internal void MarkInSight() => IsOutOfSight = false;
}
