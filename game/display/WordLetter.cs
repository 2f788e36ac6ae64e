namespace Game;

/// <summary>A letter of the word that the player has to find during the run.</summary>
public sealed class WordLetter(char letter, bool isFound, float x, float y, float width, float height, int fontSize)
{
    public char Letter = letter;
    public bool IsFound = isFound; // whether the letter has been found
    public float X = x, Y = y, Width = width, Height = height; // the area of the letter at the start of the run; not read by the game itself
    public int FontSize = fontSize;
}
