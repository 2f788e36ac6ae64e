using System.Numerics;
using Engine;

namespace Game;

public sealed partial class ButtonAnimation
{
    public static AnimStates ANIM_STATE => default;

    /// <summary>The animator. It also stores which clips replace those of its controller.</summary>
    public Animator AnimOverRider => Animator;

    // ---- shell/ButtonAnimation.cs

    public ref bool hasNoTouchAnim => ref HasIdleAnimation;
    public ref bool hasOnEnabledAnim => ref HasAppearAnimation;
    public ref bool playEnabledOnlyOnce => ref AnimatesOnlyFirstAppearance;
    public ref float onEnabledDelayTime => ref IdleDelaySeconds;
    public ref string controllerName => ref ControllerPath;
    public ref string OnEnabledAnim => ref AppearClip;
    public ref string OnPressedAnim => ref PressClip;
    public ref string OnEndAnim => ref ReleaseClip;
    public ref string IdleAnim => ref IdleClip;
    public ref bool isPlayingNoTouchAnim => ref IsPlayingIdleAnimation;
    public ref int enabledCount => ref ShownCount;
    public int currState { get => (int)CurrentState; set => CurrentState = (ButtonState)value; }
    public int prevState { get => (int?)PreviousState ?? -1; set => PreviousState = value < 0 ? null : (ButtonState)value; }
    public ref Animator anim => ref Animator;
    public ref Widget transBeforeAnim => ref Widget;
    public ref Vector3 scaleBeforeAnim => ref OriginalScale;
    public ref Vector3 anchoredPositionBeforeAnim => ref OriginalPosition;
    public void playDelayedOnEnabledAnim() => StartIdleAnimation();
}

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
