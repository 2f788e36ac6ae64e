using System.Numerics;

namespace Game;

public partial class HeroAnimationControl
{
    // ---- run/HeroAnimationControl.cs

    public void EndOfAnimCheck(int value) => OnAnimationEvent(value);
    public static int nHeroAnimState { get => (int)Hero.AnimationState; set => Hero.AnimationState = (CharacterAnimation)value; }
    public static int nGameOverAnimFinshd { get => (int)FinalAnimation; set => FinalAnimation = (FinalAnimationState)value; }
    public static ref float fjmpFeetPosFrPit => ref FeetHeight;
    public static ref bool bAnimstrtNorTime => ref isActionStartRecorded;
    public static ref bool restKickAnim => ref HasThrowInterruptedKick;
    public static ref double objFlyTrueTime => ref BallKickedTime;
    public static ref double objMovTrueTime => ref BallKnockedAsideTime;
    public static ref double dThrowObjTrueTime => ref ObjectThrownTime;
    public static ref double dThrowObjMovTrueTime => ref ObjectKnockedAsideTime;
    public static ref float fKickThrowObjDuration => ref objectFlightSeconds;
    public static ref Vector3 Shadow_MinScale => ref MinShadowScale;
    public static ref Vector3 Shadow_MaxScale => ref MaxShadowScale;
    public static ref float Shadow_MinVec_X => ref SlideShadowX;
    public static ref float Shadow_MinVec_Y => ref SlideShadowY;
    public static ref float Shadow_MinVec_Z => ref SlideShadowZ;
    public ref Hero pHero => ref Hero;
    public float fJumpNormalizeTime { get => JumpClipFraction; set { } }
    public float fSlideNormalizeTime { get => SlideClipFraction; set { } }
    public ref float fAnimNormStrtTime => ref actionStartProgress;
    public ref float fJumpIncreseFactor => ref shadowGrowthFactor;
}
