/*
 * Gives members of a WordLetter second names, as refs, so that a write changes the letter itself;
 * isEnable stands for IsFound.
 */
namespace Game;

public static class GivenWordLetter
{
    extension(WordLetter letter)
    {
        // ---- display/WordLetter.cs

        public ref char character => ref letter.Letter;
        public ref bool isEnable => ref letter.IsFound;
        public ref float fwidth => ref letter.Width;
        public ref float fHeight => ref letter.Height;
        public ref int fFontSize => ref letter.FontSize;
    }
}
