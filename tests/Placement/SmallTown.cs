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
    protected static PelloranGame CreateTown(params string[] waypointTexts)
    {
        GameTables.Load();
        var hero = new PelloranGame { player = new("hero") };
        hero.Run.SetMission(new());
        PelloranGame.Current = hero;
        QEL_Constants.nUpgrade_CurState = new int[9];
        QEL_Constants.Multiplier_Ball = 1;
        QEL_Constants.Multiplier_Bottle = 1;
        hero.HeroPathState = Streets.Create(waypointTexts);
        hero.Run.SpawnChances.UpdateSpawnWeights();
        return hero;
    }
}
