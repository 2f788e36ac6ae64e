namespace Game;

/// <summary>A letter of the word that the player has to find during the run.</summary>
public sealed class WordLetter(char letter)
{
    public char Letter = letter;
    public bool IsFound; // whether the letter has been found

    // The area of the letter, for programs that use the given names (given/). A constructor can't be added from outside.
    public float X, Y, Width, Height;
    public int FontSize;

    public WordLetter(char letter, bool isFound, float x, float y, float width, float height, int fontSize) : this(letter) =>
        (IsFound, X, Y, Width, Height, FontSize) = (isFound, x, y, width, height, fontSize);
}
