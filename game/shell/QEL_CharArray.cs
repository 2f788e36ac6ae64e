namespace Game;

/// <summary>A letter of the word that the player has to find, and its place on the display.</summary>
public sealed class QEL_CharArray(char letter, bool bEnable, float x, float y, float wid, float height, int fontSize)
{
    public char character = letter;
    public bool isEnable = bEnable; // whether it has been found
    public float X = x, Y = y, fwidth = wid, fHeight = height; // its place when the run began; not read by the game itself
    public int fFontSize = fontSize;
}
