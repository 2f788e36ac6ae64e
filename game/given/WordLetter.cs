/*
 * Gives second names to a letter's character, found state, size and font size, all writable by
 * reference.
 */
namespace Game;

public partial class WordLetter
{
    // ---- shell/WordLetter.cs

    public ref char character => ref Letter;
    public ref bool isEnable => ref IsFound;
    public ref float fwidth => ref Width;
    public ref float fHeight => ref Height;
    public ref int fFontSize => ref FontSize;
}
