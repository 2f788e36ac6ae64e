namespace Game;

// The state to which the given members of GameView forward.
public partial class NickName
{
    internal static ref string kGetNickName => ref nameKey;
    internal static ref string kNickNameAvailable => ref hasChosenNameKey;
    internal ref string strNickName => ref chosenName;
    internal ref string newPlayerName => ref defaultName;
    internal ref bool WasAsked => ref wasAsked;
}
