using Engine;

namespace Game;

public sealed partial class CanvasButtonAnimation
{
    /// <summary>The animator. It also stores which clips replace those of its controller.</summary>
    public Animator AnimOverRider => anim;
}
