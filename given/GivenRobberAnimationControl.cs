/*
 * Forwards a second set of member names to RobberAnimationControl, to its private animator field
 * and to the robber's traps in the current game. While no animator is set, getAnimTime returns 0
 * and setBool does nothing.
 */
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenRobberAnimationControl
{
    extension(RobberAnimationControl control)
    {
        // ---- characters/RobberAnimationControl.cs

        public void EndOfAnimCheck(int value) => control.OnAnimationEvent(value);
        public ref Animator? AIHeroAnimator => ref Private.Animator(control);
        // Both casts are unchecked, so the number has to be a CharacterAnimation value.
        public int nHeroAnimState { get => (int)control.AnimationState; set => control.AnimationState = (CharacterAnimation)value; }
        public float getAnimTime() => Private.Animator(control)?.StateProgress ?? 0;
        public void setBool(string str, bool val) => Private.Animator(control)?.SetParameter(str, val);
        public void triggerTheObject() => PelloranGame.Current.Run.Robber.Traps.DropPulledObject();
    }

    private static class Private
    {
        [UnsafeAccessor(Field, Name = "<Animator>k__BackingField")] public static extern ref Animator? Animator(RobberAnimationControl owner);
    }
}
