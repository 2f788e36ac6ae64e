/*
 * Lets callers drive the lucky wheel under a second set of names, with touches, rotation, prizes
 * and buttons handed on to LuckyWheel. Instance members work on the wheel they are called on,
 * while static ones find it through the current Screens and use a substitute from UnusedComponents
 * if there is none. Private reaches the wheel's non-public members, mostly by reference, so writes
 * land in the wheel itself. Values that are kept here instead live in one State object per wheel.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenLuckyWheel
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(LuckyWheel wheel)
    {
        // Returns a reference into this wheel's State, so both changed elements and a replaced
        // array are seen by later reads.
        public ref int[] WHEEL_ANGLE => ref GetState(wheel).WHEEL_ANGLE;
        public ref int[] value => ref GetState(wheel).value;
        public ref bool bNoSpinAlert => ref GetState(wheel).bNoSpinAlert;
        // Null when there is no dialog or when the dialog has no ClipPlayer.
        public static ClipPlayer? notEnoughAlertAnim =>
            Private.noSpinsDialog((Screens.LuckyWheel ?? UnusedComponents.OrUnused<LuckyWheel>(null)))?.Get<ClipPlayer>();

        // Searches the panel by path on each read, so renaming a widget in the scene breaks the
        // lookup without a compile error.
        public Text CoinTxt => Private.wheelPanel(wheel).GetWidget<Text>("BottomBg/CoinBg/CoinCnt");
        public Text KeyTxt => Private.wheelPanel(wheel).GetWidget<Text>("BottomBg/KeyBg/KeyCnt");
        public Text LifeTxt => Private.wheelPanel(wheel).GetWidget<Text>("BottomBg/HeartBg/LifeCnt");
        // The start time is kept as a double, and the cast drops digits: 100000.123 becomes
        // 100000.125.
        public float downTime => (float)Private.touchStartTime(wheel);
        // The spin is returned by reference, so the setter changes the wheel's own spin whether
        // WheelSpin is a class or a struct. The cast accepts numbers that have no WheelState
        // member.
        public int nWheelRotationState { get => (int)Private.currentSpin(wheel).State; set => Private.currentSpin(wheel).State = (WheelState)value; }
        public float fWheel_RotationalAngle { get => Private.currentSpin(wheel).AngleDegrees; set => Private.currentSpin(wheel).AngleDegrees = value; }
        // Measured in degrees per step, not per second, so the visible speed also depends on how
        // often steps are run.
        public float fWheel_Speed { get => Private.currentSpin(wheel).DegreesPerStep; set => Private.currentSpin(wheel).DegreesPerStep = value; }

        public void InititalSetup() => Private.ResetWheel(wheel);

        // ---- screens/shop/LuckyWheel.cs

        public static ref SceneObject CanvasObj => ref Private.wheelPanel((Screens.LuckyWheel ?? UnusedComponents.OrUnused<LuckyWheel>(null)));
        public static ref SceneObject NotEnoughAlert => ref Private.noSpinsDialog((Screens.LuckyWheel ?? UnusedComponents.OrUnused<LuckyWheel>(null)));
        public static ref RewardAnimation pLuckyWheelAnim =>
            ref Private.prizeAnimation((Screens.LuckyWheel ?? UnusedComponents.OrUnused<LuckyWheel>(null)));
        public static ref bool cameFromShop => ref Private.wasOpenedFromShop((Screens.LuckyWheel ?? UnusedComponents.OrUnused<LuckyWheel>(null)));
        public ref Picture? HomeImg => ref wheel.HomeButtonPicture;
        public ref Picture? BackImg => ref wheel.BackButtonPicture;
        public ref string[] value_str => ref Private.prizeNames(wheel);
        public ref string LuckyOfffer => ref Private.displayedPrizeName(wheel);
        public ref string LuckyState => ref Private.swipeErrorMessage(wheel);
        public ref bool bReverse => ref Private.isSwipeCounterclockwise(wheel);
        public ref bool bHandAnim => ref Private.isSwipeHintNeeded(wheel);
        public ref int nSoundIndx => ref Private.lastFieldIndexAtPointer(wheel);
        // Refers to the X part of the stored vector, so assigning it leaves Y as it was. The three
        // properties below work the same way.
        public ref float downTouchPosX => ref Private.touchStartPosition(wheel).X;
        public ref float downTouchPosY => ref Private.touchStartPosition(wheel).Y;
        public ref float moveTouchPosX => ref Private.lastTouchPosition(wheel).X;
        public ref float moveTouchPosY => ref Private.lastTouchPosition(wheel).Y;
        public ref Text RewardTxt => ref Private.prizeText(wheel);
        public ref Text SpinTime => ref Private.nextSpinTimeText(wheel);
        public ref Text SpinCnt => ref Private.spinCountText(wheel);
        public ref Text WrongDirection => ref Private.swipeErrorText(wheel);
        public ref SceneObject HandTapAnim => ref Private.swipeHint(wheel);
        public ref Widget arrowRect => ref Private.wheelPointer(wheel);
        public ref Widget heartRect => ref Private.lifeIcon(wheel);
        public ref Widget keyRect => ref Private.keyIcon(wheel);
        public ref Widget coinRect => ref Private.coinIcon(wheel);
        // The accessor calls a static getter; its argument only tells the runtime which type to
        // search, so null is correct here.
        public Rect viewRect => Private.get_TouchArea(null);
        public static void setLuckyWheelActive(bool active)
        {
            // The assignment is skipped if the wheel or its Object is null.
            Screens.LuckyWheel?.Object?.IsActive = active;
            // The panel is switched separately from the wheel's Object, and both must change
            // together because isActive looks only at the panel.
            Private.wheelPanel((Screens.LuckyWheel ?? UnusedComponents.OrUnused<LuckyWheel>(null)))?.IsActive = active;
        }

        // Tests IsVisible rather than the IsActive flag set by setLuckyWheelActive, and gives
        // false for a null panel.
        public static bool isActive() =>
            Private.wheelPanel((Screens.LuckyWheel ?? UnusedComponents.OrUnused<LuckyWheel>(null))) is { IsVisible: true };
        public void _InititalSetup() => Private.ResetWheel(wheel);
        // Joins the two coordinates into one Vector2, in the same X and Y order as the touch
        // position properties.
        public void handleTouch(float TouchX, float TouchY, TouchPhase touchPhase) => Private.HandleTouch(wheel, new(TouchX, TouchY), touchPhase);
        public void wheelRotationSpdDataSel() => wheel.UpdateRotation();
        public void draw_LuckyWheel() => Private.RotateWheel(wheel);
        public void playSoud(bool flag)
        {
            if (flag) PelloranGame.Current.Sounds.Play(SoundEffect.WheelTick);
        }

        public void LuckyItems_AddingAnimationSelModified() => Private.GivePrize(wheel);
        public void HS_CloseNotEnoughAlert(bool sound) => ButtonHandler.CallToClose(wheel.CloseNoSpinsDialog, sound);
        // Hides the dialog without ButtonHandler, unlike HS_CloseNotEnoughAlert.
        public void HS_closeAlertAfterTime() => Private.HideNoSpinsDialog(wheel);
        // During a paused run the second argument is true even if sound is false. Run is read only
        // when sound is false.
        public void HS_HomeBtn(bool sound) => ButtonHandler.Call(wheel.GoHome, sound || PelloranGame.Current.Run.IsPaused);
        // The lambda is needed because the accessor takes the wheel as an argument, while
        // ButtonHandler is given an action without one.
        public void HS_GameScreen() => ButtonHandler.Call(() => Private.ReturnToRun(wheel));
        public void HS_ShopBack(bool sound) => ButtonHandler.Call(() => Private.ReturnToShop(wheel), sound);
    }

    /// <summary>
    /// Holds the values that extension members have no place to store. GetOrCreateValue creates it,
    /// which requires a parameterless constructor.
    /// </summary>
    private sealed class State
    {
        /// <summary>
        /// A new array for each wheel, in the order of LuckyWheelRules.Prizes, so changing it does
        /// not alter the rules. The same index in value belongs to the same prize.
        /// </summary>
        public int[] WHEEL_ANGLE = [.. LuckyWheelRules.Prizes.Select(static prize => prize.FieldEndDegrees)];
        public int[] value = [.. LuckyWheelRules.Prizes.Select(static prize => prize.Amount)];
        public bool bNoSpinAlert;
    }

    /// <summary>
    /// Keys are held weakly, so an entry does not keep its wheel alive and goes away with it.
    /// </summary>
    private static readonly ConditionalWeakTable<LuckyWheel, State> states = [];
    /// <summary>
    /// The first call for a wheel creates its State, and later calls return that same object, which
    /// is what makes references into it lasting.
    /// </summary>
    private static State GetState(LuckyWheel wheel) => states.GetOrCreateValue(wheel);

    /// <summary>
    /// Each accessor is matched to a LuckyWheel member by name and exact type when first used. A
    /// change there must be repeated here, since the compiler does not check it.
    /// </summary>
    private static class Private
    {
        [UnsafeAccessor(Field)] public static extern ref Widget coinIcon(LuckyWheel owner);
        [UnsafeAccessor(StaticMethod)] public static extern Rect get_TouchArea(LuckyWheel? type);
        [UnsafeAccessor(Method)] public static extern void GivePrize(LuckyWheel owner);
        [UnsafeAccessor(Method)] public static extern void HandleTouch(LuckyWheel owner, Vector2 position, TouchPhase touchPhase);
        [UnsafeAccessor(Method)] public static extern void HideNoSpinsDialog(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref bool isSwipeCounterclockwise(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref bool isSwipeHintNeeded(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref Widget keyIcon(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref int lastFieldIndexAtPointer(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 lastTouchPosition(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref Widget lifeIcon(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref Text nextSpinTimeText(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject noSpinsDialog(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref RewardAnimation prizeAnimation(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref string displayedPrizeName(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref string[] prizeNames(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref Text prizeText(LuckyWheel owner);
        [UnsafeAccessor(Method)] public static extern void ReturnToRun(LuckyWheel owner);
        [UnsafeAccessor(Method)] public static extern void ReturnToShop(LuckyWheel owner);
        [UnsafeAccessor(Method)] public static extern void RotateWheel(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref WheelSpin currentSpin(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref Text spinCountText(LuckyWheel owner);
        [UnsafeAccessor(Method)] public static extern void ResetWheel(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref string swipeErrorMessage(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref Text swipeErrorText(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject swipeHint(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref Vector2 touchStartPosition(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref double touchStartTime(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref bool wasOpenedFromShop(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref SceneObject wheelPanel(LuckyWheel owner);
        [UnsafeAccessor(Field)] public static extern ref Widget wheelPointer(LuckyWheel owner);
    }
}
