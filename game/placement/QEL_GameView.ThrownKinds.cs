namespace Game;

// The kind of ball or bottle that a mission asks for.
public sealed partial class QEL_GameView
{
    /// <summary>The index of the kind of bottle or ball that the mission asks for.</summary>
    public static int nBottleTypeIndex, nBallTypeIndex;
    /// <summary>Whether the mission asks for one kind of bottle or ball. Otherwise all kinds appear on the streets.</summary>
    public static bool bChooseMissionBasedBottleType, bChooseMissionBasedBallType;

    /// <summary>The mission text for each kind of bottle.</summary>
    public static string[] ThrowObjectType =>
    [
        QEL_Constants.ThrowBottle, QEL_Constants.ThrowBottle, QEL_Constants.ThrowBottle, QEL_Constants.ThrowPins,
        QEL_Constants.ThrowFlowerPots, QEL_Constants.ThrowPlungers, QEL_Constants.ThrowHammers,
    ];
}
