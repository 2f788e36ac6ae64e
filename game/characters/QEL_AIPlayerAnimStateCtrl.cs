using Engine;

namespace Game;

/// <summary>Joins the robber's rules and his body: hands over the wanted state, and hears the moments of his clips.</summary>
public sealed class QEL_AIPlayerAnimStateCtrl : Component, IClipEnds
{
    public Animator? AIHeroAnimator;

    /// <summary>One of <see cref="Human_Animation_Types"/>.</summary>
    public int nHeroAnimState;

    [Awaited] public float getAnimTime() => 0;
    [Awaited] public void setBool(string str, bool val) { }
    [Awaited] public void EndOfAnimCheck(int val) { }
    [Awaited] public void triggerTheObject() { }
}
