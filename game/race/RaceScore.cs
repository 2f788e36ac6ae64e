namespace Game;

/// <summary>
/// The player's points in a race with a mission. Each jump, slide, hit or item is a point. In a word race, each letter is a point, and the letters of a
/// completed word count twice. In a chase, <see cref="RunScore"/> counts the points. Each run has its own instance.
/// </summary>
internal sealed class RaceScore(Run run)
{
    /// <summary>The number of words in a word race.</summary>
    public const int WordCount = 5;

    private readonly bool[] areWordsComplete = new bool[WordCount];

    /// <summary>The points in all races except word races.</summary>
    public int Points { get; private set; }

    /// <summary>The points in a word race.</summary>
    public int LetterPoints { get; private set; }

    public void AddPoint() => Points++;

    /// <summary>Adds a point for a letter that the hero has just found, and more points if it completes a word.</summary>
    public void AddLetter()
    {
        LetterPoints++;
        AddPointsForCompletedWords();
    }

    // Gives the player additional points for a completed word, one for each letter.
    private void AddPointsForCompletedWords()
    {
        int firstLetter = 0;
        for (int wordIndex = 0; wordIndex < run.Mission.RaceWords.Length; wordIndex++)
        {
            int length = run.Mission.RaceWords[wordIndex].Length;
            bool isNewlyComplete = !areWordsComplete[wordIndex] && run.WordMission.AreLettersFound(firstLetter, length);
            firstLetter += length;
            if (!isNewlyComplete) continue;
            areWordsComplete[wordIndex] = true;
            LetterPoints += length;
        }
    }
}
