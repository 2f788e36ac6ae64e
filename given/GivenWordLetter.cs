/*
 * Gives programs references to the fields of a WordLetter, and lays out a word as a row at the top
 * of the screen. The size of the letters shrinks as the word grows.
 */
using static Game.LayoutUnits;

namespace Game;

public static class GivenWordLetter
{
    extension(WordLetter letter)
    {
        // ---- rules/WordLetter.cs

        public ref char character => ref letter.Letter;
        public ref bool isEnable => ref letter.IsFound;
        public ref float fwidth => ref letter.Width;
        public ref float fHeight => ref letter.Height;
        public ref int fFontSize => ref letter.FontSize;
    }

    /// <summary>Calculates the areas of the letters in a row at the top of the screen. The game itself shows them elsewhere.</summary>
    internal static ref WordLetter[] PlaceNewLetters(ref WordLetter[] letters, bool isInRace)
    {
        (float x, float y, float size, float fontSize) = (isInRace ? 3 : letters.Length) switch
        {
            <= 3 => (235, 4, 20, 20),
            4 => (225, 4, 20, 20),
            5 => (215, 4, 20, 15),
            6 => (212, 4, 18, 14),
            _ => (205f, 6f, 16f, 12f),
        };
        // A font size of 0 marks a letter without a place, so letters placed earlier keep theirs.
        // In a word of five, the letter with index 2 begins at ScaleX(215) + 2 * ScaleX(20).
        for (int i = 0; i < letters.Length; i++)
            if (letters[i] is { FontSize: 0 } letter)
                (letter.X, letter.Y, letter.Width, letter.Height, letter.FontSize) =
                    (ScaleX(x) + i * ScaleX(size), ScaleY(y), ScaleX(size), ScaleY(size), (int)ScaleX(fontSize));
        return ref letters;
    }
}
