using Engine;

namespace Game;

public sealed partial class QEL_LuckyWheel
{
    public int[] WHEEL_ANGLE = [.. LuckyWheelRules.Prizes.Select(static prize => prize.FieldEndDegrees)];
    public int[] value = [.. LuckyWheelRules.Prizes.Select(static prize => prize.Amount)];
    public bool bNoSpinAlert;
    public static ClipPlayer? notEnoughAlertAnim => NotEnoughAlert?.Get<ClipPlayer>();

    public Text CoinTxt => CanvasObj!.GetWidget<Text>("BottomBg/CoinBg/CoinCnt");
    public Text KeyTxt => CanvasObj!.GetWidget<Text>("BottomBg/KeyBg/KeyCnt");
    public Text LifeTxt => CanvasObj!.GetWidget<Text>("BottomBg/HeartBg/LifeCnt");
    public float downTime => (float)touchStartTime;
    public int nWheelRotationState { get => (int)spin.State; set => spin.State = (WHEEL_STATE)value; }
    public float fWheel_RotationalAngle { get => spin.Angle; set => spin.Angle = value; }
    public float fWheel_Speed { get => spin.DegreesPerStep; set => spin.DegreesPerStep = value; }

    public void InititalSetup() => _InititalSetup();
}
