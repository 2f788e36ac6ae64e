namespace Game;

// The kind of ball and the kind of bottle that a mission asks for.
public sealed partial class QEL_GameView
{
    public static int nBottleTypeIndex, nBallTypeIndex;
    public static bool bChooseMissionBasedBottleType, bChooseMissionBasedBallType;

    /// <summary>The task of a mission for each kind of bottle, as shown to the player.</summary>
    public static string[] ThrowObjectType =>
    [
        QEL_Constants.ThrowBottle, QEL_Constants.ThrowBottle, QEL_Constants.ThrowBottle, QEL_Constants.ThrowPins,
        QEL_Constants.ThrowFlowerPots, QEL_Constants.ThrowPlungers, QEL_Constants.ThrowHammers,
    ];
}
