/*
 * Exposes a ButtonAnimation under other names, mostly as references, so assignments reach the
 * button directly. The states are the exception: apart from the appearing one, currState and
 * prevState are derived from the first current touch whenever they are read, not from what was
 * stored. ANIM_STATE and AnimStates supply the constants for such states.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenButtonAnimation
{
    extension(ButtonAnimation animation)
    {
        // The struct has no fields, so its default value is enough to reach the constants.
        public static AnimStates ANIM_STATE => default;

        /// <summary>The animator. It also stores which clips replace those of its controller.</summary>
        public Animator AnimOverRider => animation.Animator;

        // ---- screens/common/ButtonAnimation.cs

        public ref bool hasNoTouchAnim => ref animation.HasIdleAnimation;
        public ref bool hasOnEnabledAnim => ref animation.HasAppearAnimation;
        public ref bool playEnabledOnlyOnce => ref animation.AnimatesOnlyFirstAppearance;
        public ref float onEnabledDelayTime => ref animation.IdleDelaySeconds;
        public ref string controllerName => ref animation.ControllerPath;
        public ref string OnEnabledAnim => ref animation.AppearClip;
        public ref string OnPressedAnim => ref animation.PressClip;
        public ref string OnEndAnim => ref animation.ReleaseClip;
        public ref string IdleAnim => ref animation.IdleClip;
        // Needs both an idle animation and an untouched button. It is derived from these two, so
        // assignments have no effect.
        public bool isPlayingNoTouchAnim { get => animation is { HasIdleAnimation: true, CurrentState: ButtonAnimation.ButtonState.Untouched }; set { } }
        public ref int enabledCount => ref animation.ShownCount;
        public int currState
        {
            // Appearing is reported as stored; otherwise the touch decides. If Pressed is assigned
            // while there is no touch, the next read still gives the number of Untouched.
            get => (int)(animation.CurrentState == ButtonAnimation.ButtonState.Appearing ? animation.CurrentState : TouchState);
            set => animation.CurrentState = (ButtonAnimation.ButtonState)value;
        }
        // Gives -1 while the button appears; otherwise the same number as currState, since both
        // read the touch.
        public int prevState { get => animation.CurrentState == ButtonAnimation.ButtonState.Appearing ? -1 : (int)TouchState; set { } }
        public ref Animator anim => ref animation.Animator;
        public ref Widget transBeforeAnim => ref animation.Widget;
        public ref Vector3 scaleBeforeAnim => ref animation.OriginalScale;
        public ref Vector3 anchoredPositionBeforeAnim => ref animation.OriginalPosition;
        public void playDelayedOnEnabledAnim() => Private.StartIdleAnimation(animation);
    }

    /// <summary>The state of the last touch. It also counts beside the button.</summary>
    private static ButtonAnimation.ButtonState TouchState => Input.Touches.Count == 0 ? ButtonAnimation.ButtonState.Untouched
        : Input.Touches[0].Phase is TouchPhase.Ended or TouchPhase.Cancelled ? ButtonAnimation.ButtonState.Released : ButtonAnimation.ButtonState.Pressed;

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern void StartIdleAnimation(ButtonAnimation owner);
    }
}

/// <summary>
/// Numbered 0 to 3 in this order. The number in currState is cast from ButtonAnimation.ButtonState,
/// so comparing the two works only while both enums number their states alike.
/// </summary>
public enum ANIM_STATE { NONE, BEGAN, ENDED, ON_ENABLED }

/// <summary>
/// The values, for expressions such as `ButtonAnimation.ANIM_STATE.BEGAN`. An enum can't be nested in a class from outside.
/// </summary>
public readonly struct AnimStates
{
    public ANIM_STATE NONE => ANIM_STATE.NONE;
    public ANIM_STATE BEGAN => ANIM_STATE.BEGAN;
    public ANIM_STATE ENDED => ANIM_STATE.ENDED;
    public ANIM_STATE ON_ENABLED => ANIM_STATE.ON_ENABLED;
}
