namespace Game;

/// <summary>The kinds of races.</summary>
public enum RaceKind { Kick, Throw, Jump, Slide, Coin, Item, Chase, Word }

/// <summary>Why the race has ended for the player.</summary>
public enum RaceEndReason { TimeUp, MissionLost, PlayerLeft }

/// <summary>The state of the current race in this game: whether it is running, and the player's score.</summary>
public sealed class CurrentRace
{
    private double streetSeed = -1; // the same for all racers, so that their games create the same streets; not read by the game itself
    private bool[] areWordsComplete = new bool[5];

    /// <summary>Whether the player is running a race.</summary>
    public bool IsInRace { get; private set; }

    /// <summary>Whether the player can't continue the race, because its time is up.</summary>
    public bool IsTimeUp { get; private set; }

    /// <summary>The player's score. Word races use <see cref="FoundLetterCount"/> instead, and chases use the hero's Score.</summary>
    internal int Score { get; private set; }

    /// <summary>The number of letters that the player has found in a word race. The letters of completed words count twice.</summary>
    internal int FoundLetterCount { get; private set; }

    /// <summary>The number of words in a word race.</summary>
    internal int WordCount => areWordsComplete.Length;

    // ---- Events of the race

    internal void BeginRace(int streetSeed)
    {
        this.streetSeed = streetSeed;
        Score = FoundLetterCount = 0;
        Array.Clear(areWordsComplete);
        IsInRace = true;
    }

    internal void AddPoint() => Score++;

    internal void AddFoundLetter() => FoundLetterCount++;

    /// <summary>Adds the letters of a completed word once more. Has no effect if the word is already complete.</summary>
    internal void AddCompletedWord(int wordIndex, int letterCount)
    {
        if (areWordsComplete[wordIndex]) return;
        areWordsComplete[wordIndex] = true;
        FoundLetterCount += letterCount;
    }

    internal void OnRunPrepared() => IsTimeUp = false;

    internal void OnTimeUp() => IsTimeUp = true;

    internal void EndRace() => IsInRace = IsTimeUp = false;
}
