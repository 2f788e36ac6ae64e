namespace Game;

/// <summary>A special power that shows on the display while it lasts.</summary>
public sealed class QEL_DisplayProperties
{
    public int ID;
    public float fStrtTime, fTotTime;
}
