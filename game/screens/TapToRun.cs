using Engine;

namespace Game;

/// <summary>Until the home screen is there, a tap on the square begins a run, and another one after its end the next.</summary>
[Awaited]
public sealed class TapToRun : Component
{
    private const int PlainMission = 5;

    private SceneObject home = null!, again = null!;

    public override void Created() => (home, again) = (Object.Widget("Home"), Object.Widget("Again"));

    public override void FrameStep()
    {
        home.Active = QEL_GameView.nScreenMode == (int)ScreenModes.Screen_HomeScreen;
        again.Active = QEL_Hero.bStrtButton && !QEL_Hero.bPauseButton && QEL_Hero.bGameOver && QEL_AnimStatesCntrler.nGameOverAnimFinshd == 1;
        if ((home.Active || again.Active) && (Input.Released(Key.Space) || Input.Released(Key.Enter))) Run();
    }

    public void Run()
    {
        QEL_Hero hero = QEL_GameView.pHero;
        hero.nGameMode = 1;
        QEL_Hero.bRobbingSceneFinished = QEL_Hero.bAIplayerStart = QEL_Hero.bMissionIntro = true;
        hero.setLevelData(PlainMission);
        QEL_Hero.setStarted(true);
        QEL_AnimStatesCntrler.nHeroAnimState = (int)Human_Animation_Types.Human_Anim_Running;
        QEL_GameView.pAnim_MissionCompleted_star1.resetAllValues();
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_None); // from here on a run brings its own music
        QEL_GameView.setScreenMode((int)ScreenModes.Screen_GameScreen);
    }
}
