using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>What happens when balls and bottles hit the robber.</summary>
internal sealed class RobberHits(Robber robber)
{
    private const float ShardLifetimeSeconds = 4;

    /// <summary>
    /// The energy that a hit costs for each point of <see cref="ThrowableKind.Damage"/>. It is then divided by the number of hits that the robber
    /// endures.
    /// </summary>
    internal const float EnergyLossPerDamage = 0.6f / 30;

    private bool isHitAnimationPlaying;

    /// <summary>The kind of the last ball or bottle that hit the robber.</summary>
    private ThrowableKind lastHitObjectKind = ThrowableKind.Unknown;

    /// <summary>The energy that the last hit has cost, and the colour in which the display shows it.</summary>
    internal (int Percent, EnergyLossColor Color) LastEnergyLoss { get; private set; }

    private Run Run => robber.Run;
    private Hero Hero => Run.Hero;
    private Town Town => Run.Town;
    private Profile Profile => Run.Profile;
    private Sounds Sounds => Run.Sounds;
    private RunnerPath Path => robber.Path;

    /// <summary>Forgets the last hit.</summary>
    internal void ForgetLastHit() => isHitAnimationPlaying = false;

    // Sets the clip that the robber's hit animation plays. It is replaced before each hit, so that it matches the object that hits the robber.
    private void SetHitAnimation(string clipName) => robber.BodyAnimator.SetSlotClip("attacked", clipName);

    /// <summary>Lets the robber run on after his hit animation. Returns whether the animation has just ended.</summary>
    internal bool TryEndHitAnimation()
    {
        if (!isHitAnimationPlaying || Run.IsPaused) return false;
        Animator animator = robber.BodyAnimator;
        if (animator.IsChangingState || !animator.IsInState(Constants.RobberHitAnimationStateName) || animator.StateProgress < 1) return false;
        if (robber.AnimationState == Attacked)
        {
            isHitAnimationPlaying = false;
            if (!robber.Turns.IsMakingUTurn) robber.AnimationState = Running;
        }
        return true;
    }

    internal void OnCollision(Collider otherCollider)
    {
        SceneObject hitObject = (otherCollider.Object.FindInParents<Body>() ?? (Component)otherCollider).Object;
        bool wasObjectThrown = hitObject.Tag == Constants.BottleTag;
        if (!wasObjectThrown && hitObject.Tag != Constants.BallTag) return;

        lastHitObjectKind = ThrowableKind.Of(hitObject);
        SetHitAnimation(Town.Robbers.GetHitClipName(lastHitObjectKind.HitAnimation));
        robber.AnimationState = Attacked;
        isHitAnimationPlaying = true;
        robber.ShowHitEffect(hitObject.Position);
        if (IsHitRequired(wasObjectThrown)) Run.MissionProgress.AddProgressTowardsTarget();
        ReduceEnergyAfterHit(wasObjectThrown);
        if (wasObjectThrown) OnHitByBottle(hitObject);
        else OnHitByBall(hitObject);
    }

    private void OnHitByBottle(SceneObject bottle)
    {
        BreakThrownObject(bottle);
        SlowDownAfterHit(wasObjectThrown: true);
        ReportPointForHit(ChallengeType.Throw, bottle);
        Profile.Records.CountThrowHit();
        bottle.IsActive = false;
    }

    private void OnHitByBall(SceneObject ball)
    {
        Sounds.Play(lastHitObjectKind.HitSound, lastHitObjectKind.HitSoundVolume);
        Sounds.Play(lastHitObjectKind.RobberShout);
        ball.Get<KickableBall>()?.OnRobberHit();
        SlowDownAfterHit(wasObjectThrown: false);
        ReportPointForHit(ChallengeType.Kick, ball);
        Profile.Records.CountKickHit();
    }

    /// <summary>Whether the goal of the challenge or lesson is to hit the robber in this way.</summary>
    private bool IsHitRequired(bool wasObjectThrown) =>
        Run.IsHitLesson || Run.Challenge == (wasObjectThrown ? ChallengeType.Throw : ChallengeType.Kick);

    private void ReportPointForHit(ChallengeType hitKind, SceneObject hitObject)
    {
        if (Run.Challenge == hitKind) Run.Report(new CollectedObject(CollectedKind.Point, hitObject.Position));
    }

    // ---- The energy that a hit costs

    /// <param name="wasObjectThrown">Whether the robber was hit by a bottle or another thrown object. Otherwise it was a ball.</param>
    private void ReduceEnergyAfterHit(bool wasObjectThrown)
    {
        bool isMissionRace = Run.IsRace && Run.IsMission;
        RunnerEnergy before = robber.Pace.Energy;
        // Each energy loss is spread over two seconds, so the rest of an earlier loss is added to the new one.
        float remainingEnergyLoss = before.IsChanging ? before.Level - before.TargetLevel : 0;
        float remaining = before.Level - remainingEnergyLoss;
        if (Run.IsLesson) remaining = ReduceEnergyAfterHitInLesson(remaining);
        else if (Run.IsMissionOfType(MissionType.Challenge)) remaining = ReduceEnergyAfterHitInChallenge(remaining, wasObjectThrown);
        else if (!isMissionRace || Run.IsMissionOfType(MissionType.Catch))
        {
            float loss = CalculateEnergyLoss(wasObjectThrown);
            LastEnergyLoss = ((int)(loss * 100), lastHitObjectKind.EnergyLossColor);
            if (before.Level >= loss) Run.Report(RunEvent.RobberHurt);
            remaining = Math.Max(RobberPace.MinEnergy, remaining - loss);
        }
        if (isMissionRace) return;
        robber.Pace.ChangeEnergy(remaining - before.Level + remainingEnergyLoss);
    }

    private float CalculateEnergyLoss(bool wasObjectThrown) =>
        EnergyLossPerDamage * lastHitObjectKind.Damage * HitDamageFactor / Town.Robbers.GetRequiredHitCount(Run, robber.Index, wasObjectThrown);

    private float HitDamageFactor => Run.IsRace ? 1 : Hero.Characters.CurrentProfile.DamagePower;

    // Returns the robber's energy after a hit in a lesson. Also changes the speeds of the robber and the hero.
    private float ReduceEnergyAfterHitInLesson(float energyBeforeHit)
    {
        switch (Run.LevelIndex)
        {
            case Lesson.ChaseLevelIndex:
                bool isEndFar = Path.CurrentStreetIndex == StreetMap.LanternStreetIndex
                    && Path.DistanceOnStreet < Path.StreetLengths[StreetMap.LanternStreetIndex] - Lesson.GateClosingDistanceFromStreetEnd;
                Run.Speed.SetSpeed(isEndFar ? 3.25f : 3);
                robber.Pace.SetSpeed(isEndFar ? 1.75f : 2.2f);
                return 0.05f;
            case Lesson.ThrowLevelIndex or Lesson.KickLevelIndex:
                float energyAfterHit = Math.Max(0, energyBeforeHit - (Run.LevelIndex == Lesson.ThrowLevelIndex ? 0.4f : 0.45f));
                if (energyAfterHit < 0.25f) robber.Pace.SetSpeed(0.75f * Path.Speed);
                return energyAfterHit;
            case Lesson.CatchRobberLevelIndex:
                robber.Pace.SetSpeed(0.75f * Path.Speed);
                return Math.Max(0, energyBeforeHit - 0.3f);
            default:
                return energyBeforeHit;
        }
    }

    // Returns the robber's energy after a hit in a challenge. Only hits that the challenge asks for cost energy: kicked balls or thrown objects.
    private float ReduceEnergyAfterHitInChallenge(float energyBeforeHit, bool wasObjectThrown) =>
        IsHitRequired(wasObjectThrown) ? energyBeforeHit - 1f / Math.Max(1, Run.Mission.Target) : energyBeforeHit;

    private void SlowDownAfterHit(bool wasObjectThrown)
    {
        if (!Run.IsMissionOfType(MissionType.Challenge)) robber.Pace.ReduceLeadAfterHit(CalculateEnergyLoss(wasObjectThrown));
    }

    // ---- Objects that break when they hit the robber

    private void BreakThrownObject(SceneObject thrownObject)
    {
        ThrowableKind kind = ThrowableKind.Of(thrownObject);
        if (Town.ObjectTemplates.FindBrokenThrowable(kind.Id) is not { } shards) return;

        Sounds.Play(kind.HitSound, kind.HitSoundVolume);
        robber.CallAfter(0.2f, () => Sounds.Play(kind.RobberShout));
        SceneObject shardsCopy = shards.Copy();
        shardsCopy.Position = thrownObject.Position + 0.2f * WorldSpace.Up;
        shardsCopy.Rotation = thrownObject.Rotation;
        shardsCopy.GetOrAdd<Body>();
        shardsCopy.IsActive = true;
        shardsCopy.Destroy(ShardLifetimeSeconds);
    }
}
