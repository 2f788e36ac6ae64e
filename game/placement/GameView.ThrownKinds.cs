namespace Game;

// The kind of ball or bottle that a mission asks for.
public sealed partial class GameView
{
    /// <summary>The index of the kind of bottle or ball that the mission asks for.</summary>
    internal static int RequestedBottleKind, RequestedBallKind;
    /// <summary>Whether the mission asks for one kind of bottle or ball. Otherwise all kinds appear on the streets.</summary>
    internal static bool HasRequestedBottleKind, HasRequestedBallKind;

    /// <summary>The mission text for each kind of bottle.</summary>
    internal static string[] BottleGoalTexts =>
    [
        Constants.ThrowBottles, Constants.ThrowBottles, Constants.ThrowBottles, Constants.ThrowPins,
        Constants.ThrowFlowerPots, Constants.ThrowPlungers, Constants.ThrowHammers,
    ];
}
