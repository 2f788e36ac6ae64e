namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class HeroEnergy
{
    internal ref float LevelState => ref level;
    internal ref bool IsBlinkingState => ref Warning.IsShown;
    internal ref float BlinkingStartTimeState => ref Warning.StartTime;
}
