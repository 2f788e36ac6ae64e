using Game;
using Tests.Run;

namespace Tests.Placement;

/// <summary>Base class of tests that fill a few straight streets. The hero has no body.</summary>
public abstract class SmallTown : TestGame
{
    /// <summary>
    /// Creates streets, with the hero on the first one. The second street
    /// continues it. The third begins where the second ends, and is run backwards.
    /// </summary>
    protected static QEL_PathInfo CreateTown(params string[] waypointTexts)
    {
        _ = new QEL_FileReading();
        var hero = new QEL_Hero { pMissionData = new(), player = new("hero") };
        QEL_GameView.pHero = hero;
        QEL_Constants.nUpgrade_CurState = new int[9];
        QEL_Constants.Multiplier_Ball = 1;
        QEL_Constants.Multiplier_Bottle = 1;
        hero.PlayerObj = Streets.Create(waypointTexts);
        hero.PlayerObj.CumulativeProbCalc();
        return hero.PlayerObj;
    }
}
