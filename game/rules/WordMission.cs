namespace Game;

/// <summary>The letters that the player has to find in a mission or race, and the remaining time. Each such run begins with a new object.</summary>
internal sealed partial class WordMission
{
    private WordLetter[] letters = [];
    private double limitSeconds;
    private int secondsLeft;

    /// <summary>Creates an object without a word.</summary>
    public WordMission() { }

    /// <param name="word">The word to find. In a race, all words are joined without spaces.</param>
    public WordMission(string word)
    {
        letters = WordLetters.CreateLetters(word, Hero.IsInRace);
        limitSeconds = secondsLeft = WordLetters.GetTimeLimitSeconds(word);
    }

    public WordLetter[] Letters => letters;
    public double LimitSeconds => limitSeconds;
    public int SecondsLeft => secondsLeft;

    public bool IsComplete => letters.Length > 0 && Array.TrueForAll(letters, static letter => letter.IsFound);

    public void UpdateTime(double secondsRun) => secondsLeft = Math.Max(0, (int)(limitSeconds - secondsRun));

    /// <summary>Whether the hero still has to find this letter.</summary>
    public bool IsLetterMissing(int letter) => Array.Exists(letters, slot => slot.Letter == letter && !slot.IsFound);

    /// <summary>Marks a letter as found. Returns its index in the word, or −1 if the word doesn't need the letter.</summary>
    public int FindLetter(char letter)
    {
        int index = Array.FindLastIndex(letters, slot => slot.Letter == letter && !slot.IsFound);
        if (index >= 0) letters[index].IsFound = true;
        return index;
    }
}
