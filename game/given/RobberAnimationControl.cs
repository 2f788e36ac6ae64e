using Engine;

namespace Game;

public partial class RobberAnimationControl
{
    // ---- characters/RobberAnimationControl.cs

    public void EndOfAnimCheck(int value) => OnAnimationEvent(value);
    public ref Animator? AIHeroAnimator => ref Animator;
    public int nHeroAnimState { get => (int)AnimationState; set => AnimationState = (CharacterAnimation)value; }
    public float getAnimTime() => GetAnimationProgress();
    public void setBool(string str, bool val) => Animator?.SetParameter(str, val);
    public void triggerTheObject() => GameView.Hero.Robber.Traps.DropPulledObject();
}
