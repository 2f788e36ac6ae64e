/*
 * Passes animation events and parameter changes on to the robber's animation controller, and
 * exposes its animator and state number by reference.
 */
using Engine;

namespace Game;

public partial class QEL_AIPlayerAnimStateCtrl
{
    // ---- characters/QEL_AIPlayerAnimStateCtrl.cs

    public void EndOfAnimCheck(int value) => OnAnimationEvent(value);
    public ref Animator? AIHeroAnimator => ref Animator;
    public ref int nHeroAnimState => ref AnimationState;
    public float getAnimTime() => GetAnimationProgress();
    public void setBool(string str, bool val) => SetParameter(str, val);
    public void triggerTheObject() => DropPulledObject();
}
