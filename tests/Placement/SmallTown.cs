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
        var hero = new QEL_Hero { Mission = new(), Model = new("hero") };
        QEL_GameView.Hero = hero;
        QEL_Hero.UpgradeLevels = new int[9];
        QEL_Hero.BallWeightFactor = 1;
        QEL_Hero.BottleWeightFactor = 1;
        hero.HeroPath = Streets.Create(waypointTexts);
        hero.HeroPath.UpdateSpawnWeights();
        return hero.HeroPath;
    }
}
