using Engine;

namespace Game;

public sealed partial class QEL_LuckyWheel
{
    public int[] WHEEL_ANGLE = [.. Wheel.Prizes.Select(static prize => prize.EndAngle)];
    public int[] value = [.. Wheel.Prizes.Select(static prize => prize.Count)];
    public bool bNoSpinAlert;

    public Text CoinTxt => CanvasObj!.GetWidget<Text>("BottomBg/CoinBg/CoinCnt");
    public Text KeyTxt => CanvasObj!.GetWidget<Text>("BottomBg/KeyBg/KeyCnt");
    public Text LifeTxt => CanvasObj!.GetWidget<Text>("BottomBg/HeartBg/LifeCnt");
    public float downTime => (float)touchStartTime;
    public int nWheelRotationState { get => (int)spin.State; set => spin.State = (WHEEL_STATE)value; }
    public float fWheel_RotationalAngle { get => spin.Angle; set => spin.Angle = value; }
    public float fWheel_Speed { get => spin.Speed; set => spin.Speed = value; }

    public void InititalSetup() => _InititalSetup();
}
