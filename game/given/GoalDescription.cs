namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class GoalDescription
{
    internal ref string CurrentText => ref text;
    internal ref string CurrentPicturePath => ref picturePath;
}
