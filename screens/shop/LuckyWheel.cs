using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The lucky wheel. Each fast swipe spins it and wins a prize. The prize is stored when the swipe ends, so that the player gets it even if the game
/// ends while the wheel is spinning.
/// </summary>
public sealed class LuckyWheel : PanelComponent
{
    private const float MinWinningSpinDegreesPerStep = 19, MaxWinningSpinDegreesPerStep = 23, FailedSpinDegreesPerStep = 3;

    // A spin by key begins with a random turn up to this angle, which replaces the turn by a finger.
    internal const float MaxRandomTurnDegrees = 90;

    private const float NarrowWindowMaxAspectRatio = 0.55f, NarrowWindowFieldOfView = 68, NormalFieldOfView = 60;

    // Each field that reaches the pointer kicks it to this angle. The pointer then returns. Its speed in degrees per second is its current angle
    // multiplied by PointerReturnSpeed.
    private const float PointerKickDegrees = 28, PointerReturnSpeed = 9;

    private const float LightRaysDegreesPerSecond = 6;

    // How long each half of the lamps on the rim is lit, and how long all of them flash together after a win.
    private const double RestingLampSeconds = 0.6, SpinningLampSeconds = 0.12, WinningLampSeconds = 0.2, LampFlashSeconds = 2;

    // Assigned in `content/Scenes/Game/places.object`.
    public Picture? HomeButtonPicture, BackButtonPicture;

    private SceneObject wheelScene = null!, wheelPanel = null!, noSpinsDialog = null!;
    private RewardAnimation prizeAnimation = null!;
    private Text prizeText = null!, swipeErrorText = null!, nextSpinTimeText = null!, spinCountText = null!;
    private SceneObject swipeHint = null!, textPlate = null!;
    private Widget wheelPointer = null!, lifeIcon = null!, keyIcon = null!, coinIcon = null!;

    private bool wasOpenedFromShop; // the back key then returns to the shop

    private readonly string[] prizeNames = new string[LuckyWheelRules.Prizes.Length];
    private string displayedPrizeName = "", swipeErrorMessage = "";
    private bool isSwipeCounterclockwise, isSwipeHintNeeded;
    private int lastFieldIndexAtPointer;
    private Vector2 touchStartPosition, lastTouchPosition;
    private WheelSpin currentSpin;
    private bool isWheelTouched; // whether a touch that began on the wheel is still going on
    private bool hasSwipeFailed; // whether the last swipe was too slow or in the wrong direction
    private double touchStartTime;
    private float secondsSinceTimeStep;
    private SceneObject confetti = null!;
    private SceneObject? lightRays, lamps, otherLamps;
    private double lastPrizeTime = double.NegativeInfinity;
    private Camera? wheelCamera;

    /// <summary>The area in which a touch turns the wheel, in pixels from the upper left corner.</summary>
    private static Rect TouchArea =>
        new(LayoutUnits.ScaleX(30), LayoutUnits.ScaleY(150), LayoutUnits.ScaleX(275), LayoutUnits.ScaleY(235));

    /// <summary>Whether the wheel is shown in place of the town.</summary>
    internal bool IsOpen { get; private set; }

    public override void OnCreated()
    {
        SceneObject panel = wheelPanel = Panel.Load("LuckyWheelCanvas", Object);
        wheelScene = Object.Parent!;
        lifeIcon = panel.GetWidget<Widget>("BottomBg/HeartBg/LifeImg");
        keyIcon = panel.GetWidget<Widget>("BottomBg/KeyBg/KeyImg");
        coinIcon = panel.GetWidget<Widget>("BottomBg/CoinBg/CoinImg");
        wheelPointer = panel.GetWidget<Widget>("ArrowPos");
        prizeText = panel.GetWidget<Text>("RewardInSpin");
        swipeErrorText = panel.GetWidget<Text>("WrongDirection");
        textPlate = panel.GetWidget("RewardPlate");
        nextSpinTimeText = panel.GetWidget<Text>("MoreSpinLW/NextSpinTime");
        spinCountText = panel.GetWidget<Text>("MoreSpinLW/SpinCnt");
        swipeHint = panel.GetWidget("HandTapAnim");
        confetti = panel.GetWidget("Cheer");
        noSpinsDialog = panel.GetWidget("NotEnoughAlert");
        prizeAnimation = Object.Get<RewardAnimation>()!;
        lightRays = wheelScene.FindChild("Rays");
        lamps = Object.FindChild("Lamps");
        otherLamps = Object.FindChild("OtherLamps");
        wheelCamera = wheelScene.FindChild("Luckywheel_Cam")?.Get<Camera>();
    }

    // ---- Opening and closing

    /// <summary>Opens the wheel in place of the panel of the current screen.</summary>
    internal void Open(bool isFromShop = false)
    {
        Screens.CurrentScreenProperties.GetPanel(Screens)?.Hide();
        wasOpenedFromShop = isFromShop;
        Object.IsActive = wheelPanel.IsActive = true;
        Show();
        Analytics.ReportScreen("LuckyWheel");
    }

    /// <summary>Shows the wheel in place of the town.</summary>
    internal override void Show() => SetVisible(true);

    /// <summary>Hides the wheel, and shows the town again.</summary>
    internal override void Hide() => SetVisible(false);

    private void SetVisible(bool isVisible)
    {
        IsOpen = isVisible;
        if (isVisible) ResetWheel();
        Town.CameraObject.IsActive = !isVisible;
        wheelScene.IsActive = isVisible;
        if (!isVisible) Screens.TownObject?.IsActive = true;
        else if (Hero.Path is { IsInAlley: false }) Screens.TownObject?.IsActive = false;
    }

    private void ResetWheel()
    {
        currentSpin = default;
        secondsSinceTimeStep = 0;
        isSwipeCounterclockwise = isWheelTouched = hasSwipeFailed = false;
        isSwipeHintNeeded |= Profile.WheelSpins.Count > 0;
        lastFieldIndexAtPointer = 0;
        for (int i = 0; i < prizeNames.Length; i++) prizeNames[i] = FormatPrize(LuckyWheelRules.Prizes[i]);
    }

    /// <summary>Returns the name of a prize, such as "500 COINS".</summary>
    internal static string FormatPrize(WheelPrize prize)
    {
        string currencyName = Wallet.GetCurrencyName(prize.Currency, prize.Amount).ToUpperInvariant();
        return string.Create(CultureInfo.InvariantCulture, $"{prize.Amount} {currencyName}");
    }

    protected override void OnOpened()
    {
        if (!PelloranGame.IsLoaded) return; // the scene is still being created
        wheelPanel.GetWidget<Image>("LuckyWheelHome").Picture = Run.IsPaused ? BackButtonPicture : HomeButtonPicture;
        noSpinsDialog.GetWidget<Text>("Heading").Value = $"{ScreenTexts.SpinsAvailable}{ScreenTexts.Colon} 0";
        confetti.IsActive = false;
        noSpinsDialog.IsActive = false;
        prizeAnimation.Stop();
        CancelAllCalls();
        UpdateTexts();
    }

    protected override void OnClosed()
    {
        CancelAllCalls();
        FinishSpinAtOnce();
        prizeAnimation.Stop();
        wasOpenedFromShop = false;
        if (!noSpinsDialog.IsDestroyed) noSpinsDialog.IsActive = false;
    }

    public override void OnAppQuitting() => FinishSpinAtOnce();

    public override void FrameStep()
    {
        if (!wheelPanel.IsVisible) return;
        foreach (Touch touch in Input.Touches) HandleTouch(new(touch.Position.X, Screen.Height - touch.Position.Y), touch.Phase);
        HandleKeys();
        UpdateTexts();
    }

    // A narrow window needs a larger field of view, so that the sides of the wheel aren't cut off.
    public override void LateFrameStep() =>
        wheelCamera?.FieldOfView = Screen.AspectRatio < NarrowWindowMaxAspectRatio ? NarrowWindowFieldOfView : NormalFieldOfView;

    // ---- Texts

    private void UpdateTexts()
    {
        bool hasSpins = Profile.WheelSpins.Count >= 1;
        nextSpinTimeText.Object.IsActive = !hasSpins;
        spinCountText.Object.IsActive = hasSpins;
        if (!hasSpins) nextSpinTimeText.Value = noSpinsDialog.GetWidget<Text>("Description").Value = Profile.WheelSpins.AddDueSpinAndFormatRemainingTime();
        else CloseNoSpinsDialog(); // the player has a new spin
        swipeHint.IsActive = isSwipeHintNeeded && hasSpins && !noSpinsDialog.IsActive;
        prizeText.Value = hasSwipeFailed ? "" : displayedPrizeName;
        swipeErrorText.Value = swipeErrorMessage;
        swipeErrorText.Object.IsActive = currentSpin.State is WheelState.SwipedInWrongDirection or WheelState.SwipedTooSlowly;
        textPlate.IsActive = swipeErrorText.Object.IsActive || prizeText.Value.Length > 0;
    }

    // ---- Input

    /// <summary>Processes a touch. Its position is in pixels from the upper left corner.</summary>
    private void HandleTouch(Vector2 position, TouchPhase touchPhase)
    {
        isWheelTouched &= touchPhase != TouchPhase.Began;
        bool isForWheel = touchPhase == TouchPhase.Began ? TouchArea.Contains(position) : isWheelTouched; // a fast swipe may end beside the wheel
        if (!isForWheel || noSpinsDialog.IsActive || currentSpin.IsWinningSpin || ShowDialogIfNoSpinsLeft()) return;

        switch (touchPhase)
        {
            case TouchPhase.Began:
                touchStartTime = Clock.SceneTime;
                touchStartPosition = lastTouchPosition = position;
                currentSpin.State = WheelState.Resting;
                isSwipeHintNeeded = false;
                isWheelTouched = true;
                break;
            case TouchPhase.Moved:
                var wheelCenter = new Vector2(LayoutUnits.ScaleX(160), LayoutUnits.ScaleY(240));
                float degrees = LuckyWheelRules.GetTurnDegrees(lastTouchPosition, position, wheelCenter);
                currentSpin = new(WheelState.Dragged, WheelSpin.WrapDegrees(currentSpin.AngleDegrees + degrees), degrees);
                isSwipeCounterclockwise = degrees < 0;
                isSwipeHintNeeded = false;
                lastTouchPosition = position;
                break;
            case TouchPhase.Ended:
                float swipeDistance = Vector2.Distance(touchStartPosition, position);
                // A fast swipe may begin and end in the same frame. Its duration would then be zero.
                double swipeSeconds = Math.Max(Clock.SceneTime - touchStartTime, Clock.DeltaTime);
                StartSpin(LuckyWheelRules.EvaluateSwipe(isSwipeCounterclockwise, swipeDistance, swipeSeconds));
                break;
        }
    }

    // Arrow keys replace swipes, as in a run. Space and Enter also spin the wheel.
    private void HandleKeys()
    {
        bool isTapKeyPressed = Input.WasPressed(Key.Space) || Input.WasPressed(Key.Enter);
        bool isArrowKeyPressed = Input.WasArrowKeyPressed;
        if (isTapKeyPressed && Dialogs.AcceptsInput(noSpinsDialog))
        {
            Sounds.PlayClick();
            CloseNoSpinsDialog();
        }
        else if ((isTapKeyPressed || isArrowKeyPressed)
            && Dialogs.AcceptsInput(wheelPanel) && !currentSpin.IsWinningSpin && !ShowDialogIfNoSpinsLeft())
        {
            currentSpin.AngleDegrees = WheelSpin.WrapDegrees(currentSpin.AngleDegrees + PelloranGame.RandomNumbers.Next(0, MaxRandomTurnDegrees));
            StartSpin(WheelState.Spinning);
        }
    }

    private bool ShowDialogIfNoSpinsLeft()
    {
        if (Profile.WheelSpins.Count > 0) return false;
        noSpinsDialog.IsActive = true;
        return true;
    }

    private void StartSpin(WheelState swipeResult)
    {
        (float degreesPerStep, swipeErrorMessage) = swipeResult switch
        {
            WheelState.SwipedInWrongDirection => (-FailedSpinDegreesPerStep, ScreenTexts.WrongDirection),
            WheelState.SwipedTooSlowly => (FailedSpinDegreesPerStep, ScreenTexts.SpinFaster),
            _ => (PelloranGame.RandomNumbers.Next(MinWinningSpinDegreesPerStep, MaxWinningSpinDegreesPerStep), ""),
        };
        currentSpin = new(swipeResult, currentSpin.AngleDegrees, degreesPerStep);
        secondsSinceTimeStep = 0;
        isSwipeHintNeeded = false;
        hasSwipeFailed = swipeResult != WheelState.Spinning;
        if (hasSwipeFailed) return;
        confetti.IsActive = false;
        Profile.UnpaidWheelPrize.Save(currentSpin.WinningFieldIndex);
        Profile.WheelSpins.Remove(1); // also writes the prize to the disk, together with the spin that was used
    }

    // ---- Rotation

    /// <summary>Updates the rotation of the wheel for one frame.</summary>
    internal void UpdateRotation()
    {
        secondsSinceTimeStep += Clock.DeltaTime;
        for (; currentSpin.IsTurning && secondsSinceTimeStep >= WheelSpin.TimeStepSeconds * 0.999f; secondsSinceTimeStep -= WheelSpin.TimeStepSeconds)
        {
            currentSpin.AdvanceTimeStep();
            UpdatePointer();
        }
        if (!currentSpin.IsTurning) secondsSinceTimeStep = 0;
        if (currentSpin.State == WheelState.PrizeReached) GivePrize();
        else if (currentSpin.State == WheelState.Resting) swipeErrorMessage = "";
        if (currentSpin.State is WheelState.Resting && Profile.WheelSpins.Count > 0 && !IsScreenTouched) isSwipeHintNeeded = true;
        UpdatePointer();

        RotateWheel();
        UpdateLamps();
        if (lightRays is not null) lightRays.LocalEulerAngles += new Vector3(0, 0, LightRaysDegreesPerSecond * Clock.DeltaTime);
        wheelPointer.RotationDegrees = MathF.Max(0, wheelPointer.RotationDegrees - wheelPointer.RotationDegrees * PointerReturnSpeed * Clock.DeltaTime);
    }

    /// <summary>
    /// Rotates the wheel on the screen. Its angle is extrapolated between two time steps, so that it turns smoothly at any frame rate.
    /// </summary>
    private void RotateWheel()
    {
        float turnSinceStep = currentSpin.IsTurning ? currentSpin.DegreesPerStep * secondsSinceTimeStep / WheelSpin.TimeStepSeconds : 0;
        Object.LocalEulerAngles = Object.LocalEulerAngles with { Z = currentSpin.AngleDegrees + turnSinceStep };
    }

    // The lamps on the rim are lit in turn, faster while the wheel is turning. After a win, all of them flash.
    private void UpdateLamps()
    {
        bool isFlashing = Clock.SceneTime - lastPrizeTime < LampFlashSeconds;
        double seconds = isFlashing ? WinningLampSeconds : currentSpin.IsTurning ? SpinningLampSeconds : RestingLampSeconds;
        bool isFirstHalf = Clock.SceneTime / seconds % 2 < 1;
        lamps?.IsActive = isFirstHalf;
        otherLamps?.IsActive = isFirstHalf == isFlashing;
    }

    private static bool IsScreenTouched => Input.Touches.Count > 0;

    private void UpdatePointer()
    {
        int fieldIndex = LuckyWheelRules.GetFieldIndexAtPointer(currentSpin.AngleDegrees);
        displayedPrizeName = prizeNames[LuckyWheelRules.GetWinningFieldIndex(currentSpin.AngleDegrees)];
        if (fieldIndex == lastFieldIndexAtPointer) return;
        lastFieldIndexAtPointer = fieldIndex;
        wheelPointer.RotationDegrees = PointerKickDegrees;
        Sounds.Play(SoundEffect.WheelTick);
    }

    // ---- The prize

    /// <summary>Called when the wheel has stopped. Gives the player the prize, whose pictures fly to the counter of its currency.</summary>
    private void GivePrize()
    {
        WheelPrize prize = LuckyWheelRules.Prizes[LuckyWheelRules.GetWinningFieldIndex(currentSpin.AngleDegrees)];
        displayedPrizeName = FormatPrize(prize);
        currentSpin.State = WheelState.Resting;
        Profile.UnpaidWheelPrize.PayOut();
        prizeText.Object.Get<ClipPlayer>()!.Play();
        lastPrizeTime = Clock.SceneTime;

        // The pictures fly from the pointer to the counter along a curve. The offset moves the control point of the curve away from the counter.
        (Picture? picture, Widget counter, Vector2 curveOffset) = prize.Currency switch
        {
            Currency.Life => (Pictures.Life, lifeIcon, new Vector2(-10, 100)),
            Currency.Key => (Pictures.Key, keyIcon, Vector2.Zero),
            _ => (Pictures.Coin, coinIcon, new(10, 100)),
        };
        Vector2 counterPosition = counter.GetScreenPosition();
        prizeAnimation.Play(
            wheelPointer.GetScreenPosition(), counterPosition + curveOffset, counterPosition, 1, 0.2f, picture, new(40), 10, 0);
        // Restarts the confetti.
        confetti.IsActive = false;
        confetti.IsActive = true;
        Sounds.Play(SoundEffect.LevelUp, 0.35f);
        CallAfter(0.9f, PlayCoinSound);
    }

    public void PlayCoinSound() => Sounds.Play(SoundEffect.Coin);

    // Ends a spin at once when the screen closes. A message tells the player what he has won.
    private void FinishSpinAtOnce()
    {
        if (currentSpin.State == WheelState.Spinning) ShowPrizeMessage(Profile.UnpaidWheelPrize.PayOut());
        currentSpin = new(WheelState.Resting, currentSpin.AngleDegrees, 0);
    }

    /// <summary>Shows a message with a prize that was paid while the player couldn't see the wheel stop. Does nothing if there is no prize.</summary>
    internal static void ShowPrizeMessage(WheelPrize? prize)
    {
        if (prize is { } wonPrize) Screens.Toast.ShowText($"{ScreenTexts.LuckyWheel}: {FormatPrize(wonPrize)}");
    }

    // ---- Buttons

    public void CloseNoSpinsDialog() => CloseWithAnimation(noSpinsDialog, HideNoSpinsDialog);
    private void HideNoSpinsDialog() => noSpinsDialog.IsActive = false;

    /// <summary>Handles the back key: returns to the previous screen. If that is a paused run, the key plays a sound.</summary>
    public void GoBack()
    {
        if (Run.IsPaused) Sounds.PlayClick();
        if (!Run.IsPaused && wasOpenedFromShop) ReturnToShop();
        else GoHome();
    }

    public void GoHome()
    {
        if (Run.IsPaused)
        {
            ReturnToRun();
            return;
        }
        Hide();
        Screens.OpenHomeScreen();
    }

    /// <summary>Returns to the paused run.</summary>
    private void ReturnToRun()
    {
        Hide();
        Screens.ChangeScreen(GameScreen.Pause);
    }

    private void ReturnToShop()
    {
        Hide(); // shows the town again, which the shop then hides
        Screens.ChangeScreen(GameScreen.Shop);
    }
}
