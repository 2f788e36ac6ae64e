using Engine;

namespace Game;

public sealed partial class LuckyWheel
{
    internal static LuckyWheel Current => GameView.LuckyWheel ?? PanelComponent.OrUnused<LuckyWheel>(null);
    internal ref SceneObject Stage => ref stage;
    internal ref bool IsOpenFlag => ref isOpen;

    public int[] WHEEL_ANGLE = [.. LuckyWheelRules.Prizes.Select(static prize => prize.FieldEndDegrees)];
    public int[] value = [.. LuckyWheelRules.Prizes.Select(static prize => prize.Amount)];
    public bool bNoSpinAlert;
    public static ClipPlayer? notEnoughAlertAnim => Current.noSpinsDialog?.Get<ClipPlayer>();

    public Text CoinTxt => wheelPanel.GetWidget<Text>("BottomBg/CoinBg/CoinCnt");
    public Text KeyTxt => wheelPanel.GetWidget<Text>("BottomBg/KeyBg/KeyCnt");
    public Text LifeTxt => wheelPanel.GetWidget<Text>("BottomBg/HeartBg/LifeCnt");
    public float downTime => (float)touchStartTime;
    public int nWheelRotationState { get => (int)spin.State; set => spin.State = (WheelState)value; }
    public float fWheel_RotationalAngle { get => spin.Angle; set => spin.Angle = value; }
    public float fWheel_Speed { get => spin.DegreesPerStep; set => spin.DegreesPerStep = value; }

    public void InititalSetup() => StopWheel();

    // ---- economy/LuckyWheel.cs

    public static ref SceneObject CanvasObj => ref Current.wheelPanel;
    public static ref SceneObject NotEnoughAlert => ref Current.noSpinsDialog;
    public static ref RewardAnimation pLuckyWheelAnim => ref Current.prizeAnimation;
    public static ref bool cameFromShop => ref Current.wasOpenedFromShop;
    public ref Picture? HomeImg => ref HomePicture;
    public ref Picture? BackImg => ref BackPicture;
    public ref string[] value_str => ref prizeNames;
    public ref string LuckyOfffer => ref prizeName;
    public ref string LuckyState => ref swipeError;
    public ref bool bReverse => ref isCounterclockwise;
    public ref bool bHandAnim => ref isSwipeHintNeeded;
    public ref int nSoundIndx => ref lastFieldIndex;
    public ref float downTouchPosX => ref touchStartPosition.X;
    public ref float downTouchPosY => ref touchStartPosition.Y;
    public ref float moveTouchPosX => ref lastTouchPosition.X;
    public ref float moveTouchPosY => ref lastTouchPosition.Y;
    public ref Text RewardTxt => ref prizeText;
    public ref Text SpinTime => ref nextSpinTimeText;
    public ref Text SpinCnt => ref spinCountText;
    public ref Text WrongDirection => ref swipeErrorText;
    public ref SceneObject HandTapAnim => ref swipeHint;
    public ref Widget arrowRect => ref wheelPointer;
    public ref Widget heartRect => ref lifeIcon;
    public ref Widget keyRect => ref keyIcon;
    public ref Widget coinRect => ref coinIcon;
    public Rect viewRect => TouchArea;
    public static void setLuckyWheelActive(bool active)
    {
        GameView.SetVisible(GameView.LuckyWheel?.Object, active);
        GameView.SetVisible(Current.wheelPanel, active);
    }

    public static bool isActive() => Current.wheelPanel is { IsVisible: true };
    public void _InititalSetup() => StopWheel();
    public void handleTouch(float TouchX, float TouchY, TouchPhase touchPhase) => HandleTouch(new(TouchX, TouchY), touchPhase);
    public void wheelRotationSpdDataSel() => UpdateRotation();
    public void draw_LuckyWheel() => RotateWheel();
    public void playSoud(bool flag)
    {
        if (flag) Hero.PlaySound(SoundEffect.WheelTick);
    }

    public void LuckyItems_AddingAnimationSelModified() => GivePrize();
    public void HS_CloseNotEnoughAlert(bool sound) => CloseNoSpinsDialog(sound);
    public void HS_closeAlertAfterTime() => HideNoSpinsDialog();
    public void HS_HomeBtn(bool sound) => GoHome(sound);
    public void HS_GameScreen() => ReturnToRun();
    public void HS_ShopBack(bool sound) => ReturnToShop(sound);
}
