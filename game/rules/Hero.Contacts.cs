using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Handles the hero's contacts with objects, and his falls.
public sealed partial class Hero
{
    private const float FallingPiecesSeconds = 4;

    private Vector3 lastPickupPosition, lastBottlePosition;
    private float lastPassedBoxTime;

    /// <summary>Whether the run can still be lost: not after its end, during a catch, or after all hits that the mission asks for.</summary>
    private bool CanLoseRun => !IsRunOver && !IsCatchInProgress && !HasHitEnough;

    private bool CanBeHurt => CanLoseRun && !IsInvulnerable && !IsProtectedByDevTools;

    /// <summary>Whether a revive or a shield protects the hero.</summary>
    private bool IsInvulnerable => WasJustRevived || PowerUps.HasShield;

    /// <summary>Whether nothing can hurt the hero, so that he runs through all obstacles.</summary>
    internal bool CanRunThroughObstacles => IsInvulnerable && HasProtectedLook;

    internal void OnContactBegan(Collider collider)
    {
        SceneObject sceneObject = collider.Object;
        switch (Contacts.GetContact(sceneObject.Tag, sceneObject.Name, isRunLost: IsRunOver && !IsMissionWon))
        {
            case Contact.Coin: TakeCoin(sceneObject); break;
            case Contact.PorterTrigger: StartPorters(sceneObject); break;
            case Contact.Porter when CanBeHurt: FallOverPorters(sceneObject, collider); break;
            case Contact.HealthItem when AnimationState != CharacterAnimation.Disappointed: TakeHealthItemAfterRun(sceneObject); break;
            case Contact.AttackerBottle: HandleBottleHit(sceneObject); break;
            case Contact.Obstacle when CanBeHurt: FallOverObstacle(sceneObject); break;
            case Contact.Gate when CanLoseRun: FallAtGate(); break;
            case Contact.BringBackItem when !IsCarryingBringBackItem: TakeItemToBringBack(); break;
            case Contact.CollectionItem: CollectMissionItem(sceneObject); break;
            case Contact.Letter: CollectLetter(sceneObject); break;
            case Contact.PowerUp: TakePowerUp(sceneObject); break;
            case Contact.Glow: RemoveTouchedGlow(sceneObject); break;
        }
    }

    /// <summary>Counts a jump or slide past a porter's box, when the hero has left the box behind.</summary>
    internal void OnContactEnded(Collider collider)
    {
        SceneObject sceneObject = collider.Object;
        if (GameTime - lastPassedBoxTime <= 1 || IsRunOver || sceneObject.Tag != Constants.CarriedBoxTriggerTag || sceneObject.Name != "Count") return;
        string? animationState = Mission.ChallengeType switch
        {
            ChallengeType.Jump => "Jump",
            ChallengeType.Slide => "Sliding",
            _ => null,
        };
        if (animationState is null || !BodyAnimator.IsInState(animationState)) return;

        DoneCount++;
        sceneObject.IsActive = false;
        lastPassedBoxTime = GameTime;
        if (IsInRace) AddRacePoint(sceneObject.Position);
    }

    /// <summary>Whether the hero touches a new pick-up. Repeated contacts with the same one are ignored.</summary>
    private bool IsNewPickup(SceneObject pickup)
    {
        if (pickup.Position.NearlyEquals(lastPickupPosition)) return false;
        lastPickupPosition = pickup.Position;
        return true;
    }

    // ---- What makes the hero fall

    private void FallOverObstacle(SceneObject obstacle)
    {
        if (obstacle.Tag == Constants.AttackerTag && Attackers.Current is { } attacker)
        {
            StartFall(Fall.CausedBy(attacker.AttackKind));
            return;
        }
        if (obstacle.Name is "Brick29" or "BrokenWall29")
        {
            StartFall(new(HeroFallKind.OnHisBack, SoundEffect.Tumble));
            return;
        }
        var fallOverObstacle = Fall.CausedBy(GetObjectId(obstacle));
        StartFall(fallOverObstacle);
        PlaySound(SoundEffect.Tumble);
        if (fallOverObstacle.Sound == SoundEffect.TyreHit) PlaySound(fallOverObstacle.Sound); // a second time, because another tyre falls down
    }

    private void StartFall(Fall heroFall)
    {
        LoseRunByFall(heroFall.Kind);
        GameView.RequestedGesture = LessonGesture.None;
        PlaySound(heroFall.Sound);
    }

    private void FallAtGate()
    {
        PlaySound(SoundEffect.CarHit, 0.6f);
        PlaySound(SoundEffect.Tumble);
        LoseRunByFall(HeroFallKind.Bumping);
    }

    /// <summary>Ends the run after a hit, and lets the hero fall.</summary>
    internal void LoseRunByFall(HeroFallKind fallKind)
    {
        AnimationState = CharacterAnimation.Hit;
        LoseRun(forbidsRevive: IsInLesson && LevelIndex is Lesson.CatchRobberIndex or Lesson.CoinsIndex);
        if (!GameView.IsLossReasonShown)
        {
            switch (fallKind)
            {
                case HeroFallKind.OnHisBack: BodyAnimator.Play("FallBack"); break;
                case HeroFallKind.Spinning: BodyAnimator.Play("360SpinDeath"); break;
                case HeroFallKind.Bumping:
                    BodyAnimator.SetSlotClip("crash", "bump");
                    BodyAnimator.Play("RunToStop");
                    break;
                default: AnimationState = CharacterAnimation.Falling; break;
            }
        }
        HideItemsAfterFall();
    }

    /// <summary>Returns the object ID that is the name of a scene object, or 0 for any other name.</summary>
    private static int GetObjectId(SceneObject sceneObject) =>
        int.TryParse(sceneObject.Name, NumberStyles.Integer, CultureInfo.InvariantCulture, out int objectId) ? objectId : 0;

    // ---- Two people pass a box across an alley

    /// <summary>Lets two porters start to pass their box.</summary>
    /// <param name="trigger">The trigger that the hero touches shortly before he reaches the porters.</param>
    private void StartPorters(SceneObject trigger)
    {
        TryStartPorter("1");
        if (TryStartPorter("2")) trigger.IsActive = false;

        bool TryStartPorter(string placeName)
        {
            if (trigger.Parent?.FindChild(placeName) is not { } porter) return false;
            porter.IsActive = true;
            if (porter.FindInChildren<Animator>() is not { } animator) return false;
            animator.SetParameter("AnimVal", 1);
            animator.SetParameter("TimeVal", 1f);
            animator.Speed = HeroPath.Speed / HeroPath.MaxSpeed + 1;
            return true;
        }
    }

    private void FallOverPorters(SceneObject touchedObject, Collider collider)
    {
        GameView.RequestedGesture = LessonGesture.None;
        LoseRunByFall(touchedObject.Name switch
        {
            nameof(PorterAction.Drop) => HeroFallKind.Down,
            nameof(PorterAction.Lift) or nameof(PorterAction.Lift_1) => HeroFallKind.OnHisBack,
            _ => Model.Position.Z < touchedObject.Position.Z ? HeroFallKind.Bumping : HeroFallKind.Down,
        });
        PlaySound(SoundEffect.ShortScream);
        SoundEffect sound = Fall.GetPorterBoxSound(touchedObject.Name);
        if (sound == SoundEffect.None) collider.IsEnabled = false;
        else PlaySound(sound);
        PlaySound(SoundEffect.Tumble);
    }

    // ---- Bottles that a passer-by throws at the hero

    /// <summary>The effect that is shown when a bottle hits the hero.</summary>
    private EffectPool? bottleBurstEffects;

    private void HandleBottleHit(SceneObject bottle)
    {
        if (bottle.Position.NearlyEquals(lastBottlePosition)) return;
        lastBottlePosition = bottle.Position;
        if (!IsInvulnerable)
        {
            ChangeEnergy(-GameView.RandomNumbers.Next(HeroPath.MinEnergyLossPerHit, HeroPath.MaxEnergyLossPerHit));
            ShowFallingPieces(StreetObjectPool.BrokenBottleTemplate, bottle);
            (bottleBurstEffects ??= new("People/Burst", 1)).PlayEffect(bottle.Position, HeroPath.Speed * Model.Forward, size: 0.45f);
            PlaySound(SoundEffect.BottleHit);
            PlaySound(SoundEffect.GlassShout, 0.8f, wasHeroHit: true);
        }
        bottle.Destroy();
    }

    /// <summary>Shows falling pieces at the place of a broken object.</summary>
    /// <param name="piecesTemplate">The template of the pieces, which is copied.</param>
    internal static void ShowFallingPieces(SceneObject piecesTemplate, SceneObject brokenObject)
    {
        SceneObject fallingPieces = piecesTemplate.Copy();
        fallingPieces.Position = brokenObject.Position + 0.2f * WorldSpace.Up;
        fallingPieces.Rotation = brokenObject.Rotation;
        fallingPieces.IsActive = true;
        fallingPieces.Add<Body>();
        fallingPieces.Destroy(FallingPiecesSeconds);
    }
}
