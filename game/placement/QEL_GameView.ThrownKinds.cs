namespace Game;

// Which ball and which bottle a mission wants on the streets.
public sealed partial class QEL_GameView
{
    public static int nBottleTypeIndex, nBallTypeIndex;
    public static bool bChooseMissionBasedBottleType, bChooseMissionBasedBallType;

    /// <summary>What a mission asks him to do with each kind of bottle.</summary>
    public static string[] ThrowObjectType =>
    [
        QEL_Constants.ThrowBottle, QEL_Constants.ThrowBottle, QEL_Constants.ThrowBottle, QEL_Constants.ThrowPins,
        QEL_Constants.ThrowFlowerPots, QEL_Constants.ThrowPlungers, QEL_Constants.ThrowHammers,
    ];
}
