/*
 * Opens the waiting room's widgets, cards and actions to the race lobby. The references let a
 * caller replace a widget or set the swing phase, while the methods pass on to those that show the
 * seats, texts and player cards.
 */
using Engine;

namespace Game;

// The state to which the given members of RaceLobbyScreen forward.
internal sealed partial class WaitingRoomDisplay
{
    internal const float LargestCardAngle = MaxCardAngle;

    /// <summary>
    /// Calls the method at each access, so the text isn't stored here.
    /// </summary>
    internal static string Dashes => GetWaitingDashes();

    internal ref SceneObject PlayerCountPanel => ref playerCountPanel;
    internal ref SceneObject LoadingIcon => ref loadingIcon;
    internal ref SceneObject MessageContainer => ref messageContainer;
    internal ref Text WaitingText => ref waitingText;
    internal ref Text CountdownText => ref countdownText;
    /// <summary>
    /// Being a reference, it lets a caller replace the whole list as well as change its contents.
    /// </summary>
    internal ref List<SceneObject> PlayerCards => ref playerCards;
    internal ref float CardSwingPhase => ref cardSwingPhase;
    internal void ShowSeats(int playerCount, int seatCount) => ShowRoom(playerCount, seatCount);
    internal void ShowWaitingText(bool isVisible) => SetWaitingTextVisible(isVisible);
    internal void ShowCountdown(bool isVisible) => SetCountdownVisible(isVisible);
    internal void ShowPlayers() => CreatePlayerCards();
    internal void HidePlayers() => RemovePlayerCards();
    internal void SwingCards() => SwingPlayerCards();
    internal void ShowMessage(string message) => AddMessage(message);
}
