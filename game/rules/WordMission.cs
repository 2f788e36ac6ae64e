namespace Game;

/// <summary>The letters that the player has to find in a mission or race, and the remaining time. Each such run has its own instance.</summary>
internal sealed class WordMission
{
    private readonly bool isRace;
    private readonly WordLetter[] letters = [];

    /// <summary>Creates an instance without a word, for runs in which the player collects no letters.</summary>
    public WordMission() { }

    /// <param name="word">The word to find. In a race, all words are joined without spaces.</param>
    public WordMission(string word, bool isRace)
    {
        this.isRace = isRace;
        letters = [.. word.Select(static letter => new WordLetter(letter))];
        SecondsToFindWord = SecondsLeft = GetTimeLimitSeconds(word);
    }

    private static int GetTimeLimitSeconds(string word) => word.Length switch { <= 4 => 90, <= 6 => 120, _ => 150 };

    public IReadOnlyList<WordLetter> Letters => letters;
    public double SecondsToFindWord { get; }
    public int SecondsLeft { get; private set; }

    public bool IsComplete => letters.Length > 0 && Array.TrueForAll(letters, static letter => letter.IsFound);

    /// <summary>Whether a part of the letters is found, for example one of the words of a race.</summary>
    public bool AreLettersFound(int firstLetterIndex, int letterCount) =>
        letterCount > 0 && letters.Skip(firstLetterIndex).Take(letterCount).All(static letter => letter.IsFound);

    public void UpdateSecondsLeft(double secondsRun) => SecondsLeft = MissionGoal.GetSecondsLeft(SecondsToFindWord, secondsRun);

    /// <summary>Whether the hero still has to find this letter.</summary>
    public bool IsLetterMissing(int letter) => Array.Exists(letters, slot => slot.Letter == letter && !slot.IsFound);

    /// <summary>Marks a letter as found. Returns its index, or −1 if the player doesn't need the letter.</summary>
    public int MarkLetterAsFound(char letter)
    {
        // If a letter is missing several times, a race begins with the first word, and a mission with the end of its word.
        int index = isRace ? Array.FindIndex(letters, IsMissingHere) : Array.FindLastIndex(letters, IsMissingHere);
        if (index >= 0) letters[index].IsFound = true;
        return index;

        bool IsMissingHere(WordLetter slot) => slot.Letter == letter && !slot.IsFound;
    }
}
