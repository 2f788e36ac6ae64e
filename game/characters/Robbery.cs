using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>
/// The robbery on the home square: the robber snatches the victim's bag and flees, and the hero follows him. Each return to the home square
/// prepares a new one.
/// </summary>
internal sealed class Robbery(Run run)
{
    internal static readonly Vector3 HeroStartPosition = new(1.1f, 0.042f, -69.751f), VictimPosition = new(0.887f, 0.042f, -69.669f);

    private static readonly Vector3 robberPathControlPoint = new(-0.46f, 0.04f, -71.232f);
    private static readonly Vector3 robberPathStart = new(0.1f, 0.04f, -71.007f);
    private static readonly Vector3 robberLookAtPoint = new(0.88f, 0.042f, -68.22f);
    private static readonly Vector3 heroPathControlPoint = new(0.583f, 0, -69.652f);

    // The victim stumbles to this point, where she isn't in the hero's way and doesn't hide him from the camera.
    private static readonly Vector3 victimStumblePosition = new(1.06f, 0.042f, -68.8f);
    private const float StumbleDelaySeconds = 0.2f, StumbleSeconds = 0.75f, BagHandoverSeconds = 0.15f, CameraMoveSeconds = 0.5f;

    private double bagSnatchTime;

    private float robberApproachDistance; // how far the robber has come on his way to the victim
    private float wayToStreetProgress; // how far the hero has come on his way to the street, from 0 to 1

    private float cameraMoveSeconds;

    /// <summary>Whether the hero has begun to follow the robber. Also true if the run begins without a robbery.</summary>
    internal bool IsOver { get; private set; }

    /// <summary>Whether the robber has the bag and flees.</summary>
    internal bool IsRobberFleeing { get; private set; }

    internal bool IsRobberApproaching => robberApproachDistance > 0;
    internal bool IsBagSnatched { get; private set; }

    /// <summary>Whether the hero has begun to run, and the camera moves behind him.</summary>
    internal bool IsCameraFollowing { get; private set; }

    /// <summary>How far the camera has moved behind the hero, from 0 to 1.</summary>
    internal float CameraMoveProgress => cameraMoveSeconds / CameraMoveSeconds;

    /// <summary>How far the camera has zoomed in on the robbery, from 0 to 1.</summary>
    internal float CameraZoomProgress
    {
        get
        {
            if (!run.HasStarted || IsOver) return 0;
            float robberProgress = robberApproachDistance / GetRobberPathLength(run.Hero.Path.GetWaypoint(StreetMap.HomeStreetIndex, 0));
            return Math.Clamp(robberProgress, 0, 1) * (1 - CameraMoveProgress);
        }
    }

    private Animator HeroAnimator => run.Hero.Animator;

    /// <summary>Puts the hero and the victim with her bag in their places.</summary>
    internal void PlacePeople(bool keepsRobberIndex)
    {
        run.Hero.Model.Position = HeroStartPosition;
        run.Hero.Model.EulerAngles = new(0, -30, 0);
        run.Hero.Model.LocalScale = Vector3.One;
        if (run.Hero.AnimationControl.Animator is { } animator)
        {
            animator.Speed = 1;
            animator.EndLayerState(layerIndex: 1); // the arm may still be stretched out to grab a robber
            animator.Play("AtHome");
            run.Hero.Animate(Idle);
        }
        if (keepsRobberIndex) Robbers.DestroyModels();
        else run.Town.Robbers.DestroyRobbers();
        run.StreetFiller.RemoveObjects();
        run.Town.Companion.Appear(VictimPosition, WorldSpace.CreateRotationFromEulerAngles(new(0, 150, 0)));
        run.Town.StolenBag.Remove();
        if (run.Town.Companion.RightHand is { } hand) run.Town.StolenBag.AppearInHand(hand);
    }

    internal void OnRobberPlaced() => IsRobberFleeing = false;
    internal void OnRobberFlees() => IsRobberFleeing = true;

    /// <summary>Ends the robbery, so that the hero follows the robber. Missions without a robbery call this method at once.</summary>
    internal void End() => IsOver = IsRobberFleeing = true;

    internal void Update()
    {
        if (!IsRobberFleeing) MoveBag();
        if (!run.IsMissionDialogClosed || !run.HasStarted) return;

        if (HeroAnimator.IsInState("AtHome")) HeroAnimator.Play("TurnsRound");
        if (IsBagSnatched && run.Town.Companion.Model is { } victim)
        {
            float stumbleProgress = Math.Clamp((float)(Clock.SceneTime - bagSnatchTime - StumbleDelaySeconds) / StumbleSeconds, 0, 1);
            victim.Position = Vector3.Lerp(VictimPosition, victimStumblePosition, stumbleProgress * (2 - stumbleProgress));
        }
        if (!IsRobberFleeing) MoveRobberToVictim();
        else if (run.Robber.Path.DistanceOnStreet > run.Robber.Pace.IntendedLead - 2) MoveHeroToStreet();
    }

    /// <summary>Continues the camera's movement for one frame, if the hero has begun to run.</summary>
    internal void UpdateCamera()
    {
        if (IsCameraFollowing) cameraMoveSeconds = Math.Min(cameraMoveSeconds + Clock.DeltaTime, CameraMoveSeconds);
    }

    /// <summary>The robber has snatched the bag: the victim screams, and the hero gets ready to run.</summary>
    internal void OnBagSnatched()
    {
        IsBagSnatched = true;
        bagSnatchTime = Clock.SceneTime;
        HeroAnimator.Play("Startled");
        if (run.Town.StolenBag.Model is { } bag) run.PickUps.ShowMovingSparks(bag.Position, Vector3.Zero, strength: 2);
        if (run.Town.Companion.Model is not { } victim) return;
        victim.Get<Animator>()?.SetParameter("GirlState", (int)Attacked);
        if (!run.Profile.Settings.IsSoundOn) return;
        SoundSource voice = victim.GetOrAdd<SoundSource>();
        voice.Pitch = run.Hero.Characters.IsCurrentFemale ? 1 : Sounds.FemaleVoicePitch;
        voice.PlayOnce(run.Sounds.GetClip(SoundEffect.ShortScream));
    }

    private void MoveBag()
    {
        SceneObject? victimHand = run.Town.Companion.RightHand;
        if (IsBagSnatched)
        {
            // Move the bag gradually from the victim's hand to the robber's hand, so that it doesn't jump.
            float handoverProgress = Math.Clamp((float)(Clock.SceneTime - bagSnatchTime) / BagHandoverSeconds, 0, 1);
            Vector3 robberHandPosition = run.Robber.LeftHand!.Position;
            Vector3 victimHandPosition = victimHand?.Position ?? robberHandPosition;
            run.Town.StolenBag.Move(Vector3.Lerp(victimHandPosition, robberHandPosition, handoverProgress), run.Robber.Model!.Rotation);
        }
        else if (victimHand is not null && run.Town.Companion.Model is { } victim)
            run.Town.StolenBag.Move(victimHand.Position, victim.Rotation * WorldSpace.CreateRotation(WorldSpace.Up, 80));
    }

    private static float GetRobberPathLength(Vector3 streetStart) => 0.75f * Vector3.Distance(streetStart, robberPathStart);

    private void MoveRobberToVictim()
    {
        Robber robber = run.Robber;
        Vector3 streetStart = run.Hero.Path.GetWaypoint(StreetMap.HomeStreetIndex, 0);
        if (robberApproachDistance > GetRobberPathLength(streetStart))
        {
            if (robber.AnimationState != SnatchingBag) run.Sounds.Play(SoundEffect.Slap, 0.1f);
            robber.AnimationState = SnatchingBag;
        }
        else
        {
            robber.Model!.Position = RunnerPath.GetCurvePoint(
                robberPathControlPoint, robberPathStart, streetStart, run.Hero.Path.GetWaypoint(StreetMap.HomeStreetIndex, 1),
                robberApproachDistance);
            robberApproachDistance += Clock.DeltaTime * 0.65f;
            robber.AnimationState = Walking;
        }
        robber.Model!.LookAt(robberLookAtPoint);
    }

    private void MoveHeroToStreet()
    {
        IsCameraFollowing = true;
        if (wayToStreetProgress >= 1)
        {
            End();
            HeroAnimator.Speed = Constants.DefaultAnimationSpeed;
            if (run.IsChase || run.LevelIndex > Lesson.KickIndex) Screens.ChangeScreen(GameScreen.InRun);
            if (!HeroAnimator.IsInState("Running")) HeroAnimator.Play("Running");
            return;
        }
        if (wayToStreetProgress < 0.05f && !HeroAnimator.IsInState("LeftLaneShift")) HeroAnimator.Play("LeftLaneShift");
        run.Hero.Animate(Running);
        Vector3 destination = run.Hero.Path.GetWaypoint(StreetMap.HomeStreetIndex, 1);
        run.Hero.Model.Position = EasingFunctions.GetBezierPoint(HeroStartPosition, heroPathControlPoint, destination, wayToStreetProgress, 1.75f);
        run.Hero.Model.LookAt(run.Hero.Path.GetWaypoint(StreetMap.HomeStreetIndex, 2));
        wayToStreetProgress += Clock.DeltaTime * 1.05f;
    }
}
