namespace Game;

// The kind of ball or bottle that a mission asks for.
public sealed partial class QEL_GameView
{
    /// <summary>The index of the kind of bottle or ball that the mission asks for.</summary>
    internal static int RequestedBottleKind, RequestedBallKind;
    /// <summary>Whether the mission asks for one kind of bottle or ball. Otherwise all kinds appear on the streets.</summary>
    internal static bool HasRequestedBottleKind, HasRequestedBallKind;

    /// <summary>The mission text for each kind of bottle.</summary>
    internal static string[] BottleGoalTexts =>
    [
        QEL_Constants.ThrowBottles, QEL_Constants.ThrowBottles, QEL_Constants.ThrowBottles, QEL_Constants.ThrowPins,
        QEL_Constants.ThrowFlowerPots, QEL_Constants.ThrowPlungers, QEL_Constants.ThrowHammers,
    ];
}
