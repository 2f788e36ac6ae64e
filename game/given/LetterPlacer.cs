namespace Game;

// The state to which the given members of RunnerPath and Constants forward.
internal sealed partial class LetterPlacer
{
    internal ref float LastNeededLetterTime => ref lastNeededLetterTime;
    internal char Choose(string word, bool hasLetterOfWord, double currentTime) => ChooseLetter(word, hasLetterOfWord, currentTime);
}
