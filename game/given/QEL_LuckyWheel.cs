using Engine;

namespace Game;

public sealed partial class QEL_LuckyWheel
{
    public int[] WHEEL_ANGLE = [.. LuckyWheelRules.Prizes.Select(static prize => prize.FieldEndDegrees)];
    public int[] value = [.. LuckyWheelRules.Prizes.Select(static prize => prize.Amount)];
    public bool bNoSpinAlert;
    public static ClipPlayer? notEnoughAlertAnim => NoSpinsDialog?.Get<ClipPlayer>();

    public Text CoinTxt => WheelPanel!.GetWidget<Text>("BottomBg/CoinBg/CoinCnt");
    public Text KeyTxt => WheelPanel!.GetWidget<Text>("BottomBg/KeyBg/KeyCnt");
    public Text LifeTxt => WheelPanel!.GetWidget<Text>("BottomBg/HeartBg/LifeCnt");
    public float downTime => (float)touchStartTime;
    public int nWheelRotationState { get => (int)spin.State; set => spin.State = (WheelState)value; }
    public float fWheel_RotationalAngle { get => spin.Angle; set => spin.Angle = value; }
    public float fWheel_Speed { get => spin.DegreesPerStep; set => spin.DegreesPerStep = value; }

    public void InititalSetup() => Reset();

    // ---- economy/QEL_LuckyWheel.cs

    public static ref SceneObject? CanvasObj => ref WheelPanel;
    public static ref SceneObject? NotEnoughAlert => ref NoSpinsDialog;
    public static ref QEL_CollectionAnim? pLuckyWheelAnim => ref prizeAnimation;
    public static ref bool cameFromShop => ref WasOpenedFromShop;
    public ref Picture? HomeImg => ref HomePicture;
    public ref Picture? BackImg => ref BackPicture;
    public ref string[] value_str => ref PrizeNames;
    public ref string LuckyOfffer => ref PrizeName;
    public ref string LuckyState => ref SwipeError;
    public ref bool bReverse => ref IsCounterclockwise;
    public ref bool bHandAnim => ref IsSwipeHintNeeded;
    public ref int nSoundIndx => ref LastFieldIndex;
    public ref float downTouchPosX => ref TouchStartX;
    public ref float downTouchPosY => ref TouchStartY;
    public ref float moveTouchPosX => ref LastTouchX;
    public ref float moveTouchPosY => ref LastTouchY;
    public ref Text RewardTxt => ref PrizeText;
    public ref Text SpinTime => ref NextSpinTimeText;
    public ref Text SpinCnt => ref SpinCountText;
    public ref Text WrongDirection => ref SwipeErrorText;
    public ref SceneObject HandTapAnim => ref SwipeHint;
    public ref Widget arrowRect => ref Pointer;
    public ref Widget heartRect => ref LifeIcon;
    public ref Widget keyRect => ref KeyIcon;
    public ref Widget coinRect => ref CoinIcon;
    public Rect viewRect => TouchArea;
    public static void setLuckyWheelActive(bool active) => SetVisible(active);
    public static bool isActive() => IsOpen();
    public void _InititalSetup() => Reset();
    public void handleTouch(float TouchX, float TouchY, TouchPhase touchPhase) => HandleTouch(TouchX, TouchY, touchPhase);
    public void wheelRotationSpdDataSel() => UpdateRotation();
    public void draw_LuckyWheel() => RotateWheel();
    public void playSoud(bool flag) => PlaySpinSound(flag);
    public void LuckyItems_AddingAnimationSelModified() => GivePrize();
    public void HS_CloseNotEnoughAlert(bool sound) => CloseNoSpinsDialog(sound);
    public void HS_closeAlertAfterTime() => HideNoSpinsDialog();
    public void HS_HomeBtn(bool sound) => GoHome(sound);
    public void HS_GameScreen() => ReturnToRun();
    public void HS_ShopBack(bool sound) => ReturnToShop(sound);
}
