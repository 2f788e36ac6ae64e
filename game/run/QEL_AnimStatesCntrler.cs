using System.Numerics;
using Engine;

namespace Game;

/// <summary>The animation states of all characters. The numbers must match the animation controllers in `content/Controller`.</summary>
public enum Human_Animation_Types
{
    Human_Anim_Idle, Human_Anim_Running, Human_Anim_Jumping, Human_Anim_Sliding, Human_Anim_Picking, Human_Anim_GameOver,
    Human_Anim_slightlyHit, Human_Anim_Hit, Human_Anim_Pit, Human_Anim_Rkick, Human_Anim_LeftLane, Human_Anim_RightLane,
    Human_Anim_Lkick, Human_Anim_Throw, Human_Anim_Attacked, Human_Anim_UTurn, Human_Anim_LevelUp, Human_Anim_FallThrow,
    Human_Anim_Walking, Human_Anim_LeftTurn, Human_Anim_RightTurn, Human_Anim_Blocking, Human_Anim_SlideTackling,
    Human_Anim_Peek, Human_Anim_MissionSucces, Human_Anim_Distraction, Human_Anim_Distract_punch,
    Human_Anim_Distract_UpperKick, Human_Anim_Distract_legSweep, Human_Anim_Grab, Human_Anim_GonnaDie, Human_Anim_Looser,
    Human_Anim_None, Human_Anim_GrabObstacle = 45,
}

/// <summary>Connects the game logic with the hero's animator: sets his animation, and reacts to the events of animation clips.</summary>
public sealed class QEL_AnimStatesCntrler : Component, IAnimationEventReceiver
{
    public static Animator? HeroAnimator;
    public static int nHeroAnimState;

    /// <summary>The height of the hero's feet, which decides whether he falls into a pit.</summary>
    public static float fjmpFeetPosFrPit;

    /// <summary>Whether the start of the current jump or slide has been recorded.</summary>
    public static bool bAnimstrtNorTime;

    public static bool restKickAnim; // the hero began to throw an object while he was still kicking a ball

    /// <summary><see cref="FinalAnimation"/> as a number.</summary>
    public static int nGameOverAnimFinshd;

    /// <summary>Progress of the last animation of a run. The result is shown only when this animation has ended.</summary>
    internal static FinalAnimationState FinalAnimation
    {
        get => (FinalAnimationState)nGameOverAnimFinshd;
        set => nGameOverAnimFinshd = (int)value;
    }

    // The start times of moving objects: a kicked ball, a pushed ball, a thrown object, and any other pushed object.
    public static double objFlyTrueTime, objMovTrueTime, dThrowObjTrueTime, dThrowObjMovTrueTime;

    public static float fKickThrowObjDuration = 1; // how long these objects count as moving, in seconds
    public static Vector3 Shadow_MinScale, Shadow_MaxScale;
    public static float Shadow_MinVec_X, Shadow_MinVec_Y, Shadow_MinVec_Z;

    public QEL_Hero pHero = null!;
    public float fJumpNormalizeTime = 0.464f, fSlideNormalizeTime = 0.526f, fAnimNormStrtTime = 0.3f, fJumpIncreseFactor;

    public override void OnStarted()
    {
        pHero = Scene.FindTagged(QEL_Constants.Tag_Player)!.Get<QEL_Hero>()!;
        HeroAnimator = pHero.player.Get<Animator>();
        fjmpFeetPosFrPit = HeroHeightAboveGround;
        bAnimstrtNorTime = false;
        FinalAnimation = FinalAnimationState.Pending;
        UpdateShadowGrowthFactor();
    }

    private float HeroHeightAboveGround => pHero.player.Position.Y;

    private void UpdateShadowGrowthFactor() => fJumpIncreseFactor = (HeroHeightAboveGround + QEL_Constants.HeroHeight) / (fJumpNormalizeTime * 0.5f) / 100;

    public override void FrameStep()
    {
        if (HeroAnimator is not { } animator) return;
        if (!QEL_Hero.bGameOver && !QEL_Hero.bPauseButton) UpdateFeetAndShadow(animator);
        if (animator.GetParameter("AnimState") != nHeroAnimState) bAnimstrtNorTime = false; // a new jump or slide has to record its own start
        animator.SetParameter("AnimState", nHeroAnimState);
        if (pHero.FallenHeroShadow is { IsDestroyed: false } shadow)
            shadow.IsActive = pHero.Hero_Shadow is { IsActive: false } && nHeroAnimState != (int)Human_Animation_Types.Human_Anim_Pit;
    }

    private void UpdateFeetAndShadow(Animator animator)
    {
        if (animator.IsInState("Running")) fjmpFeetPosFrPit = HeroHeightAboveGround;
        else if (animator.IsInState("Jump"))
        {
            if (animator.IsChangingState) SetShadowScale(Shadow_MinScale);
            else UpdateJumpShadow(animator.StateProgress);
        }
        else if (animator.IsInState("Sliding")) UpdateSlideShadow(animator);
    }

    private void RecordActionStart(float progress)
    {
        if (bAnimstrtNorTime) return;
        fAnimNormStrtTime = progress;
        bAnimstrtNorTime = true;
    }

    // The shadow grows in the first half of a jump and shrinks in the second half.
    private void UpdateJumpShadow(float progress)
    {
        RecordActionStart(progress);
        fjmpFeetPosFrPit = HeroHeightAboveGround + QEL_Constants.HeroHeight;
        if (pHero.Hero_Shadow is not { } shadow) return;

        Vector3 shadowScale = shadow.LocalScale;
        float step = 0.005f * fJumpIncreseFactor;
        bool isRising = progress <= fAnimNormStrtTime + fJumpNormalizeTime * 0.5f;
        if (isRising && shadowScale.X + step >= Shadow_MaxScale.X) SetShadowScale(Shadow_MaxScale);
        else if (!isRising && shadowScale.X - step <= Shadow_MinScale.X) SetShadowScale(Shadow_MinScale);
        else
        {
            float change = isRising ? step : -step;
            SetShadowScale(InterpolateSpherically(shadowScale, shadowScale + new Vector3(change, 0, change), Math.Clamp(progress, 0, 1)));
        }
    }

    private void SetShadowScale(Vector3 scale)
    {
        if (pHero.Hero_Shadow is { } shadow) shadow.LocalScale = scale;
    }

    // While the hero slides, the shadow lies under his upper body.
    private void UpdateSlideShadow(Animator animator)
    {
        RecordActionStart(animator.StateProgress);
        fjmpFeetPosFrPit = HeroHeightAboveGround;
        if (pHero.Hero_Shadow is not { } shadow) return;

        Vector3 position = shadow.LocalPosition;
        if (animator.StateProgress <= fAnimNormStrtTime + fSlideNormalizeTime * 0.5f)
        {
            shadow.LocalPosition = new(
                Math.Max(position.X - 0.001f, Shadow_MinVec_X), Math.Max(position.Y - 0.001f, Shadow_MinVec_Y), Math.Min(position.Z + 0.001f, Shadow_MinVec_Z));
            LayShadowFlat(shadow, 0.002495727f);
        }
        else shadow.LocalPosition = new(Math.Min(position.X + 0.001f, 0), position.Y + 0.0005f, Math.Max(position.Z - 0.001f, QEL_Hero.heroShadowPosition.Z));

        if (!animator.IsChangingState) return;
        shadow.LocalPosition = QEL_Hero.heroShadowPosition;
        LayShadowFlat(shadow, QEL_Hero.HeroShadowScale);
    }

    private static void LayShadowFlat(SceneObject shadow, float width)
    {
        shadow.LocalAngles = new(90, 0, 0);
        shadow.LocalScale = shadow.LocalScale with { X = width };
    }

    private static Vector3 InterpolateSpherically(Vector3 from, Vector3 to, float fraction)
    {
        float angle = from.AngleTo(to) * WorldSpace.RadiansPerDegree;
        if (angle < 1e-4f) return Vector3.Lerp(from, to, fraction);
        Vector3 direction = (from.Normalized() * MathF.Sin((1 - fraction) * angle) + to.Normalized() * MathF.Sin(fraction * angle)) / MathF.Sin(angle);
        return direction * (from.Length() + (to.Length() - from.Length()) * fraction);
    }

    public override void FixedStep()
    {
        UpdateShadowGrowthFactor();
        if (QEL_Hero.bPauseButton) return;
        FinishKick();
        if (QEL_Hero.bThrowObjMoving && HasObjectFlightEnded(dThrowObjMovTrueTime))
        {
            QEL_Hero.bThrowObjMoving = false;
            return;
        }
        if (!QEL_Hero.bPickdObjCanThrow || !HasObjectFlightEnded(dThrowObjTrueTime)) return;
        QEL_Hero.bPickdObjCanThrow = false;
        QEL_Objects.PickedObj_InstanceID = -1;
        QEL_Objects.ThrowObj_Placed_Pos = Vector3.Zero;
    }

    internal static void ShiftObjectFlightTimers(float pauseSeconds)
    {
        objFlyTrueTime += pauseSeconds;
        objMovTrueTime += pauseSeconds;
        dThrowObjTrueTime += pauseSeconds;
        dThrowObjMovTrueTime += pauseSeconds;
    }

    private static bool HasObjectFlightEnded(double startTime) => Clock.SceneTime - startTime > fKickThrowObjDuration;

    private static void FinishKick()
    {
        if (QEL_Hero.bkickObjFly && HasObjectFlightEnded(objFlyTrueTime)) QEL_Hero.bkickObjFly = false;
        else if (QEL_Hero.bKickObjMoving && HasObjectFlightEnded(objMovTrueTime)) QEL_Hero.bKickObjMoving = false;
        else return;

        QEL_Hero.bKickobjCanMove = true;
        int ballIndex = QEL_Objects.kickObj_InstanceID;
        if (ballIndex < 0 || ballIndex >= QEL_ObjPlacing.dynObjList.Count) return;
        if (QEL_ObjPlacing.dynObjList[ballIndex].Get<Body>() is { } body) body.IsKinematic = body.HasFixedRotation = true;
    }

    public void EndOfAnimCheck(int val)
    {
        if (val is not (1 or 2 or 3 or 5 or 49 or 50)) return;
        if (val != 3) restKickAnim = false;
        switch (val)
        {
            case 1: // the hero has finished falling, cheering or giving up
                FinalAnimation = FinalAnimationState.HeroFinished;
                break;
            case 2: // a jump, slide, pick-up or kick is over
                if (!IsActionPending) ReturnToRunning();
                break;
            case 3: // the hero's hand releases the object that he throws
                pHero.Throw_pickedObjects();
                QEL_Hero.bThrwObjPicked = false;
                ReturnToRunning();
                if (!restKickAnim || QEL_Hero.bGameOver || IsOnHomeScreen) break;
                HeroAnimator!.Play("Running");
                restKickAnim = false;
                break;
            case 5: // the hero has got hold of the robber
                nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Walking;
                pHero.SetHeroSpeed(2);
                if (QEL_AIPlayer.AI_PlayerObj is { } robber) robber.speed = 2.85f;
                pHero.playSound(SoundIdx.Sound_Slap, 0.1f);
                pHero.playSound("grip");
                pHero.Game_LevelUp();
                break;
            case 49: // the hero has reached his full speed
                HeroAnimator!.Play("RunBlend");
                break;
            case 50: // a foot touches the ground
                pHero.PlayFootstep();
                break;
        }
    }

    private static bool IsOnHomeScreen => QEL_GameView.CurrentScreen == ScreenModes.Screen_HomeScreen;

    // Whether the requested jump, slide or throw hasn't started yet. If an animation ends now, it belongs to an earlier action.
    private static bool IsActionPending => (Human_Animation_Types)nHeroAnimState switch
    {
        Human_Animation_Types.Human_Anim_Jumping => !HeroAnimator!.IsInState("Jump"),
        Human_Animation_Types.Human_Anim_Sliding => !HeroAnimator!.IsInState("Sliding"),
        Human_Animation_Types.Human_Anim_Throw => !HeroAnimator!.IsInState("Throw"),
        _ => false,
    };

    private static void ReturnToRunning()
    {
        QEL_Hero.ClearFinishedAction();
        if (IsOnHomeScreen)
        {
            HeroAnimator!.Play("Idle");
            nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Idle;
        }
        else if (!QEL_Hero.bGameOver && nHeroAnimState != (int)Human_Animation_Types.Human_Anim_LevelUp) // otherwise the hero is leaping at the robber
        {
            nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Running;
            // Inform the animator at once. Otherwise it wouldn't notice if the player requests the same action again before the next frame.
            HeroAnimator?.SetParameter("AnimState", nHeroAnimState);
        }
    }
}
