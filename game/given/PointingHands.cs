/*
 * Gives other code direct references to the state of the home screen's pointing hands, the toast
 * for locked buttons and the flight of the wheel icon. Assigning through them replaces the owner's
 * own object, time or flag, without running further code.
 */
using Engine;

namespace Game;

// The state to which the given members of HomeScreen, PointingHand, GameView and Hero forward.
internal partial class PointingHands
{
    /// <summary>
    /// Button values count from 1 and the hands from 0, so the button with value 1 gets hands[0]. A
    /// value of 0 would give index -1 and fail.
    /// </summary>
    internal ref SceneObject GetHand(HomeButton button) => ref hands[(int)button - 1];
    internal ref double AnimStartTime => ref lastDialogChangeTime;
    internal ref bool bHandTapAnimEnabledPrevScr => ref wasMissionsHandShown;
    internal ref bool bCanCheckHandAnimEvent => ref handlesNextEvent;
    internal ref bool bCanPointAtOffers => ref canPointAtOffers;
}

internal partial class LockedButtonToast
{
    internal ref float UnlockToastTime => ref elapsedSeconds;
    internal ref SceneObject UnlockToast => ref toast;
    internal ref Text UnlockToastText => ref text;
    internal ref Image UnlockToastImg => ref background;
}

internal partial class WheelIconFlight
{
    internal ref bool bLuckyWheelAnim => ref isFlying;
    internal ref float luckyWheelAnimTimer => ref elapsedSeconds;
    internal ref SceneObject LuckyWheenAnimImg => ref iconObject;
    internal ref Widget heartTransform => ref lifeCounter;
    internal ref Widget luckyWheelTransform => ref wheelButton;
    internal ref Widget animWheelTransform => ref icon;
}
