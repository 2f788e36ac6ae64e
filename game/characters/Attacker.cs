using System.Numerics;
using Engine;
using static Game.CharacterAnimation;
using static Game.AttackKind;

namespace Game;

/// <summary>The ways in which a passer-by attacks the hero.</summary>
public enum AttackKind { Strike, BottleThrow, SlideTackle }

/// <summary>
/// An attacker: a passer-by who hits the hero, throws a bottle at him, or slides into his legs.
/// There is only one at a time: <see cref="Attackers.Current"/>.
/// </summary>
public sealed partial class Attacker : GameComponent, IAnimationEventReceiver
{
    private const string AnimationStateParameterName = "SurpriseAIstate";
    // The distances to the hero, in scene units, at which the attacker strikes, throws, starts to run and slides.
    private const float MaxHeroDistanceToStrike = 1.5f, MaxHeroDistanceToThrow = 6, MaxHeroDistanceToStartRunning = 20, MaxHeroDistanceToSlide = 2;

    // A running attacker follows the hero's lane changes until the hero is closer than MinHeroDistanceToFollowHisLane.
    // Closer than MaxHeroDistanceToKeepLane, the attacker keeps his lane.
    private const float MinHeroDistanceToFollowHisLane = 5, MaxHeroDistanceToKeepLane = 4.8f;

    private SceneObject? rightHand;
    private bool hasStartedAttack;

    internal Animator? Animator { get; private set; }
    internal SceneObject? Model { get; private set; }
    internal AttackKind AttackKind { get; private set; }

    /// <summary>The street on which the attacker was placed.</summary>
    internal int StartStreetIndex { get; private set; }

    /// <summary>The attacker's position in the network of streets. It is null until the first frame of the attacker.</summary>
    internal RunnerPath Path { get; private set; } = null!;

    /// <summary>The bottle that the attacker holds or has thrown.</summary>
    internal SceneObject? HeldBottle { get; private set; }

    private CharacterAnimation AnimationState
    {
        get => (CharacterAnimation)Animator!.GetParameter(AnimationStateParameterName);
        set => Animator!.SetParameter(AnimationStateParameterName, (int)value);
    }

    public override void OnStarted()
    {
        Model = Object;
        Animator = Object.Get<Animator>();
        Object.FindInChildren<MeshRenderer>(includeHidden: true)?.CastsShadow = true;
        Path = Town.CreateRunnerPath();

        AttackKind = ChooseAttackKind();
        if (AttackKind == SlideTackle) PlaceOnStreetAhead();
        else if (!TryPlaceOnHerosNextStreet())
        {
            Town.Attackers.RemoveAttacker();
            return;
        }
        UpdateScale();
        if (AttackKind == BottleThrow) CreateBottle();
        if (Path.IsInAlley) Town.Attackers.RemoveAttacker();
    }

    private static AttackKind ChooseAttackKind() =>
        AttackChooser.ChooseAttackKind(Hero.Path.GetNextStreet(Side.Straight).Exists, RandomStreams.AttackerActions);

    // ---- The place where the attacker stands

    /// <summary>Places the attacker on a street that the hero may take next. Returns false if there is none.</summary>
    private bool TryPlaceOnHerosNextStreet()
    {
        RunnerPath hero = Hero.Path;
        float laneOffset = Lane.All[RandomStreams.AttackerActions(0, 3)];
        if (!hero.GetNextStreet(Side.Straight).Exists && !hero.GetNextStreet(Side.Left).Exists && !hero.GetNextStreet(Side.Right).Exists)
            return false;
        NextStreet street;
        do street = hero.GetNextStreet(StreetMap.GetRandomSide(RandomStreams.AttackerActions));
        while (!street.Exists);

        StartStreetIndex = street.StreetIndex;
        float standingDistance = FindFreeDistanceFromStreetStart();
        laneOffset = Run.PlacedObjects.GetLaneOffsetAvoidingItems(laneOffset, StartStreetIndex, standingDistance);
        Path.EnterStreetInDirection(StartStreetIndex, 0, false);
        Path.MoveAlongStreet(standingDistance);
        LaneChange.PlaceInLane(laneOffset);
        Object.Position = hero.GetStreetPosition(StartStreetIndex, standingDistance, laneOffset);
        FaceHero();
        return true;
    }

    /// <summary>Returns the distance from the start of the street at which the attacker has room to stand between the objects.</summary>
    private float FindFreeDistanceFromStreetStart() =>
        Run.PlacedObjects.FindFreePlaces(StartStreetIndex, sizeAlongStreet: 1, gapBefore: 2, maxFailedTries: 200)
            .FirstOrDefault()?.DistanceFromStreetStart
            ?? RandomStreams.AttackerActions.NextFloat(3, 5);

    private void FaceHero() => Object.LookAt(Hero.Model.Position with { Y = Object.Position.Y });

    // ---- One frame

    public override void FrameStep()
    {
        if (!Run.HasStarted || Run.IsPaused || !Run.Robbery.IsOver || !hasStartedAttack) return;
        UpdateScale();
        switch (AttackKind)
        {
            case SlideTackle: UpdateSlideAttack(); break;
            case BottleThrow: UpdateBottleAttack(); break;
            default: UpdateStrikeAttack(); break;
        }
        if (Run.IsOver && AttackKind != SlideTackle) RetreatFromFallingHero();
    }

    private void UpdateScale() =>
        Object.LocalScale = new(DistanceScaling.ForAttacker.GetScale(Vector3.Distance(Hero.Model.Position, Object.Position)));

    // Moves the attacker back while the hero falls towards him, so that their models don't overlap.
    private void RetreatFromFallingHero()
    {
        const float minDistanceToHero = 0.45f, retreatPerSecond = 20;
        Vector3 heroDirection = Run.Runner.Direction;
        float distance = Vector3.Dot(Object.Position - Hero.Model.Position, heroDirection);
        if (!IsHeroWithin(minDistanceToHero) || distance >= minDistanceToHero) return;
        Object.Position += (minDistanceToHero - distance) * (1 - MathF.Exp(-retreatPerSecond * Clock.DeltaTime)) * heroDirection;
    }

    private void UpdateStrikeAttack()
    {
        if (!Run.IsOver) FaceHero();
        if (AnimationState is Punch or RightKick or HighKick or LegSweep) return;
        AnimationState = CanStrike() ? AttackChooser.ChooseStrikeAnimation(RandomStreams.AttackerActions) : FightingStance;
    }

    private bool CanStrike() => IsHeroWithin(MaxHeroDistanceToStrike);
    private bool CanThrowBottle() => IsHeroWithin(MaxHeroDistanceToThrow);

    private bool IsHeroWithin(float maxDistance) =>
        Hero.Path.CurrentStreetIndex == StartStreetIndex && Vector3.Distance(Hero.Model.Position, Object.Position) < maxDistance;

    private void UpdateSlideAttack()
    {
        RunAndAvoidObstacles();
        RunnerPath hero = Hero.Path;
        if (Path.CurrentStreetIndex != hero.CurrentStreetIndex || Path.IsStreetReversed == hero.IsStreetReversed) return;

        // The attacker and the hero run towards each other, so the same lane has opposite offsets for them.
        bool isInHerosLane = Run.Lanes.LaneOffset == -LaneOffset;
        if (Run.IsOver)
        {
            if (isInHerosLane) LaneChange.Start(LaneOffset == 0 ? Lane.Right : Run.Lanes.LaneOffset);
            return;
        }
        float distance = Path.DistanceToStreetEnd - hero.DistanceOnStreet;
        if (distance > MinHeroDistanceToFollowHisLane && !isInHerosLane) ChangeLaneIfFree(-Run.Lanes.LaneOffset);
        else if (distance is > MaxHeroDistanceToKeepLane and < MinHeroDistanceToFollowHisLane) LaneChange.Redirect(-Run.Lanes.TargetLaneOffset);
        if (distance is <= 0 or >= MaxHeroDistanceToSlide || AnimationState == Sliding) return;
        AnimationState = Sliding;
        PlaySound(SoundEffect.Slide);
    }

    /// <summary>Activates the attacker. A running attacker first waits until the hero is near.</summary>
    internal void StartAttackIfHeroIsNear()
    {
        if (hasStartedAttack || Model is not { IsDestroyed: false }) return;
        if (AttackKind != SlideTackle)
        {
            hasStartedAttack = true;
            return;
        }
        if (Vector3.Distance(Hero.Model.Position, Object.Position) >= MaxHeroDistanceToStartRunning) return;
        hasStartedAttack = true;
        AnimationState = Running;
        Voice.Volume = 0.6f;
        Voice.Pitch = Sounds.GetVoicePitch(Town.Attackers.IsCurrentFemale);
        PlaySound(SoundEffect.AttackerShout);
    }

    private SoundSource Voice => Object.Get<SoundSource>()
        ?? (SoundSource)Object.Add(new SoundSource { IsPositional = true, MaxFullVolumeDistance = 8, MinSilentDistance = 30 });

    private void PlaySound(SoundEffect sound)
    {
        if (Profile.Settings.IsSoundOn) Voice.PlayOnce(Sounds.GetClip(sound));
    }

    /// <summary>Handles an event of an animation clip. The numbers must match `content/Controller/Surprise_playerController.controller`.</summary>
    public void OnAnimationEvent(int eventNumber)
    {
        const int jumpOrSlideEnded = 2, handOpened = 3;
        if (eventNumber == jumpOrSlideEnded) AnimationState = Running;
        else if (eventNumber == handOpened) ThrowBottle();
    }
}
