using Engine;

namespace Game;

// Race countdowns: the time until the start in the lobby, and the remaining time during the race.
public sealed partial class RaceController
{
    private const int FinalCountdownSeconds = 5;

    private readonly CachedText<int> startCountdownText = new();
    private readonly CachedText<int> endCountdownText = new(static seconds => GameView.FormatMinutesAndSeconds(seconds));

    private void UpdateCountdowns()
    {
        if (HasRaceStarted && !IsRaceOver) ShowRaceTime();
        if (IsInLobby && Session.IsInRoom) ShowWaitingTime();
    }

    private void ShowRaceTime()
    {
        int secondsLeft = (int)SecondsUntilEnd;
        if (GameView.RaceTimeText is not { } text || !endCountdownText.ShowIfChanged(text, secondsLeft)) return;
        if (secondsLeft is <= 0 or >= FinalCountdownSeconds) return;

        text.Color = GameView.RaceTimeWarningColor;
        text.Object.Get<ClipPlayer>()?.Play();
        SceneObject largeCountdown = RaceManager.RaceDisplayPanel.GetWidget("GameEndTime");
        largeCountdown.Get<Text>()!.Value = text.Value[^1..];
        largeCountdown.IsActive = true;
        largeCountdown.Get<ClipPlayer>()!.Play();
        GameView.Hero.PlaySound("beep", 0.6f);
    }

    private void ShowWaitingTime()
    {
        Text text = RaceLobbyScreen.StartCountdownText;
        int seconds = (int)SecondsUntilStart, maxShownSeconds = SeatCount == 2 ? 4 : 25;
        if (PlayerCount <= 1)
        {
            text.Value = GameView.GetWaitingDashes();
            return;
        }
        if (seconds < 1 || seconds > maxShownSeconds || !startCountdownText.ShowIfChanged(text, seconds)) return;
        if (seconds <= FinalCountdownSeconds) Lobby.PlayCountdownBeep();
    }
}
