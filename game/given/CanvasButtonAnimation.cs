using Engine;

namespace Game;

public sealed partial class CanvasButtonAnimation
{
    /// <summary>The animator itself: it keeps which clips replace those of its controller.</summary>
    public Animator AnimOverRider => anim;
}
