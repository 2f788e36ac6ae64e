using System.Numerics;
using Engine;

namespace Game;

// The robbery on the home square: the robber snatches the victim's bag and flees, and the hero follows him.
public sealed partial class Hero
{
    private static readonly Vector3 robberPathControlPoint = new(-0.46f, 0.04f, -71.232f);
    private static readonly Vector3 robberPathStart = new(0.1f, 0.04f, -71.007f);
    private static readonly Vector3 robberLookAtPoint = new(0.88f, 0.042f, -68.22f);
    private static readonly Vector3 heroStartPosition = new(1.1f, 0.042f, -69.751f);
    private static readonly Vector3 heroPathControlPoint = new(0.583f, 0, -69.652f);

    // The victim stumbles to this point, where she isn't in the hero's way and doesn't hide him from the camera.
    private static readonly Vector3 victimStumblePosition = new(1.06f, 0.042f, -68.8f);
    private const float StumbleDelaySeconds = 0.2f, StumbleSeconds = 0.75f, BagHandoverSeconds = 0.15f;

    internal static bool IsBagSnatched;
    private double bagSnatchTime;

    internal static float RobberApproachDistance; // how far the robber has come on his way to the victim
    internal static float WayToStreetProgress; // how far the hero has come on his way to the street, from 0 to 1

    /// <summary>Whether the hero begins to run, and the camera moves behind him.</summary>
    internal static bool IsCameraFollowing;
    internal static float CameraFollowSeconds; // up to 0.5

    private void UpdateRobbery()
    {
        if (Bag is { IsDestroyed: false } && !IsRobberFleeing) UpdateBagPosition(Bag);
        if (!IsMissionDialogClosed || !HasRunStarted) return;

        if (BodyAnimator.IsInState("AtHome")) BodyAnimator.Play("TurnsRound");
        if (IsBagSnatched && Heroine is { IsDestroyed: false } victim)
        {
            float stumbleProgress = Math.Clamp((float)(Clock.SceneTime - bagSnatchTime - StumbleDelaySeconds) / StumbleSeconds, 0, 1);
            victim.Position = Vector3.Lerp(victimPosition, victimStumblePosition, stumbleProgress * (2 - stumbleProgress));
        }
        if (!IsRobberFleeing) MoveRobberToVictim();
        else if (Robber.RobberPath.DistanceOnStreet > Robber.IntendedLead - 2) MoveHeroToStreet();
    }

    private static float GetRobberPathLength(Vector3 streetStart) => 0.75f * Vector3.Distance(streetStart, robberPathStart);

    /// <summary>How far the camera has zoomed in on the robbery, from 0 to 1.</summary>
    internal float RobberyZoomProgress
    {
        get
        {
            if (!HasRunStarted || IsRobberyOver) return 0;
            float robberProgress = RobberApproachDistance / GetRobberPathLength(HeroPath.GetWaypoint(StreetMap.HomeStreetIndex, 0));
            return Math.Clamp(robberProgress, 0, 1) * (1 - CameraFollowSeconds / 0.5f);
        }
    }

    private void UpdateBagPosition(SceneObject bag)
    {
        if (IsBagSnatched)
        {
            // Move the bag gradually from the victim's hand to the robber's hand, so that it doesn't jump.
            float handoverProgress = Math.Clamp((float)(Clock.SceneTime - bagSnatchTime) / BagHandoverSeconds, 0, 1);
            Vector3 robberHandPosition = Robber.LeftHand!.Position;
            bag.Position = Vector3.Lerp(heroineHand?.Position ?? robberHandPosition, robberHandPosition, handoverProgress);
            bag.Rotation = Robber.Model!.Rotation;
            return;
        }
        heroineHand ??= Scene.Find(Constants.HeroineName + Constants.RightHandEndBonePath);
        if (heroineHand is null || Heroine is null) return;
        bag.Position = heroineHand.Position;
        bag.Rotation = Heroine.Rotation * WorldSpace.CreateRotation(WorldSpace.Up, 80);
    }

    /// <summary>The robber has snatched the bag: the victim screams, and the hero gets ready to run.</summary>
    internal void OnBagSnatched()
    {
        BodyAnimator.Play("Startled");
        bagSnatchTime = Clock.SceneTime;
        if (Bag is { IsDestroyed: false } bag) ShowMovingSparks(bag.Position, Vector3.Zero, strength: 2);
        if (Heroine is not { IsDestroyed: false } victim) return;
        victim.Get<Animator>()?.SetParameter("GirlState", (int)CharacterAnimation.Attacked);
        if (!IsSoundOn) return;
        SoundSource voice = victim.GetOrAdd<SoundSource>();
        voice.Pitch = IsHeroFemale ? 1 : Sounds.FemaleVoicePitch;
        voice.PlayOnce(Sounds.GetClip(SoundEffect.ShortScream));
    }

    private void MoveRobberToVictim()
    {
        Vector3 streetStart = HeroPath.GetWaypoint(StreetMap.HomeStreetIndex, 0);
        if (RobberApproachDistance > GetRobberPathLength(streetStart))
        {
            if (Robber.AnimationState != CharacterAnimation.SnatchingBag) PlaySound(SoundEffect.Slap, 0.1f);
            Robber.AnimationState = CharacterAnimation.SnatchingBag;
        }
        else
        {
            Robber.Model!.Position = RunnerPath.GetCurvePoint(
                robberPathControlPoint, robberPathStart, streetStart, HeroPath.GetWaypoint(StreetMap.HomeStreetIndex, 1), RobberApproachDistance);
            RobberApproachDistance += Clock.DeltaTime * 0.65f;
            Robber.AnimationState = CharacterAnimation.Walking;
        }
        Robber.Model!.LookAt(robberLookAtPoint);
    }

    private void MoveHeroToStreet()
    {
        IsCameraFollowing = true;
        if (WayToStreetProgress >= 1)
        {
            EndRobbery();
            BodyAnimator.Speed = Constants.DefaultAnimationSpeed;
            if (IsInChase || LevelIndex > Lesson.KickIndex)
                GameView.ChangeScreen(GameScreen.InRun);
            if (!BodyAnimator.IsInState("Running")) BodyAnimator.Play("Running");
            return;
        }
        if (WayToStreetProgress < 0.05f && !BodyAnimator.IsInState("LeftLaneShift")) BodyAnimator.Play("LeftLaneShift");
        AnimationState = CharacterAnimation.Running;
        Vector3 destination = HeroPath.GetWaypoint(StreetMap.HomeStreetIndex, 1);
        Model.Position = EasingFunctions.GetBezierPoint(heroStartPosition, heroPathControlPoint, destination, WayToStreetProgress, 1.75f);
        Model.LookAt(HeroPath.GetWaypoint(StreetMap.HomeStreetIndex, 2));
        WayToStreetProgress += Clock.DeltaTime * 1.05f;
    }
}
