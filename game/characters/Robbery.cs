using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>
/// The robbery on the home square: the robber snatches the bag of the hero's companion and flees, and the hero follows him. Each run creates one, and
/// a new one when the player leaves the run.
/// </summary>
internal sealed class Robbery(Run run)
{
    internal static readonly Vector3 HeroStartPosition = new(1.1f, 0.042f, -69.751f), CompanionPosition = new(0.887f, 0.042f, -69.669f);

    private static readonly Vector3 robberPathControlPoint = new(-0.46f, 0.04f, -71.232f);
    private static readonly Vector3 robberPathStart = new(0.1f, 0.04f, -71.007f);
    private static readonly Vector3 robberLookAtPoint = new(0.88f, 0.042f, -68.22f);
    private static readonly Vector3 heroPathControlPoint = new(0.583f, 0, -69.652f);

    // The companion stumbles to this point, where she isn't in the hero's way and doesn't hide him from the camera.
    private static readonly Vector3 companionStumblePosition = new(1.06f, 0.042f, -68.8f);
    private const float CompanionStumbleDelaySeconds = 0.2f, CompanionStumbleSeconds = 0.75f, BagHandoverSeconds = 0.15f, CameraMoveDurationSeconds = 0.5f;

    private double bagSnatchTime;

    private float robberApproachDistance; // how far the robber has come on his way to the companion
    private float heroWayToStreetProgress; // how far the hero has come on his way to the street, from 0 to 1

    private float elapsedCameraMoveSeconds;

    /// <summary>Whether the hero has begun to follow the robber. Also true if the run begins without a robbery.</summary>
    internal bool IsOver { get; private set; }

    /// <summary>Whether the robber has the bag and flees.</summary>
    internal bool IsRobberFleeing { get; private set; }

    internal bool IsRobberApproaching => robberApproachDistance > 0;
    internal bool IsBagSnatched { get; private set; }

    /// <summary>Whether the hero has begun to run, and the camera moves behind him.</summary>
    internal bool IsCameraFollowing { get; private set; }

    /// <summary>How far the camera has moved behind the hero, from 0 to 1.</summary>
    internal float CameraMoveProgress => elapsedCameraMoveSeconds / CameraMoveDurationSeconds;

    /// <summary>How far the camera has zoomed in on the robbery, from 0 to 1.</summary>
    internal float CameraZoomProgress
    {
        get
        {
            if (IsOver) return 0;
            float robberProgress = robberApproachDistance / GetRobberPathLength(Hero.Path.GetWaypoint(StreetMap.HomeStreetIndex, 0));
            return Math.Clamp(robberProgress, 0, 1) * (1 - CameraMoveProgress);
        }
    }

    private Town Town => run.Town;
    private Hero Hero => run.Hero;
    private Animator HeroAnimator => Hero.Animator;
    private Robber Robber => run.Robber;

    /// <summary>Puts the hero and the companion with her bag in their places.</summary>
    internal void PlaceHeroAndCompanion()
    {
        Hero.Model.Position = HeroStartPosition;
        Hero.Model.EulerAngles = new(0, -30, 0);
        Hero.Model.LocalScale = Vector3.One;
        if (Hero.AnimationControl.Animator is { } animator)
        {
            animator.Speed = 1;
            animator.EndLayerState(layerIndex: 1); // the arm may still be stretched out to grab a robber
            animator.Play("AtHome");
            Hero.Animate(Idle);
        }
        run.StreetFiller.RemoveObjects();
        Town.Companion.Appear(CompanionPosition, WorldSpace.CreateRotationFromEulerAngles(new(0, 150, 0)));
        Town.StolenBag.AppearInHand(Town.Companion.RightHand);
    }

    internal void OnRobberFlees() => IsRobberFleeing = true;

    /// <summary>Ends the robbery, so that the hero follows the robber. Missions without a robbery call this method at once.</summary>
    internal void End() => IsOver = IsRobberFleeing = true;

    internal void Update()
    {
        if (!IsRobberFleeing) MoveBag();
        if (!run.IsMissionDialogClosed || !run.HasStarted) return;

        if (HeroAnimator.IsInState("AtHome")) HeroAnimator.Play("TurnsRound");
        if (IsBagSnatched && Town.Companion.Model is { } companion)
        {
            float stumbleProgress = Math.Clamp((float)(run.Time - bagSnatchTime - CompanionStumbleDelaySeconds) / CompanionStumbleSeconds, 0, 1);
            companion.Position = Vector3.Lerp(CompanionPosition, companionStumblePosition, stumbleProgress * (2 - stumbleProgress));
        }
        if (!IsRobberFleeing) MoveRobberToCompanion();
        else if (Robber.Path.DistanceOnStreet > Robber.Pace.IntendedLeadDistance - 2) MoveHeroToStreet();
    }

    /// <summary>Continues the camera's movement for one frame, if the hero has begun to run. It also continues during a pause.</summary>
    internal void UpdateCamera()
    {
        if (IsCameraFollowing) elapsedCameraMoveSeconds = Math.Min(elapsedCameraMoveSeconds + Clock.DeltaTime, CameraMoveDurationSeconds);
    }

    /// <summary>The robber has snatched the bag: the companion screams, and the hero gets ready to run.</summary>
    internal void OnBagSnatched()
    {
        IsBagSnatched = true;
        bagSnatchTime = run.Time;
        HeroAnimator.Play("Startled");
        if (Town.StolenBag.Model is { } bag) Town.StreetEffects.ShowSparks(bag.Position, Vector3.Zero, sizeFactor: 2);
        if (Town.Companion.Model is not { } companion) return;
        companion.Get<Animator>()?.SetParameter("GirlState", (int)Attacked);
        if (!run.Profile.Settings.IsSoundOn) return;
        SoundSource voice = companion.GetOrAdd<SoundSource>();
        voice.Pitch = Sounds.GetVoicePitch(isFemale: !Hero.Characters.IsCurrentFemale);
        voice.PlayOnce(run.Sounds.GetClip(SoundEffect.ShortScream));
    }

    private void MoveBag()
    {
        SceneObject? companionHand = Town.Companion.RightHand;
        if (IsBagSnatched)
        {
            // Move the bag gradually from the companion's hand to the robber's hand, so that it doesn't jump.
            float handoverProgress = Math.Clamp((float)(run.Time - bagSnatchTime) / BagHandoverSeconds, 0, 1);
            Vector3 robberHandPosition = Robber.LeftHand!.Position;
            Vector3 companionHandPosition = companionHand?.Position ?? robberHandPosition;
            Town.StolenBag.Move(Vector3.Lerp(companionHandPosition, robberHandPosition, handoverProgress), Robber.Model!.Rotation);
        }
        else if (companionHand is not null && Town.Companion.Model is { } companion)
            Town.StolenBag.Move(companionHand.Position, companion.Rotation * WorldSpace.CreateRotation(WorldSpace.Up, 80));
    }

    private static float GetRobberPathLength(Vector3 streetStart) => 0.75f * Vector3.Distance(streetStart, robberPathStart);

    private void MoveRobberToCompanion()
    {
        Vector3 streetStart = Hero.Path.GetWaypoint(StreetMap.HomeStreetIndex, 0);
        if (robberApproachDistance > GetRobberPathLength(streetStart))
        {
            if (Robber.AnimationState != SnatchingBag) run.Sounds.Play(SoundEffect.Slap, 0.1f);
            Robber.AnimationState = SnatchingBag;
        }
        else
        {
            Robber.Model!.Position = RunnerPath.GetCurvePoint(
                robberPathControlPoint, robberPathStart, streetStart, Hero.Path.GetWaypoint(StreetMap.HomeStreetIndex, 1),
                robberApproachDistance);
            robberApproachDistance += Clock.DeltaTime * 0.65f;
            Robber.AnimationState = Walking;
        }
        Robber.Model!.LookAt(robberLookAtPoint);
    }

    private void MoveHeroToStreet()
    {
        IsCameraFollowing = true;
        if (heroWayToStreetProgress >= 1)
        {
            End();
            HeroAnimator.Speed = Constants.DefaultCharacterAnimationSpeed;
            run.FollowRobber();
            if (!HeroAnimator.IsInState("Running")) HeroAnimator.Play("Running");
            return;
        }
        if (heroWayToStreetProgress < 0.05f && !HeroAnimator.IsInState("LeftLaneShift")) HeroAnimator.Play("LeftLaneShift");
        Hero.Animate(Running);
        Vector3 destination = Hero.Path.GetWaypoint(StreetMap.HomeStreetIndex, 1);
        Hero.Model.Position = EasingFunctions.GetBezierPoint(HeroStartPosition, heroPathControlPoint, destination, heroWayToStreetProgress, 1.75f);
        Hero.Model.LookAt(Hero.Path.GetWaypoint(StreetMap.HomeStreetIndex, 2));
        heroWayToStreetProgress += Clock.DeltaTime * 1.05f;
    }
}
