using Engine;

namespace Game;

/// <summary>The hero's speed. All code may read <see cref="RunnerPath.Speed"/> of the hero, but only this class changes it.</summary>
internal sealed class HeroSpeed(Run run)
{
    internal const float MinChaseSpeedMultiplier = 1, MaxChaseSpeedMultiplier = 1.6f, ChaseSpeedIncreaseSeconds = 300;

    private const float MinSpeedAfterRun = 0.005f;

    // Pairs of numbers: a runner's speed relative to his base speed, and the speed of his leg animation.
    private static readonly float[] legAnimationSpeedsByRelativeSpeed = [1, 1, 0.75f, 0.97f, 0.5f, 0.9f, 0.25f, 0.75f, 0.1f, 0.65f, 0, 0.6f];

    /// <summary>The hero's speed after the acceleration at the start, in a chase and in a mission.</summary>
    private float chaseSpeedAfterAcceleration, missionSpeedAfterAcceleration;

    private readonly Tween startAcceleration = CreateFinishedTween();

    private readonly LagrangeInterpolation legAnimationSpeeds = CreateLegAnimationSpeeds();

    /// <summary>Grows from its minimum to its maximum during a chase.</summary>
    public float ChaseSpeedMultiplier { get; private set; } = MinChaseSpeedMultiplier;

    // In a race, all players have the same speed.
    public float MissionSpeedFactor { get; private set; } = run.IsRace ? 1 : 0.85f;

    /// <summary>An additional factor for missions in which the hero catches the robber.</summary>
    public float CatchMissionSpeedFactor { get; private set; } = 1;

    /// <summary>The speed in a chase at which running costs the normal energy: the base speed of the robber whom the hero follows.</summary>
    public float ReferenceSpeedForEnergyLoss { get; private set; }

    // ---- The start of a run

    /// <summary>Lets the speed in a chase grow from its minimum again.</summary>
    public void ResetChaseSpeedMultiplier() => ChaseSpeedMultiplier = MinChaseSpeedMultiplier;

    public void SetMissionSpeedFactor(float speedFactor) => MissionSpeedFactor = speedFactor;

    public void SetCatchMissionSpeedFactor(float speedFactor) => CatchMissionSpeedFactor = speedFactor;

    /// <summary>Gives the hero the speed of the chosen character.</summary>
    public void UseSpeedOfCharacter()
    {
        HeroProfile character = run.Hero.Characters.CurrentProfile;
        SetBaseSpeed(character.BaseSpeed, character.MaxSpeed);
    }

    /// <summary>Gives the hero the speed with which he follows this robber in a chase.</summary>
    public void UseSpeedForRobber(RobberProfile robber)
    {
        float speedFactor = run.IsRace ? 1 : run.Levels.RemoteDifficulty.HeroSpeedFactorInChase;
        SetBaseSpeed(Math.Clamp(robber.BaseSpeed * speedFactor, robber.MinSpeed, robber.MaxSpeed), robber.MaxSpeed);
        ReferenceSpeedForEnergyLoss = robber.BaseSpeed;
    }

    private void SetBaseSpeed(float baseSpeed, float maxSpeed)
    {
        RunnerPath heroPath = run.Hero.Path;
        heroPath.Speed = heroPath.BaseSpeed = baseSpeed;
        heroPath.MaxSpeed = maxSpeed;
    }

    /// <summary>Sets a speed that a mission, lesson or power-up asks for.</summary>
    public void SetSpeed(float speed) => run.Hero.Path.Speed = speed;

    /// <summary>Sets the speed that the hero has in this mission after the acceleration at the start.</summary>
    public void SetMissionSpeed(float speed) => run.Hero.Path.Speed = missionSpeedAfterAcceleration = speed;

    public void IncreaseSpeed(float speedIncrease) => run.Hero.Path.Speed += speedIncrease;

    // ---- During the run

    /// <summary>Updates the speed for one frame, if it depends on the progress of the run.</summary>
    public void Update()
    {
        bool isChallenge = run.IsMissionOfType(MissionType.Challenge);
        if (run.HasRobber && (run.IsChase ? !run.ActivePowerUps.IsHeroSpeedChanged : isChallenge || run.IsMissionOfType(MissionType.Catch)))
            RecalculateSpeed();
        if (!run.ActivePowerUps.IsHeroSpeedChanged && run.Challenge is ChallengeType.Jump or ChallengeType.Slide or ChallengeType.JumpOrSlide)
            RecalculateSpeed();
    }

    /// <summary>Calculates the hero's speed from his base speed and the multipliers of the run.</summary>
    internal void RecalculateSpeed()
    {
        RunnerPath heroPath = run.Hero.Path;
        heroPath.Speed = heroPath.BaseSpeed;
        if (run.IsChase) chaseSpeedAfterAcceleration = heroPath.Speed *= ChaseSpeedMultiplier;
        if (run.IsMission)
        {
            missionSpeedAfterAcceleration = heroPath.Speed *= MissionSpeedFactor * CatchMissionSpeedFactor;
            float minSpeed = heroPath.BaseSpeed * MissionSpeed.MinSpeedFactor * CatchMissionSpeedFactor;
            if (run.IsMapLevel && run.Levels.RemoteDifficulty.FindDifficultySteps(run.LevelIndex) is { } difficulty)
                heroPath.Speed = ApplyRemoteDifficulty(heroPath.Speed, difficulty, minSpeed);
        }
        heroPath.Speed = Math.Min(heroPath.Speed, heroPath.MaxSpeed);
    }

    /// <summary>Increases the speed multiplier of a chase for one frame.</summary>
    public void IncreaseChaseSpeedMultiplier() =>
        ChaseSpeedMultiplier = CalculateChaseSpeedMultiplier(ChaseSpeedMultiplier, Clock.DeltaTime);

    /// <summary>Returns the speed multiplier of a chase after some more seconds.</summary>
    internal static float CalculateChaseSpeedMultiplier(float previousMultiplier, float elapsedSeconds)
    {
        const float increasePerSecond = (MaxChaseSpeedMultiplier - MinChaseSpeedMultiplier) / ChaseSpeedIncreaseSeconds;
        return Math.Clamp(previousMultiplier + increasePerSecond * elapsedSeconds, MinChaseSpeedMultiplier, MaxChaseSpeedMultiplier);
    }

    /// <summary>Returns the hero's speed in a level that the remote settings have made harder or easier.</summary>
    /// <param name="difficultySteps">The number of steps by which the level is harder. Negative values make it easier.</param>
    /// <param name="minSpeed">The minimum speed that is returned.</param>
    internal static float ApplyRemoteDifficulty(float speed, int difficultySteps, float minSpeed) =>
        Math.Max(minSpeed, speed + RemoteDifficulty.GetHeroSpeedChange(difficultySteps));

    private static LagrangeInterpolation CreateLegAnimationSpeeds()
    {
        var interpolation = new LagrangeInterpolation();
        interpolation.SetPoints(legAnimationSpeedsByRelativeSpeed);
        return interpolation;
    }

    /// <summary>
    /// Lets the hero and the robber run from a standstill, after a mission dialog or a revive. A pause ends the hero's acceleration: after it, he runs at
    /// full speed.
    /// </summary>
    public void StartHeroAndRobber()
    {
        run.Hero.AnimateRunningStart();
        if (run.IsMission) SetSpeed(missionSpeedAfterAcceleration); // a hero without energy has stopped, and some missions have no acceleration
        startAcceleration.Restart();
        UpdateStartAccelerationAndAnimation(); // otherwise the hero's first step would be animated at full speed
        if (run.HasRobber && run.Robber.AnimationControl is not null)
            run.Robber.AnimationState = CharacterAnimation.Running;
    }

    // The hero already runs at full speed when he comes from the home square, so the run begins without acceleration. Closing a mission dialog
    // restarts the acceleration.
    private static Tween CreateFinishedTween()
    {
        var tween = new Tween();
        tween.MarkAsFinished();
        return tween;
    }

    /// <summary>
    /// Lets the hero accelerate at the start of a run, and adapts his running animation. The first three lessons, daily challenges and race levels begin
    /// at full speed.
    /// </summary>
    public void UpdateStartAccelerationAndAnimation()
    {
        if (run.IsMission && !Lesson.BeginsWithRobbery(run.LevelIndex) && !startAcceleration.HasFinished)
            run.Hero.Path.Speed = startAcceleration.GetValue(0.1f, 1, 1.5f) * missionSpeedAfterAcceleration;
        if (run.IsChase && !startAcceleration.HasFinished)
            run.Hero.Path.Speed = startAcceleration.GetValue(0.1f, 1, 1) * chaseSpeedAfterAcceleration;

        if (run.Energy.Level >= 0.05f)
            run.Hero.Animator.Speed = Math.Min(
                1.35f, legAnimationSpeeds.Interpolate(run.Hero.Path.Speed / run.Hero.Path.BaseSpeed) + 0.15f);
    }

    // ---- The hero slows down after the run

    /// <summary>Slows the hero down after a run, but never to a standstill.</summary>
    public void SlowDown(float speedDecrease) => run.Hero.Path.Speed = Math.Max(run.Hero.Path.Speed - speedDecrease, MinSpeedAfterRun);
}
