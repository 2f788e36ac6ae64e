using Engine;

namespace Game;

// Race countdowns: the time until the start in the lobby, and the remaining time during the race.
public sealed partial class QEL_MP_Timer
{
    private const int FinalCountdownSeconds = 5;

    private readonly CachedText<int> startCountdownText = new();
    private readonly CachedText<int> endCountdownText = new(static seconds => QEL_GameView.GetTimeIntervelFormat(seconds));

    public void Animation()
    {
        if (bGameStart && !bIsItGameTimeYet) ShowRaceTime();
        if (IsInLobby && Session.IsInRoom) ShowWaitingTime();
    }

    private void ShowRaceTime()
    {
        nCurrentTimeSecs = (int)dSecondsUntilItsGameTime;
        if (QEL_GameView.RaceTimeText is not { } text || !endCountdownText.ShowIfChanged(text, (int)nCurrentTimeSecs)) return;
        if (nCurrentTimeSecs is <= 0 or >= FinalCountdownSeconds) return;

        text.Color = QEL_GameView.RaceTimeWarningColor;
        text.Object.Get<ClipPlayer>()?.Play();
        SceneObject largeCountdown = RaceManager.MP_Game_canvas.GetWidget("GameEndTime");
        largeCountdown.Get<Text>()!.Value = text.Value[^1..];
        largeCountdown.IsActive = true;
        largeCountdown.Get<ClipPlayer>()!.Play();
        QEL_GameView.pHero.playSound("beep", 0.6f);
    }

    private void ShowWaitingTime()
    {
        Text text = MP_LeaderboardCanvasScript.pTextTimeVal;
        int seconds = (int)dSecondsUntilItsTime, maxShownSeconds = nRoomLength == 2 ? 4 : 25;
        if (nPlayerCount <= 1)
        {
            text.Value = QEL_GameView.QEL_MP_DrawConnectionDots();
            return;
        }
        if (seconds < 1 || seconds > maxShownSeconds || !startCountdownText.ShowIfChanged(text, seconds)) return;
        if (seconds <= FinalCountdownSeconds) Lobby.PlayCountdownBeep();
    }
}
