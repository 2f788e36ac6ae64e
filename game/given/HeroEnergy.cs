namespace Game;

// The state to which the given members of GameView and RunnerPath forward.
internal sealed partial class HeroEnergy
{
    internal ref float LevelState => ref displayedLevel;
    internal ref Energy EnergyState => ref energy;
    internal ref bool IsBlinkingState => ref EnergyWarning.IsShown;
    internal ref float BlinkingStartTimeState => ref EnergyWarning.StartTime;
}
