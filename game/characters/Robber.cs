using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>A robber. The hero chases one at a time: <see cref="Run.Robber"/>.</summary>
public sealed partial class Robber : GameComponent
{
    /// <summary>Which of the ten robbers this is, counted from 0. It is −1 if the robber hasn't appeared yet.</summary>
    internal int Index { get; init; } = -1;

    internal bool IsFemale => RobberKind.All.ElementAtOrDefault(Index) is { IsFemale: true };

    /// <summary>The robber's position in the network of streets, and his speed. It is null if the robber hasn't appeared yet.</summary>
    internal RunnerPath Path { get; private set; } = null!;

    private bool isPaused; // only set to true by programs that use the old names (given/)

    internal SceneObject? Model { get; private set; }
    internal SceneObject? Head { get; private set; }

    /// <summary>The attachment point for the bag in the robber's left hand.</summary>
    internal SceneObject? LeftHand { get; private set; }

    internal RobberAnimationControl? AnimationControl { get; private set; }

    /// <summary>The probability in percent that the robber runs away from the hero at a junction.</summary>
    internal int IntelligencePercent { get; private set; }

    // The golden ring at the robber's feet. It looks like the ring around items that the hero can collect.
    private SceneObject? goldenRing;

    /// <summary>The current run, which the parts of the robber need too.</summary>
    internal new Run Run => GameComponent.Run;

    internal RobberPace Pace => field ??= new(this);
    internal float EnergyLevel => Pace.Energy.Level;
    internal RobberTurns Turns => field ??= new(this);
    internal RobberObstacles Obstacles => field ??= new(this);
    internal RobberTraps Traps => field ??= new(this);
    internal RobberHits Hits => field ??= new(this);
    internal RunnerLean Lean => field ??= new(() => Path.IsInJunction && AnimationState == Running, () => LaneOffset);
    private RobberHighlight? Highlight { get; set; }

    internal float DistanceToHero => Vector3.Distance(Hero.Model.Position, Model!.Position);
    internal bool IsHeroOnSameStreet => Path.CurrentStreetIndex == Hero.Path.CurrentStreetIndex;

    internal Animator BodyAnimator => AnimationControl!.Animator!;

    internal CharacterAnimation AnimationState
    {
        get => AnimationControl!.AnimationState;
        set => AnimationControl!.AnimationState = value;
    }

    // ---- One frame

    public override void OnStarted()
    {
        goldenRing = Content.LoadPrefab("People/Prize")?.CreateObject();
        goldenRing?.SetParent(Object, keepWorldTransform: false);
        Highlight = new(this);
    }

    public override void OnRemoved()
    {
        Highlight?.Remove();
    }

    public override void OnCollision(Collider otherCollider) => Hits.OnCollision(otherCollider);

    public override void OnOverlapBegan(Collider otherCollider)
    {
        SceneObject touchedObject = otherCollider.Object;
        if (touchedObject.Tag != Constants.CarriedBoxTriggerTag) Traps.TryPullDown(touchedObject);
        else if (AlleyObjects.GetKind(touchedObject) == AlleyObjectKind.RobberTrigger) EvadeCarriedBox(touchedObject.Parent!);
    }

    // Jumps over a box that is held low, and slides under one that is held high.
    private void EvadeCarriedBox(SceneObject box)
    {
        AlleyObjectKind kind = AlleyObjects.GetKind(box);
        if (kind == AlleyObjectKind.DroppedBox) AnimationState = Jumping;
        else if (kind == AlleyObjectKind.LiftedBox) AnimationState = Sliding;
    }

    public override void FrameStep()
    {
        Lean.RestoreLeanAfterPhysics();
        if (!Hits.TryEndHitAnimation()) StartRunning();
        // Without a robbery, the robber is already visible behind the mission dialog. He would suddenly grow when the run starts.
        if (Run is { Phase: RunPhase.MissionDialog, Robbery.IsOver: true }) Highlight?.UpdateBodyScale();
        if (!Run.HasStarted || !Run.Robbery.IsRobberFleeing || !Run.IsMissionDialogClosed || Run.IsPaused) return;
        if (goldenRing is not null) goldenRing.IsActive = !Run.IsOver;
        if (Run.IsOver) UpdateAfterRun();
        else UpdateDuringRun();
        Highlight?.Update();
    }

    public override void LateFrameStep()
    {
        if (Town.View == TownView.Run) Runner.KeepModelAboveStreet();
        if (Run.Robbery.IsRobberFleeing) MoveBagWithHand();
    }

    private void StartRunning()
    {
        if (!Run.Robbery.IsOver || Run.IsOver || Run.IsPaused || Run.Phase == RunPhase.MissionDialog
            || Path.Speed <= 0 || !BodyAnimator.IsInState("Idle")) return;
        AnimationState = Running;
        BodyAnimator.Play("Running");
    }

    private void UpdateDuringRun()
    {
        // Normally the U-turn animation ends the turn. End the turn here if a fall and revive of the hero has interrupted the animation.
        if (Turns.IsMakingUTurn && AnimationState is not (MakingUTurn or Attacked)) Turns.EndUTurn();
        if (!isPaused && !Turns.IsMakingUTurn)
        {
            UpdateLane();
            Move();
            if (!Run.IsRobberCaught) Pace.Update();
            if (!MustKeepLane) Obstacles.AvoidObstacles();
        }
        Turns.Update();
    }

    // Whether the robber must not change lanes: while the hero holds him, because he would slip out of the hero's hand, and while the bag flies to
    // the next robber, because the next robber would run through the caught one, who kneels on the street.
    private bool MustKeepLane => Run.Phase == RunPhase.NextRobber ? Run.BagReturn.IsBagThrownBack : Run.RobberCatch.IsInProgress;

    private void MoveBagWithHand()
    {
        if (Town.StolenBag.Model is not { } bag || Run.BagReturn.IsBagThrownBack) return;
        bag.Position = LeftHand!.Position;
        bag.Rotation = Model!.Rotation;
        bag.LocalScale = Model.LocalScale;
    }

    internal void ShowHitEffect(Vector3 hitPosition) => Highlight?.ShowHitEffect(hitPosition);

    // ---- The run is over

    private void UpdateAfterRun()
    {
        if (Run.IsChase || Run.IsLesson || Run.IsMissionOfType(MissionType.Catch)) UpdateAfterChase();
        else if (!Run.IsMissionOfType(MissionType.Challenge)) AnimationState = Idle;
        else if (!Run.IsGoalUnreachable) AnimationState = Run.IsRobberCaught || Run.IsMissionWon ? GivingUp : Idle;
        else if (Run.IsRace) AnimationState = Idle;
        else Move();
    }

    private void UpdateAfterChase()
    {
        bool isHeroDone = Run.RunEnd.FinalAnimation != FinalAnimationState.Pending;
        if (Run.Phase == RunPhase.BagComesBack)
        {
            if (isHeroDone) AnimationState = ThrowingBag;
        }
        else if (Run.IsRobberCaught) UpdateCaughtRobber();
        else if (Run.IsHitLesson) AnimationState = GivingUp;
        else if (Run.IsMissionOfType(MissionType.Catch) && Run.IsGoalUnreachable) Move();
        else AnimationState = Idle;
    }

    // Keeps the caught robber at the distance from the hero for which the grab animations are made.
    private void KeepRobberAtArmsLength()
    {
        SceneObject hero = Hero.Model, robber = Model!;
        robber.Position = hero.Position + hero.Forward * RobberCatch.RobberDistanceDuringGrab;
        robber.Rotation = hero.Rotation;
    }

    // Moves the kneeling robber to the hero's side, so that the cheering hero doesn't hide the robber's face from the camera.
    private void MoveRobberBesideHero()
    {
        const float minSidewaysDistance = 0.42f, approachPerSecond = 5;
        SceneObject hero = Hero.Model, robber = Model!;
        Vector3 sideDirection = Hero.AnimationControl.Animator!.GetParameter("FromRight") != 0 ? -hero.Right : hero.Right;
        float sidewaysDistance = Vector3.Dot(robber.Position - hero.Position, sideDirection);
        if (sidewaysDistance >= minSidewaysDistance) return;
        robber.Position += sideDirection * (minSidewaysDistance - sidewaysDistance) * (1 - MathF.Exp(-approachPerSecond * Clock.DeltaTime));
    }

    // Lets the robber stumble on while the hero holds him, and then fall to his knees.
    private void UpdateCaughtRobber()
    {
        bool isResultShown = Run.RobberCatch.IsWaitingForPlayer;
        if (Hero.AnimationState == FallingIntoPit) AnimationState = Idle;
        else if (!isResultShown) AnimationState = Falling;

        if (Run.RunEnd.FinalAnimation == FinalAnimationState.Pending)
        {
            KeepRobberAtArmsLength();
            return;
        }
        MoveRobberBesideHero();
        if (isResultShown) return;
        AnimationState = Catch;
        Town.AlleyObjects.HideObjectsInHeroAlley();
    }
}
