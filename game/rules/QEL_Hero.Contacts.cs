using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

// Handles contacts of the hero's body with objects, and his falls.
public sealed partial class QEL_Hero
{
    private const float ShardSeconds = 4;

    public Vector3 lastCollidedCoinPosition, lastCollidedEnergyItemPos;
    public float lastCollidedTime;

    /// <summary>
    /// Whether the run can still be lost. This isn't possible after its end, during a catch, or when the player has made all hits that the mission
    /// asks for.
    /// </summary>
    private bool CanLose => !bGameOver && !IsCatchInProgress && !HasHitEnough;

    private bool CanBeHurt => CanLose && !IsInvulnerable && !IsProtectedByTools;

    /// <summary>Whether a revive or a shield protects the hero.</summary>
    private bool IsInvulnerable => WasJustRevived || bInvisibleMode;

    /// <summary>Whether nothing can hurt the hero now, so that he runs through all obstacles.</summary>
    internal bool RunsThroughObstacles => IsInvulnerable && bReduceAlpha;

    public void _OnTriggerEnter(Collider collider)
    {
        SceneObject thing = collider.Object;
        switch (Contacts.Classify(thing.Tag, thing.Name, over: bGameOver && !bMissionCompleted))
        {
            case Contact.Coin: takeCoin(thing); break;
            case Contact.PortersBegin: startPorters(thing); break;
            case Contact.Porters when CanBeHurt: runIntoPorters(thing, collider); break;
            case Contact.HealthItem when State != Human_Animation_Types.Human_Anim_Looser: takeHealthItemAfterRun(thing); break;
            case Contact.Bottle: getHitByBottle(thing); break;
            case Contact.Obstacle when CanBeHurt: runInto(thing); break;
            case Contact.Gate when CanLose: runIntoGate(); break;
            case Contact.BringBackItem when !bHasPicked_BBitem: takeLostItem(); break;
            case Contact.CollectionItem: takeItem(thing); break;
            case Contact.Letter: takeLetter(thing); break;
            case Contact.PowerUp: takePower(thing); break;
            case Contact.Glow: takeGlow(thing); break;
        }
    }

    /// <summary>Counts a jump or slide past the box that two people pass across an alley. It counts when the hero leaves the box.</summary>
    public void _OnTriggerExit(Collider collider)
    {
        SceneObject thing = collider.Object;
        if (Now - lastCollidedTime <= 1 || bGameOver || thing.Tag != QEL_Constants.Tag_SingleLaneAIPassingObj || thing.Name != "Count") return;
        string? motion = (ChallengesTypes)pMissionData.nChallengesInnerItemType switch
        {
            ChallengesTypes.CT_Jump => "Jump",
            ChallengesTypes.CT_Slide => "Sliding",
            _ => null,
        };
        if (motion is null || !QEL_AnimStatesCntrler.HeroAnimator!.IsInState(motion)) return;

        nCollectedItemCount++;
        thing.IsActive = false;
        lastCollidedTime = Now;
        if (Racing) addRacePoint(thing.Position);
    }

    /// <summary>
    /// Whether the hero touches another pick-up than at the last contact. The same
    /// contact can be reported more than once, but counts only once.
    /// </summary>
    private bool isNewPickUp(SceneObject thing)
    {
        if (thing.Position.NearlyEquals(lastCollidedCoinPosition)) return false;
        lastCollidedCoinPosition = thing.Position;
        return true;
    }

    // ---- What makes the hero fall

    private void runInto(SceneObject thing)
    {
        if (thing.Tag == QEL_Constants.SurpriseAIplayer)
        {
            fall(Fall.Over((SurpriseAIplayerActions)QEL_SurpriseAIplayer.playerAction));
            return;
        }
        if (thing.Name is "Brick29" or "BrokenWall29")
        {
            fall(new(HeroFallKind.OnHisBack, SoundIdx.Sound_HumanRoll));
            return;
        }
        var fallOverObstacle = Fall.Over(NumberOf(thing));
        fall(fallOverObstacle);
        playSound(SoundIdx.Sound_HumanRoll);
        if (fallOverObstacle.Sound == SoundIdx.Sound_TyreHit) playSound(fallOverObstacle.Sound); // a second time, because another tyre falls down
    }

    private void fall(Fall over)
    {
        GameOver_AnimationSelection((int)over.Kind);
        QEL_GameView.nArrowAnimType = -1;
        playSound(over.Sound);
    }

    private void runIntoGate()
    {
        playSound(SoundIdx.Sound_CarHit, 0.6f);
        playSound(SoundIdx.Sound_HumanRoll);
        GameOver_AnimationSelection((int)HeroFallKind.Bumping);
    }

    /// <summary>Ends the run after a hit, and lets the hero fall.</summary>
    /// <param name="flag">How he falls, as a number of <see cref="HeroFallKind"/>.</param>
    public void GameOver_AnimationSelection(int flag)
    {
        State = Human_Animation_Types.Human_Anim_Hit;
        lose(byRules: InLesson && nMissionID is Lesson.CatchAlone or Lesson.Coins);
        if (!QEL_GameView.bOutOfEnergyTextAlert)
        {
            Animator animator = QEL_AnimStatesCntrler.HeroAnimator!;
            switch ((HeroFallKind)flag)
            {
                case HeroFallKind.OnHisBack: animator.Play("FallBack"); break;
                case HeroFallKind.Spinning: animator.Play("360SpinDeath"); break;
                case HeroFallKind.Bumping:
                    animator.SetSlotClip("crash", "bump");
                    animator.Play("RunToStop");
                    break;
                default: State = Human_Animation_Types.Human_Anim_GameOver; break;
            }
        }
        gameoverHideItems();
    }

    /// <summary>Returns the number that an object has as its name, or 0 for any other name.</summary>
    private static int NumberOf(SceneObject thing) =>
        int.TryParse(thing.Name, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;

    // ---- Two people pass a box across an alley

    /// <summary>Lets the two people begin to pass their box.</summary>
    /// <param name="trigger">The object that the hero touches shortly before he reaches them.</param>
    private void startPorters(SceneObject trigger)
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

    private void runIntoPorters(SceneObject thing, Collider collider)
    {
        QEL_GameView.nArrowAnimType = -1;
        GameOver_AnimationSelection((int)(thing.Name switch
        {
            nameof(HandBoxState.Drop) => HeroFallKind.Down,
            nameof(HandBoxState.Lift) or nameof(HandBoxState.Lift_1) => HeroFallKind.OnHisBack,
            _ => player.Position.Z < thing.Position.Z ? HeroFallKind.Bumping : HeroFallKind.Down,
        }));
        playSound(SoundIdx.Sound_ShortScream);
        SoundIdx sound = Fall.PortersBoxSound(thing.Name);
        if (sound == SoundIdx.Sound_None) collider.IsEnabled = false;
        else playSound(sound);
        playSound(SoundIdx.Sound_HumanRoll);
    }

    // ---- Bottles that a passer-by throws at the hero

    /// <summary>The effect with which such a bottle bursts.</summary>
    private EffectPool? bursts;

    private void getHitByBottle(SceneObject bottle)
    {
        if (bottle.Position.NearlyEquals(lastCollidedEnergyItemPos)) return;
        lastCollidedEnergyItemPos = bottle.Position;
        if (!IsInvulnerable)
        {
            changeEnergy(-QEL_GameView.RandomValueGen(PlayerObj.EnergyDecMinVal, PlayerObj.EnergyDecMaxVal));
            breakToPieces(QEL_ObjPlacing.Throw_BottleCrackAnim, bottle);
            (bursts ??= new("People/Burst", 1)).Play(bottle.Position, PlayerObj.speed * player.Forward, strength: 0.45f);
            playSound(SoundIdx.Sud_Obj_BottleHit);
            playSound((int)SoundIdx.Sound_GlassBreak, 0.8f, false, true);
        }
        bottle.Destroy();
    }

    /// <summary>Creates falling pieces where an object breaks.</summary>
    /// <param name="pieces">The original of the pieces, which is copied.</param>
    internal static void breakToPieces(SceneObject pieces, SceneObject thing)
    {
        SceneObject shards = pieces.Copy();
        shards.Position = thing.Position + 0.2f * WorldSpace.Up;
        shards.Rotation = thing.Rotation;
        shards.IsActive = true;
        shards.Add<Body>();
        shards.Destroy(ShardSeconds);
    }
}
