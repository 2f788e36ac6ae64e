using Engine;

namespace Game;

// The lucky wheel as the other screens see it.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static QEL_LuckyWheel pLuckyWheel;
    public static bool bLuckyWheel, bLuckywheelAddingAnimEnabled;
    public static float fLuckyWheel_HandTap_StrtTime;
    public static QEL_Animator pAnim_NoSpin;
}
