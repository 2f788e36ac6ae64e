namespace Game;

/// <summary>The screens of the game. The missing numbers belong to screens that only programs that use the old names (given/) open.</summary>
public enum GameScreen
{
    Home, InRun, Pause, Revive, RobberCaught,

    /// <summary>The result of a lost mission or of a chase, also if the hero has caught all ten robbers.</summary>
    GameOver,

    Shop, MissionInfo, Countdown, Map, MissionWon,
    CharacterMenu = 12,
    NotEnoughKeys = 16,
    None = 20, InLesson, DailyChallenges, RaceLobby, RaceOver,
}
