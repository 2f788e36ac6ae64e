using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The animations of a large button: it pops up when it is shown again, shrinks
/// while it is pressed, springs back, and pulses while nobody touches it.
/// </summary>
public sealed partial class CanvasButtonAnimation : Component
{
    public enum ANIM_STATE { NONE, BEGAN, ENDED, ON_ENABLED }

    private const int UnknownState = -1;

    // From this width on, the idle animation of a button is weaker. Otherwise the edges of buttons in a column would visibly move apart.
    private const float MinWideWidth = 200;

    // Set in the panel file.
    public bool hasNoTouchAnim, hasOnEnabledAnim, playEnabledOnlyOnce;
    public float onEnabledDelayTime;
    public string controllerName = "Controller/CanvasButton";
    public string OnEnabledAnim = "ButtonIn", OnPressedAnim = "ButtonPress", OnEndAnim = "ButtonRelease", IdleAnim = "ButtonBreathes";

    public bool isPlayingNoTouchAnim;
    public int enabledCount, currState, prevState;

    private bool isWide;

    public Animator anim = null!;
    public Widget transBeforeAnim = null!;
    public Vector3 scaleBeforeAnim, anchoredPositionBeforeAnim;

    public override void OnCreated()
    {
        anim = Object.Get<Animator>() ?? Object.Add<Animator>();
        anim.ControllerPath = controllerName;
        anim.SetSlotClip("ButtonOnEnabledAnim", OnEnabledAnim);
        anim.SetSlotClip("ButtonOnPressAnim", OnPressedAnim);
        anim.SetSlotClip("ButtonOnEndAnim", OnEndAnim);
        anim.SetSlotClip("ButtonNoneAnimation", IdleAnim);
        transBeforeAnim = Object.Get<Widget>()!;
        (scaleBeforeAnim, anchoredPositionBeforeAnim) = (Object.LocalScale, new(transBeforeAnim.AnchoredPosition, 0));
    }

    public override void OnShown()
    {
        anim.IsEnabled = true; // the animator is only switched on after this component, and would ignore the calls below
        if (++enabledCount == 1) return;

        if (hasNoTouchAnim && onEnabledDelayTime != 0) CallAfter(onEnabledDelayTime, playDelayedOnEnabledAnim);
        else if (hasNoTouchAnim) playDelayedOnEnabledAnim();
        if (hasOnEnabledAnim)
        {
            currState = (int)ANIM_STATE.ON_ENABLED;
            anim.Play("OnEnabled");
        }
        (isPlayingNoTouchAnim, prevState) = (false, UnknownState);
        if (playEnabledOnlyOnce) hasOnEnabledAnim = false;
    }

    public void playDelayedOnEnabledAnim() => anim.SetParameter("hasNoTouchAnim", true);

    public override void FrameStep()
    {
        // The width can change with the shape of the window.
        if (isWide != transBeforeAnim.Size.X >= MinWideWidth)
        {
            isWide = !isWide;
            anim.SetSlotClip("ButtonNoneAnimation", isWide ? "ButtonBreathesWide" : IdleAnim);
        }

        currState = (int)TouchState;
        if (currState == prevState) return;

        bool resting = currState == (int)ANIM_STATE.NONE;
        if (resting && isPlayingNoTouchAnim) return;

        prevState = currState;
        if (!(resting && hasNoTouchAnim) && TapDispatcher.LastButton != Object) return;
        anim.SetParameter("ANIM_STATE", currState);
        isPlayingNoTouchAnim = resting && hasNoTouchAnim;
    }

    private static ANIM_STATE TouchState => Input.Touches.Count == 0 ? ANIM_STATE.NONE
        : Input.Touches[0].Phase is TouchPhase.Ended or TouchPhase.Cancelled ? ANIM_STATE.ENDED : ANIM_STATE.BEGAN;

    public override void OnHidden()
    {
        CancelAllCalls();
        anim.IsEnabled = false;
        Object.LocalScale = scaleBeforeAnim;
        transBeforeAnim.AnchoredPosition = new(anchoredPositionBeforeAnim.X, anchoredPositionBeforeAnim.Y);
    }
}
