namespace Game;

/// <summary>A letter of the word that is looked for, and where it shows on the display.</summary>
public sealed class QEL_CharArray(char letter, bool bEnable, float x, float y, float wid, float height, int fontSize)
{
    public char character = letter;
    public bool isEnable = bEnable; // found
    public float X = x, Y = y, fwidth = wid, fHeight = height; // where it stood as the run began; the game itself doesn't read them
    public int fFontSize = fontSize;
}
