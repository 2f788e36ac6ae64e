namespace Game;

/// <summary>A letter of the word that the player has to find during the run.</summary>
public sealed partial class WordLetter(char letter)
{
    public char Letter = letter;
    public bool IsFound;
}
