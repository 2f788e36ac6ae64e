using System.Numerics;
using Engine;

namespace Game;

/// <summary>Animates a large button when it appears, is pressed or is released. The button pulses while nobody touches the screen.</summary>
public sealed partial class CanvasButtonAnimation : Component
{
    public enum ANIM_STATE { NONE, BEGAN, ENDED, ON_ENABLED }

    private const int UnknownTouchState = -1;

    // Buttons that are at least this wide pulse less, so that the edges of buttons in a column stay aligned.
    private const float MinWidthOfWideButton = 200;

    // Assigned by the panel file.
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
        anim = Object.GetOrAdd<Animator>();
        anim.ControllerPath = controllerName;
        anim.SetSlotClip("ButtonOnEnabledAnim", OnEnabledAnim);
        anim.SetSlotClip("ButtonOnPressAnim", OnPressedAnim);
        anim.SetSlotClip("ButtonOnEndAnim", OnEndAnim);
        anim.SetSlotClip("ButtonNoneAnimation", IdleAnim);
        transBeforeAnim = Object.Get<Widget>()!;
        scaleBeforeAnim = Object.LocalScale;
        anchoredPositionBeforeAnim = new(transBeforeAnim.AnchoredPosition, 0);
    }

    public override void OnShown()
    {
        anim.IsEnabled = true; // the animator is shown after this component, and would ignore the calls below
        if (++enabledCount == 1) return;

        if (hasNoTouchAnim && onEnabledDelayTime != 0) CallAfter(onEnabledDelayTime, playDelayedOnEnabledAnim);
        else if (hasNoTouchAnim) playDelayedOnEnabledAnim();
        if (hasOnEnabledAnim)
        {
            currState = (int)ANIM_STATE.ON_ENABLED;
            anim.Play("OnEnabled");
        }
        isPlayingNoTouchAnim = false;
        prevState = UnknownTouchState;
        if (playEnabledOnlyOnce) hasOnEnabledAnim = false;
    }

    public void playDelayedOnEnabledAnim() => anim.SetParameter("hasNoTouchAnim", true);

    public override void FrameStep()
    {
        // The width of the button can change when the player resizes the window.
        if (isWide != transBeforeAnim.Size.X >= MinWidthOfWideButton)
        {
            isWide = !isWide;
            anim.SetSlotClip("ButtonNoneAnimation", isWide ? "ButtonBreathesWide" : IdleAnim);
        }

        currState = (int)CurrentTouchState;
        if (currState == prevState) return;

        bool isIdle = currState == (int)ANIM_STATE.NONE;
        if (isIdle && isPlayingNoTouchAnim) return;

        prevState = currState;
        if (!(isIdle && hasNoTouchAnim) && TapDispatcher.LastTouchedButton != Object) return;
        anim.SetParameter("ANIM_STATE", currState);
        isPlayingNoTouchAnim = isIdle && hasNoTouchAnim;
    }

    private static ANIM_STATE CurrentTouchState
    {
        get
        {
            if (Input.Touches.Count == 0) return ANIM_STATE.NONE;
            return Input.Touches[0].Phase is TouchPhase.Ended or TouchPhase.Cancelled ? ANIM_STATE.ENDED : ANIM_STATE.BEGAN;
        }
    }

    public override void OnHidden()
    {
        CancelAllCalls();
        anim.IsEnabled = false;
        Object.LocalScale = scaleBeforeAnim;
        transBeforeAnim.AnchoredPosition = new(anchoredPositionBeforeAnim.X, anchoredPositionBeforeAnim.Y);
    }
}
