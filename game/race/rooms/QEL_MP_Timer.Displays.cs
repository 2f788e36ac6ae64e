using Engine;

namespace Game;

// Shows the time until the start in the lobby, and the remaining time of the race during the run.
public sealed partial class QEL_MP_Timer
{
    private const int LastSeconds = 5;

    private readonly CachedText<int> startCountdownText = new();
    private readonly CachedText<int> endCountdownText = new(static seconds => QEL_GameView.GetTimeIntervelFormat(seconds));

    public void Animation()
    {
        if (bGameStart && !bIsItGameTimeYet) showRaceTime();
        if (InLobby && Session.InRoom) showWaitingTime();
    }

    private void showRaceTime()
    {
        nCurrentTimeSecs = (int)dSecondsUntilItsGameTime;
        if (QEL_GameView.RaceTimeText is not { } text || !endCountdownText.Show(text, (int)nCurrentTimeSecs)) return;
        if (nCurrentTimeSecs is <= 0 or >= LastSeconds) return;

        text.Color = QEL_GameView.RaceWarningColor;
        text.Object.Get<ClipPlayer>()?.Play();
        SceneObject huge = Manager.MP_Game_canvas.GetWidget("GameEndTime");
        huge.Get<Text>()!.Value = text.Value[^1..];
        huge.IsActive = true;
        huge.Get<ClipPlayer>()!.Play();
        QEL_GameView.pHero.playSound("beep", 0.6f);
    }

    private void showWaitingTime()
    {
        Text text = Lobby.Wait;
        int seconds = (int)dSecondsUntilItsTime, longest = nRoomLength == 2 ? 4 : 25;
        if (nPlayerCount <= 1) text.Value = QEL_GameView.QEL_MP_DrawConnectionDots();
        else if (seconds >= 1 && seconds <= longest && startCountdownText.Show(text, seconds) && seconds <= LastSeconds) Lobby.PlayCountdownBeep();
    }
}
