using System.Numerics;
using Engine;

namespace Game;

/// <summary>Animates a large button when it appears, is pressed or is released. The button pulses while nobody touches it.</summary>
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

    public int ShownCount;
    public ButtonState CurrentState;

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
        CurrentState = HasAppearAnimation ? ButtonState.Appearing : ButtonState.Untouched;
        if (HasAppearAnimation) Animator.Play("OnEnabled");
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

        if (Object.Get<Button>()!.IsPressed) CurrentState = ButtonState.Pressed;
        else CurrentState = CurrentState == ButtonState.Pressed ? ButtonState.Released : ButtonState.Untouched;
        Animator.SetParameter("ANIM_STATE", (int)CurrentState);
    }

    public override void OnHidden()
    {
        CancelAllCalls();
        Animator.IsEnabled = false;
        Object.LocalScale = OriginalScale;
        Widget.AnchoredPosition = new(OriginalPosition.X, OriginalPosition.Y);
    }
}
