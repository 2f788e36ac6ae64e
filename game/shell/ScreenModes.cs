namespace Game;

/// <summary>The screens of the game. Most methods have int parameters for these values.</summary>
public enum ScreenModes
{
    Screen_HomeScreen, Screen_GameScreen, Screen_PauseScreen, Screen_SurviveScreen, Screen_LevelupScreen, Screen_GameOverScreen,
    Screen_PurchaseScreen, Screen_MissionInfoScreen, Screen_CountDownScreen, Screen_MapScreen, Screen_MissionCompleted,
    Screen_Settings, Screen_Menu, Screen_Moregame, Screen_About, Screen_AllShare, Screen_NotEnoughKeys, Screen_MailBox,
    Screen_SendLife, Screen_AskLife, Screen_None, Screen_Tutorial, Screen_DailyChallenge, Screen_MultiPlayer,
    Screen_MultiPlayerGameOver,
}
