namespace Game;

public sealed class QEL_SpriteAnim;

public sealed partial class QEL_Sprites
{
    public int getFramNumber() => framenumber;

    /// <summary>True shows it and lets it run; false hides it and holds its picture.</summary>
    public void setStop(bool flag) => bShowAnim = flag;
}
