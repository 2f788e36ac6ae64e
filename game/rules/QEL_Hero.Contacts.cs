using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Handles the hero's contacts with objects, and his falls.
public sealed partial class QEL_Hero
{
    private const float FallingPiecesSeconds = 4;

    public Vector3 lastCollidedCoinPosition, lastCollidedEnergyItemPos;
    public float lastCollidedTime;

    /// <summary>Whether the run can still be lost: not after its end, during a catch, or after all hits that the mission asks for.</summary>
    private bool CanLoseRun => !bGameOver && !IsCatchInProgress && !HasHitEnough;

    private bool CanBeHurt => CanLoseRun && !IsInvulnerable && !IsProtectedByDevTools;

    /// <summary>Whether a revive or a shield protects the hero.</summary>
    private bool IsInvulnerable => WasJustRevived || bInvisibleMode;

    /// <summary>Whether nothing can hurt the hero, so that he runs through all obstacles.</summary>
    internal bool CanRunThroughObstacles => IsInvulnerable && bReduceAlpha;

    public void _OnTriggerEnter(Collider collider)
    {
        SceneObject sceneObject = collider.Object;
        switch (Contacts.GetContact(sceneObject.Tag, sceneObject.Name, isRunLost: bGameOver && !bMissionCompleted))
        {
            case Contact.Coin: TakeCoin(sceneObject); break;
            case Contact.PorterTrigger: StartPorters(sceneObject); break;
            case Contact.Porter when CanBeHurt: FallOverPorters(sceneObject, collider); break;
            case Contact.HealthItem when AnimationState != Human_Animation_Types.Human_Anim_Looser: TakeHealthItemAfterRun(sceneObject); break;
            case Contact.AttackerBottle: HandleBottleHit(sceneObject); break;
            case Contact.Obstacle when CanBeHurt: FallOverObstacle(sceneObject); break;
            case Contact.Gate when CanLoseRun: FallAtGate(); break;
            case Contact.BringBackItem when !bHasPicked_BBitem: TakeItemToBringBack(); break;
            case Contact.CollectionItem: CollectMissionItem(sceneObject); break;
            case Contact.Letter: CollectLetter(sceneObject); break;
            case Contact.PowerUp: TakePowerUp(sceneObject); break;
            case Contact.Glow: RemoveTouchedGlow(sceneObject); break;
        }
    }

    /// <summary>Counts a jump or slide past a porter's box, when the hero has left the box behind.</summary>
    public void _OnTriggerExit(Collider collider)
    {
        SceneObject sceneObject = collider.Object;
        if (GameTime - lastCollidedTime <= 1 || bGameOver || sceneObject.Tag != QEL_Constants.Tag_SingleLaneAIPassingObj || sceneObject.Name != "Count") return;
        string? animationState = (ChallengesTypes)pMissionData.nChallengesInnerItemType switch
        {
            ChallengesTypes.CT_Jump => "Jump",
            ChallengesTypes.CT_Slide => "Sliding",
            _ => null,
        };
        if (animationState is null || !BodyAnimator.IsInState(animationState)) return;

        nCollectedItemCount++;
        sceneObject.IsActive = false;
        lastCollidedTime = GameTime;
        if (IsInRace) AddRacePoint(sceneObject.Position);
    }

    /// <summary>Whether the hero touches a new pick-up. Repeated contacts with the same one are ignored.</summary>
    private bool IsNewPickup(SceneObject pickup)
    {
        if (pickup.Position.NearlyEquals(lastCollidedCoinPosition)) return false;
        lastCollidedCoinPosition = pickup.Position;
        return true;
    }

    // ---- What makes the hero fall

    private void FallOverObstacle(SceneObject obstacle)
    {
        if (obstacle.Tag == QEL_Constants.SurpriseAIplayer)
        {
            StartFall(Fall.CausedBy((SurpriseAIplayerActions)QEL_SurpriseAIplayer.playerAction));
            return;
        }
        if (obstacle.Name is "Brick29" or "BrokenWall29")
        {
            StartFall(new(HeroFallKind.OnHisBack, SoundIdx.Sound_HumanRoll));
            return;
        }
        var fallOverObstacle = Fall.CausedBy(GetObjectId(obstacle));
        StartFall(fallOverObstacle);
        playSound(SoundIdx.Sound_HumanRoll);
        if (fallOverObstacle.Sound == SoundIdx.Sound_TyreHit) playSound(fallOverObstacle.Sound); // a second time, because another tyre falls down
    }

    private void StartFall(Fall heroFall)
    {
        GameOver_AnimationSelection((int)heroFall.Kind);
        QEL_GameView.RequestedGesture = LessonGesture.None;
        playSound(heroFall.Sound);
    }

    private void FallAtGate()
    {
        playSound(SoundIdx.Sound_CarHit, 0.6f);
        playSound(SoundIdx.Sound_HumanRoll);
        GameOver_AnimationSelection((int)HeroFallKind.Bumping);
    }

    /// <summary>Ends the run after a hit, and lets the hero fall.</summary>
    /// <param name="flag">How he falls, as a number of <see cref="HeroFallKind"/>.</param>
    public void GameOver_AnimationSelection(int flag)
    {
        AnimationState = Human_Animation_Types.Human_Anim_Hit;
        LoseRun(forbidsRevive: IsInLesson && nMissionID is Lesson.CatchRobberIndex or Lesson.CoinsIndex);
        if (!QEL_GameView.bOutOfEnergyTextAlert)
        {
            switch ((HeroFallKind)flag)
            {
                case HeroFallKind.OnHisBack: BodyAnimator.Play("FallBack"); break;
                case HeroFallKind.Spinning: BodyAnimator.Play("360SpinDeath"); break;
                case HeroFallKind.Bumping:
                    BodyAnimator.SetSlotClip("crash", "bump");
                    BodyAnimator.Play("RunToStop");
                    break;
                default: AnimationState = Human_Animation_Types.Human_Anim_GameOver; break;
            }
        }
        gameoverHideItems();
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
            animator.Speed = PlayerObj.speed / PlayerObj.MaxSpeed + 1;
            return true;
        }
    }

    private void FallOverPorters(SceneObject touchedObject, Collider collider)
    {
        QEL_GameView.RequestedGesture = LessonGesture.None;
        GameOver_AnimationSelection((int)(touchedObject.Name switch
        {
            nameof(HandBoxState.Drop) => HeroFallKind.Down,
            nameof(HandBoxState.Lift) or nameof(HandBoxState.Lift_1) => HeroFallKind.OnHisBack,
            _ => player.Position.Z < touchedObject.Position.Z ? HeroFallKind.Bumping : HeroFallKind.Down,
        }));
        playSound(SoundIdx.Sound_ShortScream);
        SoundIdx sound = Fall.GetPorterBoxSound(touchedObject.Name);
        if (sound == SoundIdx.Sound_None) collider.IsEnabled = false;
        else playSound(sound);
        playSound(SoundIdx.Sound_HumanRoll);
    }

    // ---- Bottles that a passer-by throws at the hero

    /// <summary>The effect that is shown when a bottle hits the hero.</summary>
    private EffectPool? bottleBurstEffects;

    private void HandleBottleHit(SceneObject bottle)
    {
        if (bottle.Position.NearlyEquals(lastCollidedEnergyItemPos)) return;
        lastCollidedEnergyItemPos = bottle.Position;
        if (!IsInvulnerable)
        {
            ChangeEnergy(-QEL_GameView.RandomValueGen(PlayerObj.EnergyDecMinVal, PlayerObj.EnergyDecMaxVal));
            ShowFallingPieces(QEL_ObjPlacing.Throw_BottleCrackAnim, bottle);
            (bottleBurstEffects ??= new("People/Burst", 1)).PlayEffect(bottle.Position, PlayerObj.speed * player.Forward, size: 0.45f);
            playSound(SoundIdx.Sud_Obj_BottleHit);
            playSound((int)SoundIdx.Sound_GlassBreak, 0.8f, false, true);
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
