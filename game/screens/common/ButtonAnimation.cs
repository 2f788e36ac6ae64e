using System.Numerics;
using Engine;

namespace Game;

/// <summary>Animates a large button when it appears, is pressed or is released. The button pulses while nobody touches the screen.</summary>
public sealed class ButtonAnimation : PanelComponent
{
    public enum ButtonState { Untouched, Pressed, Released, Appearing }

    // Buttons that are at least this wide pulse less, so that the edges of buttons in a column stay aligned.
    private const float MinWidthOfWideButton = 200;

    // Assigned by the panel file.
    public bool HasIdleAnimation, HasAppearAnimation, AnimatesOnlyFirstAppearance;
    public float IdleDelaySeconds;
    public string ControllerPath = "Controller/CanvasButton";
    public string AppearClip = "ButtonIn", PressClip = "ButtonPress", ReleaseClip = "ButtonRelease", IdleClip = "ButtonBreathes";

    public bool IsPlayingIdleAnimation;
    public int ShownCount;
    public ButtonState CurrentState;
    public ButtonState? PreviousState = ButtonState.Untouched;

    private bool isWide;

    public Animator Animator = null!;
    public Widget Widget = null!;
    public Vector3 OriginalScale, OriginalPosition;

    public override void OnCreated()
    {
        Animator = Object.GetOrAdd<Animator>();
        Animator.ControllerPath = ControllerPath;
        Animator.SetSlotClip("ButtonOnEnabledAnim", AppearClip);
        Animator.SetSlotClip("ButtonOnPressAnim", PressClip);
        Animator.SetSlotClip("ButtonOnEndAnim", ReleaseClip);
        Animator.SetSlotClip("ButtonNoneAnimation", IdleClip);
        Widget = Object.Get<Widget>()!;
        OriginalScale = Object.LocalScale;
        OriginalPosition = new(Widget.AnchoredPosition, 0);
    }

    public override void OnShown()
    {
        Animator.IsEnabled = true; // the animator is shown after this component, and would ignore the calls below
        if (++ShownCount == 1) return;

        if (HasIdleAnimation && IdleDelaySeconds != 0) CallAfter(IdleDelaySeconds, StartIdleAnimation);
        else if (HasIdleAnimation) StartIdleAnimation();
        if (HasAppearAnimation)
        {
            CurrentState = ButtonState.Appearing;
            Animator.Play("OnEnabled");
        }
        IsPlayingIdleAnimation = false;
        PreviousState = null;
        if (AnimatesOnlyFirstAppearance) HasAppearAnimation = false;
    }

    private void StartIdleAnimation() => Animator.SetParameter("hasNoTouchAnim", true);

    public override void FrameStep()
    {
        // The width of the button can change when the player resizes the window.
        if (isWide != Widget.Size.X >= MinWidthOfWideButton)
        {
            isWide = !isWide;
            Animator.SetSlotClip("ButtonNoneAnimation", isWide ? "ButtonBreathesWide" : IdleClip);
        }

        CurrentState = CurrentTouchState;
        if (CurrentState == PreviousState) return;

        bool isIdle = CurrentState == ButtonState.Untouched;
        if (isIdle && IsPlayingIdleAnimation) return;

        PreviousState = CurrentState;
        if (!(isIdle && HasIdleAnimation) && TapDispatcher.LastTouchedButton != Object) return;
        Animator.SetParameter("ANIM_STATE", (int)CurrentState);
        IsPlayingIdleAnimation = isIdle && HasIdleAnimation;
    }

    private static ButtonState CurrentTouchState
    {
        get
        {
            if (Input.Touches.Count == 0) return ButtonState.Untouched;
            return Input.Touches[0].Phase is TouchPhase.Ended or TouchPhase.Cancelled ? ButtonState.Released : ButtonState.Pressed;
        }
    }

    public override void OnHidden()
    {
        CancelAllCalls();
        Animator.IsEnabled = false;
        Object.LocalScale = OriginalScale;
        Widget.AnchoredPosition = new(OriginalPosition.X, OriginalPosition.Y);
    }
}
