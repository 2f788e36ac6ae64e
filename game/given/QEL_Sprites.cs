namespace Game;

public sealed class QEL_SpriteAnim;

public sealed partial class QEL_Sprites
{
    public int getFramNumber() => framenumber;

    /// <summary>True shows and plays the animation. False hides it and stops at the current picture.</summary>
    public void setStop(bool flag) => bShowAnim = flag;
}
