/*
 * Opens the animation state of the hero, the end of a run and the movement of kicked and thrown
 * objects to callers under other names. Static members mostly start from
 * PelloranGame.CurrentOrUnused at each access, while some instance ones use the control they are
 * called on. Many properties return references to private fields through the accessors in Private,
 * whereas those that convert an enum or a time have a getter and a setter instead.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static Game.RunTimeConversion;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenHeroAnimationControl
{
    extension(HeroAnimationControl control)
    {
        // ---- hero/HeroAnimationControl.cs

        public static ref Animator? HeroAnimator => ref Private.Animator(Control);
        public void EndOfAnimCheck(int value)
        {
            // Numbers that HeroAnimationEvent does not define are dropped here, so they do not
            // reach OnAnimationEvent through this method.
            if (Enum.IsDefined((HeroAnimationEvent)value)) control.OnAnimationEvent(value);
        }
        // Assigning calls Animate on the hero rather than storing a number, and reading returns
        // the state the hero reports.
        public static int nHeroAnimState { get => (int)PelloranGame.CurrentOrUnused.Hero.AnimationState; set => PelloranGame.CurrentOrUnused.Hero.Animate((CharacterAnimation)value); }
        public static int nGameOverAnimFinshd
        {
            get => (int)Private.FinalAnimation(PelloranGame.CurrentOrUnused.Run.RunEnd);
            set => Private.FinalAnimation(PelloranGame.CurrentOrUnused.Run.RunEnd) = (FinalAnimationState)value;
        }
        public static ref float fjmpFeetPosFrPit => ref Private.FeetHeightAboveGround(Control);
        public static ref bool bAnimstrtNorTime => ref Private.isJumpOrSlideStartRecorded(Control);
        public static ref bool restKickAnim => ref Private.hasThrowInterruptedKick(Control);
        public static ref Vector3 Shadow_MinScale => ref Private.minShadowScale(Control);
        public static ref Vector3 Shadow_MaxScale => ref Private.maxShadowScale(Control);
        // Refers to one component inside the stored vector, so writing X leaves Y and Z as they
        // are.
        public static ref float Shadow_MinVec_X => ref Private.slideShadowPosition(Control).X;
        public static ref float Shadow_MinVec_Y => ref Private.slideShadowPosition(Control).Y;
        public static ref float Shadow_MinVec_Z => ref Private.slideShadowPosition(Control).Z;
        // Does not depend on the control: an assignment through it writes to
        // PelloranGame.CurrentReference itself.
        public ref PelloranGame pHero => ref PelloranGame.CurrentReference;
        // Assignments are accepted and ignored; reading gives the value that HeroAnimationControl
        // defines.
        public float fJumpNormalizeTime { get => HeroAnimationControl.AirborneFractionOfJumpClip; set { } }
        public float fSlideNormalizeTime { get => HeroAnimationControl.GroundFractionOfSlideClip; set { } }
        public ref float fAnimNormStrtTime => ref Private.jumpOrSlideStartProgress(control);
        public ref float fJumpIncreseFactor => ref Private.jumpShadowGrowthFactor(control);

        // ---- rules/ObjectMovement.cs

        public static double objFlyTrueTime { get => ToSceneTime(Private.startTime(Private.kickedBallMovement(PelloranGame.CurrentOrUnused.Run.Kicks))); set => Private.startTime(Private.kickedBallMovement(PelloranGame.CurrentOrUnused.Run.Kicks)) = ToRunTime(value); }
        // The movement stores its start in run time while callers use scene time, so both
        // directions convert and no reference can be returned. Scene times must go through these
        // setters, not straight into startTime.
        public static double objMovTrueTime { get => ToSceneTime(Private.startTime(Private.knockedAsideBallMovement(PelloranGame.CurrentOrUnused.Run.Kicks))); set => Private.startTime(Private.knockedAsideBallMovement(PelloranGame.CurrentOrUnused.Run.Kicks)) = ToRunTime(value); }
        public static double dThrowObjTrueTime { get => ToSceneTime(Private.startTime(Private.thrownObjectMovement(PelloranGame.CurrentOrUnused.Run.Throws))); set => Private.startTime(Private.thrownObjectMovement(PelloranGame.CurrentOrUnused.Run.Throws)) = ToRunTime(value); }
        public static double dThrowObjMovTrueTime { get => ToSceneTime(Private.startTime(Private.knockedAsideObjectMovement(PelloranGame.CurrentOrUnused.Run.Throws))); set => Private.startTime(Private.knockedAsideObjectMovement(PelloranGame.CurrentOrUnused.Run.Throws)) = ToRunTime(value); }
        // One static field of ObjectMovement, so a write here counts for kicked and thrown objects
        // alike.
        public static ref float fKickThrowObjDuration => ref Private.movementSeconds();
    }

    private static HeroAnimationControl Control => PelloranGame.CurrentOrUnused.Hero.AnimationControl;

    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref float jumpOrSlideStartProgress(HeroAnimationControl owner);
        /// <summary>
        /// Reaches the storage behind the Animator property, whose name has to be given as a string
        /// because it is no valid C# identifier.
        /// </summary>
        [UnsafeAccessor(Field, Name = "<Animator>k__BackingField")] public static extern ref Animator? Animator(HeroAnimationControl owner);
        [UnsafeAccessor(Field, Name = "<FeetHeightAboveGround>k__BackingField")] public static extern ref float FeetHeightAboveGround(HeroAnimationControl owner);
        [UnsafeAccessor(Field, Name = "<FinalAnimation>k__BackingField")]
        public static extern ref FinalAnimationState FinalAnimation(RunEnd owner);
        [UnsafeAccessor(Field)] public static extern ref bool hasThrowInterruptedKick(HeroAnimationControl owner);
        [UnsafeAccessor(Field)] public static extern ref bool isJumpOrSlideStartRecorded(HeroAnimationControl owner);
        /// <summary>
        /// Only finds the movement inside Kicks; its start time takes a second accessor, startTime,
        /// called on the result.
        /// </summary>
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement kickedBallMovement(Kicks owner);
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement knockedAsideBallMovement(Kicks owner);
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement knockedAsideObjectMovement(Throws owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 maxShadowScale(HeroAnimationControl owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 minShadowScale(HeroAnimationControl owner);
        /// <summary>
        /// For a static field the parameter only tells the runtime which type to search. Its value
        /// is not used, so the default null is enough.
        /// </summary>
        [UnsafeAccessor(StaticField)] public static extern ref float movementSeconds(ObjectMovement? type = null);
        [UnsafeAccessor(Field)] public static extern ref float jumpShadowGrowthFactor(HeroAnimationControl owner);
        [UnsafeAccessor(Field)] public static extern ref Vector3 slideShadowPosition(HeroAnimationControl owner);
        [UnsafeAccessor(Field)] public static extern ref double startTime(ObjectMovement owner);
        [UnsafeAccessor(Field)] public static extern ref ObjectMovement thrownObjectMovement(Throws owner);
    }
}
