/*
 * Passes each call on to the animator, the animation state or the robber's traps. Without an
 * animator, getAnimTime returns 0 and setBool does nothing. Numbers become CharacterAnimation
 * values without a range check.
 */
using Engine;

namespace Game;

public partial class RobberAnimationControl
{
    // ---- characters/RobberAnimationControl.cs

    public void EndOfAnimCheck(int value) => OnAnimationEvent(value);
    public ref Animator? AIHeroAnimator => ref animator;
    public int nHeroAnimState { get => (int)AnimationState; set => AnimationState = (CharacterAnimation)value; }
    public float getAnimTime() => animator?.StateProgress ?? 0;
    public void setBool(string str, bool val) => animator?.SetParameter(str, val);
    public void triggerTheObject() => GameView.Hero.Robber.Traps.DropPulledObject();
}
