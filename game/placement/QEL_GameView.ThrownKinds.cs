namespace Game;

// Which ball and which bottle a mission wants on the streets.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static int nBottleTypeIndex, nBallTypeIndex;
    public static string[] ThrowObjectType = new string[10];
    public static bool bChooseMissionBasedBottleType, bChooseMissionBasedBallType;
}
