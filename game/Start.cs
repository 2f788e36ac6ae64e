using Engine;

namespace Game;

/// <summary>Opens the game: the window and the tests both begin here.</summary>
public static class Start
{
    /// <summary>Puts engine and game back to where they are before the first scene.</summary>
    public static void Fresh()
    {
        Frame.Fresh();
        Template.Parts = typeof(Start).Assembly;
        Panel.Controller = typeof(QEL_GameView);
        QEL_Constants.Fresh();
        CloudData.Fresh();
        QEL_GameView.Fresh();
        QEL_Hero.Fresh();
        QEL_AnimStatesCntrler.Fresh();
        GameIntro.Fresh();
        QEL_CamFollow.Fresh();
        StreetLine.Fresh();
        QEL_PathInfo.Fresh();
        QEL_Objects.Fresh();
        QEL_ObjPlacing.Fresh();
        QEL_MovingObjPlacing.Fresh();
        QEL_AIPlayer.Fresh();
        QEL_SurpriseAIplayer.Fresh();
        PauseAlertScript.Fresh();
    }

    /// <summary>Shows the first picture; behind it the town is read.</summary>
    public static void Open()
    {
        new SceneObject("Loading Camera").Add<Camera>();
        Panel.Load("LoadingScreen").Active = true;
    }
}
