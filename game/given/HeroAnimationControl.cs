/*
 * Exposes the hero's animation and object-flight state under a second set of names. The static
 * members look up Hero.Current on each access, so they follow whichever hero is current, while the
 * instance members act on the control they are called on. The ref properties hand out the storage
 * itself, so a write through them takes effect at once in the code that owns the value. The int
 * properties convert enums instead and therefore cannot be refs.
 */
using System.Numerics;
using Engine;

namespace Game;

public partial class HeroAnimationControl
{
    // ---- run/HeroAnimationControl.cs

    private static HeroAnimationControl Control => Hero.Current.AnimationControl;

    public static ref Animator? HeroAnimator => ref Control.animator;
    public void EndOfAnimCheck(int value) => OnAnimationEvent(value);
    /// <summary>
    /// Assigning is more than storing a number: the int is cast to CharacterAnimation without a
    /// range check and handed to Hero.Animate. Reading returns the hero's AnimationState as an int.
    /// </summary>
    public static int nHeroAnimState { get => (int)Hero.Current.AnimationState; set => Hero.Current.Animate((CharacterAnimation)value); }
    public static int nGameOverAnimFinshd { get => (int)Control.finalAnimation; set => Control.finalAnimation = (FinalAnimationState)value; }
    public static ref float fjmpFeetPosFrPit => ref Control.feetHeight;
    public static ref bool bAnimstrtNorTime => ref Control.isActionStartRecorded;
    public static ref bool restKickAnim => ref Control.hasThrowInterruptedKick;
    public static ref Vector3 Shadow_MinScale => ref Control.minShadowScale;
    public static ref Vector3 Shadow_MaxScale => ref Control.maxShadowScale;
    /// <summary>
    /// X, Y and Z are refs into one vector, slideShadowPosition, so writing one coordinate leaves
    /// the other two as they are.
    /// </summary>
    public static ref float Shadow_MinVec_X => ref Control.slideShadowPosition.X;
    public static ref float Shadow_MinVec_Y => ref Control.slideShadowPosition.Y;
    public static ref float Shadow_MinVec_Z => ref Control.slideShadowPosition.Z;
    public ref Hero pHero => ref Hero;
    /// <summary>
    /// The value is taken from JumpClipFraction on each read; an assigned value is dropped.
    /// </summary>
    public float fJumpNormalizeTime { get => JumpClipFraction; set { } }
    public float fSlideNormalizeTime { get => SlideClipFraction; set { } }
    public ref float fAnimNormStrtTime => ref actionStartProgress;
    public ref float fJumpIncreseFactor => ref shadowGrowthFactor;

    // ---- rules/ObjectMovement.cs

    public static ref double objFlyTrueTime => ref Hero.Current.Kicks.KickedBall.StartTime;
    public static ref double objMovTrueTime => ref Hero.Current.Kicks.KnockedAsideBall.StartTime;
    public static ref double dThrowObjTrueTime => ref Hero.Current.Throws.ThrownObject.StartTime;
    public static ref double dThrowObjMovTrueTime => ref Hero.Current.Throws.KnockedAsideObject.StartTime;
    /// <summary>
    /// Unlike the start times above, which belong to objects of the current hero, this refers to a
    /// static member of ObjectMovement that does not depend on the hero.
    /// </summary>
    public static ref float fKickThrowObjDuration => ref ObjectMovement.Duration;
}
