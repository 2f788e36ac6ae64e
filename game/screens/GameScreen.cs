/*
 * Numbers the screens from Home = 0 by their order, so a name inserted between others shifts later
 * values.
 */
namespace Game;

/// <summary>The screens of the game.</summary>
public enum GameScreen
{
    Home, InRun, Pause, Revive, RobberCaught, GameOver,
    Shop, MissionInfo, Countdown, Map, MissionWon,
    Settings, CharacterMenu, MoreGames, About, Invitation, NotEnoughKeys, Mail,
    SendLife, AskForLife, None, InLesson, DailyChallenges, RaceLobby,
    RaceOver,
}
