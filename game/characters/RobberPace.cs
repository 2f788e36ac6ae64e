using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>The robber's speed and energy, and the lead that he tries to keep.</summary>
internal sealed class RobberPace(Robber robber)
{
    internal const float MinSpeed = 2, MinOutOfSightDistance = 13, MinHeroDistanceForRecovery = 25, HighSpeedSeconds = 5, HitSlowdownSeconds = 2;
    internal const float MinEnergy = 0.02f, LowEnergyThreshold = 0.05f;
    private const float BeatenEnergyThreshold = 0.1f;

    private bool hasHighSpeed; // the robber runs faster for a few seconds, because the hero can't see him

    private float highSpeedStartTime;

    /// <summary>Whether the robber has been hit in the last two seconds. During this time he doesn't regain his lead.</summary>
    private bool wasJustHit;
    private double lastHitTime;

    private float energyLossPerSecond;

    /// <summary>The distance that the robber tries to keep from the hero. Each hit reduces it.</summary>
    internal float IntendedLeadDistance { get; private set; }
    /// <summary>Whether the hero can't see the robber.</summary>
    internal bool IsOutOfSight { get; private set; }

    private Run Run => robber.Run;
    private Hero Hero => Run.Hero;
    private RunnerPath Path => robber.Path;

    /// <summary>The duration of this frame in 60ths of a second, because speed changes are defined per 60th of a second.</summary>
    private static float FrameDurationInSixtiethsOfSecond => Clock.DeltaTime * 60;

    /// <summary>Lets the robber's energy bar blink while his energy is low, and after each hit.</summary>
    internal Warning EnergyWarning { get; } = new();

    internal RunnerEnergy Energy { get; private set; } = RunnerEnergy.Full;

    /// <summary>
    /// Whether the robber has so little energy that the hero can catch him without further hits. An energy loss in progress counts as complete.
    /// </summary>
    internal bool IsBeaten => (Energy.IsChanging ? Energy.TargetLevel : Energy.Level) < BeatenEnergyThreshold;

    /// <summary>Whether the robber has used up his energy. He always keeps a little, because he never stops by himself.</summary>
    internal bool IsExhausted => Energy.Level <= MinEnergy;

    // ---- The start of a run

    /// <summary>Gives the robber the abilities of his profile. He is as fast as the hero.</summary>
    internal void ApplyProfile(RobberProfile robberProfile, HeroProfile heroProfile)
    {
        IntendedLeadDistance = robberProfile.LeadDistance;
        SetBaseSpeed(heroProfile.BaseSpeed);
        Path.MaxSpeed = heroProfile.MaxSpeed;
        energyLossPerSecond = robberProfile.EnergyLossPerSecond;
    }

    /// <summary>Sets the lead that a mission asks for.</summary>
    internal void SetIntendedLeadDistance(float leadDistance) => IntendedLeadDistance = leadDistance;

    /// <summary>Sets the speed with which the robber begins, and to which he returns.</summary>
    internal void SetBaseSpeed(float speed) => Path.BaseSpeed = Path.Speed = speed;

    /// <summary>Lets the robber begin a mission with this energy, from 0 to 1.</summary>
    internal void SetStartEnergy(float energyLevel) => Energy = Energy.WithLevel(energyLevel);

    /// <summary>Prepares the lesson in which the hero has to catch the robber.</summary>
    internal void PrepareCatchLesson()
    {
        SetBaseSpeed(3.31f);
        energyLossPerSecond = 0.047f;
    }

    // ---- Events of the run

    /// <summary>Sets the robber's speed until the next event or the next frame of a chase changes it.</summary>
    internal void SetSpeed(float speed) => Path.Speed = speed;

    /// <summary>Changes the robber's energy after a hit, and lets his energy bar blink.</summary>
    internal void ChangeEnergy(float energyChange)
    {
        Energy = Energy.WithSuddenChange(energyChange);
        EnergyWarning.Start();
    }

    /// <summary>Tires the robber for one frame twice as fast as usual, because the hero is close behind him.</summary>
    internal void LoseDoubleEnergyThisFrame()
    {
        float level = IsExhausted ? MinEnergy : Energy.Level - 2 * energyLossPerSecond * Clock.DeltaTime;
        Energy = Energy with { Level = level, LevelBeforeChange = level };
    }

    /// <summary>Slows the robber down after a hit, so that within two seconds his lead decreases by the same percentage as his energy.</summary>
    internal void ReduceLeadAfterHit(float energyLoss)
    {
        PauseLeadRecovery();
        float newLead = IntendedLeadDistance * (1 - (int)(energyLoss * 100) / 100f);
        if (!Run.IsLesson) Path.Speed = Hero.Path.Speed - (IntendedLeadDistance - newLead) / HitSlowdownSeconds;
        IntendedLeadDistance = newLead;
    }

    /// <summary>Prevents for two seconds that the robber regains his lead.</summary>
    internal void PauseLeadRecovery()
    {
        wasJustHit = true;
        lastHitTime = Run.Time;
    }

    /// <summary>Gives the robber his full energy again.</summary>
    internal void RestoreFullEnergy()
    {
        wasJustHit = false;
        Energy = RunnerEnergy.Full;
        EnergyWarning.Stop();
        hasHighSpeed = IsOutOfSight = false;
        highSpeedStartTime = 0;
    }

    internal void Update()
    {
        if (Run.IsLesson) LoseEnergyInLesson();
        else if (Run.IsMissionOfType(MissionType.Challenge)) UpdateSpeedInChallenge();
        else if (!Run.ActivePowerUps.HasSpeedUp && (Run.IsChase || Run.IsMissionOfType(MissionType.Catch))) UpdateSpeedInChase();
    }

    private void LoseEnergyInLesson()
    {
        if (Run.LevelIndex is not (Lesson.ChaseLevelIndex or Lesson.CatchRobberLevelIndex)) return;

        UpdateEnergy();
        robber.BodyAnimator.Speed = Constants.DefaultCharacterAnimationSpeed;
        if (Energy.Level >= BeatenEnergyThreshold) return;
        if (Run.LevelIndex == Lesson.ChaseLevelIndex)
        {
            Path.Speed = Math.Max(1.5f, Path.Speed - 0.04f * FrameDurationInSixtiethsOfSecond);
            // Move the robber to the middle lane, because the hero would run past him if he were two lanes away.
            if (robber.TargetLaneOffset != Lane.Middle) robber.RestartLaneChange(Lane.Middle);
            robber.PostponeNextLaneChange();
        }
        else
        {
            Path.Speed = Math.Max(2, Path.Speed - 0.005f * FrameDurationInSixtiethsOfSecond);
            robber.BodyAnimator.Speed *= 0.75f;
        }
    }

    /// <summary>Updates speed and energy of the robber, and checks whether he is out of the hero's sight.</summary>
    private void UpdateSpeedInChase()
    {
        if (robber.AnimationState == PullingDownObject)
        {
            Path.Speed = robber.Traps.SpeedBeforePullDown - 0.2f * (1 - MathF.Cos(robber.BodyAnimator.StateProgress));
            return;
        }
        if (Run.RobberCatch.State == CatchState.None && Run.Robbery.IsOver)
        {
            UpdateEnergy();
            UpdateSpeed();
        }
        LimitSpeed();
        if (Energy.Level > 0.06f) EnergyWarning.StopIfShownLongEnough();

        if (IsOutOfSight)
        {
            bool isHeroNear = robber.DistanceToHero < 1.1f * IntendedLeadDistance;
            if (!hasHighSpeed && isHeroNear) IsOutOfSight = false;
        }
        else if (!robber.IsHeroOnSameStreet && robber.DistanceToHero > MinOutOfSightDistance) MarkOutOfSight();
    }

    private void UpdateSpeed()
    {
        if (wasJustHit) wasJustHit = Run.Time - lastHitTime <= HitSlowdownSeconds;
        else if (Energy.Level < LowEnergyThreshold)
        {
            Path.Speed -= 0.0015f * FrameDurationInSixtiethsOfSecond;
            if (!EnergyWarning.IsActive) EnergyWarning.Start();
        }
        else if (!IsOutOfSight)
        {
            float speedFactor = Run.IsChase
                ? Run.Speed.ChaseSpeedMultiplier
                : Run.Speed.MissionSpeedFactor * Run.Speed.CatchMissionSpeedFactor;
            Path.Speed = GetSpeedToKeepLead(Hero.Path.BaseSpeed * speedFactor);
        }
        else if (!hasHighSpeed) Path.Speed = Hero.Path.BaseSpeed;
        else if (Run.TimeAsFloat - highSpeedStartTime > HighSpeedSeconds) hasHighSpeed = false;
        else Path.Speed = 1.25f * Hero.Path.BaseSpeed;
    }

    // Returns the speed that keeps the robber at the intended distance from the hero.
    private float GetSpeedToKeepLead(float normalSpeed)
    {
        float intendedDistance = IntendedLeadDistance;
        if (robber.DistanceToHero > intendedDistance) return Path.Speed - 0.015f * FrameDurationInSixtiethsOfSecond;
        if (robber.DistanceToHero < intendedDistance - 0.25f) return Path.Speed + 0.05f * FrameDurationInSixtiethsOfSecond;
        return normalSpeed;
    }

    private void LimitSpeed()
    {
        Path.Speed = Math.Max(MinSpeed, Math.Min(Path.Speed, Path.MaxSpeed));
        robber.BodyAnimator.Speed = Constants.DefaultCharacterAnimationSpeed - 0.1f;
    }

    /// <summary>Updates the robber's energy. It decreases while he runs, and recovers while he is far from the hero on another street.</summary>
    private void UpdateEnergy()
    {
        bool isRecovering = !robber.IsHeroOnSameStreet && robber.DistanceToHero > MinHeroDistanceForRecovery;
        float lossPerSecond = isRecovering ? -energyLossPerSecond : energyLossPerSecond;
        RunnerEnergy updated = Energy.GetEnergyAfter(Clock.DeltaTime, lossPerSecond);
        Energy = updated with { Level = Math.Max(MinEnergy, updated.Level) };
    }

    /// <summary>Updates the robber's energy and speed in a challenge, in which only hits cost energy.</summary>
    private void UpdateSpeedInChallenge()
    {
        Energy = Energy.GetEnergyAfter(Clock.DeltaTime, 0);
        Path.Speed = GetSpeedToKeepLead(Hero.Path.BaseSpeed * Run.Speed.MissionSpeedFactor);
        LimitSpeed();
        EnergyWarning.StopIfShownLongEnough();
    }

    /// <summary>Marks the robber as out of the hero's sight, so that he runs faster for a few seconds.</summary>
    internal void MarkOutOfSight()
    {
        IsOutOfSight = hasHighSpeed = true;
        highSpeedStartTime = Run.TimeAsFloat;
    }

    internal void MarkInSight() => IsOutOfSight = false;
}
