using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The lucky wheel. Each fast swipe spins it and wins a prize. The prize is stored when the swipe ends, so that the player gets it even if the game
/// ends while the wheel is spinning.
/// </summary>
public sealed partial class QEL_LuckyWheel : Component
{
    private const float MinWinningDegreesPerStep = 19, MaxWinningDegreesPerStep = 23, FailedSpinDegreesPerStep = 3;

    // A spin by key begins with a random turn up to this angle, which replaces the turn by a finger.
    internal const float MaxRandomTurnDegrees = 90;

    private const float MaxNarrowAspectRatio = 0.55f, NarrowWindowFieldOfView = 68, NormalFieldOfView = 60;

    // Each field that reaches the pointer kicks it to this angle. The pointer then returns. Its speed in degrees per second is its current angle
    // multiplied by PointerReturnSpeed.
    private const float PointerKickDegrees = 28, PointerReturnSpeed = 9;

    private const float RaysDegreesPerSecond = 6;

    public static SceneObject? CanvasObj, NotEnoughAlert;
    public static QEL_CollectionAnim? pLuckyWheelAnim;

    /// <summary>Whether the wheel was opened from the shop, so that the back key returns to the shop.</summary>
    public static bool cameFromShop;

    // Assigned in `content/Scenes/Game/places.object`.
    public Picture? HomeImg, BackImg;

    public string[] value_str = new string[LuckyWheelRules.Prizes.Length];
    public string LuckyOfffer = "", LuckyState = "";
    public bool bReverse, bHandAnim;
    public int nSoundIndx;
    public float downTouchPosX, downTouchPosY, moveTouchPosX, moveTouchPosY;

    public Text RewardTxt = null!, SpinTime = null!, SpinCnt = null!, WrongDirection = null!;
    public SceneObject HandTapAnim = null!;
    public Widget arrowRect = null!, heartRect = null!, keyRect = null!, coinRect = null!;

    private WheelSpin spin;
    private bool isWheelTouched; // whether a touch that began on the wheel is still going on
    private bool hasSwipeFailed; // whether the last swipe was too slow or in the wrong direction
    private double touchStartTime;
    private float secondsSinceTimeStep;
    private SceneObject confetti = null!;
    private SceneObject? lightRays;
    private Camera? wheelCamera;

    /// <summary>The area in which a touch turns the wheel, in pixels from the upper left corner.</summary>
    public Rect viewRect => new(QEL_UIcommonFunc.ScaleX(30), QEL_UIcommonFunc.ScaleY(150), QEL_UIcommonFunc.ScaleX(275), QEL_UIcommonFunc.ScaleY(235));

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated()
    {
        SceneObject panel = CanvasObj = Panel.Load("LuckyWheelCanvas", Object);
        heartRect = panel.GetWidget<Widget>("BottomBg/HeartBg/LifeImg");
        keyRect = panel.GetWidget<Widget>("BottomBg/KeyBg/KeyImg");
        coinRect = panel.GetWidget<Widget>("BottomBg/CoinBg/CoinImg");
        arrowRect = panel.GetWidget<Widget>("ArrowPos");
        RewardTxt = panel.GetWidget<Text>("RewardInSpin");
        WrongDirection = panel.GetWidget<Text>("WrongDirection");
        SpinTime = panel.GetWidget<Text>("MoreSpinLW/NextSpinTime");
        SpinCnt = panel.GetWidget<Text>("MoreSpinLW/SpinCnt");
        HandTapAnim = panel.GetWidget("HandTapAnim");
        confetti = panel.GetWidget("Cheer");
        NotEnoughAlert = panel.GetWidget("NotEnoughAlert");
        pLuckyWheelAnim = Object.Get<QEL_CollectionAnim>();
        lightRays = Object.Parent?.FindChild("Rays");
        wheelCamera = Object.Parent?.FindChild("Luckywheel_Cam")?.Get<Camera>();
        cameFromShop = false;
    }

    public static void setLuckyWheelActive(bool active)
    {
        if (QEL_GameView.pLuckyWheel is not { IsRemoved: false } wheel) return;
        wheel.Object.IsActive = active;
        QEL_GameView.SetVisible(CanvasObj, active);
    }

    public static bool isActive() => CanvasObj is { IsVisible: true };

    /// <summary>Stops the wheel. Called each time the screen opens.</summary>
    public void _InititalSetup()
    {
        spin = default;
        secondsSinceTimeStep = 0;
        bReverse = isWheelTouched = hasSwipeFailed = false;
        bHandAnim |= Hero.nLuckyWheel_SpinCount > 0;
        nSoundIndx = 0;
        for (int i = 0; i < value_str.Length; i++) value_str[i] = FormatPrize(LuckyWheelRules.Prizes[i]);
    }

    /// <summary>Returns the name of a prize, such as "500 COINS".</summary>
    internal static string FormatPrize(WheelPrize prize)
    {
        string? currencyName = Wallet.GetCurrencyName(prize.Currency, prize.Amount)?.ToUpperInvariant();
        return string.Create(CultureInfo.InvariantCulture, $"{prize.Amount} {currencyName}");
    }

    public override void OnShown()
    {
        if (Hero?.pQEl_LifeCalc is null) return; // the scene is still being created
        CanvasObj!.GetWidget<Image>("LuckyWheelHome").Picture = QEL_Hero.bPauseButton ? BackImg : HomeImg;
        SceneObject dialog = NotEnoughAlert!;
        dialog.GetWidget<Text>("Heading").Value = QEL_Constants.SpinsAvailable + " : 0";
        confetti.IsActive = false;
        dialog.IsActive = false;
        pLuckyWheelAnim!.HideCanvas();
        CancelAllCalls();
        UpdateTexts();
    }

    public override void OnHidden()
    {
        CancelAllCalls();
        FinishSpinAtOnce();
        pLuckyWheelAnim?.HideCanvas();
        cameFromShop = false;
        if (NotEnoughAlert is { IsDestroyed: false }) NotEnoughAlert.IsActive = false;
    }

    public override void OnAppQuitting() => FinishSpinAtOnce();

    public override void FrameStep()
    {
        if (!isActive()) return;
        foreach (Touch touch in Input.Touches) handleTouch(touch.Position.X, Screen.Height - touch.Position.Y, touch.Phase);
        HandleKeys();
        UpdateTexts();
    }

    // A narrow window needs a larger field of view, so that the sides of the wheel aren't cut off.
    public override void AfterStep() => wheelCamera?.FieldOfView = Screen.AspectRatio < MaxNarrowAspectRatio ? NarrowWindowFieldOfView : NormalFieldOfView;

    // ---- Texts

    private void UpdateTexts()
    {
        bool hasSpins = Hero.nLuckyWheel_SpinCount >= 1;
        SpinTime.Object.IsActive = !hasSpins;
        SpinCnt.Object.IsActive = hasSpins;
        if (!hasSpins) SpinTime.Value = NotEnoughAlert!.GetWidget<Text>("Description").Value = Hero.getRemainingTimeFr_Spin_Adding();
        else HS_CloseNotEnoughAlert(false); // the player has a new spin
        HandTapAnim.IsActive = bHandAnim && hasSpins && !NotEnoughAlert!.IsActive;
        RewardTxt.Value = hasSwipeFailed ? "" : LuckyOfffer;
        WrongDirection.Value = LuckyState;
        WrongDirection.Object.IsActive = spin.State is WHEEL_STATE.reverse or WHEEL_STATE.slow;
    }

    // ---- Input

    /// <summary>Processes a touch. Its position is in pixels from the upper left corner.</summary>
    public void handleTouch(float TouchX, float TouchY, TouchPhase touchPhase)
    {
        Vector2 position = new(TouchX, TouchY);
        isWheelTouched &= touchPhase != TouchPhase.Began;
        bool isForWheel = touchPhase == TouchPhase.Began ? viewRect.Contains(position) : isWheelTouched; // a fast swipe may end beside the wheel
        if (!isForWheel || NotEnoughAlert!.IsActive || spin.IsWinningSpin || WarnIfSpinMissing()) return;

        switch (touchPhase)
        {
            case TouchPhase.Began:
                touchStartTime = Clock.SceneTime;
                downTouchPosX = moveTouchPosX = TouchX;
                downTouchPosY = moveTouchPosY = TouchY;
                spin.State = WHEEL_STATE.none;
                bHandAnim = false;
                isWheelTouched = true;
                break;
            case TouchPhase.Moved:
                var wheelCenter = new Vector2(QEL_UIcommonFunc.ScaleX(160), QEL_UIcommonFunc.ScaleY(240));
                float degrees = LuckyWheelRules.GetTurnAngle(new(moveTouchPosX, moveTouchPosY), position, wheelCenter);
                spin = new(WHEEL_STATE.move, WheelSpin.WrapAngle(spin.Angle + degrees), degrees);
                bReverse = degrees < 0;
                bHandAnim = false;
                moveTouchPosX = TouchX;
                moveTouchPosY = TouchY;
                break;
            case TouchPhase.Ended:
                float swipeDistance = Vector2.Distance(new(downTouchPosX, downTouchPosY), position);
                StartSpin(LuckyWheelRules.EvaluateSwipe(bReverse, swipeDistance, Clock.SceneTime - touchStartTime));
                break;
        }
    }

    // Arrow keys replace swipes, as in a run. Space and Enter also spin the wheel.
    private void HandleKeys()
    {
        bool isTapKeyPressed = Input.WasPressed(Key.Space) || Input.WasPressed(Key.Enter);
        bool isArrowKeyPressed = Input.WasArrowKeyPressed;
        if (isTapKeyPressed && Dialogs.AcceptsInput(NotEnoughAlert!)) HS_CloseNotEnoughAlert(true);
        else if ((isTapKeyPressed || isArrowKeyPressed) && Dialogs.AcceptsInput(CanvasObj!) && !spin.IsWinningSpin && !WarnIfSpinMissing())
        {
            spin.Angle = WheelSpin.WrapAngle(spin.Angle + QEL_GameView.RandomValueGen(0, MaxRandomTurnDegrees));
            StartSpin(WHEEL_STATE.correct);
        }
    }

    private static bool WarnIfSpinMissing()
    {
        if (Hero.nLuckyWheel_SpinCount > 0) return false;
        NotEnoughAlert!.IsActive = true;
        return true;
    }

    private void StartSpin(WHEEL_STATE swipeResult)
    {
        (float degreesPerStep, LuckyState) = swipeResult switch
        {
            WHEEL_STATE.reverse => (-FailedSpinDegreesPerStep, QEL_Constants.WrongDirection),
            WHEEL_STATE.slow => (FailedSpinDegreesPerStep, QEL_Constants.Slow),
            _ => (QEL_GameView.RandomValueGen(MinWinningDegreesPerStep, MaxWinningDegreesPerStep), ""),
        };
        spin = new(swipeResult, spin.Angle, degreesPerStep);
        secondsSinceTimeStep = 0;
        bHandAnim = false;
        hasSwipeFailed = swipeResult != WHEEL_STATE.correct;
        if (hasSwipeFailed) return;
        confetti.IsActive = false;
        QEL_GameView.StorePrize(spin.WinningFieldIndex);
        Hero.decrease_LuckyWheel_SpinCount(1); // also writes the prize to the disk, together with the spin that was used
    }

    // ---- Rotation

    /// <summary>Updates the rotation of the wheel for one frame.</summary>
    public void wheelRotationSpdDataSel()
    {
        secondsSinceTimeStep += Clock.DeltaTime;
        for (; spin.IsTurning && secondsSinceTimeStep >= WheelSpin.TimeStepSeconds * 0.999f; secondsSinceTimeStep -= WheelSpin.TimeStepSeconds)
        {
            spin.AdvanceTimeStep();
            UpdatePointer();
        }
        if (!spin.IsTurning) secondsSinceTimeStep = 0;
        if (spin.State == WHEEL_STATE.animation) LuckyItems_AddingAnimationSelModified();
        else if (spin.State == WHEEL_STATE.none) LuckyState = "";
        if (spin.State is WHEEL_STATE.none && Hero.nLuckyWheel_SpinCount > 0 && !isScreenTouched) bHandAnim = true;
        UpdatePointer();

        draw_LuckyWheel();
        if (lightRays is not null) lightRays.LocalAngles += new Vector3(0, 0, RaysDegreesPerSecond * Clock.DeltaTime);
        arrowRect.Angle = MathF.Max(0, arrowRect.Angle - arrowRect.Angle * PointerReturnSpeed * Clock.DeltaTime);
    }

    /// <summary>
    /// Rotates the wheel on the screen. Its angle is extrapolated between two time steps, so that it turns smoothly at any frame rate.
    /// </summary>
    public void draw_LuckyWheel()
    {
        float turnSinceStep = spin.IsTurning ? spin.DegreesPerStep * secondsSinceTimeStep / WheelSpin.TimeStepSeconds : 0;
        Object.LocalAngles = Object.LocalAngles with { Z = spin.Angle + turnSinceStep };
    }

    private static bool isScreenTouched => Input.Touches.Count > 0;

    private void UpdatePointer()
    {
        int fieldIndex = LuckyWheelRules.GetFieldIndex(spin.Angle);
        LuckyOfffer = value_str[LuckyWheelRules.GetWinningFieldIndex(spin.Angle)];
        if (fieldIndex == nSoundIndx) return;
        nSoundIndx = fieldIndex;
        arrowRect.Angle = PointerKickDegrees;
        playSoud(true);
    }

    public void playSoud(bool flag)
    {
        if (flag) Hero.playSound(SoundIdx.Sound_Spin);
    }

    // ---- The prize

    /// <summary>Called when the wheel has stopped. Gives the player the prize, whose pictures fly to the counter of its currency.</summary>
    public void LuckyItems_AddingAnimationSelModified()
    {
        WheelPrize prize = LuckyWheelRules.Prizes[LuckyWheelRules.GetWinningFieldIndex(spin.Angle)];
        LuckyOfffer = FormatPrize(prize);
        spin.State = WHEEL_STATE.none;
        QEL_GameView.GiveStoredPrize();

        // The pictures fly from the pointer to the counter along a curve. The offset moves the control point of the curve away from the counter.
        (Picture? picture, Widget counter, Vector2 curveOffset) = prize.Currency switch
        {
            Currency.Life => (Hero.Life_Img, heartRect, new Vector2(-10, 100)),
            Currency.Key => (Hero.Key_Img, keyRect, Vector2.Zero),
            _ => (Hero.Coin_Img, coinRect, new(10, 100)),
        };
        Vector2 counterPosition = counter.GetScreenPosition();
        pLuckyWheelAnim!.SetCanvas_CollectionAnimData(
            arrowRect.GetScreenPosition(), counterPosition + curveOffset, counterPosition, 1, 0.2f, picture, 40, 40, 10, 0);
        // Restarts the confetti.
        confetti.IsActive = false;
        confetti.IsActive = true;
        Hero.playSound(SoundIdx.Sound_LevelUp, 0.35f);
        CallAfter(0.9f, PlayCoinSound);
    }

    public void PlayCoinSound() => Hero.playSound(SoundIdx.Sound_Coin);

    // Ends a spin at once when the screen closes. A message tells the player what he has won.
    private void FinishSpinAtOnce()
    {
        if (spin.State == WHEEL_STATE.correct) QEL_GameView.AnnouncePrize(QEL_GameView.GiveStoredPrize());
        spin = new(WHEEL_STATE.none, spin.Angle, 0);
    }

    // ---- Buttons

    public void HS_CloseNotEnoughAlert(bool sound) => DialogAnimation.Close(this, NotEnoughAlert!, HS_closeAlertAfterTime, sound);
    public void HS_closeAlertAfterTime() => NotEnoughAlert!.IsActive = false;

    /// <summary>Called by the back key. Returns to the previous screen.</summary>
    public void GoBack()
    {
        if (!QEL_Hero.bPauseButton && cameFromShop) HS_ShopBack(false);
        else HS_HomeBtn(false);
    }

    public void HS_HomeBtn(bool sound)
    {
        if (QEL_Hero.bPauseButton)
        {
            HS_GameScreen();
            return;
        }
        if (sound) Hero.PlayClickSound();
        QEL_GameView.LuckyWheel_Setup(false);
        QEL_GameView.homeScreenButtonEvents();
    }

    /// <summary>Returns to the paused run.</summary>
    public void HS_GameScreen()
    {
        Hero.PlayClickSound();
        QEL_GameView.ReturnToPauseDialog();
    }

    public void HS_ShopBack(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        QEL_GameView.setScreenMode(ScreenModes.Screen_PurchaseScreen);
        QEL_GameView.LuckyWheel_Setup(false);
    }
}
