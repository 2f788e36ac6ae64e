namespace Game;

/// <summary>Time limit and size of the word that the player has to find. Its letters are shown at the top of the screen.</summary>
internal static class WordLetters
{
    /// <summary>Returns the time limit in seconds. It is longer for long words.</summary>
    public static int GetTimeLimitSeconds(string word) => word.Length switch { <= 4 => 90, <= 6 => 120, _ => 150 };

    /// <summary>Returns the scale and the x position of the row of letters. Short words are larger.</summary>
    public static (float Scale, float X) GetScaleAndPositionOfWord(string word) => word.Length switch
    {
        <= 3 => (1.3f, 39),
        4 => (1.3f, 27),
        5 => (1.15f, 17),
        6 => (1, 11),
        _ => (1, 1),
    };
}
