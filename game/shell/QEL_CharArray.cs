namespace Game;

/// <summary>A letter of the word that the player has to find during the run.</summary>
public sealed class QEL_CharArray(char letter, bool bEnable, float x, float y, float wid, float height, int fontSize)
{
    public char character = letter;
    public bool isEnable = bEnable; // whether the letter has been found
    public float X = x, Y = y, fwidth = wid, fHeight = height; // the area of the letter at the start of the run; not read by the game itself
    public int fFontSize = fontSize;
}
