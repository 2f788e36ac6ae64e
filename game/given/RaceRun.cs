namespace Game;

// Gives the given members of Hero access to the hero's run in a race.
internal sealed partial class RaceRun
{
    internal ref float SecondsSinceCoinScoreSent => ref secondsSinceCoinScoreSent;
    internal ref float SecondsSinceChaseScoreSent => ref secondsSinceChaseScoreSent;
    internal void MP_AddWordPoints() => AddPointsForCompletedWords();
    internal void MP_TimeUpGameOver(bool sendsScore) => EndRunAtTimeUp(sendsScore);
    internal void MP_SetMissionFailedInCatchMode() => StopHeroAtTimeUp();
    internal void MP_GameoverCanvasSetScore() => ShowRaceResultWithScore();
    internal void MP_GameoverCanvasSet() => ShowRaceResult();
}
