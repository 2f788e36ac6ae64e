namespace Game;

// The state to which the given members of Hero forward.
internal sealed partial class WordMission
{
    internal ref WordLetter[] CurrentLetters => ref letters;
    internal ref double TimeLimitSeconds => ref timeLimitSeconds;
    internal ref int RemainingSeconds => ref secondsLeft;
}
